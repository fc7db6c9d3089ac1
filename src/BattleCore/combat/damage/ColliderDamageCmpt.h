// Lets the enemies whose touch hurts damage this actor, one of them at each check.
#pragma once

#include "BattleCore/combat/damage/DamageInfo.h"
#include "BattleCore/kernel/actor/ActorEntityCmpt.h"
#include "BattleCore/kernel/battle/FTimer.h"
#include "BattleCore/kernel/pool/FMultiList.h"

namespace BattleCore {

class ColliderDamageCmpt final : public ActorEntityCmpt {
 public:
  static constexpr const char* kName = "ColliderDamageCmpt";

 private:
  void Awake() override;
  void OnDestroy() override;

  void CheckCollider();
  ActorEntity* CheckColliderActor();
  void OnColliderByActor(ActorEntity* collider);

  FTimer m_checkColliderTimer;
  DamageInfo m_dmgInfo;
  SkillImpactData m_impactData;
  FMultiList<ActorEntity> m_listResult;
};

}  // namespace BattleCore
