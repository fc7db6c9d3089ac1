// The gifts for the first recharge and for the next.
#include <gmock/gmock.h>

#include "GameBase/BaseConfigInfo.h"
#include "GameLogic/events/IWelfareUI.h"
#include "GameLogic/role/ActorHelper.h"
#include "GameLogic/welfare/centre/WelfareDataMgr.h"
#include "Support/startup/PlayedGame.h"

namespace TzGame {
namespace {

constexpr uint32_t kCranePlume = 27221;

using FirstCharge = PlayedGame;

TEST_F(FirstCharge, TheFirstGiftLeadsToTheSecondAndThatEndsTheOffer) {
  Gm("openfunc 307 326");
  EXPECT_FALSE(IsShown("m_btnSecondCharge"));
  Tap("m_btnFirstCharge");
  EXPECT_FALSE(IsShown("FirstChargeUI/m_btnGet"));
  Gm("charge 12001");
  TapAt({20, 20});
  Tap("FirstChargeUI/m_btnGet");
  TapAt({20, 20});
  EXPECT_FALSE(IsShown("FirstChargeUI") || IsShown("GetRewardUI"));
  EXPECT_EQ(TextOf("SecondChargeUI/m_textChargeValue"), "已充 0/98 元");

  Gm("charge 12003");
  TapAt({20, 20});
  EXPECT_TRUE(IsShown("SecondChargeUI/m_btnGo"));
  Gm("charge 12002");
  TapAt({20, 20});
  Tap("SecondChargeUI/m_btnGet");
  TapAt({20, 20});
  EXPECT_EQ(ActorHelper::GetItemNum(kCranePlume), 1u);
  EXPECT_FALSE(IsShown("SecondChargeUI/m_btnGet"));
  Tap("SecondChargeUI/m_btnClose");
  EXPECT_FALSE(IsShown("m_btnFirstCharge") || IsShown("m_btnSecondCharge"));
  Restart();
  EXPECT_TRUE(WelfareDataMgr::Instance().SecondCharge.HaveDrawSecondCharge());
}

TEST_F(FirstCharge, TheHomeScreenOffersItOnce) {
  Gm("openfunc 307");
  WelfareDataMgr::Instance().FirstCharge.SetIsNeedShowFirstCharge(true);
  Tap("m_btnWelfare", "m_btnClose");
  Await("FirstChargeUI");
  Tap("FirstChargeUI/m_btnClose");
  Tap("m_btnWelfare", "m_btnClose");
  EXPECT_FALSE(IsShown("FirstChargeUI"));
}

TEST_F(FirstCharge, SumsInCentsAreShownInDollars) {
  BaseConfigInfo::LocalAreaType = LocalAreaType::US;
  WelfareDataMgr::Instance().SecondCharge.Update(net::CSNotifySecondChargeActCfg{.RequiredRmb = 648});
  WelfareDataMgr::Instance().SecondCharge.Update(net::CSNotifySecondChargeActData{.ChargeRmb = 300});
  IWelfareUI::ShowSecondChargeUI();
  EXPECT_EQ(TextOf("SecondChargeUI/m_textChargeValue"), "已充 3/6.48 元");
}

}  // namespace
}  // namespace TzGame
