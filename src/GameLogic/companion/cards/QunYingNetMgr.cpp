/*
 * Sends the requests of hero cards and passes answers and pushes on to QunYingDataMgr. Draw data
 * is stored there first and announced through IQunYingLuUI afterwards, so listeners read the new
 * state. Activating and resolving only show a tip on their answer.
 */
#include "GameLogic/companion/cards/QunYingNetMgr.h"

#include "GameLogic/companion/cards/QunYingDataMgr.h"
#include "GameLogic/events/IQunYingLuUI.h"
#include "GameLogic/net/Ask.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/CompanionTexts.h"

namespace TzGame {

using namespace net;

void QunYingNetMgr::Init() {
  OnPush<CSNotifyCardBagCardData>([](const auto& cards) { QunYingDataMgr::Instance().UpdataCard(cards); });
  OnPush<CSNotifyCardActivatedData>([](const auto& bonds) { QunYingDataMgr::Instance().UpdataActivedYuanfen(bonds); });
  OnPush<CSNotifyCardChip>(
      [](const auto& chips) { QunYingDataMgr::Instance().UpdatateCardChipNum(chips.CardChipNum); });
}

void QunYingNetMgr::SendCardDataReq() {
  Ask(CSTakeCardDataReq{}, [](const CSTakeCardDataRes& answer) {
    QunYingDataMgr::Instance().UpdateTakeCardData(answer.TakeCardDataList);
    IQunYingLuUI::UpdateTakeCardData(answer);
  });
}

void QunYingNetMgr::SendCardTakeReq(ResDef::TakeCardType pool, uint32_t count) {
  CSTakeCardTakeReq request;
  request.TakeCardType = static_cast<uint8_t>(pool);
  request.TakeCnt = count;
  Ask(request, [](const CSTakeCardTakeRes& answer) {
    // The answer holds one pool, wrapped here into a list of one for the function that also takes
    // the full list. It must precede the two events below.
    QunYingDataMgr::Instance().UpdateTakeCardData({answer.TakeCardBaseData});
    IQunYingLuUI::ShowQunYingWineAwardUI(answer);
    IQunYingLuUI::UpdateTakeCardDataByType(answer.TakeCardBaseData);
  });
}

void QunYingNetMgr::SendCardActivateReq(uint32_t bondId) {
  Ask(CSCardActivateReq{bondId}, [] { Tip(TextDefine::ID_LABEL_QYL_ACTIVED_SUC); });
}

void QunYingNetMgr::SendCardResolveReq(uint32_t cardId, int count) {
  CSCardResolveReq request;
  // The count travels as a signed 16-bit number, so it has to stay within 32767. A request
  // resolves one kind of card.
  request.ResolveCardData.CardData.push_back({.CardId = cardId, .CardNum = static_cast<int16_t>(count)});
  Ask(request, [] { Tip(TextDefine::ID_LABEL_QYL_RESOLVE_SUC); });
}

}  // namespace TzGame
