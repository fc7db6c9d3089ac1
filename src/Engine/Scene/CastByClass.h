// A dynamic_cast for what each frame asks of hundreds of components: the answer is remembered, since it is that of the
// component's class.
#pragma once

#include <array>
#include <cstdint>

#include "Engine/Scene/Component.h"

namespace Engine {

template <class T>
T* CastByClass(Component* component) {
  struct Answer {
    const ComponentType* type = nullptr;
    bool isYes = false;
  };
  static std::array<Answer, 256> answers;
  if (!component) return nullptr;
  const ComponentType* type = &component->Type();
  // Two classes that meet here only cost each other time.
  Answer& answer = answers[reinterpret_cast<uintptr_t>(type) / sizeof(ComponentType) % answers.size()];
  if (answer.type != type) answer = {type, dynamic_cast<T*>(component) != nullptr};
  return answer.isYes ? static_cast<T*>(component) : nullptr;
}

}  // namespace Engine
