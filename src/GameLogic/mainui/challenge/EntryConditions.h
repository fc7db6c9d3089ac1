// The words in which the tables of the challenge page's entries are written.
#pragma once

#include "GameBase/BaseConfigInfo.h"
#include "GameLogic/common/activity/ActivityDataMgr.h"
#include "GameLogic/mainui/challenge/LevelPageEntry.h"
#include "GameLogic/mainui/home/ChannelRules.h"
#include "GameLogic/role/FuncOpenMgr.h"
#include "GameLogic/welfare/centre/WelfareDataMgr.h"

namespace TzGame::LevelPageEntries {

using enum LevelPageEntry::Trait;
using enum ResDef::ActivityType;
using enum ResDef::FuncType;

inline WelfareDataMgr& Welfare() { return WelfareDataMgr::Instance(); }
inline bool IsUnlocked(ResDef::FuncType function) { return FuncOpenMgr::Instance().CheckFuncOpen(function); }

inline bool IsOpen(ResDef::ActivityType type) { return ActivityDataMgr::Instance().IsActivtyOpen(type); }
inline bool IsOpenOrInGrace(ResDef::ActivityType type) {
  return ActivityDataMgr::Instance().IsActivtyOpenAndDelay(type);
}
// It has ended with a grace period, and stays until the server takes it off its list.
inline bool Lingers(ResDef::ActivityType type) { return ActivityDataMgr::Instance().IsActivityDelayDisappear(type); }
inline bool IsOpenOrLingers(ResDef::ActivityType type) { return IsOpen(type) || Lingers(type); }

}  // namespace TzGame::LevelPageEntries
