/*
 * Chooses a target for its actor on each tick that needs one. NeedsNewTarget decides whether the
 * present one may stay, and FindTarget picks the best from the level logic's list, with a ray
 * against the scene boxes telling who is in sight. FindTarget also notes the time, which holds
 * back the next sight check.
 */
#include "BattleCore/combat/actors/SelectTargetCmpt.h"

#include "BattleCore/kernel/actor/ActorEntityHelper.h"
#include "BattleCore/kernel/battle/BattleContext.h"
#include "BattleCore/kernel/battle/BattleLayer.h"
#include "BattleCore/kernel/config/ParamConfigMgr.h"
#include "BattleCore/levels/BattleLevelLogic.h"
#include "QorFixLib/Physics2D/PhyWorld.h"

namespace BattleCore {

void SelectTargetCmpt::Awake() {
  m_checkInterval = ParamConfigMgr::Instance().GetFloatParam(FuncIdDef::HeroCheckTargetInterval);
}

void SelectTargetCmpt::FixedUpdate() {
  if (NeedsNewTarget()) OwnActor()->SetTarget(FindTarget());
}

bool SelectTargetCmpt::NeedsNewTarget() const {
  const ActorEntity* target = OwnActor()->Target();
  const ActorStateID state = OwnActor()->CurrState();
  // This check has to come first, because IsInSight below dereferences the target.
  if (!ActorEntityHelper::CanBeSelectAsTarget(target) || state == ActorStateID::Move) return true;
  if (state != ActorStateID::Idle && state != ActorStateID::Skill) return false;
  // With an interval of 0.5 and a last search at 10, rays start after 10.5 and are then cast every
  // tick until a new search resets the time.
  return m_lastCheckTime + m_checkInterval < Context().time && !IsInSight(*target);
}

bool SelectTargetCmpt::IsInSight(const ActorEntity& other) const {
  const TSVector line = other.Position() - OwnActor()->Position();
  PhyHitInfo hit;
  // The ray is as long as the distance between the two, so a box behind the other actor doesn't
  // hide it.
  return !Context().world->Raycast(OwnActor()->Position(), line, line.magnitude(),
                                   BattleLayer::MaskOf(BattleLayer::ColliderSceneBoxLayer()), hit);
}

ActorEntity* SelectTargetCmpt::FindTarget() {
  m_lastCheckTime = Context().time;
  if (!Context().logic) return nullptr;
  // The list is a member that is used again for each search, so the old candidates must go first.
  m_candidates.Clear();
  Context().logic->GetTargetList(OwnActor(), m_candidates);

  ActorEntity* best = nullptr;
  FP bestDistance = FP::MaxValue;
  bool bestIsInSight = false;
  while (m_candidates.MoveNext()) {
    ActorEntity* candidate = m_candidates.Current();
    if (!ActorEntityHelper::CanBeSelectAsTarget(candidate)) continue;
    const FP distance = TSVector::DistanceSquare(candidate->Position(), OwnActor()->Position());
    const bool isNearer = distance < bestDistance;
    if (bestIsInSight && !isNearer) continue;  // It can't win, so its ray is spared.

    const bool isInSight = IsInSight(*candidate);
    // Sight beats distance, and distance decides between equals. Say a hidden one at squared
    // distance 9 comes first: one in sight at 25 replaces it, a hidden one at 16 then loses, and
    // one in sight at 16 wins.
    if (isInSight == bestIsInSight ? isNearer : isInSight) {
      best = candidate;
      bestDistance = distance;
      bestIsInSight = isInSight;
    }
  }
  return best;
}

}  // namespace BattleCore
