#include "Engine/Frame/Input.h"
#include "Engine/Ui/InputField.h"
#include "Engine/Ui/Text.h"
#include "GameBase/util/DEngineUtil.h"
#include "GameLogic/app/events/GameEvent.h"
#include "GameLogic/events/IChatUI.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/social/chat/ChatSys.h"
#include "GameLogic/social/friends/FriendMgr.h"
#include "GameProto/net/ChatMessages.h"
#include "QorProtoBase/Format.h"
#include "Support/startup/PlayedGame.h"
#include "Support/startup/SampleHost.h"
#include "standin/Server.h"
#include "standin/play/Player.h"

namespace TzGame {
namespace {

using net::CS_CHAT_TYPE;
using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::StartsWith;

// The role behind the entry 温如玉 in the list of conversations. Tests tap the name and look up the
// messages by this id, so the two must stay together.
constexpr uint64_t kWenRuyu = 900009;

class Chat : public PlayedVeteran {
 protected:
  // A failed ASSERT leaves only this helper; the test that called it goes on.
  void OpenWorld() {
    Tap("m_btnhomeChatMsg");
    ASSERT_EQ(TextOf("ChatUI/m_textTitle"), "世界频道");
  }
  // Speaks in whichever channel or conversation is open, so that has to be chosen first.
  void Say(const std::string& text) {
    Type("m_inputChat", text);
    Tap("m_btnSend");
  }
  // A channel is asked for by its type alone, a conversation by an empty type and the id of the
  // peer.
  static ChatSys::Messages Heard(CS_CHAT_TYPE channel, uint64_t peerId = 0) {
    return ChatSys::Instance().GetChatData(channel, peerId);
  }
  // Leaves out what others said, so that replies arriving at their own time do not upset an exact
  // comparison.
  static std::vector<std::string> OwnWords(CS_CHAT_TYPE channel, uint64_t peerId = 0) {
    std::vector<std::string> words;
    for (const ChatData& message : Heard(channel, peerId)) {
      if (message.isSelfSend) words.push_back(message.chatText);
    }
    return words;
  }
};

TEST_F(Chat, EnterSendsAndTheNextWordsCanFollow) {
  OpenWorld();
  for (const char* words : {"有人吗", "结伴闯关"}) {
    // After the first message the field may have kept the focus; it is tapped only when it has
    // not.
    if (InputField::Focused() == nullptr) Tap("m_inputChat");
    InputField::Focused()->Type(words);
    // Enter goes both to the input state and to the focused field, as one real key press would
    // reach both.
    Input::ReportKeyDown(Key::Enter);
    InputField::Focused()->PressKey(Key::Enter);
    Wait(0.5);
  }
  EXPECT_THAT(OwnWords(CS_CHAT_TYPE::CS_CHAT_WORLD), testing::IsSupersetOf({"有人吗", "结伴闯关"}));
  EXPECT_NE(InputField::Focused(), nullptr);

  // Two full-width spaces are blank but not an empty text. They are sent all the same, and the tip
  // is the server's answer.
  Say("　　");
  Wait(0.5);
  EXPECT_THAT(TakeTips(), testing::ElementsAre("请先写下要说的话")) << "the server judges what is sent";
}

TEST_F(Chat, WhoReadsOlderWordsIsLeftInPeace) {
  int spoken = 0;
  // The numbering runs on over all calls, so the newest sentence always bears the number in
  // spoken: 30 after the first batch, then 33, 36 and 39.
  const auto othersSay = [&](int count) {
    Act([&](StandIn::Player& player) {
      for (int i = 0; i < count; ++i) {
        const uint32_t time = player.Now();
        player.Push(net::CSChatNotifySpeak{.ChatItemData = {{.ChatType = 2,
                                                             .Time = time,
                                                             .RoleBaseData = {.RoleID = kWenRuyu},
                                                             .Text = Format("第{0}句", ++spoken)}}});
      }
    });
    Wait(0.5);
  };
  OpenWorld();
  othersSay(30);
  EXPECT_FALSE(IsShown("第30句")) << "it waits below";
  Tap("m_btnDownUnread");
  // Whether the reader has gone back a little or very far, three new messages must not move the
  // row being read. The tap on the button for unread messages returns to the newest and clears the
  // count, so each round starts again from 3.
  for (const float up : {130.f, 500.f, 9000.f}) {
    DragFrom({375, 420}, {0, up});
    Wait(1);
    const std::string read = TextOf("m_itemOther[3]/m_richTextContent");
    const Engine::Vector2 place = PlaceOf(read);
    othersSay(3);
    EXPECT_EQ(PlaceOf(read), place) << read;
    EXPECT_EQ(TextOf("m_textUnread"), "3条新消息");
    Tap("m_btnDownUnread");
    EXPECT_TRUE(IsShown(Format("第{0}句", spoken)));
  }
  othersSay(1);
  EXPECT_EQ(TextOf("m_textUnread"), "1条新消息") << "also for who reads the newest";
  const std::string read = TextOf("m_itemOther[3]/m_richTextContent");
  const Engine::Vector2 place = PlaceOf(read);
  // The list of channels covers the messages while three more arrive. Closing it must restore the
  // same place, and the count goes on from 1 to 4.
  Tap("m_btnList");
  othersSay(3);
  EXPECT_FALSE(IsShown("ChatChannlItem[0]/m_goUnread")) << "the list counts for the other channels";
  Tap("m_btnList");
  EXPECT_EQ(PlaceOf(read), place) << read;
  EXPECT_EQ(TextOf("m_textUnread"), "4条新消息");
  DragFrom({375, 420}, {0, 500});
  // By now 30 + 9 + 1 + 3 + 40 = 83 sentences have been spoken. The limit of 61 must hold even
  // while the reader is scrolled up and rows are dropped.
  othersSay(40);
  EXPECT_EQ(Heard(CS_CHAT_TYPE::CS_CHAT_WORLD).size(), 61u);
}

TEST_F(Chat, WhatIsReadInAnOpenConversationIsNotNewAgainAfterTheNextLogin) {
  Tap("m_btnhomeChatMsg", "m_btnList", "温如玉");
  const size_t count = Heard({}, kWenRuyu).size();
  Say("酒备好了");
  // The two additional messages are the role's own and the reply. The reply is read as it arrives
  // because the conversation is open, and the server has to know that, or it would be unread after
  // the restart.
  Await("an answer", [=] { return Heard({}, kWenRuyu).size() == count + 2; });
  Restart();
  EXPECT_EQ(Heard({}, kWenRuyu).size(), count + 2);
  EXPECT_EQ(ChatSys::Instance().UnReadCount({}, kWenRuyu), 0);
}

TEST_F(Chat, TheListOfConversationsHasNoBarForSpeaking) {
  Tap("m_btnhomeChatMsg", "m_btnList");
  EXPECT_FALSE(IsShown("m_btnSend"));
  Tap("温如玉");
  EXPECT_TRUE(IsShown("m_btnSend"));
}

TEST_F(Chat, WordsFacesAndGearReachTheWorldAndAreKept) {
  OpenWorld();
  Tap("m_btnLink", "ChatLinkEmojiItem[1]", "SheetTab[1]", "ChatLinkGoodsItem");
  Play("375,300");
  // The field shows a readable text with the name of the piece; the full link with its numbers
  // takes its place only on sending.
  const std::string shown = Node("m_inputChat/Text").Get<Engine::Text>()->GetText();
  EXPECT_THAT(shown, StartsWith("[大笑]"));
  EXPECT_TRUE(IsShown("m_goPreview"));
  Tap("m_btnSend");
  Wait(0.5);
  const std::string sent = OwnWords(CS_CHAT_TYPE::CS_CHAT_WORLD).back();
  // The face comes first, then a link of six parts: the type 1, the name and four numbers.
  EXPECT_THAT(sent, testing::MatchesRegex(R"(\[大笑\]\[1\|.+\|[0-9]+\|[0-9]+\|[0-9]+\|[0-9]+\])"));
  EXPECT_TRUE(IsShown("m_itemOwn"));
  EXPECT_FALSE(IsShown("m_goPreview"));

  // Once the reply is in, the newest message is no longer the role's own. After the restart the
  // same words must come back from the server, once and unchanged.
  Wait(6);
  EXPECT_FALSE(Heard(CS_CHAT_TYPE::CS_CHAT_WORLD).back().isSelfSend) << "somebody replies";
  Restart();
  EXPECT_THAT(OwnWords(CS_CHAT_TYPE::CS_CHAT_WORLD), ElementsAre(sent));
}

TEST_F(Chat, APieceThatSomebodyShowsCanBeLookedAt) {
  Tap("m_btnhomeChatMsg", "m_btnList", "温如玉", "link_text_info");
  EXPECT_EQ(TopWindow(), "EquipPropertyTipsUI");
}

TEST_F(Chat, WhatNobodyMaySendStaysInTheField) {
  OpenWorld();
  Type("m_inputChat", "好😀呀");
  // The emoji alone is taken out and the words around it stay.
  EXPECT_EQ(Node("m_inputChat/Text").Get<Engine::Text>()->GetText(), "好呀");
  std::string faces;
  // Each face is four UTF-16 units long, so twelve make 48, and with three more characters 51. The
  // field keeps 50.
  for (int i = 0; i < 12; ++i) faces += "[微笑]";
  Type("m_inputChat", faces + "啊啊啊");
  EXPECT_EQ(Utf16Length(Node("m_inputChat/Text").Get<Engine::Text>()->GetText()), 50u);
  Type("m_inputChat", "[icon_ty_icon_jiantou]");
  // The opening bracket is shown in its full-width form, so the rich text does not take the name
  // for a picture.
  EXPECT_EQ(TextOf("m_richTextInput"), "［icon_ty_icon_jiantou]") << "no picture of the interface";
}

TEST_F(Chat, AConversationIsAnsweredAndDeletedAndThenTheWorldIsOpen) {
  Tap("m_btnhomeChatMsg", "m_btnList", "温如玉");
  // The colour tags are removed before the words are kept, so a player cannot style a message.
  Say("<color=#ff0000>来了</color>");
  EXPECT_THAT(OwnWords({}, kWenRuyu), ElementsAre("来了"));
  Wait(5);
  EXPECT_FALSE(Heard({}, kWenRuyu).back().isSelfSend);
  EXPECT_THAT(OwnWords(CS_CHAT_TYPE::CS_CHAT_WORLD), IsEmpty());

  Tap("m_btnList");
  // Dragging the row to the left uncovers its delete button, which asks before it deletes.
  Drag("ChatChannlItem", {-150, 0});
  Tap("ChatChannlItem/m_btnDelete", "确定");
  EXPECT_TRUE(IsShown("ChatChannlItem"));
  EXPECT_EQ(TextOf("ChatUI/m_textTitle"), "世界频道");
  Tap("m_btnList");
  // With the conversation gone, the next words must go to the world and not to the deleted peer.
  Say("各位好");
  EXPECT_THAT(OwnWords(CS_CHAT_TYPE::CS_CHAT_WORLD), ElementsAre("各位好"));
  Restart();
  EXPECT_THAT(Heard({}, kWenRuyu), IsEmpty());
}

TEST_F(Chat, TheFieldIsEmptyOnceItIsSentAndWhereAChannelIsChosen) {
  const auto typed = [this] { return Node("m_inputChat/Text").Get<Engine::Text>()->GetText(); };
  // Text left from an earlier visit is stored with its full link, and the field shows just the
  // name.
  ChatSys::Instance().AddUnSendText(ChatInputType::Chat, "[1|流云扇|17|5|0|42]");
  OpenWorld();
  EXPECT_EQ(typed(), "流云扇");
  // Each choice of a channel must empty the field. Something is typed after every check, so the
  // next one does not pass on a field that was empty already.
  for (const char* channel : {"m_itemGlobal", "m_itemWorld"}) {
    Tap(channel);
    EXPECT_EQ(typed(), "") << channel;
    Type("m_inputChat", "各位");
  }
  Tap("m_btnList", "温如玉");
  EXPECT_EQ(typed(), "");
  // The field is emptied on sending and not on an answer. Even when the line recovers, the lost
  // words are not put back.
  Play("line dead");
  Say("还有人吗");
  Play("line well; wait 30");
  EXPECT_EQ(typed(), "") << "also when nobody has heard it";
  TakeProblems();
}

TEST_F(Chat, ANewConversationBeginsFromThePlayersCard) {
  constexpr uint64_t kStranger = 900030;
  IChatUI::ShowPlayerDetail(kStranger, 1, "");
  // The card appears only once the answer about the player has come.
  Await("PlayerDetailUI");
  Tap("m_btnChat", "m_btnList");
  EXPECT_THAT(TextsOf("ChatChannlItem/m_textName"), Contains("凌霄子"));
  // The index 5 depends on the entries the list already has. The check of the words sent to
  // kStranger shows that it is the right row.
  Tap("ChatChannlItem[5]/m_btnRow");
  Say("久仰");
  EXPECT_THAT(OwnWords({}, kStranger), ElementsAre("久仰"));
  EXPECT_THAT(OwnWords(CS_CHAT_TYPE::CS_CHAT_WORLD), IsEmpty()) << "a private word stays private";
}

TEST_F(Chat, OtherWorldsAreFreeThriceAndThenCostATalisman) {
  Tap("m_btnhomeChatMsg", "m_itemGlobal");
  // The button counts down the free messages and then returns to its plain label.
  for (const char* free : {"免费 3", "免费 2", "免费 1"}) {
    EXPECT_EQ(TextOf("m_textSend"), free);
    Say("见过各方豪杰");
    Wait(6);
  }
  EXPECT_EQ(TextOf("m_textSend"), "发送");
  EXPECT_TRUE(IsShown("m_goKuaFuHorn"));
  Type("m_inputChat", "后会有期");
  // Without a talisman nothing is sent and the typed words stay, so the second tap sends them
  // without typing again. That makes 3 + 1 = 4 messages, and the one talisman given is used up.
  Tap("m_btnSend");
  EXPECT_NE(TopWindow(), "ChatUI") << "the talisman is offered";
  Play("m_btnClose");
  Give(34801);
  Tap("m_btnSend");
  EXPECT_EQ(OwnWords(CS_CHAT_TYPE::CS_CHAT_GLOBAL).size(), 4u);
  EXPECT_EQ(CurrentRole()->GetItemNum(34801), 0u);
}

// A layout may show the button that this one hides.
TEST_F(Chat, TheTranslateButtonMarksItsMessageAndHasTheRowsLaidOutAgain) {
  OpenWorld();
  Say("各位好");
  EXPECT_FALSE(IsShown("m_btnTranslate"));
  const uint32_t id = Heard(CS_CHAT_TYPE::CS_CHAT_WORLD).back().chatId;
  EXPECT_FALSE(ChatSys::Instance().IsTranslatedChatId(id));
  int laidOut = 0;
  const EventSubscription listening = GameEvent::Subscribe(IChatUI::RepositionChatDetail, [&] { ++laidOut; });
  // The button is switched on by hand because the window keeps it hidden.
  DEngineUtil::FindChild(&Node("m_itemOwn/m_dimgContent"), "m_btnTranslate")->SetActive(true);
  Wait(0.1);
  Tap("m_itemOwn/m_btnTranslate");
  EXPECT_TRUE(ChatSys::Instance().IsTranslatedChatId(id));
  EXPECT_EQ(laidOut, 1);
}

class Voice : public Chat {
 protected:
  void SetUp() override {
    Chat::SetUp();
    SampleHost::Install();
  }

