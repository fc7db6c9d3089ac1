// The choices and encounters of a stage. LevelMgr::Events() has it.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

namespace net {
struct CSFinStagePlayerData;
struct CSLevelEventData;
}  // namespace net

namespace TzGame {

class LevelEventMgr {
 public:
  void StartEventGroup(const net::CSLevelEventData&) {}
  // Starts the events with which the server has accepted the stage.
  void ProcessFinStageInfo(const net::CSFinStagePlayerData&) {}
  // A level-up offer is waiting, for which the gate opens later.
  bool HaveLearnSkillEvent() const { return false; }
  // The server has accepted a choice.
  void OnSelectLevelEvent() {}
  void OnLeaveLevel() {}
};

}  // namespace TzGame
