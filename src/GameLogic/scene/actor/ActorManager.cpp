/*
 * Registers actors as they are made and takes them out as they are destroyed. CreateActor stores
 * the actor in m_owned and in the lookup maps before it calls Create, and a failed Create goes
 * through DestroyActor like any other end. DestroyActor clears the lookups at once but leaves the
 * memory to OnLateUpdate, so the reference given to OnActorDestory is still valid.
 */
#include "GameLogic/scene/actor/ActorManager.h"

#include "BattleCore/kernel/actor/ActorEntity.h"
#include "GameBase/agents/ActorBindTransformPool.h"
#include "GameBase/agents/ActorNameAgent.h"
#include "GameBase/scene/DPhysics.h"
#include "GameLogic/app/DLogger.h"
#include "GameLogic/role/ActorHelper.h"
#include "GameLogic/scene/actor/ActorKinds.h"
#include "GameProto/Params.h"
#include "GameProto/ResDef/FuncIdDef.h"

namespace TzGame {
namespace {

template <class Key>
GameActor* Lookup(const std::map<Key, Ref<GameActor>>& actors, Key key) {
  const auto entry = actors.find(key);
  return entry != actors.end() ? entry->second.Get() : nullptr;
}

}  // namespace

bool ActorManager::OnInit() {
  ActorHelper::GroundHeight = Param(ResDef::FuncIdDef::GroundHeight);
  // DMoveUtil keeps a copy of its own, which must match the one in ActorHelper.
  DMoveUtil::GroundHeight = ActorHelper::GroundHeight;
  return true;
}

void ActorManager::OnLateUpdate() {
  ActorNameAgentPool::LateLoop();
  ActorBindTransformPool::LateLoop();
  // Erasing the owner frees the actor, so a raw pointer to a destroyed actor must not be used
  // beyond this point.
  std::erase_if(m_owned, [](const auto& actor) { return actor->IsDestroyed(); });
}

GameActor* ActorManager::CreateActor(BattleCore::EntityTypeDefine typeId, BattleCore::ActorEntity& entity) {
  std::unique_ptr<GameActor> made = CreateGameActorObject(typeId);
  if (!made) {
    DLogger::Error("create actor failed, create data is {0}", static_cast<int>(typeId));
    return nullptr;
  }

  GameActor& actor = *m_owned.emplace_back(std::move(made));
  // Registered before Create, so that code running inside it can already find the actor by id.
  m_dictAllActor[entity.ActorID] = actor;
  if (actor.GetActorType() == ActorType::eGamePlayer) m_dictRoleIDActor[entity.CreateData.RoleId()] = actor;
  if (!actor.Create(entity)) {
    // For a player this reads the role id through BindEntity, so Create must bind the entity
    // before it can fail.
    DestroyActor(&actor);
    return nullptr;
  }
  // The kinds set IsCtrlActor during their setup, so it can't be read earlier.
  if (actor.IsCtrlActor) m_ctrlActor = actor;
  OnActorCreate(actor);
  return &actor;
}

bool ActorManager::DestroyActor(GameActor* actor) {
  if (!actor || actor->IsDestroyed()) return false;
  // The lookups are cleared before Destroy, so code that it runs no longer finds this actor by id.
  m_dictAllActor.erase(actor->ActorID);
  if (m_ctrlActor == actor) m_ctrlActor = nullptr;
  if (actor->GetActorType() == ActorType::eGamePlayer) m_dictRoleIDActor.erase(actor->BindEntity->CreateData.RoleId());
  actor->Destroy();
  OnActorDestory(*actor);
  return true;
}

GameActor* ActorManager::GetActorByID(uint32_t actorId) const { return Lookup(m_dictAllActor, actorId); }

GameActor* ActorManager::GetActorByEntity(const BattleCore::ActorEntity* entity) const {
  return entity ? GetActorByID(entity->ActorID) : nullptr;
}

GameActor* ActorManager::GetActorByRoleID(uint64_t roleId) const { return Lookup(m_dictRoleIDActor, roleId); }

GameActor* ActorManager::GetActor(const SceneObject& root) const {
  for (const auto& actor : m_owned) {
    if (actor->GoModel() == &root) return actor.get();
  }
  return nullptr;
}

}  // namespace TzGame
