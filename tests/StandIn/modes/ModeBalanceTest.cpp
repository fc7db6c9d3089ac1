// XiangYang and the XianYuan, as the pilot finds them with the gear, pet, arts and mount that a computer's role has at
// that level.
#include "GameProto/net/XianYuanMessages.h"
#include "StandIn/level/ChapterFixture.h"
#include "standin/play/Hooks.h"

namespace StandIn {
namespace {

using testing::AllOf;
using testing::Ge;
using testing::Le;

constexpr int kXiangYangChapter = 102;
constexpr int kXianYuanChapter = 109;

class ModeBalance : public ChapterFixture {
 protected:
  void OpenAtLevel(int level) {
    Open(level, Format("role{0}", level));
    Gm("finchapter 3");
    Gm(Format("setlevel {0}", level));
    Act([](Player& player) { OnComputerRole.Run(player.GetServer(), player); });
  }

  int StagesHeldAtLevel(int level) {
    OpenAtLevel(level);
    EXPECT_EQ(Start(kXiangYangChapter), "");
    return PlayOn({.manner = Manner::Dodges}).Stage;
  }

  bool WinsSeatAtLevel(int level, uint32_t xianYuanId, uint32_t rank) {
    OpenAtLevel(level);
    EXPECT_EQ(m_role->Refusal(net::CSXianYuanBattleReq{xianYuanId, rank}), "");
    EXPECT_EQ(Start(kXianYuanChapter), "");
    const int64_t offer = Win().PlayerList[0].EventList[0].EventGID;
    EXPECT_EQ(m_role->Refusal(net::CSXianYuanConfirmSkillReq{static_cast<uint32_t>(offer)}), "");
    EXPECT_EQ(PassGate(), "");
    return PlayStage(Stage(), {.manner = Manner::Dodges}).isWon;
  }
};

TEST_F(ModeBalance, XiangYangHoldsOutLongerWithEachLevelAndToTheEndForNoBeginner) {
  const int first = StagesHeldAtLevel(7);
  const int later = StagesHeldAtLevel(25);
  EXPECT_THAT(first, AllOf(Ge(4), Le(25)));
  EXPECT_GT(later, first);
  EXPECT_GT(StagesHeldAtLevel(60), later);
}

TEST_F(ModeBalance, WhoFirstComesToTheXianYuanCanTakeItsLastSeatButNotItsBest) {
  EXPECT_TRUE(WinsSeatAtLevel(14, 5, 10));
  EXPECT_FALSE(WinsSeatAtLevel(14, 1, 1));
}

}  // namespace
}  // namespace StandIn
