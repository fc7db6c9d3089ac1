// Realms: practice, which turns XiuWei into experience, and the breakthroughs that end some levels. The level itself
// lies in the role's data, where lists, ranks and other players read it.
#include "GameProto/ResDef/JINGJIE_OPERATE_TYPE.h"
#include "GameProto/ResDef/LevelDifficultType.h"
#include "GameProto/ResDef/RealmRows.h"
#include "GameProto/net/MartialArtsMessages.h"
#include "standin/Service.h"
#include "standin/rules/Growth.h"
#include "standin/services/level/ChapterProgress.h"

namespace StandIn {
namespace {

using namespace ResDef;
using enum ResDef::JINGJIE_OPERATE_TYPE;

// Moves a player up one ladder of levels. Practice pays XiuWei by the current state, adds
// experience and rolls the next state; RiseByPractice then lifts him through levels that need no
// breakthrough and stops at one that does. There BreakThrough takes over, with a chance that goods
// can raise. Rows are found from level to minor realm to major realm, then by the state within it.
// BeginRealm must have set a level first, as a lookup without a row ends in a server fault.
struct RealmProgress {
  uint32_t exp = 0;
  // The ID of a state row within the major realm. A breakthrough doesn't reset it, so the next
  // major realm needs a row with the same ID.
  uint8_t state = 1;
  STORED(RealmProgress, exp, state)
};

const JingJieLevelConfig& RealmLevelOf(const Player& player) {
  return Require(Table<JingJieLevelConfig>().Get(player.Data().JingJieData.Level), Refusal::ServerFault);
}

const JingJieMinorConfig& MinorRealmOf(const Player& player) {
  return Require(Table<JingJieMinorConfig>().Get(RealmLevelOf(player).Minor), Refusal::ServerFault);
}

const JingJieStateConfig& PracticeStateOf(const Player& player) {
  return Require(Table<JingJieStateConfig>().Get(MinorRealmOf(player).Major, player.Kept<RealmProgress>().state),
                 Refusal::ServerFault);
}

bool IsAtBottleneck(const Player& player) { return player.Kept<RealmProgress>().exp >= RealmLevelOf(player).Exp; }

// The top is the level with no row after it, so the level numbers must have no gaps.
bool IsAtTop(const Player& player) {
  return Table<JingJieLevelConfig>().Find(player.Data().JingJieData.Level + 1) == nullptr;
}

// Nothing while he may go on, by practice or by a breakthrough.
std::optional<Reason> WhyStuck(const Player& player) {
  if (IsAtTop(player)) return "已达最高境界";
  const auto neededLevel = RealmLevelOf(player).RoleLevel;
  if (player.Base().Level < neededLevel) return NeedsRoleLevel(neededLevel);
  return std::nullopt;
}

// Rounds, since a float rate may lie just under its decimal value and truncation would lose a
// unit.
int64_t InTenThousand(float rate) { return std::lround(rate * Dice::kCertain); }

uint8_t RollState(Dice& dice, const JingJieStateConfig& state) {
  const std::pair<int, float> ways[] = {
      {state.ID, state.StayRate}, {state.ID + 1, state.UpRate}, {state.ID - 1, state.DownRate}, {1, state.EmptyRate}};
  const auto* way = dice.ByWeight(ways, [](const auto& entry) { return InTenThousand(entry.second); });
  // A step to a state without a row, such as up from the last one, leaves the state as it is.
  const JingJieStateConfig* next = way ? Table<JingJieStateConfig>().Find(state.Major, way->first) : nullptr;
  return next ? next->ID : state.ID;
}

Price PriceOfPractice(const Player& player) {
  return Price::Money(CurrencyType::CURRENCY_XIUWEI, PracticeStateOf(player).ConsumeXiuWei);
}

void RiseByPractice(Player& player) {
  RealmProgress& progress = player.Kept<RealmProgress>();
  // The rest carries over: 130 experience on a level that asks 100 becomes 30 on the next. The
  // conditions read the kept progress through the player, and so see each change made by way of
  // the reference.
  while (IsAtBottleneck(player) && RealmLevelOf(player).Operate == JINGJIE_OPERATE_NONE) {
    progress.exp -= RealmLevelOf(player).Exp;
    ++player.Data().JingJieData.Level;
  }
  // Before a breakthrough, what exceeds the level's need is lost.
  progress.exp = std::min(progress.exp, RealmLevelOf(player).Exp);
}

void PractiseOnce(Player& player) {
  // The row from before the roll: price and experience belong to the state he practises in, not to
  // the one he gets.
  const JingJieStateConfig& state = PracticeStateOf(player);
  player.Pay(PriceOfPractice(player));
  RealmProgress& progress = player.Kept<RealmProgress>();
  progress.exp += state.Exp;
  progress.state = RollState(player.Luck(), state);
  RiseByPractice(player);
  player.Did({"practised"});
}

void Practise(Player& player, const net::CSJingJiePracticeReq& request) {
  if (const auto why = WhyStuck(player)) Refuse(*why);
  Require(!IsAtBottleneck(player), "已到瓶颈，须先突破");
  for (int done = 0; done < request.Num; ++done) {
    // The first round leaves a lack of XiuWei to Pay; later ones end quietly. Asked for 10 with
    // enough for 3, he practises 3 times.
    if (done > 0 && (WhyStuck(player) || IsAtBottleneck(player) || !player.CanPay(PriceOfPractice(player)))) break;
    PractiseOnce(player);
  }
}

// `realm` is the minor or the major row. Answers whether he has made it.
bool BreakThrough(Player& player, JINGJIE_OPERATE_TYPE kind, const auto& realm, const List<net::CSJingJieItem>& goods) {
  if (const auto why = WhyStuck(player)) Refuse(*why);
  // The kind must match, or a minor request could pass a major gate without the chapter that
  // BreakMajor asks for.
  Require(RealmLevelOf(player).Operate == kind && IsAtBottleneck(player), "火候未到，还不能突破");
  int64_t chance = InTenThousand(realm.TupoRate);
  for (const net::CSJingJieItem& used : goods) {
    const auto& helper = Require(FindIn(realm.TupoCfg, &JingJieTupoCfgEntry::ItemID, used.ItemID), "此物无助于突破");
    // Paid before the draw, so a failure costs the goods too. A base rate of 0.3 and two helpers
    // of 0.1 make 0.5.
    player.Pay(Price::Goods(used.ItemID, used.ItemNum));
    chance += InTenThousand(helper.AddRate) * used.ItemNum;
  }
  uint32_t& exp = player.Kept<RealmProgress>().exp;
  if (!player.Luck().Chance(chance)) {
    // Takes no more than there is, as the value is unsigned. Falling below the level's need sends
    // him back to practice.
    exp -= std::min(exp, realm.TupoFailSubExp);
    return false;
  }
  exp = 0;
  ++player.Data().JingJieData.Level;
  return true;
}

net::CSJingJiePojingRes BreakMajor(Player& player, const net::CSJingJiePojingReq& request) {
  const auto& major = Require(Table<JingJieMajorConfig>().Get(MinorRealmOf(player).Major), Refusal::ServerFault);
  Require(HasCleared(player, {major.ChapterID, static_cast<int32_t>(LevelDifficultType::DifficultNormal)}),
          "须先通关指定的章节");
  return {.IsSucc = BreakThrough(player, JINGJIE_OPERATE_MAJOR, major, request.ItemList)};
}

// Of each helper, as many as make the next breakthrough certain.
void AddHelperDemand(const Player& player, Demand& demand) {
  const JingJieMinorConfig& realm = MinorRealmOf(player);
  // Each helper is counted as if it alone had to fill the gap; at the top there is no gap.
  const int64_t missing = IsAtTop(player) ? 0 : Dice::kCertain - InTenThousand(realm.TupoRate);
  for (const JingJieTupoCfgEntry& helper : realm.TupoCfg) {
    demand.Add(helper.ItemID, Growth::CountToFill(missing, InTenThousand(helper.AddRate)));
  }
}

void BeginRealm(Player& player) {
  if (std::as_const(player).Data().JingJieData.Level == 0) player.Data().JingJieData.Level = 1;
  // An earlier release may have asked for more than what he had saved by then.
  RiseByPractice(player);
}

// The highest that a role of this level can have reached.
void ReachRealmOf(Player& player, int roleLevel) {
  // The last row that fits wins, so this needs the rows in rising order.
  for (const JingJieLevelConfig& level : Table<JingJieLevelConfig>()) {
    if (std::cmp_less_equal(level.RoleLevel, roleLevel)) player.Data().JingJieData.Level = level.Level;
  }
}

net::CSJingJieDataNotify RealmMessageOf(const Player& player) {
  constexpr uint8_t kLastState = 5;
  // A copy, so that what is shown at the top doesn't alter the kept progress.
  RealmProgress progress = player.Kept<RealmProgress>();
  // Nothing is left to practise, so all of it shows as done.
  if (IsAtTop(player)) progress = {.exp = RealmLevelOf(player).Exp, .state = kLastState};
  return {static_cast<uint32_t>(player.Balance(CurrencyType::CURRENCY_XIUWEI)), progress.exp, progress.state,
          player.Data().JingJieData.Level};
}

}  // namespace

void RegisterRealmService(Server& server) {
  // After the answer, whose effects start from the state before it.
  Sync<net::CSJingJieDataNotify>(server, RealmMessageOf, Pushed::AfterAnswer);
  Serve<net::CSJingJiePracticeReq>(server, Practise);
  Serve<net::CSJingJieTupoReq>(server, [](Player& player, const auto& request) {
    return net::CSJingJieTupoRes{
        .IsSucc = BreakThrough(player, JINGJIE_OPERATE_MINOR, MinorRealmOf(player), request.ItemList)};
  });
  Serve<net::CSJingJiePojingReq>(server, BreakMajor);
  OnDemand(server, AddHelperDemand);
  OnNewRole(server, BeginRealm);
  BeforeLogin(server, BeginRealm);
  // A veteran of role level 60 gets the realm of role level 30; a computer role gets that of its
  // full level.
  OnVeteran(server, [](Player& player) { ReachRealmOf(player, player.Base().Level / 2); });
  OnComputerRole(server, [](Player& player) { ReachRealmOf(player, player.Base().Level); });
  OnAttributes(server, [](const Player& player, Attributes& attributes) {
    if (const auto* level = Table<JingJieLevelConfig>().Find(player.Data().JingJieData.Level))
      attributes.Add(level->Attr);
  });
  OnGm(server, "setrealm", [](Player& player, GmLine& line) {
    const auto& level = Require(Table<JingJieLevelConfig>().Find(line.Number(0)), "没有这个境界");
    player.Data().JingJieData.Level = level.Level;
    // A level left by practice alone holds at most one less than its need, since a full one would
    // have risen. A level that ends in a breakthrough may be full, which is its bottleneck.
    player.Kept<RealmProgress>() = {.exp = static_cast<uint32_t>(std::clamp<int64_t>(
                                        line.Number(1, 0), 0, level.Exp - (level.Operate == JINGJIE_OPERATE_NONE)))};
  });
}

}  // namespace StandIn
