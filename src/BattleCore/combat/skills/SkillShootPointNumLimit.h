// Keeps a shot area, or a group of them, from hitting the same actor again too soon.
#pragma once

#include <vector>

#include "QorFixLib/FP.h"

namespace BattleCore {

class ActorEntity;

class SkillShootPointNumLimit {
 public:
  explicit SkillShootPointNumLimit(FP hitDuration = 0) : m_hitDurTime(hitDuration) {}

  // Forgets all hits.
  void Reset(FP hitDuration);
  // True when the actor may be hit now; only such a hit starts its time anew.
  bool CheckHitRecord(FP nowTime, ActorEntity* actor);

 private:
  struct Record {
    ActorEntity* actor;
    FP nextCanHitTime;
  };

  FP m_hitDurTime;
  std::vector<Record> m_records;
};

}  // namespace BattleCore
