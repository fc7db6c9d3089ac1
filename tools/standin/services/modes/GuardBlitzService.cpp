// Guard blitz: its difficulties, the awards for the day's best score, and the treasury that a week's tokens open.
#include "GameProto/net/GuardBlitzMessages.h"
#include "GameProto/net/PaidGoodsType.h"
#include "standin/Service.h"
#include "standin/rules/Calendar.h"
#include "standin/rules/Thresholds.h"
#include "standin/services/level/ChapterMode.h"
#include "standin/services/shop/Charge.h"
#include "standin/services/social/Mail.h"
#include "standin/services/social/Ranks.h"

namespace StandIn {
namespace {

using BlitzConfig = net::CSNotifyGuardBlitzCfg;
using BlitzRecord = net::CSNotifyGuardBlitzData;

constexpr auto kBlitz = ResDef::ActivityType::ACTIVITY_TYPE_SHOUWEISHANJI;
constexpr auto kBlitzToken = ResDef::CurrencyType::CURRENCY_JADEITE_TOKEN;

const DataFile<BlitzConfig> kBlitzConfig("guardblitz/guardBlitz");
const DataFile<BlitzRecord> kVeteransBlitz("guardblitz/veteran");

const net::CSGuardBlitzDifficultEntry& DifficultyRow(int32_t difficulty) {
  return Require(FindIn(kBlitzConfig->DifficultList, &net::CSGuardBlitzDifficultEntry::Difficult, difficulty),
                 "没有这个难度");
}

void ChooseDifficulty(Player& player, const net::CSGuardBlitzChangeDifficultReq& request) {
  RequireOpen(player, kBlitz);
  auto& record = player.Kept<BlitzRecord>();
  // An unknown difficulty is refused here, before the score is looked at. A score equal to the one
  // needed is enough.
  const uint32_t needed = DifficultyRow(request.Difficult).NeedMaxScore;
  Require(record.MaxScore >= needed, Format("历史最高积分达到{0}，方可挑战此难度", needed));
  record.Difficult = request.Difficult;
}

struct GuardBlitzMode : ChapterMode {
  void Admit(Player& player, const ResDef::ChapterConfig&) const override { RequireOpen(player, kBlitz); }

  void PrepareStage(Player& player, net::CSLevelNotifyEnterStage& push) const override {
    push.HasGuardBlitzData = 1;
    // A role who has chosen nothing has 0 here and plays difficulty 1. The figure travels in the
    // push, and Finish reads it back from there, so a new choice during the run doesn't change the
    // award.
    push.GuardBlitzData.Difficult = std::max(player.Kept<BlitzRecord>().Difficult, 1);
  }

  void OnStageWon(Player&, net::CSLevelFinStageRes&) const override {}

