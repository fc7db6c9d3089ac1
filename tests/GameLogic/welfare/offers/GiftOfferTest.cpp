// Gifts that offer themselves on the home screen: after a level, a victory or a defeat, and once a day of a festival.
#include <gmock/gmock.h>

#include "GameLogic/app/TimeUtil.h"
#include "GameLogic/events/IWelfareUI.h"
#include "GameLogic/welfare/centre/WelfareDataMgr.h"
#include "Support/startup/PlayedGame.h"
#include "standin/play/Player.h"

namespace TzGame {
namespace {

using enum ResDef::TargetGiftType;
using testing::Contains;
using testing::HasSubstr;

net::CSTargetGiftEntry Reached(ResDef::TargetGiftType type, uint32_t goodsId, uint32_t buyTime = 0) {
  const auto now = static_cast<uint32_t>(TimeUtil::GetServerSeconds());
  return {.Type = static_cast<uint32_t>(type),
          .GoodID = goodsId,
          .ReachTime = now + 1,
          .BuyTime = buyTime,
          .DelayTime = 60};
}

TEST(TargetGifts, AreNewWhenAnotherOfferComesInPlay) {
  TargetGiftData gifts;
  gifts.Update({.IsLogIn = 1, .TargetGiftList = {Reached(TARGET_GIFT_TYPE_ROLE_LEVEL, 1)}});
  EXPECT_FALSE(gifts.IsNew(TARGET_GIFT_TYPE_ROLE_LEVEL));
  gifts.Update({.TargetGiftList = {Reached(TARGET_GIFT_TYPE_ROLE_LEVEL, 1), Reached(TARGET_GIFT_TYPE_CHAPTER, 2)}});
  EXPECT_FALSE(gifts.IsNew(TARGET_GIFT_TYPE_ROLE_LEVEL));
  EXPECT_TRUE(gifts.IsNew(TARGET_GIFT_TYPE_CHAPTER));
  gifts.MarkSeen(TARGET_GIFT_TYPE_CHAPTER);
  gifts.Update({.TargetGiftList = {Reached(TARGET_GIFT_TYPE_ROLE_LEVEL, 1, /*buyTime=*/9),
                                   Reached(TARGET_GIFT_TYPE_ROLE_LEVEL, 3)}});
  EXPECT_TRUE(gifts.IsNew(TARGET_GIFT_TYPE_ROLE_LEVEL));
  EXPECT_EQ(gifts.GetTargetGiftEntry(TARGET_GIFT_TYPE_ROLE_LEVEL)->GoodID, 3u);
  EXPECT_EQ(gifts.GetTargetGiftEntry(TARGET_GIFT_TYPE_CHAPTER), nullptr);

  gifts.MarkSeen(TARGET_GIFT_TYPE_ROLE_LEVEL);
  gifts.Update({.TargetGiftList = {Reached(TARGET_GIFT_TYPE_ROLE_LEVEL, 1)}});
  EXPECT_TRUE(gifts.IsNew(TARGET_GIFT_TYPE_ROLE_LEVEL)) << "it can be bought again";

  net::CSTargetGiftEntry ahead = Reached(TARGET_GIFT_TYPE_CHAPTER, 5);
  ahead.ReachTime = 0;
  gifts.Update({.TargetGiftList = {ahead}});
  EXPECT_FALSE(gifts.IsNew(TARGET_GIFT_TYPE_CHAPTER)) << "nobody has reached it";
  gifts.Update({.TargetGiftList = {Reached(TARGET_GIFT_TYPE_CHAPTER, 5)}});
  EXPECT_TRUE(gifts.IsNew(TARGET_GIFT_TYPE_CHAPTER));
}

using GiftOffers = PlayedVeteran;

TEST_F(GiftOffers, ALevelBringsItsOfferOnceAndAButtonUntilItIsBoughtOrOver) {
  WelfareDataMgr& welfare = WelfareDataMgr::Instance();
  const auto offer = [&](uint32_t goodsId) {
    welfare.TargetGift.Update({.TargetGiftList = {Reached(TARGET_GIFT_TYPE_ROLE_LEVEL, goodsId)}});
    IWelfareUI::TargetGiftDataChange();
  };
  offer(40722);
  Await("TargetGiftUI/m_btnGo");
  EXPECT_EQ(TextOf("m_btnGo/row/m_textName"), "30元");
  Tap("m_btnClose");
  Wait(1);
  EXPECT_FALSE(IsShown("TargetGiftUI"));
  Tap("m_btnLevelGift");
  EXPECT_TRUE(IsShown("TargetGiftUI"));

  // Its goods are unknown: nothing can be bought by mistake.
  offer(99);
  Await("the first offer to go", [this] { return !IsShown("TargetGiftUI"); });
  Await("TargetGiftUI");
  EXPECT_FALSE(IsShown("TargetGiftUI/m_btnGo"));
  Skip(62);
  Tap("m_btnClose");
  Wait(1);
  EXPECT_FALSE(welfare.TargetGift.CheckTargetGiftOpen(TARGET_GIFT_TYPE_ROLE_LEVEL));
}

TEST_F(GiftOffers, TheNextOfferOpensAsTheFirstCloses) {
  WelfareDataMgr::Instance().TargetGift.Update(
      {.TargetGiftList = {Reached(TARGET_GIFT_TYPE_ROLE_LEVEL, 40722), Reached(TARGET_GIFT_TYPE_CHAPTER, 40721)}});
  IWelfareUI::TargetGiftDataChange();
  Await("TargetGiftUI/m_btnGo");
  const std::string first = TextOf("TargetGiftUI/m_textTip");
  Tap("m_btnClose");
  EXPECT_NE(TextOf("TargetGiftUI/m_textTip"), first);
  Await("TargetGiftUI/m_btnGo");
  Tap("m_btnClose");
  EXPECT_FALSE(IsShown("TargetGiftUI"));
}

TEST_F(GiftOffers, TheDailyGiftOffersItselfOnceADayAndClosesWithItsPurchase) {
  Gm("startact 70");
  Await("FestivalActivityGiftUI");
  Tap("m_btnClose");
  Wait(1);
  EXPECT_FALSE(IsShown("FestivalActivityGiftUI"));

  Skip(13 * 3600);  // past the server's midnight, but not past the device's
  Await("FestivalActivityGiftUI");
  Gm("charge 12001");
  TapAt({375, 60});
  EXPECT_TRUE(IsShown("FestivalActivityGiftUI"));
  Gm("charge 40712");
  Await("GetRewardUI");
  TapAt({375, 60});
  EXPECT_FALSE(IsShown("FestivalActivityGiftUI"));

  Tap("m_btnDailyGift", "m_btnGo");
  EXPECT_THAT(TakeTips(), Contains(HasSubstr("明日再来")));
  Gm("charge 12001");
  TapAt({375, 60});
  EXPECT_TRUE(IsShown("FestivalActivityGiftUI/m_btnGo"));
}

TEST_F(GiftOffers, YesterdaysGiftIsNotPaidForAndThePlayerReadsWhy) {
  Gm("startact 70");
  Await("FestivalActivityGiftUI");
  Tap("m_btnGo");
  Await("m_btnPay");
  Skip(13 * 3600);
  TakeTips();
  Tap("TestPaymentUI/m_btnPay");
  Wait(1);
  EXPECT_THAT(TakeTips(), Contains("这份赠礼只在当日出售，未扣款"));
}

using NewcomersGiftOffers = PlayedFrom<Begin::Newcomer>;

TEST_F(NewcomersGiftOffers, OnlyAChapterThatIsStillToBeWonBringsAnOfferByItsDefeat) {
  const auto loseChapter = [this](int chapterId) {
    Act([chapterId](StandIn::Player& player) { player.Did({StandIn::Deed::kLostChapter, 1, chapterId}); });
    Wait(1);
    return WelfareDataMgr::Instance().TargetGift.GetTargetGiftEntry(TARGET_GIFT_TYPE_LOSE_CHAPTER) != nullptr;
  };
  Gm("setlevel 7");
  Gm("finchapter 2");
  EXPECT_FALSE(loseChapter(2));
  EXPECT_TRUE(loseChapter(3));
}

}  // namespace
}  // namespace TzGame
