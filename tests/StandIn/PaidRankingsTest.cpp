// Several roles live on one server and are paid for their places.
#include <gmock/gmock.h>

#include "GameProto/ResDef/PvpDivisionConfig.h"
#include "GameProto/ResDef/WorldBossRankBootyConfig.h"
#include "GameProto/ResDef/XyRankBootyConfig.h"
#include "GameProto/net/MiJingMessages.h"
#include "GameProto/net/PvpAwardsMessages.h"
#include "GameProto/net/PvpBattleMessages.h"
#include "GameProto/net/WorldBossMessages.h"
#include "Support/GameNative/ServedRole.h"
#include "standin/Players.h"
#include "standin/rules/Calendar.h"
#include "standin/services/level/ChapterProgress.h"
#include "standin/services/modes/pvp/PvpSeason.h"
#include "standin/services/social/AmountRanks.h"
#include "standin/services/social/Mail.h"
#include "standin/services/social/Ranks.h"

namespace StandIn {
namespace {

using enum net::CSRankIDCommonList;
using Kind = net::CSRankIDCommonList;

constexpr int kDaysOfSeason = 14;

// A mail's text, and how many things it holds.
using Payment = std::pair<std::string, int>;

int CountIn(const RewardList& rewards) {
  int sum = 0;
  for (const net::CSBootyAwardItem& item : rewards.AwardItem) sum += item.AwardItemCnt;
  return sum;
}

template <class Band>
int BootyFor(int place) {
  Dice dice(1);
  const auto band = std::ranges::find_if(Table<Band>().All(), [=](const Band& each) { return place <= each.RankMax; });
  return CountIn(Rewards::Roll(band->BootyID, 1, dice));
}

class PaidRankings : public testing::Test {
 protected:
  // He comes for a moment, does a little of all that is ranked, and leaves.
  void Visit(const std::string& name) {
    ServedRole role(m_server, name);
    m_visitors.insert(&role.Role());
    m_server.Act(role.Role(), [&](Player& player) {
      player.Synced<net::CSNotifyPlayerWorldBossData>().TotalDamage = m_luck.Between(10, 400'000);
      RecordProgress(player, {102, 1}, m_luck.Between(5, 30));
      auto& realm = player.Kept<net::CSNotifyPlayerMiJingData>();
      ++realm.FreeBattleNum;
      realm.BestScoreHis = std::max<uint32_t>(realm.BestScoreHis, m_luck.Between(1, 90'000));
      const int spent = m_luck.Between(500, 9000);
      player.Grant(ResDef::CurrencyType::CURRENCY_DIAMOND, spent);
      player.Pay(ResDef::CurrencyType::CURRENCY_DIAMOND, spent);
      for (int i = 0; i < 12; ++i) CountPvpBattle(player, {}, m_luck.Between(1, 100) < 90 ? 1 : 4);
    });
  }

  Player Anybody() { return {m_server, m_server.State<Players>().Roles().front()}; }

  void Expect(Kind kind, const std::function<Payment(const Player&, int place)>& payment) {
    int place = 0;
    for (const RankedRole& ranked : RankList(Anybody(), kind)) {
      ++place;
      if (!ranked.role->isComputer) m_expected[ranked.role].insert(payment({m_server, *ranked.role}, place));
    }
  }

  // By the lists as everybody sees them in the last second of the day.
  void ExpectTodaysPayments() {
    const int today = DayOf(m_server.Now());
    const auto [month, day] = DateOf(today);
    Expect(RANKID_WORLD_BOSS, [=](const Player&, int place) {
      return Payment(Format("{0}月{1}日诛魔，少侠名列第{2}。论功行赏，请查收。", month, day, place),
                     BootyFor<ResDef::WorldBossRankBootyConfig>(place));
    });
    Expect(RANKID_PLAYER_XY, [=](const Player&, int place) {
      return Payment(
          Format("{0}月{1}日一战，少侠位列守城榜第 {2} 名。城中父老备下薄礼，望少侠笑纳。", month, day, place),
          BootyFor<ResDef::XyRankBootyConfig>(place));
    });
    Expect(RANKID_PLAYER_MIJING, [=, this](const Player& player, int place) {
      if (!m_visitors.contains(&player.GetRole())) return Payment();  // his old score keeps its place, unpaid
      const auto bands = *SyncedMessage(player, net::CSMiJingRankAwardConfigNotify::kCmd);
      for (const auto& band : bands.Body.Get<net::CSMiJingRankAwardConfigNotify>().ConfigList) {
        if (place > band.MaxRank) continue;
        return Payment(Format("{0}月{1}日秘境一行，少侠位列秘境榜第{2}名。薄礼奉上，聊表敬意。", month, day, place),
                       CountIn(band.BootyAwardList));
      }
      return Payment();
    });
    if ((today + 1) % kDaysOfSeason == 0) ExpectTheSeasonsPayments(month, day);
    const Round round = RoundOf(Anybody(), ResDef::ActivityType::ACTIVITY_TYPE_CONSUM_RANK);
    if (round.isOpen && round.endTime == StartOfDay(today + 1)) ExpectTheSpendersPayments(month, day);
    m_visitors.clear();
  }

  // Each is paid for the division that he was shown to the last.
  void ExpectTheSeasonsPayments(int month, int day) {
    int champions = 0;
    Expect(RANKID_PVP_SCORE, [&](const Player& player, int place) {
      const int division = player.Synced<net::CSPvpNotifyAwardData>().DivisionID;
      const auto& row = *Table<ResDef::PvpDivisionConfig>().Find(division);
      champions += row.MaxRank == 1;
      const auto awards = *SyncedMessage(player, net::CSPvpNotifyAwardCfg::kCmd);
      const auto& award = *FindIn(awards.Body.Get<net::CSPvpNotifyAwardCfg>().SeasonDivisionCfgList,
                                  &net::CSPvpAwardDivisionCfgEntry::DivisionID, division);
      return Payment(Format("论剑赛季于{0}月{1}日落幕，少侠名列第 {2}，位居「{3}」。特奉薄礼，以贺佳绩。", month, day,
                            place, row.Name),
                     CountIn(award.BootyAwardList));
    });
    m_champions.push_back(champions);
  }

  // A place is vacant while nobody has its minimum.
  void ExpectTheSpendersPayments(int month, int day) {
    int place = 0;
    for (const RankedRole& ranked : RankList(Anybody(), RANKID_PLAYER_CONSUME_ACT)) {
      ++place;
      for (const PlaceBand& band : BandsOf(RANKID_PLAYER_CONSUME_ACT)) {
        if (ranked.score[0] < band.minimum) place = std::max(place, band.worst + 1);
        if (place > band.worst || ranked.role->isComputer) continue;
        m_expected[ranked.role].insert(
            {Format("{0}于{1}月{2}日落幕，少侠名列第 {3}。特备厚礼，敬请笑纳。", "消费榜", month, day, place),
             CountIn(band.rewards)});
        break;
      }
    }
  }

  Server m_server{ServedRole::Options()};
  Dice m_luck{7};
  std::set<const Role*> m_visitors;
  std::map<const Role*, std::multiset<Payment>> m_expected;
  std::vector<int> m_champions;  // of each season
};

TEST_F(PaidRankings, InAMonthEverybodyIsToldAndPaidByTheSameLists) {
  const std::vector<std::string> names = {"ann", "ben", "cat", "dan", "eve"};
  for (int day = 0; day < 30; ++day) {
    // The first comes daily and the last every fifth day, and another each day is the first to come.
    for (size_t i = 0; i < names.size(); ++i) {
      const size_t who = (i + day) % names.size();
      if (day % (who + 1) == 0) Visit(names[who]);
    }
    ExpectTodaysPayments();
    m_server.Skip(kDay);
  }
  EXPECT_THAT(m_champions, testing::ElementsAre(0, 1, 1));

  const std::set<std::string> titles = {"诛魔榜奖励", "守城战功", "秘境排名奖励", "论剑赛季奖励", "消费榜奖励"};
  for (const std::string& name : names) {
    ServedRole role(m_server, name);
    std::multiset<Payment> paid;
    for (const net::CSMailData& mail : role.Player().Kept<Mailbox>().mails) {
      if (titles.contains(mail.Title)) paid.insert({mail.Content, CountIn(mail.AttachData)});
    }
    m_expected[&role.Role()].erase(Payment());
    EXPECT_EQ(paid, m_expected[&role.Role()]) << name;
  }
}

}  // namespace
}  // namespace StandIn
