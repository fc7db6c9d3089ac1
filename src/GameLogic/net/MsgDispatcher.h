// Brings every received package to the handlers of its command, and to the request that it answers.
#pragma once

#include <array>
#include <cstdint>
#include <unordered_map>
#include <vector>

#include "GameLogic/net/CSMsgDelegate.h"

namespace TzGame {

class MsgDispatcher {
 public:
  static constexpr float kDefaultTimeoutSeconds = 5;

  void SetTimeout(float seconds) { m_timeoutSeconds = seconds; }

  // For every package of the command. One that is added during a delivery takes part from the next package on; one
  // that is removed during a delivery still gets the package at hand.
  void RegCmdHandle(int cmdId, const CSMsgDelegate& handler);
  void RmvCmdHandle(int cmdId, const CSMsgDelegate& handler);

  // Called exactly once: with the response that has this echo and command, or with MsgTimeOut.
  void RegSeqHandle(uint32_t echo, int resCmdId, const CSMsgDelegate& handler);

  // Command handlers run first, then the handler of the request.
  void NotifyMsg(const net::CSPkg& package);
  // A short package answers no request.
  void NotifyMiniMsg(const net::CSPkg& package);
  void NotifyCmdError(int cmdId, CSMsgResult result);

  // Looks at a few waiting requests each frame and ends those that have waited too long.
  void Update();

 private:
  static constexpr size_t kSlotCount = 256;

  struct WaitingRequest {
    bool isWaiting = false;
    uint32_t echo = 0;
    int resCmdId = 0;
    float sentAt = 0;
    CSMsgDelegate handler;
  };

  struct Removal {
    int cmdId;
    CSMsgDelegate handler;
  };

  WaitingRequest& SlotOf(uint32_t echo) { return m_slots[echo % kSlotCount]; }
  static void Finish(WaitingRequest& slot, CSMsgResult result, const net::CSPkg* package);
  void NotifyCmdHandle(int cmdId, CSMsgResult result, const net::CSPkg* package);
  void EndDelivery();

  std::array<WaitingRequest, kSlotCount> m_slots;
  size_t m_lastCheckedSlot = 0;
  float m_timeoutSeconds = kDefaultTimeoutSeconds;

  std::unordered_map<int, std::vector<CSMsgDelegate>> m_mapCmdHandle;
  std::vector<Removal> m_deferredRemovals;
  int m_runningDeliveries = 0;  // a handler whose own request fails starts a delivery inside a delivery
};

}  // namespace TzGame
