// What the stand-in grants and refuses in the spring festival, also when a client asks that does not check.
#include <gmock/gmock.h>

#include "GameProto/net/CSChargeCheckReq.h"
#include "GameProto/net/SpringFestivalMessages.h"
#include "GameProto/net/SpringWishMessages.h"
#include "Support/GameNative/ServedRole.h"

namespace StandIn {
namespace {

using namespace net;

// The tests put wishes, card days, gifts and packs of a festival to the server, beginning two days
// after its start. Wish() sends whatever ids and day it is given and returns the refusal, which is
// empty when the wish was accepted. The current day and the packs on offer are read from the
// server's last messages, so the tests need no fixed numbers for them. Order matters: a wish can
// be collected after a day has passed, and has to be collected before the next one is made.
struct SpringService : testing::Test {
  SpringService() { role.Skip(2 * kDay); }

  std::string Wish(std::initializer_list<uint32_t> ids, int day) {
    CSChangeWishAwardReq request = {.Day = day};
    // Ids are passed on unchecked, so that duplicates and unknown ones reach the server.
    for (const uint32_t id : ids) request.BootyList.push_back({id});
    return role.Refusal(request);
  }

  Server server{ServedRole::Options()};
  ServedRole role{server};
};

TEST_F(SpringService, AWishIsFourDifferentOptionsOfToday) {
  const int today = role.Last<CSXinChunWishAwardData>().WishDay;
  EXPECT_EQ(Wish({1, 2, 3}, today), "心愿数目不符");
  // Four entries satisfy the count, so it is the repeated 3 that decides.
  EXPECT_EQ(Wish({1, 2, 3, 3}, today), "每样只可许一次");
  EXPECT_EQ(Wish({1, 2, 3, 99}, today), "没有这项心愿");
  // The wish itself is valid, as the next line shows; the day alone is wrong.
  EXPECT_EQ(Wish({1, 2, 3, 4}, today + 1), "这一天已经过去");
  EXPECT_EQ(Wish({1, 2, 3, 4}, today), "");
  EXPECT_EQ(Wish({1, 2, 3, 5}, today), "");  // he has thought better of it
  EXPECT_EQ(role.Refusal(CSReceiveWishAwardReq{}), "尚无可收取的心愿");
  role.Skip(kDay);
  // The uncollected wish blocks the new one, which would otherwise take its place.
  EXPECT_EQ(Wish({1, 2, 3, 4}, today + 1), "请先收下昨日的心愿");
  EXPECT_EQ(role.Refusal(CSReceiveWishAwardReq{}), "");
  EXPECT_EQ(role.Refusal(CSReceiveWishAwardReq{}), "尚无可收取的心愿");
}

TEST_F(SpringService, DaysOfTheCardAndGiftsForLoginsHaveToCome) {
  EXPECT_EQ(role.Refusal(CSXinChunWeekCardAwardReq{1}), "请先购买周卡");
  // Gifts belong to certain login days with gaps between them: the one for day 3 exists but is not
  // reached, while day 2 has none.
  EXPECT_EQ(role.Refusal(CSBuyXinChunWishCumuGiftReq{3}), "累计登录天数不足");
  EXPECT_EQ(role.Refusal(CSBuyXinChunWishCumuGiftReq{2}), "没有这份贺礼");
  role.Give("元宝×100");
  EXPECT_EQ(role.Refusal(CSBuyXinChunWishCumuGiftReq{1}), "");
  EXPECT_EQ(role.Refusal(CSBuyXinChunWishCumuGiftReq{1}), "已达购买上限");
  EXPECT_EQ(role.Last<CSXinChunWishAwardData>().LastBuyCumuDay, 1);
}

TEST_F(SpringService, TheNextFestivalSellsPacksThatNobodyHasBoughtYet) {
  // Asks for the first pack on offer at the time of the call, so the same lambda yields another
  // pack once the next festival has begun.
  const auto offered = [this] { return role.Last<CSNotifyXinChunLimitGiftCfg>().GiftDataList[0].BagID; };
  const uint32_t soldOut = offered();
  server.RunGm(role.Role(), Format("charge {0}", soldOut));
  EXPECT_EQ(role.Refusal(CSChargeCheckReq{soldOut}), "已达购买上限");
  role.Skip(30 * kDay);
  // The old pack stays sold out after thirty days, so the purchase below can succeed only because
  // the new festival offers a different BagID.
  EXPECT_EQ(role.Refusal(CSChargeCheckReq{soldOut}), "已达购买上限");
  EXPECT_EQ(role.Refusal(CSChargeCheckReq{offered()}), "");
}

}  // namespace
}  // namespace StandIn
