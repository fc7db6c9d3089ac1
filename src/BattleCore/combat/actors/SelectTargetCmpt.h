// Keeps an actor's target up to date: the nearest candidate in sight, or else the nearest behind a box.
#pragma once

#include "BattleCore/kernel/actor/ActorEntityCmpt.h"
#include "BattleCore/kernel/pool/FMultiList.h"

namespace BattleCore {

// A moving actor chooses anew every tick; a standing one keeps its target until that is gone or out of sight.
class SelectTargetCmpt final : public ActorEntityCmpt {
 public:
  static constexpr const char* kName = "SelectTargetCmpt";

  // Among equally near candidates it takes the first that the level logic lists.
  ActorEntity* FindTarget();

 private:
  void Awake() override;
  void FixedUpdate() override;

  bool NeedsNewTarget() const;
  bool IsInSight(const ActorEntity& other) const;

  FP m_checkInterval;
  FP m_lastCheckTime;
  FMultiList<ActorEntity> m_candidates;
};

}  // namespace BattleCore
