// What the stand-in refuses in ranked battles, and what it does while nobody looks.
#include <gmock/gmock.h>

#include "BattleCore/levels/relay/BattleClient.h"
#include "BattleCore/levels/relay/RelayFrameDataSet.h"
#include "GameBase/battle/UdpSocket.h"
#include "GameProto/BattleCore/FrameCmdType.h"
#include "GameProto/net/ChapterMessages.h"
#include "GameProto/net/PvpAwardsMessages.h"
#include "GameProto/net/PvpBattleMessages.h"
#include "Support/GameNative/ServedRole.h"
#include "battlerunner/ContentDriver.h"
#include "standin/BuildSettings.h"
#include "standin/services/modes/pvp/PvpMatches.h"
#include "standin/services/modes/pvp/PvpSeason.h"
#include "standin/services/pet/Fashions.h"
#include "standin/services/relay/ComputerFighters.h"
#include "standin/services/social/Mail.h"
#include "standin/services/social/Ranks.h"

namespace StandIn {
namespace {

using namespace net;

// Fixture for one player, ann, on a server whose clock moves when a test moves it. Members are
// built from top to bottom and destroyed in reverse, so the server exists for as long as ann, who
// refers to it.
struct PvpService : testing::Test {
  const CSPvpNotifyAwardData& Season() const { return ann.Player().Synced<CSPvpNotifyAwardData>(); }
  // Counts a finished battle straight into her data, with no match and no relay, so that a test
  // can reach a score or a division quickly. FightToTheEnd() goes the whole way instead.
  void Fight(int place, int kills = 0) {
    server.Act(ann.Role(), [=](Player& player) { CountPvpBattle(player, {.KillCnt = kills}, place); });
  }
  // The last one. Empty without any.
  std::string SeasonMail() const {
    std::string content;
    for (const CSMailData& mail : ann.Player().Kept<Mailbox>().mails) {
      // Each hit overwrites the one before, so the mail that stands last in the list wins.
      if (mail.Title == "论剑赛季奖励") content = mail.Content;
    }
    return content;
  }
  // Until the battle has begun.
  void Match() {
    // An ASSERT in a helper returns from the helper alone. The calling test runs on after a
    // failure here.
    ASSERT_EQ(ann.Refusal(CSPvpStartMatchReq{}), "");
    // Within these five seconds the match is found; confirming is accepted only for a match that
    // exists.
    ann.Skip(5);
    ASSERT_EQ(ann.Refusal(CSPvpConfirmMatchReq{}), "");
    for (int i = 0; i < 5; ++i) ann.Skip(1);
  }
  // Her client gets ready, and does no more.
  void FightToTheEnd() {
    const CSRoomInfo& room = ann.Last<CSPvpNotifyEnterBattle>().RelayRoomInfo;
    BattleCore::RelayFrameDataSet frames;
    BattleCore::BattleClient line(std::make_unique<TzGame::UdpSocket>());
    line.Connect({.server = room.RelaySvrHost,
                  .port = static_cast<uint16_t>(room.RelaySvrPort),
                  .room = {room.RoomID, room.RoomSeq},
                  .roleId = ann.Player().Id()},
                 frames);
    // Server and client are both driven by hand. Without the step in each turn the server would
    // not work on the connection, and the loop would not end.
    while (!line.IsConnected()) {
      server.Step(0.01);
      line.Update();
    }
    line.SendReadyBattleData(0);
    constexpr double kLongestWaitForOthers = 21;
    constexpr double kLongestBattle = 180;
    // The short step lets the ready message arrive. Then comes the wait for fighters who do not
    // report, and then the battle itself, about 201 seconds in all.
    for (const double seconds : {0.01, kLongestWaitForOthers, kLongestBattle}) server.Step(seconds);
  }

