/*
 * Collects a pair of functions for making and freeing a visual under each entity type, and hands
 * the pairs to a battle's factory. Init and other features fill the same list through RegFactory.
 * Applying copies the entries and leaves the list as it is, so one filling serves many battles,
 * but a later registration reaches only the factories filled after it.
 */
#include "GameLogic/scene/actor/QorEntityVisualFactory.h"

#include <vector>

#include "BattleCore/kernel/actor/ActorEntity.h"
#include "BattleCore/levels/items/CollectItemEntity.h"
#include "GameLogic/app/DLogger.h"
#include "GameLogic/battle/visual/BulletVisuals.h"
#include "GameLogic/scene/actor/ActorManager.h"
#include "GameLogic/scene/collect/CollectItemVisuall.h"

namespace TzGame::QorEntityVisualFactory {
namespace {

using BattleCore::Entity;
using BattleCore::EntityTypeDefine;
using BattleCore::IEntityVisual;

struct FactoryRegInfo {
  EntityTypeDefine typeId;
  BattleCore::AllocVisual alloc;
  BattleCore::FreeVisual free;
};

std::vector<FactoryRegInfo>& Registrations() {
  // Made on first use, so it is ready for whoever registers first, and never deleted, so it
  // outlasts the static objects destroyed at exit.
  static auto& registrations = *new std::vector<FactoryRegInfo>;
  return registrations;
}

IEntityVisual* CreateActorVisual(EntityTypeDefine typeId, Entity& entity) {
  auto* actorEntity = dynamic_cast<BattleCore::ActorEntity*>(&entity);
  if (actorEntity) return ActorManager::Instance().CreateActor(typeId, *actorEntity);
  DLogger::Error("invalid entity type: {0}", entity.Name());
  return nullptr;
}

void FreeActorVisual(EntityTypeDefine, IEntityVisual* visual) {
  // ActorManager makes and ends the actors, so nothing is deleted here, unlike with RegVisual.
  ActorManager::Instance().DestroyActor(dynamic_cast<GameActor*>(visual));
}

}  // namespace

void Init() {
  using enum BattleCore::EntityTypeDefine;
  for (const EntityTypeDefine typeId : {EntityHero, EntityMonster, EntityPet, EntityShadowPlayer, EntitySummonPet}) {
    RegFactory(typeId, CreateActorVisual, FreeActorVisual);
  }
  RegVisual<BattleCore::CollectItemEntity, CollectItemVisuall>(EntityMapCollectItem);
  RegBulletVisuals();
}

void RegFactory(EntityTypeDefine typeId, BattleCore::AllocVisual alloc, BattleCore::FreeVisual free) {
  // Duplicates are not filtered: a type registered twice has two entries, handed on in the order
  // of registering.
  Registrations().push_back({typeId, std::move(alloc), std::move(free)});
}

void ApplyEntityVisualFactoru(BattleCore::EntityVisualFactory& factory) {
  for (const FactoryRegInfo& entry : Registrations()) factory.RegVisualFactory(entry.typeId, entry.alloc, entry.free);
}

}  // namespace TzGame::QorEntityVisualFactory
