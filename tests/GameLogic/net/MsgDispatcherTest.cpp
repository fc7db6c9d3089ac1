/*
 * Checks how a dispatcher hands packages to the handlers of a command and to requests that wait
 * under a sequence number. The fixture writes handler calls and the closing of waiting windows
 * into one list of strings, so a test reads both what happened and in which order. Time moves when
 * a test sets it and then lets the dispatcher update.
 */
#include "GameLogic/net/MsgDispatcher.h"

#include <gmock/gmock.h>

#include "GameBase/CSMsgResult.h"
#include "GameLogic/app/GameTime.h"
#include "GameLogic/events/ICommUI.h"
#include "GameProto/net/CSPkg.h"
#include "QorProtoBase/GameError.h"
#include "Support/GameLogic/GameLog.h"

namespace TzGame {
namespace {

using testing::ElementsAre;

constexpr int kCmd = 2013;

class Dispatcher : public testing::Test {
 protected:
  // Closings share the list with the handler calls, which shows that a window closes before its
  // request hears the result.
  Dispatcher() {
    GameEvent::AddListener(ICommUI::FinWaitUI, [this](uint32_t echo) { m_calls.push_back(Format("close {0}", echo)); });
  }

  CSMsgDelegate Handler(std::string name) {
    return [this, name](CSMsgResult result, const net::CSPkg*) { m_calls.push_back(Format("{0} {1}", name, result)); };
  }

  static net::CSPkg Package(int cmd, uint32_t echo = 0) {
    net::CSPkg package;
    package.Head = {.Cmd = static_cast<uint16_t>(cmd), .Echo = echo};
    return package;
  }

  // The clock stands still during the 26 updates, so whether a request times out depends on the
  // given time and not on the frame that visits it.
  void ScanAllSlots(float now) {
    GameTime::unscaledTime = now;
    for (int frame = 0; frame < 26; ++frame) dispatcher.Update();
  }

  std::vector<std::string> TakeCalls() { return std::exchange(m_calls, {}); }

  MsgDispatcher dispatcher;
  GameLog log;

 private:
  std::vector<std::string> m_calls;
};

TEST_F(Dispatcher, AResponseReachesTheCommandHandlersAndThenItsRequestOnce) {
  dispatcher.RegSeqHandle(300, kCmd, Handler("request"));
  dispatcher.RegCmdHandle(kCmd, Handler("command"));
  dispatcher.NotifyMsg(Package(kCmd, 300));
  // The first package has used up the request, so the same echo now reaches the command handler
  // alone.
  dispatcher.NotifyMsg(Package(kCmd, 300));
  ScanAllSlots(100);
  EXPECT_THAT(TakeCalls(), ElementsAre("command NoError", "close 300", "request NoError", "command NoError"));
}

TEST_F(Dispatcher, ARequestThatOnlyNearMissesAnswerTimesOut) {
  dispatcher.RegSeqHandle(300, kCmd, Handler("request"));
  dispatcher.NotifyMsg(Package(kCmd + 2, 300));
  // 556 and 300 share the low byte 44, so a match has to compare the whole number.
  dispatcher.NotifyMsg(Package(kCmd, 300 + 256));
  dispatcher.NotifyMiniMsg(Package(kCmd, 300));
  ScanAllSlots(5);
  EXPECT_THAT(TakeCalls(), ElementsAre());

  ScanAllSlots(5.1f);
  EXPECT_THAT(TakeCalls(), ElementsAre("close 300", "request MsgTimeOut"));
  EXPECT_EQ(log.Count("msg timeout, resCmdID[2013], reqSeq[300]"), 1);
}

TEST_F(Dispatcher, ANewerRequestWithTheSameLowByteDisplacesTheOlder) {
  dispatcher.RegSeqHandle(300, kCmd, Handler("old"));
  // 556 is 300 + 256. The older request hears of its time-out during this registration, with no
  // update in between.
  dispatcher.RegSeqHandle(556, kCmd, Handler("new"));
  dispatcher.NotifyMsg(Package(kCmd, 556));
  EXPECT_THAT(TakeCalls(), ElementsAre("close 300", "old MsgTimeOut", "close 556", "new NoError"));
}

TEST_F(Dispatcher, AHandlerThatThrowsAtItsTimeOutIsNotCalledAgain) {
  dispatcher.RegSeqHandle(1, kCmd, [](CSMsgResult, const net::CSPkg*) { throw GameError("broken"); });
  EXPECT_THROW(ScanAllSlots(6), GameError);
  // The exception leaves Update, yet the request must be gone by then, or this later scan would
  // throw again.
  EXPECT_NO_THROW(ScanAllSlots(12));
}

TEST_F(Dispatcher, AReplyForAClosedWindowStillClosesTheWaitingWindow) {
  struct Window : RefTarget {};
  auto window = std::make_unique<Window>();
  dispatcher.RegSeqHandle(7, kCmd, {window.get(), [](CSMsgResult, const net::CSPkg*) { ADD_FAILURE(); }});
  // The delegate is bound to the window, whose end silences the handler but not the closing event.
  window.reset();
  dispatcher.NotifyMsg(Package(kCmd, 7));
  EXPECT_THAT(TakeCalls(), ElementsAre("close 7"));
}

TEST_F(Dispatcher, ChangesDuringADeliveryCountFromTheNextPackageEvenAfterNestingAndAnError) {
  const CSMsgDelegate leaving = Handler("leaving");
  // Declared before it is assigned, because the lambda refers to itself in order to remove itself.
  CSMsgDelegate changer;
  changer = [&](CSMsgResult, const net::CSPkg*) {
    dispatcher.RmvCmdHandle(kCmd, changer);
    dispatcher.RmvCmdHandle(kCmd, leaving);
    dispatcher.RegCmdHandle(kCmd, Handler("joining"));
    EXPECT_THROW(dispatcher.NotifyCmdError(kCmd + 2, CSMsgResult::InternalError), GameError);
  };
  dispatcher.RegCmdHandle(kCmd + 2, [](CSMsgResult, const net::CSPkg*) { throw GameError("broken"); });
  dispatcher.RegCmdHandle(kCmd, changer);
  dispatcher.RegCmdHandle(kCmd, leaving);

  // The removed handler still gets this package and the joining one does not, although the nested
  // delivery ends with an error in between.
  dispatcher.NotifyMsg(Package(kCmd));
  dispatcher.NotifyMsg(Package(kCmd));
  EXPECT_THAT(TakeCalls(), ElementsAre("leaving NoError", "joining NoError"));
  EXPECT_EQ(log.Count("remove cmd handle on loop:2013"), 2);
}

TEST_F(Dispatcher, EachRegistrationOfAHandlerCountsAndIsRemovedOnItsOwn) {
  const CSMsgDelegate twice = Handler("twice");
  dispatcher.RegCmdHandle(kCmd, twice);
  dispatcher.RegCmdHandle(kCmd, twice);
  dispatcher.NotifyMsg(Package(kCmd));
  // One of the two registrations goes, so the error below arrives once where the package arrived
  // twice.
  dispatcher.RmvCmdHandle(kCmd, twice);
  dispatcher.NotifyCmdError(kCmd, CSMsgResult::InternalError);
  EXPECT_THAT(TakeCalls(), ElementsAre("twice NoError", "twice NoError", "twice InternalError"));
  EXPECT_EQ(log.Count("repeat RegCmdHandle:2013"), 1);
}

}  // namespace
}  // namespace TzGame
