/*
 * Checks the chat data without any window: how typed text becomes links, how previews are cut, and
 * which messages ChatSys keeps, counts and drops. The first four tests call the text helpers
 * directly. The others derive from a headless game in which the server pushes messages and one
 * frame runs, after which ChatSys is asked what it holds. Since identical messages are told apart
 * only by how often they come, the tests choose sender and time with care.
 */
#include "GameBase/ui/RichTextCfgHelper.h"
#include "GameLogic/app/events/GameEvent.h"
#include "GameLogic/events/IChatUI.h"
#include "GameLogic/social/chat/ChatChannalPage.h"
#include "GameLogic/social/chat/ChatInputText.h"
#include "GameLogic/social/chat/ChatLinkParam.h"
#include "GameLogic/social/chat/ChatSys.h"
#include "GameLogic/social/friends/FriendMgr.h"
#include "GameProto/net/CSQueryBlackListDataRes.h"
#include "GameProto/net/ChatMessages.h"
#include "Support/GameLogic/HeadlessGame.h"

namespace TzGame {
namespace {

using net::CS_CHAT_TYPE;
using testing::ElementsAre;

TEST(ChatInput, EachLinkedNameBecomesItsLinkOnce) {
  struct Case {
    std::vector<std::string> names;
    std::string typed;
    std::string sent;
  };
  // Longer names win over names they contain, so 桃木剑木剑剑 gives three links and not three times 剑. A
  // name followed by ·改 is another name and stays as typed. A link whose name was not typed adds
  // nothing.
  const Case cases[] = {
      {{"剑"}, "看剑，好剑", "看<剑>，好剑"},
      {{"剑"}, "剑·改 剑", "剑·改 <剑>"},
      {{"剑", "木剑", "桃木剑"}, "桃木剑木剑剑", "<桃木剑><木剑><剑>"},
      {{"剑", "扇"}, "扇", "<扇>"},
  };
  for (const Case& tested : cases) {
    ChatInputText input;
    for (const std::string& name : tested.names) EXPECT_TRUE(input.AddLink(name, "<" + name + ">"));
    EXPECT_EQ(input.Encode(tested.typed), tested.sent);
  }
}

// A name holds one link at a time, so the second AddLink returns false. Encoding a text without
// the name drops its link, and typing the same name later gives plain text.
TEST(ChatInput, AnErasedNameIsForgotten) {
  ChatInputText input;
  input.AddLink("剑", "<剑>");
  EXPECT_FALSE(input.AddLink("剑", "<另一把剑>"));
  EXPECT_EQ(input.Encode("没了"), "没了");
  EXPECT_EQ(input.Encode("剑"), "剑");
}

// A face counts as one place however long its code is. Twelve places are shown whole; thirteen are
// cut to the first eleven and five dots. In the last case two faces and eleven characters make
// thirteen, so the cut falls after 甲.
TEST(ChatPreview, CutsAfterElevenOfMoreThanTwelvePlaces) {
  RichTextCfgHelper::AddExpressData("[笑]", "", "face_smile_1", 1);
  EXPECT_EQ(PreviewOf("一二三四五六七八九十甲乙"), "一二三四五六七八九十甲乙");
  EXPECT_EQ(PreviewOf("一二三四五六七八九十甲乙丙"), "一二三四五六七八九十甲.....");
  EXPECT_EQ(PreviewOf("[笑][笑]三四五六七八九十甲乙丙"), "[笑][笑]三四五六七八九十甲.....");
}

TEST(ChatLink, WhatIsNoLinkIsEmpty) {
  // Only the first link is well formed. The others have another first number, five parts in place
  // of six, or a number too large for 64 bits, and each must leave the text empty.
  const std::pair<const char*, const char*> cases[] = {
      {"[1|剑|7|1|0|9]", "[剑]"}, {"[300|剑|7|1|0|9]", ""},
      {"[1|剑|7|1|0]", ""},       {"[1|剑|99999999999999999999|1|0|9]", ""},
      {"[2|剑|7|1|0|9]", ""},
  };
  for (const auto& [link, shown] : cases) {
    ChatLinkParam param;
    param.InitParam(link, {});
    EXPECT_EQ(param.GetText(), shown) << link;
  }
}

class ChatMessages : public HeadlessGame {
 protected:
  // The role is 1, so a message from 1 is its own. The subscriptions begin after the login and
  // count only what a test itself causes.
  ChatMessages() {
    StartGame();
    Enter();
    LogIn({.RoleID = 1, .WorldID = 1});
    m_listening[0] = GameEvent::Subscribe(IChatUI::AddChatDetailMsg, [this] { ++m_changes; });
    m_listening[1] = GameEvent::Subscribe(IChatUI::SendChatInfo, [this] { ++m_ownMessages; });
  }

  // Two calls with the same arguments give identical messages, time included. Tests that need a
  // later one raise Time themselves.
  static net::CSChatItemData From(uint64_t roleId, CS_CHAT_TYPE type = CS_CHAT_TYPE::CS_CHAT_WORLD) {
    return {.ChatType = static_cast<uint8_t>(type), .Time = 100, .RoleBaseData = {.RoleID = roleId}, .Text = "好"};
  }
  // The push is handled only when a frame runs, so results may be read as soon as this returns.
  void Hear(const net::CSChatItemData& message) {
    server->Push(net::CSChatNotifySpeak{.ChatItemData = {message}});
    RunFrame();
  }

  ChatSys& m_chat = ChatSys::Instance();
  int m_changes = 0;
  int m_ownMessages = 0;

