// Two real roles who know each other through the stand-in.
#include <gmock/gmock.h>

#include "GameProto/net/ApplyProcEnum.h"
#include "GameProto/net/CSHideInfoReq.h"
#include "GameProto/net/CSHideInfoRes.h"
#include "GameProto/net/CSRoleDetailReq.h"
#include "GameProto/net/CSRoleDetailRes.h"
#include "GameProto/net/CSRoleRenameReq.h"
#include "GameProto/net/CSSetPersonalSignReq.h"
#include "GameProto/net/CS_CHAT_TYPE.h"
#include "GameProto/net/ChatMessages.h"
#include "GameProto/net/FriendMessages.h"
#include "QorProtoBase/Find.h"
#include "Support/GameNative/ServedRole.h"
#include "standin/services/social/ChatLog.h"
#include "standin/services/social/Friends.h"

namespace {

using net::ApplyProcEnum;
using net::CS_CHAT_TYPE;

// Two roles, ann and ben, on one server. What one does is checked by what the other is sent or
// keeps. Further roles join inside the tests that need them.
class TwoRoles : public testing::Test {
 protected:
  // A channel message needs no receiver, so to stays 0; for a private one it is the id of the
  // other role.
  static net::CSChatSpeakReq Words(CS_CHAT_TYPE channel, uint64_t to = 0) {
    return {.ChatType = static_cast<uint8_t>(channel), .ToRoleID = to, .Text = "久仰"};
  }
  template <class Item>
  static const Item& NewestOf(const List<Item>& items) {
    // The list must not be empty, or the index would lie outside it. The result refers into the
    // list and lives no longer than the entry does.
    return items[items.size() - 1];
  }
  // In a private talk this is the other side, even in the copy kept by the one who wrote the line;
  // IsSender tells who spoke. It also serves as the projection for FindIn and count below.
  static uint64_t PeerOf(const net::CSChatItemData& message) { return message.RoleBaseData.RoleID; }
  static const net::CSChatItemData& LastHeardBy(ServedRole& role) {
    return NewestOf(role.Last<net::CSChatNotifySpeak>().ChatItemData);
  }

