/*
 * Keeps a list of running pushes that one timer advances every tick. A shot adds entries and
 * starts the timer, StepAll moves the targets and drops finished pushes, and the timer stops with
 * the last. A pushed target is put on the ground at the end if it can still be moved.
 */
#include "BattleCore/combat/skills/repeat/SkillRepeatTranslateHandle.h"

#include <algorithm>

#include "BattleCore/kernel/actor/ActorEntityHelper.h"
#include "BattleCore/kernel/move/ActorMoveCmpt.h"
#include "BattleCore/kernel/move/MoveUtil.h"
#include "QorFixLib/TSMath.h"

namespace BattleCore {

namespace {

constexpr FP kDefaultPushDistance = 1;

bool CanBeMoved(const ActorEntity* actor) { return !ActorEntityHelper::IsDied(actor) && actor->MoveCmpt; }

}  // namespace

void SkillRepeatTranslateHandle::OnShootTarget(const SkillTriggleShootData& shootData) {
  const SkillTranslateParam& param = m_elemData.m_transParam;
  if (param.m_actorType != SkillMoveActorType::SKILL_MOVE_TARGET) return;

  for (const SkillShootTargetData& hit : shootData.m_listTarget) {
    ActorEntity* target = hit.m_target;
    // The list grows within this loop, so a target that appears twice in one shot is also pushed
    // only once.
    if (ActorEntityHelper::IsDied(target) || std::ranges::count(m_moveDatas, target, &MoveData::target) > 0) continue;
    // Fixed at the hit: the push does not turn if the caster moves later.
    const TSVector away = MoveUtil::GetXZForward(target->Position(), Caster().Position()).normalized();
    m_moveDatas.push_back({target, away, param.m_initSpeed});
  }
  if (!m_timer.IsRunning() && !m_moveDatas.empty()) {
    m_timer.StartEveryTick(Context(), "TranslateAway", [this] { StepAll(); });
  }
}

// The newest push moves first.
void SkillRepeatTranslateHandle::StepAll() {
  // Going backwards, an erase shifts only entries that were already handled.
  for (size_t i = m_moveDatas.size(); i-- > 0;) {
    ActorEntity* target = m_moveDatas[i].target;
    if (CanBeMoved(target)) {
      if (Step(m_moveDatas[i])) continue;
      target->MoveCmpt->MoveToGround();
    }
    m_moveDatas.erase(m_moveDatas.begin() + i);
  }
  if (m_moveDatas.empty()) m_timer.Stop();
}

bool SkillRepeatTranslateHandle::Step(MoveData& move) const {
  const SkillTranslateParam& param = m_elemData.m_transParam;
  const FP maxDistance = param.m_maxDis > 0 ? param.m_maxDis : kDefaultPushDistance;
  const FP deltaTime = Context().deltaTime;
  // The last step is cut to what is left: at a constant speed of 10, ticks of 0.1 and a maximum of
  // 2.5, the steps are 1, 1 and 0.5.
  const FP distance = TSMath::Min(move.speed * deltaTime, maxDistance - move.distanceDone);
  if (!move.target->MoveCmpt->StartTranslateDir(move.direction, distance, param.m_colliderStopWithActor)) return false;

  move.speed += param.m_accelSpeed * deltaTime;
  move.distanceDone += distance;
  return move.speed > 0 && move.distanceDone < maxDistance;
}

void SkillRepeatTranslateHandle::OnDestroy() {
  m_timer.Stop();
  for (const MoveData& move : m_moveDatas) {
    if (CanBeMoved(move.target)) move.target->MoveCmpt->MoveToGround();
  }
}

}  // namespace BattleCore
