/*
 * Holds at most one skill request and hands it to the actor's SkillCaster once no skill is current
 * there. DoSkill only stores the id, the time and a target; FixedUpdate plays the request later,
 * so the target's life is tested both times. A jump skill without a live target gets a landing
 * point ahead of the actor instead.
 */
#include "BattleCore/combat/skills/HeroSkillPreviewCtrl.h"

#include <utility>

#include "BattleCore/combat/display/SkillConfigMgr.h"
#include "BattleCore/combat/display/SkillDispConfigMgr.h"
#include "BattleCore/combat/skills/ActorSearch.h"
#include "BattleCore/combat/skills/SkillCaster.h"
#include "BattleCore/kernel/actor/ActorEntity.h"
#include "BattleCore/kernel/actor/ActorEntityHelper.h"

namespace BattleCore {

namespace {

// Seconds, here 0.25, and counted only while a request waits: with one from time 10.0 pending,
// another at 10.2 is dropped and one at 10.3 replaces it.
constexpr FP kMinRequestInterval = 25 * FP::EN2;
constexpr FP kJumpDistanceWithoutTarget = 25 * FP::EN1;

// Judged by the first translate element alone; a skill without display data or translate elements
// is no jump.
bool IsSkillJumpType(uint32_t skillId) {
  const int32_t dispId = SkillConfigMgr::Instance().GetSkillDispIdBySkillId(skillId);
  const SkillDispData* dispData = dispId > 0 ? SkillDispConfigMgr::Instance().GetSkillDispData(dispId) : nullptr;
  return dispData && !dispData->m_allElemTranslate.empty() &&
         dispData->m_allElemTranslate.front().m_transParam.m_destType == SkillMoveDestType::SKILL_JUMP_TO_POS;
}

}  // namespace

void HeroSkillPreviewCtrl::DoSkill(uint32_t skillId, ActorEntity* target) {
  const FP now = Context().time;
  if (m_cmdSkill.skillId != 0 && now < m_cmdSkill.requestTime + kMinRequestInterval) return;
  m_cmdSkill = {skillId, now, alive(target) ? target : GetAttackableTarget()};
}

uint32_t HeroSkillPreviewCtrl::GetCurSkillId() const {
  return OwnActor()->Caster ? OwnActor()->Caster->CurrSkillId() : 0;
}

ActorEntity* HeroSkillPreviewCtrl::GetAttackableTarget() const {
  NearestActor nearest;
  for (auto& enemies = ListActors(Context(), ActorEntityHelper::GetEnemySide(OwnActor())); enemies.MoveNext();) {
    nearest.Offer(enemies.Current(), TSVector::DistanceSquare(enemies.Current()->Position(), OwnActor()->Position()));
  }
  return nearest.actor;
}

void HeroSkillPreviewCtrl::FixedUpdate() {
  const ActorEntity& actor = *OwnActor();
  if (!actor.Caster || m_cmdSkill.skillId == 0 || GetCurSkillId() != 0) return;

  // Emptied before playing, so a request that the caster refuses is not tried again on every tick.
  const CommandSkill command = std::exchange(m_cmdSkill, {});
  if (!alive(command.target) && IsSkillJumpType(command.skillId)) {
    const TSVector landing = actor.Position() + actor.Forward().normalized() * kJumpDistanceWithoutTarget;
    actor.Caster->PlaySkillToDestPosition(command.skillId, landing);
  } else {
    actor.Caster->PlaySkill(command.skillId, command.target);
  }
}

}  // namespace BattleCore
