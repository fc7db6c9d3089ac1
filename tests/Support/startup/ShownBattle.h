// A battle of the sample content with its actors, bullets and pick-ups shown, but without the stage's flow and
// windows. It is set up by a script of the battle runner (tools/battlerunner/README.md), and the hero is one's own.
#pragma once

#include <map>
#include <memory>

#include "BattleCore/kernel/actor/ActorEntity.h"
#include "BattleCore/kernel/battle/BattleContext.h"
#include "BattleCore/kernel/battle/BattleStep.h"
#include "BattleCore/levels/input/BattleRuntimeInput.h"
#include "GameLogic/scene/actor/ActorManager.h"
#include "Support/startup/PlayedGame.h"
#include "battlerunner/Script.h"

namespace TzGame {

class ShownBattle : public PlayedGame {
 protected:
  static constexpr int32_t kSeed = 7;

  void TearDown() override;

  // Change `script` before this. Afterwards the models are shown, and no tick has run.
  void BeginBattle();
  // With the script's commands, and two frames after each.
  void Tick(int count = 1);
  void End();
  void RunFrame() { Step(1.0 / 60); }
  void RunFor(double seconds);

  GameActor& Hero() const { return *Ref(ActorManager::Instance().CtrlActor()); }
  BattleCore::PlayerCreateParam& Role() { return script.start.m_playerCreateParam.front(); }
  // It stands some steps up the map, and is shown.
  GameActor& Spawn(uint32_t monsterId);
  // How many objects of the scene that are switched on have that name; an instance has its template's.
  static int CountShown(std::string_view name);

  BattleRunner::Script script = BattleRunner::Script::Parse("");
  std::unique_ptr<BattleCore::BattleContext> context;

 private:
  void AttachVisuals();

  BattleCore::BattleRuntimeInput m_input;
  BattleCore::BattleStep m_step;
  BattleCore::EntityVisualFactory m_allVisuals;
  std::map<const BattleCore::IEntityVisual*, BattleCore::Entity*> m_entities;
  uint32_t m_tick = 0;
};

}  // namespace TzGame
