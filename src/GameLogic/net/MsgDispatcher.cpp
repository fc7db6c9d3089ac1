/*
 * A full package goes first to the handlers registered for its command, then to the waiting
 * request whose echo and response command both match. Requests wait in a fixed array indexed by
 * echo, which Update scans in turn to end those past the time-out. Handlers may register, remove
 * or send from inside a call, so removals are queued while a delivery runs and carried out when
 * the outermost one ends.
 */
#include "GameLogic/net/MsgDispatcher.h"

#include <algorithm>

#include "GameBase/CSMsgResult.h"
#include "GameLogic/app/DLogger.h"
#include "GameLogic/app/GameTime.h"
#include "GameLogic/events/ICommUI.h"
#include "GameProto/net/CSPkg.h"
#include "QorProtoBase/ScopeExit.h"

namespace TzGame {
namespace {

// 256 slots at 10 a frame make a full round of 26 frames, so a time-out may be noticed that much
// late.
constexpr int kSlotsCheckedPerFrame = 10;

}  // namespace

void MsgDispatcher::RegCmdHandle(int cmdId, const CSMsgDelegate& handler) {
  std::vector<CSMsgDelegate>& handlers = m_mapCmdHandle[cmdId];
  if (std::find(handlers.begin(), handlers.end(), handler) != handlers.end()) {
    DLogger::Error("-------------repeat RegCmdHandle:{0}-----------", cmdId);
  }
  // A repeat is logged but still added: the handler then runs once for each entry, and one removal
  // takes out one entry.
  handlers.push_back(handler);
}

void MsgDispatcher::RmvCmdHandle(int cmdId, const CSMsgDelegate& handler) {
  if (m_runningDeliveries > 0) {
    // Erasing now would shift the list under the loop in NotifyCmdHandle, which counts up to a
    // size taken at its start.
    m_deferredRemovals.push_back({cmdId, handler});
    return;
  }
  std::vector<CSMsgDelegate>& handlers = m_mapCmdHandle[cmdId];
  const auto found = std::find(handlers.begin(), handlers.end(), handler);
  if (found != handlers.end()) handlers.erase(found);
}

void MsgDispatcher::RegSeqHandle(uint32_t echo, int resCmdId, const CSMsgDelegate& handler) {
  const WaitingRequest request = {true, echo, resCmdId, GameTime::unscaledTime, handler};
  // Echoes 44 and 300 share slot 44, so storing 300 ends a 44 that still waits. The new request is
  // in place before the old handler runs, as that handler may send again.
  WaitingRequest displaced = std::exchange(SlotOf(echo), request);
  if (displaced.isWaiting) Finish(displaced, CSMsgResult::MsgTimeOut, nullptr);
}

void MsgDispatcher::NotifyMsg(const net::CSPkg& package) {
  const uint32_t echo = package.Head.Echo;
  const int cmdId = package.Head.Cmd;
  NotifyCmdHandle(cmdId, CSMsgResult::NoError, &package);

  WaitingRequest& slot = SlotOf(echo);
  // A late response to echo 44 must not finish request 300 in the same slot, hence the comparison
  // of the whole echo.
  if (slot.isWaiting && slot.echo == echo && slot.resCmdId == cmdId) Finish(slot, CSMsgResult::NoError, &package);
}

void MsgDispatcher::NotifyMiniMsg(const net::CSPkg& package) {
  NotifyCmdHandle(package.Head.Cmd, CSMsgResult::NoError, &package);
}

void MsgDispatcher::NotifyCmdError(int cmdId, CSMsgResult result) { NotifyCmdHandle(cmdId, result, nullptr); }

void MsgDispatcher::Update() {
  for (int i = 0; i < kSlotsCheckedPerFrame; ++i) {
    m_lastCheckedSlot = (m_lastCheckedSlot + 1) % kSlotCount;
    WaitingRequest& slot = m_slots[m_lastCheckedSlot];
    if (!slot.isWaiting || GameTime::unscaledTime <= slot.sentAt + m_timeoutSeconds) continue;

    DLogger::Error("msg timeout, resCmdID[{0}], reqSeq[{1}]", slot.resCmdId, slot.echo);
    Finish(slot, CSMsgResult::MsgTimeOut, nullptr);
  }
}

// The slot is emptied first: a handler that throws must not be called again by every later scan.
void MsgDispatcher::Finish(WaitingRequest& slot, CSMsgResult result, const net::CSPkg* package) {
  const WaitingRequest request = std::exchange(slot, {});
  if (request.echo != 0) ICommUI::FinWaitUI(request.echo);
  request.handler(result, package);
}

void MsgDispatcher::NotifyCmdHandle(int cmdId, CSMsgResult result, const net::CSPkg* package) {
  const auto found = m_mapCmdHandle.find(cmdId);
  if (found == m_mapCmdHandle.end()) return;

  ++m_runningDeliveries;
  // Runs also when a handler throws; otherwise the count would stay up and removals would be
  // queued for good.
  const ScopeExit end([this] { EndDelivery(); });
  // This reference survives the registration of other commands, since an unordered_map does not
  // move its elements when it grows.
  const std::vector<CSMsgDelegate>& handlers = found->second;
  for (size_t i = 0, count = handlers.size(); i < count; ++i) {
    const CSMsgDelegate handler = handlers[i];  // the list may grow, and move, during the call
    handler(result, package);
  }
}

void MsgDispatcher::EndDelivery() {
  if (--m_runningDeliveries > 0) return;
  // The count is 0 by now, so RmvCmdHandle erases at once instead of queuing again.
  for (const Removal& removal : std::exchange(m_deferredRemovals, {})) {
    DLogger::Error("-------------remove cmd handle on loop:{0}-----------", removal.cmdId);
    RmvCmdHandle(removal.cmdId, removal.handler);
  }
}

}  // namespace TzGame
