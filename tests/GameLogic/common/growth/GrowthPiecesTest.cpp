/*
 * Drives the shared growth pieces by taps, drags and gifts, and checks the texts, red points, tips
 * and requests that follow. The stable grants a request at once and then raises its change event,
 * so a test can read the effect of a tap straight from the window. Requests gather in
 * SampleStable::g_requests and tips in the game; AnswerTo takes both away, which keeps one step's
 * answers out of the next. Two tests stand apart: one walks through the game's own windows as a
 * veteran, the other calls the merging and unit functions without any window.
 */
#include "Engine/Ui/UiRect.h"
#include "GameLogic/app/Tr.h"
#include "GameLogic/common/growth/SampleFurnace.h"
#include "GameLogic/common/growth/SampleStable.h"
#include "GameLogic/events/ICommUI.h"
#include "GameLogic/role/ActorHelper.h"
#include "GameLogic/scene/ui/UIActorWidget.h"
#include "GameProto/ResDef/FaBaoBaseConfig.h"
#include "GameProto/ResDef/FaBaoLevelConfig.h"
#include "GameProto/net/CSFaBaoEntry.h"
#include "GameProto/texts/CommonTexts.h"
#include "Support/startup/PlayedGame.h"

namespace TzGame {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

class GrowthPieces : public PlayedGame {
 protected:
  // The requests that the tap has sent, then the tips that it has shown.
  std::vector<std::string> AnswerTo(std::string_view node) {
    // Drops the tips of earlier steps. Requests are not dropped here, so one noted by a plain Tap
    // before this call would be part of the answer.
    TakeTips();
    Tap(node);
    std::vector<std::string> answers = std::exchange(SampleStable::g_requests, {});
    for (const std::string& tip : TakeTips()) answers.push_back(tip);
    return answers;
  }
};

TEST_F(GrowthPieces, ALevelWantsTheRolesLevelThenTheMaterial) {
  SampleStable::Open();
  // The fourth beast wants a role of level 999 and its pills are missing too, yet only the level
  // is named: that check comes first.
  Tap("UnitCell[3]");
  EXPECT_THAT(AnswerTo("m_btnLevelUp"), ElementsAre("角色达到999级后方可进行"));
  Tap("UnitCell[1]");
  EXPECT_THAT(AnswerTo("m_btnLevelUp"), ElementsAre("所需道具不足"));
  EXPECT_FALSE(IsShown("m_btnLevelUp/m_goRed"));

  // Exactly the cost of one level, so the red point appears and the count reads 20/20.
  Give("历练丹×20, 铜钱×500");
  Await("m_btnLevelUp/m_goRed");
  EXPECT_EQ(TextOf("m_textItemNum"), "20/20");
  // The gain of a single level: 48, 690 and 1/500, which is 0.2%. The empty third attribute makes
  // no row.
  EXPECT_THAT(TextsOf("m_textUp"), ElementsAre("+48", "+690", "+0.2%"));
  EXPECT_THAT(AnswerTo("m_btnLevelUp"), ElementsAre("level"));
  // The beast began at level 18 and the granted request made it 19, so the next level is 20.
  EXPECT_EQ(TextOf("m_itemStep/m_textNextLv"), "20级");
  Tap("CostItem[0]/m_itemReward");
  EXPECT_EQ(TopWindow(), "EquipPropertyTipsUI");
}

TEST_F(GrowthPieces, TheChoiceStaysWithItsUnitWhenTheStripIsSortedAnew) {
  SampleStable::Open();
  Tap("UnitCell[2]");
  // The first beast holds the only fighting place, so the fox is refused until that one rests.
  EXPECT_THAT(AnswerTo("m_btnFight"), ElementsAre(Tr(TextDefine::ID_LABEL_COMM_NONE)));
  Tap("UnitCell[0]", "m_btnFight", "UnitCell[2]", "m_btnFight");
  EXPECT_THAT(SampleStable::g_requests, ElementsAre("rest", "fight"));
  // The fox now fights and has moved from the third cell to the first. The selection and the name
  // went with it instead of staying at the third cell.
  EXPECT_TRUE(IsShown("UnitCell[0]/m_goSelect"));
  EXPECT_EQ(TextOf("m_itemName/m_textName"), "青丘灵狐");
}

TEST_F(GrowthPieces, TheArrowsCarryTheRedPointsThatAreOutOfSight) {
  SampleStable::Open();
  // Five brocade can activate the fifth beast alone. The eighth wants eight and is not listed yet,
  // hence seven cells.
  Give(SampleStable::kBrocade, 5);
  EXPECT_EQ(CountOf("UnitCell"), 7);
  EXPECT_FALSE(IsShown("m_goRightRed"));
  // Eight in all now suffice for any of the last four, so the eighth joins the strip and red
  // points lie beyond its right edge.
  Give(SampleStable::kBrocade, 3);
  Await("m_goRightRed");
  EXPECT_EQ(CountOf("UnitCell"), 8);

  Tap("m_btnRight");
  EXPECT_FALSE(IsShown("m_goRightRed"));
  EXPECT_FALSE(IsShown("m_goLeftRed"));
  // Makes the first two beasts ready for a level while the strip is scrolled away from them.
  Give("历练丹×20, 铜钱×500");
  Await("m_goLeftRed");
  Drag("m_scrollViewItem", {340, 0});
  EXPECT_FALSE(IsShown("m_goLeftRed"));
  EXPECT_TRUE(IsShown("m_goRightRed"));
}

TEST_F(GrowthPieces, ABreakTakesTheSpecialMaterialFirst) {
  SampleStable::Open();
  Tap("DockTab[1]");
  EXPECT_THAT(AnswerTo("m_btnBreak"), ElementsAre("突破材料不足"));
  Give(SampleStable::kIron, 8);
  Await("m_btnBreak/m_goRed");
  EXPECT_THAT(AnswerTo("m_btnBreak"), ElementsAre("break 2004"));
  // The sample uses up nothing, so the iron is still held. With both materials at hand the brocade
  // is chosen.
  Give(SampleStable::kBrocade, 2);
  EXPECT_THAT(AnswerTo("m_btnBreak"), ElementsAre("break 2005"));
  // This beast is at level 18, below the 20 that a break asks for.
  Tap("UnitCell[1]");
  EXPECT_FALSE(IsShown("m_btnBreak"));
  EXPECT_EQ(TextOf("m_textNeedLv"), "升至20级方可突破");
}

TEST_F(GrowthPieces, TheLevelUpDialogFollowsItsSkillAndTheActivationCloses) {
  SampleStable::Open();
  Tap("DockTab[2]", "m_btnAction[0]");
  EXPECT_THAT(AnswerTo("m_btnUpLv"), ElementsAre("所需道具不足"));
  // The pills pay for raising the first skill, the iron for learning the second one further down.
  Give("历练丹×5, 玄铁×3");
  EXPECT_THAT(AnswerTo("m_btnUpLv"), ElementsAre("skill"));
  // The grant raised the skill from 2 to 3, where RisingSkill gives no next effect. The open
  // dialog shows this without being opened again.
  EXPECT_EQ(TextOf("m_textNext"), "此技已臻化境");
  EXPECT_THAT(AnswerTo("m_btnUpLv"), ElementsAre("已达最高等级"));
  EXPECT_THAT(AnswerTo("m_btnUnWear"), ElementsAre("take off"));

  // SkillPage gives the second row no tap handler, so no dialog comes up.
  Tap("UnitSkillRow[1]");
  EXPECT_EQ(TopWindow(), "GrowthWindow");
  Tap("m_btnAction[1]");
  EXPECT_THAT(AnswerTo("m_btnActive"), ElementsAre("learn"));
  EXPECT_EQ(TopWindow(), "GrowthWindow");
}

TEST_F(GrowthPieces, AModelTurnsAndStaysHiddenUntilTheLastCoverHasGone) {
  std::vector<bool> equipModelShown;
  // Declared after the vector it writes to, so the subscription is destroyed first.
  const EventSubscription listening =
      GameEvent::Subscribe(ICommUI::ShowEquipPageModel, [&](bool isShown) { equipModelShown.push_back(isShown); });
  SampleStable::Window& stable = SampleStable::Open();
  const ModelView& view = stable.m_itemStand.m_itemModel.as<ModelView>();
  const float before = view.Turn();
  Drag("m_itemModel", {120, 0});
  // The model turns against the drag by about one unit per unit dragged; the tolerance leaves room
  // for what the gesture loses.
  EXPECT_NEAR(view.Turn() - before, -120, 20);

  UIWindow& first = *UISys::Mgr().ShowWindow<UnitSkillUI>();
  UIWindow& second = *UISys::Mgr().ShowWindow<SampleFurnace>();
  HideModelsBeneath(first);
  HideModelsBeneath(second);
  // Closes the earlier cover first, which shows that the covers are counted: the model stays
  // hidden while the second one is open.
  first.Close();
  EXPECT_FALSE(view.Actor().Visible());
  second.Close();
  EXPECT_TRUE(view.Actor().Visible());
  stable.Close();
  // Two covers raise the event once for hiding and once for showing, not once for each cover.
  EXPECT_THAT(equipModelShown, ElementsAre(false, true));
}

TEST_F(GrowthPieces, TheFurnaceLimitsThePicksAndTakesNoTapWhileItBurns) {
  SampleFurnace& window = *UISys::Mgr().ShowWindow<SampleFurnace>();
  EXPECT_THAT(AnswerTo("burn"), ElementsAre("请先选择要分解之物"));
  Tap("DecomposeBagEquipItem[0]", "DecomposeBagEquipItem[1]", "DecomposeBagEquipItem[2]");
  EXPECT_THAT(AnswerTo("DecomposeBagEquipItem[3]"), ElementsAre("炉中已满，请先分解"));

  window.Burn();
  Wait(0.1);
  EXPECT_EQ(CountOf("eff_DecomposeIcon"), 3);
  // Taps the spot rather than the node, as a finger would, while the burning goes on. The picks
  // must stay as they were.
  TapAt(PlaceOf("DecomposeBagEquipItem[0]"));
  EXPECT_THAT(window.picks.Gids(), ElementsAre(2002, 2003, 2004));
  // After 1.7 seconds in all the burning is over, and three of the nine goods are gone.
  Wait(1.6);
  EXPECT_EQ(CountOf("DecomposeBagEquipItem"), 6);
  EXPECT_EQ(CountOf("eff_DecomposeIcon"), 0);

  // A long press opens the tips and must not count as a pick as well.
  Hold(PlaceOf("DecomposeBagEquipItem[1]"));
  Wait(0.7);
  Release();
  EXPECT_EQ(TopWindow(), "EquipPropertyTipsUI");
  EXPECT_THAT(window.picks.Gids(), IsEmpty());
}

TEST_F(PlayedVeteran, AStepThatCanOnlyBeRefusedIsGrey) {
  struct Case {
    const char* way;
    const char* button;
    bool isGrey = true;
  };
  constexpr Case kCases[] = {{"天工", "m_btnLevelUp", /*isGrey=*/false},  // its material is on sale
                             {"法宝", "m_btnLevelUp"},
                             {"法宝 神通", "m_btnAction"},
                             {"变身 羁绊", "m_btnLevelUp"},
                             {"坐骑 觉醒", "m_btnWakeUp"},
                             {"龙魂", "m_btnUpLv"}};
  // The pass with goods has to come first, because clearbag empties the bag for the rest of the
  // test.
  for (const bool hasGoods : {true, false}) {
    if (!hasGoods) Gm("clearbag");
    for (const Case& one : kCases) {
      Play(std::string("m_btnEquip ") + one.way);
      EXPECT_EQ(Engine::UiRect::Of(&Node(one.button))->IsGrey(), !hasGoods && one.isGrey) << one.way;
      Tap("m_btnClose");
    }
  }
}

TEST(GrowthUnits, ComeFromPushesAndRows) {
  std::vector<net::CSFaBaoEntry> kept;
  const auto push = [&kept](std::vector<net::CSFaBaoEntry> entries, bool isTotal) {
    MergeUnits(kept, entries, isTotal, &net::CSFaBaoEntry::FaBaoType);
  };
  push({{9, 0, 1}}, true);
  // A total push replaces what was kept, so 9 disappears. The partial push after it changes entry
  // 3 in place and leaves 1 alone, which makes two entries.
  push({{3, 0, 1}, {1, 0, 1}}, true);
  push({{3, 1, 7}}, false);
  ASSERT_EQ(kept.size(), 2u);

  const ResDef::FaBaoBaseConfig base{.ActivateItemID = 5, .ActivateItemCnt = 2};
  const ResDef::FaBaoLevelConfig level{.NeedItemID = 6, .NeedItemCnt = 4};
  const GrowthUnit owned = GrowthUnit::Of(3, &kept[0], base, &level, &level);
  EXPECT_TRUE(owned.isFighting);
  EXPECT_EQ(owned.level, 7u);
  EXPECT_EQ(owned.cost, Cost::Item(6, 4));
  // Without an entry the unit is not owned, and its cost is that of activation instead of the next
  // level. The entry type has to be named, as it cannot be deduced from nullptr.
  EXPECT_EQ(GrowthUnit::Of<net::CSFaBaoEntry>(2, nullptr, base, &level, &level).cost, Cost::Item(5, 2));
}

}  // namespace

}  // namespace TzGame
