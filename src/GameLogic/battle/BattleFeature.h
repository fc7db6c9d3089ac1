// The battle client: starts, drives and shows the battles of the battle core.
// The classes written out here are stand-ins (see app/StandIn.h).
#pragma once

#include <string>

#include "GameLogic/app/StandIn.h"
#include "GameLogic/battle/ChapterGroupInfo.h"
#include "GameLogic/battle/InPutSys.h"
#include "GameLogic/ui/UIWindowWidget.h"

namespace BattleCore {
class ActorEntity;
class Battle;
}  // namespace BattleCore

namespace Engine {
class Camera;
}  // namespace Engine

namespace net {
struct CSBattleLevelStartParam;
struct CSBattlePackData;
struct CSBattlePlayerRunCheckData;
}  // namespace net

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

class BattleCoreSys : public BaseLogicSys<BattleCoreSys> {
 public:
  BattleCore::Battle* CurrentBattle() const { return nullptr; }
  void SendBattleGm(const std::string& /*line*/) {}
  // Fills what the server needs to verify the running battle.
  bool FillCSLevelStartParam(net::CSBattleLevelStartParam&, net::CSBattlePackData&, net::CSBattlePlayerRunCheckData&,
                             int& /*moveFrameCount*/) {
    return false;
  }

  int BattleFps() const { return 0; }
  bool IsInRelayBattle() const { return false; }
  int DelayFrameCount() const { return 0; }
  int FrameCountInQueue() const { return 0; }
  int SmoothWindowCount() const { return 0; }
  // The name of the relay client's status.
  std::string ClientStatus() const { return {}; }
};

class SkillEditorCameraMgr : public BaseLogicSys<SkillEditorCameraMgr> {
 public:
  Engine::Camera* CurrCamera() const { return nullptr; }
};

// The skill editor's buttons that play a skill.
class SkillEditorPreview {
 public:
  void Draw() {}
};

// The cell of a skill from a random-skill library.
class SkillItem : public UIWindowWidget {
 public:
  struct Parts {
    bool name = false;
    bool quality = false;
    bool tip = false;
  };

  void RefreshData(int /*librarySkillId*/, const Parts& /*shown*/) {}
};

namespace BattleFeature {
inline void ShowSkillEditorTouchCtrlUI() {}
}  // namespace BattleFeature

class BattleUIController : public StandInUIController {};
class RelayBattleUIController : public StandInUIController {};

}  // namespace TzGame
