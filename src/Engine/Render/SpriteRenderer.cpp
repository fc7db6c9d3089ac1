#include "Engine/Render/SpriteRenderer.h"

#include "Engine/Scene/Fields.h"
#include "Engine/Ui/Image.h"

namespace Engine {

void SpriteRenderer::ListFields(Fields& fields) {
  Renderer::ListFields(fields);
  fields("sprite", sprite);
  fields("color", color);
}

}  // namespace Engine
