/*
 * Carries the lottery's traffic with the server. Configuration and activity data come as pushes,
 * which Init must register before they can reach Snatch(), while records, entries and ticket
 * pick-ups are asked for and handled in the answer's callback.
 */
#include "GameLogic/lottery/snatch/SnatchTreasureNetMgr.h"

#include "GameLogic/events/ISnatchTreasureUI.h"
#include "GameLogic/lottery/snatch/SnatchTreasureDataMgr.h"
#include "GameLogic/net/Ask.h"

namespace TzGame {
void SnatchTreasureNetMgr::Init() {
  OnPush<net::CSNotifyDuoBaoActCfg>([](const net::CSNotifyDuoBaoActCfg& config) { Snatch().UpdateActCfg(config); });
  OnPush<net::CSNotifyDuoBaoActData>([](const net::CSNotifyDuoBaoActData& data) { Snatch().UpdateActData(data); });
}

// Nothing is handled here, since the answer comes through the push handlers set in Init.
void SnatchTreasureNetMgr::DuoBaoActDataReq() { Tell(net::CSDuoBaoActDataReq{}); }

void SnatchTreasureNetMgr::DuoBaoActPlayerRecordReq() {
  Ask(net::CSDuoBaoActPlayerRecordReq{},
      [](const net::CSNotifyDuoBaoActPlayerRecord& records) { Snatch().UpdateActPlayerRecord(records); });
}

void SnatchTreasureNetMgr::DuoBaoActRecordReq() {
  Ask(net::CSDuoBaoActRecordReq{},
      [](const net::CSNotifyDuoBaoActRecord& records) { Snatch().UpdateActSvrRecord(records); });
}

void SnatchTreasureNetMgr::DuoBaoActInputReq(uint32_t cellId, uint32_t ticketNum) {
  // The answer isn't stored but goes straight to the result window through the event.
  Ask(net::CSDuoBaoActInputReq{cellId, ticketNum},
      [](const net::CSDuoBaoActInputRes& answer) { ISnatchTreasureUI::ShowTreasureResultUI(answer); });
}

void SnatchTreasureNetMgr::DuoBaoActFetchTicketReq() {
  // The answer's content isn't used. It only tells listening windows to refresh.
  Ask(net::CSDuoBaoActFetchTicketReq{}, [] { ISnatchTreasureUI::OnSnatchTreasureDataChange(); });
}

}  // namespace TzGame
