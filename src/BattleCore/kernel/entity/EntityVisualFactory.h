// The host's functions that make and release the visuals of one battle, by type of entity.
#pragma once

#include <cstdint>
#include <functional>
#include <map>

namespace BattleCore {

class Entity;
class IEntityVisual;

enum class EntityTypeDefine : int32_t {
  EntityHero = 1,
  EntityMonster = 2,
  EntityPet = 3,
  EntityFlyBullet = 4,
  EntityLightChainBullet = 5,
  EntityRayBullet = 6,
  EntityShootPointBullet = 7,
  EntityMapItem = 8,
  EntityTrap = 9,
  BattleLevelLogic = 10,
  EntityMapCollectItem = 11,
  EntityShadowPlayer = 12,
  EntitySummonPet = 13,
};

// The host owns what AllocVisual returns, which may be null.
using AllocVisual = std::function<IEntityVisual*(EntityTypeDefine typeId, Entity& entity)>;
using FreeVisual = std::function<void(EntityTypeDefine typeId, IEntityVisual* visual)>;

class EntityVisualFactory {
 public:
  // Throws GameError when the type has its functions already.
  void RegVisualFactory(EntityTypeDefine typeId, AllocVisual alloc, BattleCore::FreeVisual free);

  // Null for a type without functions.
  IEntityVisual* CreateVisual(Entity& entity) const;
  void FreeVisual(Entity& entity) const;

 private:
  struct Functions {
    AllocVisual alloc;
    BattleCore::FreeVisual free;
  };

  std::map<EntityTypeDefine, Functions> m_functions;
};

}  // namespace BattleCore
