// The fortune cat: who has recharged enough puts money in, and gets a multiple of it back, tier after tier.
#include "GameProto/net/FireworksMessages.h"
#include "standin/Service.h"
#include "standin/play/ComputerRoles.h"
#include "standin/rules/Calendar.h"
#include "standin/services/shop/Charge.h"

namespace StandIn {
namespace {

constexpr auto kZhaoCai = ResDef::ActivityType::ACTIVITY_TYPE_ZHAOCAI;

struct FortuneRatio {
  float multiple = 0;
  int weight = 0;
  STORED(FortuneRatio, multiple, weight)
};

struct FortuneTier {
  uint32_t diamonds = 0;
  uint32_t neededCharge = 0;  // in diamonds, like what the client shows
  std::vector<FortuneRatio> ratios;
  STORED(FortuneTier, diamonds, neededCharge, ratios)
};

const DataFile<std::vector<FortuneTier>> kFortuneTiers("zhaocai/tiers");

constexpr auto kFortuneMoney = ResDef::CurrencyType::CURRENCY_DIAMOND;
constexpr size_t kLatestWins = 3;

// What a player does in one round of the activity; the next begins anew.
struct FortuneRound {
  int64_t charged = 0;
  size_t tiersDone = 0;
  STORED(FortuneRound, charged, tiersDone)
};

// The share of one weight in all weights of its tier, rounded down: three ratios of weight 1 each
// show 33%, which adds up to 99. The weights of a tier must add up to more than 0, as the sum is
// the divisor.
std::string RateOf(const FortuneRatio& ratio, const FortuneTier& tier) {
  int total = 0;
  for (const FortuneRatio& other : tier.ratios) total += other.weight;
  return Format("{0}%", ratio.weight * 100 / total);
}

net::CSNotifyZhaoCaiActCfg FortuneConfig(const Player&) {
  net::CSNotifyZhaoCaiActCfg message;
  for (const FortuneTier& tier : *kFortuneTiers) {
    // Tiers are numbered from 1, by how many are already in the list.
    net::CSZhaoCaiActDangWeiCfg entry = {static_cast<uint32_t>(message.DangWeiCfgList.size() + 1), kFortuneMoney,
                                         tier.diamonds};
    for (const FortuneRatio& ratio : tier.ratios) entry.RatioCfgList.push_back({ratio.multiple, RateOf(ratio, tier)});
    message.DangWeiCfgList.push_back(std::move(entry));
  }
  return message;
}

net::CSNotifyZhaoCaiActData FortuneData(const Player& player) {
  const FortuneRound& round = ThisRound<FortuneRound>(player, kZhaoCai);
  const bool isOver = round.tiersDone >= kFortuneTiers->size();
  // When all tiers are done, the last one goes on being shown, so the index never passes the end.
  // The data file needs at least one tier for this.
  const FortuneTier& tier = isOver ? kFortuneTiers->back() : (*kFortuneTiers)[round.tiersDone];
  // Each tier needs at least one ratio, because minmax must not be given an empty range.
  const auto [least, most] = std::ranges::minmax(tier.ratios, {}, &FortuneRatio::multiple);
  return {.EndTime = RoundOf(player, kZhaoCai).endTime,
          .DangWeiFinished = static_cast<int16_t>(round.tiersDone),
          .IsAllDangWeiFinished = isOver,
          .MoneyType = kFortuneMoney,
          .MoneyCnt = tier.diamonds,
          .MinReturnMultiple = least.multiple,
          .MaxReturnMultiple = most.multiple,
          .CumuMoneyNum = static_cast<uint32_t>(round.charged),
          .RequiredChargeMoney = tier.neededCharge};
}

// Keeps the list of latest wins, which all players share, with the newest first and at most
// kLatestWins long.
void NameFortune(Player& player, const std::string& name, const FortuneTier& tier, float multiple) {
  auto& wins = player.Shared<net::CSNotifyZhaoCaiActRecords>().RecordList;
  // Drops the oldest win to make room. From c, b, a the list becomes c, b; an empty entry is put
  // at the end and turned to the front, and then d is written there: d, c, b.
  if (wins.size() == kLatestWins) wins.resize(kLatestWins - 1);
  wins.push_back({});
  std::rotate(wins.begin(), wins.end() - 1, wins.end());
  wins[0] = {name, kFortuneMoney, tier.diamonds, multiple, player.Now()};
}

// Before the first role comes, some of the computer's have been there.
void FillWins(Player& player) {
  if (!std::as_const(player).Shared<net::CSNotifyZhaoCaiActRecords>().RecordList.empty()) return;
  // Tier, role and multiple are drawn by luck for show only; no money moves and no round changes.
  // Once the list holds anything, the check above leaves it alone.
  for (size_t win = 0; win < kLatestWins; ++win) {
    const FortuneTier& tier = player.Luck().AnyOf(*kFortuneTiers);
    const Role& role = *player.Luck().AnyOf(ComputerRoles(player.GetServer()));
    NameFortune(player, role.Base().RoleName, tier, player.Luck().AnyOf(tier.ratios).multiple);
  }
}

// Plays the next tier of the round. The recharge is compared as a running total and isn't used up,
// so each tier asks for a sum since the round began, not since the last tier.
net::CSZhaoCaiActInputRes PutIn(Player& player, const net::CSZhaoCaiActInputReq&) {
  RequireOpen(player, kZhaoCai);
  FortuneRound& round = ThisRound<FortuneRound>(player, kZhaoCai);
  Require(round.tiersDone < kFortuneTiers->size(), "本期招财已满，下回再来");
  const FortuneTier& tier = (*kFortuneTiers)[round.tiersDone];
  Require(round.charged >= tier.neededCharge, "累计充值尚未达标");
  player.Pay(kFortuneMoney, tier.diamonds);
  // The tier was looked up before this count goes up, so the draw and the return below still
  // belong to the tier that was paid for.
  ++round.tiersDone;

  const float multiple = player.Luck().ByWeight(tier.ratios, &FortuneRatio::weight)->multiple;
  // Fractions of a diamond are cut off: 99 diamonds at a multiple of 1.5 return 148.
  const auto returned = static_cast<uint32_t>(multiple * static_cast<float>(tier.diamonds));
  player.Grant(kFortuneMoney, returned);
  NameFortune(player, player.Base().RoleName, tier, multiple);
  return {.MoneyType = kFortuneMoney, .MoneyCnt = returned};
}

}  // namespace

void RegisterZhaoCaiService(Server& server) {
  Sync<net::CSNotifyZhaoCaiActCfg>(server, FortuneConfig);
  Sync<net::CSNotifyZhaoCaiActData>(server, FortuneData);
  Sync<net::CSNotifyZhaoCaiActRecords>(
      server, [](const Player& player) { return player.Shared<net::CSNotifyZhaoCaiActRecords>(); });
  Serve<net::CSZhaoCaiActInputReq>(server, PutIn);
  BeforeLogin(server, FillWins);
  OnDeed(server, [](Player& player, const Deed& deed) {
    // Recharges outside an open round don't count towards any tier.
    if (deed.kind != Deed::kRecharged || !RoundOf(player, kZhaoCai).isOpen) return;
    // The deed counts in yuan, the tiers in diamonds, so the amount is converted before it is
    // added.
    ThisRound<FortuneRound>(player, kZhaoCai).charged += deed.amount * kDiamondsPerYuan;
  });
}

}  // namespace StandIn
