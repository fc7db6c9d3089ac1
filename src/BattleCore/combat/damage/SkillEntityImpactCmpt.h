// Applies the hits that reach an actor: HP and its bars, MP, death, the killer's credit and knock-backs.
#pragma once

#include <functional>
#include <vector>

#include "BattleCore/combat/damage/BackOffMotion.h"
#include "BattleCore/combat/damage/DamageInfo.h"
#include "BattleCore/kernel/actor/ActorEntityCmpt.h"

namespace BattleCore {

struct MonsterCfg;

// The callback that the actor's visual fills in; `casterId` is 0 and `source` null where a hit has none.
struct SkillEntityImpactVisualInter {
  std::function<void(uint32_t casterId, const DamageInfo&, const SkillImpactData&, const SkillImpactSource* source)>
      OnSkillImpact;
};

class SkillEntityImpactCmpt final : public ActorEntityCmpt {
 public:
  static constexpr const char* kName = "SkillEntityImpactCmpt";

  void InitPlayer();
  void InitMonster(const MonsterCfg& cfgData);

 private:
  void Awake() override;
  void OnVisualReady() override;
  void OnDestroy() override;

  void OnSkillImpact(ActorEntity* caster, DamageInfo& damage, const SkillImpactData& impactData,
                     const SkillImpactSource* source);
  void OnUpdateWorldBossHP(int32_t svrBossHP, int32_t svrBossHPCnt);

  void ProcessAddMp(DamageInfo& damage);
  void ProcessDamage(ActorEntity* caster, DamageInfo& damage, const SkillImpactData& impactData,
                     const SkillImpactSource* source);
  bool AcceptHitNow();
  void TakeHp(DamageInfo& damage);
  void CreditDamage(ActorEntity* caster, DamageInfo& damage);
  void ReportKill(ActorEntity* caster, const SkillImpactData& impactData, const SkillImpactSource* source);
  void ProcessImpactEffect(const DamageInfo& damage, const SkillImpactData& impactData);
  void OnImpactHitMove(const DamageInfo& damage, const SkillImpactData& impactData);

  bool m_enableBackoff = true;
  FP m_minImpactDurTime;  // between two damaging hits; 0: no limit
  FP m_lastImpactTime;
  std::vector<ActorEntity*> m_assistList;  // who has done damage since the last death, in order of first damage
  BackOffMotion m_backOff;
  SkillEntityImpactVisualInter m_visualInter;
};

}  // namespace BattleCore
