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

// Adds up what players spend or recharge while a ranking activity runs, and mails each band of
// places its rewards. A deed reaches NoteForAmountRanks, which finds the matching rules and lets
// AddToRank raise the player's RankedAmount for the running round. The score callback reads that
// record for the list, and PayAmount marks it as rewarded when the round is paid. The round id in
// the record tells a current amount from an old one, so every reader compares it with RoundOf or
// looks at isRewarded.
struct AmountRankTiers {
  AmountKind kind{};
  std::string name;
  std::vector<PlaceBand> tiers;
  STORED(AmountRankTiers, kind, name, tiers)
};

const DataFile<std::vector<AmountRankTiers>> kAmountRanks("amountrank/tiers");

// Recharges are scaled and spending is not: a recharge deed of 6 adds 60 to the rank, 6 diamonds
// spent add 6.
constexpr int64_t kRankedPerYuan = 10;

// Ties a rank to the activity whose rounds it follows and to the deed that feeds it. The currency
// matters only for Deed::kSpent.
struct AmountRankRule {
  AmountKind kind;
  ResDef::ActivityType activity;
  std::string_view deed;
  ResDef::CurrencyType spent = {};
};

// The order matters: the amounts for veterans in RegisterAmountRankService belong to the first
// four rules by index.
constexpr AmountRankRule kAmountRules[] = {
    {RANKID_PLAYER_CONSUME_ACT, ACTIVITY_TYPE_CONSUM_RANK, Deed::kSpent, CURRENCY_DIAMOND},
    {RANKID_PLAYER_CROSS_SVR_CONSUME_ACT, ACTIVITY_TYPE_CROSS_SVR_CONSUM_RANK, Deed::kSpent, CURRENCY_DIAMOND},
    {RANKID_PLAYER_CHARGE_ACT, ACTIVITY_TYPE_CHARGE_RANK, Deed::kRecharged},
    {RANKID_PLAYER_CROSS_SVR_CHARGE_ACT, ACTIVITY_TYPE_CROSS_SVR_CHARGE_RANK, Deed::kRecharged},
    {RANKID_PLAYER_THEME_ACT, ACTIVITY_TYPE_THEME_ACT, Deed::kSpent, CURRENCY_STMA},
};

// It stands on the list until the next round begins.
struct RankedAmount {
  int round = 0;
  int64_t amount = 0;
  bool isRewarded = false;
  STORED(RankedAmount, round, amount, isRewarded)
};

const AmountRankTiers& TiersOf(AmountKind kind) {
  const auto tiers = std::ranges::find(*kAmountRanks, kind, &AmountRankTiers::kind);
  // A kind without an entry in the tiers file is the server's fault, not the player's. The end
  // iterator becomes null first, as it must not be dereferenced.
  return Require(tiers != kAmountRanks->end() ? &*tiers : nullptr, Refusal::ServerFault);
}

// Gives each kind a record of its own. Renaming an enumerator changes the key under which amounts
// are kept.
std::string AmountKey(AmountKind kind) { return std::string(EnumName(kind)); }

template <class Message>
Message TierMessage(AmountKind kind) {
  Message message;
  for (const PlaceBand& band : TiersOf(kind).tiers) {
    // Filled by position, and here the worst place comes before the best, the other way round than
    // in PlaceBand.
    message.RankActBootyCfg.push_back({band.worst, band.best, band.rewards, band.minimum});
  }
  return message;
}

// Each place goes to the next role of the list, unless he is below its minimum.
const PlaceBand* BandOf(const Player& player, AmountKind kind, const FinalList& list, int& place) {
  // Needs the roles from best to worst and the bands in order of place. With place 1 from 1000 and
  // places 2 to 3 from 500, scores of 800 and 600 leave place 1 vacant and get 2 and 3.
  auto next = list.roles.begin();
  for (const PlaceBand& band : TiersOf(kind).tiers) {
    for (place = band.best; place <= band.worst && next != list.roles.end(); ++place) {
      // Only the place moves on; the same role is tried again for the next one.
      if (next->score[0] < band.minimum) continue;
      if (next->role == &player.GetRole()) return &band;
      ++next;
    }
  }
  return nullptr;
}

