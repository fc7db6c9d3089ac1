// The seen and heard side of one cast. The battle says when each element is made, starts, stops and goes.
#pragma once

#include <cstdint>
#include <variant>
#include <vector>

#include "BattleCore/combat/skills/SkillVisualInterfaces.h"

namespace TzGame {

class GameActor;

// Its effects end with it; its sounds play to their end.
class SkillPlayDataVisual : public RefTarget {
 public:
  SkillPlayDataVisual(GameActor& caster, uint32_t skillId, BattleCore::SkillPlayVisualInterface& visualInter);
  SkillPlayDataVisual(const SkillPlayDataVisual&) = delete;
  SkillPlayDataVisual& operator=(const SkillPlayDataVisual&) = delete;
  ~SkillPlayDataVisual();

 private:
  struct SkillHandleVisual {
    uint32_t m_skillHandleGID = 0;
    // The cast holds its elements for as long as their handles.
    std::variant<const BattleCore::SkillElemEffect*, const BattleCore::SkillElemLineEffect*,
                 const BattleCore::SkillElemSound*>
        m_elemData;
    bool m_mayStart = true;
    uint64_t m_effectId = 0;
  };

  SkillHandleVisual* FindHandle(uint32_t handleGID);
  void OnHandleStart(uint32_t handleGID);
  void OnHandleStop(uint32_t handleGID);
  void OnHandleDestroy(uint32_t handleGID);
  static void Stop(SkillHandleVisual& handle);

  // Each gives the id of its effect, or 0.
  uint64_t Play(const BattleCore::SkillElemEffect& element) const;
  uint64_t Play(const BattleCore::SkillElemLineEffect& element) const;
  uint64_t Play(const BattleCore::SkillElemSound& element) const;

  GameActor& m_casterActor;
  uint32_t m_skillId;
  std::vector<SkillHandleVisual> m_listHandle;
};

}  // namespace TzGame
