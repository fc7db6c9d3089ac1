/*
 * Runs the life of actors from creation to removal. A new actor goes into the pool, which owns it,
 * and into the lists of plain pointers; then Create sets it up and OnActorCreate announces it. A
 * dead actor that is not a player waits in m_listDiedActor, unless it is revived, until
 * FixedUpdate finds its time over and destroys it. Destroyed actors leave the lists but stay in
 * the pool, so old pointers can still be tested with alive().
 */
#include "BattleCore/kernel/actor/ActorEntityMgr.h"

#include "BattleCore/combat/actors/PlayerEntity.h"
#include "BattleCore/kernel/actor/ActorEntityHelper.h"
#include "BattleCore/kernel/battle/BattleContext.h"
#include "BattleCore/kernel/move/ActorPhysics.h"
#include "QorProtoBase/BLogger.h"
#include "QorProtoBase/Find.h"

namespace BattleCore {

ActorEntityMgr::ActorEntityMgr() = default;

// Defined here because the unique_ptr members need the complete types, which the header only
// declares.
ActorEntityMgr::~ActorEntityMgr() = default;

bool ActorEntityMgr::OnInit() {
  m_actorPhysics = std::make_unique<ActorPhysics>(*this);
  return true;
}

void ActorEntityMgr::OnDestroy() {
  // The lists are cleared only after this walk, so an actor's Destroy can still find the others.
  for (size_t i = 0; i < m_listActor.size(); ++i) m_listActor[i]->Destroy();
  m_listActor.clear();
  m_listPlayer.clear();
  for (ActorList& side : m_listSide) side.clear();
}

ActorEntity* ActorEntityMgr::CreateActorEntity(const ActorEntityCreateData& createData, bool isStartActor) {
  ActorEntity* actor = CreateActorEntityObject(createData.m_actorType, ++m_nextActorId, createData.m_side);
  if (!actor) {
    BLogger::Error("create actor failed, create data is {0}", createData);
    return nullptr;
  }

  // Set before Create, which may already depend on it.
  actor->IsStartActor = isStartActor;
  if (!actor->Create(createData)) {
    // The actor is already listed by now, so it has to be taken out again. Listeners of
    // OnActorDestory can therefore meet an actor that OnActorCreate never announced.
    DestroyActor(actor);
    return nullptr;
  }
  OnActorCreate(actor);
  return actor;
}

ActorEntity* ActorEntityMgr::CreateActorEntityObject(ActorEntityType actorType, uint32_t actorID,
                                                     ActorEntitySide side) {
  const auto sideIndex = static_cast<size_t>(side);
  // A negative side becomes a huge index, so this one comparison covers both ends.
  if (sideIndex >= kSideCount) {
    BLogger::Error("unknown actor side:{0}", side);
    return nullptr;
  }
  std::unique_ptr<ActorEntity> made = Context().kinds.MakeActor(actorType, Context());
  if (!made) {
    BLogger::Error("unknown actor type:{0}", actorType);
    return nullptr;
  }

  ActorEntity* actor = made.get();
  actor->ActorID = actorID;
  actor->Side = side;
  // Fills the ids that were used up without an actor with null, so that the new one lands at the
  // index of its id. For the first actor, id 2, the pool grows to two empty slots and the actor
  // becomes element 2. Ids must arrive in ascending order, as a smaller one would cut owned actors
  // off.
  m_actorPool.resize(actorID);
  m_actorPool.push_back(std::move(made));

  m_listActor.push_back(actor);
  m_listSide[sideIndex].push_back(actor);
  m_usedSideCount = std::max(m_usedSideCount, sideIndex + 1);
  if (actorType == ActorEntityType::eGamePlayer) m_listPlayer.push_back(actor);
  return actor;
}

bool ActorEntityMgr::DestroyActor(ActorEntity* actor) {
  // Makes a second call for the same actor harmless: it returns false and sends no event.
  if (!alive(actor)) return false;
  // Leaves the side list first, so searches by side made by the listeners or by Destroy no longer
  // find it. The lists of all actors and of players still hold it until Destroy has returned.
  std::erase(m_listSide[static_cast<size_t>(actor->Side)], actor);
  OnActorDestory(actor);
  actor->Destroy();
  std::erase(m_listActor, actor);
  std::erase(m_listPlayer, actor);
  return true;
}

const ActorList& ActorEntityMgr::GetAllActorsBySide(ActorEntitySide side) const {
  // Gives an unknown side an empty list that outlives the call, as the result is a reference.
  static const ActorList kNobody;
  const auto sideIndex = static_cast<size_t>(side);
  return sideIndex < kSideCount ? m_listSide[sideIndex] : kNobody;
}

void ActorEntityMgr::GetAllActorsBySide(ActorEntitySideFilter side, FMultiList<ActorEntity>& listResult) const {
  listResult.Clear();
  for (size_t i = 0; i < m_usedSideCount; ++i) {
    if (!m_listSide[i].empty() && side.IsMatch(static_cast<ActorEntitySide>(i))) listResult.AddList(m_listSide[i]);
  }
}

ActorEntity* ActorEntityMgr::GetActorById(uint32_t actorId) const {
  ActorEntity* actor = actorId < m_actorPool.size() ? m_actorPool[actorId].get() : nullptr;
  // The pool also holds destroyed actors and empty slots; both come back as null.
  return alive(actor) ? actor : nullptr;
}

PlayerEntity* ActorEntityMgr::FindPlayerEntityByRoleId(uint64_t roleID) const {
  for (ActorEntity* player : m_listPlayer) {
    // Shadow players may carry the same role id but are not in this list, so they are never
    // returned.
    if (player->CreateData.RoleId() == roleID) return dynamic_cast<PlayerEntity*>(player);
  }
  BLogger::Warning("FindPlayerEntityByRoleId failed: {0}, current player count:{1}", roleID, m_listPlayer.size());
  return nullptr;
}

ActorEntity* ActorEntityMgr::FindNearActor(const TSVector& centerPos, ActorEntitySideFilter side, FP distance,
                                           const ActorEntity* ignorActor) {
  // Squares are compared to avoid a root. A negative distance is kept as it is, because squaring
  // -5 would turn "no limit" into a limit of 25.
  const FP squaredLimit = distance >= 0 ? distance * distance : distance;
  ActorEntity* nearest = nullptr;
  FP nearestSquared = -1;

  // m_listResult is shared by all calls, so nothing inside this walk may start another search.
  GetAllActorsBySide(side, m_listResult);
  while (m_listResult.MoveNext()) {
    ActorEntity* actor = m_listResult.Current();
    if (actor == ignorActor || ActorEntityHelper::IsDied(actor)) continue;
    const FP squared = TSVector::DistanceSquare(actor->Position(), centerPos);
    const bool inReach = squaredLimit <= 0 || squared < squaredLimit;
    // Both comparisons are strict: an actor exactly at the limit is out of reach, and of two
    // equally near ones the first in the walk wins.
    if (inReach && (nearestSquared < 0 || squared < nearestSquared)) {
      nearest = actor;
      nearestSquared = squared;
    }
  }
  return nearest;
}

// A dead player stays, to be revived.
void ActorEntityMgr::OnActorDied(ActorEntity* actor) {
  // A repeated death must not list the actor twice.
  if (actor->ActorType() != ActorEntityType::eGamePlayer) AppendOnce(m_listDiedActor, actor);
  OnActorDieAction(actor);
}

void ActorEntityMgr::OnActorRelive(ActorEntity* actor) { std::erase(m_listDiedActor, actor); }

void ActorEntityMgr::OnActorKill(ActorEntity* killer, ActorEntity* victim, const ActorList& assistList) {
  OnActorKillAction(killer, victim, assistList);
}

// An actor that is created during the walk is ticked in it. One that is removed shifts the others down, so that one of
// them misses this tick; the server's replay misses the same one.
void ActorEntityMgr::FixedUpdate() {
  for (size_t i = 0; i < m_listActor.size(); ++i) m_listActor[i]->CallFixedUpdate();
  // A walk of its own, so that flushing starts only when the ticks are done.
  for (size_t i = 0; i < m_listActor.size(); ++i) m_listActor[i]->FlushVisualEvent();
  // Comes last, so that clearing the dead away does not shift the list during the walks above.
  CheckDiedActor();
}

void ActorEntityMgr::CheckDiedActor() {
  for (size_t i = 0; i < m_listDiedActor.size();) {
    ActorEntity* actor = m_listDiedActor[i];
    // The actor goes as soon as the battle time equals its wait time. One that was destroyed in
    // the meantime just loses its entry, since DestroyActor ignores it.
    if (alive(actor) && actor->m_waitDestroyTime > Context().time) {
      ++i;
    } else {
      DestroyActor(actor);
      // Erased by value, as listeners called by DestroyActor may have changed the list. The index
      // stays, because the next entry has moved into this place.
      std::erase(m_listDiedActor, actor);
    }
  }
}

}  // namespace BattleCore