void PayAmount(Player& player, AmountKind kind, const FinalList& list) {
  // Set even for those who win nothing, since the score callback drops an old amount only once it
  // is marked.
  player.Kept<RankedAmount>(AmountKey(kind)).isRewarded = true;
  int place = 0;
  const PlaceBand* band = BandOf(player, kind, list, place);
  if (band == nullptr) return;
  const std::string& name = TiersOf(kind).name;
  SendMail(player, {.title = Format("{0}奖励", name),
                    .content = Format("{0}于{1}月{2}日落幕，少侠名列第 {3}。特备厚礼，敬请笑纳。", name,
                                      list.lastDay.month, list.lastDay.day, place),
                    .attachment = band->rewards});
}

void AddToRank(Player& player, const AmountRankRule& rule, int64_t amount) {
  const Round round = RoundOf(player, rule.activity);
  if (!round.isOpen) return;
  RankedAmount& kept = player.Kept<RankedAmount>(AmountKey(rule.kind));
  // The first deed of a new round starts from 0 and clears isRewarded: 500 kept from round 3 and
  // 20 added in round 4 make 20.
  if (kept.round != round.id) kept = {.round = round.id};
  kept.amount += amount;
}

void NoteForAmountRanks(Player& player, const Deed& deed) {
  // No break after a match: diamonds spent count for the rank of one world and for that of all
  // worlds.
  for (const AmountRankRule& rule : kAmountRules) {
    if (rule.deed != deed.kind) continue;
    if (deed.kind == Deed::kSpent && deed.subject != static_cast<int64_t>(rule.spent)) continue;
    AddToRank(player, rule, deed.kind == Deed::kSpent ? deed.amount : deed.amount * kRankedPerYuan);
  }
}

}  // namespace

const std::vector<PlaceBand>& BandsOf(AmountKind kind) { return TiersOf(kind).tiers; }

bool HasTakenPart(const Player& player, AmountKind kind) {
  // The kind must have a rule in kAmountRules, as the result is used without a test for the end.
  const AmountRankRule* rule = std::ranges::find(kAmountRules, kind, &AmountRankRule::kind);
  const RankedAmount& kept = player.Kept<RankedAmount>(AmountKey(kind));
  return kept.amount > 0 && kept.round == RoundOf(player, rule->activity).id;
}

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
      // An unpaid amount of an earlier round still counts, or its owner would drop off the list
      // before the rewards go out. Once paid, it counts only while its round is the latest.
      const bool counts = kept.round == RoundOf(player, rule.activity).id || !kept.isRewarded;
      return RankScore{counts ? static_cast<int32_t>(kept.amount) : 0};
    });
    if (rule.activity != ACTIVITY_TYPE_THEME_ACT) {
      OnGrace(server, rule.activity, [rule](const Player& player) { return HasTakenPart(player, rule.kind); });
    }
    const auto runningRound = [rule](const Player& player) {
      const Round round = RoundOf(player, rule.activity);
      return round.isOpen ? RankedTime{round.id, round.endTime} : RankedTime();
    };
    // The place handed in is ignored, because BandOf works it out anew with the vacant places.
    PayPlaces(server, rule.kind, runningRound,
              [rule](Player& player, int, const FinalList& list) { PayAmount(player, rule.kind, list); });
  }
  OnDeed(server, NoteForAmountRanks);
  OnVeteran(server, [](Player& player) {
    constexpr int64_t kAmounts[] = {4280, 4280, 3280, 3280};
    // These go straight to AddToRank, so they are already in rank points, and an activity that is
    // closed takes none.
    for (size_t i = 0; i < std::size(kAmounts); ++i) AddToRank(player, kAmountRules[i], kAmounts[i]);
  });
}

}  // namespace StandIn
