#include "BattleCore/combat/bullets/BounceTargets.h"

#include <algorithm>

#include "BattleCore/combat/skills/ActorSearch.h"
#include "BattleCore/kernel/actor/ActorEntity.h"

namespace BattleCore {

void BounceTargets::Visit(ActorEntity* actor) {
  if (!WasVisited(actor)) m_visited.push_back(actor);
}

ActorEntity* BounceTargets::FindNext(BattleContext& context, const ActorEntitySideFilter& side, const TSVector& center,
                                     FP maxDistance, const ActorEntity* ignored) const {
  NearestActor fresh;
  NearestActor visited;
  for (auto& actors = ListActors(context, side); actors.MoveNext();) {
    ActorEntity* actor = actors.Current();
    if (same(actor, ignored) || actor->IsDied()) continue;
    const FP squaredDistance = TSVector::DistanceSquare(actor->Position(), center);
    if (maxDistance > 0 && squaredDistance > maxDistance * maxDistance) continue;
    (WasVisited(actor) ? visited : fresh).Offer(actor, squaredDistance);
  }
  return fresh.actor ? fresh.actor : visited.actor;
}

bool BounceTargets::WasVisited(const ActorEntity* actor) const {
  return std::ranges::find(m_visited, actor) != m_visited.end();
}

}  // namespace BattleCore
