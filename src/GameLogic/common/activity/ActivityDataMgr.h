// Which activities run, as the server last pushed it. Every activity feature asks here before it shows anything.
#pragma once

#include <vector>

#include "GameLogic/app/GameTimerMgr.h"
#include "GameProto/ResDef/ActivityType.h"
#include "GameProto/net/CSActivityOpenEntry.h"
#include "GameProto/net/CSNotifyActivityOpenConfig.h"
#include "QorProtoBase/Singleton.h"

namespace TzGame {

// The entries that it hands out last until the next push or the logout.
class ActivityDataMgr : public Singleton<ActivityDataMgr> {
 public:
  // Replaces the whole list, whatever the result.
  void OnActivityOpenConfig(const net::CSNotifyActivityOpenConfig& config);
  void OnRoleLogout();

  // The first entry of the type alone decides; one with the OpenTime 0 is always open.
  bool IsActivtyOpen(ResDef::ActivityType type) const;
  // The same, with the grace period after the end.
  bool IsActivtyOpenAndDelay(ResDef::ActivityType type) const;

  // The first entry of the type that runs now; never one that is always open.
  const net::CSActivityOpenEntry* GetActivityEntry(ResDef::ActivityType type) const;
  // The first entry of the type that has ended and has a grace period, even if that is over too.
  const net::CSActivityOpenEntry* GetDelayActivityEntry(ResDef::ActivityType type) const;
  bool IsActivityDelayDisappear(ResDef::ActivityType type) const { return GetDelayActivityEntry(type) != nullptr; }

 private:
  using EntryTest = bool (*)(const net::CSActivityOpenEntry&);
  struct Running {
    ResDef::ActivityType type{};
    bool isInGrace = false;
    bool operator==(const Running&) const = default;
  };

  const net::CSActivityOpenEntry* FirstEntry(ResDef::ActivityType type, EntryTest test = nullptr) const;

  // The server doesn't say when one begins or ends.
  void NoteRunning();

  std::vector<net::CSActivityOpenEntry> m_listOpenActivityList;
  std::vector<Running> m_running;
  GameTimer m_clock;
};

}  // namespace TzGame
