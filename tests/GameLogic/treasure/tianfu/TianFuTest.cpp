// Talents, played by taps against the stand-in server, and the state that its pushes make.
#include "Engine/Ui/Handles.h"
#include "GameLogic/events/ITianFuUI.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/treasure/tianfu/TianFuDataMgr.h"
#include "GameProto/ResDef/BootyConfig.h"
#include "GameProto/net/LingChiMessages.h"
#include "Support/startup/PlayedGrowth.h"
#include "standin/play/Player.h"

namespace TzGame {
namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

using ResDef::ActorAttrDataType;
using ResDef::CurrencyType;

// Item ids: the first pays for ordinary collecting, the second for the high way.
constexpr int64_t kCharm = 33201;
constexpr int64_t kHighCharm = 33202;

// A single manager serves the whole process, so what one test leaves there can meet the next.
// Tests that feed it directly therefore begin by setting the state they rely on.
TianFuDataMgr& Talents() { return TianFuDataMgr::Instance(); }
uint32_t ZhenQi() { return CurrentRole()->GetMoney(CurrencyType::CURRENCY_QIYUANZHENQI); }

// Keeps the order of the list, which the tests compare along with the contents.
std::vector<uint32_t> GidsOf(const std::vector<TianFuInfo>& items) {
  std::vector<uint32_t> gids;
  for (const TianFuInfo& item : items) gids.push_back(item.TianFuGID());
  return gids;
}

// The manager is taken by value, so the lookup works on a copy. A missing entry counts as 0.
float DamageOf(ActorAttrImpactMgr attributes) {
  const auto* entry = attributes.GetOneTypeData(ActorAttrDataType::Damage);
  return entry ? entry->m_value : 0;
}

// The veteran wears a QiHun and nine QiYuan; two QiHun and eighteen QiYuan lie in his bag.
class TianFuPlay : public PlayedVeteran {
 protected:
  void Open() { Tap("m_btnEquip", "天赋"); }
  void OpenWorn() {
    Open();
    Tap("m_tfTabNode/天赋");
  }
};

// Rising from level 4 to 5 opens the talents. The hint is shown while nothing has been collected
// and goes with the first item, which is then worn at pos2 and must still be there after a
// restart.
TEST_F(PlayedGame, TheFirstTalentComesWithItsLevelLastsAndStrengthens) {
  Play("gm setlevel 4; gm openfunc 2");
  RiseTo(5);
  Restart();
  Tap("m_btnEquip", "天赋");
  EXPECT_TRUE(IsShown("m_textHint"));
  Tap("m_btnOne", "TianFuBagItem");
  EXPECT_NE(TextOf("m_textElemName"), "");
  EXPECT_FALSE(IsShown("m_textHint"));

  const uint32_t before = CurrentRole()->FightVal();
  Tap("m_tfTabNode/天赋", "pos2", "TianFuSelectEquipUI/TianFuBagItem");
  EXPECT_FALSE(IsShown("TianFuSelectEquipUI"));
  EXPECT_GT(CurrentRole()->FightVal(), before);
  Restart();
  // ASSERT stops the test here, since the rest makes no sense without the worn item.
  ASSERT_NE(Talents().GetEquipInfoByPos(2), nullptr);
  EXPECT_THAT(Talents().GetRecordBagInfos(), IsEmpty()) << "what a login tells is not new";

  // This place asks for a higher level than the new player has, so the tap gives a tip.
  Tap("m_btnEquip", "天赋", "m_tfTabNode/天赋", "pos13");
  EXPECT_THAT(TakeTips(), Contains(testing::HasSubstr("角色达到")));
}

// Paying all but 5 charms leaves enough for half of the ten. At most 5 items may be gained, and at
// least 2 show that more than one collecting went out before the refusal.
TEST_F(TianFuPlay, TenCollectingsLeaveAtOnceAndTheServerRefusesWhatIsNotPaid) {
  Act([](StandIn::Player& player) { player.Pay(StandIn::Price::Goods(kCharm, player.CountOf(kCharm) - 5)); });
  Open();
  EXPECT_THAT(TextOf("m_btnTen/m_textCost"), HasSubstr("5/"));
  Tap("m_btnTen");
  const size_t gained = Talents().GetRecordBagInfos().size();
  EXPECT_GE(gained, 2u);
  EXPECT_LE(gained, 5u);
  EXPECT_THAT(TakeTips(), Contains(HasSubstr("引气符")));
  // Now not one charm is left, so the single button is refused and the record stays as it was.
  Act([](StandIn::Player& player) { player.Pay(StandIn::Price::Goods(kCharm, player.CountOf(kCharm))); });
  Tap("m_btnOne");
  EXPECT_THAT(TakeTips(), ElementsAre("材料不足"));
  EXPECT_EQ(Talents().GetRecordBagInfos().size(), gained);
}

// 256 QiHun alone fill the bag, although collecting would bring a QiYuan.
TEST_F(TianFuPlay, NothingIsCollectedIntoAFullBag) {
  Play("gm addqihun 101 256");
  Open();
  Tap("m_btnOne");
  EXPECT_THAT(TakeTips(), ElementsAre("背包已满，请先清理"));
}

// With the choice set to red and below, the collected item turns into ZhenQi at once and is not
// recorded. The choice survives a change of tab but returns to no refining when the window closes.
TEST_F(TianFuPlay, WhatIsToBeRefinedNeverReachesTheBagUntilTheWindowCloses) {
  Open();
  Tap("m_ddAutoCollect", "红色及以下");
  const uint32_t before = ZhenQi();
  Tap("m_btnOne");
  EXPECT_GT(ZhenQi(), before);
  EXPECT_THAT(Talents().GetRecordBagInfos(), IsEmpty());
  Tap("m_tfTabNode/天赋", "m_tfTabNode/气元");
  EXPECT_EQ(TextOf("m_ddAutoCollect/Label"), "红色及以下");
  Tap("TianFuUI/m_btnClose", "天赋");
  EXPECT_EQ(TextOf("m_ddAutoCollect/Label"), "不提炼");
  Tap("m_btnOne");
  EXPECT_EQ(Talents().GetRecordBagInfos().size(), 1u);
}

// One high charm is left. It pays for the first tap without touching the diamonds; the second tap
// has to ask, and Cancel must change nothing.
TEST_F(TianFuPlay, TheHighWayTakesCharmsAndAsksBeforeItTakesDiamonds) {
  Act([](StandIn::Player& player) { player.Pay(StandIn::Price::Goods(kHighCharm, player.CountOf(kHighCharm) - 1)); });
  Open();
  const uint32_t diamonds = CurrentRole()->GetMoney(CurrencyType::CURRENCY_DIAMOND);
  Tap("m_btnHighLv");
  EXPECT_EQ(Talents().GetRecordBagInfos().size(), 1u);
  EXPECT_EQ(CurrentRole()->GetMoney(CurrencyType::CURRENCY_DIAMOND), diamonds);
  Tap("m_btnHighLv", "Cancel");
  EXPECT_EQ(Talents().GetRecordBagInfos().size(), 1u);
  Tap("m_btnHighLv", "Confirm");
  EXPECT_EQ(Talents().GetRecordBagInfos().size(), 2u);
  EXPECT_LT(CurrentRole()->GetMoney(CurrencyType::CURRENCY_DIAMOND), diamonds);
}

TEST_F(TianFuPlay, AWornItemIsLevelledTakenOffAndRefined) {
  OpenWorn();
  // The GID is kept because the item is looked up again after it has left pos2.
  const uint32_t gid = Talents().GetEquipInfoByPos(2)->TianFuGID();
  const uint32_t level = Talents().GetEquipInfoByPos(2)->Level();
  const int64_t power = PowerOf(*this);
  Tap("pos2", "m_btnLevelUp");
  EXPECT_EQ(Talents().GetTianFuInfo(gid)->Level(), level + 1);
  EXPECT_THAT(TextsOf("m_textFact2"), Contains("等级 " + std::to_string(level + 1)));
  EXPECT_GT(PowerOf(*this), power);
  Tap("m_btnUnWear");
  EXPECT_EQ(Talents().GetTianFuInfo(gid)->EquipPos(), 0u);
  EXPECT_THAT(Talents().GetRecordBagInfos(), IsEmpty()) << "what is taken off is not new";
  EXPECT_LT(PowerOf(*this), power);

  // Opened by GID, since the item now lies somewhere in the bag and no longer at a known place.
  ITianFuUI::ShowTianFuTipsUI(gid);
  // Read first, because after refining GetTianFuInfo returns null for this GID.
  const uint32_t promised = Talents().GetTianFuInfo(gid)->GetTiLianGetNum();
  const uint32_t before = ZhenQi();
  Tap("m_btnTiLian", "Confirm");
  EXPECT_EQ(Talents().GetTianFuInfo(gid), nullptr);
  EXPECT_EQ(ZhenQi() - before, promised);
  EXPECT_FALSE(IsShown("TianFuTipsUI"));
}

// Position 1 holds the QiHun. The worn one is not lost: it returns to the bag with position 0. The
// item at pos2 is rated lower afterwards, because the bonuses of the old QiHun went with it.
TEST_F(TianFuPlay, AQiHunReplacesTheWornOneAndItsBonusesGoWithIt) {
  OpenWorn();
  const uint32_t old = Talents().GetEquipInfoByPos(1)->TianFuGID();
  const float wolf = Talents().GetFight(*Talents().GetEquipInfoByPos(2));
  Tap("TianFuBagItem", "m_btnWear");
  EXPECT_NE(Talents().GetEquipInfoByPos(1)->TianFuGID(), old);
  EXPECT_EQ(Talents().GetTianFuInfo(old)->EquipPos(), 0u);
  EXPECT_LT(Talents().GetFight(*Talents().GetEquipInfoByPos(2)), wolf);
}

// Two of the type are already worn, so wearing a third is refused. The chooser leaves out such
// items beforehand: of the 18 QiYuan in the bag, 16 are offered.
TEST_F(TianFuPlay, AThirdOfATypeIsNeitherOfferedNorWorn) {
  OpenWorn();
  Tap("TianFuBagItem[2]");
  EXPECT_THAT(TextsOf("TianFuTipsUI/m_textEquipName"), Contains("赤曜贪狼"));
  Tap("m_btnWear");
  EXPECT_THAT(TakeTips(), ElementsAre("同类气元佩戴已满"));
  Tap("pos11");
  EXPECT_EQ(CountOf("TianFuSelectEquipUI/TianFuBagItem"), 16) << "neither the wolf nor the ingot";
}

TEST_F(TianFuPlay, AllAreLevelledAtOnceForTheAnnouncedPrice) {
  OpenWorn();
  // QiYuan and QiHun are raised with different currencies. With none of the second, the plan holds
  // no QiHun, and the level of the worn one must stay.
  Act([](StandIn::Player& player) {
    player.SetBalance(CurrencyType::CURRENCY_QIYUANZHENQI, 1000);
    player.SetBalance(CurrencyType::CURRENCY_QIHUNZHENQI, 0);
  });
  // Taken before the tap, so that the price announced can be compared with the price paid.
  const TianFuUpLvPlan plan = Talents().PlanUpLevels();
  EXPECT_FALSE(plan.qiHun);
  const uint32_t soulLevel = Talents().GetEquipInfoByPos(1)->Level();
  Tap("m_btnAll", "Confirm");
  EXPECT_EQ(ZhenQi(), 1000 - plan.qiYuanPrice);
  EXPECT_EQ(Talents().GetEquipInfoByPos(1)->Level(), soulLevel);
  // A new plan after the payment is empty, which shows that the first one went as far as the money
  // did.
  EXPECT_THAT(Talents().PlanUpLevels().qiYuans, IsEmpty()) << "nothing more could be paid";
  Tap("m_btnAll");
  EXPECT_TRUE(IsShown("Confirm"));
}

// The first box stands for the lowest quality, and three items in the bag have it.
TEST_F(TianFuPlay, ManyAreRefinedByTheirQuality) {
  OpenWorn();
  const size_t before = Talents().GetAllBagInfos().size();
  Tap("m_btnTiLian", "CommonChooseUI/m_btnGou", "CommonChooseUI/m_btnOK");
  EXPECT_EQ(Talents().GetAllBagInfos().size(), before - 3) << "the white ones";
}

// Twenty jars are opened, so the rule is not judged by a single one. Each recorded QiHun must have
// bonuses, and a set of their types as large as the list proves that no type occurs twice.
TEST_F(TianFuPlay, AJarHoldsAQiHunThatStrengthensEachOfItsTypesOnce) {
  constexpr int64_t kJar = 33203;
  const size_t before = Talents().GetAllBagInfos().size();
  Act([](StandIn::Player& player) {
    for (int jar = 0; jar < 20; ++jar) player.GrantBooty(kJar);
  });
  EXPECT_EQ(Talents().GetAllBagInfos().size(), before + 20);
  for (const TianFuInfo& item : Talents().GetRecordBagInfos()) {
    std::set<uint32_t> types;
    for (const net::CSAddQiYuanAttrEntry& bonus : item.Bonuses()) types.insert(bonus.QiYuanType);
    EXPECT_FALSE(types.empty());
    EXPECT_EQ(types.size(), item.Bonuses().size());
  }
  const auto* promised = Table<ResDef::BootyConfig>().Where(&ResDef::BootyConfig::BootyID, kJar).front();
  EXPECT_EQ(BootyHelper::GetBaseShowData(*promised).ItemName, "游侠之魂");
}

// Total = 1 makes the list a complete one, which replaces the QiYuan held before.
net::CSNotifyQiYuanData TotalOf(std::initializer_list<net::CSQiYuanEntry> items) {
  return {.Total = 1, .QiYuanList = items};
}

// A total list comes again with each login or reconnection and must replace the items without
// resetting the chosen quality.
TEST(TianFuDataTest, AReconnectionKeepsWhatThePlayerWantsRefined) {
  Talents().SetAutoRefineQuality(ResDef::ColorQuality::COLOR_LV);
  Talents().UpdateQiYuanBagData(TotalOf({}));
  EXPECT_EQ(Talents().AutoRefineQuality(), ResDef::ColorQuality::COLOR_LV);
}

// Item 5 is taken off, 6 is put on, and 9 and 8 are new. Just the new ones are recorded, with 8 in
// front because it came last; the bag itself is ordered by GID.
TEST(TianFuDataTest, OnlyWhatComesIntoTheBagAnewIsRecordedTheLatestFirst) {
  Talents().UpdateQiYuanBagData(TotalOf(
      {{.QiYuanID = 11, .QiYuanGID = 5, .Level = 1, .EquipPos = 2}, {.QiYuanID = 11, .QiYuanGID = 6, .Level = 1}}));
  Talents().UpdateQiYuanBagData({.QiYuanList = {{.QiYuanID = 11, .QiYuanGID = 5, .Level = 1},
                                                {.QiYuanID = 11, .QiYuanGID = 6, .Level = 1, .EquipPos = 3},
                                                {.QiYuanID = 11, .QiYuanGID = 9, .Level = 1},
                                                {.QiYuanID = 11, .QiYuanGID = 8, .Level = 1}}});
  EXPECT_THAT(GidsOf(Talents().GetAllBagInfos()), ElementsAre(5, 8, 9));
  EXPECT_THAT(GidsOf(Talents().GetAllEquipInfos()), ElementsAre(6));
  EXPECT_THAT(GidsOf(Talents().GetRecordBagInfos()), ElementsAre(8, 9));
  // The unknown GID 77 is passed over. Item 6 leaves the worn ones and 8 the bag, but the record
  // of what was gained still names 8.
  Talents().UpdateQiYuanBagData({.DelQiYuanList = {8, 6, 77}});
  EXPECT_THAT(GidsOf(Talents().GetAllBagInfos()), ElementsAre(5, 9));
  EXPECT_THAT(Talents().GetAllEquipInfos(), IsEmpty());
  EXPECT_THAT(GidsOf(Talents().GetRecordBagInfos()), ElementsAre(8, 9));
}

// With 95 to spend, the first round skips the red one at 260 and raises both white ones for 30
// each, which leaves 35. The second round raises item 6 for 33; the last 2 are not enough for item
// 7.
TEST_F(TianFuPlay, LevelsArePlannedInTurnsAndADearOneKeepsNoCheaperOneFromRising) {
  constexpr uint32_t kRed = 16, kWhite = 11;
  Act([](StandIn::Player& player) { player.SetBalance(CurrencyType::CURRENCY_QIYUANZHENQI, 95); });
  Talents().UpdateQiYuanBagData(TotalOf({{.QiYuanID = kRed, .QiYuanGID = 5, .Level = 10, .EquipPos = 2},
                                         {.QiYuanID = kWhite, .QiYuanGID = 6, .Level = 10, .EquipPos = 3},
                                         {.QiYuanID = kWhite, .QiYuanGID = 7, .Level = 10, .EquipPos = 4}}));
  const TianFuUpLvPlan plan = Talents().PlanUpLevels();
  EXPECT_EQ(plan.qiYuanPrice, 30 + 30 + 33) << "260 for the red one, and 33 for the last, are too much";
  ASSERT_EQ(plan.qiYuans.size(), 2u);
  EXPECT_EQ(plan.qiYuans[0].m_tianFuGID, 6u);
  EXPECT_EQ(plan.qiYuans[0].m_upLvTimes, 2u);
  EXPECT_EQ(plan.qiYuans[1].m_upLvTimes, 1u);
}

// Bonuses for the same type are added up: 0.1 + 0.05 gives 1.15 times the damage, not 1.1 * 1.05.
// The large rate for type 2 must not touch this item of type 1.
TEST_F(TianFuPlay, ASecondTotalListOfQiHunsDoesNotDoubleTheirBonus) {
  const net::CSNotifyQiHunData qiHuns = {.Total = 1,
                                         .QiHunList = {{.QiHunID = 101,
                                                        .QiHunGID = 7,
                                                        .Level = 1,
                                                        .EquipPos = 1,
                                                        .AddQiYuanAttrList = {{.QiYuanType = 1, .AddAttrRate = 0.1f},
                                                                              {.QiYuanType = 1, .AddAttrRate = 0.05f},
                                                                              {.QiYuanType = 2, .AddAttrRate = 9}}}}};
  Talents().UpdateQiYuanBagData(TotalOf({{.QiYuanID = 12, .QiYuanGID = 5, .Level = 10, .EquipPos = 2}}));
  const float alone = DamageOf(Talents().AttrImpactMgr());
  EXPECT_FLOAT_EQ(alone, 1.3f * 2.5f);
  Talents().UpdateQiHunBagData(qiHuns);
  const float together = DamageOf(Talents().AttrImpactMgr());
  EXPECT_FLOAT_EQ(together, 1.15f * alone);
  // The same total list again. Bonuses added to the old ones instead of replacing them would give
  // 1.3 here.
  Talents().UpdateQiHunBagData(qiHuns);
  EXPECT_FLOAT_EQ(DamageOf(Talents().AttrImpactMgr()), together);
}

// Of 255 QiYuan one is worn, and a QiHun lies beside them. Counted together they would make 256,
// but each kind is counted by itself, so there is still room. One more QiYuan fills the bag, and
// that works out only if the worn one counts too.
TEST(TianFuDataTest, TheBagIsFullWithMoreThan255OfOneKindWornOnesIncluded) {
  net::CSNotifyQiYuanData qiYuans = {.Total = 1};
  for (uint32_t gid = 1; gid <= 255; ++gid)
    qiYuans.QiYuanList.push_back(
        {.QiYuanID = 11, .QiYuanGID = gid, .Level = 1, .EquipPos = static_cast<uint8_t>(gid == 1 ? 2 : 0)});
  Talents().UpdateQiYuanBagData(qiYuans);
  Talents().UpdateQiHunBagData({.QiHunList = {{.QiHunID = 101, .QiHunGID = 900, .Level = 1}}});
  EXPECT_FALSE(Talents().IsBagFull());
  Talents().UpdateQiYuanBagData({.QiYuanList = {{.QiYuanID = 11, .QiYuanGID = 256, .Level = 1}}});
  EXPECT_TRUE(Talents().IsBagFull());
}

}  // namespace
}  // namespace TzGame
