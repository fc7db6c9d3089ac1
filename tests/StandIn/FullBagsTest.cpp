// What becomes of rewards that have a bag of their own, when that is full.
#include <gmock/gmock.h>

#include "GameProto/ResDef/BootyItemType.h"
#include "GameProto/ResDef/CurrencyType.h"
#include "GameProto/net/CSItemUseReq.h"
#include "GameProto/net/CSItemUseRes.h"
#include "Support/GameNative/ServedRole.h"

namespace StandIn {
namespace {

using enum ResDef::BootyItemType;
using enum ResDef::CurrencyType;

struct FullBag {
  const char* fillingLine;  // leaves room for one
  const char* goods;
  ResDef::BootyItemType thing;
  ResDef::CurrencyType crystals;
};

void PrintTo(const FullBag& bag, std::ostream* out) { *out << bag.fillingLine; }

class FullBags : public testing::TestWithParam<FullBag> {};

TEST_P(FullBags, TheAnswerHoldsWhatTheGoodsHaveReallyGiven) {
  Server server(ServedRole::Options());
  ServedRole role(server);
  server.RunGm(role.Role(), GetParam().fillingLine);
  role.Give(Format("{0}×3", GetParam().goods));
  const net::CSItemData box = *(role.Player().Data().BagData.ItemData.end() - 1);
  const int64_t before = role.Player().Balance(GetParam().crystals);

  const auto answer = role.Ask<net::CSItemUseRes>(net::CSItemUseReq{.ItemGID = box.ItemGID, .ItemNum = 3});
  const int64_t gained = role.Player().Balance(GetParam().crystals) - before;
  int64_t shownThings = 0;
  int64_t shownCrystals = 0;
  for (const net::CSBootyAwardItem& shown : answer.BootyAwardList.AwardItem) {
    (shown.AwardItemType == GetParam().thing ? shownThings : shownCrystals) += shown.AwardItemCnt;
  }
  EXPECT_EQ(shownThings, 1);
  EXPECT_GT(gained, 0);
  EXPECT_EQ(shownCrystals, gained);
}

INSTANTIATE_TEST_SUITE_P(
    All, FullBags,
    testing::Values(FullBag{"addlingzhu 1 1 255", "灵珠匣", BOOTY_ITEM_TYPE_LINGZHU, CURRENCY_LINGZHU_CRYSTAL},
                    FullBag{"addqihun 101 255", "养魂玉瓶", BOOTY_ITEM_TYPE_QIHUN, CURRENCY_QIHUNZHENQI}));

}  // namespace
}  // namespace StandIn