  BattleRunner::ContentDriver driver{ContentFolder(), PackedTableFolder()};
  Server server{ServedRole::Options()};
  ServedRole ann{server, "ann"};
};

TEST_F(PvpService, RewardsAreTakenOnceAndWhenTheyAreEarned) {
  // This one request is sent three times below and gets three answers: not yet earned, granted,
  // already taken.
  const CSPvpGetAwardReq firstBattle{1, 1, 1};
  EXPECT_EQ(ann.Refusal(firstBattle), "尚未达成领取条件");
  EXPECT_EQ(ann.Refusal(CSPvpGetAwardReq{1, 9, 9}), "没有这项奖励");
  EXPECT_EQ(ann.Refusal(CSPvpAllAwardReq{{1, 2, 3}}), "没有可领取的奖励");
  // Five first places with eight kills each, 40 in all, earn more than the one reward, so claiming
  // everything still finds something after it has been taken.
  for (int i = 0; i < 5; ++i) Fight(1, 8);
  EXPECT_EQ(ann.Refusal(firstBattle), "");
  EXPECT_EQ(ann.Refusal(firstBattle), "奖励已经领取过了");
  EXPECT_EQ(ann.Refusal(CSPvpAllAwardReq{{1, 2, 3}}), "");
  EXPECT_EQ(ann.Refusal(CSPvpAllAwardReq{{1, 2, 3}}), "没有可领取的奖励");
}

TEST_F(PvpService, ALowDivisionIsNotLostAndADayAndASeasonEnd) {
  // Three wins leave 1105 points: in the test of the false claim, one last place after them costs
  // 5 and ends at 1100.
  for (int i = 0; i < 3; ++i) Fight(1);
  EXPECT_EQ(Season().DivisionID, 2);
  // Nine last places in a row would go far below 1100 if the division had no floor.
  for (int i = 0; i < 9; ++i) Fight(4);
  EXPECT_EQ(Season().Score, 1100);

  ann.Skip(kDay);
  EXPECT_EQ(Season().DailyBattleNum, 0);
  // The day's count has already gone back to 0; these further 14 days also carry her over the end
  // of the season. The score is not wiped but starts the next season at 1050.
  ann.Skip(14 * kDay);
  EXPECT_EQ(Season().SeasonBattleNum, 0);
  EXPECT_EQ(Season().Score, 1050);
  EXPECT_THAT(SeasonMail(), testing::HasSubstr("名列第"));
}

TEST_F(PvpService, WhatWasEarnedAndNotClaimedComesByMailWhenItsDayOrItsSeasonIsOver) {
  // Adds up the diamonds attached to the mails of this title and expects exactly one such mail at
  // each call. When the sum grows from 40 to 150 there is still one mail, so later rewards have
  // joined the earlier ones in it.
  const auto diamondsInMail = [this] {
    // EXPECT and not ASSERT, because ASSERT returns without a value and would not compile in a
    // lambda that returns a number.
    EXPECT_EQ(std::ranges::count(ann.Player().Kept<Mailbox>().mails, "论剑台", &CSMailData::Title), 1);
    int64_t diamonds = 0;
    for (const CSMailData& mail : ann.Player().Kept<Mailbox>().mails) {
      if (mail.Title != "论剑台") continue;
      diamonds += Rewards::AsPrice(mail.AttachData).money[ResDef::CurrencyType::CURRENCY_DIAMOND];
    }
    return diamonds;
  };
  ann.Skip(kDay);  // into a new season
  // All ten battles fall on one day, and the new season has just begun, so the next day ends the
  // day without ending the season.
  for (int i = 0; i < 10; ++i) Fight(1);
  ASSERT_EQ(Season().BestDivisionID, 3);
  // These two rewards are claimed by hand, so the sums expected below must not contain them.
  ASSERT_EQ(ann.Refusal(CSPvpGetAwardReq{2, 2, 0}), "");
  ASSERT_EQ(ann.Refusal(CSPvpGetAwardReq{1, 1, 3}), "");
  ann.Skip(kDay);
  EXPECT_EQ(diamondsInMail(), 40) << "for the day's five battles";
  // Now the season is over as well: 80 and 30 join the day's 40, which makes 150. The next season
  // passes without a battle and adds nothing.
  ann.Skip(14 * kDay);
  EXPECT_EQ(diamondsInMail(), 40 + 80 + 30) << "for a division and ten battles";
  ann.Skip(14 * kDay);
  EXPECT_EQ(diamondsInMail(), 40 + 80 + 30);
}

TEST_F(PvpService, NobodyIsBelievedWhoClaimsAnotherResult) {
  // Lifts her above the floor of her division, so that a last place can cost something.
  for (int i = 0; i < 3; ++i) Fight(1);
  Match();
  // Her client reports 99 kills for itself. Before the end the claim is refused; afterwards it is
  // answered with the server's own result.
  const CSPvpBattleFinReq claim{{.PlayerData = {{.RoleID = ann.Player().Id(), .KillCnt = 99}}}};
  EXPECT_EQ(ann.Refusal(claim), "这场论剑尚未分出胜负");
  FightToTheEnd();
  const auto result = ann.Ask<CSPvpBattleFinRes>(claim).StatisticResult.PlayerData;
  // The size is asserted first because the next lines read index 3, the last of four places.
  ASSERT_EQ(result.size(), 4u);
  EXPECT_EQ(result[3].RoleID, ann.Player().Id()) << "she has stood still";
  EXPECT_EQ(result[3].ScoreDelta, -5) << "what the place has really cost";
  EXPECT_EQ(Season().Score, 1100);
}

TEST_F(PvpService, WhoLeavesIsLastForTheOthersToo) {
  ServedRole ben{server, "ben"};
  // Ben queues before ann does, so the five seconds in Match() put both into the same match.
  ASSERT_EQ(ben.Refusal(CSPvpStartMatchReq{}), "");
  Match();
  // Match() has already let five seconds pass since ann confirmed. Ben's answer is still accepted,
  // and the second that follows lets the battle begin.
  ASSERT_EQ(ben.Refusal(CSPvpConfirmMatchReq{}), "");
  ann.Skip(1);
  ASSERT_EQ(ann.Refusal(CSPvpBattleLeaveReq{}), "");
  // Ann has left, yet her client still connects and reports ready. Ben's never does, which is why
  // the fight alone would put him last.
  FightToTheEnd();
  // In the fight itself ben comes last.
  const auto result = ben.Ask<CSPvpBattleFinRes>(CSPvpBattleFinReq{}).StatisticResult.PlayerData;
  ASSERT_EQ(result.size(), 4u);
  // Compares two truths for each fighter: rank 4 must belong to ann, and to nobody else.
  for (const auto& fighter : result) EXPECT_EQ(fighter.Rank == 4, fighter.RoleID == ann.Player().Id());
}

TEST_F(PvpService, WhoGivesUpAMatchThatIsOverHasNotLeftIt) {
  Match();
  FightToTheEnd();
  // Leaving is accepted but changes nothing: the battle counts once, and the next match can start
  // at once, without the punishment for those who desert.
  EXPECT_EQ(ann.Refusal(CSPvpBattleLeaveReq{}), "");
  EXPECT_EQ(Season().SeasonBattleNum, 1);
  EXPECT_EQ(ann.Refusal(CSPvpStartMatchReq{}), "") << "she is not punished";
}

TEST_F(PvpService, ABattleThatOutlastsItsSeasonTellsTheNewScore) {
  for (int i = 0; i < 10; ++i) Fight(1);
  Match();
  const int before = Season().Score;
  // Stands for a season that ends during the battle: the score drops to 1100 behind the back of
  // the running match.
  server.Act(ann.Role(), [](Player& player) { player.Synced<CSPvpNotifyAwardData>().Score = 1100; });
  FightToTheEnd();
  const auto result = ann.Ask<CSPvpBattleFinRes>(CSPvpBattleFinReq{}).StatisticResult.PlayerData;
  const auto* own = FindIn(result, &PvpBattlePlayerStatisticData::RoleID, ann.Player().Id());
  // The change told must lead from the score she had when the match began to the one she has now.
  // The bare price of her place would not add up.
  EXPECT_EQ(before + own->ScoreDelta, Season().Score);
}

TEST_F(PvpService, OneMatchAfterTheOtherBringsOtherOpponents) {
  std::set<uint64_t> met;
  for (int match = 0; match < 3; ++match) {
    ASSERT_EQ(ann.Refusal(CSPvpStartMatchReq{}), "");
    ann.Skip(5);
    std::set<uint64_t> fighters;
    for (const auto& fighter : ann.Last<CSPvpNotifyMatchSucc>().TeamData.PlayerData) {
      fighters.insert(fighter.PlayerData.RoleBaseShowData.RoleID);
    }
    EXPECT_EQ(fighters.size(), 4u);
    // merge() moves the new ids out of the match's own set, so that set has to be counted before.
    met.merge(fighters);
    ASSERT_EQ(ann.Refusal(CSPvpCancelMatchReq{}), "");
  }
  // Ann is in each match. The same three opponents each time would leave 4 ids, three wholly
  // different sets 10; at least 7 are demanded.
  EXPECT_GT(met.size(), 6u);
}

TEST_F(PvpService, TheComputersFightersAreAsStrongAsThePlayerAndGrowInTheBattle) {
  server.RunGm(ann.Role(), "setlevel 45");
  Match();
  const auto& match = ann.Last<CSPvpNotifyEnterBattle>();
  std::vector<uint64_t> opponents;
  for (const MatchPlayerData& fighter : match.PlayerData) {
    // The first fighter serves as the measure, so the four must have equal health whichever of
    // them is ann.
    EXPECT_EQ(fighter.BattlePlayData.AttrData.MaxHP, match.PlayerData[0].BattlePlayData.AttrData.MaxHP);
    if (fighter.RoleBaseShowData.RoleID != ann.Player().Id()) opponents.push_back(fighter.RoleBaseShowData.RoleID);
  }

  // Plays the computer's fighters without a server or a relay, from the record of the match alone.
  ComputerFighters fighters(PvpRecordOf(match), opponents, 0);
  std::set<uint8_t> commands;
  // 1800 frames, numbered from 1. Each frame starts empty and Play() adds the commands of that
  // tick; only the kinds of command are collected.
  for (uint32_t tick = 1; tick <= 60 * 30; ++tick) {
    BattleCore::CSRelaySyncOneFrameData frame = {.FrameID = tick};
    fighters.Play(frame);
    for (const auto& player : frame.PlayerFrameData) {
      for (const BattleCore::BattleFrameCmd& cmd : player.FrameCmdData) commands.insert(cmd.Type);
    }
  }
  using enum BattleCore::FrameCmdType;
  EXPECT_TRUE(commands.contains(static_cast<uint8_t>(FRAME_CMD_SELECT_RANDOM_SKILL)));
  EXPECT_TRUE(commands.contains(static_cast<uint8_t>(FRAME_CMD_SKILL))) << "a move that he has picked up";
}

TEST_F(PvpService, TheComputersRolesAlsoBeginEachSeasonAnewAndArePlacedByTheirLastScore) {
  for (int i = 0; i < 30; ++i) Fight(1);
  std::vector<int> bestOfOthers;
  // One sample a day for 14 days, so the change of season is among them wherever it falls. The
  // lowest best score shows the new start, the highest how far the others climb.
  for (int day = 0; day < 14; ++day) {
    ann.Skip(kDay);
    bestOfOthers.push_back(RankList(ann.Player(), CSRankIDCommonList::RANKID_PVP_SCORE).front().score[0]);
  }
  EXPECT_LT(std::ranges::min(bestOfOthers), 1800);
  EXPECT_GT(std::ranges::max(bestOfOthers), 2900);
  // The comma is part of the searched text: without it, places such as 10 or 12 would be taken for
  // the first place too.
  EXPECT_THAT(SeasonMail(),
              testing::AllOf(testing::HasSubstr("名列第"), testing::Not(testing::HasSubstr("名列第 1，"))));
}

TEST_F(PvpService, WhoEndsASeasonFirstIsTheChampion) {
  for (int i = 0; i < 70; ++i) Fight(1);
  EXPECT_EQ(Season().DivisionID, 7);
  server.RunGm(ann.Role(), "openfunc 101");
  ann.Skip(14 * kDay);
  const auto& zone = ann.Last<CSPvpNotifyAreaInfo>();
  // The champion is announced, her world stands in the list exactly once, and the fashion, which
  // nothing in this test gives her directly, is hers.
  EXPECT_EQ(zone.WuliZhiZunPlayer.BaseData.RoleID, ann.Player().Id());
  EXPECT_EQ(std::ranges::count(zone.WorldList, ann.Player().Base().WorldID, &CSPvpWorldInfoEntry::WorldID), 1);
  EXPECT_NE(FindIn(ann.Player().Data().FashionData.FashionList, &CSFashionEntry::FashionID, 23006), nullptr);
}

TEST_F(PvpService, MatchingAndOtherFightsExcludeEachOther) {
  EXPECT_EQ(ann.Refusal(CSPvpBattleFinReq{}), "没有进行中的论剑");
  EXPECT_EQ(ann.Refusal(CSContinuePvpBattleReq{}), "这场论剑已经结束");
  ASSERT_EQ(ann.Refusal(CSPvpStartMatchReq{}), "");
  // The same chapter is refused while she waits for a match and granted once she has cancelled.
  // After that the exclusion works the other way round.
  EXPECT_EQ(ann.Refusal(CSStartChapterReq{{1, 1}}), "论剑期间无法挑战章节");
  EXPECT_EQ(ann.Refusal(CSPvpCancelMatchReq{}), "");
  EXPECT_EQ(ann.Refusal(CSStartChapterReq{{1, 1}}), "");
  EXPECT_EQ(ann.Refusal(CSPvpStartMatchReq{}), "你正在队伍或战斗中，暂时无法论剑");
}

TEST_F(PvpService, AClientThatWasKilledHasStoppedMatching) {
  // This role is a temporary and is gone at the end of the statement, without having cancelled.
  // Its place in the queue has to go with it.
  ASSERT_EQ(ServedRole(server, "ben").Refusal(CSPvpStartMatchReq{}), "");
  ServedRole again{server, "ben"};
  // Twice the five seconds in which other tests get their match.
  again.Skip(10);
  EXPECT_THAT(again.TakeCommands({CSPvpNotifyMatchSucc::kCmd}), testing::IsEmpty());
  EXPECT_EQ(again.Refusal(CSStartChapterReq{{1, 1}}), "");
}

TEST_F(PvpService, AMatchThatSomebodyDoesNotConfirmSetsTheOthersFree) {
  ServedRole ben{server, "ben"};
  for (ServedRole* role : {&ann, &ben}) ASSERT_EQ(role->Refusal(CSPvpStartMatchReq{}), "");
  ann.Skip(5);
  EXPECT_EQ(ann.Last<CSPvpNotifyMatchSucc>().TeamData.PlayerData.size(), 4u);
  EXPECT_EQ(ann.Refusal(CSPvpConfirmMatchReq{}), "");
  // Long enough for the time to confirm to run out. Ann, who confirmed, is back in the queue with
  // status 1; ben, who did not, is out of it with 0.
  ann.Skip(20);
  EXPECT_EQ(ann.Last<CSNotifyMatchPlayerStatus>().Status, 1) << "she waits on";
  EXPECT_EQ(ben.Last<CSNotifyMatchPlayerStatus>().Status, 0);
}

TEST_F(PvpService, ABattleLeftOpenIsOfferedAgainAfterALoginAndCostsHimWhoGivesItUp) {
  Match();
  // A copy, to be compared with what the second login is told.
  const CSRoomInfo room = ann.Last<CSPvpNotifyEnterBattle>().RelayRoomInfo;
  ServedRole again{server, "ann"};
  again.Skip(2);
  EXPECT_NO_THROW(again.Last<CSNotifyUnfinishPvpBattleData>());
  EXPECT_EQ(again.Refusal(CSContinuePvpBattleReq{}), "");
  EXPECT_EQ(again.Last<CSPvpNotifyEnterBattle>().RelayRoomInfo.RoomID, room.RoomID);

  EXPECT_EQ(again.Refusal(CSPvpBattleLeaveReq{}), "");
  EXPECT_EQ(again.Last<CSPvpNotifyStatisticData>().HisBattleDataList[0].Rank, 4);
  // The punishment is told inside a regular answer and not as a refusal, hence Ask and not
  // Refusal. After 61 seconds it is over.
  EXPECT_EQ(again.Ask<CSPvpStartMatchRes>(CSPvpStartMatchReq{}).Result.Ret, PvpStartMatchResult::kPunished);
  again.Skip(61);
  EXPECT_EQ(again.Refusal(CSPvpStartMatchReq{}), "");
}

TEST_F(PvpService, RelivingAtOnceCostsMoreEachTime) {
  EXPECT_EQ(ann.Refusal(CSPvpReliveReq{}), "没有进行中的论剑");
  Match();
  ann.Give("元宝×100");
  // Read after the gift, so that the difference is the price of the two revivals together: 30.
  const int64_t before = ann.Player().Balance(ResDef::CurrencyType::CURRENCY_DIAMOND);
  for (int i = 0; i < 2; ++i) EXPECT_EQ(ann.Refusal(CSPvpReliveReq{}), "");
  EXPECT_EQ(ann.Player().Balance(ResDef::CurrencyType::CURRENCY_DIAMOND), before - 30);
}

}  // namespace
}  // namespace StandIn
