/*
 * Carries pill traffic between the server and the client: pushes are stored in DanYaoDataMgr, and
 * requests for cooking and eating are sent from here. The request methods do not change the stored
 * lists themselves; those follow the pushes that Init subscribes to, so Init has to run first.
 */
#include "GameLogic/cultivation/danyao/DanYaoNetMgr.h"

#include "GameLogic/cultivation/danyao/DanYaoDataMgr.h"
#include "GameLogic/events/ICommUI.h"
#include "GameLogic/events/IHeroStateUI.h"
#include "GameLogic/net/Ask.h"
#include "GameProto/ResDef/DanYaoConfig.h"
#include "GameProto/Table.h"
#include "GameProto/net/DanYaoMessages.h"

namespace TzGame {

void DanYaoNetMgr::Init() {
  OnPush<net::CSNotifyDanYaoComposeData>(
      [](const net::CSNotifyDanYaoComposeData& data) { DanYaoDataMgr::Instance().UpdateComposeData(data); });
  OnPush<net::CSNotifyDanYaoUseData>([](const net::CSNotifyDanYaoUseData& data) {
    DanYaoDataMgr::Instance().UpdateUseData(data);
    // The page is refreshed after the data is stored, so that it can draw the new counts.
    IHeroStateUI::RefreshDanYaoPage();
  });
}

void DanYaoNetMgr::DanYaoStartComposeReq(uint32_t danYaoItemId, uint32_t composeCnt) {
  Ask(net::CSDanYaoStartComposeReq{danYaoItemId, composeCnt}, [this, danYaoItemId] {
    const auto* pill = Table<ResDef::DanYaoConfig>().Find(danYaoItemId);
    // A pill without a cooking time has nothing to wait for, so its finish request follows from
    // the answer to the start. For other pills the finish has to be requested separately.
    if (pill != nullptr && pill->ComposeTime == 0) DanYaoFinishComposeReq(danYaoItemId);
  });
}

void DanYaoNetMgr::DanYaoFinishComposeReq(uint32_t danYaoItemId) {
  // The rewards come with the answer and are passed straight to the reward window.
  Ask(net::CSDanYaoFinishComposeReq{danYaoItemId},
      [](const net::CSDanYaoFinishComposeRes& answer) { ICommUI::ShowGetRewardUI(answer.BootyList, false); });
}

void DanYaoNetMgr::DanYaoUseItemReq(uint32_t danYaoItemId, int itemCnt) {
  Ask(net::CSDanYaoUseItemReq{static_cast<int32_t>(danYaoItemId), itemCnt}, [] { IHeroStateUI::RefreshDanYaoPage(); });
}

void DanYaoNetMgr::DanYaoUseAllReq() {
  Ask(net::CSDanYaoUseAllReq{}, [] { IHeroStateUI::RefreshDanYaoPage(); });
}

}  // namespace TzGame
