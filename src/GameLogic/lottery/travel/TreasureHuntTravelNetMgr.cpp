/*
 * Carries the traffic of the dice board. Pushes of configuration and state go straight to the data
 * manager, and requests send only ids and counts. No request touches the stored state itself.
 */
#include "GameLogic/lottery/travel/TreasureHuntTravelNetMgr.h"

#include "GameLogic/common/activity/Claiming.h"
#include "GameLogic/events/ITreasureHuntTravelUI.h"
#include "GameLogic/lottery/travel/TreasureHuntTravelDataMgr.h"
#include "GameProto/net/TreasureHuntMessages.h"

namespace TzGame {

void TreasureHuntTravelNetMgr::Init() {
  OnPush<net::CSNotifyTreasureHuntActCfg>([](const net::CSNotifyTreasureHuntActCfg& config) {
    TreasureHuntTravelDataMgr::Instance().OnNotifyTreasureHuntTravelActCfg(config);
  });
  OnPush<net::CSNotifyTreasureHuntActData>([](const net::CSNotifyTreasureHuntActData& data) {
    TreasureHuntTravelDataMgr::Instance().OnNotifyTreasureHuntTravelActData(data);
  });
  // Comes as a push because the gift's button asks the shop to charge, not this class. The rewards
  // are shown only if the result is accepted.
  OnPush<net::CSTreasureHuntBuyGiftRes>([](const net::CSTreasureHuntBuyGiftRes& bought) {
    if (Accepted(bought.Result)) ICommUI::ShowGetRewardUI(bought.BootyAwardList, /*bShowExp=*/false);
  });
}

// The state belongs to one role, so it is emptied before another can log in.
void TreasureHuntTravelNetMgr::OnRoleLogout() { TreasureHuntTravelDataMgr::Instance().OnRoleLogout(); }

void TreasureHuntTravelNetMgr::TreasureHuntTravelRollDiceReq(uint32_t count) {
  // The answer is only passed on as an event, for whoever shows the roll.
  Ask(net::CSTreasureHuntRollDiceReq{.Count = count}, [](const net::CSTreasureHuntRollDiceRes& answer) {
    ITreasureHuntTravelUI::OnTreasureHuntRollDiceSuccess(answer);
  });
}

void TreasureHuntTravelNetMgr::GetTreasureHuntTravelTaskAwardReq(uint32_t taskId) {
  AskForAwards(net::CSReceiveTreasureHuntTaskReq{taskId});
}

void TreasureHuntTravelNetMgr::GetTreasureHuntTravelCircelAwardReq(uint32_t circleCount) {
  AskForAwards(net::CSReceiveTreasureHuntCircleReq{circleCount});
}

// The count multiplies one exchange, so several are made with a single request.
void TreasureHuntTravelNetMgr::TreasureHuntTravelExchangeReq(uint32_t exchangeId, uint32_t count) {
  AskForAwards(net::CSTreasureHuntExchangeReq{exchangeId, count});
}

}  // namespace TzGame
