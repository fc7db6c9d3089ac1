// Magic treasures and their spirits, played by taps against the stand-in server.
#include "Engine/Effects/Particles.h"
#include "GameLogic/role/ActorHelper.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/role/OtherPlayerData.h"
#include "GameLogic/treasure/fabao/FaBaoData.h"
#include "GameProto/net/CSPublicRoleData.h"
#include "GameProto/net/FaBaoMessages.h"
#include "Support/startup/PlayedGrowth.h"
#include "Support/startup/ShownBattle.h"
#include "Support/startup/play/StagePlay.h"
#include "standin/services/level/BattlePlayer.h"

namespace TzGame {
namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;

// The gourd, lamp and pagoda are numbered by FaBaoType. The last two constants are item ids and
// are counted through ActorHelper.
constexpr uint32_t kGourd = 1;
constexpr uint32_t kLamp = 3;
constexpr uint32_t kPagoda = 5;
constexpr uint32_t kSand = 31011;
constexpr uint32_t kIncense = 31013;

// The role is asked anew at each call, so the helpers below can be used on both sides of a
// Restart.
const FaBaoData& FaBaos() { return CurrentRole()->FaBaoData(); }
// The entry is dereferenced unchecked, so the type must be one that the player already has.
const net::CSFaBaoEntry& FaBao(uint32_t type) { return *FaBaos().GetFaBaoDataEntry(type); }
// Spirits attached to a treasure are not counted here: attaching one takes the size from 17 to 16,
// and removing it brings 17 back.
size_t BagSize() { return FaBaos().GetFaBaoHunLingBagData().size(); }
uint32_t Crystals() { return CurrentRole()->HunLingJieJing(); }

// The veteran wears the lamp and the gourd, has the pagoda and the banner too, and 17 spirits lie in his bag.
class FaBaoPlay : public PlayedVeteran {
 protected:
  void Open() { Tap("m_btnEquip", "法宝"); }
};

// A new player rises from level 10 to 11 to get the gourd. The last Restart comes before the
// checks, so they read what the server has kept and not what the windows left behind. With a
// single treasure worn, it hangs on the left.
TEST_F(PlayedGame, TheFirstFaBaoComesWithItsLevelAndIsActivatedRaisedAndWorn) {
  Play("gm setlevel 10; gm openfunc 2");
  RiseTo(11);
  Restart();
  Tap("m_btnEquip", "法宝", "UnitCell[1]", "m_btnActive");
  EXPECT_THAT(TakeTips(), Contains(HasSubstr("激活成功")));
  Tap("m_btnFight", "m_btnLevelUp", "神通", "m_btnAction", "m_btnActive");
  Restart();
  EXPECT_EQ(FaBaos().GetFightingFaBaoIDLeft(), kGourd);
  EXPECT_EQ(FaBao(kGourd).Level, 2u);
  EXPECT_EQ(FaBaos().GetFaBaoSkillLv(kGourd, 1), 1u);
}

// The window is opened and left twice, and the halos under the model are counted at each visit. An
// effect added again on top of the old one would make the second count 2.
TEST_F(FaBaoPlay, AModelThatIsShownAgainGlowsOnce) {
  for (const char* visit : {"the first", "the second"}) {
    SCOPED_TRACE(visit);
    Open();
    Wait(1);
    const auto effects = Node("m_itemModel").GetAllBelow<Engine::Particles>();
    EXPECT_EQ(std::ranges::count(effects, "halo", [](const auto* effect) { return effect->Object().Name(); }), 1);
    PressBack();
  }
}

// Both places are taken at the start, so the pagoda in cell 2 is refused. Once the lamp is off,
// the list is sorted anew: the pagoda is then found in cell 1, while the selection follows the
// lamp to its new cell.
TEST_F(FaBaoPlay, AThirdIsWornOnlyAfterOneHasBeenTakenOff) {
  EXPECT_EQ(FaBaos().GetFightingFaBaoIDLeft(), kLamp);
  EXPECT_EQ(FaBaos().GetFightingFaBaoIDRight(), kGourd);
  Open();
  EXPECT_FALSE(IsShown("UnitCell[2]/m_goFighting"));
  Tap("UnitCell[2]");
  EXPECT_FALSE(IsShown("m_btnFight/m_goRed"));
  Tap("m_btnFight");
  // ElementsAre demands that this is the sole tip, so the earlier taps must have raised none.
  EXPECT_THAT(TakeTips(), ElementsAre("请先卸下一件法宝"));
  Tap("UnitCell[0]", "m_btnFight");
  EXPECT_EQ(TextOf("m_itemName/m_textName"), "宝莲灯") << "the choice stays with it, wherever it stands now";
  Tap("UnitCell[1]", "m_btnFight");
  EXPECT_EQ(FaBaos().GetFightingFaBaoIDLeft(), kPagoda);
  // The same order must hold in three places: the client's left and right, the server's
  // WearFaBaoList, and what another player makes of the public data.
  Act([this](StandIn::Player& player) {
    EXPECT_THAT(StandIn::BattlePlayerOf(player).BaseData.WearFaBaoList, ElementsAre(kPagoda, kGourd));
    net::CSPublicRoleData shown;
    StandIn::OnPublicData.Run(Server(), player, shown);
    OtherPlayerData other;
    other.ProcessRoleData(shown);
    EXPECT_EQ(other.FaBaoIDLeft, kPagoda);
    EXPECT_EQ(other.FaBaoIDRight, kGourd);
  });
}

// Buttons count from 0 and skills from 1, so m_btnAction[2] raises skill 3. Skill 1 stops at its
// own top, level 3, while skill 3 stops at 2 because its next level asks for a treasure of level
// 13.
TEST_F(FaBaoPlay, ASkillWaitsForItsTreasuresLevelAndCountsWhileThatIsWorn) {
  const int64_t before = PowerOf(*this);
  Open();
  Tap("UnitCell[1]", "神通", "m_btnAction[0]");
  EXPECT_EQ(FaBaos().GetFaBaoSkillLv(kGourd, 1), 3u);
  EXPECT_EQ(TextOf("m_textAction[0]"), "已满级");
  Tap("m_btnAction[0]");
  EXPECT_THAT(TakeTips(), Contains("这门神通已臻化境"));
  Tap("m_btnAction[2]");
  EXPECT_EQ(FaBaos().GetFaBaoSkillLv(kGourd, 3), 2u);
  EXPECT_GT(PowerOf(*this), before);
  EXPECT_TRUE(IsShown("UnitSkillRow[2]/m_textNeedNum"));
  Tap("m_btnAction[2]");
  EXPECT_THAT(TakeTips(), Contains("法宝需达到13级"));

  // The fight button takes off the worn gourd. The power is compared with the value from before
  // the raises, so the loss has to outweigh what they added.
  Tap("祭炼", "m_btnFight");
  EXPECT_LT(PowerOf(*this), before) << "what it does by skills has gone";
}

// The bag is cleared before the two gourds are given, so the first slot holds a gourd and the sand
// counted at the end comes from the exchange alone. The first use activates the treasure; the
// second has nothing left to activate and asks before it pays 8 sand.
TEST_F(PlayedGame, AFaBaoOfTheBagIsActivatedByItsUseAndASecondTurnsIntoSand) {
  Play(
      "gm setlevel 12; gm openfunc 2 221; gm clearbag; restart; give 紫金葫芦×2; m_btnEquip EquipBagSlot/m_itemBag "
      "m_btnUse");
  EXPECT_TRUE(FaBaos().CheckFaBaoActive(kGourd));
  Tap("EquipBagSlot/m_itemBag", "m_btnUse");
  EXPECT_THAT(TextOf("m_richTextContent"), HasSubstr("是否将此物换成炼宝星砂×8"));
  Tap("确定");
  EXPECT_EQ(ActorHelper::GetItemNum(kSand), 8u);
}

TEST_F(FaBaoPlay, ASpiritIsAttachedRaisedAndTakenOut) {
  const int64_t before = PowerOf(*this);
  Open();
  Tap("附魂", "FaBaoFuHunCondiItem[2]", "FaBaoFuHunChooseItem");
  EXPECT_FALSE(IsShown("FaBaoFuHunChooseUI"));
  // A copy, not a reference: its GID is needed after the Restart, when the list it came from has
  // been loaded again.
  const net::CSFaBaoSpiritEntry spirit = FaBao(kLamp).FaBaoSpiritList[2];
  EXPECT_EQ(BagSize(), 16u);
  EXPECT_GT(PowerOf(*this), before);

  Tap("FaBaoFuHunCondiItem[2]");
  // Read before the tap, because the price is checked as the difference: one level costs 10.
  const uint32_t crystals = Crystals();
  Tap("m_btnLvUp");
  EXPECT_EQ(crystals - Crystals(), 10u);
  EXPECT_EQ(TextOf("m_itemEquipTemp/m_textNum"), "Lv.2");
  EXPECT_EQ(TextOf("m_textFact3"), "需求 1级");
  Restart();
  // The spirit is found by its GID, which stays the same while its level changes and the game
  // restarts.
  EXPECT_EQ(FaBaos().GetFaBaoHunLingEntry(spirit.GID)->Level, 2);

  Open();
  Tap("附魂", "FaBaoFuHunCondiItem[2]/m_btnRemove");
  // The lamp's list shrinks to 2 when a spirit is removed; no empty entry stays behind.
  EXPECT_EQ(FaBao(kLamp).FaBaoSpiritList.size(), 2u);
  EXPECT_EQ(BagSize(), 17u);
  EXPECT_EQ(PowerOf(*this) > before, false);
}

// The two spirits of the lamp are given the echo ids 2, 5, 5 and 107 on the server. Two rows must
// come out of the four: the repeated 5 shares one row, and the foreign 107 gets none.
TEST_F(FaBaoPlay, LikeBonusesOfSpiritsAreSummedAndForeignOnesLeftOut) {
  Act([](StandIn::Player& player) {
    for (net::CSFaBaoEntry& faBao : player.Kept<net::CSNotifyFaBaoData>().FaBaoList) {
      // The player has other treasures in the same list, and the window shows the lamp's bonuses
      // first, so just the lamp is changed.
      if (faBao.FaBaoType != kLamp) continue;
      faBao.FaBaoSpiritList[0].EchoAttrList = {2, 5};
      faBao.FaBaoSpiritList[1].EchoAttrList = {5, 107};
    }
  });
  Restart();
  Open();
  Tap("附魂");
  EXPECT_THAT(TextsOf("m_itemGongMing/m_textName"), ElementsAre("攻击 +1%", "暴击率 +1%"));
  EXPECT_THAT(TextsOf("m_itemBase/m_textName"), ElementsAre("生命"));
}

// The chosen food is worth 150 points. The first step takes 30 and the second 75, which leaves 150
// - 105 = 45 towards the 180 of the third.
TEST_F(FaBaoPlay, SwallowedSpiritsRaiseTheQualityThatTheirPointsReach) {
  Open();
  Tap("祈魂", "FaBaoFuHunCondiItem[14]/m_goActive", "m_btnDevour");
  // Kept because the bag changes when a spirit is swallowed, and index 14 may then mean another
  // one.
  const uint32_t gid = FaBaos().GetFaBaoHunLingBagData()[14].GID;
  EXPECT_EQ(TextOf("m_itemPoints/m_textProgress"), "0/30");
  EXPECT_EQ(TextOf("m_textRightPre"), "绿色") << "the next form, before anything is chosen";
  Tap("m_btnCompound");
  EXPECT_THAT(TakeTips(), Contains("请先选择要吞噬的魂灵"));
  Tap("FaBaoFuHunCondiItem[3]");
  EXPECT_EQ(TextOf("m_textRightPre"), "蓝色") << "150 points are enough for 30 and 75";
  Tap("m_btnCompound");
  const net::CSFaBaoSpiritEntry* risen = FaBaos().GetFaBaoHunLingEntry(gid);
  EXPECT_EQ(risen->Score, 45u);
  // The last digit of the id follows the quality: two steps, to green and then to blue, end at 3.
  EXPECT_EQ(risen->FaBaoSpiritID % 10, 3u);
  EXPECT_EQ(TextOf("m_itemPoints/m_textProgress"), "45/180");
  EXPECT_EQ(BagSize(), 16u);
}

// One old spirit stays and 210 low and 9 high ones join it. Choosing by quality stops at 200,
// which at 10 points each gives 2000 of the 3000 needed.
TEST_F(FaBaoPlay, NoMoreIsChosenThanGoldTakesOrThanOneRequestHolds) {
  Act([](StandIn::Player& player) {
    auto& bag = player.Kept<net::CSNotifyFaBaoSpiritBagData>().FaBaoSpiritList;
    bag.resize(1);
    for (int i = 0; i < 210; ++i) bag.push_back({.GID = player.NewGid(), .FaBaoSpiritID = 31211, .Level = 1});
    for (int i = 0; i < 9; ++i) bag.push_back({.GID = player.NewGid(), .FaBaoSpiritID = 31225, .Level = 1});
  });
  Open();
  Tap("祈魂", "FaBaoFuHunCondiItem[0]/m_goActive", "m_btnDevour", "m_btnOneKey", "m_btnGou[0]", "m_btnOK");
  EXPECT_EQ(TextOf("m_itemPoints/m_textProgress"), "2000/3000") << "200 of 210";
  // One tap is on a spirit still free and one on a spirit already chosen. At the limit both get
  // the same answer, and the points must stay at 2000.
  for (const char* another : {"FaBaoFuHunCondiItem[0]", "FaBaoFuHunCondiItem[9]"}) {
    Tap(another);
    EXPECT_THAT(TakeTips(), Contains("一次最多吞噬200只魂灵"));
  }
  EXPECT_EQ(TextOf("m_itemPoints/m_textProgress"), "2000/3000") << "a chosen one is not given back either";

  // With the high quality ticked as well, the choice passes 3000, so a different refusal answers
  // the next tap: the points suffice, whatever the number chosen.
  Tap("m_btnOneKey", "m_btnGou[0]", "m_btnGou[4]", "m_btnOK");
  EXPECT_EQ(TextOf("m_textRightPre"), "金色");
  EXPECT_EQ(TextOf("m_itemPoints/m_textProgress"), "3200/3000");
  Tap("FaBaoFuHunCondiItem[8]");
  EXPECT_THAT(TakeTips(), Contains(HasSubstr("已足够")));
  Tap("m_btnCompound", "FaBaoFuHunCondiItem[0]");
  EXPECT_THAT(TakeTips(), Contains("这只魂灵已是金色，无须再吞噬"));
}

// The free wish adds one spirit and leaves the 23 incense alone; the ten wishes add ten and take
// ten, which gives 28 and 13.
TEST_F(FaBaoPlay, OneWishADayIsFreeAndTheOthersTakeIncense) {
  const auto incense = [] { return ActorHelper::GetItemNum(kIncense); };
  Open();
  Tap("祈魂");
  EXPECT_EQ(TextOf("m_textItemCnt"), "23");
  EXPECT_TRUE(IsShown("m_goOneBuyFree"));
  Tap("m_btnOneBuy");
  EXPECT_EQ(TopWindow(), "GetRewardUI");
  EXPECT_EQ(BagSize(), 18u);
  EXPECT_EQ(incense(), 23u);
  // A tap beside the reward window closes it, so that the buttons beneath can be reached again.
  TapAt({20, 20});
  EXPECT_EQ(TextOf("m_textNextFreeTime"), "19小时59分后免费");
  Tap("m_btnTenBuy");
  EXPECT_EQ(BagSize(), 28u);
  EXPECT_EQ(incense(), 13u);
  TapAt({20, 20});
  EXPECT_EQ(TextOf("m_textBagNum"), "28/256");

  Skip(86400);
  Await("m_goOneBuyFree");
  // Of the 13 incense 5 are left, too few for ten wishes. The tap must then open the shop and
  // leave the bag at 28.
  Act([](StandIn::Player& player) { player.Pay(StandIn::Price::Goods(kIncense, 8)); });
  Tap("m_btnTenBuy");
  EXPECT_EQ(BagSize(), 28u);
  EXPECT_EQ(TopWindow(), "ShopBuyNewGoodsUI") << "he chooses how many";
}

TEST_F(FaBaoPlay, TheirAttacksGoFromStageToStageNeitherLostNorDoubled) {
  // Reads the list that the server carries through the chapter. Act hands nothing back here, so
  // the skills are copied out through the captured vector.
  const auto attacks = [this] {
    std::vector<uint32_t> skills;
    Act([&](StandIn::Player& player) {
      const auto& list = StandIn::ChapterPlayerOf(player).PlayerData.ActorRunData.FiveElemActiveSkillList;
      skills.assign(list.begin(), list.end());
    });
    return skills;
  };
  StagePlay::StartChapter(*this, 3);
  const std::vector<uint32_t> taken = attacks();
  // The tens digit is the treasure's type, as in FaBaoFight: 3 for the lamp and 1 for the gourd,
  // both worn by the veteran.
  EXPECT_THAT(taken, testing::IsSupersetOf({31032u, 31012u}));
  for (int stage = 1; stage <= 2; ++stage) {
    StagePlay::WinStage(*this);
    StagePlay::PassGate(*this);
    // Whole vectors are compared, so a skill that is lost, doubled or moved at a gate fails here.
    EXPECT_EQ(attacks(), taken) << stage;
  }
}

// One case: a treasure and the effect by which its attack is recognised on the screen.
struct FaBaoAttack {
  uint32_t faBaoType;
  const char* effect;
};

// GoogleTest finds this by argument lookup and prints the effect's name in its messages instead of
// the raw bytes of the struct.
void PrintTo(const FaBaoAttack& attack, std::ostream* out) { *out << attack.effect; }

// ShownBattle already brings testing::Test, so the parameter is added by WithParamInterface;
// TestWithParam would bring that base a second time.
class FaBaoFight : public ShownBattle, public testing::WithParamInterface<FaBaoAttack> {};

TEST_P(FaBaoFight, ItsAttackIsSeen) {
  script = BattleRunner::Script::Parse("hp 90000\nattack 5\n10 move 90\n70 stop");
  Role().m_fabaoList = {GetParam().faBaoType};
  // Skill ids lie ten apart by type: the lamp, type 3, gets 31031.
  Role().m_activeFiveElemSkillIdList = {31001 + GetParam().faBaoType * 10};
  Role().m_baseAttrData.RuleAddFaBaoTriggerRatio = 1;
  BeginBattle();
  Spawn(12);
  bool isSeen = false;
  // Looked for after each tick, since an effect may be gone again by the end. The loop stops at
  // the first sight and gives up after 400 ticks.
  for (int tick = 0; tick < 400 && !isSeen; ++tick) {
    Tick();
    isSeen = CountShown(GetParam().effect) > 0;
  }
  EXPECT_TRUE(isSeen);
}

// Test names may hold letters and digits and must differ, so they are built from the type: FaBao1
// to FaBao7.
INSTANTIATE_TEST_SUITE_P(All, FaBaoFight,
                         testing::Values(FaBaoAttack{1, "eff_sword_bullet"}, FaBaoAttack{2, "eff_lightning_hit"},
                                         FaBaoAttack{3, "eff_lotus_blaze"}, FaBaoAttack{4, "eff_parasol_whirl"},
                                         FaBaoAttack{5, "eff_pagoda_fall"}, FaBaoAttack{6, "eff_fire_dragon"},
                                         FaBaoAttack{7, "eff_ink_stroke"}),
                         [](const auto& info) { return "FaBao" + std::to_string(info.param.faBaoType); });

// Works on a bare FaBaoData. A total list keeps the server's order, 1 before 3, and SortFaBaoUI
// turns it round.
TEST(FaBaoDataTest, TheWornOnesHangAsTheServerListsThemUntilTheWindowSortsThem) {
  FaBaoData data;
  data.UpdateFaBaoData(net::CSNotifyFaBaoData{
      .IsTotal = 1, .FaBaoList = {{.FaBaoType = 1, .IsWear = 1}, {.FaBaoType = 3, .IsWear = 1}}});
  EXPECT_EQ(data.GetFightingFaBaoIDLeft(), 1u);
  EXPECT_EQ(data.GetFightingFaBaoIDRight(), 3u);
  data.UpdateFaBaoData(net::CSNotifyFaBaoData{.FaBaoList = {{.FaBaoType = 4}}});
  data.SortFaBaoUI();
  EXPECT_EQ(data.GetFightingFaBaoIDLeft(), 3u);
  EXPECT_EQ(data.GetFightingFaBaoIDRight(), 1u);
  // IsWear is left out and so is 0: the entry replaces the worn one of type 3 and takes it off.
  // The treasure that remains moves to the left, and 0 marks the empty right.
  data.UpdateFaBaoData(net::CSNotifyFaBaoData{.FaBaoList = {{.FaBaoType = 3}}});
  EXPECT_EQ(data.GetFightingFaBaoIDLeft(), 1u);
  EXPECT_EQ(data.GetFightingFaBaoIDRight(), 0u);
}

}  // namespace
}  // namespace TzGame
