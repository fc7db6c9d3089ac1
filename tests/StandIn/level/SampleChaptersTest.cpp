// The chapters of content/tables/level, as the pilot finds them.
#include "BattleCore/kernel/config/BattleLevelConfigMgr.h"
#include "BattleCore/levels/LevelData.h"
#include "GameProto/ResDef/ChapterType.h"
#include "GameProto/ResDef/LevelRows.h"
#include "GameProto/ResDef/MonsterCfg.h"
#include "QorProtoBase/Find.h"
#include "StandIn/level/ChapterFixture.h"
#include "standin/play/Bag.h"

namespace StandIn {
namespace {

class SampleChapters : public ChapterFixture {
 protected:
  static constexpr int kTries = 8;

  // Each try is a new role's, with dice of its own. Gear level 0 is the bare sword that he begins with.
  int WinsIn(int chapterId, int gearLevel, Manner manner = Manner::Dodges) {
    int wins = 0;
    for (int seed = 1; seed <= kTries; ++seed) {
      // The count makes each name new, so no role carries gear or progress over from an earlier
      // try, though the seeds 1 to 8 are the same in each call.
      Open(seed, Format("role{0}", ++m_roleCount));
      Gm("finchapter 9");
      if (gearLevel > 0) Wear(gearLevel);
      EXPECT_EQ(Start(chapterId), "");
      // IsFinChapter is 1 for a cleared chapter and 0 otherwise, so the sum is the number of wins.
      wins += PlayOn({.manner = manner}).IsFinChapter;
    }
    return wins;
  }

  void Wear(int level) {
    Act([&](Player& player) {
      // Cleared first, so that the six new pieces replace what he had, the sword included, and are
      // not added to it.
      player.Data().EquipData.EquipList.clear();
      for (uint32_t id = 1; id <= 6; ++id)
        player.Data().EquipData.EquipList.push_back(Bag::NewPiece(player, id, level));
    });
  }

  void OpenAtLevel(int level, uint64_t seed = 1) {
    Open(seed, Format("role{0}", ++m_roleCount));
    // Opens the chapters and difficulties of the road before he grows, so that no start is refused
    // because its chapter is still locked.
    for (const char* line : {"finchapter 6", "finchapter 5 2", "finchapter 2 3", "additem 2102 20"}) Gm(line);
    Grow(level);
  }

  static std::vector<const ResDef::LevelMapGroupConfig*> MapsOf(const ResDef::LevelBaseConfig& stage) {
    return Table<ResDef::LevelMapGroupConfig>().Where(&ResDef::LevelMapGroupConfig::GroupID, stage.LevelGroupID);
  }

  // Gathers the monsters from each map that a stage may draw, not just from those of one run; the
  // set drops the ones placed more than once.
  static std::set<int32_t> MonstersOf(net::ChapterInfo chapter) {
    std::set<int32_t> monsters;
    for (const ResDef::LevelBaseConfig* stage : StagesOf(chapter)) {
      for (const ResDef::LevelMapGroupConfig* choice : MapsOf(*stage)) {
        const ResDef::MapConfig& map = *Table<ResDef::MapConfig>().Get(choice->MapID);
        const auto layout = BattleCore::BattleLevelConfigMgr::Instance().LoadLevelData(map.LevelCfgPath);
        for (const BattleCore::MonsterData& placed : layout->m_Monsters) monsters.insert(placed.m_Id);
      }
    }
    return monsters;
  }

