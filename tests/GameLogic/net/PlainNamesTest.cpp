/*
 * Checks that a message is made plain in place, by its type: names lose what could begin markup,
 * chat text keeps its icons, and line breaks and invisible characters go from both.
 */
#include "GameLogic/net/PlainNames.h"

#include <gtest/gtest.h>

#include "GameProto/net/CSChatNotifySpeak.h"
#include "GameProto/net/CSFriendSearchRes.h"
#include "GameProto/net/CSNotifyGlobalTimeLuckActData.h"
#include "GameProto/net/CSNotifyLuckyGiftCfg.h"

namespace TzGame {

TEST(PlainNames, LoseTheirMarkupAndNothingElseDoes) {
  net::CSFriendSearchRes found = {.SearchList = {{.RoleBaseData = {.RoleName = "<b>Bob</b>"}}}};
  MakeNamesPlain(net::CSFriendSearchRes::kType, &found);
  // Swapping the opening bracket for its full-width form is enough to stop a tag, so the closing
  // one stays.
  EXPECT_EQ(found.SearchList[0].RoleBaseData.RoleName, "＜b>Bob＜/b>");

  net::CSNotifyGlobalTimeLuckActData winners = {.GlobalDataList = {{.Name = "Ann"}, {.Name = "<color=red>"}}};
  MakeNamesPlain(net::CSNotifyGlobalTimeLuckActData::kType, &winners);
  EXPECT_EQ(winners.GlobalDataList[0].Name, "Ann");
  EXPECT_EQ(winners.GlobalDataList[1].Name, "＜color=red>");

  net::CSNotifyLuckyGiftCfg gift = {.GiftName = "<b>Gift</b>"};
  MakeNamesPlain(net::CSNotifyLuckyGiftCfg::kType, &gift);
  EXPECT_EQ(gift.GiftName, "<b>Gift</b>");
}

TEST(PlainNames, AndWhateverElsePlayersWriteStayOnOneLine) {
  // Holds a line break, a direction override and a zero-width space. The first becomes a space,
  // the other two vanish.
  const std::string tricky = "x\n官网\u202E领\u200B元宝[icon_gold]";
  net::CSChatNotifySpeak push = {
      .Result = {.Params = {tricky}},
      .ChatItemData = {{.RoleBaseData = {.RoleName = tricky}, .Text = tricky}, {.Text = "[微笑] Li Bai\t2 < 3 ★"}}};
  MakeNamesPlain(net::CSChatNotifySpeak::kType, &push);
  EXPECT_EQ(push.ChatItemData[0].RoleBaseData.RoleName, "x 官网领元宝［icon_gold]");
  // Unlike the name above, the text keeps its square bracket, which icons need.
  EXPECT_EQ(push.ChatItemData[0].Text, "x 官网领元宝[icon_gold]");
  EXPECT_EQ(push.Result.Params[0], "x 官网领元宝[icon_gold]");
  EXPECT_EQ(push.ChatItemData[1].Text, "[微笑] Li Bai 2 < 3 ★");
}

}  // namespace TzGame
