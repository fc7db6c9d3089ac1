/*
 * Drives pets and shadows relative to the player who owns them. A pet attacks while its target and
 * player remain and he is within the leash, or walks to a point around him; a shadow passes its
 * delay to ShadowActionCtrlCmpt.
 */
#include "BattleCore/combat/ai/AICompanionTasks.h"

#include "BattleCore/combat/actors/ShadowActionCtrlCmpt.h"
#include "BattleCore/combat/skills/SkillCaster.h"
#include "BattleCore/kernel/actor/ActorEntityHelper.h"

namespace BattleCore {

void AIPetAttackTask::OnUpdate() {
  if (!alive(m_owner.Target())) return Finish();
  if (!ActorEntityHelper::IsPetActor(&m_owner)) return;
  const ActorEntity* player = m_owner.GetOwnerEntity();
  if (!alive(player)) return Finish();
  // A dead player only suspends the attack; the task keeps running.
  if (player->IsDied()) return;
  if (TSVector::DistanceSquare(player->Position(), m_owner.Position()) > m_leashSquared) return Finish();
  if (m_owner.CurrState() == ActorStateID::Idle && m_owner.Caster) {
    m_owner.Caster->PlaySkill(m_owner.GetSkillByIdx(0), m_owner.Target());
  }
}

void AIPetFollowTask::OnEnter() {
  if (!ActorEntityHelper::IsPetActor(&m_owner)) return;
  const ActorEntity* player = m_owner.GetOwnerEntity();
  if (!alive(player)) return Finish();
  const AIRandomChoice distance{.min = Param(0), .max = Param(1), .freeDistance = -1};
  // The value is present: a free distance of -1 skips the wall test and Anywhere accepts the first
  // point.
  WalkTo(AIHelper::GetRandomValidPos(Context(), player->Position(), distance, AIHelper::Spot::Anywhere).value());
}

void AIPetFollowTask::OnUpdate() {
  if (m_owner.CurrState() == ActorStateID::Idle) Finish();
}

void AIShadowPlayerTask::OnUpdate() {
  if (auto* actions = m_owner.GetCmpt<ShadowActionCtrlCmpt>()) actions->CheckAction(m_gapTime);
}

}  // namespace BattleCore
