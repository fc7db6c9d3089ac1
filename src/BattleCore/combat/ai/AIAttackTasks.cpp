/*
 * Turns AI task parameters into target choices and skill casts. The skill tasks share one frame:
 * entering calls the subclass's Attack, and later updates wait for the owner to leave the Skill
 * state. The player's attack task instead tries again on its updates, and target selection does
 * its work on entry.
 */
#include "BattleCore/combat/ai/AIAttackTasks.h"

#include "BattleCore/combat/ai/AIHelper.h"
#include "BattleCore/combat/skills/ActorSearch.h"
#include "BattleCore/combat/skills/SkillCaster.h"
#include "BattleCore/kernel/actor/ActorEntityHelper.h"
#include "QorProtoBase/BLogger.h"

namespace BattleCore {

// Number 1 is index 0. Number 0 would wrap around to the largest uint32_t, which is why OnEnter
// never attacks with it.
uint32_t AISkillTask::SkillId() const { return m_owner.GetSkillByIdx(m_skillNumber - 1); }

void AISkillTask::OnEnter() {
  if (m_skillNumber != 0 && m_owner.Caster) Attack();
}

void AISkillTask::OnUpdate() {
  // Also ends the task when Attack cast nothing, for example because no point was found.
  if (m_owner.CurrState() != ActorStateID::Skill) Finish();
}

void AIAttackTask::Attack() { m_owner.Caster->PlaySkill(SkillId(), m_owner.Target()); }

void AIAttackSelectPosTask::Attack() {
  const auto distance = AIRandomChoice::FromParams(Param(1), Param(2), Param(3), Param(4));
  const std::optional<TSVector> point =
      AIHelper::GetRandomValidPos(Context(), m_owner.Position(), distance, AIHelper::Spot::ValidForTheLevel);
  if (point) m_owner.Caster->PlaySkillToDestPosition(SkillId(), *point);
}

void AIAttackAttackLockDir::Attack() {
  // A greatest yaw below the least is raised to it: 90 and 0 become 90 and 90, which FromParams
  // gives a single try.
  const auto yaw = AIRandomChoice::FromParams(Param(1), TSMath::Max(Param(1), Param(2)), Param(3), Param(4));
  const std::optional<TSVector> forward = AIHelper::GetRandomForward(Context(), m_owner.Position(), yaw);
  if (!forward) return;
  // Turn first, since the cast below names no target.
  m_owner.SetForward(*forward);
  m_owner.Caster->PlaySkill(SkillId());
}

void AIPlayerAttackTask::OnUpdate() {
  if (!alive(m_owner.Target()) || m_owner.CurrState() != ActorStateID::Idle) return;
  const uint32_t skillId = m_owner.GetSkillByIdx(0);
  if (skillId == 0) return BLogger::Error("Invalid actor skillId: {0}", m_owner.Name());
  if (m_owner.Caster && !m_owner.Caster->IsBusySkill()) m_owner.Caster->PlaySkill(skillId, m_owner.Target());
}

void AISelectTargetTask::OnEnter() {
  Context().actorMgr->GetAllActorsBySide(ActorEntityHelper::GetEnemySide(&m_owner), m_enemies);
  NearestActor nearest;
  while (m_enemies.MoveNext()) {
    ActorEntity* enemy = m_enemies.Current();
    if (!ActorEntityHelper::CanBeSelectAsTarget(enemy)) continue;
    nearest.Offer(enemy, TSVector::DistanceSquare(enemy->Position(), m_owner.Position()));
  }
  if (nearest.actor) m_owner.SetTarget(nearest.actor);
  Finish();
}

}  // namespace BattleCore