 private:
  EventSubscription m_listening[2];
};

TEST_F(ChatMessages, AChannelKeepsSixtyOneAndAConversationAll) {
  // Both lists hear 62 messages in turn. The channel drops its oldest and keeps 61, whose ids run
  // on without a gap, hence 60 between first and last. The conversation keeps all 62.
  for (int i = 0; i < 62; ++i) {
    Hear(From(2));
    Hear(From(3, CS_CHAT_TYPE::CS_CHAT_PRIATE));
  }
  const ChatSys::Messages world = m_chat.GetChatData(CS_CHAT_TYPE::CS_CHAT_WORLD);
  EXPECT_EQ(world.size(), 61u);
  EXPECT_EQ(world.back().chatId, world.front().chatId + 60) << "messages of one second differ in their ids";
  EXPECT_EQ(m_chat.GetChatData({}, 3).size(), 62u);
  EXPECT_EQ(m_chat.GetHomePageChatData().size(), 61u);
}

// Conversation 3 gets two messages, conversation 4 one, and the global channel one. UnAllReadCount
// leaves out the conversation it is given, so it counts 1 + 1 = 2 for peer 3, and 1 once
// conversation 4 is read.
TEST_F(ChatMessages, EachConversationCountsItsOwnUnreadMessages) {
  for (const uint64_t peer : {3, 4}) Hear(From(peer, CS_CHAT_TYPE::CS_CHAT_PRIATE));
  net::CSChatItemData later = From(3, CS_CHAT_TYPE::CS_CHAT_PRIATE);
  ++later.Time;
  Hear(later);
  Hear(From(3, CS_CHAT_TYPE::CS_CHAT_GLOBAL));
  EXPECT_EQ(m_chat.UnReadCount({}, 3), 2);
  EXPECT_EQ(m_chat.UnAllReadCount({}, 3), 2) << "the other conversation and the channel of all worlds";
  m_chat.RemoveUnRead(m_chat.GetChatData({}, 3).front());
  EXPECT_EQ(m_chat.UnReadCount({}, 3), 1);
  m_chat.RemoveAllUnRead({}, 4);
  EXPECT_EQ(m_chat.UnAllReadCount({}, 3), 1);
}

// Of three messages only the one from role 2 becomes unread: the second is the role's own and the
// third arrives marked as read. All three still raise a change.
TEST_F(ChatMessages, OnlyWhatOthersSayNowIsUnread) {
  Hear(From(2));
  Hear(From(1));
  net::CSChatItemData read = From(3, CS_CHAT_TYPE::CS_CHAT_PRIATE);
  read.IsRead = 1;
  Hear(read);
  EXPECT_EQ(m_chat.UnReadCount(CS_CHAT_TYPE::CS_CHAT_WORLD), 1);
  EXPECT_EQ(m_chat.UnReadCount({}, 3), 0);
  EXPECT_EQ(m_ownMessages, 1);
  EXPECT_EQ(m_changes, 3);

  server->Push(net::CSQueryBlackListDataRes{.BlackList = {{.RoleBaseData = {.RoleID = 4}}}});
  Hear(From(4));
  EXPECT_EQ(m_changes, 3) << "nobody hears the blacklisted";
  m_chat.CreatePrivateChatChannal({.roleId = 4});
  EXPECT_EQ(TakeTips().size(), 1u);
  EXPECT_EQ(m_chat.GetChannalListData().size(), 3u) << "two channels and one conversation";
}

// The second login stands for a line that was lost. Of the four identical messages that follow,
// three match those already held and the fourth is new, so 4 remain and not 7 or 3.
TEST_F(ChatMessages, OnlyWhatComesAgainAfterALostLineIsLeftOut) {
  for (int i = 0; i < 3; ++i) Hear(From(2));
  LogIn({.RoleID = 1, .WorldID = 1});
  for (int i = 0; i < 4; ++i) Hear(From(2));
  EXPECT_EQ(m_chat.GetChatData(CS_CHAT_TYPE::CS_CHAT_WORLD).size(), 4u);
}

TEST_F(ChatMessages, WhatAFullChannelHasDroppedDoesNotComeAgain) {
  Hear(From(2));
  net::CSChatItemData later = From(3);
  ++later.Time;
  // These 61 later messages push the first one out. When it comes again after the login, nothing
  // held matches it, yet it must not appear as the newest.
  for (int i = 0; i < 61; ++i) Hear(later);
  LogIn({.RoleID = 1, .WorldID = 1});
  Hear(From(2));
  EXPECT_EQ(m_chat.GetChatData(CS_CHAT_TYPE::CS_CHAT_WORLD).back().roleID, 3u);
}

TEST_F(ChatMessages, ADeletedRolesWordsGoFromEverywhere) {
  Hear(From(2));
  Hear(From(5));
  Hear(From(2, CS_CHAT_TYPE::CS_CHAT_PRIATE));
  // Role 2 has spoken in the world and in private. Its unread messages must go too, so the world's
  // count falls from 2 to 1.
  server->Push(net::CSNotifyDelChatData{2});
  RunFrame();
  EXPECT_EQ(m_chat.GetHomePageChatData().size(), 1u);
  EXPECT_TRUE(m_chat.GetChatData({}, 2).empty());
  EXPECT_EQ(m_chat.GetChatData(CS_CHAT_TYPE::CS_CHAT_WORLD).size(), 1u);
  EXPECT_EQ(m_chat.UnReadCount(CS_CHAT_TYPE::CS_CHAT_WORLD), 1);
}

}  // namespace
}  // namespace TzGame
