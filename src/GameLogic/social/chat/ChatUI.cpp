/*
 * Shows one place at a time, a public channel or a conversation, and keeps its messages, input
 * field and unread counts in step with ChatSys. A change of place goes through UpdateData, which
 * sets m_place before anything is redrawn, because filling, counting and marking as read all ask
 * ChatSys by it. ShowChannels then swaps the messages for the list of conversations, or back.
 * m_goesToEnd asks the next fill to scroll to the newest message, while m_wasAtEnd lets OnUpdate
 * notice a return to the end.
 */
#include "GameLogic/social/chat/ChatUI.h"

#include "GameLogic/common/EmptyState.h"
#include "GameLogic/common/names/UITextFormatHelper.h"
#include "GameLogic/events/IChatUI.h"
#include "GameLogic/social/chat/ChatInputWidget.h"
#include "GameLogic/social/chat/ChatSys.h"
#include "GameLogic/social/chat/ChatTexts.h"
#include "GameProto/texts/SocialTexts.h"

namespace TzGame {

using net::CS_CHAT_TYPE;

namespace {

ChatPlace PublicPlace(CS_CHAT_TYPE channel) { return {channel, ChannelNameOf(channel), 0, 0}; }

}  // namespace

void ChatUI::OnCreate() {
  m_itemWorld.click([this] { ChooseChannel(PublicPlace(CS_CHAT_TYPE::CS_CHAT_WORLD)); });
  m_itemGlobal.click([this] { ChooseChannel(PublicPlace(CS_CHAT_TYPE::CS_CHAT_GLOBAL)); });
  m_btnList.click([this] { ShowChannels(m_goTalk.shown()); });
  m_btnDownUnread.click([this] { GoToNewest(); });
  AddUIEvent(IChatUI::SendChatInfo, [this] { GoToNewest(); });
  AddUIEvent(IChatUI::DelePrivateChannal, [this](uint64_t peerId) {
    if (peerId != m_place.roleId) return;
    Open(PublicPlace(CS_CHAT_TYPE::CS_CHAT_WORLD));
    // Open hides the list of conversations, so showing it again has to come second.
    ShowChannels(true);  // from whose list it was deleted
  });
  live([this] { FillMessages(); }, IChatUI::AddChatDetailMsg);
  AddUIEvent(IChatUI::RepositionChatDetail, [this] { m_messages.refresh(); });
  live([this] { UpdateReadCount(); }, IChatUI::AddChatDetailMsg, IChatUI::FreshUnRrad);
}

// Whoever scrolls down to the end has read all.
void ChatUI::OnUpdate() {
  // True only in the frame in which the view arrives at the end: exchange hands back the old flag
  // and stores the new one. Otherwise ReadAll and its event would run in every frame spent there.
  const bool hasComeBack = !std::exchange(m_wasAtEnd, IsAtEnd()) && m_wasAtEnd;
  if (hasComeBack) ReadAll();
}

void ChatUI::ChooseChannel(const ChatPlace& place) {
  // Only a choice by hand drops the unsent text; the fallback after a deleted conversation calls
  // Open directly and leaves it stored.
  ChatSys::Instance().AddUnSendText(ChatInputType::Chat, "");
  Open(place);
}

void ChatUI::Open(const ChatPlace& place) { UpdateData(place.roleId, place.name, place.channel, place.worldId); }

void ChatUI::UpdateData(uint64_t roleId, const std::string& name, CS_CHAT_TYPE channel, uint32_t worldId) {
  if (channel == CS_CHAT_TYPE{}) channel = CS_CHAT_TYPE::CS_CHAT_WORLD;
  m_place = {channel, name, roleId, worldId};
  SetTitle(IsPrivateChat(channel) ? UITextFormatHelper::SetChatPlayerNameFormat(name, worldId, channel) : name);
  if (roleId != 0) ChatSys::Instance().RequestSetReadChat(roleId);
  // Both are set before ShowChannels, whose FillMessages uses up m_goesToEnd. As m_wasAtEnd is
  // already true, OnUpdate does not take the opening of a place for a return to its end.
  m_goesToEnd = m_wasAtEnd = true;
  ShowChannels(false);
  m_itemInput->SetChannel(channel, roleId, worldId);
  UpdateReadCount();
}

// What others say waits below. While the list of conversations covers the messages, they stay as they are.
void ChatUI::FillMessages() {
  if (!m_goTalk.shown()) return;
  const ChatSys::Messages messages = ChatSys::Instance().GetChatData(m_place.channel, m_place.roleId);
  // Used up only after the check above, so a wish made while the messages are covered waits for
  // the fill that shows them.
  const bool goesToEnd = std::exchange(m_goesToEnd, false);
  m_itemEmpty->ShowIf(messages.empty());
  m_isReceiving = !goesToEnd;
  m_messages.fill(*this, m_scrollMessages, messages,
                  [this](ChatItem& row, const ChatData& message) { FillMessage(row, message); });
  m_isReceiving = false;
  if (goesToEnd && !messages.empty()) m_messages.scrollTo(messages.size() - 1);
  // The rows left the new messages unread; a view within the margin of the end reads them all at
  // once.
  if (!goesToEnd && IsAtEnd()) ReadAll();
}

// What the player scrolls to counts as read. The list also makes rows a little below the view, where new words may come
// unseen.
void ChatUI::FillMessage(ChatItem& row, const ChatData& message) {
  row.Fill(message);
  if (m_isReceiving) return;
  ChatSys::Instance().RemoveUnRead(message);
  // In this window the event redraws only the counts. If it also refilled the messages, each
  // filled row would start another fill.
  IChatUI::FreshUnRrad();
}

// So far up, the last words are still whole.
bool ChatUI::IsAtEnd() const {
  constexpr float kBelowLastWords = 60;
  // A scroll range of 1000 counts as its end from 940 on.
  return m_scrollMessages->ScrollRange(Axis::Vertical) - m_scrollMessages->Scrolled(Axis::Vertical) <= kBelowLastWords;
}

void ChatUI::UpdateReadCount() {
  // This counts places, but `here` below counts messages: five unread messages in one other
  // conversation add 1 to this number.
  const int elsewhere = ChatSys::Instance().UnAllReadCount(m_place.channel, m_place.roleId);
  m_gocntTips.show(elsewhere > 0);
  m_textCnt.text(UnreadText(elsewhere));
  const int here = ChatSys::Instance().UnReadCount(m_place.channel, m_place.roleId);
  m_btnDownUnread.show(here > 0);
  m_textUnread.text(Tr(TextDefine::ID_LABEL_CHAT_UNREAD_COUNT, here));
}

void ChatUI::ReadAll() {
  ChatSys::Instance().RemoveAllUnRead(m_place.channel, m_place.roleId);
  IChatUI::FreshUnRrad();
}

void ChatUI::GoToNewest() {
  ReadAll();
  m_goesToEnd = true;
  FillMessages();
}

void ChatUI::ShowChannels(bool shown) {
  m_goTalk.show(!shown);
  m_itemInput.show(!shown);
  m_itemWorld.m_goSelect.show(!shown && m_place.channel == CS_CHAT_TYPE::CS_CHAT_WORLD);
  m_itemGlobal.m_goSelect.show(!shown && m_place.channel == CS_CHAT_TYPE::CS_CHAT_GLOBAL);
  m_btnList.m_goSelect.show(shown || IsPrivateChat(m_place.channel));
  if (shown) return m_itemChannels->Open(m_place, Bind<&ChatUI::ChooseChannel>(this));
  m_itemChannels->Show(false);
  // Has to follow the show() of m_goTalk above, since FillMessages does nothing while that is
  // hidden.
  FillMessages();
}

}  // namespace TzGame
