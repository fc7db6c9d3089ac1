/*
 * Lists the channels and private conversations, each row with a preview of its last message, the
 * time and the unread count. The page takes the last messages from ChatSys and hands every row the
 * open place and the handler for a choice. A tapped row passes its ChatPlace to that handler.
 * Deleting a conversation asks first, removes it from ChatSys and then sends an event, on which
 * the page forgets the place if it was open.
 */
#include "GameLogic/social/chat/ChatChannalPage.h"

#include "GameBase/ui/RichTextCfgHelper.h"
#include "GameLogic/app/LocalizationManager.h"
#include "GameLogic/app/TimeUtil.h"
#include "GameLogic/app/Tr.h"
#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/common/heads/PlayerHeadItem.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/common/names/UITextFormatHelper.h"
#include "GameLogic/events/IChatUI.h"
#include "GameLogic/social/chat/ChatSys.h"
#include "GameLogic/social/chat/ChatTexts.h"
#include "GameProto/texts/SocialTexts.h"

namespace TzGame {
namespace {

using net::CS_CHAT_TYPE;

std::string TimeTextOf(uint32_t time) {
  // A time of 0 stands for no time and leaves the text empty, where the conversion would show a
  // meaningless clock time.
  if (time == 0) return "";
  const DateTime local = DateTime::FromSeconds(static_cast<double>(TimeUtil::UTCToClientLocalSec(time)));
  return Format("{0:D2}:{1:D2}:{2:D2}", local.Hour, local.Minute, local.Second);
}

// How many bytes the piece at the start takes, and how many places in the preview.
struct Piece {
  size_t bytes = 0;
  int places = 0;
};

// A preview is measured in Chinese characters, except where a language has letters.
bool CountsLetters() { return LocalizationManager::Instance().NeedTranslate(); }

// Takes off one unit that the preview must not cut through: a colour tag, a bracketed code or a
// single character. An opening sign without its end falls through and counts as a plain character.
Piece FirstPieceOf(std::string_view text) {
  constexpr std::string_view kColorEnd = "</color>";
  const size_t tagEnd = text.find('>');
  if (text.starts_with("<color=") && tagEnd != text.npos) return {tagEnd + 1, 0};
  if (text.starts_with(kColorEnd)) return {kColorEnd.size(), 1};
  const size_t bracketEnd = text.find(']');
  if (text.starts_with('[') && bracketEnd != text.npos) {
    const std::string_view bracketed = text.substr(0, bracketEnd + 1);
    const bool isPicture =
        RichTextCfgHelper::GetExpressionData(bracketed) || Contains(bracketed, RichTextCfgHelper::m_iconPrefix);
    const size_t lettersOfLink = CountsLetters() ? bracketed.size() : 0;
    // A face or an icon takes one place. Other bracketed text takes its full length where letters
    // are counted, so "[abc]" takes 5, and no place where characters are.
    return {bracketed.size(), isPicture ? 1 : static_cast<int>(lettersOfLink)};
  }
  size_t end = 0;
  // This moves `end` past one whole character, so a Chinese one of three bytes gives 3 bytes and 1
  // place.
  NextCodePoint(text, end);
  return {end, 1};
}

}  // namespace

std::string PreviewOf(const std::string& chatText) {
  constexpr int kMostCharacters = 12;
  constexpr int kMostLatinLetters = 34;
  const int mostPlaces = CountsLetters() ? kMostLatinLetters : kMostCharacters;
  // Each tab becomes four spaces, so it also takes four places in the count.
  const std::string text = ReplaceAll(chatText, "\t", "    ");
  int places = 0;
  size_t cut = 0;
  for (size_t position = 0; position < text.size();) {
    const Piece piece = FirstPieceOf(std::string_view(text).substr(position));
    position += piece.bytes;
    places += piece.places;
    // The cut stays at the last end below the limit, which leaves room for the dots. With a limit
    // of 12, 13 plain characters are cut after the 11th, while 12 are returned whole.
    if (places < mostPlaces) cut = position;
  }
  return places <= mostPlaces ? text : text.substr(0, cut) + ".....";
}

void ChatChannlItem::Fill(const ChatData& last, const ChatPlace& open,
                          const Delegate<void(const ChatPlace&)>& onChosen) {
  const bool isPrivate = IsPrivateChat(last.chatType);
  // Only a private place carries the ids of the other player; a channel leaves them at 0.
  const ChatPlace place = {.channel = last.chatType,
                           .name = isPrivate ? last.Peer().roleName : ChannelNameOf(last.chatType),
                           .roleId = isPrivate ? last.roleID : 0,
                           .worldId = isPrivate ? last.WorldID : 0};
  FillPlace(last, place);
  m_richTextContent.text(PreviewOf(last.chatText));
  m_textTime.text(TimeTextOf(last.time));
  // Channels all have the role id 0, so their ids alone would make every channel row match an open
  // channel. A private row is told apart by its role id.
  const bool isOpen = place.roleId == open.roleId && (isPrivate || place.channel == open.channel);
  // The open place shows no unread count, whatever ChatSys has counted for it.
  const int unread = isOpen ? 0 : ChatSys::Instance().UnReadCount(place.channel, place.roleId);
  m_goUnread.show(unread > 0);
  m_textUnread.text(UnreadText(unread));
  m_btnRow.click([place, onChosen] { onChosen(place); });
}

void ChatChannlItem::FillPlace(const ChatData& last, const ChatPlace& place) {
  const bool isPrivate = IsPrivateChat(place.channel);
  // Rows are recycled, so one that was slid aside for an earlier conversation has to slide back
  // before it shows another.
  m_scrollRow.toStart();
  m_scrollRow->SetScrolls(Axis::Horizontal, isPrivate);
  m_btnDelete.show(isPrivate);
  m_btnDelete.click([this, peerId = place.roleId] { AskToDelete(peerId); });
  m_itemHead.show(isPrivate);
  m_imgChannel.show(!isPrivate);
  if (isPrivate) {
    m_itemHead->SetValue(last.Peer().head, last.Peer().bodyType);
    m_itemHead->SetIconBtnCanClick(false);
    m_textName.text(UITextFormatHelper::SetChatPlayerNameFormat(place.name, place.worldId, place.channel));
  } else {
    m_imgChannel.sprite(UICommonCfg::GetChatChannelIconByType(place.channel));
    m_textName.text(place.name);
  }
}

void ChatChannlItem::AskToDelete(uint64_t peerId) {
  // The id is captured by value, because the row may show another conversation by the time the
  // question is answered.
  AskToConfirm(*this, Tr(TextDefine::ID_LABEL_CHAT_DELETE_PRICHAT_TITLE),
               Tr(TextDefine::ID_LABEL_CHAT_DELETE_PRICHAT_CONTEXT), [peerId] {
                 // ChatSys forgets the conversation before the event goes out, so listeners that
                 // read the list no longer find it.
                 ChatSys::Instance().RemovePrivateChatChannal(peerId);
                 IChatUI::DelePrivateChannal(peerId);
               });
}

void ChatChannalPage::OnCreate() {
  AddUIEvent(IChatUI::DelePrivateChannal, [this](uint64_t peerId) {
    // If the deleted peer stayed the open place, his next message would show no unread count in
    // the list.
    if (m_open.roleId == peerId) m_open = {};
  });
  live([this] { Fill(); }, IChatUI::AddChatDetailMsg);
}

void ChatChannalPage::Open(const ChatPlace& open, const Delegate<void(const ChatPlace&)>& onChosen) {
  m_open = open;
  m_onChosen = onChosen;
  // The place and the handler must be stored before this, since Fill gives both to each row.
  Fill();
  Show(true);
}

void ChatChannalPage::Fill() {
  m_rows.fill(*this, m_scrollRows, ChatSys::Instance().GetChannalListData(),
              [this](ChatChannlItem& row, const ChatData& last) { row.Fill(last, m_open, m_onChosen); });
}

}  // namespace TzGame
