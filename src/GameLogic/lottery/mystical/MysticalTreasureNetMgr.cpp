/*
 * Passes the server's messages about the treasure hunt to the data manager and sends the player's
 * requests. A handler stores the new data first and then raises its event, because the listeners
 * read the data manager and would otherwise draw the old state.
 */
#include "GameLogic/lottery/mystical/MysticalTreasureNetMgr.h"

#include "GameLogic/events/IMysticalTreasureUI.h"
#include "GameLogic/lottery/mystical/MysticalTreasureDataMgr.h"
#include "GameLogic/net/Ask.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/net/JiangHuActivityMessages.h"
#include "GameProto/texts/LotteryTexts.h"

namespace TzGame {

void MysticalTreasureNetMgr::Init() {
  OnPush<net::CSNotifyJiangHuActCfg>([](const net::CSNotifyJiangHuActCfg& config) {
    MysticalTreasureDataMgr::Instance().UpdateTreasureConfig(config);
    // The window fills both its map and its figures on this event, so a configuration that comes
    // late still appears in an open window.
    IMysticalTreasureUI::CheckActivityOpen();
  });
  OnPush<net::CSNotifyJiangHuActData>([](const net::CSNotifyJiangHuActData& data) {
    MysticalTreasureDataMgr::Instance().UpdateTreasureData(data);
    IMysticalTreasureUI::OnTreasureDataChanged();
  });
  OnPush<net::CSJiangHuActFindRes>([](const net::CSJiangHuActFindRes& answer) {
    // A refused find stores nothing, so no light runs and no prize is shown.
    if (!Accepted(answer.Result)) return;
    MysticalTreasureDataMgr::Instance().UpdateBootyAward(answer.BootyAwardList);
    IMysticalTreasureUI::OnTreasureFindSuccess();
  });
  OnPush<net::CSJiangHuActExchangeRes>([](const net::CSJiangHuActExchangeRes& answer) {
    if (Accepted(answer.Result)) Tip(TextDefine::ID_LABEL_MYSTICAL_TREASURE_EXCHANGE_SUCCESS);
  });
}

// The push handlers take the answers, late ones too, and tell of a refusal.
void MysticalTreasureNetMgr::HandleTreasureFindReq() { Ask(net::CSJiangHuActFindReq{}, {}, {.tip = ShowTip::No}); }

// The tip is switched off here because the push handler already reports a refusal, and the player
// would be told twice.
void MysticalTreasureNetMgr::HandleTreasureExchangeReq() {
  Ask(net::CSJiangHuActExchangeReq{}, {}, {.tip = ShowTip::No});
}

}  // namespace TzGame