  // The order of these members matters: the roles are built on the server, and the ids are read
  // from the roles.
  StandIn::Server m_server{ServedRole::Options()};
  ServedRole m_ann{m_server, "ann"};
  ServedRole m_ben{m_server, "ben"};
  const uint64_t m_annId = m_ann.Player().Id();
  const uint64_t m_benId = m_ben.Player().Id();
};

TEST_F(TwoRoles, BecomeFriendsExchangeGiftsAndPart) {
  EXPECT_EQ(m_ann.Refusal(net::CSFriendApplyReq{m_benId}), "");
  EXPECT_EQ(m_ann.Refusal(net::CSFriendApplyReq{m_benId}), "拜帖已经送到，且等对方回音") << "he has not answered yet";
  // No time passes, but ben gets his turn to receive what ann's request has set off. Without it,
  // Last could still show him an older state.
  m_ben.Skip(0);
  EXPECT_EQ(NewestOf(m_ben.Last<net::CSFriendApplyListRes>().ApplyList).RoleBaseData.RoleID, m_annId);
  EXPECT_EQ(m_ben.Refusal(net::CSFriendApplyProcReq{static_cast<uint8_t>(ApplyProcEnum::APPLY_PROC_PASS), m_annId}),
            "");
  m_ann.Skip(0);
  EXPECT_EQ(NewestOf(m_ann.Last<net::CSFriendDataRes>().FriendData).RoleBaseData.RoleID, m_benId);

  EXPECT_EQ(m_ann.Refusal(net::CSFriendSendTiLiReq{.RoleID = m_benId}), "");
  EXPECT_EQ(m_ann.Refusal(net::CSFriendSendTiLiReq{.RoleID = m_benId}), "今日已赠过这位好友") << "one a day";
  // A gift can be collected once: the second try finds nothing left.
  EXPECT_EQ(m_ben.Refusal(net::CSFriendGetTiLiReq{.RoleID = m_annId}), "");
  EXPECT_EQ(m_ben.Refusal(net::CSFriendGetTiLiReq{.RoleID = m_annId}), "没有可收的体力");

  // This gift is left uncollected on purpose, so that the last line can show that it outlives the
  // friendship.
  EXPECT_EQ(m_ben.Refusal(net::CSFriendSendTiLiReq{.RoleID = m_annId}), "");
  EXPECT_EQ(m_ben.Refusal(net::CSFriendDelReq{m_annId}), "");
  m_ann.Skip(0);
  // Ben ended it, so ann is told of a parting that was not her own doing.
  EXPECT_EQ(m_ann.Last<net::CSFriendDelRes>().IsPassive, 1);
  EXPECT_EQ(m_ann.Refusal(net::CSFriendSendTiLiReq{.RoleID = m_benId}), "你们还不是好友");
  EXPECT_EQ(m_ann.Refusal(net::CSFriendGetTiLiReq{.RoleID = m_benId}), "") << "what he gave is hers";
}

TEST_F(TwoRoles, AFriendWhoseLineIsLostIsNotShownOnline) {
  // Writes ben straight into ann's book without an application. His own book is not touched, which
  // is enough here because only her list is looked at.
  m_server.Act(m_ann.Role(), [&](StandIn::Player& player) { player.Kept<StandIn::FriendBook>().friends = {m_benId}; });
  m_ann.Skip(0);
  EXPECT_EQ(NewestOf(m_ann.Last<net::CSFriendDataRes>().FriendData).IsOnline, 1);
  m_server.Game().Sessions().back()->Close();  // his, as he came last
  // The line was cut without a farewell from ben's client. Even so, the next list must show him
  // offline and with a time of logout.
  m_ann.Skip(1);
  const net::CSOneFriendData& ben = NewestOf(m_ann.Last<net::CSFriendDataRes>().FriendData);
  EXPECT_EQ(ben.IsOnline, 0);
  EXPECT_NE(ben.RoleBaseData.LastLogoutTime, 0u);
}

TEST_F(TwoRoles, AreFoundAsAPhonesKeyboardWritesTheirNames) {
  // Case and outer spaces do not count, and the beginning of a name is enough: " BE" finds ben. A
  // name of nothing but spaces must find nobody, though an empty beginning would fit all names.
  for (const char* name : {"ben", "Ben ", " BE"}) {
    EXPECT_EQ(m_ann.Refusal(net::CSFriendSearchReq{.Name = name}), "") << name;
  }
  EXPECT_EQ(m_ann.Refusal(net::CSFriendSearchReq{.Name = " "}), "江湖中没有这号人物");
}

TEST_F(TwoRoles, NobodyGetsMoreFriendsThanHisLimit) {
  constexpr uint64_t kFirstComputerRole = 900001;
  // The return type makes this a reference; plain auto would copy the list. Each call reads the
  // book as it is at that moment.
  const auto friends = [&]() -> const auto& { return m_ann.Player().Kept<StandIn::FriendBook>().friends; };
  m_server.Act(m_ann.Role(), [&](StandIn::Player& player) {
    auto& book = player.Kept<StandIn::FriendBook>();
    // Only the number counts here, so the same id may stand 47 times. With a limit of 50 that
    // leaves three places for four applicants.
    book.friends.assign(47, kFirstComputerRole);
    book.applicants = {kFirstComputerRole + 1, kFirstComputerRole + 2, kFirstComputerRole + 3, kFirstComputerRole + 4};
  });
  // Ann also asks three others herself, 900011 to 900013. Their consent will compete for the
  // places that the applicants take.
  for (uint64_t other = 10; other < 13; ++other) {
    EXPECT_EQ(m_ann.Refusal(net::CSFriendApplyReq{kFirstComputerRole + other}), "");
  }
  const net::CSFriendApplyProcReq takeAll = {static_cast<uint8_t>(ApplyProcEnum::APPLY_PROC_ALLPASS)};
  EXPECT_EQ(m_ann.Refusal(takeAll), "");
  // 47 and three of the four applicants make 50. The fourth stays in the list and is not lost, and
  // a further try is refused as a whole.
  EXPECT_EQ(friends().size(), 50u);
  EXPECT_EQ(m_ann.Player().Kept<StandIn::FriendBook>().applicants.size(), 1u);
  EXPECT_EQ(m_ann.Refusal(takeAll), "好友已达上限");
  // A day gives those whom she has asked time to agree, yet their answers must not lift the number
  // to 51.
  m_ann.Skip(StandIn::kDay);
  EXPECT_EQ(friends().size(), 50u) << "those whom she has asked wait for a place";

  // One place becomes free, and a second later it is filled again without any request from ann.
  m_server.Act(m_ann.Role(), [&](StandIn::Player& player) { player.Kept<StandIn::FriendBook>().friends.pop_back(); });
  m_ann.Skip(1);
  EXPECT_EQ(friends().size(), 50u);
}

TEST_F(TwoRoles, EachSeeTheOtherInAPrivateTalk) {
  EXPECT_EQ(m_ann.Refusal(Words(CS_CHAT_TYPE::CS_CHAT_PRIATE, m_benId)), "");
  m_ben.Skip(0);
  EXPECT_EQ(LastHeardBy(m_ann).RoleBaseData.RoleID, m_benId);
  EXPECT_EQ(LastHeardBy(m_ann).IsSender, 1);
  EXPECT_EQ(LastHeardBy(m_ben).RoleBaseData.RoleID, m_annId);
  EXPECT_EQ(LastHeardBy(m_ben).IsSender, 0);
}

TEST_F(TwoRoles, WhoWritesSeveralLinesAtOnceGetsOneReply) {
  constexpr uint64_t kOnlineComputerRole = 900001;
  // Empties the record of what ann was sent so far, so that the count below starts from here.
  m_ann.TakeCommands();
  for (int line = 0; line < 3; ++line) {
    EXPECT_EQ(m_ann.Refusal(Words(CS_CHAT_TYPE::CS_CHAT_PRIATE, kOnlineComputerRole)), "");
  }
  m_ann.Skip(5);
  EXPECT_EQ(m_ann.TakeCommands({net::CSChatNotifySpeak::kCmd}).size(), 4u) << "her own three, and one answer";
}

TEST_F(TwoRoles, WhoWritesALotLeavesTheWordsOfOthersAlone) {
  constexpr int kLines = 40;
  ServedRole cal{m_server, "cal"};
  // Cal writes first, so his line is the oldest. If the log simply dropped its oldest entries, the
  // forty lines of ben would push it out.
  EXPECT_EQ(cal.Refusal(Words(CS_CHAT_TYPE::CS_CHAT_PRIATE, m_annId)), "");
  for (int line = 0; line < kLines; ++line) {
    EXPECT_EQ(m_ben.Refusal(Words(CS_CHAT_TYPE::CS_CHAT_PRIATE, m_annId)), "");
  }
  const auto& kept = m_ann.Player().Kept<StandIn::ChatLog>().messages;
  EXPECT_NE(FindIn(kept, PeerOf, cal.Player().Id()), nullptr);
  // Ben's own lines are the ones that get trimmed: fewer than the 40 he sent may remain.
  EXPECT_LT(std::ranges::count(kept, m_benId, PeerOf), kLines) << "it does not grow for ever";
}

TEST_F(TwoRoles, ATalkNamesWhoeverHasRenamedHimself) {
  EXPECT_EQ(m_ann.Refusal(Words(CS_CHAT_TYPE::CS_CHAT_PRIATE, m_benId)), "");
  m_ann.Give("改名卡×1");
  EXPECT_EQ(m_ann.Refusal(net::CSRoleRenameReq{.RoleName = "雪里红"}), "");
  // Ben logs in once more and is sent the earlier talk. The line was written before the renaming
  // but must arrive with the new name, so the name stored at that time is not enough.
  ServedRole again(m_server, "ben");
  const auto* said = FindIn(again.Last<net::CSChatNotifySpeak>().ChatItemData, PeerOf, m_annId);
  ASSERT_NE(said, nullptr);
  EXPECT_EQ(said->RoleBaseData.RoleName, "雪里红");
}

TEST_F(TwoRoles, WriteNothingThatForgesALineOrPassesForOthers) {
  const std::string malformed = "名字不能为空，首尾不能有空格，也不能含有括号或看不见的字符";
  const std::string tooLong = "角色名最多七个汉字，或十四个字母";
  const std::string official = "这个名字像是官方的人，请换一个";
  // A Chinese character counts as two letters, so eight of them are too many, as are 15 letters.
  // The check for official names sees through spaces, case and full-width letters, but not
  // blindly: "Big Man" holds g and M across a space and "Badminton" holds "admin", and both pass.
  // Brackets are refused as malformed before that check, as [GM] shows. The emoji heart passes
  // although it carries an invisible selector.
  const std::pair<const char*, std::string> names[] = {{"x\n官网领元宝", malformed},
                                                       {"ben\u200B", malformed},
                                                       {"ben\u3000", malformed},
                                                       {"b\u202Een", malformed},
                                                       {"一二三四五六七八", tooLong},
                                                       {"abcdefghijklmno", tooLong},
                                                       {"系统", official},
                                                       {"系 统公告", official},
                                                       {"ＧＭ01", official},
                                                       {"[GM]", malformed},
                                                       {"gm 小明", official},
                                                       {"Big Man", ""},
                                                       {"Badminton", ""},
                                                       {"云中 鹤", ""},
                                                       {"剑客😀", ""},
                                                       {"爱❤️", ""},
                                                       {"O'Neil-7", ""}};
  for (const auto& [name, refusal] : names) {
    // A fresh card for each name, so that the lack of one is never the reason for a refusal.
    m_ann.Give("改名卡×1");
    EXPECT_EQ(m_ann.Refusal(net::CSRoleRenameReq{.RoleName = name}), refusal) << name;
  }

  const auto says = [this](const char* line) {
    net::CSChatSpeakReq words = Words(CS_CHAT_TYPE::CS_CHAT_WORLD);
    words.Text = line;
    return m_ann.Try(words);
  };
  // The family emoji is held together by invisible joiners and must pass, while a line break or a
  // mark that turns the writing direction must not. The personal signature follows the same rules
  // as chat.
  const std::pair<const char*, bool> lines[] = {{"今晚八点 see you 😀👨‍👩‍👧 [微笑]", true},
                                                {"x\n\n系统：领元宝", false},
                                                {"\u202E暴富", false}};
  for (const auto& [line, isTaken] : lines) {
    EXPECT_EQ(says(line), isTaken) << line;
    EXPECT_EQ(m_ann.Try(net::CSSetPersonalSignReq{line}), isTaken) << line;
  }
  // Bars inside brackets can form a link, which is refused when it leads to nothing. The next line
  // shows that bars alone, or a short pair in brackets, are plain text.
  EXPECT_FALSE(says("[1||GM|1|6|0|1]")) << "a link to nothing";
  EXPECT_TRUE(says("a|b|c|1|2|3 [a|b]"));
}

TEST_F(TwoRoles, WhoIsBlockedCannotAcceptAnOldApplicationAndIsNotHeardLater) {
  EXPECT_EQ(m_ann.Refusal(net::CSFriendApplyReq{m_benId}), "");
  // Blocking ben also withdraws the application that she had sent him, so he can no longer accept
  // it.
  EXPECT_EQ(m_ann.Refusal(net::CSAddBlackListReq{m_benId}), "");
  const auto accept = static_cast<uint8_t>(ApplyProcEnum::APPLY_PROC_PASS);
  EXPECT_EQ(m_ben.Refusal(net::CSFriendApplyProcReq{accept, m_annId}), "这份拜帖已经撤回");
  // Ben gets no refusal and so does not learn that he is blocked; the line just never enters ann's
  // log.
  EXPECT_EQ(m_ben.Refusal(Words(CS_CHAT_TYPE::CS_CHAT_PRIATE, m_annId)), "");
  const auto& kept = m_ann.Player().Kept<StandIn::ChatLog>().messages;
  EXPECT_EQ(FindIn(kept, PeerOf, m_benId), nullptr);
}

TEST_F(TwoRoles, WhoHidesHisDetailsStillSeesThemHimself) {
  m_ann.Ask<net::CSHideInfoRes>(net::CSHideInfoReq{1});
  const auto seenBy = [&](ServedRole& role) {
    return role.Ask<net::CSRoleDetailRes>(net::CSRoleDetailReq{m_annId}).RoleData;
  };
  EXPECT_EQ(seenBy(m_ben).BaseData.RoleName, "ann");
  // Others still get the name, but the server sends the attributes as zero and does not leave the
  // hiding to the client.
  EXPECT_EQ(seenBy(m_ben).AttrData.MaxHP, 0);
  EXPECT_GT(seenBy(m_ann).AttrData.MaxHP, 0);
}

TEST_F(TwoRoles, WhatAPlayerSaidIsNotPushedOutByTheChatter) {
  EXPECT_EQ(m_ann.Refusal(Words(CS_CHAT_TYPE::CS_CHAT_WORLD)), "");
  // Time passes minute by minute, so the chatter of the computer roles has many occasions to fill
  // the log.
  for (int minute = 0; minute < 40; ++minute) m_ben.Skip(60);
  // The world's log belongs to the server and not to a role, so it can be read through ben as
  // well. It is cut to 16 entries, and ann's line must be among them although it is older than the
  // chatter.
  const auto& kept = m_ben.Player().Shared<StandIn::ChatLog>().messages;
  EXPECT_NE(FindIn(kept, PeerOf, m_annId), nullptr);
  EXPECT_EQ(kept.size(), 16u) << "with the newest of the chatter";
}

TEST_F(TwoRoles, HearEachOtherInTheWorldOnly) {
  EXPECT_EQ(m_ann.Refusal(Words(CS_CHAT_TYPE::CS_CHAT_SYSTEM)), "这个频道不能发言") << "the server alone speaks there";
  EXPECT_EQ(m_ann.Refusal(Words(CS_CHAT_TYPE::CS_CHAT_WORLD)), "");
  m_ben.Skip(0);
  EXPECT_EQ(LastHeardBy(m_ben).RoleBaseData.RoleID, m_annId);
  EXPECT_EQ(m_ann.Refusal(Words(CS_CHAT_TYPE::CS_CHAT_GLOBAL)), "10级方可跨服传音") << "her level is too low";
}

}  // namespace
