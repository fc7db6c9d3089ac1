// A dynamic_cast for what each frame asks of hundreds of components: the answer is remembered, since it is that of the
// component's class.
#pragma once

#include "Engine/Scene/Component.h"

namespace Engine {

bool IsOfClass(const Component& component, const ComponentType& wanted);

template <class T>
T* CastByClass(Component* component) {
  return component && IsOfClass(*component, TypeOf<T>()) ? static_cast<T*>(component) : nullptr;
}

}  // namespace Engine
