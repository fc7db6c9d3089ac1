// What the shop's mystical stock offers to whom.
#include <gmock/gmock.h>

#include "GameProto/net/ShopMessages.h"
#include "GameProto/net/ShopTypeEnum.h"
#include "Support/GameNative/ServedRole.h"

namespace StandIn {
namespace {

TEST(MysticalStock, WhatUnlocksAFrameIsOfferedUntilARoleHasEnoughOfIt) {
  constexpr int kPeachBlossom = 10104;  // three of them make the frame
  constexpr int kManyDays = 60;
  Server server(ServedRole::Options());
  ServedRole ann(server);
  const auto daysOnOffer = [&] {
    int days = 0;
    for (int day = 0; day < kManyDays; ++day) {
      const auto stock = ann.Ask<net::CSGetShopItemRes>(
          net::CSGetShopItemReq{.ShopType = static_cast<uint8_t>(net::ShopTypeEnum::SHOP_TYPE_MYSTICAL)});
      days += FindIn(stock.ShopItemList, &net::CSOneShopItemData::ItemID, kPeachBlossom) != nullptr;
      ann.Skip(kDay);
    }
    return days;
  };
  server.Act(ann.Role(), [](Player& player) { player.GrantItem(kPeachBlossom, 2); });
  EXPECT_GT(daysOnOffer(), 0);
  server.Act(ann.Role(), [](Player& player) { player.GrantItem(kPeachBlossom, 1); });
  ann.Skip(kDay);
  EXPECT_EQ(daysOnOffer(), 0);
}

}  // namespace
}  // namespace StandIn
