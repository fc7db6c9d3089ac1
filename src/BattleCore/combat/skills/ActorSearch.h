// Two small tools for the searches among actors that skills and bullets make.
#pragma once

#include "BattleCore/kernel/actor/ActorEntityMgr.h"
#include "BattleCore/kernel/battle/BattleContext.h"
#include "BattleCore/kernel/pool/FMultiList.h"

namespace BattleCore {

// The actors of the sides, dead ones included. The battle has one such list: finish a walk before starting the next.
inline FMultiList<ActorEntity>& ListActors(BattleContext& context, const ActorEntitySideFilter& side) {
  struct SearchList : FMultiList<ActorEntity> {};
  SearchList& list = context.Shared<SearchList>();
  context.actorMgr->GetAllActorsBySide(side, list);
  return list;
}

// Keeps the nearest of the actors offered to it, and the first of equally near ones.
struct NearestActor {
  ActorEntity* actor = nullptr;
  FP squaredDistance;

  void Offer(ActorEntity* candidate, FP candidateSquaredDistance) {
    if (!actor || candidateSquaredDistance < squaredDistance) *this = {candidate, candidateSquaredDistance};
  }
};

}  // namespace BattleCore
