#include "GameLogic/modes/pvp/PvpNetMsgMgr.h"

#include "GameLogic/app/DLogger.h"
#include "GameLogic/battle/flow/BattleCoreSys.h"
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/events/IBattleUI.h"
#include "GameLogic/events/IPvpUI.h"
#include "GameLogic/level/stage/LevelMgr.h"
#include "GameLogic/modes/pvp/PvpSys.h"
#include "GameLogic/net/Ask.h"
#include "GameLogic/net/GameClient.h"
#include "GameProto/net/PvpBattleMessages.h"

namespace TzGame {
namespace {

using net::PvpAwardType;

void StopStage() {
  LevelMgr& level = LevelMgr::Instance();
  if (level.IsInBattleScene()) level.SetStatus(LevelStatus::StatusWaitExitHome);
}

void OnBattleOver(const net::CSPvpBattleFinRes& answer) {
  if (!Accepted(answer.Result)) return BattleSys::Instance().BackToHome();
  StopStage();
  IPvpUI::ShowBattleResultUIPvp(answer);
  IBattleUI::CloseAllBattleUI(/*leaveBattle=*/false);
}

// Also when the server no longer knows of the battle, or does not answer: it has been left here.
void GoHome() {
  StopStage();
  BattleSys::Instance().BackToHome();
  IBattleUI::CloseAllBattleUI(/*leaveBattle=*/false);
}

// Sent once more when the line is back by the time-out: until the server hears it, the battle doesn't count and no
// other match begins. While the line is down the player goes home, and is asked once it is back.
template <class Request>
void AskToLeave(const Request& request, const MessageHandler<typename Request::AnswerType>& onAccepted,
                const AskOptions& options) {
  AskOptions first = options;
  AskOptions second = options;
  second.onLost = GoHome;
  first.onLost = [=] { GameClient::Instance().IsEntered() ? void(Ask(request, onAccepted, second)) : GoHome(); };
  Ask(request, onAccepted, first);
}

}  // namespace

void PvpNetMsgMgr::Init() {
  PvpDataMgr& season = PvpDataMgr::Instance();
  OnPush<net::CSPvpNotifyAwardCfg>(Bind<&PvpDataMgr::HandPvpAwardRes>(&season));
  OnPush<net::CSPvpNotifyAwardData>(Bind<&PvpDataMgr::HandPvpAwarGetInfo>(&season));
  OnPush<net::CSPvpNotifyAreaInfo>(Bind<&PvpDataMgr::HandPvpAreaInfoRes>(&season));
  OnPush<net::CSPvpNotifyStatisticData>(Bind<&PvpDataMgr::HandPvpNotifyStatisticData>(&season));
  OnPush<net::CSPvpBattleFinRes>(OnBattleOver);
}

// Its answer is heard, and a refusal told, by PvpSys.
void PvpNetMsgMgr::PvpStartMatchReq() { Ask(net::CSPvpStartMatchReq{}, {}, {.tip = ShowTip::No}); }

void PvpNetMsgMgr::PvpConfirmMatchReq() { Ask(net::CSPvpConfirmMatchReq{}); }

// Who is refused is not being matched any more.
void PvpNetMsgMgr::PvpCancelMatchReq() {
  Ask(net::CSPvpCancelMatchReq{}, {}, {.onRefused = [](const auto&) { PvpSys::Instance().StopMatching(); }});
}

void PvpNetMsgMgr::PvpBattleFinReq() {
  net::CSPvpBattleFinReq request;
  if (BattleCoreSys::Instance().FillCSPvpBattleResult(request.BattleResult)) {
    // The answer is heard above, with its refusal.
    AskToLeave(request, {}, {.waitUI = WaitUI::None, .tip = ShowTip::No});
  } else {
    DLogger::Warning("FillCSPvpBattleResult failed.");
    BattleSys::Instance().BackToHome();
    PvpSys::AskWhetherToGoOn();  // its relay could not be reached, but the battle goes on
  }
}

void PvpNetMsgMgr::PvpBattleLeaveReq() {
  // At home the server asks him again, should the line break, and he may then choose to go on.
  if (!BattleSys::Instance().IsInBattle()) return void(Ask(net::CSPvpBattleLeaveReq{}));
  AskToLeave(net::CSPvpBattleLeaveReq{}, GoHome, {.onRefused = [](const auto&) { GoHome(); }});
}

void PvpNetMsgMgr::ContinuePvpBattleReq() { Ask(net::CSContinuePvpBattleReq{}); }

void PvpNetMsgMgr::PvpReliveReq(const Delegate<void()>& onGranted) {
  Ask(net::CSPvpReliveReq{}, [onGranted] { onGranted(); });
}

void PvpNetMsgMgr::SendPvpGetAwardReq(PvpAwardType type, uint32_t awardParam, uint32_t awardParamValue) {
  AskForAwards(net::CSPvpGetAwardReq{static_cast<uint8_t>(type), awardParam, awardParamValue});
}

void PvpNetMsgMgr::PvpAllAwardReq(std::initializer_list<PvpAwardType> types) {
  net::CSPvpAllAwardReq request;
  for (const PvpAwardType type : types) request.AwardTypeList.push_back(static_cast<uint8_t>(type));
  AskForAwards(request);
}

void PvpNetMsgMgr::AskForStatueLikes() {
  Ask(net::CSPvpStatueLikeDataReq{},
      [](const net::CSPvpStatueLikeDataRes& answer) { PvpDataMgr::Instance().SetPvpStatueLikeNum(answer.LikeNum); });
  Ask(net::CSPvpPlayerLikeDataReq{}, [](const net::CSPvpPlayerLikeDataRes& answer) {
    PvpDataMgr::Instance().SetPvpPlayerStatueCanLike(answer.CanLike == 1);
  });
}

void PvpNetMsgMgr::PvpStatueLikeReq() {
  AskForAwards(net::CSPvpStatueLikeReq{}, [this] { AskForStatueLikes(); });
}

}  // namespace TzGame
