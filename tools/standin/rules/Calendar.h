// When activities run. Each feature lists its own in a calendar.json of its folder in content/standin:
//
//   [{"type": "ACTIVITY_TYPE_CARNIVAL", "days": 7, "graceDays": 1, "pauseDays": 2}]
//
// All begin on the day of the server's first login, or "waitDays" later, and come again after their days, grace and
// pause. Without "days" an activity never ends, and with "restMinutes" it ends so long before its last day does.
// "param" is its ActivityTypeParam; with "onRequest" only the GM line starts it. Roles older than "maxRoleDays" at its
// start don't see it. A role hears of it once "function" is open to him, which is for those whose button asks for no
// function.
#pragma once

#include "GameProto/ResDef/ActivityType.h"
#include "standin/play/Hooks.h"
#include "standin/play/Player.h"

namespace StandIn {

// One run of an activity.
struct Round {
  int number = 0;  // from 1
  int id = 0;      // the ActivityID, another in each round
  int param = 0;
  uint32_t openTime = 0;
  uint32_t endTime = 0;
  uint32_t graceEndTime = 0;
  uint32_t nextOpenTime = 0;
  int day = 0;  // from 1
  bool isOpen = false;
  bool isOpenOrInGrace = false;
};

// The latest round that has begun; all 0 for an activity that has had none.
Round RoundOf(const Player& player, ResDef::ActivityType type);
// Refuses otherwise.
Round RequireOpen(const Player& player, ResDef::ActivityType type);
Round RequireOpenOrInGrace(const Player& player, ResDef::ActivityType type);

// Where the id of the round is counted to which such state belongs; 0: none.
template <class T>
std::string KeptRoundOf(ResDef::ActivityType type) {
  return std::string(EnumName(type)) + " " + Stored::NameOf<T>();
}

template <class T>
inline constexpr KeyedHook<ResDef::ActivityType, void(Player&, const T&)> Settlement;

template <class T>
void EndKeptRound(Player& player, ResDef::ActivityType type) {
  player.Count(Period::Ever, KeptRoundOf<T>(type)) = 0;
  const T ended = std::exchange(player.Kept<T>(EnumName(type)), StartValue<T>());
  if (const auto* settle = Settlement<T>.Find(player.GetServer(), type)) (*settle)(player, ended);
}

// Kept state that begins anew with each round: ThisRound<Thresholds>(player, ACTIVITY_TYPE_CHARGE_GIFT). What is kept
// before the first round, as the veteran's, goes into it.
template <class T>
T& ThisRound(Player& player, ResDef::ActivityType type) {
  const int round = RoundOf(player, type).id;
  const int64_t kept = std::as_const(player).Count(Period::Ever, KeptRoundOf<T>(type));
  if (kept != round && kept != 0) EndKeptRound<T>(player, type);
  player.Count(Period::Ever, KeptRoundOf<T>(type)) = round;
  return player.Kept<T>(EnumName(type));
}

template <class T>
const T& ThisRound(const Player& player, ResDef::ActivityType type) {
  const int64_t kept = player.Count(Period::Ever, KeptRoundOf<T>(type));
  return kept == 0 || kept == RoundOf(player, type).id ? player.Kept<T>(EnumName(type)) : StartValue<T>();
}

// Whether the role has still something to take after the end. For others, and where no service says so, the activity
// then has no grace.
inline constexpr KeyedHook<ResDef::ActivityType, bool(const Player&)> OnGrace;

// Hands over what a role kept in a round that is over, its grace included: once, at the next login or midnight, or
// before something counts for the next round.
template <class T>
void OnRoundOver(Server& server, ResDef::ActivityType type, std::function<void(Player&, const T&)> settle) {
  Settlement<T>(server, type, std::move(settle));
  OnNewDay(server, [type](Player& player) {
    const int64_t kept = std::as_const(player).Count(Period::Ever, KeptRoundOf<T>(type));
    const Round round = RoundOf(player, type);
    if (kept != 0 && (kept != round.id || !round.isOpenOrInGrace)) EndKeptRound<T>(player, type);
  });
}

}  // namespace StandIn
