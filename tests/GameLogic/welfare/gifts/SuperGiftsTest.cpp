// The welfare centre's packs: for currencies, for an advert, and for money.
#include <gmock/gmock.h>

#include "GameLogic/events/IFuncOpenLogic.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/welfare/centre/WelfareDataMgr.h"
#include "GameProto/net/DailyGiftMessages.h"
#include "Support/startup/PlayedGame.h"

namespace TzGame {
namespace {

using testing::Contains;
using testing::HasSubstr;

TEST(LimitedPackRules, OnlyAFreePackThatIsLeftCalls) {
  LevelLimitGiftData packs(ResDef::ActivityType::ACTIVITY_TYPE_LEVEL_LIMIT_GIFT);
  packs.Update(net::CSNotifyLevelLimitGiftCfg{
      {{.DangWei = 2, .CurrencyCnt = 5, .MaxBuyCnt = 9}, {.DangWei = 1, .CurrencyCnt = 0, .MaxBuyCnt = 2}}});
  EXPECT_EQ(packs.LevelLimitGiftCfgs()[0].id, 1u);
  packs.Update(net::CSNotifyLevelLimitGiftData{{{1, 2}, {1, 1}}});  // the later record counts
  EXPECT_TRUE(packs.IsNeedLevelLimitGiftRed());
  packs.Update(net::CSNotifyLevelLimitGiftData{{{1, 2}}});
  EXPECT_FALSE(packs.IsNeedLevelLimitGiftRed());
}

using SuperGifts = PlayedGame;

TEST_F(SuperGifts, PacksAreBoughtUntilTheyAreSoldOutOrTheActivityEnds) {
  Give("元宝×1000");
  Tap("m_btnWelfare", "限购礼包", "GiftRow[0]/m_btnBuy");  // with an advert, which a desktop skips
  Await("the free pack", [] { return WelfareDataMgr::Instance().LevelLimitGift.GetBuyCntByDangwei(101) == 1; });
  TapAt({20, 20});

  const uint32_t diamonds = CurrentRole()->Diamond();
  for (int i = 0; i < 4; ++i) {  // once too often
    Tap("GiftRow[2]/m_btnBuy");
    TapAt({20, 20});
  }
  EXPECT_EQ(CurrentRole()->Diamond(), diamonds - 180) << "no other pack has slid below the finger";
  EXPECT_THAT(TakeTips(), Contains(HasSubstr("次数已用完")));
  Tap("m_btnClose", "m_btnWelfare", "限购礼包");
  EXPECT_EQ(TextOf("GiftRow[5]/m_textName"), "修行行囊");

  Gm("endact 7");
  Tap("GiftRow[0]/m_btnBuy");
  EXPECT_THAT(TakeTips(), Contains(HasSubstr("活动已结束")));
}

TEST_F(SuperGifts, TheFirstLookAtTheLimitedPacksAnnouncesTheWelfareFunction) {
  Gm("openfunc 51");
  std::vector<ResDef::FuncType> opened;
  const EventSubscription listening =
      GameEvent::Subscribe(IFuncOpenLogic::OnFuncOpen, [&](ResDef::FuncType function) { opened.push_back(function); });
  Tap("m_btnWelfare", "限购礼包", "超值礼包", "限购礼包");
  EXPECT_THAT(opened, testing::ElementsAre(ResDef::FuncType::FUNC_TYPE_ACTIVITY));
}

TEST_F(PlayedVeteran, AGiftWhoseAdvertIsAnsweredLateComesAlsoOnceItsWindowHasClosed) {
  Play("m_btnWelfare 限购礼包; line delay 14; GiftRow[0]/m_btnBuy; line well; wait 9; m_btnClose");
  EXPECT_FALSE(IsShown("GetRewardUI"));
  Await("GetRewardUI", 10);
  TakeProblems();  // that the answer was late
}

TEST_F(SuperGifts, APaidPackIsCountedByTheShopAndSinks) {
  Gm("openfunc 51");
  Tap("m_btnWelfare", "超值礼包");
  EXPECT_THAT(TextOf("GiftRow[0]/m_itemValue/m_textTag"), HasSubstr("折"));
  EXPECT_THAT(TextOf("GiftRow[2]/m_itemValue/m_textTag"), HasSubstr("折"));
  Gm("charge 40911");
  TapAt({20, 20});
  EXPECT_EQ(TextOf("GiftRow[0]/m_textLimit"), "剩余 0/1");
  Tap("m_btnClose", "m_btnWelfare", "超值礼包");
  EXPECT_EQ(TextOf("GiftRow[5]/m_textName"), "初行小匣");
  EXPECT_EQ(TextOf("GiftRow[5]/m_textLimit"), "剩余 0/1");

  Gm("endact 18");
  Tap("GiftRow[0]/m_btnBuy");
  EXPECT_THAT(TakeTips(), Contains("活动未开启或已结束"));
}

}  // namespace
}  // namespace TzGame
