// What the mount's and the wings' services share. Each keeps its message without the fight value, which is worked out.
//
//   using Rows = WornRows<net::CSWingData, WingLevelConfig, WingAwakeConfig>;
//   Serve<net::CSWingLevelUpReq>(server, [](Player& player, const auto&) { Rows::LevelUp(player); });
#pragma once

#include "GameProto/ResDef/FashionType.h"
#include "GameProto/ResDef/FashionUpQualityConfig.h"
#include "GameProto/ResDef/ResSoulType.h"
#include "standin/Service.h"
#include "standin/services/mainui/Functions.h"

namespace StandIn {

// As the battle and other players see it: the worn costume and its star, else the look of the level.
struct WornLook {
  uint32_t fashionId = 0;
  uint8_t star = 0;
};

WornLook WornLookOf(const Player& player, ResDef::FashionType type, uint32_t fashionIdOfLevel);
// With `own`, which level and awakening give, the window also counts the souls and the costumes, but not their bonds.
int32_t WornFightValue(const Player& player, Attributes own, ResDef::ResSoulType souls, ResDef::FashionType costumes);
// The row of the worn costume's star. Null while the role wears none of that type.
const ResDef::FashionUpQualityConfig* WornStarOf(const Player& player, ResDef::FashionType type);

template <class State, class LevelRow, class AwakeRow>
struct WornRows {
  static const LevelRow* LevelOf(const Player& player) { return Table<LevelRow>().Get(player.Kept<State>().Level); }

  // The row of a level has the price of the next one, whose own row names the role level that it needs.
  static void LevelUp(Player& player) {
    State& state = player.Kept<State>();
    const LevelRow& next = Require(Table<LevelRow>().Find(state.Level + 1), "已达最高等级");
    Require(player.Base().Level >= next.MinPlayerLv, Format("角色达到{0}级方可继续培养", next.MinPlayerLv));
    player.Pay(Require(Table<LevelRow>().Find(state.Level), Refusal::ServerFault));
    ++state.Level;
  }

  static void Awaken(Player& player) {
    State& state = player.Kept<State>();
    Require(Table<AwakeRow>().Find(state.AwakeLevel + 1) != nullptr, "已达最高觉醒");
    const AwakeRow& current = Require(Table<AwakeRow>().Find(state.AwakeLevel), Refusal::ServerFault);
    Require(state.Level >= current.MinLevel, Format("培养到{0}级后方可觉醒", current.MinLevel));
    player.Pay(current);
    ++state.AwakeLevel;
  }

  // For all levels, and for the awakenings that its level allows.
  static void AddDemand(const Player& player, ResDef::FuncType awakening, Demand& demand) {
    const State& state = player.Kept<State>();
    for (const LevelRow& row : Table<LevelRow>()) {
      demand.Add(row.CostItemID, row.Level >= state.Level ? row.CostItemCnt : 0);
    }
    const bool isOpen = IsFunctionOpen(player, awakening);
    for (const AwakeRow& row : Table<AwakeRow>()) {
      const bool isNear = isOpen && row.AwakeLevel >= state.AwakeLevel && row.MinLevel <= state.Level;
      demand.Add(row.CostItemID, isNear ? row.CostItemCnt : 0);
    }
  }

  // "setmount LEVEL [AWAKENING]": to try what a level brings.
  static void SetByGm(Player& player, GmLine& line) {
    State& state = player.Kept<State>();
    state.Level = Require(Table<LevelRow>().Find(line.Number(0)), "没有这一级").Level;
    state.AwakeLevel = Require(Table<AwakeRow>().Find(line.Number(1, state.AwakeLevel)), "没有这重觉醒").AwakeLevel;
  }

  // A computer's role has raised it half as far as its level allows.
  static void RaiseAsLikely(Player& player) {
    for (const LevelRow& level : Table<LevelRow>()) {
      if (level.MinPlayerLv * 2 <= player.Base().Level) player.Kept<State>().Level = level.Level;
    }
  }

  // Adds what level and awakening give.
  static void AddAttributes(const Player& player, Attributes& sum) {
    const State& state = player.Kept<State>();
    if (const LevelRow* level = Table<LevelRow>().Find(state.Level)) sum.Add(level->AttrList);
    if (const AwakeRow* awakening = Table<AwakeRow>().Find(state.AwakeLevel)) sum.Add(awakening->AttrList);
  }
};

}  // namespace StandIn
