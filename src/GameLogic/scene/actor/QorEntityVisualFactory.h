// Which visual each type of battle entity gets.
#pragma once

#include "BattleCore/kernel/entity/Entity.h"

namespace TzGame::QorEntityVisualFactory {

// Registers actors, collect items and bullets; once a run.
void Init();
// For the visuals of other features: the map's items and the level logic.
void RegFactory(BattleCore::EntityTypeDefine typeId, BattleCore::AllocVisual alloc, BattleCore::FreeVisual free);
// For a visual that is constructed from its entity and lives exactly as long.
template <class EntityClass, class Visual>
void RegVisual(BattleCore::EntityTypeDefine typeId) {
  RegFactory(
      typeId, [](auto, BattleCore::Entity& entity) { return new Visual(dynamic_cast<EntityClass&>(entity)); },
      [](auto, BattleCore::IEntityVisual* visual) { delete visual; });
}
// Hands all registrations to a new battle, before it is created.
void ApplyEntityVisualFactoru(BattleCore::EntityVisualFactory& factory);

}  // namespace TzGame::QorEntityVisualFactory
