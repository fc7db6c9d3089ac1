// The spirit pool and its roots, played by taps against the stand-in server.
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/treasure/linggen/LingGenSysMgr.h"
#include "Support/startup/PlayedGame.h"
#include "standin/play/Player.h"

namespace TzGame {
namespace {

using testing::ElementsAre;

constexpr auto kLingQi = ResDef::CurrencyType::CURRENCY_LINGQI;

const LingGenSysMgr& Pool() { return LingGenSysMgr::Instance(); }
// Places count from 0 in the order metal, wood, fire and so on; at() throws if the place does not
// exist.
int LevelOfRoot(size_t place) { return Pool().GetLingChiFiveEleEntries().at(place).FiveEleLevel; }

// The veteran's pool has level 7 and 860 LingQi, which a feeding raises by 18. His roots, from metal to earth, have the
// levels 12, 9, 11, 14 and 8: wood can break through, and fire waits for a deeper pool.
class LingGenPlay : public PlayedVeteran {
 protected:
  void Open() { Tap("m_btnEquip", "灵根"); }
  // The balance is set on the server. The short wait gives the client time to hear of it before a
  // test reads or taps.
  void SetLingQi(int64_t amount) {
    Act([amount](StandIn::Player& player) { player.SetBalance(kLingQi, amount); });
    Wait(0.1);
  }
};

// Feedings come 20 seconds apart, so 25 are enough to see one: 370 becomes 376. The restart then
// shows that level, amount and feeding time were kept.
TEST_F(PlayedGame, ANewPoolIsFullRaisesRootsAndFillsAgain) {
  Play("gm setlevel 9; gm openfunc 2 222; restart; m_btnEquip 灵根 metal");
  EXPECT_EQ(LevelOfRoot(0), 1);
  EXPECT_EQ(TextOf("metal/m_textGrade"), "凡品一重");
  EXPECT_EQ(Pool().GetLingQiCount(), 370u);
  Await("the next feeding", [] { return Pool().GetLingQiCount() == 376; }, /*maxSeconds=*/25);
  EXPECT_TRUE(IsShown("m_tfGetLingQiTip"));
  EXPECT_EQ(TextOf("m_textGetLingQi"), "+6");

  Restart();
  EXPECT_EQ(LevelOfRoot(0), 1);
  EXPECT_EQ(Pool().GetLingQiCount(), 376u);
  EXPECT_GT(Pool().GetGenLingQiTime(), 0);
}

// A minute brings three feedings, 860 + 54 = 914. A day would bring thousands, but gathering stops
// at 1360. An amount already above that is neither raised nor cut by the next feeding.
TEST_F(LingGenPlay, ThePoolGathersWhileThePlayerIsAwayButNeverOverflows) {
  Skip(60);
  Wait(1);
  EXPECT_EQ(Pool().GetLingQiCount(), 860u + 3 * 18);
  Skip(86'400);
  Wait(1);
  EXPECT_EQ(Pool().GetLingQiCount(), 1360u);
  SetLingQi(1500);
  Wait(25);
  EXPECT_EQ(Pool().GetLingQiCount(), 1500u) << "what a reward has brought beyond it stays";
}

TEST_F(LingGenPlay, ABreakthroughIsOfferedFirstAndTakesItsDew) {
  Open();
  const uint32_t dew = CurrentRole()->GetItemNum(32033);
  // At level 9 the tap opens the breakthrough window instead of raising the root, so the level is
  // still 9 on the next line.
  Tap("wood");
  EXPECT_EQ(LevelOfRoot(1), 9);
  EXPECT_EQ(TextOf("LingChiItemTipUI/m_textNextLv"), "中品");
  Tap("m_btnTuPo");
  EXPECT_FALSE(IsShown("LingChiItemTipUI"));
  EXPECT_EQ(LevelOfRoot(1), 10);
  EXPECT_EQ(CurrentRole()->GetItemNum(32033), dew - 2);

  // Empties the tips gathered so far, so that ElementsAre below sees just the one about fire.
  TakeTips();
  Tap("fire");
  EXPECT_FALSE(IsShown("LingChiItemTipUI"));
  EXPECT_THAT(TakeTips(), ElementsAre("灵池须达深潭二重"));
}

// Its next level costs 174.
TEST_F(LingGenPlay, ARootCallsOnlyWhenThePoolHoldsMoreThanItsPrice) {
  Open();
  SetLingQi(20);
  Tap("metal");
  EXPECT_THAT(TakeTips(), ElementsAre("灵气不足"));
  SetLingQi(174);
  // The red mark needs more than the price, so it is absent at 174 and present at 175, while
  // paying works at exactly 174.
  EXPECT_FALSE(IsShown("metal/m_tfRedNode"));
  SetLingQi(175);
  EXPECT_TRUE(IsShown("metal/m_tfRedNode"));
  SetLingQi(174);
  Tap("metal");
  EXPECT_EQ(LevelOfRoot(0), 13) << "but the price itself is enough";
}

// The deeper pool is paid in stones, so the 860 LingQi stay and just the limit grows, from 1360 to
// 1520. Level 8 is also what fire was waiting for.
TEST_F(LingGenPlay, ADeeperPoolTakesStonesHoldsMoreAndLetsRootsGoOn) {
  Open();
  Tap("m_btnUpLv");
  EXPECT_EQ(Pool().GetLingChiLevel(), 8);
  EXPECT_EQ(TextOf("m_textCost"), "860/1520");
  EXPECT_TRUE(IsShown("fire/m_tfRedNode"));
  Tap("m_btnUpLv");
  EXPECT_THAT(TakeTips(), testing::Contains("灵泉石不足"));
}

TEST_F(LingGenPlay, ItsSoulsTakeTheirItems) {
  Open();
  Tap("灵魄", "SoulRow[1]/m_btnUse");
  EXPECT_EQ(TextOf("SoulRow[1]/m_textProgress"), "12/20");
  Tap("m_btnUpAll");
  // The single use before has brought row 1 to 12; using the rest fills the first row and leaves
  // the others short, with nothing more to call for.
  EXPECT_EQ(TextsOf("SoulRow/m_textProgress"), (std::vector<std::string>{"20/20", "19/20", "9/20"}));
  EXPECT_FALSE(Pool().CheckSoulPageRedPoint());
}

}  // namespace
}  // namespace TzGame
