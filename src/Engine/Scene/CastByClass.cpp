#include "Engine/Scene/CastByClass.h"

#include <functional>
#include <vector>

namespace Engine {

// Each thread remembers its own answers, since models are baked aside.
bool IsOfClass(const Component& component, const ComponentType& wanted) {
  struct Answer {
    const ComponentType* own = nullptr;
    const ComponentType* wanted = nullptr;
    bool isOf = false;
  };
  constexpr size_t kAnswers = 4096;
  // On the heap: what a thread holds itself takes room on its stack, and that of the sound is small.
  static thread_local std::vector<Answer> answers(kAnswers);
  const ComponentType& own = component.Type();
  if (&own == &wanted) return true;
  const size_t place =
      std::hash<const void*>()(&own) / sizeof own * 61 + std::hash<const void*>()(&wanted) / sizeof own;
  // Two questions that meet here only cost each other time.
  Answer& answer = answers[place % kAnswers];
  if (answer.own != &own || answer.wanted != &wanted) answer = {&own, &wanted, wanted.includes(&component)};
  return answer.isOf;
}

}  // namespace Engine
