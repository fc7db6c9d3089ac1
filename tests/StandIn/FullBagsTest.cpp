// What becomes of rewards that have a bag of their own, when that is full.
#include <gmock/gmock.h>

#include "GameProto/ResDef/BootyItemType.h"
#include "GameProto/net/CSItemUseReq.h"
#include "GameProto/net/CSItemUseRes.h"
#include "Support/GameNative/ServedRole.h"
#include "standin/services/social/Mail.h"

namespace StandIn {
namespace {

using enum ResDef::BootyItemType;

// One kind of reward with its own bag: the command that fills the bag, the box that holds such
// rewards, the type to count, and the title of the mail that brings what found no room.
struct FullBag {
  const char* fillingLine;  // leaves room for one
  const char* goods;
  ResDef::BootyItemType thing;
  const char* mailTitle;
};

// googletest finds this by its name and shows the command in place of raw bytes when it prints a
// case.
void PrintTo(const FullBag& bag, std::ostream* out) { *out << bag.fillingLine; }

class FullBags : public testing::TestWithParam<FullBag> {};

// It may be the best that he has ever found.
TEST_P(FullBags, WhatFindsNoRoomWaitsInTheMail) {
  Server server(ServedRole::Options());
  ServedRole role(server);
  server.RunGm(role.Role(), GetParam().fillingLine);
  role.Give(Format("{0}×3", GetParam().goods));
  // The boxes were given last, so they are the last entry in the bag. The entry is copied because
  // using the boxes changes the bag.
  const net::CSItemData box = *(role.Player().Data().BagData.ItemData.end() - 1);
  const auto countIn = [](const RewardList& rewards) {
    int64_t count = 0;
    for (const net::CSBootyAwardItem& reward : rewards.AwardItem) {
      // A box may hold other rewards too, so only those with a bag of their own are counted.
      if (reward.AwardItemType == GetParam().thing) count += reward.AwardItemCnt;
    }
    return count;
  };

  const auto answer = role.Ask<net::CSItemUseRes>(net::CSItemUseReq{.ItemGID = box.ItemGID, .ItemNum = 3});
  int64_t mailed = 0;
  for (const net::CSMailData& mail : role.Player().Kept<Mailbox>().mails) {
    if (mail.Title == GetParam().mailTitle) mailed += countIn(mail.AttachData);
  }
  // Three boxes and room for one: at least two must go by mail.
  EXPECT_GE(mailed, 2);
  // The answer names all that was won, including what was mailed. If it lists three, one is in the
  // bag and two are in the mail.
  EXPECT_EQ(mailed, countIn(answer.BootyAwardList) - 1);
}

INSTANTIATE_TEST_SUITE_P(All, FullBags,
                         testing::Values(FullBag{"addlingzhu 1 1 255", "灵珠匣", BOOTY_ITEM_TYPE_LINGZHU, "灵珠囊已满"},
                                         FullBag{"addqihun 101 255", "养魂玉瓶", BOOTY_ITEM_TYPE_QIHUN, "气魂囊已满"}));

}  // namespace
}  // namespace StandIn