  // Leaves the finger down, so that a test can look at the window, slide away or let go. Release
  // has to follow.
  void Talk(double seconds) {
    Hold(PlaceOf("m_itemVoicePress"));
    Wait(seconds);
  }
};

TEST_F(Voice, GoesToTheChannelInWhichItWasPressed) {
  Tap("m_btnhomeChatMsg", "m_btnList", "温如玉");
  Talk(3);
  EXPECT_TRUE(IsShown("ChatVoiceUI/m_goVoice"));
  Release();
  EXPECT_TRUE(IsShown("ChatVoiceUI/m_goSend"));
  // The world is opened after the release but before the voice has been sent. It must still go to
  // the conversation in which the button was pressed.
  IChatUI::ShowChatUI(0, "", CS_CHAT_TYPE::CS_CHAT_WORLD, 0);
  Wait(2);
  EXPECT_FALSE(IsShown("ChatVoiceUI"));
  EXPECT_THAT(OwnWords(CS_CHAT_TYPE::CS_CHAT_WORLD), IsEmpty());
  EXPECT_THAT(OwnWords({}, kWenRuyu), ElementsAre("青山不改，绿水长流"));
  EXPECT_EQ(Heard({}, kWenRuyu).back().voiceTime, 3);

  Tap("m_btnList", "温如玉");
  EXPECT_EQ(TextOf("m_itemOwn/m_richTextContent"), "青山不改，绿水长流");
  // A voice message counts as translated from the start, so its words are shown without a tap.
  EXPECT_TRUE(ChatSys::Instance().IsTranslatedChatId(Heard({}, kWenRuyu).back().chatId));
  Tap("m_btnPlayVoice");
  Await("m_goPlaying/dot");
  Wait(4);
  EXPECT_TRUE(IsShown("m_goPlaying/waves"));
}

TEST_F(Voice, IsCalledOffByAShortPressOrAFingerThatSlidesAway) {
  OpenWorld();
  Talk(0.5);
  Release();
  EXPECT_THAT(TakeTips(), ElementsAre("说话太短，请按住说完"));

  Talk(2);
  const Engine::Vector2 button = PlaceOf("m_itemVoicePress");
  MoveTo(button + Engine::Vector2{0, -160});
  EXPECT_TRUE(IsShown("ChatVoiceUI/m_goCancel"));
  // Sliding back onto the button does not take the cancelling back: nothing is sent after the
  // release.
  MoveTo(button);
  Release();
  Wait(3);
  EXPECT_FALSE(IsShown("ChatVoiceUI"));
  EXPECT_THAT(OwnWords(CS_CHAT_TYPE::CS_CHAT_WORLD), IsEmpty());
}

TEST_F(Voice, IsSentWhenItIsAsLongAsItMayBe) {
  OpenWorld();
  // The voice is sent by itself when the limit is reached, with the finger still down. The release
  // afterwards must not send it a second time.
  Talk(31);
  EXPECT_THAT(TakeTips(), ElementsAre("一口气已说满，传音就此送出"));
  Release();
  Wait(2);
  EXPECT_EQ(OwnWords(CS_CHAT_TYPE::CS_CHAT_WORLD).size(), 1u);
}

}  // namespace
}  // namespace TzGame
