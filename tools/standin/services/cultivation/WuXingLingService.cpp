// Five tokens are raised one by one. The lowest decides their resonance, which strengthens all and gives a skill.
#include "GameProto/ResDef/FiveElemResonanceConfig.h"
#include "GameProto/ResDef/FiveElemTokenLevelConfig.h"
#include "GameProto/ResDef/FuncType.h"
#include "GameProto/net/CSBattleLevelPlayData.h"
#include "GameProto/net/CSFiveElemTokenUpLevelReq.h"
#include "GameProto/net/CSFiveElemTokenUpLevelRes.h"
#include "GameProto/net/CSNotifyFiveElemTokenData.h"
#include "standin/Service.h"
#include "standin/rules/Growth.h"
#include "standin/services/mainui/Functions.h"

namespace StandIn {
namespace {

using Tokens = net::CSNotifyFiveElemTokenData;
using ResDef::FiveElemResonanceConfig;
using ResDef::FiveElemTokenLevelConfig;

// Works everything out from one kept list of tokens and their levels. Requests change that list
// through RaiseToken; ResonanceOf derives the resonance from it afresh for the attributes, for the
// message to the client and for battles, so there is no stored resonance that would have to be
// kept in step.
constexpr size_t kTokenCount = 5;

const FiveElemResonanceConfig* ResonanceOf(const Player& player) {
  const auto& tokens = player.Kept<Tokens>().TokenList;
  // Fewer than five entries means that some token was never raised, so there is no resonance. The
  // check also keeps `min` from an empty list, which it must not be given.
  if (tokens.size() < kTokenCount) return nullptr;
  const int lowest = std::ranges::min(tokens, {}, &net::CSFiveElemTokenEntry::Level).Level;
  const FiveElemResonanceConfig* best = nullptr;
  for (const FiveElemResonanceConfig& row : Table<FiveElemResonanceConfig>().All()) {
    // Levels of 10, 10, 8, 12 and 9 count as 8. Of the rows that 8 reaches, the one with the
    // highest Level wins, in whatever order they come.
    if (row.MinTokenLevel <= lowest && (best == nullptr || row.Level > best->Level)) best = &row;
  }
  return best;
}

void AddTokenAttributes(const Player& player, Attributes& attributes) {
  const FiveElemResonanceConfig* resonance = ResonanceOf(player);
  for (const net::CSFiveElemTokenEntry& token : player.Kept<Tokens>().TokenList) {
    const auto* row = Table<FiveElemTokenLevelConfig>().Get(token.Type, token.Level);
    // An AttrValue of 0.1 multiplies the token's own attributes by 1.1.
    if (row != nullptr) attributes.Add(row->AttrList, 1 + (resonance ? resonance->AttrValue : 0));
  }
}

Tokens TokensOf(const Player& player) {
  // A fresh sum, so the fight value is that of the tokens alone, resonance included.
  Attributes attributes;
  AddTokenAttributes(player, attributes);
  const FiveElemResonanceConfig* resonance = ResonanceOf(player);
  return {.IsAll = 1,
          .ResonanceLevel = resonance ? resonance->Level : 0,
          .FightVal = attributes.FightValue(),
          .TokenList = player.Kept<Tokens>().TokenList};
}

void RaiseToken(Player& player, const net::CSFiveElemTokenUpLevelReq& request) {
  Require(IsFunctionOpen(player, ResDef::FuncType::FUNC_TYPE_FIVE_ELEM_TOKEN), "五行令尚未开启");
  const auto rowAt = [&](int level) { return Table<FiveElemTokenLevelConfig>().Find(request.Type, level); };
  // Checked before FindOrAdd below, or an unknown type would get an entry and count towards the
  // five.
  Require(rowAt(0) != nullptr, "没有这枚令牌");
  Growth::Raise(
      player, FindOrAdd(player.Kept<Tokens>().TokenList, &net::CSFiveElemTokenEntry::Type, request.Type).Level, rowAt);
}

}  // namespace

void RegisterWuXingLingService(Server& server) {
  Sync<Tokens>(server, TokensOf);
  Serve<net::CSFiveElemTokenUpLevelReq>(server, RaiseToken);
  OnAttributes(server, AddTokenAttributes);
  OnDemand(server, [](const Player& player, Demand& demand) {
    const auto& tokens = player.Kept<Tokens>().TokenList;
    Growth::AddDemand(demand, &FiveElemTokenLevelConfig::Level, [&](const auto& row) {
      return Growth::UnitOrNone(tokens, &net::CSFiveElemTokenEntry::Type, row.Type).Level;
    });
  });
  OnBattleData(server, [](const Player& player, net::CSBattleLevelPlayData& hero) {
    if (const auto* resonance = ResonanceOf(player))
      hero.ActorRunData.FiveElemActiveSkillList.push_back(resonance->SkillID);
  });
}

}  // namespace StandIn
