// A player's rage: it grows with the damage that he suffers, and his LingQi skill spends it and starts a cooldown.
#pragma once

#include "BattleCore/combat/actors/PlayerCmpt.h"

namespace BattleCore {

class PlayerEntityRageCmpt final : public PlayerCmpt {
 public:
  static constexpr const char* kName = "PlayerEntityRageCmpt";

  bool IsCanUseSkill() const;

 private:
  void Awake() override;
  void Start() override;
  void FixedUpdate() override;
  void OnDestroy() override { m_isCD = false; }

  void ProcessDamage(ActorEntity* caster, DamageInfo& damage, const SkillImpactData&, const SkillImpactSource*);
  void OnPlayLingQiSkill();
  void SendRageChanged();

  // One step of rage for each such share of the maximum HP suffered.
  FP m_maxNeedDamagePercent;
  int32_t m_rageOnceAddValue = 0;
  int32_t m_rageLimit = 0;
  FP m_rageCDKeepTime;

  FP m_totalSufferDamage;  // towards the next step
  FP m_rageCDTime;         // seconds left
  bool m_isCD = false;     // no rage is gained meanwhile
};

}  // namespace BattleCore
