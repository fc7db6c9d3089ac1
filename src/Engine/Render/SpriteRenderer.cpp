#include "Engine/Render/SpriteRenderer.h"

#include "Engine/Render/SceneAtlas.h"
#include "Engine/Scene/Fields.h"
#include "Engine/Ui/Image.h"

namespace Engine {

void SpriteRenderer::Draw(EffectLayers& layers) const {
  if (!sprite) return;
  const Affine place = layers.view * Affine::World(GetTransform());
  const Vector3 right = facesCamera ? Vector3::Right() * place.x.Length() : place.x;
  const Vector3 up = facesCamera ? Vector3::Up() * place.y.Length() : place.y;
  const float height = width * sprite->size.y / sprite->size.x;
  layers.air.Add(place.origin, right * (width / 2), up * (height / 2), SceneAtlas::Find(sprite), color);
}

void SpriteRenderer::ListFields(Fields& fields) {
  Renderer::ListFields(fields);
  fields("sprite", sprite);
  fields("color", color);
  fields("width", width);
  fields("facesCamera", facesCamera);
}

}  // namespace Engine
