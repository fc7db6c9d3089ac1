// The moments at which every service can join in: OnNewDay(server, [](Player& player) { ... });
#pragma once

#include <optional>

#include "GameProto/ResDef/BootyItemType.h"
#include "GameProto/ResDef/GoodsFuncType.h"
#include "standin/play/Attributes.h"
#include "standin/play/GmLine.h"
#include "standin/play/Hook.h"
#include "standin/play/Player.h"

namespace ResDef {
struct GoodsConfig;
}
namespace net {
struct CSBattleLevelPlayData;
struct CSPublicRoleData;
struct CSRoleBaseShowData;
}  // namespace net

namespace StandIn {

// Every role begins with OnNewRole. The veteran and the computer's roles then get their level, and each feature's
// share.
inline constexpr Hook<Player&> OnNewRole;
inline constexpr Hook<Player&> OnVeteran;
inline constexpr Hook<Player&> OnComputerRole;

// Before and after the answer to the role login; the synced messages go out between them.
inline constexpr Hook<Player&> BeforeLogin;
inline constexpr Hook<Player&> OnLogin;
// The client has kept its role across a lost line. What it was told in the meantime may be lost.
inline constexpr Hook<Player&> OnReconnect;
// Both, for what the client must know and no synced message says.
inline void OnLoginAndReconnect(Server& server, const std::function<void(Player&)>& tell) {
  OnLogin(server, tell);
  OnReconnect(server, tell);
}
// While the role still has its connection, and once it has none.
inline constexpr Hook<Player&> BeforeLogout;
inline constexpr Hook<Player&> OnLogout;

// For a role in the game, and once at a login for all that it has missed. OnTick comes every second, but the clock may
// have jumped: compare times, don't count ticks.
inline constexpr Hook<Player&> OnNewDay;
inline constexpr Hook<Player&> OnNewWeek;
inline constexpr Hook<Player&> OnTick;
// Ahead of these three: for what ends for all roles at once, also for those who are away.
inline constexpr Hook<Player&> BeforeTick;
// With the seconds of each Server::Step, outside any transaction.
inline constexpr Hook<double> OnStep;

inline constexpr Hook<Player&, const Deed&> OnDeed;

// Gives a reward that is neither a currency nor an item of the bag.
inline constexpr KeyedHook<ResDef::BootyItemType, void(Player&, const net::CSBootyAwardItem&)> OnReward;

// Where things are kept, and how many more of them fit.
struct Room {
  Room(int64_t placesLeft, const char* roomName = "背包") : left(placesLeft), name(roomName) {}

  int64_t left;
  const char* name;  // as in "背包已满"
};
// How many such things find room. Without it all do.
inline constexpr KeyedHook<ResDef::BootyItemType, Room(const Player&)> OnRoomFor;
// With all that a request has granted and that did not fit.
inline constexpr Hook<Player&, const RewardList&> OnOverflow;

// Whether a role has a use for more of some items than its bag holds.
class Demand {
 public:
  void Ask(int64_t itemId, int64_t heldCount) { m_needs[itemId].held = heldCount; }
  // Whether adding to it could still change the answer. Saves working out the rest.
  bool IsOpen(int64_t itemId) {
    const Need* need = NeedOf(itemId);
    return need != nullptr && (!need->count || *need->count <= need->held);
  }
  void Add(int64_t itemId, int64_t count) {
    if (Need* need = NeedOf(itemId)) need->count = need->count.value_or(0) + count;
  }
  // An item that no feature names is always of use.
  bool IsUseful(int64_t itemId) const {
    const Need& need = m_needs.at(itemId);
    return !need.count || need.held < *need.count;
  }

 private:
  struct Need {
    int64_t held = 0;
    std::optional<int64_t> count;
  };

  // Most rows of a table name the same item as the row before.
  Need* NeedOf(int64_t itemId) {
    if (itemId != m_lastItemId) m_lastNeed = FindIn(m_needs, itemId);
    m_lastItemId = itemId;
    return m_lastNeed;
  }

  std::map<int64_t, Need> m_needs;
  int64_t m_lastItemId = 0;
  Need* m_lastNeed = nullptr;
};
// Each feature adds what its steps still take of its own goods, and 0 of those that it no longer needs, or not yet.
// Player::UsefulOf asks for it.
inline constexpr Hook<const Player&, Demand&> OnDemand;

struct GoodsUse {
  const ResDef::GoodsConfig& goods;
  int64_t count;
  std::span<const int32_t> choices;  // the request's parameters
};
// The goods have been taken from the bag. Gives back the rewards to show.
inline constexpr KeyedHook<ResDef::GoodsFuncType, RewardList(Player&, const GoodsUse&)> OnUse;

// Adds what the feature gives. The sum becomes the role's attributes and fight value.
inline constexpr Hook<const Player&, Attributes&> OnAttributes;
// Each fills in the feature's piece: of the role as a battle starts, as others inspect it, and as lists show it.
inline constexpr Hook<const Player&, net::CSBattleLevelPlayData&> OnBattleData;
inline constexpr Hook<const Player&, net::CSPublicRoleData&> OnPublicData;
inline constexpr Hook<const Player&, net::CSRoleBaseShowData&> OnShowData;

// OnGm(server, "addwuxue", [](Player& player, GmLine& line) { Learn(player, line.Number(0)); });
inline constexpr KeyedHook<std::string, void(Player&, GmLine&)> OnGm;

}  // namespace StandIn
