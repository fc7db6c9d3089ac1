/*
 * Finds the maker function registered for a type and calls it with the given context. The caller
 * owns the result, and must check it, since an unregistered type gives null, not an error.
 */
#include "BattleCore/kernel/battle/BattleKinds.h"

#include "BattleCore/kernel/actor/ActorEntity.h"
#include "BattleCore/levels/BattleLevelLogic.h"

namespace BattleCore {

std::unique_ptr<ActorEntity> BattleKinds::MakeActor(ActorEntityType type, BattleContext& context) const {
  const auto found = m_actorMakers.find(type);
  return found == m_actorMakers.end() ? nullptr : found->second(context);
}

std::unique_ptr<BattleLevelLogic> BattleKinds::MakeLevelLogic(LevelLogicType type, BattleContext& context) const {
  const auto found = m_logicMakers.find(type);
  return found == m_logicMakers.end() ? nullptr : found->second(context);
}

}  // namespace BattleCore
