// The season pass: spent stamina raises its level, and each level gives rewards. Its token, which is sold for money,
// adds a second reward to each level, privileges and a golden name. A role's first round begins when the role does.
#include "GameProto/ResDef/CurrencyType.h"
#include "GameProto/ResDef/XiaKeXingPrivilegeConfig.h"
#include "GameProto/net/PaidGoodsType.h"
#include "GameProto/net/PrivilegeVal.h"
#include "GameProto/net/XiaKeXingAwardType.h"
#include "GameProto/net/XianJunMessages.h"
#include "standin/Service.h"
#include "standin/services/shop/Charge.h"
#include "standin/services/shop/Privileges.h"
#include "standin/services/social/Mail.h"

namespace StandIn {
namespace {

using PassRound = net::CSNotifyXiaKeXingData;
using PassLevel = net::CSXiaKeXingConfigEntry;
using enum net::XiaKeXingAwardType;

// The levels are kept in the form of the network message, so PassLevels can send the rows as they
// stand.
struct PassPlan {
  int days = 0;
  std::vector<PassLevel> levels;
  STORED(PassPlan, days, levels)
};

const DataFile<PassPlan> kPass("xiakexing/pass");

net::CSNotifyXiaKeXingCfg PassLevels(const Player&) {
  net::CSNotifyXiaKeXingCfg message;
  for (const PassLevel& level : kPass->levels) message.XiaKeCfgList.push_back(level);
  return message;
}

const PassLevel& LevelRow(uint32_t level) {
  return Require(FindIn(kPass->levels, &PassLevel::XiaKeLevel, level), "没有这一级的赏赐");
}

// XiaKeStma holds the points within the current level, not a sum over the round. If two levels
// need 100 each, 90 points plus 130 make 220, which leaves 20 after rising twice.
void AddPoints(Player& player, int64_t points) {
  PassRound& round = player.Synced<PassRound>();
  round.XiaKeStma += static_cast<uint32_t>(points);
  for (;;) {
    const PassLevel* level = FindIn(kPass->levels, &PassLevel::XiaKeLevel, round.XiaKeLevel);
    // Ends the rise when the level has no row, needs 0 points, or the points do not suffice. A
    // need of 0 marks the top: going on there would raise the level without using up points.
    // Points gained at the top are still added up.
    if (level == nullptr || level->UpNeedStma == 0 || round.XiaKeStma < level->UpNeedStma) return;
    round.XiaKeStma -= level->UpNeedStma;
    ++round.XiaKeLevel;
  }
}

bool IsTaken(const PassRound& round, uint32_t level, net::XiaKeXingAwardType type) {
  return std::ranges::any_of(round.XiaKeAwardList, [=](const net::CSXiaKeAwardEntry& award) {
    return award.XiaKeLevel == level && award.XiaKeAwardType == static_cast<int>(type);
  });
}

const RewardList& AwardOf(const PassLevel& level, net::XiaKeXingAwardType type) {
  return type == XIAKEXING_AWARD_LINGPAI ? level.LingPaiBootyList : level.NormalBootyList;
}

// Checks nothing itself. Callers must have made sure that the level is reached, the reward not yet
// taken and, for the second reward, the token held.
RewardList TakePassAward(Player& player, const PassLevel& level, net::XiaKeXingAwardType type) {
  player.Synced<PassRound>().XiaKeAwardList.push_back({level.XiaKeLevel, static_cast<uint8_t>(type), player.Now()});
  return player.Grant(AwardOf(level, type));
}

using PassAward = std::pair<const PassLevel&, net::XiaKeXingAwardType>;

// What he may take and has not taken yet.
std::vector<PassAward> WaitingAwards(const PassRound& round) {
  std::vector<PassAward> awards;
  for (const PassLevel& level : kPass->levels) {
    // Skips instead of stopping, so the rows of the plan need not be sorted by level.
    if (level.XiaKeLevel > round.XiaKeLevel) continue;
    for (const auto type : {XIAKEXING_AWARD_NORMAL, XIAKEXING_AWARD_LINGPAI}) {
      const bool isOfToken = type == XIAKEXING_AWARD_LINGPAI;
      // The token's reward counts only if the token was bought this round and the level has such a
      // reward at all.
      const bool isThere = !isOfToken || (round.IsCurrRoundBought == 1 && !level.LingPaiBootyList.AwardItem.empty());
      if (isThere && !IsTaken(round, level.XiaKeLevel, type)) awards.emplace_back(level, type);
    }
  }
  return awards;
}

RewardList TakeAllPassAwards(Player& player) {
  RewardList all;
  // The list of waiting rewards is complete before the first is taken. That matters because
  // TakePassAward adds to the very record that WaitingAwards searches.
  for (const auto& [level, type] : WaitingAwards(std::as_const(player).Synced<PassRound>())) {
    Rewards::Add(all, TakePassAward(player, level, type));
  }
  Require(!all.AwardItem.empty(), "眼下没有可领的赏赐");
  return all;
}

void BeginRoundIfDue(Player& player) {
  const PassRound& current = std::as_const(player).Synced<PassRound>();
  // Makes the call cheap to repeat at login and on ticks. An end time of 0 is due at once, which
  // is how a first round can begin.
  if (player.Now() < current.CurrRoundEndTime) return;
  RewardList leftovers;
  // Uses AwardOf and not TakePassAward: the rewards go by mail, and the record of taken ones is
  // replaced below anyway.
  for (const auto& [level, type] : WaitingAwards(current)) Rewards::Add(leftovers, AwardOf(level, type));
  SendLeftovers(player, "侠客行", leftovers);
  // Today is the first day of the round: begun at any hour of day 100 with 30 days, it ends at the
  // start of day 130. After a long absence, one new round begins from today; skipped ones are not
  // made up.
  const uint32_t end = StartOfDay(DayOf(player.Now()) + kPass->days);
  // Fields not named here fall back to their defaults, which clears the points, the taken rewards
  // and the token. The leftovers must be worked out before this, as they depend on all three.
  player.Synced<PassRound>() = {
      .IsSysOpen = 1, .CurrRound = current.CurrRound + 1, .CurrRoundEndTime = end, .XiaKeLevel = 1};
  // This flag repeats the token's state in the player's base data, so it has to be cleared along
  // with the round.
  player.Base().IsBuyXaiKeLing = 0;
}

net::CSXiaKeXingAwardRes ClaimPassAward(Player& player, const net::CSXiaKeXingAwardReq& request) {
  if (request.GetAllAward != 0) return {.BootyList = TakeAllPassAwards(player)};
  const PassRound& round = std::as_const(player).Synced<PassRound>();
  const PassLevel& level = LevelRow(request.XiaKeLevel);
  // Any type other than the normal one is treated as the token's, so an unknown number still has
  // to pass the token checks below.
  const auto type = request.AwardType == XIAKEXING_AWARD_NORMAL ? XIAKEXING_AWARD_NORMAL : XIAKEXING_AWARD_LINGPAI;
  const bool isOfToken = type == XIAKEXING_AWARD_LINGPAI;
  Require(!isOfToken || !level.LingPaiBootyList.AwardItem.empty(), "没有这一级的赏赐");
  Require(!isOfToken || round.IsCurrRoundBought == 1, "持有侠客令方可领取");
  // LevelRow merely proves that the level exists; whether the player has reached it is decided
  // here.
  Require(round.XiaKeLevel >= level.XiaKeLevel, Format("侠客须先达到{0}级", level.XiaKeLevel));
  Require(!IsTaken(round, level.XiaKeLevel, type), "已经领取过了");
  return {.BootyList = TakePassAward(player, level, type)};
}

void GrantPassPrivileges(const Player& player, List<net::CSPrivilegeEntry>& granted) {
  if (player.Synced<PassRound>().IsCurrRoundBought == 0) return;
  for (const ResDef::XiaKeXingPrivilegeConfig& row : Table<ResDef::XiaKeXingPrivilegeConfig>()) {
    // Rounds instead of cutting off, since a product of fractions can fall just short of a whole
    // number: 0.29 times 100 may come out as 28.999..., which a plain cast would make 28.
    granted.push_back({row.Type, static_cast<uint32_t>(std::lround(row.Param * net::PrivilegeVal::kOne))});
  }
}

void PreparePassHolder(Player& player) {
  // Must come first. With a round that is due still in place, the next tick would replace the
  // levels and rewards set below.
  BeginRoundIfDue(player);
  PassRound& round = player.Synced<PassRound>();
  round.XiaKeLevel = 6;
  round.XiaKeStma = 130;
  // The normal rewards of levels 1 to 4 are marked as taken, which leaves those of 5 and 6 to be
  // claimed.
  for (uint32_t level = 1; level <= 4; ++level) {
    round.XiaKeAwardList.push_back({level, static_cast<uint8_t>(XIAKEXING_AWARD_NORMAL), player.Now()});
  }
}

}  // namespace

void RegisterXiaKeXingService(Server& server) {
  Sync<net::CSNotifyXiaKeXingCfg>(server, PassLevels);
  Sync<PassRound>(server);
  Serve<net::CSXiaKeXingAwardReq>(server, ClaimPassAward);
  // Brings the round up to date before the player logs in; the tick below does the same for rounds
  // that end later.
  BeforeLogin(server, BeginRoundIfDue);
  OnTick(server, BeginRoundIfDue);
  OnDeed(server, [](Player& player, const Deed& deed) {
    const bool isStamina = deed.subject == static_cast<int64_t>(ResDef::CurrencyType::CURRENCY_STMA);
    if (deed.kind == Deed::kSpent && isStamina) AddPoints(player, deed.amount);
  });
  OnOrder(server, [](const Player& player, const PaidGoods& goods) {
    if (goods.GoodType != net::PaidGoodsType::XiaKeLing) return;
    // Refuses a second token when the order is made, before it comes to payment.
    Require(player.Synced<PassRound>().IsCurrRoundBought == 0, "本期已持有侠客令");
  });
  OnPaid(server, [](Player& player, Payment& payment) {
    if (payment.goods.GoodType != net::PaidGoodsType::XiaKeLing) return;
    PassRound& round = player.Synced<PassRound>();
    // The start is not stored but worked back from the end: an end at day 130 with 30 days gives
    // day 100.
    const uint32_t roundStart = round.CurrRoundEndTime - kPass->days * kDay;
    const bool isClockSetBack = player.Now() < roundStart;
    // An order from before this round does not buy its token. If the clock now stands before the
    // round's start, order times cannot be compared with it, so the order is let through.
    Require(payment.orderTime >= roundStart || isClockSetBack, "订单已失效");
    round.IsCurrRoundBought = 1;
    player.Base().IsBuyXaiKeLing = 1;
  });
  OnPrivileges(server, GrantPassPrivileges);
  OnVeteran(server, PreparePassHolder);
  // One in three of those whom one meets.
  OnComputerRole(server, [](Player& player) { player.Base().IsBuyXaiKeLing = player.Id() % 3 == 0; });
}

}  // namespace StandIn
