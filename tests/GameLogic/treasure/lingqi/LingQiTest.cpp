// Spirit artefacts and their beads, played by taps against the stand-in server.
#include "BattleCore/combat/skills/SkillCaster.h"
#include "BattleCore/kernel/actor/ActorData.h"
#include "BattleCore/kernel/actor/ActorEntity.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/treasure/lingqi/LingQiData.h"
#include "GameProto/ResDef/PlayerExpConfig.h"
#include "GameProto/Table.h"
#include "GameProto/net/LingQiMessages.h"
#include "Support/startup/PlayedGrowth.h"
#include "Support/startup/play/OwnStage.h"
#include "Support/startup/play/StagePlay.h"
#include "standin/services/level/BattlePlayer.h"
#include "standin/services/level/ChapterRun.h"

namespace TzGame {
namespace {

using testing::Contains;
using testing::Each;
using testing::ElementsAre;
using testing::HasSubstr;

using BeadBag = net::CSNotifyLingZhuBagData;
using Bead = net::CSLingZhuEntry;

// The sword and the bell are numbered as artefacts; kSwordSkill is the id of the skill that the
// fighting sword casts.
constexpr uint32_t kSword = 1;
constexpr uint32_t kBell = 3;
constexpr uint32_t kSwordSkill = 30001;
constexpr auto kCrystals = ResDef::CurrencyType::CURRENCY_LINGZHU_CRYSTAL;

const LingQiData& LingQis() { return CurrentRole()->LingQiData(); }
// Dereferenced unchecked, so it may be called only once the sword is owned.
const net::CSLingQiEntry& Sword() { return *LingQis().GetLingQiInfo(kSword); }
// Counts the beads in the bag; those sitting in holes are left out.
size_t BagSize() { return LingQis().GetLingZhuInfos().size(); }
uint32_t Crystals() { return CurrentRole()->GetMoney(kCrystals); }

// The veteran's sword has seven holes and five beads, and 24 beads lie in his bag, two of them locked.
class LingQiPlay : public PlayedVeteran {
 protected:
  void Open() { Tap("m_btnEquip", "灵器"); }
};

// Level 22 is set at once, so the award for leaving level 20 is granted by hand. The artefact has
// one hole at level 1 and a second at level 2.
TEST_F(PlayedGame, ALingQiIsEarnedAwakenedRaisedAndFielded) {
  Play("gm setlevel 22; gm openfunc 2 242");
  Act([](StandIn::Player& player) {
    constexpr int kLevelBefore = 20;  // leaving it brings the first one's souls
    player.GrantBooty(Table<ResDef::PlayerExpConfig>().Get(kLevelBefore)->BootyAward);
  });
  Restart();
  Tap("m_btnEquip", "灵器", "m_btnActive", "m_btnFight");
  EXPECT_EQ(LingQis().GetFightingLingQiID(), kSword);
  EXPECT_EQ(Sword().LingZhuList.size(), 1u);

  Tap("m_btnLevelUp");
  EXPECT_EQ(Sword().LingZhuList.size(), 2u);
  // The data already has two holes, but the window opens the second when the drawn line arrives.
  // That is why the next line waits, and why after a restart the hole is open at once.
  EXPECT_EQ(TextOf("hole2/m_textLv"), "2级开启") << "the line has not reached it yet";
  Await("the open hole", [this] { return IsShown("hole2/m_imgAddIcon"); });
  Restart();
  EXPECT_EQ(Sword().Level, 2u);
  Tap("m_btnEquip", "灵器");
  EXPECT_TRUE(IsShown("hole2/m_imgAddIcon"));
}

// Going left from the first artefact leads to the last, the bell, and going right from there leads
// back to the sword. Fielding the bell rests the sword by itself; the same button then rests the
// bell, which leaves the id 0.
TEST_F(LingQiPlay, WhoeverFightsSendsTheOtherToRest) {
  Open();
  const int64_t before = PowerOf(*this);
  Tap("m_btnLeft");
  EXPECT_EQ(TextOf("m_itemName/m_textName"), "镇岳钟");
  Tap("m_btnActive", "m_btnFight");
  EXPECT_EQ(LingQis().GetFightingLingQiID(), kBell);
  EXPECT_EQ(Sword().IsWear, 0);
  EXPECT_LT(PowerOf(*this), before) << "the sword, which is higher, passes on a share only";
  Tap("m_btnFight");
  EXPECT_EQ(LingQis().GetFightingLingQiID(), 0u);
  Tap("m_btnRight");
  EXPECT_EQ(TextOf("m_itemName/m_textName"), "七曜剑") << "the last is followed by the first";
}

// At level 20 there is no next level to read, so the column for it must show the present values
// again.
TEST_F(LingQiPlay, AtItsTopOneRepeatsWhatItGives) {
  Act([](StandIn::Player& player) { player.Kept<net::CSNotifyLingQiData>().LingQiList[0].Level = 20; });
  Open();
  EXPECT_EQ(TextOf("m_btnLevelUp"), "已满级");
  EXPECT_EQ(TextsOf("AttrRow/m_textNextVal"), TextsOf("AttrRow/m_textVal"));
}

TEST_F(LingQiPlay, HolesThatOpenedBehindThePlayersBackStayOpen) {
  Gm("additem 30005 500");
  Open();
  Tap("m_btnLeft", "m_btnActive");
  // Five taps from level 1 lead to level 6, faster than the lines can be drawn.
  for (int level = 1; level < 6; ++level) Tap("m_btnLevelUp");
  EXPECT_FALSE(IsShown("hole4/m_imgAddIcon")) << "the lines are still on their way";
  // Leaving and coming back draws the holes from the data, without waiting for lines. The second
  // later on gives an interrupted line the time to do harm if it were still running.
  Tap("m_btnRight", "m_btnLeft");
  EXPECT_TRUE(IsShown("hole4/m_imgAddIcon"));
  Play("wait 1");
  EXPECT_TRUE(IsShown("hole4/m_imgAddIcon")) << "a line that was cut short has shut it again";
}

TEST_F(LingQiPlay, ABeadGoesIntoAHoleIsRaisedThereAndComesOut) {
  const int64_t before = PowerOf(*this);
  Open();
  Tap("hole6", "LingQiLingZhuChooseItem", "m_btnEquipBtn");
  EXPECT_FALSE(IsShown("LingQiLingZhuChooseUI"));
  // Holes count from 1 and the list from 0, so hole6 is entry 5. The bead is copied because its
  // level before the raise and its GID are compared later.
  const Bead bead = Sword().LingZhuList[5];
  EXPECT_EQ(BagSize(), 23u);
  EXPECT_GT(PowerOf(*this), before);

  Tap("hole6");
  const uint32_t crystals = Crystals();
  Tap("m_btnStrengthen");
  EXPECT_EQ(Sword().LingZhuList[5].Level, bead.Level + 1);
  EXPECT_LT(Crystals(), crystals);
  Restart();
  EXPECT_EQ(LingQis().FindLingZhu(bead.GID)->Level, bead.Level + 1);

  Open();
  Tap("hole6", "m_btnUnwear");
  // An emptied hole keeps its entry in the list with GID 0, so the places of the other beads do
  // not shift.
  EXPECT_EQ(Sword().LingZhuList[5].GID, 0u);
  EXPECT_EQ(BagSize(), 24u);
}

// The bead's quality ends its rise at 8, before the table does. The button then gives a tip, and
// the arrow to a next level is gone.
TEST_F(LingQiPlay, ABeadRisesAsFarAsItsQualityAllows) {
  Open();
  Tap("hole1", "m_btnStrengthen", "m_btnStrengthen");
  EXPECT_EQ(Sword().LingZhuList[0].Level, 8u);
  EXPECT_EQ(TextOf("m_itemCost/m_textNote"), "已达最高等级") << "the table goes on to 10";
  EXPECT_FALSE(IsShown("EquipProTipItem/m_imgArrow"));
  Tap("m_btnStrengthen");
  EXPECT_THAT(TakeTips(), Contains(HasSubstr("最高等级")));
}

// Hole 3 is emptied first so that it can be filled again. A bead of the wrong type is refused, the
// hole stays at GID 0 and the chooser stays open, so the right one can be picked from the same
// list.
TEST_F(LingQiPlay, AHoleForOneTypeRefusesTheOthersAndTheChooserStaysOpen) {
  Open();
  Tap("hole3", "m_btnUnwear", "hole3");
  EXPECT_EQ(TextOf("m_goKept/m_textKeptFor"), "巽风珠");
  EXPECT_THAT(TextsOf("LingQiLingZhuChooseItem/m_textName"), Each(testing::Not(HasSubstr("震雷珠"))))
      << "the sword has one in another hole";
  Tap("LingQiLingZhuChooseItem", "m_btnEquipBtn");
  EXPECT_THAT(TakeTips(), Contains(HasSubstr("巽风珠")));
  EXPECT_EQ(Sword().LingZhuList[2].GID, 0u);
  // The fitting bead lies further down, so the list is dragged twice before it is tapped by its
  // name.
  Play("drag m_scrollViewCondItem 0,-600; drag m_scrollViewCondItem 0,-600; 曜日巽风珠 m_btnEquipBtn");
  EXPECT_EQ(Sword().LingZhuList[2].LingZhuType, 4u);
}

// Four beads are needed, and the weakest of the best four decides. Of five beads one can be left
// out, which gives purple; without hole 1 the fourth is blue; without hole 2 three remain, and
// both the link and the skill are gone.
TEST_F(LingQiPlay, FourBeadsAwakenAnArtefactAndLinkWhenAllAreGoodEnough) {
  // Read from the server, since its list decides which skills the next battle gets.
  const auto awakenedSkills = [this] {
    std::vector<uint32_t> skills;
    Act([&](StandIn::Player& player) {
      const auto& list = StandIn::BattlePlayerOf(player).ActorRunData.FiveElemActiveSkillList;
      skills.assign(list.begin(), list.end());
    });
    return skills;
  };
  EXPECT_THAT(awakenedSkills(), Contains(kSwordSkill));
  Open();
  Tap("连携");
  EXPECT_EQ(TextOf("m_itemCur/m_textTitle"), "当前 · 3级灵珠");
  EXPECT_EQ(TextOf("m_itemCur/m_itemQuality/m_textName"), "紫色");
  EXPECT_EQ(TextOf("m_itemNext/m_textTitle"), "下一阶 · 5级灵珠");
  EXPECT_THAT(TextsOf("m_itemNext/m_textUp"), ElementsAre("345", "48%")) << "better beads leave the attack alone";
  Tap("hole1", "m_btnUnwear");
  EXPECT_EQ(TextOf("m_itemCur/m_itemQuality/m_textName"), "蓝色") << "one of the four that are left is no better";
  Tap("hole2", "m_btnUnwear");
  EXPECT_TRUE(IsShown("m_itemCur/m_goCondition"));
  EXPECT_EQ(TextOf("m_itemNext/m_textTitle"), "下一阶 · 1级灵珠");
  EXPECT_THAT(awakenedSkills(), Each(testing::Ne(kSwordSkill)));
}

// The two filters work together: four beads of the type, two of them orange. The number above
// counts the whole bag and must not follow the filters.
TEST_F(LingQiPlay, TheBagIsFilteredByTypeAndQuality) {
  Open();
  Tap("灵珠");
  EXPECT_EQ(TextOf("m_textBagNum"), "24/256");
  Tap("m_ddType", "巽风珠");
  EXPECT_EQ(CountOf("BagEquipItem"), 4);
  Tap("m_ddQuality", "橙色");
  EXPECT_EQ(CountOf("BagEquipItem"), 2);
  EXPECT_EQ(TextOf("m_textBagNum"), "24/256");
}

// One bead is locked by hand before the quality is chosen. Three burn, 24 - 3 = 21, and the
// crystals gained must match the number shown beforehand.
TEST_F(LingQiPlay, PickedBeadsBurnIntoCrystalsAndLockedOnesAreSpared) {
  Open();
  Tap("灵珠", "BagEquipItem[1]", "m_btnLock");
  TapAt({20, 20});
  Tap("m_btnGongFeng", "m_ddQuality", "白色及以下");
  const uint32_t before = Crystals();
  // Read before the tap, because the furnace shows another sum once the beads have burnt.
  const std::string promised = TextOf("FurnaceReturn/m_textNum");
  Tap("m_btnDecompose");
  EXPECT_EQ(std::to_string(Crystals() - before), promised);
  EXPECT_EQ(BagSize(), 21u);
  TapAt({375, 1000});
  Play("wait 3; m_btnDecompose");
  EXPECT_EQ(TextOf("m_ddQuality"), "白色及以下");
  EXPECT_THAT(TakeTips(), Contains(HasSubstr("请先选择"))) << "what has burnt is picked no longer";
}

TEST_F(LingQiPlay, AfterARefusalTheFurnaceFollowsTheBagAgain) {
  // Takes the place of the server's own answer to this request and refuses it, so that the window
  // has to recover from a failure.
  StandIn::Serve<net::CSLingZhuGongFengReq>(Server(),
                                            [](StandIn::Player&, const auto&) { StandIn::Refuse("炉火未旺"); });
  Open();
  Tap("m_btnGongFeng", "DecomposeBagEquipItem", "m_btnDecompose");
  EXPECT_THAT(TakeTips(), Contains("炉火未旺"));
  // The bag is cut to three on the server while the window is open. The furnace must follow it and
  // leave out the locked bead.
  Act([](StandIn::Player& player) { player.Kept<BeadBag>().LingZhuList.resize(3); });
  EXPECT_EQ(CountOf("DecomposeBagEquipItem"), 2) << "one of the three is locked";
  Tap("m_btnExchange");
  EXPECT_EQ(TopWindow(), "MenPaiExchangeUI");
}

TEST_F(LingQiPlay, ASpentRageCastsTheFightingArtefactsSkill) {
  // Huge health and a damage of 1 keep the hero alive and the fight long enough for the taps. The
  // rage starts one short of the 100 that the skill takes.
  StagePlay::EnterOwnStage(*this, 1, [](BattleCore::PlayerCreateParam& hero) {
    hero.HP = hero.m_baseAttrData.MaxHP = 10'000'000;
    hero.m_baseAttrData.Damage = BattleCore::FP(1);
    hero.m_rage = 99;
  });
  const BattleCore::ActorEntity& hero = *BattleSys::Instance().GetMainPlayerEntity();
  Tap("m_itemLingQiSkill");
  EXPECT_NE(hero.Caster->CurrSkillId(), kSwordSkill) << "one is missing";
  // The entity is handed out as const, and the test has to fill the rage by hand.
  const_cast<BattleCore::ActorEntity&>(hero).Data->SetRage(100);
  Tap("m_itemLingQiSkill");
  EXPECT_EQ(hero.Data->Rage(), 0);
  Await("m_itemLingQiSkill/m_goCD", 2);
}

TEST_F(LingQiPlay, TheServerAgreesWithAStageInWhichTheSkillWasCast) {
  StagePlay::StartChapter(*this, 3);
  StagePlay::WinStage(*this);
  // Written into the kept chapter between two stages, so that the next stage starts with full rage
  // and the skill can be cast at once.
  Act([](StandIn::Player& player) { player.Kept<StandIn::ChapterRun>().hero.state.Rage = 100; });
  StagePlay::PassGate(*this);
  Tap("m_itemLingQiSkill");
  Await("m_itemLingQiSkill/m_goCD", 2);
  StagePlay::WinStage(*this);
  StagePlay::PassGate(*this);
  EXPECT_TRUE(IsShown("m_itemLingQiSkill/m_goCD")) << "the cooldown of the last stage goes on";
}

// Works on a bare LingQiData. A total list replaces the bag and ignores its own removals, so 5
// stays until the partial one names it.
TEST(LingQiDataTest, APartialBagReplacesAddsAndRemovesInTheOrderOfBeads) {
  LingQiData data;
  data.UpdateLingZhuBagData({.IsTotal = 1,
                             .LingZhuList = {{.GID = 5, .LingZhuType = 3, .Level = 1, .Quality = 1},
                                             {.GID = 6, .LingZhuType = 2, .Level = 1, .Quality = 4}},
                             .DelLingZhuGidList = {5}});
  EXPECT_EQ(data.GetLingZhuInfos().size(), 2u) << "a total list ignores its removals";
  data.UpdateLingZhuBagData({.LingZhuList = {{.GID = 9, .LingZhuType = 2, .Level = 1, .Quality = 4},
                                             {.GID = 8, .LingZhuType = 2, .Level = 3, .Quality = 4},
                                             {.GID = 6, .LingZhuType = 2, .Level = 1, .Quality = 5},
                                             {.GID = 7, .LingZhuType = 2, .Level = 1, .Quality = 4}},
                             .DelLingZhuGidList = {5}});
  std::vector<uint32_t> gids;
  for (const Bead& bead : data.GetLingZhuInfos()) gids.push_back(bead.GID);
  // Quality comes first, then level, both from high to low, then the GID from low to high: 6 has
  // quality 5, 8 has level 3, and 7 comes before 9.
  EXPECT_THAT(gids, ElementsAre(6, 8, 7, 9));
}

}  // namespace
}  // namespace TzGame