  int m_roleCount = 0;
};

TEST_F(SampleChapters, ANewRoleWinsTheFirstInAFewMinutes) {
  // At least 6 wins out of 8. The average below is taken over all eight tries, the lost ones
  // included.
  EXPECT_GE(WinsIn(1, /*gearLevel=*/0), kTries * 3 / 4);
  EXPECT_THAT(m_playedSeconds / kTries, testing::AllOf(testing::Gt(90), testing::Lt(300)));
}

TEST_F(SampleChapters, TheThirdTakesBetterGear) {
  const int withSwordAlone = WinsIn(3, /*gearLevel=*/0, Manner::Learns);
  const int withGear = WinsIn(3, /*gearLevel=*/10, Manner::Learns);
  // With 8 tries this allows one win at most, against at least four with the gear.
  EXPECT_LT(withSwordAlone, kTries / 4);
  EXPECT_GE(withGear, kTries / 2);
}

// Without a relive.
TEST_F(SampleChapters, TheVeteranCanWinEachOfTheOthersAndHellToo) {
  for (const net::ChapterInfo chapter : {net::ChapterInfo{2, 1}, {1, 2}, {2, 2}, {1, 3}, {2, 3}}) {
    bool hasWon = false;
    for (int seed = 1; seed <= kTries && !hasWon; ++seed) {
      // The same name with another seed each time. The loop ends at the first win, so one in eight
      // is enough.
      Open(seed, "veteran");
      Act([](Player& player) { player.Base().Stma = 100; });
      EXPECT_EQ(Start(chapter.ChapterID, chapter.Difficult), "");
      hasWon = PlayOn({.manner = Manner::Dodges}).IsFinChapter;
    }
    EXPECT_TRUE(hasWon) << chapter.ChapterID << "/" << chapter.Difficult;
  }
}

// A chapter is neither lost nor a walk.
TEST_F(SampleChapters, EachIsAFairFightAtTheLevelThatTheRoadLeadsTo) {
  struct {
    net::ChapterInfo chapter;
    int level;
  } const kRoad[] = {{{2, 1}, 2},  {{3, 1}, 4},  {{1, 2}, 6},  {{2, 2}, 6},  {{4, 1}, 8},  {{1, 3}, 9},
                     {{5, 1}, 10}, {{3, 2}, 12}, {{6, 1}, 13}, {{4, 2}, 15}, {{2, 3}, 17}, {{5, 2}, 19}};
  constexpr int kFewTries = 4;
  for (const auto& [chapter, level] : kRoad) {
    SCOPED_TRACE(Format("chapter {0}/{1} at level {2}", chapter.ChapterID, chapter.Difficult, level));
    int wins = 0;
    // Reset for each chapter, or the average below would include the seconds of those before it.
    m_playedSeconds = 0;
    for (int seed = 1; seed <= kFewTries; ++seed) {
      OpenAtLevel(level, seed);
      EXPECT_EQ(Start(chapter.ChapterID, chapter.Difficult), "");
      wins += PlayOn({.manner = Manner::Dodges}).IsFinChapter;
    }
    EXPECT_GE(wins, kFewTries / 2);
    EXPECT_GT(m_playedSeconds / kFewTries, 45);
  }
}

// That any of them has.
double MostOf(ResDef::ActorAttrDataType type, const std::set<int32_t>& monsters) {
  // Stays 0 when none of the monsters has the attribute.
  double most = 0;
  for (const int32_t id : monsters) {
    const auto* attribute =
        FindIn(Table<ResDef::MonsterCfg>().Get(id)->AddAttr, &ResDef::ResAttrImpactData::DataType, type);
    if (attribute != nullptr) most = std::max(most, 1.0 * attribute->Value);
  }
  return most;
}

// Many things sell 穿透 and 命中率. What his gear has of them already must not be all that there is to pierce.
TEST_F(SampleChapters, EachHasMonstersAgainstWhomMorePiercingAndBetterAimPay) {
  using enum ResDef::ActorAttrDataType;
  for (const auto& [chapterId, level] : {std::pair(1, 1), {2, 2}, {3, 4}, {4, 8}, {5, 10}, {6, 13}}) {
    OpenAtLevel(level);
    const std::set<int32_t> monsters = MonstersOf({chapterId, 1});
    const net::CSActorAttrData& role = std::as_const(*m_role).Player().Data().AttrData;
    // The toughest monster must exceed his own piercing by more than 5: with a HurtThrough of 10,
    // one is needed with a DamageReduce above 15. Aim is compared in the same way, with a margin
    // of 0.02.
    EXPECT_GT(MostOf(DamageReduce, monsters), role.HurtThrough + 5) << "chapter " << chapterId;
    EXPECT_GT(MostOf(DodgeRatio, monsters), role.HitRatio + 0.02) << "chapter " << chapterId;
  }
}

TEST_F(SampleChapters, TheGuideDoesNotFellANewRole) {
  Start();
  // A new role's push, turned to the guide's stages one after another. Nothing is reported and the
  // hero in it is not updated, so he enters each stage with the same HP. Stage 0 is left out.
  net::CSLevelNotifyEnterStage push = Stage();
  const auto stages = StagesOf({0, 1});
  for (push.Stage = 1; push.Stage < std::ssize(stages); ++push.Stage) {
    push.LevelID = stages[push.Stage]->LevelID;
    push.MapID = MapsOf(*stages[push.Stage]).front()->MapID;
    const PlayedStage played = PlayStage(push);
    EXPECT_TRUE(played.isWon) << push.Stage;
    EXPECT_GT(played.claim.PlayerRunCheckData.PlayerRunData[0].HP, 700) << push.Stage;
  }
}

// A monster that comes to rest where no blade reaches it would hold the stage until its time is up.
TEST_F(SampleChapters, NoMapHoldsUpAHeroWhoCannotFall) {
  Start();
  net::CSLevelNotifyEnterStage push = Stage();
  net::CSBattleLevelPlayData& hero = push.PlayerData[0].PlayerData;
  hero.ActorRunData.Hp = hero.AttrData.MaxHP = 1'000'000;
  const int64_t damage = hero.AttrData.Damage * 4;
  push.Stage = 1;
  constexpr int kRelives = 100;  // some blows take a share of his HP
  for (const ResDef::MapConfig& map : Table<ResDef::MapConfig>()) {
    push.MapID = static_cast<int32_t>(map.MapID);
    // Reckoned from the base damage each time, so the factors of earlier maps do not pile up. The
    // division drops the remainder: a boss of 12'000 HP gives a factor of 3, one below 5'000 a
    // factor of 1.
    hero.AttrData.Damage = damage * (1 + map.BossHp / 5000);
    for (push.RandSeed = 1; push.RandSeed <= kTries; ++push.RandSeed) {
      EXPECT_TRUE(PlayStage(push, {.relives = kRelives}).isWon) << "map " << push.MapID << ", seed " << push.RandSeed;
    }
  }
}

TEST_F(SampleChapters, TheRowsAgreeWithTheMaps) {
  using namespace ResDef;
  for (const ChapterConfig& chapter : Table<ChapterConfig>()) {
    EXPECT_EQ(chapter.StageCount, std::ssize(StagesOf({chapter.ChapterID, chapter.Difficult}))) << chapter.Name;
  }
  for (const LevelBaseConfig& stage : Table<LevelBaseConfig>()) {
    EXPECT_GT(stage.TimeLimit, 0) << stage.LevelID;
    // Find gives null for a stage without a chapter row. Such a stage is excused from the rule on
    // booty, but not from the others.
    const ChapterConfig* chapter = Table<ChapterConfig>().Find(stage.ChapterID, stage.Difficult);
    const bool hasBooty = chapter != nullptr && ChapterType::CHAPTER_TYPE_NORMAL == chapter->ChapterType;
    for (const LevelMapGroupConfig* choice : MapsOf(stage)) {
      SCOPED_TRACE(Format("stage {0}, map {1}", stage.LevelID, choice->MapID));
      const MapConfig& map = *Table<MapConfig>().Get(choice->MapID);
      const auto layout = BattleCore::BattleLevelConfigMgr::Instance().LoadLevelData(map.LevelCfgPath);
      ASSERT_NE(layout, nullptr);
      int bossCount = 0;
      for (const BattleCore::MonsterData& placed : layout->m_Monsters) {
        const MonsterCfg& monster = *Table<MonsterCfg>().Get(placed.m_Id);
        if (!monster.IsBoss) continue;
        ++bossCount;
        // Each boss is held to the one BossHp in the map's row, so two bosses on a map need equal
        // HP.
        EXPECT_EQ(map.BossHp, static_cast<uint32_t>(monster.Hp));
        EXPECT_TRUE(!hasBooty || monster.BootyId[0] != 0) << "boss " << monster.MonsterID;
      }
      EXPECT_EQ(choice->BossCnt, bossCount);
      // Holds in both directions and for each map of the group: a stage of type 2 has a boss
      // wherever it is played, and a stage of another type has none.
      EXPECT_EQ(stage.Type == 2, bossCount > 0);
    }
  }
}

}  // namespace
}  // namespace StandIn
