/*
 * Connects the server's messages with the stored state and the window. Pushes are stored and then
 * announced by an event, while the answer to a turn goes straight to the listeners and leaves the
 * stored state alone.
 */
#include "GameLogic/lottery/baoku/XianJunBaoKuNetMgr.h"

#include "GameLogic/common/activity/Claiming.h"
#include "GameLogic/events/IWelfareUI.h"
#include "GameLogic/lottery/baoku/XianJunBaoKuDataMgr.h"
#include "GameProto/net/XianJunMessages.h"

namespace TzGame {

void XianJunBaoKuNetMgr::Init() {
  // The state is updated before the event in all three handlers, because the event carries no data
  // and its listeners read the data manager.
  OnPush<net::CSNotifyXianJunActCfg>([](const net::CSNotifyXianJunActCfg& config) {
    XianJunBaoKuDataMgr::Instance().UpdateActCfg(config);
    IWelfareUI::OnXianJunBaoKuActCfgChange();
  });
  OnPush<net::CSNotifyXianJunActData>([](const net::CSNotifyXianJunActData& data) {
    XianJunBaoKuDataMgr::Instance().UpdateActData(data);
    IWelfareUI::OnXianJunBaoKuActDataChange();
  });
  OnPush<net::CSNotifyGlobalXianJunActData>([](const net::CSNotifyGlobalXianJunActData& ring) {
    XianJunBaoKuDataMgr::Instance().UpdateRecord(ring);
    IWelfareUI::OnXianJunbaoKuActRecordChange();
  });
}

void XianJunBaoKuNetMgr::ReqXianJunActTurn(uint32_t turnCount) {
  // The turn count isn't raised here; it changes with the push of the activity data.
  Ask(net::CSXianJunActTurnReq{turnCount},
      [](const net::CSXianJunActTurnRes& answer) { IWelfareUI::OnXianJunBaoKuTurnResult(answer); });
}

void XianJunBaoKuNetMgr::ReqGetXianJunActBoxAward(uint32_t needTurns) {
  AskForAwards(net::CSGetXianJunActBoxAwardReq{needTurns});
}

}  // namespace TzGame
