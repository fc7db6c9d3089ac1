// The state of the battle's flow.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include <string>

#include "GameLogic/app/BaseLogicSys.h"

namespace BattleCore {
class ActorEntity;
}  // namespace BattleCore

namespace Engine {
class Camera;
}  // namespace Engine

namespace TzGame {

class BattleSys : public BaseLogicSys<BattleSys> {
 public:
  bool IsInBattle() const { return false; }
  // The running battle is one whose awards are not shown during the fight.
  bool CheckNotShowAward() const { return false; }
  Engine::Camera* BattleCamera() const { return nullptr; }
  BattleCore::ActorEntity* GetMainPlayerEntity() const { return nullptr; }
  // The attribute lines of the controlled actor's target.
  std::string GetCurBossAttrData() const { return {}; }

  void StartBattleClient(int /*chapterId*/, int /*mapId*/) {}
  // Replays a recorded battle.
  void StartVisitLevel(const std::string& /*logFile*/) {}
  void LeaveBattle() {}
  // Keeps a GM line, to be sent into every later stage of the chapter.
  void AddBattleGM(const std::string& /*line*/) {}
};

}  // namespace TzGame
