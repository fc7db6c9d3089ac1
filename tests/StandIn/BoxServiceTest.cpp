// The shop's boxes: whoever pays for one right after another gets it cheaper, by the server's own count.
#include <gmock/gmock.h>

#include "GameProto/net/ShopMessages.h"
#include "Support/GameNative/ServedRole.h"

namespace StandIn {
namespace {

TEST(Boxes, OnlyWhatWasReallyPaidForInARowGetsCheaper) {
  Server server(ServedRole::Options());
  ServedRole ann(server);
  server.RunGm(ann.Role(), "addmoney 3 5000");
  const auto priceOf = [&](int alreadyBought) {
    const uint32_t before = ann.Role().Base().Diamond;
    EXPECT_EQ(ann.Refusal(net::CSBuyBoxReq{.BoxID = 2, .Type = 2, .AlreadyBuyNum = alreadyBought}), "");
    return before - ann.Role().Base().Diamond;
  };
  EXPECT_EQ(priceOf(0), 0u);  // free
  std::vector<uint32_t> prices;
  for (const int claimed : {2, 1, 2, 0, 2}) prices.push_back(priceOf(claimed));
  EXPECT_THAT(prices, testing::ElementsAre(25, 23, 22, 25, 23));
}

}  // namespace
}  // namespace StandIn
