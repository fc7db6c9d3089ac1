// Finds the actors that a ray or an area touches; each actor counts as an upright cylinder.
#pragma once

#include <vector>

#include "BattleCore/kernel/actor/ActorEntitySide.h"
#include "BattleCore/kernel/pool/FMultiList.h"
#include "QorFixLib/TSVector.h"

namespace BattleCore {

class ActorEntity;
class ActorEntityMgr;

// Every query replaces the contents of `listResult`: by ascending side, then in order of creation, whatever the
// distance. The dead, and actors whose collider is off, are left out. The y of the first argument is the height of the
// query: all miss an actor that stands higher, rays and rectangles also one that they pass over.
class ActorPhysics {
 public:
  using Actors = std::vector<ActorEntity*>;

  explicit ActorPhysics(ActorEntityMgr& ownMgr) : m_ownMgr(ownMgr) {}

  // A ray of no length reports every actor, as it does on the server.
  void RaycastActor(const TSVector& startPos, const TSVector& dir, FP dist, Actors& listResult,
                    ActorEntitySideFilter side);
  // The circles at both ends, and a rectangle that is centred on the start, as it is on the server.
  void SphereCastActor(const TSVector& startPos, FP radius, const TSVector& dir, FP dist, Actors& listResult,
                       ActorEntitySideFilter side);
  void SphereOverlapActor(const TSVector& centerPos, FP radius, Actors& listResult, ActorEntitySideFilter side);
  // A sector that opens by `degree` in all.
  void RangeOverlapActor(const TSVector& centerPos, FP radius, const TSVector& forward, FP degree, Actors& listResult,
                         ActorEntitySideFilter side);
  // The length lies along `forward`.
  void BoxOverlapActor(const TSVector& center, FP width, FP length, const TSVector& forward, Actors& listResult,
                       ActorEntitySideFilter side);

 private:
  class Vicinity;

  template <class MakeShape>
  void Collect(const Vicinity& vicinity, MakeShape makeShape, Actors& listResult, ActorEntitySideFilter side);

  ActorEntityMgr& m_ownMgr;
  FMultiList<ActorEntity> m_candidates;
};

}  // namespace BattleCore
