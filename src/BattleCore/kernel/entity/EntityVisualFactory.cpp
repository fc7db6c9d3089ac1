/*
 * Finds the host's functions by the entity's type id to make or release its visual. CreateVisual
 * leaves it to the caller to store the pointer, whereas FreeVisual also sets entity.visual to null
 * after releasing it, so a second call does nothing.
 */
#include "BattleCore/kernel/entity/EntityVisualFactory.h"

#include "BattleCore/kernel/entity/Entity.h"
#include "QorProtoBase/Format.h"
#include "QorProtoBase/GameError.h"

namespace BattleCore {

void EntityVisualFactory::RegVisualFactory(EntityTypeDefine typeId, AllocVisual alloc, BattleCore::FreeVisual free) {
  // try_emplace leaves an existing entry as it is, so the first registration survives the throw
  // below.
  const bool isNew = m_functions.try_emplace(typeId, Functions{std::move(alloc), std::move(free)}).second;
  if (!isNew) throw GameError(Format("the visuals of entity type {0} are registered already", typeId));
}

IEntityVisual* EntityVisualFactory::CreateVisual(Entity& entity) const {
  const auto found = m_functions.find(entity.GetTypeId());
  // Calling an empty std::function would throw, so a type registered without an alloc function is
  // treated like an unknown one.
  if (found == m_functions.end() || !found->second.alloc) return nullptr;
  return found->second.alloc(found->first, entity);
}

void EntityVisualFactory::FreeVisual(Entity& entity) const {
  const auto found = m_functions.find(entity.GetTypeId());
  if (!entity.visual || found == m_functions.end() || !found->second.free) return;
  found->second.free(found->first, entity.visual);
  entity.visual = nullptr;
}

}  // namespace BattleCore
