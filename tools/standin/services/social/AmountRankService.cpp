// The ranks of spending and of recharging diamonds, for one world and for all, and the rank of the theme event.
#include "GameProto/net/RankActivityMessages.h"
#include "standin/Service.h"
#include "standin/rules/Calendar.h"
#include "standin/services/social/AmountRanks.h"
#include "standin/services/social/Mail.h"
#include "standin/services/social/Ranks.h"

namespace StandIn {
namespace {

using AmountKind = net::CSRankIDCommonList;
using enum net::CSRankIDCommonList;
using enum ResDef::ActivityType;
using enum ResDef::CurrencyType;

struct AmountRankTiers {
  AmountKind kind{};
  std::string name;
  std::vector<PlaceBand> tiers;
  STORED(AmountRankTiers, kind, name, tiers)
};

const DataFile<std::vector<AmountRankTiers>> kAmountRanks("amountrank/tiers");

constexpr int64_t kRankedPerYuan = 10;

struct AmountRankRule {
  AmountKind kind;
  ResDef::ActivityType activity;
  std::string_view deed;
  ResDef::CurrencyType spent = {};
};

constexpr AmountRankRule kAmountRules[] = {
    {RANKID_PLAYER_CONSUME_ACT, ACTIVITY_TYPE_CONSUM_RANK, Deed::kSpent, CURRENCY_DIAMOND},
    {RANKID_PLAYER_CROSS_SVR_CONSUME_ACT, ACTIVITY_TYPE_CROSS_SVR_CONSUM_RANK, Deed::kSpent, CURRENCY_DIAMOND},
    {RANKID_PLAYER_CHARGE_ACT, ACTIVITY_TYPE_CHARGE_RANK, Deed::kRecharged},
    {RANKID_PLAYER_CROSS_SVR_CHARGE_ACT, ACTIVITY_TYPE_CROSS_SVR_CHARGE_RANK, Deed::kRecharged},
    {RANKID_PLAYER_THEME_ACT, ACTIVITY_TYPE_THEME_ACT, Deed::kSpent, CURRENCY_STMA},
};

// It outlives its round until its rewards are sent.
struct RankedAmount {
  int round = 0;
  int64_t amount = 0;
  bool isRewarded = false;
  STORED(RankedAmount, round, amount, isRewarded)
};

const AmountRankTiers& TiersOf(AmountKind kind) {
  const auto tiers = std::ranges::find(*kAmountRanks, kind, &AmountRankTiers::kind);
  return Require(tiers != kAmountRanks->end() ? &*tiers : nullptr, Refusal::ServerFault);
}

std::string AmountKey(AmountKind kind) { return std::string(EnumName(kind)); }

template <class Message>
Message TierMessage(AmountKind kind) {
  Message message;
  for (const PlaceBand& band : TiersOf(kind).tiers) {
    message.RankActBootyCfg.push_back({band.worst, band.best, band.rewards, band.minimum});
  }
  return message;
}

// Each place goes to the next role of the list, unless he is below its minimum.
const PlaceBand* BandOf(const Player& player, AmountKind kind, int& place) {
  const std::vector<RankedRole> ranked = RankList(player, kind);
  auto next = ranked.begin();
  for (const PlaceBand& band : TiersOf(kind).tiers) {
    for (place = band.best; place <= band.worst && next != ranked.end(); ++place) {
      if (next->score[0] < band.minimum) continue;
      if (next->role == &player.GetRole()) return &band;
      ++next;
    }
  }
  return nullptr;
}

void RewardEndedRound(Player& player, const AmountRankRule& rule) {
  const auto& kept = std::as_const(player).Kept<RankedAmount>(AmountKey(rule.kind));
  const Round round = RoundOf(player, rule.activity);
  if (kept.round == 0 || kept.isRewarded || (kept.round == round.id && round.isOpen)) return;
  int place = 0;
  if (const PlaceBand* band = BandOf(player, rule.kind, place)) {
    const std::string& name = TiersOf(rule.kind).name;
    SendMail(player, {.title = Format("{0}奖励", name),
                      .content = Format("少侠在本期{0}名列第 {1}，特备厚礼，敬请笑纳。", name, place),
                      .attachment = band->rewards});
  }
  player.Kept<RankedAmount>(AmountKey(rule.kind)).isRewarded = true;
}

void AddToRank(Player& player, const AmountRankRule& rule, int64_t amount) {
  RewardEndedRound(player, rule);
  const Round round = RoundOf(player, rule.activity);
  if (!round.isOpen) return;
  RankedAmount& kept = player.Kept<RankedAmount>(AmountKey(rule.kind));
  if (kept.round != round.id) kept = {.round = round.id};
  kept.amount += amount;
}

void NoteForAmountRanks(Player& player, const Deed& deed) {
  for (const AmountRankRule& rule : kAmountRules) {
    if (rule.deed != deed.kind) continue;
    if (deed.kind == Deed::kSpent && deed.subject != static_cast<int64_t>(rule.spent)) continue;
    AddToRank(player, rule, deed.kind == Deed::kSpent ? deed.amount : deed.amount * kRankedPerYuan);
  }
}

}  // namespace

const std::vector<PlaceBand>& BandsOf(AmountKind kind) { return TiersOf(kind).tiers; }

void RegisterAmountRankService(Server& server) {
  Sync<net::CSNotifyConsumeRankActCfg>(
      server, [](const Player&) { return TierMessage<net::CSNotifyConsumeRankActCfg>(RANKID_PLAYER_CONSUME_ACT); });
  Sync<net::CSNotifyAllSvrConsumeRankActCfg>(server, [](const Player&) {
    return TierMessage<net::CSNotifyAllSvrConsumeRankActCfg>(RANKID_PLAYER_CROSS_SVR_CONSUME_ACT);
  });
  Sync<net::CSNotifyChargeRankActCfg>(
      server, [](const Player&) { return TierMessage<net::CSNotifyChargeRankActCfg>(RANKID_PLAYER_CHARGE_ACT); });
  Sync<net::CSNotifyAllSvrChargeRankActCfg>(server, [](const Player&) {
    return TierMessage<net::CSNotifyAllSvrChargeRankActCfg>(RANKID_PLAYER_CROSS_SVR_CHARGE_ACT);
  });

  for (const AmountRankRule& rule : kAmountRules) {
    OnRankScore(server, rule.kind, [rule](const Player& player) {
      const RankedAmount& kept = player.Kept<RankedAmount>(AmountKey(rule.kind));
      const bool counts = kept.round == RoundOf(player, rule.activity).id || !kept.isRewarded;
      return RankScore{counts ? static_cast<int32_t>(kept.amount) : 0};
    });
  }
  OnDeed(server, NoteForAmountRanks);
  OnTick(server, [](Player& player) {
    for (const AmountRankRule& rule : kAmountRules) RewardEndedRound(player, rule);
  });
  OnVeteran(server, [](Player& player) {
    constexpr int64_t kAmounts[] = {4280, 4280, 3280, 3280};
    for (size_t i = 0; i < std::size(kAmounts); ++i) AddToRank(player, kAmountRules[i], kAmounts[i]);
  });
}

}  // namespace StandIn