  // The client reports no win: who still stands when the time is up has held the line.
  void Finish(Player& player, net::CSFinChapterRes& result) const override {
    const ChapterRun& run = player.Kept<ChapterRun>();
    auto& record = player.Kept<BlitzRecord>();
    // The score counts whether or not the line was held; the booty below needs both the full time
    // and some HP left.
    const auto score = static_cast<uint32_t>(result.GuardBlitzScore);
    record.MaxScore = std::max(record.MaxScore, score);
    record.DailyMaxScore = std::max(record.DailyMaxScore, score);
    result.GuardBlitzDailyMaxScore = static_cast<int32_t>(record.DailyMaxScore);
    result.IsFinChapter = run.fightSeconds >= run.StageRow().TimeLimit && run.lastResult.HP > 0;
    const int32_t difficulty = run.open.push.GuardBlitzData.Difficult;
    if (result.IsFinChapter) Rewards::Add(result.BootyAwardList, DifficultyRow(difficulty).BootyList);
  }
};

ClaimState ScoreAwardState(const BlitzRecord& record, const net::CSGuardBlitzScoreAwardEntry& award) {
  // Taken comes first, for the day's score stays high after a claim and would make the award Ready
  // again.
  if (std::ranges::count(record.ScoreAwardList, award.ID) > 0) return ClaimState::Taken;
  return record.DailyMaxScore >= award.NeedDailyMaxScore ? ClaimState::Ready : ClaimState::Open;
}

net::CSGuardBlitzScoreAwardRes ClaimScoreAward(Player& player, const net::CSGuardBlitzScoreAwardReq& request) {
  auto& record = player.Kept<BlitzRecord>();
  RewardList rewards;
  for (const net::CSGuardBlitzScoreAwardEntry& award : kBlitzConfig->ScoreAwardList) {
    const ClaimState state = ScoreAwardState(record, award);
    // Asked for all, it passes over whatever isn't Ready. Asked for one, it passes over the others
    // and lets RequireReady refuse that one by its state. An ID that fits no award leaves
    // `rewards` empty and is refused after the loop.
    if (request.IsAll ? state != ClaimState::Ready : award.ID != request.ID) continue;
    RequireReady(state);
    record.ScoreAwardList.push_back(award.ID);
    Rewards::Add(rewards, award.BootyList);
  }
  Require(!rewards.AwardItem.empty(), "没有可领取的奖励");
  return {.BootyAwardList = player.Grant(rewards)};
}

// Of an entry whose tokens he holds.
RewardList TreasuryLeft(const BlitzRecord& record, const net::CSGuardBlitzTreasuryAwardEntry& award) {
  // An entry in the record means that the free part is taken, and its `IsSenior` that the senior
  // part is too. Whoever took the free part and buys the senior treasury later is thus due the
  // senior part alone.
  const auto* taken = FindIn(record.TreasuryAwardList, &net::CSGuardBlitzTreasuryEntry::ID, award.ID);
  RewardList rewards;
  if (taken == nullptr) Rewards::Add(rewards, award.FreeBootyList);
  const bool isSeniorTaken = taken != nullptr && taken->IsSenior;
  if (record.IsSeniorTreasury && !isSeniorTaken) Rewards::Add(rewards, award.SeniorBootyList);
  return rewards;
}

// One request takes whatever of an entry is due.
net::CSGuardBlitzTreasuryAwardRes ClaimTreasury(Player& player, const net::CSGuardBlitzTreasuryAwardReq& request) {
  const auto& award = Require(
      FindIn(kBlitzConfig->TreasuryAwardList, &net::CSGuardBlitzTreasuryAwardEntry::ID, request.ID), "没有这份奖励");
  // Tokens are a threshold and aren't spent here: 68 of them open each entry that needs 68 or
  // fewer.
  Require(player.Balance(kBlitzToken) >= award.NeedToken, "翡翠令不足");
  auto& record = player.Kept<BlitzRecord>();
  // Must come before FindOrAdd, which may add an entry for this award; TreasuryLeft would take
  // that for a claimed free part.
  const RewardList rewards = TreasuryLeft(record, award);
  net::CSGuardBlitzTreasuryEntry& taken =
      FindOrAdd(record.TreasuryAwardList, &net::CSGuardBlitzTreasuryEntry::ID, award.ID);
  Require(!rewards.AwardItem.empty(), taken.IsSenior ? "奖励已经领取过了" : "高级宝库尚未开启");
  // While the senior treasury is closed this stays 0, so the senior part can still be claimed once
  // it opens.
  taken.IsSenior = record.IsSeniorTreasury;
  return {.BootyAwardList = player.Grant(rewards)};
}

void StartBlitzDay(Player& player) {
  auto& record = player.Kept<BlitzRecord>();
  RewardList unclaimed;
  // Collected before the day's score is cleared, as ScoreAwardState judges by it.
  for (const net::CSGuardBlitzScoreAwardEntry& award : kBlitzConfig->ScoreAwardList) {
    if (ScoreAwardState(record, award) == ClaimState::Ready) Rewards::Add(unclaimed, award.BootyList);
  }
  // Its tokens are for the treasury of this week, and can't be saved up in mails.
  player.Grant(kBlitzToken, Rewards::AsPrice(unclaimed).money[kBlitzToken]);
  // These tokens have just been granted to his balance, so leaving them in the list would give
  // them twice.
  EraseIf(unclaimed.AwardItem, [](const net::CSBootyAwardItem& award) {
    return award.AwardItemType == ResDef::BootyItemType::BOOTY_ITEM_TYPE_JADEITE_TOKEN;
  });
  SendLeftovers(player, "镇守山门", unclaimed);
  // The best score of all time, the difficulty and the treasury outlast the day.
  record.DailyMaxScore = record.IsClick = 0;
  record.ScoreAwardList.clear();
}

void StartBlitzWeek(Player& player) {
  StartBlitzDay(player);  // the last day's tokens still count
  auto& record = player.Kept<BlitzRecord>();
  RewardList unclaimed;
  for (const net::CSGuardBlitzTreasuryAwardEntry& award : kBlitzConfig->TreasuryAwardList) {
    // Goes by the balance after StartBlitzDay's grant: 60 tokens and 10 unclaimed ones open an
    // entry that needs 70.
    if (player.Balance(kBlitzToken) >= award.NeedToken) Rewards::Add(unclaimed, TreasuryLeft(record, award));
  }
  SendLeftovers(player, "翡翠宝库", unclaimed);
  // Senior treasury, entries and balance are cleared together, once all that was due has been read
  // from them.
  record.IsSeniorTreasury = 0;
  record.TreasuryAwardList.clear();
  player.SetBalance(kBlitzToken, 0);
}

void GiveVeteranHisBlitz(Player& player) {
  player.Kept<BlitzRecord>() = *kVeteransBlitz;
  // The tokens lie in his balance and not in the record, so they have to be set apart from it.
  player.SetBalance(kBlitzToken, 68);
}

}  // namespace

void RegisterGuardBlitzService(Server& server) {
  SetChapterMode(server, ResDef::ChapterType::CHAPTER_TYPE_GUARD_BLITZ, std::make_shared<GuardBlitzMode>());
  Sync<BlitzConfig>(server, [](const Player&) { return *kBlitzConfig; });
  Sync<BlitzRecord>(server, [](const Player& player) {
    // A copy, so the time of the next week is worked out for each push and isn't stored.
    BlitzRecord record = player.Kept<BlitzRecord>();
    record.NextWeekTime = StartOfWeek(WeekOf(player.Now()) + 1);
    return record;
  });
  Serve<net::CSGuardBlitzChangeDifficultReq>(server, ChooseDifficulty);
  Serve<net::CSGuardBlitzScoreAwardReq>(server, ClaimScoreAward);
  Serve<net::CSGuardBlitzTreasuryAwardReq>(server, ClaimTreasury);
  Serve<net::CSGuardBlitzClickReq>(server, [](Player& player, const auto&) { player.Kept<BlitzRecord>().IsClick = 1; });

  OnNewDay(server, StartBlitzDay);
  OnNewWeek(server, StartBlitzWeek);
  OnVeteran(server, GiveVeteranHisBlitz);
  OnOrder(server, [](const Player& player, const PaidGoods& goods) {
    if (goods.GoodType != net::PaidGoodsType::GuardBlitzTreasury) return;
    RequireOpen(player, kBlitz);
    Require(!player.Kept<BlitzRecord>().IsSeniorTreasury, "本周的高级宝库已经开启");
  });
  OnPaid(server, [](Player& player, Payment& payment) {
    if (payment.goods.GoodType != net::PaidGoodsType::GuardBlitzTreasury) return;
    // An order placed in one week and paid in the next is refused, because the flag would open the
    // new week's treasury instead.
    Require(WeekOf(payment.orderTime) == WeekOf(player.Now()), "订单已失效");
    player.Kept<BlitzRecord>().IsSeniorTreasury = 1;
  });
  // Ranks by the best score of all time, which the resets of day and week leave alone.
  OnRankScore(server, net::CSRankIDCommonList::RANKID_PLAYER_GUARD_BLITZ, [](const Player& player) {
    return RankScore{static_cast<int32_t>(player.Kept<BlitzRecord>().MaxScore)};
  });
}

}  // namespace StandIn
