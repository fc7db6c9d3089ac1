// What counts for achievements, and what is refused when a client does not check.
#include <gmock/gmock.h>

#include "GameProto/ResDef/AchieveBaseConfig.h"
#include "GameProto/ResDef/LevelDifficultType.h"
#include "GameProto/ResDef/LongHunLvUpConfig.h"
#include "GameProto/ResDef/MenPaiWuXueConfig.h"
#include "GameProto/ResDef/WuXueLevelUpConfig.h"
#include "GameProto/net/SignInMessages.h"
#include "Support/GameNative/ServedRole.h"
#include "standin/services/equip/LongHun.h"
#include "standin/services/level/ChapterMode.h"

namespace StandIn {
namespace {

using enum ResDef::LevelDifficultType;

constexpr uint32_t kPetAchievement = 40020;  // waits for the second chapter

struct AchieveService : testing::Test {
  // By the names of the achievements, which tell the deed.
  std::vector<std::string> ChangedBy(const std::function<void(Player&)>& work) {
    // The names come from the last notification that the role got, so the work has to cause one.
    server.Act(role.Role(), work);
    std::vector<std::string> names;
    for (const net::CSAchieveEntry& entry : role.Last<net::CSAchieveNotifyRes>().ArrAchieve) {
      names.push_back(Table<ResDef::AchieveBaseConfig>().Get(entry.AchieveID)->Name);
    }
    return names;
  }

  // Must stand before the role, which is built on it and has to go first.
  Server server{ServedRole::Options()};
  ServedRole role{server};
};

TEST_F(AchieveService, AWonChapterCountsByItsDifficultyAndItsTeam) {
  using testing::Each;
  using testing::HasSubstr;
  const auto end = [this](auto difficulty, int fighters, bool isWon = true) {
    // Copies the arguments, since the returned function runs after this call has ended.
    return [=, this](Player& player) {
      net::CSFinChapterRes result = {.Chapter = {2, static_cast<int32_t>(difficulty)}, .IsFinChapter = isWon};
      // The number of entries makes the team, so the player's own id may repeat: two entries are a
      // team of two.
      for (int i = 0; i < fighters; ++i) result.PlayerStatDataList.push_back({.RoleID = player.Id()});
      OnChapterEnded.Run(server, player, result);
    };
  };
  // The size is checked along with the names, because Each also holds for an empty list.
  EXPECT_THAT(ChangedBy(end(DifficultElite, 1)), testing::AllOf(testing::SizeIs(5), Each(HasSubstr("精英"))));
  EXPECT_THAT(ChangedBy(end(DifficultHell, 1)), testing::AllOf(testing::SizeIs(4), Each(HasSubstr("炼狱"))));
  EXPECT_THAT(ChangedBy(end(DifficultNormal, 2)), testing::AllOf(testing::SizeIs(3), Each(HasSubstr("组队"))));
  // Clears what the won chapters have sent, so that anything found afterwards comes from the lost
  // one.
  role.TakeCommands();
  server.Act(role.Role(), end(DifficultElite, 2, /*isWon=*/false));
  EXPECT_THAT(role.TakeCommands(), testing::IsEmpty());
}

TEST_F(AchieveService, RefusesWhatIsNotReadyOrLocked) {
  EXPECT_EQ(role.Refusal(net::CSDrawnAchieveAwardReq{1}), "没有这项成就");
  EXPECT_EQ(role.Refusal(net::CSDrawnAchieveAwardReq{40005}), "尚未达成领取条件");
  // The deed is reported, yet the achievement still waits for its chapter, so the lock is the
  // reason given. Claiming everything at once finds nothing either.
  server.Act(role.Role(), [](Player& player) { player.Did({"petRaised", 5}); });
  EXPECT_EQ(role.Refusal(net::CSDrawnAchieveAwardReq{kPetAchievement}), "这项成就尚未解锁");
  EXPECT_EQ(role.Refusal(net::CSAchieveAllAwardReq{}), "没有可领取的奖励");
}

TEST_F(AchieveService, NoneAsksForMoreLevelsThanThereAre) {
  constexpr int32_t kRaisedArts = 9;
  constexpr int32_t kRaisedSoul = 21;
  constexpr uint32_t kSect = 1;  // nobody need leave his own
  // Level 1 is where an art starts, so only rows above it are raises. An art that belongs to no
  // sect counts for everybody, one of a sect only if it is the chosen sect's.
  const auto isRaised = [](const auto& level) {
    const auto sects = Table<ResDef::MenPaiWuXueConfig>().Where(&ResDef::MenPaiWuXueConfig::WuXueID, level.ID);
    return level.Level > 1 && (sects.empty() || sects.front()->MenPaiID == kSect);
  };
  // The most that a player can reach for each deed. The soul's first row is its start, so ten rows
  // would allow nine raises.
  const std::map<int32_t, int64_t> mostByDeed = {
      {kRaisedArts, std::ranges::count_if(Table<ResDef::WuXueLevelUpConfig>().All(), isRaised)},
      {kRaisedSoul, std::ssize(Table<ResDef::LongHunLvUpConfig>().All()) - 1}};
  for (const ResDef::AchieveBaseConfig& row : Table<ResDef::AchieveBaseConfig>()) {
    const auto most = mostByDeed.find(row.Behavior.Type);
    // Deeds without an entry have no limit to compare with.
    if (most != mostByDeed.end()) {
      EXPECT_LE(row.MaxProgress, most->second) << row.Name;
    }
  }
}

TEST_F(AchieveService, WhoHasRaisedTheSoulToItsTopIsNotGivenWhatOnlyItsLevelsTake) {
  constexpr uint32_t kTopOfSoul = 40036;
  const Table<ResDef::LongHunLvUpConfig> levels;
  for (const char* line : {"finchapter 1", "finchapter 2"}) server.RunGm(role.Role(), line);
  // Sets the level directly and reports the raises that lead there, one fewer than the rows, so
  // that the soul and the count for its achievement agree.
  server.Act(role.Role(), [&](Player& player) {
    player.Kept<LongHun::Soul>().level = levels.All().back().LongHunLv;
    player.Did({LongHun::kRaisedSoul, std::ssize(levels.All()) - 1});
  });
  std::vector<int64_t> takenByLevels;
  for (const ResDef::LongHunLvUpConfig& level : levels) {
    // An id of 0 means that the level takes no item, and it must not enter the list.
    if (level.NeedItemID != 0) takenByLevels.push_back(level.NeedItemID);
  }
  // At the top none of these items is of use any more, which is the condition for the reward below
  // to leave them out.
  EXPECT_THAT(role.Player().UsefulOf(takenByLevels), testing::IsEmpty());
  const auto answer = role.Ask<net::CSDrawnAchieveAwardRes>(net::CSDrawnAchieveAwardReq{kTopOfSoul});
  // Without this the loop would pass on an empty reward.
  EXPECT_FALSE(answer.BootyList.AwardItem.empty());
  for (const net::CSBootyAwardItem& reward : answer.BootyList.AwardItem) {
    EXPECT_THAT(takenByLevels, testing::Not(testing::Contains(reward.AwardItemID)));
  }
}

}  // namespace
}  // namespace StandIn
