// What the shop's mystical stock offers to whom.
#include <gmock/gmock.h>

#include "GameProto/net/ShopMessages.h"
#include "GameProto/net/ShopTypeEnum.h"
#include "Support/GameNative/ServedRole.h"

namespace StandIn {
namespace {

using testing::Contains;
using testing::IsSupersetOf;
using testing::Not;
using testing::SizeIs;

// The shop's mystical stock is drawn for one role on many days, to learn which items can turn up
// for it. A single day shows nine offers, so presence and absence are judged by the union of sixty
// days. One role passes through three stages in turn: functions still closed, functions opened,
// and everything owned that it can use. Each stage builds on what the one before has granted.
struct DrawnOffers : testing::Test {
  std::vector<uint32_t> StockOfToday() {
    const auto stock = ann.Ask<net::CSGetShopItemRes>(
        net::CSGetShopItemReq{.ShopType = static_cast<uint8_t>(net::ShopTypeEnum::SHOP_TYPE_MYSTICAL)});
    std::vector<uint32_t> items;
    for (const net::CSOneShopItemData& offer : stock.ShopItemList) items.push_back(offer.ItemID);
    return items;
  }
  std::set<uint32_t> StockOfManyDays() {
    std::set<uint32_t> items;
    for (int day = 0; day < 60; ++day) {
      // Skipping comes before asking, so sixty different days are seen, with 60 × 9 = 540 offers
      // in all.
      ann.Skip(kDay);
      const std::vector<uint32_t> today = StockOfToday();
      // ASSERT_THAT would not compile here, as it returns without a value from a function that has
      // to return the set.
      EXPECT_THAT(today, SizeIs(9));
      items.insert(today.begin(), today.end());
    }
    return items;
  }
  void Grant(uint32_t itemId, int count) {
    server.Act(ann.Role(), [&](Player& player) { player.GrantItem(itemId, count); });
  }

  Server server{ServedRole::Options()};
  ServedRole ann{server};
};

constexpr uint32_t kBlossom = 10104;  // three of them make a frame
constexpr uint32_t kPortrait = 10102, kHerb = 18071, kWings = 24223, kHorn = 27002, kMount = 27221, kSeal = 29007;

TEST_F(DrawnOffers, TheStockHasWhatARoleCanUseThatDay) {
  const std::vector<uint32_t> notYetOpen = {kWings, kHorn, kMount, kSeal};
  std::set<uint32_t> offered = StockOfManyDays();
  for (const uint32_t item : notYetOpen) EXPECT_THAT(offered, Not(Contains(item)));

  server.RunGm(ann.Role(), "openfunc");
  server.RunGm(ann.Role(), "setmount 20");
  // Two blossoms are one short of a frame, so the item must still be offered; the third, granted
  // further down, makes 2 + 1 = 3 and ends its use.
  Grant(kBlossom, 2);
  offered = StockOfManyDays();
  const std::vector<uint32_t> limited = {kBlossom, kPortrait, kHerb, kWings, kHorn, kMount, kSeal};
  // A superset suffices, because the stock may hold other items besides these.
  EXPECT_THAT(offered, IsSupersetOf(limited));

  Grant(kBlossom, 1);
  // The count is far beyond what the role can still use, so these items have to vanish from the
  // stock.
  for (const uint32_t item : {kPortrait, kHerb, kWings, kHorn, kMount, kSeal}) Grant(item, 10'000);
  offered = StockOfManyDays();
  for (const uint32_t item : limited) EXPECT_THAT(offered, Not(Contains(item)));
}

}  // namespace
}  // namespace StandIn
