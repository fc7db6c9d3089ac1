// Repeat handles, listed by the event on which they fire.
#pragma once

#include <array>
#include <vector>

#include "BattleCore/combat/display/SkillElemData.h"

namespace BattleCore {

class SkillElementRepeatHandle;

class RepeatHandleLists {
 public:
  void Add(SkillRepeatTriggleEvent event, SkillElementRepeatHandle& handle) { List(event).push_back(&handle); }
  void Remove(SkillRepeatTriggleEvent event, SkillElementRepeatHandle& handle) { std::erase(List(event), &handle); }
  bool IsEmpty(SkillRepeatTriggleEvent event) { return List(event).empty(); }

  // Handles may come and go during the walk; those that come are not visited.
  template <class Visit>
  void ForEach(SkillRepeatTriggleEvent event, Visit visit) {
    const auto& handles = List(event);
    const size_t count = handles.size();
    for (size_t i = 0; i < count && i < handles.size(); ++i) visit(*handles[i]);
  }

 private:
  static constexpr size_t kEventCount = static_cast<size_t>(SkillRepeatTriggleEvent::TriggerHitted) + 1;

  std::vector<SkillElementRepeatHandle*>& List(SkillRepeatTriggleEvent event) {
    return m_lists[static_cast<size_t>(event)];
  }

  std::array<std::vector<SkillElementRepeatHandle*>, kEventCount> m_lists;
};

}  // namespace BattleCore
