// The registry through which the kernel makes actors and level logics without knowing their classes.
#pragma once

#include <map>
#include <memory>

#include "BattleCore/kernel/actor/ActorEntityType.h"
#include "BattleCore/kernel/start/LevelLogicType.h"

namespace BattleCore {

class ActorEntity;
class BattleContext;
class BattleLevelLogic;

class BattleKinds {
 public:
  // A later registration of the same type replaces the earlier one.
  template <class Actor>
  void RegisterActor(ActorEntityType type) {
    m_actorMakers[type] = &Make<ActorEntity, Actor>;
  }

  template <class Logic>
  void RegisterLevelLogic(LevelLogicType type) {
    m_logicMakers[type] = &Make<BattleLevelLogic, Logic>;
  }

  // Null for a type that nobody registered.
  std::unique_ptr<ActorEntity> MakeActor(ActorEntityType type, BattleContext& context) const;
  std::unique_ptr<BattleLevelLogic> MakeLevelLogic(LevelLogicType type, BattleContext& context) const;

 private:
  template <class Base>
  using Maker = std::unique_ptr<Base> (*)(BattleContext&);

  template <class Base, class Kind>
  static std::unique_ptr<Base> Make(BattleContext& context) {
    return std::make_unique<Kind>(context);
  }

  std::map<ActorEntityType, Maker<ActorEntity>> m_actorMakers;
  std::map<LevelLogicType, Maker<BattleLevelLogic>> m_logicMakers;
};

// The game's own kinds, which every new context starts with.
void RegisterActorKinds(BattleKinds& kinds);
void RegisterLevelLogics(BattleKinds& kinds);

}  // namespace BattleCore
