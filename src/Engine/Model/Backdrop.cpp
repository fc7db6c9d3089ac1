#include "Engine/Model/Backdrop.h"

#include "Engine/Scene/Fields.h"
#include "Engine/Scene/SceneObject.h"

namespace Engine {

void Backdrop::ListFields(Fields& fields) { fields("size", size); }

void Backdrop::CopyFrom(const Component& original) {
  Renderer::CopyFrom(original);
  authored = static_cast<const Backdrop&>(original).authored;
}

}  // namespace Engine
