// Drops in a stage whose monsters are still alive.
#include "BattleCore/kernel/entity/EntityVisualEventParam.h"
#include "Engine/Scene/SceneObject.h"
#include "Engine/Ui/Handles.h"
#include "GameLogic/events/IBattleLogic.h"
#include "GameLogic/events/IBattleUI.h"
#include "GameLogic/level/events/LevelBootyObjMgr.h"
#include "GameLogic/ui/UISys.h"
#include "GameProto/ResDef/EquipBootyConfig.h"
#include "GameProto/ResDef/EquipConfig.h"
#include "GameProto/Table.h"
#include "Support/startup/PlayedGame.h"
#include "Support/startup/play/StagePlay.h"
#include "standin/services/pet/Pets.h"

namespace TzGame {
namespace {

using enum BootyObjType;
using testing::AllOf;
using testing::Ge;
using testing::Le;

class StageDrops : public PlayedVeteran {
 protected:
  void SetUp() override {
    PlayedVeteran::SetUp();
    // Done before the chapter starts, so that he enters it without pets that would fight for him.
    Act([](StandIn::Player& player) { player.Kept<StandIn::Pets::List>() = {}; });
    StagePlay::StartChapter(*this, 1);
    StagePlay::JumpToStage(*this, 1);
    // A hero who walks does not attack, and he is alone, so nothing drops but what the test drops.
    StageBot::Steer({0, -1});
    // Raised once for each coin that arrives, which lets the tests compare this count with the
    // number of coins on the floor.
    GameEvent::AddListener(IBattleUI::RefreshBattleUIGold, [this] { ++coinsArrived; });
  }

  static LevelBootyObjMgr& Booty() { return LevelBootyObjMgr::Instance(); }

  // Gives the first label's text. A missing root and a missing label both give an empty string, so
  // "" means that nothing labelled lies on the floor.
  static std::string LabelText() {
    const SceneObject* root = UISys::Mgr().CanvasObject()->Find("BootyObjRoot");
    const auto* label = root ? root->GetBelow<Text>() : nullptr;
    return label ? TextHandle(&label->Object()).text() : "";
  }

  int coinsArrived = 0;
};

TEST_F(StageDrops, BeadsAndHeartsFlyAtOnceAndCoinsWhenTheStageIsClear) {
  Booty().OnLevelDrop({.DropGold = 50, .RecoverNum = 2});
  EXPECT_EQ(Booty().CountOf(TYPE_RECOVER_ITEM), 2);
  EXPECT_EQ(Booty().CountOf(TYPE_GOLD), 0);

  // Four more drops leave 20 to 24 coins, while the beads stop at two however much is dropped.
  for (int i = 0; i < 4; ++i) Booty().OnLevelDrop({.DropGold = 50});
  const int coins = Booty().CountOf(TYPE_GOLD);
  EXPECT_THAT(coins, AllOf(Ge(20), Le(24)));
  EXPECT_EQ(Booty().CountOf(TYPE_EXP), 2) << "the stage has no more beads";

  Wait(1.5);
  EXPECT_EQ(Booty().CountOf(TYPE_EXP) + Booty().CountOf(TYPE_RECOVER_ITEM), 0);
  // The total equals the coins alone, so beads and hearts have really left the floor and are not
  // merely uncounted.
  EXPECT_EQ(Booty().DroppedObjCount(), coins);
  // Raised by hand, because the monsters are still alive and the stage would not clear by itself.
  IBattleLogic::OnLevelClear();
  Wait(1);
  EXPECT_EQ(coinsArrived, coins);
}

TEST_F(StageDrops, ACrowdedFloorGetsFewerCoins) {
  // Nine drops crowd the floor. The tenth, of the same 50 gold, then adds just two coins.
  for (int i = 0; i < 9; ++i) Booty().OnLevelDrop({.DropGold = 50});
  Wait(1);
  const int coins = Booty().CountOf(TYPE_GOLD);
  Booty().OnLevelDrop({.DropGold = 50});
  EXPECT_EQ(Booty().CountOf(TYPE_GOLD), coins + 2);
  // No wait follows: leaving has to bring in all that still lies there at once, before the call
  // returns.
  Booty().LeaveLevel();
  EXPECT_EQ(coinsArrived, coins + 2);
}

TEST_F(StageDrops, ABossesGoodsWaitForTheServerAndNeverReachTheNextStage) {
  const BattleCore::LevelDropParam iron{.itemID = 2004, .itemNum = 2, .IsBoss = true};
  Booty().OnLevelDrop(iron);
  EXPECT_EQ(LabelText(), "");
  Booty().OnFinStage();
  EXPECT_THAT(LabelText(), testing::HasSubstr("玄铁x2"));

  // The same goods are dropped again but left waiting when the stage changes. The end of stage 2
  // must not bring them out, or he would be shown the goods of stage 1.
  Booty().OnLevelDrop(iron);
  StagePlay::JumpToStage(*this, 2);
  Booty().OnFinStage();
  EXPECT_EQ(LabelText(), "");
}

TEST_F(StageDrops, EachGoodHasItsLabelUntilItReachesTheHero) {
  for (int i = 0; i < 2; ++i) Booty().OnLevelDrop({.itemID = 2004, .itemNum = 2});
  // Looked up after the drops and then kept, since the same root is asked again once the labels
  // are gone.
  const SceneObject* root = UISys::Mgr().CanvasObject()->Find("BootyObjRoot");
  for (const Text* label : root->GetAllBelow<Text>()) {
    EXPECT_THAT(TextHandle(&label->Object()).text(), testing::HasSubstr("玄铁x2"));
  }
  // Two drops keep two labels of x2 each and are not merged into one of x4. The count also shows
  // that the loop above had something to check.
  EXPECT_EQ(root->GetAllBelow<Text>().size(), 2u);
  Wait(1);
  IBattleLogic::OnLevelClear();
  Wait(1);
  EXPECT_EQ(root->GetAllBelow<Text>().size(), 0u);
}

TEST_F(StageDrops, FixedEquipmentIsLabelledAsThePieceThatItsBootyGives) {
  const auto& booties = Table<ResDef::EquipBootyConfig>();
  // Where both ids are equal, the test could not tell which of them the label was made from, so it
  // looks for a row in which they differ.
  const auto booty = std::ranges::find_if(booties, [](const auto& row) { return int64_t{row.BootyID} != row.EquipID; });
  ASSERT_NE(booty, booties.end());
  Booty().OnLevelDrop({.itemID = static_cast<int32_t>(booty->BootyID), .itemNum = 1, .IsFixEquip = true});
  EXPECT_THAT(LabelText(), testing::HasSubstr(Table<ResDef::EquipConfig>().Get(booty->EquipID)->Name + "x1"));
}

TEST_F(StageDrops, ADropWithoutAModelHoldsNoOtherBack) {
  Gm("$drop 9002");
  // This drop has no model and so can never land. The coins of the drop before it must still
  // arrive, and the only problems reported may be those that name 8999.
  Booty().DropSome(8999, TYPE_GOLD, {}, 1);
  IBattleLogic::OnLevelClear();
  Wait(1.5);
  EXPECT_THAT(coinsArrived, AllOf(Ge(6), Le(7)));
  EXPECT_THAT(TakeProblems(), testing::Each(testing::HasSubstr("8999")));
}

}  // namespace
}  // namespace TzGame
