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
    IMysticalTreasureUI::CheckActivityOpen();
  });
  OnPush<net::CSNotifyJiangHuActData>([](const net::CSNotifyJiangHuActData& data) {
    MysticalTreasureDataMgr::Instance().UpdateTreasureData(data);
    IMysticalTreasureUI::OnTreasureDataChanged();
  });
  OnPush<net::CSJiangHuActExchangeRes>([](const net::CSJiangHuActExchangeRes& answer) {
    if (Accepted(answer.Result)) Tip(TextDefine::ID_LABEL_MYSTICAL_TREASURE_EXCHANGE_SUCCESS);
  });
}

void MysticalTreasureNetMgr::HandleTreasureFindReq() {
  Ask(net::CSJiangHuActFindReq{}, [](const net::CSJiangHuActFindRes& answer) {
    MysticalTreasureDataMgr::Instance().UpdateBootyAward(answer.BootyAwardList);
    IMysticalTreasureUI::OnTreasureFindSuccess();
  });
}

// The push handler tells of a refusal, too.
void MysticalTreasureNetMgr::HandleTreasureExchangeReq() {
  Ask(net::CSJiangHuActExchangeReq{}, {}, {.tip = ShowTip::No});
}

}  // namespace TzGame
