#include "GameLogic/net/PlainNames.h"

#include <gtest/gtest.h>

#include "GameProto/net/CSFriendSearchRes.h"
#include "GameProto/net/CSNotifyGlobalTimeLuckActData.h"
#include "GameProto/net/CSNotifyLuckyGiftCfg.h"

namespace TzGame {

TEST(PlainNames, LoseTheirMarkupAndNothingElseDoes) {
  net::CSFriendSearchRes found = {.SearchList = {{.RoleBaseData = {.RoleName = "<b>Bob</b>"}}}};
  MakeNamesPlain(net::CSFriendSearchRes::kType, &found);
  EXPECT_EQ(found.SearchList[0].RoleBaseData.RoleName, "＜b>Bob＜/b>");

  net::CSNotifyGlobalTimeLuckActData winners = {.GlobalDataList = {{.Name = "Ann"}, {.Name = "<color=red>"}}};
  MakeNamesPlain(net::CSNotifyGlobalTimeLuckActData::kType, &winners);
  EXPECT_EQ(winners.GlobalDataList[0].Name, "Ann");
  EXPECT_EQ(winners.GlobalDataList[1].Name, "＜color=red>");

  net::CSNotifyLuckyGiftCfg gift = {.GiftName = "<b>Gift</b>"};
  MakeNamesPlain(net::CSNotifyLuckyGiftCfg::kType, &gift);
  EXPECT_EQ(gift.GiftName, "<b>Gift</b>");
}

}  // namespace TzGame
