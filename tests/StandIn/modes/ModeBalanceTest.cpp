// The modes, as the pilot finds them with the gear, pet, arts and mount that a computer's role has at that level.
#include "GameProto/ResDef/XianYuanRankConfig.h"
#include "GameProto/net/CustomBossMessages.h"
#include "GameProto/net/XianYuanMessages.h"
#include "StandIn/level/ChapterFixture.h"

namespace StandIn {
namespace {

using testing::AllOf;
using testing::Ge;
using testing::Le;

constexpr int kXiangYangChapter = 102;
constexpr int kXianYuanChapter = 109;

class ModeBalance : public ChapterFixture {
 protected:
  static constexpr int kWorldBoss = 103;
  static constexpr int kRealm = 105;
  static constexpr int kCustomBoss = 106;

  void OpenAtLevel(int level, int seed) {
    Open(seed, Format("role{0}", seed));
    Gm("finchapter 3");
    Grow(level);
  }

  int StagesHeldAtLevel(int level) {
    OpenAtLevel(level, level);
    EXPECT_EQ(Start(kXiangYangChapter), "");
    return PlayOn({.manner = Manner::Dodges}).Stage;
  }

  // Counts the wins of four tries.
  int WinsOfSeat(int level, const ResDef::XianYuanRankConfig& seat, Manner manner = Manner::Dodges) {
    int wins = 0;
    for (int tries = 0; tries < 4; ++tries) {
      OpenAtLevel(level, ++m_roleCount);
      EXPECT_EQ(m_role->Refusal(net::CSXianYuanBattleReq{seat.XianYuanID, seat.XianYuanRank}), "");
      EXPECT_EQ(Start(kXianYuanChapter), "");
      wins += PlayOn({.manner = manner}).IsFinChapter;
    }
    return wins;
  }

  // The hardest seat whose guard shows no more than that.
  static const ResDef::XianYuanRankConfig& SeatFor(int64_t power) {
    const ResDef::XianYuanRankConfig* best = nullptr;
    for (const ResDef::XianYuanRankConfig& seat : Table<ResDef::XianYuanRankConfig>()) {
      if (std::cmp_greater(seat.MonsterFightVal, power)) continue;
      if (best == nullptr || seat.MonsterFightVal > best->MonsterFightVal) best = &seat;
    }
    return *best;
  }

  // Adds up four roles, each of whom meets the mode for the first time.
  int64_t DamageIn(int chapterId, int level, Manner manner) {
    int64_t damage = 0;
    for (int tries = 0; tries < 4; ++tries) {
      OpenAtLevel(level, ++m_roleCount);
      EXPECT_EQ(m_role->Refusal(net::CSCustomBossCustomReq{/*BossID=*/1, {}}), "");
      EXPECT_EQ(Start(chapterId), "");
      damage += PlayOn({.manner = manner}).PlayerStatDataList[0].TotalDamage;
    }
    return damage;
  }

  int m_roleCount = 0;
};

TEST_F(ModeBalance, XiangYangHoldsOutLongerWithEachLevelAndToTheEndForNoBeginner) {
  const int first = StagesHeldAtLevel(7);
  const int later = StagesHeldAtLevel(25);
  EXPECT_THAT(first, AllOf(Ge(4), Le(25)));
  EXPECT_GT(later, first);
  EXPECT_GT(StagesHeldAtLevel(60), later);
}

TEST_F(ModeBalance, WhoStandsStillDoesNotHalfTheDamageOfWhoDodges) {
  for (const auto& [chapterId, level] : {std::pair(kCustomBoss, 9), {kRealm, 10}, {kWorldBoss, 11}}) {
    EXPECT_LT(DamageIn(chapterId, level, Manner::StandsStill) * 2, DamageIn(chapterId, level, Manner::Dodges))
        << "chapter " << chapterId;
  }
}

TEST_F(ModeBalance, ASeatFallsToWhoDodgesWithThePowerOfItsGuardAndNotWithAThirdOfIt) {
  for (const int level : {14, 22}) {
    OpenAtLevel(level, level);
    const int64_t power = Base().FightVal;
    SCOPED_TRACE(Format("level {0}, power {1}", level, power));
    // No fight goes on after a failure.
    ASSERT_GE(WinsOfSeat(level, SeatFor(power)), 3);
    ASSERT_LE(WinsOfSeat(level, SeatFor(power), Manner::StandsStill), 1);
    if (level == 14) {  // later no seat shows three times his power
      ASSERT_EQ(WinsOfSeat(level, SeatFor(power * 3)), 0);
    }
  }
}

}  // namespace
}  // namespace StandIn
