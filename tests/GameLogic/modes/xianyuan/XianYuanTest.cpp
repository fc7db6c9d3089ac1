// The XianYuan: its box and red points by their rules alone, and its seats played by taps against the stand-in server.
#include <gmock/gmock.h>

#include "GameLogic/app/TimeUtil.h"
#include "GameLogic/modes/xianyuan/XianYuanDataMgr.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameProto/Params.h"
#include "GameProto/ResDef/XianYuanParam.h"
#include "GameProto/ResDef/XianYuanParamConfig.h"
#include "GameProto/ResDef/XianYuanRankConfig.h"
#include "Support/GameProto/TestTables.h"
#include "Support/startup/PlayedGame.h"
#include "Support/startup/play/StagePlay.h"
#include "standin/services/level/LevelEvents.h"

namespace TzGame {
namespace {

using testing::_;
using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;

// Tests the data manager without a running game, against a fixed clock and two small tables. The
// members are built before the constructor body runs, so the tables can be filled there.
struct XianYuanRules : testing::Test {
  static constexpr uint32_t kNow = 2'000'000;
  static constexpr uint32_t kHour = 3600;

  XianYuanRules() {
    // The clock stands well above the longest span used below: 90 hours are 324,000 seconds, so
    // the unsigned subtractions from kNow cannot wrap.
    TimeUtil::SetServerTime(kNow, 0);
    // The box holds 24 hours, which is 1440 minutes.
    tables.Put<ResDef::XianYuanParamConfig>(
        {{static_cast<int>(ResDef::XianYuanParam::XIANYUAN_PARAM_BOX_STORAGE_MAX_TIME), 24}});
    // The one seat in the table, rank 4 of XianYuan 1, yields 3 a minute.
    tables.Put<ResDef::XianYuanRankConfig>({{.XianYuanID = 1, .XianYuanRank = 4, .OccupyXianJingCnt = 3}});
  }

  TestTables tables;
  XianYuanDataMgr data;
};

TEST_F(XianYuanRules, TheBoxFillsByTheMinuteUpToItsLimitAndCallsAfterADay) {
  // In hoursSinceEmptied, 0 means that the box was never emptied; it is sent as a LastAwardBoxTime
  // of 0.
  struct Case {
    uint32_t seat, storedMinutes, stored, hoursSinceStart, hoursSinceEmptied;
    int64_t xianJing;
    bool isFull, calls;
  };
  // The amount is what was stored plus 3 for every minute since the start or the last emptying,
  // whichever is later, as far as the 1440 minutes allow. In the second case 20 hours are 1200
  // minutes, but 1440 - 600 leaves 840. In the fourth, the 5 hours since the emptying count, 300
  // minutes, and not the 90 since the start. In the last, 1500 minutes exceed the limit, so
  // nothing is added and nothing taken away.
  for (const Case& it : std::initializer_list<Case>{
           {0, 600, 70, 90, 0, 70, false, false},           // no seat: only what is left
           {4, 600, 70, 20, 0, 70 + 840 * 3, true, true},   // 840 minutes were free
           {4, 60, 70, 23, 0, 70 + 1380 * 3, true, false},  // exactly a day does not call
           {4, 0, 0, 90, 5, 300 * 3, false, false},         // emptied since
           {4, 1500, 70, 3, 0, 70, true, true},             // over the limit already
       }) {
    // The comparison gives 1 for a seat and 0 for none, and 1 is the XianYuanID of the row in the
    // rank table.
    data.UpdateXianYuanData({.XianYuanID = it.seat != 0,
                             .XianYuanRank = it.seat,
                             .BoxCumuStorageTime = it.storedMinutes,
                             .BoxCumuStorageCnt = it.stored,
                             .BoxStartStorageTime = kNow - it.hoursSinceStart * kHour,
                             .LastAwardBoxTime = it.hoursSinceEmptied != 0 ? kNow - it.hoursSinceEmptied * kHour : 0});
    EXPECT_EQ(data.Box().xianJing, it.xianJing) << it.hoursSinceStart;
    EXPECT_EQ(data.Box().isFull, it.isFull) << it.hoursSinceStart;
    EXPECT_EQ(data.CheckCollectReward(), it.calls) << it.hoursSinceStart;
  }
}

TEST_F(XianYuanRules, OnlyTheFreeGiftCallsAndOnlyWhileGiftsAreOnOffer) {
  // Gift 1 has no price and is therefore the free one. Without an end time nothing is on offer
  // yet.
  data.UpdateXianYuanGiftCfg({.CfgList = {{.GiftID = 1}, {.GiftID = 2, .MoneyCnt = 300}}});
  EXPECT_FALSE(data.CheckChallangeGift());
  // Gift 2 has been bought, and 9 is not in the list at all; neither hides that the free gift is
  // still to be had.
  data.UpdateXianYuanGiftData({.GiftEndTime = kNow + 60, .BuyGiftList = {2, 9}});
  EXPECT_TRUE(data.CheckChallangeGift());
  // Now the free gift is taken. Gift 2 remains unsold, but it costs money and does not call.
  data.UpdateXianYuanGiftData({.GiftEndTime = kNow + 60, .BuyGiftList = {1}});
  EXPECT_FALSE(data.CheckChallangeGift());

  // With nothing bought the free gift would call again, so the false that follows is the work of
  // the logout.
  data.UpdateXianYuanGiftData({.GiftEndTime = kNow + 60});
  data.OnRoleLogout();
  EXPECT_FALSE(data.CheckChallangeGift());
}

class XianYuan : public PlayedVeteran {
 protected:
  // Returns a reference into the client's data. A number that is to be compared later, such as
  // XianJing before the fight, must be copied first.
  static const net::CSNotifyXianYuanData& Own() { return XianYuanDataMgr::Instance().XianYuanData(); }

