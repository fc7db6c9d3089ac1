// Activating, raising and wearing the units of a growth system, on the entries of its own message.
//
//   auto& units = player.Synced<CSNotifyBianShenData>().BianShenList;
//   Growth::Activate(player, units, &CSBianShenEntry::BianShenType, id, Price::Of(row)).Level = 1;
//   auto& unit = Growth::Owned(units, &CSBianShenEntry::BianShenType, id);
//   Growth::Raise(player, unit.Level, [&](uint32_t level) { return Table<BianShenLevelConfig>().Find(id, level); });
//   Growth::Wear(units, unit, &CSBianShenEntry::IsWear, 2);
#pragma once

#include "standin/Service.h"

namespace StandIn::Growth {

template <class Units, class Unit, class Id>
Unit& Owned(Units& units, Id Unit::* idField, int64_t id) {
  return Require(FindIn(units, idField, id), "尚未激活");
}

// Gives the new entry, with nothing but its id.
template <class Units, class Unit, class Id>
Unit& Activate(Player& player, Units& units, Id Unit::* idField, int64_t id, const Price& price) {
  Require(FindIn(units, idField, id) == nullptr, "已经激活过了");
  player.Pay(price);
  return FindOrAdd(units, idField, id);
}

// The role's own unit, or an empty one of level 0 before he has it.
template <class Units, class Unit, class Id>
const Unit& UnitOrNone(const Units& units, Id Unit::* idField, int64_t id) {
  static const Unit kNone{};
  const Unit* unit = FindIn(units, idField, id);
  return unit != nullptr ? *unit : kNone;
}

// What all steps that are left take, by a table whose rows name the price of the next level:
//   Growth::AddDemand(demand, &SpiritLevelConfig::Level, [&](const auto& row) { return Of(row.SpiritID).Level; });
template <class Row, class Level>
void AddDemand(Demand& demand, Level Row::* level, auto reachedLevel) {
  for (const Row& row : Table<Row>()) {
    if (!demand.IsOpen(row.NeedItemID)) continue;
    demand.Add(row.NeedItemID, row.*level >= reachedLevel(row) ? row.NeedItemCnt : 0);
  }
}

// How many of a good fill what is missing.
inline int64_t CountToFill(int64_t missing, int64_t each) {
  each = std::max<int64_t>(1, each);
  return std::max<int64_t>(0, (missing + each - 1) / each);
}

// Tables differ in which row names the price of a step.
enum class PricedBy { CurrentLevel, NextLevel };

// Gives the row of the new level. The row that names the price also names the role level, if it has one of the usual
// columns: so the client reads it.
template <class Level, class RowOfLevel>
const auto& Raise(Player& player, Level& level, RowOfLevel rowOf, PricedBy pricedBy = PricedBy::CurrentLevel) {
  const auto& next = Require(rowOf(level + 1), "已达最高等级");
  const auto& step = pricedBy == PricedBy::NextLevel ? next : Require(rowOf(level), "尚未激活");
  const int64_t roleLevel = player.Base().Level;
  if constexpr (requires { step.MinPlayerLv; })
    Require(roleLevel >= step.MinPlayerLv, NeedsRoleLevel(step.MinPlayerLv));
  if constexpr (requires { step.MinRoleLv; }) Require(roleLevel >= step.MinRoleLv, NeedsRoleLevel(step.MinRoleLv));
  if constexpr (requires { step.MinRoleLevel; })
    Require(roleLevel >= step.MinRoleLevel, NeedsRoleLevel(step.MinRoleLevel));
  player.Pay(step);
  ++level;
  return next;
}

// With one place, the unit that had it steps back; with several, it refuses when all are taken.
template <class Units, class Unit, class Flag>
void Wear(Units& units, Unit& unit, Flag Unit::* isWorn, int placeCount = 1) {
  Require(unit.*isWorn == 0, "已在使用中");
  int wornCount = 0;
  for (Unit& other : units) {
    if (placeCount == 1) other.*isWorn = 0;
    if (other.*isWorn != 0) ++wornCount;
  }
  Require(wornCount < placeCount, "没有空位了");
  unit.*isWorn = 1;
}

}  // namespace StandIn::Growth
