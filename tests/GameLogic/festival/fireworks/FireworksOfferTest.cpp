#include "GameLogic/common/activity/ActivityDataMgr.h"
#include "GameLogic/common/activity/GiftRow.h"
#include "GameLogic/festival/fireworks/FireworksOffer.h"
#include "GameLogic/ui/WindowFixture.h"
#include "GameProto/net/CSNotifyActivityOpenConfig.h"
#include "GameProto/net/CSYanHuaActBuyItemReq.h"
#include "GameProto/net/CSYanHuaBuyItemCfgEntry.h"
#include "GameProto/texts/CommonTexts.h"

namespace TzGame {
namespace {

struct BuyingFireworks : WindowFixture {
  net::CSRoleBaseData RoleData() const override { return {.Diamond = 50}; }

  // What the server was asked for.
  std::vector<uint32_t> Buy(uint32_t count, uint32_t price) {
    GiftRow* row = Ground().CreateWidgetByType<GiftRow>(Ground().rootObject());
    row->Fill(FireworksOffer({count, ResDef::CurrencyType::CURRENCY_DIAMOND, price}, 0));
    RunFrame();
    server->TakeSent();
    TapOn(row->m_btnBuy);
    std::vector<uint32_t> counts;
    for (const net::CSPkg& package : server->TakeSent()) {
      if (package.Head.Cmd != net::CSYanHuaActBuyItemReq::kCmd) continue;
      counts.push_back(package.Body.Get<net::CSYanHuaActBuyItemReq>().BuyItemCnt);
    }
    row->Destroy();
    return counts;
  }
};

TEST_F(BuyingFireworks, WantsARunningActivityAndItsPrice) {
  EXPECT_THAT(Buy(5, 20), testing::IsEmpty());
  EXPECT_THAT(TakeTips(), testing::ElementsAre(Text(TextDefine::ID_LABEL_FIREWORKS_ACTIVITY_FINISH)));
  ActivityDataMgr::Instance().OnActivityOpenConfig(
      {{{.ActivityType = static_cast<int32_t>(ResDef::ActivityType::ACTIVITY_TYPE_YANHUA), .EndTime = UINT32_MAX}}});
  EXPECT_THAT(Buy(20, 80), testing::IsEmpty());
  UISys::Mgr().CloseAllWindow(CloseReason::Logout);  // the offer to buy more diamonds
  EXPECT_THAT(Buy(5, 20), testing::ElementsAre(5));
}

}  // namespace
}  // namespace TzGame