  void TakeFirstSkills() {
    Await("WorldBossLearnSkillUI");
    Tap("WorldBossLearnSkillUI/m_btnStart");
  }
  // Whoever comes for his seat is weaker.
  void OutgrowAll() {
    // Adds the health on the server, wherever it works out attributes, and for this role alone.
    // The id is captured by value because the hook outlives the callback and its player reference.
    Act([](StandIn::Player& player) {
      StandIn::OnAttributes(player.GetServer(), [id = player.Id()](const StandIn::Player& role, auto& attributes) {
        if (role.Id() == id) attributes.Add(ResDef::ActorAttrDataType::MaxHp, 10'000'000);
      });
    });
  }
  // Called once the first skills are taken and the fight is on. Learns 21 and 23 forty times each,
  // so that the stage can be won reliably.
  void Strengthen() {
    Act([](StandIn::Player& player) { StandIn::LevelEvents::Learn(player, std::vector(40, 21)); });
    Act([](StandIn::Player& player) { StandIn::LevelEvents::Learn(player, std::vector(40, 23)); });
    Wait(0.2);
  }
};

TEST_F(XianYuan, AWonChallengeSwapsSeatsAndHisNewOneYieldsXianJingUntilTheRoundEnds) {
  Tap("m_btnJiangHu", "m_itemCT", "m_btnHangUpReward");
  TapAt({20, 20});
  const uint32_t before = Own().XianJing;
  EXPECT_GT(before, 1600u);

  // Two refusals come first: going to battle with no seat picked, and then against
  // XianYuanItem[0], the seat he holds himself. TakeTips empties the list in between, so each tip
  // belongs to its own tap.
  Tap("m_itemTianDao", "m_btnGoToBattle");
  EXPECT_THAT(TakeTips(), Contains(HasSubstr("选定")));
  Tap("XianYuanItem[0]", "m_btnGoToBattle");
  EXPECT_THAT(TakeTips(), Contains(HasSubstr("已坐镇")));

  // Read before the fight, because the swap moves this name to XianYuanItem[0], the seat he gives
  // up.
  const std::string loser = TextOf("m_itemFirst/m_textName");
  Tap("m_itemFirst", "m_btnGoToBattle");
  TakeFirstSkills();
  Strengthen();
  StagePlay::PassGate(*this);
  Wait(0.5);  // He stands there, and nothing has hit him yet.
  EXPECT_EQ(TextOf("m_goBossHpNode/m_textName"), "撼山牛君");
  StagePlay::WinStage(*this);
  // The first gate led to the boss; this one, after the win, leads to the result window.
  StagePlay::PassGate(*this);
  EXPECT_TRUE(IsShown("XianYuanBossResultUI/m_goWin"));
  Tap("XianYuanBossResultUI/m_btnClose");
  Await("XianYuanUI");
  EXPECT_EQ(Own().XianYuanRank, 1u);
  EXPECT_EQ(TextOf("m_goOwn/m_textRankNum"), "1");
  EXPECT_EQ(TextOf("XianYuanItem[0]/m_textPlayerName"), loser);

  Restart();
  EXPECT_EQ(Own().XianYuanRank, 1u);
  Skip(3600);
  Tap("m_btnJiangHu", "m_itemCT", "m_btnHangUpReward");
  TapAt({20, 20});
  // The hour skipped is 60 minutes at 5 a minute, 300 in all. The 150 come on top of that yield.
  EXPECT_EQ(Own().XianJing, before + 60 * 5 + 150);

  // Must come before the day is skipped, since the challenges made in that time are decided by the
  // attributes he has then.
  OutgrowAll();
  Skip(24 * 3600);
  Tap("m_btnRecord");
  // The newest record stands first: he was attacked without harm after his own win over the loser.
  // ElementsAre also demands exactly seven rows, whatever the other five say.
  EXPECT_THAT(TextsOf("RecordItem/m_textDec"), ElementsAre(HasSubstr("安然无恙"), HasSubstr(loser), _, _, _, _, _));

  // With the day before, this makes seven days and ends the round. He has no seat any more, but
  // the box keeps what it held.
  Skip(6 * 24 * 3600);
  EXPECT_EQ(Own().XianYuanID, 0u);
  // The box stopped at its limit of one day: 1440 minutes at 5 make 7200, however many days went
  // by.
  EXPECT_EQ(Own().BoxCumuStorageCnt, 24u * 60 * 5);
  EXPECT_TRUE(XianYuanDataMgr::Instance().CheckResetTip());
}

// The counterpart of the swap above: the same way to a win, but against a seat that would gain him
// nothing, so he stays on rank 4.
TEST_F(XianYuan, WhoBeatsTheHolderOfALowerSeatKeepsHis) {
  Tap("m_btnJiangHu", "m_itemCT", "m_itemTianDao", "XianYuanItem[2]", "m_btnGoToBattle");
  TakeFirstSkills();
  Strengthen();
  StagePlay::PassGate(*this);
  StagePlay::WinStage(*this);
  StagePlay::PassGate(*this);
  Tap("XianYuanBossResultUI/m_btnClose");
  EXPECT_EQ(Own().XianYuanRank, 4u) << "the sixth yields as much";
}

TEST_F(XianYuan, GiftsAndFightsAreSoldUpToTheirLimit) {
  Tap("m_btnJiangHu", "m_itemCT", "m_itemLimitGft", "m_btnFreeGift");
  TapAt({20, 20});
  EXPECT_FALSE(XianYuanDataMgr::Instance().CheckChallangeGift());
  // The free gift is gone, so a second tap may bring nothing but a tip.
  Tap("m_btnFreeGift");
  EXPECT_FALSE(TakeTips().empty());
  Tap("XianYuanBuyGiftUI/m_btnBack", "m_itemDanXia");

  const uint32_t diamonds = CurrentRole()->Diamond();
  for (int i = 0; i < 2; ++i) Tap("m_btnGetMoreChallenge", "ButtonTipTitleConfirmUI/Confirm");
  // Both extra fights together cost 80 diamonds.
  EXPECT_EQ(CurrentRole()->Diamond(), diamonds - 80);
  EXPECT_EQ(TextOf("m_textRestCountTips"), "今日可挑战 7/7");
}

TEST_F(XianYuan, WhoIsRefusedIsNotSentToBuyMoney) {
  // Takes his money away and then taps an offer that is already sold out. The limit has to be
  // checked before the price, otherwise the window for buying money would open. Older tips are
  // thrown away first, so those returned belong to this tap.
  const auto refusalOf = [this](const char* offer) {
    Gm("addmoney 3 -3000000");
    TakeTips();
    Tap(offer);
    EXPECT_NE(TopWindow(), "QuickBuyUI");
    return TakeTips();
  };
  // Buys the gift while he can still pay, so that the next tap on it meets the limit.
  Tap("m_btnJiangHu", "m_itemCT", "m_itemLimitGft", "m_btnBuyGift");
  TapAt({20, 20});
  EXPECT_THAT(refusalOf("m_btnBuyGift"), Contains(HasSubstr("购买")));

  // Gives back what refusalOf took, as the extra fights below must really be bought.
  Gm("addmoney 3 3000000");
  Tap("XianYuanBuyGiftUI/m_btnBack", "m_itemDanXia");
  // Read from the table, so that the loop uses up the limit whatever its value.
  const int fights = IntParam(ResDef::XianYuanParam::XIANYUAN_PARAM_DAILY_MAX_BUY_BATTLE_NUM);
  for (int i = 0; i < fights; ++i) Tap("m_btnGetMoreChallenge", "ButtonTipTitleConfirmUI/Confirm");
  EXPECT_THAT(refusalOf("m_btnGetMoreChallenge"), Contains("今日购买次数已用完"));
}

}  // namespace
}  // namespace TzGame
