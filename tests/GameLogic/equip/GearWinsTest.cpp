// The loop that the game rests on: chapters give gear, and gear wins chapters. Nothing is handed to the role here.
#include "GameLogic/level/stage/LevelMgr.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/role/PlayerEquipData.h"
#include "GameProto/ResDef/LevelDifficultType.h"
#include "QorProtoBase/Format.h"
#include "Support/startup/PlayedGame.h"
#include "Support/startup/play/StagePlay.h"

namespace TzGame {
namespace {

struct Chapter {
  int id = 1;
  ResDef::LevelDifficultType difficult = ResDef::LevelDifficultType::DifficultNormal;
};

class GearWins : public PlayedGame {
 protected:
  // From its first stage back to the home screen, without a relive. Answers whether he has come through.
  bool PlayChapter(Chapter chapter) {
    StagePlay::StartChapter(*this, chapter.id, chapter.difficult);
    while (!IsShown("BattleResultUI")) {
      if (!FightStage()) {
        GoHome();
        return false;
      }
      StagePlay::PassGate(*this);
      Wait(0.5);
    }
    GoHome();
    return true;
  }

  // Whatever the bag marks as fitting an empty place or as better; then each piece is levelled.
  void PutOnTheBest() {
    Tap("m_btnEquip", "m_btnWorld", "m_btnEquip");  // a second look, for what is new says only that
    for (const char* mark : {"m_goCanEquip", "m_goChange"}) {
      while (IsShown(mark)) {
        TapAt(PlaceOf(mark) + Engine::Vector2(-40, 40));
        Tap("m_btnWear");
      }
    }
    Tap("EquipPageEquipItem", "m_btnForge");
    const int wornCount = CountOf("ForgeBagEquipItem");
    const std::string lowest = Format("ForgeBagEquipItem[{0}]", wornCount - 1);
    for (int piece = 0; piece < wornCount; ++piece) Tap(lowest, "m_btnLevelUpTen");
    Tap("m_btnClose", "m_btnWorld");
  }

 private:
  bool FightStage() {
    StageBot bot;
    const auto isLost = [this] { return IsShown("ReliveUI") || IsShown("BattleResultUI"); };  // dead, or out of time
    const auto isOver = [&] {
      bot.Fight();
      const LevelMgr& level = LevelMgr::Instance();
      return isLost() || level.Status() == LevelStatus::StatusFinStage || level.IsGateOpen();
    };
    Await("the end of the stage", isOver, 300);
    StageBot::Stand();
    return !isLost();
  }

  // A new login spares him the cards of all that has opened meanwhile.
  void GoHome() {
    Await("BattleResultUI", 20);  // the offer of a relive runs out
    Restart();
  }
};

TEST_F(GearWins, AChapterThatWasLostWithTheFirstSwordIsWonWithWhatEarlierOnesDropped) {
  const std::vector<Chapter> road = {{1}, {2}, {3}, {1, ResDef::LevelDifficultType::DifficultElite}};
  size_t lost = 0;
  while (PlayChapter(road[lost])) ASSERT_LT(++lost, road.size()) << "the first sword alone wins everything";
  ASSERT_GT(lost, 0u) << "he has earned nothing";

  bool hasWon = false;
  for (int attempt = 0; attempt < 4 && !hasWon; ++attempt) {
    if (attempt > 0) PlayChapter(road[lost - 1]);  // drops may be poor: he looks for better ones
    PutOnTheBest();
    EXPECT_EQ(CurrentRole()->EquipData().GetEquippedCount(), 6u);
    hasWon = PlayChapter(road[lost]);
  }
  EXPECT_TRUE(hasWon);
}

}  // namespace
}  // namespace TzGame
