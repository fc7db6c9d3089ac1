// The two modes that are fought for a score: the secret realm and guard blitz.
#include <cmath>

#include "GameProto/ResDef/GuardBlitzMonsterConfig.h"
#include "GameProto/ResDef/GuardBlitzMonsterLibraryConfig.h"
#include "GameProto/Table.h"
#include "GameProto/net/GuardBlitzMessages.h"
#include "GameProto/net/MiJingMessages.h"
#include "StandIn/level/ChapterFixture.h"
#include "standin/rules/Calendar.h"
#include "standin/services/social/Mail.h"

namespace StandIn {
namespace {

using namespace net;
using testing::ElementsAre;
using testing::SizeIs;

constexpr int kRealmChapter = 105;
constexpr int kBlitzChapter = 108;
constexpr auto kTokens = ResDef::CurrencyType::CURRENCY_JADEITE_TOKEN;

class ScoreModes : public ChapterFixture {
 protected:
  // Runs the command for the role that the fixture begins with. Open repeats it for each account
  // that is opened later.
  ScoreModes() { Gm("startact 51"); }
  void Open(uint64_t seed, const std::string& account) {
    ChapterFixture::Open(seed, account);
    Gm("startact 51");
  }
  // The seed also names the account, so tries with different seeds do not share a role.
  void BecomeLevel(int level, uint64_t seed) {
    Open(seed, Format("role{0}", seed));
    Gm("finchapter 3");
    Grow(level);
  }
  // Without a relive. The client reports the end of such a fight as a stage that was not won.
  CSFinChapterRes Fight(int chapterId, PlayOptions options = {}) {
    // Goes through a whole run in one call: start, one stage played by the pilot, report and end.
    // A lastTick in the options cuts the fight short, and the seconds played are stored for the
    // tests that check how long it lasted.
    EXPECT_EQ(Start(chapterId), "");
    const PlayedStage played = PlayStage(Stage(), options);
    m_playedSeconds = played.seconds;
    EXPECT_EQ(m_role->Refusal(CSLevelFailStageReq{played.claim}), "");
    return End();
  }
  // Writes the record directly, so that a test can begin from known scores without a fight.
  void SetScores(uint32_t best, uint32_t today) {
    Act([=](Player& player) {
      auto& record = player.Kept<CSNotifyGuardBlitzData>();
      record.MaxScore = best;
      record.DailyMaxScore = today;
    });
  }
  const CSNotifyGuardBlitzData& Blitz() { return m_role->Last<CSNotifyGuardBlitzData>(); }
  const CSNotifyPlayerMiJingData& Realm() { return m_role->Last<CSNotifyPlayerMiJingData>(); }
  std::string ClaimTreasury(uint32_t id) { return m_role->Refusal(CSGuardBlitzTreasuryAwardReq{id}); }
  int64_t Tokens() const { return m_role->Player().Balance(kTokens); }
};

// Each at the level that opens it.
TEST_F(ScoreModes, TheRealmLastsLongEnoughForABeginner) {
  constexpr int kTries = 4;
  int score = 0;
  for (int seed = 1; seed <= kTries; ++seed) {
    BecomeLevel(10, seed);
    // The score is judged over four roles together, so one poor fight can be made up by the
    // others. With the integer division, the sum must be at least 1604 to give more than 400. The
    // playing time has to be reached in each fight.
    score += Fight(kRealmChapter, {.manner = Manner::Learns}).MiJingScore;
    EXPECT_GT(m_playedSeconds, 60);
  }
  EXPECT_GT(score / kTries, 400);
}

TEST_F(ScoreModes, ABeginnerHoldsTheLineByRunningToAndFroAndNeverByStandingStill) {
  int wins = 0;
  for (int seed = 1; seed <= 8; ++seed) {
    BecomeLevel(12, seed);
    wins += Fight(kBlitzChapter).IsFinChapter;
    // Standing still must lose with all eight seeds, even with two relives, while the pilot's
    // usual manner may lose three of them.
    EXPECT_EQ(Fight(kBlitzChapter, {.relives = 2, .manner = Manner::StandsStill}).IsFinChapter, 0);
  }
  EXPECT_GE(wins, 5);
}

TEST_F(ScoreModes, HoldingTheLineWinsTheRewardsOfTheDifficultyAndGivingUpOnlyCountsTheScore) {
  Open(1, "veteran");
  EXPECT_EQ(m_role->Refusal(CSGuardBlitzChangeDifficultReq{5}), "历史最高积分达到4500，方可挑战此难度");
  EXPECT_EQ(m_role->Refusal(CSGuardBlitzChangeDifficultReq{6}), "没有这个难度");
  ASSERT_EQ(m_role->Refusal(CSGuardBlitzChangeDifficultReq{1}), "");

  const int64_t before = Tokens();
  // Stopped at tick 600, late enough for a score but too early for a win. The tokens must be as
  // before, since a loss does not pay the reward of the difficulty.
  const CSFinChapterRes lost = Fight(kBlitzChapter, {.lastTick = 20 * 30});
  EXPECT_EQ(Stage().GuardBlitzData.Difficult, 1);
  EXPECT_EQ(lost.IsFinChapter, 0);
  EXPECT_GT(lost.GuardBlitzScore, 0);
  EXPECT_EQ(lost.GuardBlitzDailyMaxScore, 2860);
  EXPECT_EQ(Tokens(), before);

  CSFinChapterRes won;
  for (int tries = 0; tries < 8 && !won.IsFinChapter; ++tries) {  // a foe may slip past the pilot
    // Set back before each try. Otherwise a lost try with a higher score would stay the best, and
    // the score of the win could not equal both maxima below.
    SetScores(100, 100);
    won = Fight(kBlitzChapter);
  }
  EXPECT_EQ(won.IsFinChapter, 1);
  // Six tokens for the one win. The balance was read ahead of the lost fights, so a loss that paid
  // would show here too.
  EXPECT_EQ(Tokens(), before + 6);
  EXPECT_EQ(won.GuardBlitzDailyMaxScore, won.GuardBlitzScore);
  EXPECT_EQ(Blitz().MaxScore, static_cast<uint32_t>(won.GuardBlitzScore));
}

TEST_F(ScoreModes, ScoreAwardsAreTakenOnceADayAloneOrAllTogether) {
  // 1600 points reach awards 1 to 3 but not 4.
  SetScores(1600, 1600);
  EXPECT_EQ(m_role->Refusal(CSGuardBlitzScoreAwardReq{.ID = 4}), "尚未达成领取条件");
  EXPECT_EQ(m_role->Refusal(CSGuardBlitzScoreAwardReq{.ID = 2}), "");
  EXPECT_EQ(m_role->Refusal(CSGuardBlitzScoreAwardReq{.ID = 2}), "奖励已经领取过了");
  EXPECT_EQ(m_role->Refusal(CSGuardBlitzScoreAwardReq{.IsAll = 1}), "");
  // In the order of taking: 2 alone, then 1 and 3 together. The sum of 15 tokens shows that 2 was
  // not paid again.
  EXPECT_THAT(Blitz().ScoreAwardList, ElementsAre(2, 1, 3));
  EXPECT_EQ(Tokens(), 4 + 5 + 6);
  EXPECT_EQ(m_role->Refusal(CSGuardBlitzScoreAwardReq{.IsAll = 1}), "没有可领取的奖励");

  m_role->Try(CSGuardBlitzClickReq{});
  EXPECT_EQ(Blitz().IsClick, 1);
  // The new day clears the day's score, the awards taken and the click, while the best score stays
  // at 1600.
  m_role->Skip(kDay);
  EXPECT_THAT(Blitz().ScoreAwardList, SizeIs(0));
  EXPECT_EQ(Blitz().DailyMaxScore, 0u);
  EXPECT_EQ(Blitz().MaxScore, 1600u);
  EXPECT_EQ(Blitz().IsClick, 0);
}

// That of all its monsters, of which hardly any draw holds less.
double LeastScoreIn(int difficulty) {
  // Treats the monsters of a wave as independent draws by RefreshWeight and adds up their mean and
  // variance over all waves of the difficulty. The result is the mean less three standard
  // deviations. Each wave's library must hold some weight, since the sums are divided by it.
  double score = 0, variance = 0;
  for (const auto& wave : Table<ResDef::GuardBlitzMonsterConfig>()) {
    if (wave.Difficult != difficulty) continue;
    double weight = 0, sum = 0, sumOfSquares = 0;
    for (const auto& monster : Table<ResDef::GuardBlitzMonsterLibraryConfig>()) {
      if (monster.MonsterLibraryID != wave.MonsterLibraryID) continue;
      // Rounded down for each monster before the averaging: a rate of 1.5 and a score of 5 count
      // as 7.
      const double killScore = std::floor(wave.KillScoreRate * monster.KillScore);
      weight += monster.RefreshWeight;
      sum += monster.RefreshWeight * killScore;
      sumOfSquares += monster.RefreshWeight * killScore * killScore;
    }
    // With weights 1 and 3 for kill scores 10 and 20, the mean is 70 / 4 = 17.5 and the variance
    // 1300 / 4 - 306.25 = 18.75. Ten such monsters add 175 to the score and 187.5 to the variance.
    const double usual = sum / weight;
    score += wave.RefreshMoneterNum * usual;
    variance += wave.RefreshMoneterNum * (sumOfSquares / weight - usual * usual);
  }
  return score - 3 * std::sqrt(variance);
}

TEST_F(ScoreModes, WhoFellsAllMonstersOfABlitzOpensTheNextAndInTheHardestEarnsEachAward) {
  const auto& config = m_role->Last<CSNotifyGuardBlitzCfg>();
  // Each difficulty is held against the one before it in the list, so the list must run from the
  // easiest to the hardest; the first has nothing to be held against. After the loop this points
  // to the final entry, by which the awards are measured.
  const CSGuardBlitzDifficultEntry* last = nullptr;
  for (const CSGuardBlitzDifficultEntry& next : config.DifficultList) {
    if (last != nullptr) {
      EXPECT_LT(next.NeedMaxScore, LeastScoreIn(last->Difficult)) << next.Difficult;
    }
    last = &next;
  }
  for (const CSGuardBlitzScoreAwardEntry& award : config.ScoreAwardList) {
    EXPECT_LT(award.NeedDailyMaxScore, LeastScoreIn(last->Difficult)) << award.ID;
  }
}

TEST_F(ScoreModes, TheTreasuryGivesItsSeniorAwardsOncePaidForUntilTheWeekEnds) {
  // Tokens are a threshold and are not spent: 30 suffice for awards 1 and 2 but not for 3, and all
  // 30 are still there after the claims.
  Act([](Player& player) { player.SetBalance(kTokens, 30); });
  EXPECT_EQ(ClaimTreasury(3), "翡翠令不足");
  EXPECT_EQ(ClaimTreasury(1), "");
  // The ordinary part is already taken, so a second claim asks for the senior part, which stays
  // shut until the charge.
  EXPECT_EQ(ClaimTreasury(1), "高级宝库尚未开启");
  Gm("charge 37600");
  EXPECT_EQ(Blitz().IsSeniorTreasury, 1);
  // Award 1 has only its senior part left, while 2 gives both parts in a single claim.
  for (const uint32_t id : {1, 2}) {
    EXPECT_EQ(ClaimTreasury(id), "");
    EXPECT_EQ(ClaimTreasury(id), "奖励已经领取过了");
  }
  EXPECT_EQ(Tokens(), 30);

  // Goes one second past the end of the week. The paid access, the claims and the tokens all end
  // with it.
  m_role->Skip(Blitz().NextWeekTime - m_server->Now() + 1);
  EXPECT_EQ(Blitz().IsSeniorTreasury, 0);
  EXPECT_THAT(Blitz().TreasuryAwardList, SizeIs(0));
  EXPECT_EQ(Tokens(), 0);
}

TEST_F(ScoreModes, TheTreasuryIsSoldForNoLongerThanTheActivityBringsTokens) {
  const uint32_t end = RoundOf(m_role->Player(), ResDef::ActivityType::ACTIVITY_TYPE_SHOUWEISHANJI).endTime;
  // Stops exactly at endTime, which already counts as over, so a charge at that second opens
  // nothing.
  m_role->Skip(int64_t{end} - m_server->Now());
  Gm("charge 37600");
  EXPECT_EQ(Blitz().IsSeniorTreasury, 0);
}

TEST_F(ScoreModes, WhatADayAndAWeekHadEarnedComesByMailOnceTheyAreOver) {
  const auto mailsOf = [this](const char* title) {
    return std::ranges::count(m_role->Player().Kept<Mailbox>().mails, title, &CSMailData::Title);
  };
  Gm("charge 37600");
  // 800 points reach the first two awards, worth 4 and 5 tokens. They are left unclaimed, for the
  // end of the day to deliver.
  SetScores(800, 800);
  m_role->Skip(kDay);
  EXPECT_EQ(mailsOf("镇守山门"), 1);
  EXPECT_EQ(Tokens(), 4 + 5) << "those of the week count at once";
  Act([](Player& player) { player.SetBalance(kTokens, 10); });
  EXPECT_EQ(ClaimTreasury(1), "");
  // 21 and the nine tokens of the coming day's end make 30, so the week must be settled after its
  // last day is paid.
  Act([](Player& player) { player.SetBalance(kTokens, 21); });
  SetScores(800, 800);
  m_role->Skip(kWeek);
  EXPECT_EQ(Tokens(), 0) << "the last day's nine made it thirty";
  m_role->Skip(kWeek);
  EXPECT_EQ(mailsOf("镇守山门"), 1);
  ASSERT_EQ(mailsOf("翡翠宝库"), 1);
  const auto& mails = m_role->Player().Kept<Mailbox>().mails;
  // Award 1 was claimed above, so the mail must hold just what was left. Goods and money are
  // compared whole, which would show anything paid twice.
  const Price left = Rewards::AsPrice(FindIn(mails, &CSMailData::Title, std::string("翡翠宝库"))->AttachData);
  EXPECT_EQ(left.goods, Rewards::AsPrice(Rewards::Parse("历练丹×3")).goods);
  EXPECT_THAT(left.money, ElementsAre(testing::Pair(ResDef::CurrencyType::CURRENCY_DIAMOND, 80)));
}

TEST_F(ScoreModes, TheRealmIsOpenThreeTimesADayAndMailsTheRewardsOfThePlace) {
  Gm("setlevel 10");
  for (uint32_t fight = 1; fight <= 3; ++fight) {
    // The three fights stop at ticks 450, 900 and 1350. A short one may score nothing, and then it
    // must bring no booty either.
    const CSFinChapterRes result = Fight(kRealmChapter, {.lastTick = 30 * 15 * fight});
    EXPECT_EQ(result.BootyAwardList.AwardItem.empty(), result.MiJingScore == 0) << result.MiJingScore;
    // Counts the fights used, from 1 to 3, and not those that remain.
    EXPECT_EQ(Realm().FreeBattleNum, fight);
    EXPECT_GE(Realm().BestScoreHis, static_cast<uint32_t>(result.MiJingScore));
  }
  EXPECT_EQ(Start(kRealmChapter), "今日入境次数已用尽");
  // A score of a million puts him first. The request then brings a new message, because Realm()
  // reads the last one received.
  Act([](Player& player) { player.Kept<CSNotifyPlayerMiJingData>().BestScoreHis = 1'000'000; });
  m_role->Try(CSPlayerMiJingDataReq{});
  EXPECT_EQ(Realm().Ranking, 1);

  const auto mails = [this] { return m_role->Player().Kept<Mailbox>().mails.size(); };
  const size_t before = mails();
  m_role->Skip(kDay);
  EXPECT_EQ(mails(), before + 1);
  EXPECT_EQ(Realm().FreeBattleNum, 0);
  EXPECT_EQ(Realm().BestScoreToday, 0u);
  m_role->Skip(kDay);  // on which he stayed away
  EXPECT_EQ(mails(), before + 1);
}

}  // namespace
}  // namespace StandIn
