/*
 * Shows the last entry of the home page's chat list and opens the matching channel on a tap.
 * UpdateInfo runs for each new message: it clears the traces of the previous one, then leaves the
 * icon and the channel's label to ShowPrivate or ShowPublic and writes the line itself. Nothing is
 * stored but the blink timer, so the tap looks up the newest message again.
 */
#include "GameLogic/mainui/home/HomeChatInfoBlock.h"

#include "GameBase/ui/RichTextItem.h"
#include "GameLogic/app/Tr.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/events/IChatUI.h"
#include "GameLogic/social/chat/ChatSys.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/MainUiTexts.h"

namespace TzGame {
namespace {

using net::CS_CHAT_TYPE;

constexpr float kBlinkSeconds = 0.5f;
constexpr float kBlinkAlpha = 0.2f;

// Null while the list is empty, so callers must test it.
const ChatData* NewestMessage() {
  const auto& messages = ChatSys::Instance().GetHomePageChatData();
  return messages.empty() ? nullptr : &messages.back();
}

bool IsPrivate(const ChatData& message) {
  return message.chatType == CS_CHAT_TYPE::CS_CHAT_PRIATE || message.chatType == CS_CHAT_TYPE::CS_CHAT_GLOBAL_PRIVATE;
}

// The other side of a private talk: the receiver of the player's own message, otherwise the
// sender. Channel name and icon therefore stand for the partner in both directions.
const ChatBaseData& PeerOf(const ChatData& message) {
  return message.isSelfSend ? message.receiverData : message.senderData;
}

void OpenNewestChannel() {
  const ChatData* message = NewestMessage();
  const std::string worldName = Tr(TextDefine::ID_LABLE_CHAT_CHANNAL_NAME_DETAIL);
  // With no message yet, the tap falls back to the world channel, with 0 for both role and world.
  if (message == nullptr) return IChatUI::ShowChatUI(0, worldName, CS_CHAT_TYPE::CS_CHAT_WORLD, 0);
  if (IsPrivate(*message)) {
    return IChatUI::ShowChatUI(message->roleID, PeerOf(*message).roleName, message->chatType, message->WorldID);
  }
  const bool isWorld = message->chatType == CS_CHAT_TYPE::CS_CHAT_WORLD;
  const std::string name = isWorld ? worldName : Tr(TextDefine::ID_LABLE_CHAT_CHANNAL_GLOBAL_WEB);
  IChatUI::ShowChatUI(0, name, message->chatType, message->WorldID);
}

}  // namespace

void HomeChatInfoBlock::OnCreate() {
  click(OpenNewestChannel);
  live(Bind<&HomeChatInfoBlock::UpdateInfo>(this), IChatUI::AddChatDetailMsg);
}

void HomeChatInfoBlock::UpdateInfo() {
  const ChatData* message = NewestMessage();
  // Timer and alpha are reset before anything else, even for an empty list. Otherwise the icon
  // could blink on under a public message, or stay at the dim 0.2 at which the timer left it.
  GameTimerMgr::Instance().DestroyTimer(m_blinkTimer);
  m_imgType.alpha(1);
  m_goEmpty.show(message == nullptr);
  m_goChat.show(message != nullptr);
  if (message == nullptr) return;
  // Hidden for private messages, where m_imgType already shows the partner's sex.
  m_imgSex.show(!IsPrivate(*message));
  IsPrivate(*message) ? ShowPrivate(*message) : ShowPublic(*message);
  // Has to come before the row count is read, which is that of the text just set.
  m_richText.text(Tr(TextDefine::ID_LABEL_HOME_CHAT_LINE, message->senderData.roleName, message->chatText));
  m_textMore.show(m_richText->ContentRowNum > 1);  // only the first row is in sight
}

void HomeChatInfoBlock::ShowPrivate(const ChatData& message) {
  m_imgType.sprite(PeerOf(message).bodyType == ResDef::RoleBodyType::ROLE_BODY_MALE ? "ch_icon_nan" : "ch_icon_nv");
  const bool isLocal = message.chatType == CS_CHAT_TYPE::CS_CHAT_PRIATE;
  m_textType.text(Tr(isLocal ? TextDefine::ID_LABLE_CHAT_CHANNAL_NAME_PRIATE
                             : TextDefine::ID_LABLE_CHAT_CHANNAL_NAME_GLOBAL_PRIATE));
  // The player's own message needs no attention, so only one from the partner blinks.
  if (message.isSelfSend) return;
  // Flips between 1 and 0.2 every half second, a full blink a second, until the next UpdateInfo
  // destroys the timer.
  m_blinkTimer =
      Scope().Every(kBlinkSeconds, [this] { m_imgType.alpha(m_imgType.rect()->Alpha() < 1 ? 1 : kBlinkAlpha); });
}

void HomeChatInfoBlock::ShowPublic(const ChatData& message) {
  m_imgType.sprite("ch_icon_world");
  m_imgSex.sprite(UICommonCfg::GetSexIcon(message.senderData.bodyType));
  const bool isWorld = message.chatType == CS_CHAT_TYPE::CS_CHAT_WORLD;
  m_textType.text(
      Tr(isWorld ? TextDefine::ID_LABLE_CHAT_CHANNAL_NAME_WORLD : TextDefine::ID_LABLE_CHAT_CHANNAL_NAME_GLOBAL));
}

}  // namespace TzGame
