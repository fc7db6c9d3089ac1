/*
 * Boils a battle down to a row of numbers, and hashes and compares such rows. The first table is
 * read once and the second for each actor, in the order of the manager's list. CaptureState writes
 * the row from the tables and NameOfField works back from a position by their sizes, so a new
 * entry is captured, hashed and named without further code. Adding, removing or moving an entry
 * changes the rows, and recordings made before then no longer match.
 */
#include "battlerunner/TickState.h"

#include <algorithm>

#include "BattleCore/combat/actors/ActorBootyCmpt.h"
#include "BattleCore/combat/buffs/BuffManger.h"
#include "BattleCore/kernel/actor/ActorData.h"
#include "BattleCore/kernel/actor/ActorEntity.h"
#include "BattleCore/kernel/actor/ActorEntityMgr.h"
#include "BattleCore/kernel/battle/BattleContext.h"
#include "QorProtoBase/Format.h"

namespace BattleRunner {

using BattleCore::ActorEntity;
using BattleCore::BattleContext;

namespace {

template <class Owner>
struct Field {
  const char* name;
  // A plain function pointer, which a lambda without captures turns into, so that the tables can
  // be constexpr.
  int64_t (*read)(const Owner&);
};

// The number of draws betrays a replay that draws once too often, even while all else is still
// equal.
constexpr Field<BattleContext> kBattleFields[] = {
    {"time", [](auto& battle) -> int64_t { return battle.time.RawValue(); }},
    {"random draws", [](auto& battle) -> int64_t { return battle.random.DrawCount(); }},
    {"finished", [](auto& battle) -> int64_t { return battle.IsBattleFinish; }},
    {"actors", [](auto& battle) -> int64_t { return battle.actorMgr->GetAllActors().size(); }},
};

// The id comes first, so that it can name the others.
constexpr Field<ActorEntity> kActorFields[] = {
    {"id", [](auto& actor) -> int64_t { return actor.ActorID; }},
    {"state", [](auto& actor) { return static_cast<int64_t>(actor.CurrState()); }},
    {"HP", [](auto& actor) -> int64_t { return actor.Data->HP(); }},
    {"MP", [](auto& actor) -> int64_t { return actor.Data->MP(); }},
    {"x", [](auto& actor) -> int64_t { return actor.Position().x.RawValue(); }},
    {"z", [](auto& actor) -> int64_t { return actor.Position().z.RawValue(); }},
    {"facing x", [](auto& actor) -> int64_t { return actor.Forward().x.RawValue(); }},
    {"facing z", [](auto& actor) -> int64_t { return actor.Forward().z.RawValue(); }},
    {"buffs", [](auto& actor) -> int64_t { return actor.BuffMgr->GetAllBuffItem().size(); }},
    {"damage dealt", [](auto& actor) -> int64_t { return actor.RealTotalDamage(); }},
    {"gold", [](auto& actor) -> int64_t { return actor.GetBootyMgr() ? actor.GetBootyMgr()->Gold() : 0; }},
};

// With 4 battle fields and 11 for each actor, position 17 is 13 past the battle's own; the
// remainder by 11 is 2, which is HP, and two places back, at 15, stands the second actor's id.
std::string NameOfField(const TickState& state, size_t index) {
  if (index < std::size(kBattleFields)) return kBattleFields[index].name;
  const size_t field = (index - std::size(kBattleFields)) % std::size(kActorFields);
  return Format("actor {0}, {1}", state[index - field], kActorFields[field].name);
}

}  // namespace

TickState CaptureState(const BattleContext& context) {
  TickState state;
  for (const auto& field : kBattleFields) state.push_back(field.read(context));
  for (const ActorEntity* actor : context.actorMgr->GetAllActors()) {
    for (const auto& field : kActorFields) state.push_back(field.read(*actor));
  }
  return state;
}

// FNV-1a, over each number's bytes from the lowest up.
uint64_t HashOf(std::span<const TickState> ticks) {
  constexpr uint64_t kOffsetBasis = 0xcbf29ce484222325;
  constexpr uint64_t kPrime = 0x100000001b3;
  uint64_t hash = kOffsetBasis;
  for (const TickState& state : ticks) {
    // Taken as unsigned, so that negative numbers shift as plain bits. Where one tick ends and the
    // next begins doesn't enter the hash.
    for (const uint64_t number : state) {
      for (int shift = 0; shift < 64; shift += 8) hash = (hash ^ ((number >> shift) & 0xff)) * kPrime;
    }
  }
  return hash;
}

std::optional<std::string> FirstDifference(const TickState& recorded, const TickState& replayed) {
  if (recorded == replayed) return std::nullopt;
  const auto [was, is] = std::mismatch(recorded.begin(), recorded.end(), replayed.begin(), replayed.end());
  // Reached when one row is the beginning of the other. If the rows part earlier, the field is
  // named by the recorded row, whose id may differ from the replayed one.
  if (was == recorded.end() || is == replayed.end()) return "the number of fields";
  return Format("{0}: recorded {1}, replayed {2}", NameOfField(recorded, was - recorded.begin()), *was, *is);
}

}  // namespace BattleRunner
