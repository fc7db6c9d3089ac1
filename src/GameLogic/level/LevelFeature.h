// Levels and chapters: the stage flow, chapter selection, sweeps and idle rewards.
// The classes written out here are stand-ins (see app/StandIn.h).
#pragma once

#include <cstdint>

#include "GameLogic/app/StandIn.h"
#include "GameLogic/level/BootyObjData.h"
#include "GameLogic/level/LevelCfgMgr.h"

namespace net {
struct CSGuaJiData;
}  // namespace net

namespace TzGame {

enum class LevelStatus {
  StatusInit,
  StatusLoading,
  StatusLoadingErr,
  StatusLoaded,
  StatusWaitFinStage,
  StatusFinStage,
  StatusWaitGoNext,
  StatusWaitExitHome,
};

class LevelMgr : public Singleton<LevelMgr> {
 public:
  LevelStatus Status() const { return LevelStatus::StatusInit; }
  uint32_t GetCurMapId() const { return 0; }
  void OpenGate(bool /*open*/) {}
};

class LevelBootyObjMgr : public Singleton<LevelBootyObjMgr> {
 public:
  void DropSome(uint32_t /*modelId*/, BootyObjType, const Engine::Vector3& /*position*/, int /*count*/) {}
};

// Registers the handlers of the level messages when it is made.
class LevelNetMsgMgr : public Singleton<LevelNetMsgMgr> {};

class GuaJiDataMgr : public Singleton<GuaJiDataMgr> {
 public:
  bool GetGuaJiBtnIsOpen() const { return false; }
  void UpdateGuaJiData(const net::CSGuaJiData&) {}
  void OnRoleLogout() {}
};

class SaoDangDataMgr : public Singleton<SaoDangDataMgr> {
 public:
  void OnRoleLogout() {}
};

namespace LevelFeature {
// Leaves a sweep window that is open as it is.
inline void ShowSaoDangUI() {}
}  // namespace LevelFeature

class LevelEmjioDataMgr : public BaseLogicSys<LevelEmjioDataMgr> {};

class SelectChapterDataMgr : public DataCenterModule<SelectChapterDataMgr> {};

}  // namespace TzGame
