// The shop's boxes: each is free from time to time, else opened with its key, else paid by its ladder of prices.
#include "GameProto/ResDef/BuyBoxConfig.h"
#include "GameProto/net/BuyBoxType.h"
#include "GameProto/net/ShopMessages.h"
#include "standin/Service.h"
#include "standin/rules/Calendar.h"
#include "standin/services/mainui/Functions.h"

namespace StandIn {
namespace {

using ResDef::BuyBoxConfig;

// Each box that is paid for right after another gets cheaper.
struct PaidInARow {
  // Keyed by BoxID, whereas the free state in StateOfBox is kept by BoxType.
  std::map<int, int> countOfBox;
  STORED(PaidInARow, countOfBox)
};

// A free box whose tab is still hidden would keep the shop's red point lit.
bool IsBoxOffered(const Player& player, const BuyBoxConfig& box) {
  // Relies on the order of the enum: each type from this one upwards is taken for a box of that
  // tab, including any that are added behind it.
  const bool isDragonSoul = box.BoxType >= static_cast<int>(net::BuyBoxType::BOX_TYPE_NORMAL_YUANSHEN);
  if (isDragonSoul && !IsFunctionOpen(player, ResDef::FuncType::FUNC_TYPE_LONGHUN)) return false;
  return std::cmp_less_equal(box.levelMin, player.Base().Level) &&
         std::cmp_less_equal(player.Base().Level, box.levelMax);
}

net::CSBuyBoxEntry& StateOfBox(Player& player, const BuyBoxConfig& box) {
  // Adds the entry when it is missing. Whoever only wants to look must therefore search the list
  // himself, as FreeDueBoxes does.
  return FindOrAdd(player.Data().BuyBoxData.BuyBoxDataList, &net::CSBuyBoxEntry::BoxType, box.BoxType);
}

void FreeDueBoxes(Player& player) {
  for (const BuyBoxConfig& box : Table<BuyBoxConfig>()) {
    if (!IsBoxOffered(player, box)) continue;
    // Looks through const access, so a tick on which no box is due leaves the role's data alone.
    const auto* state =
        FindIn(std::as_const(player).Data().BuyBoxData.BuyBoxDataList, &net::CSBuyBoxEntry::BoxType, box.BoxType);
    // A box without an entry is free at once. One that is already free is left as it is, so free
    // openings don't pile up.
    const bool isDue =
        state == nullptr || (!state->IsFree && player.Now() >= state->LastFreeTime + box.FreeRefreshInterval);
    if (isDue) StateOfBox(player, box).IsFree = 1;
  }
}

net::CSBuyBoxRes OpenBox(Player& player, const net::CSBuyBoxReq& request) {
  RequireOpen(player, ResDef::ActivityType::ACTIVITY_TYPE_BOX_SYSTEM);
  const auto rows = Table<BuyBoxConfig>().Where(&BuyBoxConfig::BoxID, request.BoxID);
  Require(!rows.empty() && IsBoxOffered(player, *rows.front()) && request.AlreadyBuyNum >= 0, "没有这只宝箱");
  const BuyBoxConfig& box = *rows.front();

  int& paidInARow = player.Kept<PaidInARow>().countOfBox[box.BoxID];
  // The exchange ends the row right away, so a free opening or one by key leaves it at 0. The
  // smaller count holds: if 3 are stored and the client says 0, the ladder starts over, and the
  // client can't claim more than were paid.
  const int paidBefore = std::min(std::exchange(paidInARow, 0), request.AlreadyBuyNum);
  const Price key = Price::Goods(box.CostItemID, box.CostItemCount);
  if (net::CSBuyBoxEntry& state = StateOfBox(player, box); state.IsFree) {
    // Replaces the whole entry: IsFree falls back to its default, and the wait for the next free
    // opening starts now.
    state = {.BoxType = box.BoxType, .LastFreeTime = player.Now()};
  } else if (box.CostItemID != 0 && player.CanPay(key)) {
    player.Pay(key);
  } else {
    // The ladder's steps count from 1: after two paid in a row this is step 3, and 3 is stored for
    // the next time.
    player.Pay(Price::Ladder(box.LadderPriceID, paidBefore + 1));
    paidInARow = paidBefore + 1;
  }
  return {.BoxID = box.BoxID, .Type = box.BoxType, .BootyList = player.GrantBooty(box.BootyID)};
}

}  // namespace

void RegisterBoxService(Server& server) {
  BeforeLogin(server, FreeDueBoxes);
  // Besides the login, since a box can fall due, or come within the level range, while he plays.
  OnTick(server, FreeDueBoxes);
  Serve<net::CSBuyBoxReq>(server, OpenBox);
}

}  // namespace StandIn
