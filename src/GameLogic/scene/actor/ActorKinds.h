// The five kinds of actor that fight. They differ in where their look comes from and in their components.
#pragma once

#include <memory>

#include "BattleCore/kernel/entity/EntityVisualFactory.h"
#include "GameLogic/scene/actor/GameActor.h"

namespace TzGame {

// Null, with a log line, for a type of entity that is no actor.
std::unique_ptr<GameActor> CreateGameActorObject(BattleCore::EntityTypeDefine typeId);

// The only kind that others need by name.
class GamePlayer final : public GameActor {
 public:
  ActorType GetActorType() const override { return ActorType::eGamePlayer; }

  // Gives him the look with which he entered the battle.
  void CreateModel();
  // The ring at his feet.
  void CreateFootEffect();
  void HideFootEffect();
  void HandEmjio(int emjioID);

 private:
  bool OnCreate(BattleCore::ActorEntity& entity) override;
  void OnEnterMap() override;
  void OnLeaveMap() override;

  uint64_t m_effectId = 0;
};

}  // namespace TzGame
