/*
 * Picks the next target of a bounce in one pass, keeping the nearest fresh actor and the nearest
 * visited one apart, so that a visited actor serves only as a fallback. Distances are compared
 * squared, which needs no root.
 */
#include "BattleCore/combat/bullets/BounceTargets.h"

#include "BattleCore/combat/skills/ActorSearch.h"
#include "BattleCore/kernel/actor/ActorEntity.h"
#include "QorProtoBase/Find.h"

namespace BattleCore {

void BounceTargets::Visit(ActorEntity* actor) { AppendOnce(m_visited, actor); }

ActorEntity* BounceTargets::FindNext(BattleContext& context, const ActorEntitySideFilter& side, const TSVector& center,
                                     FP maxDistance, const ActorEntity* ignored) const {
  NearestActor fresh;
  NearestActor visited;
  for (auto& actors = ListActors(context, side); actors.MoveNext();) {
    ActorEntity* actor = actors.Current();
    if (same(actor, ignored) || actor->IsDied()) continue;
    const FP squaredDistance = TSVector::DistanceSquare(actor->Position(), center);
    // With a maxDistance of 5, a squared distance of 26 is out and 25 is still in.
    if (maxDistance > 0 && squaredDistance > maxDistance * maxDistance) continue;
    (Contains(m_visited, actor) ? visited : fresh).Offer(actor, squaredDistance);
  }
  return fresh.actor ? fresh.actor : visited.actor;
}

}  // namespace BattleCore
