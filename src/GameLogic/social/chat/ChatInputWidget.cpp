/*
 * Drives the bar from which the player speaks. SetChannel sets the target that voice and text
 * messages share, and has to come before the first message. Typed text and what arrives through
 * IChatUI::AddInput meet in the field, where items stand by name. Send has m_text turn the names
 * back into links, checks the channel, the price and the length, and gives the message to ChatSys.
 */
#include "GameLogic/social/chat/ChatInputWidget.h"

#include "GameBase/services/DVoiceIm.h"
#include "GameBase/util/DStringUtil.h"
#include "GameLogic/common/OnEnter.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/events/IChatUI.h"
#include "GameLogic/role/ActorHelper.h"
#include "GameLogic/social/chat/ChatLinkParam.h"
#include "GameLogic/social/chat/ChatLinkUI.h"
#include "GameLogic/social/chat/ChatSys.h"
#include "GameLogic/social/chat/ChatVoiceMgr.h"
#include "GameLogic/ui/Tip.h"
#include "GameLogic/ui/WindowEvents.h"
#include "GameProto/texts/SocialTexts.h"

namespace TzGame {
namespace {

// Counts what the field shows, in UTF-16 units. The encoded text has a limit of its own in bytes,
// kMostChatBytes, which Send checks.
constexpr int kMostCharacters = 50;

}  // namespace

void ChatVoicePresser::OnCreate() {
  constexpr float kCancelDistance = 120;
  BindPressEvent([this](ChatVoicePresser&, bool isPressed) {
    isPressed ? ChatVoiceMgr::Instance().PressVoice(m_target) : ChatVoiceMgr::Instance().ReleaseVoice();
  });
  BindDragEvent([this](ChatVoicePresser&, const PointerEvent& event) {
    // Both points are brought into the button's own space first, so the distance is measured in
    // its units and not in pixels of the screen.
    const Vector2 way = transform()->ScreenToLocal(event.position) - transform()->ScreenToLocal(event.pressPosition);
    if (way.Length() > kCancelDistance) ChatVoiceMgr::Instance().CancelVoice();
  });
}

// Nobody will let the button go.
void ChatVoicePresser::OnDestroy() { ChatVoiceMgr::Instance().CloseRecord(); }

void ChatInputWidget::OnCreate() {
  m_itemVoicePress.show(!DVoiceIm::IsDisableVoiceIm());
  // Stays empty where voice is disabled, so SetChannel tests it before use.
  if (!DVoiceIm::IsDisableVoiceIm()) m_voicePresser = CreateWidget<ChatVoicePresser>(m_itemVoicePress);
  m_inputChat->SetCharacterLimit(kMostCharacters);
  m_inputChat.changed([this](const std::string& text) { OnInputChange(text); });
  m_btnSend.click([this] { Send(); });
  OnEnter(*this, m_inputChat, [this] {
    Send();
    m_inputChat.focus();
  });
  m_btnLink.click([this] {
    const auto channel = static_cast<net::CS_CHAT_TYPE>(m_target.ChatType);
    ShowWith(&ChatLinkUI::Init, channel);
  });
  AddUIEvent(IChatUI::AddInput, [this](const std::string& link, const std::string& shown) { AddInput(link, shown); });
  AddUIEvent(IChatUI::UpdateGlobalChatData, [this] { ShowPrice(); });
}

bool ChatInputWidget::IsGlobal() const {
  return m_target.ChatType == static_cast<uint8_t>(net::CS_CHAT_TYPE::CS_CHAT_GLOBAL);
}

void ChatInputWidget::SetChannel(net::CS_CHAT_TYPE channel, uint64_t roleId, uint32_t worldId) {
  m_target = {.ChatType = static_cast<uint8_t>(channel), .ToRoleID = roleId, .ToWorldID = worldId};
  // The presser keeps its own copy of the target and would otherwise record for the previous
  // channel.
  if (m_voicePresser) m_voicePresser->SetTarget(m_target);
  SetInput(ChatSys::Instance().GetUnSendText(ChatInputType::Chat));
  ShowPrice();
}

// A text that is a link shows the linked item's name.
void ChatInputWidget::SetInput(const std::string& text) {
  // Old links go first, then the name is linked, then shown. Encode forgets links whose names are
  // not in the text, so nothing may encode between the last two steps.
  m_text.Clear();
  const std::string name = ChatLinkParam::NameIn(text);
  if (!name.empty()) m_text.AddLink(name, text);
  m_inputChat.text(name.empty() ? text : name);
}

// A face is its own link.
void ChatInputWidget::AddInput(const std::string& link, const std::string& shown) {
  const std::string text = m_inputChat.text();
  // What doesn't fit is refused whole, since half a name would match no link. With 46 units in the
  // field "[微笑]" still fits, as 46 + 4 = 50; with 47 it does not.
  if (Utf16Length(shown) + Utf16Length(text) > kMostCharacters) return;
  // An item whose name is linked already is refused, because the field could not tell the two
  // apart. Faces skip AddLink and may repeat.
  if (link == shown || m_text.AddLink(shown, link)) m_inputChat.text(text + shown);
}

// The device's own emoji can't be shown, so they can't be typed.
void ChatInputWidget::OnInputChange(const std::string& text) {
  std::string plain = text;
  if (DStringUtil::RemoveSurrogate(plain)) return m_inputChat.text(plain);
  const std::string encoded = m_text.Encode(text);
  // Faces and links both begin with this bracket once encoded. The preview goes through
  // WithoutIcons, as the message will when it is received.
  const bool hasPictures = Contains(encoded, "[");
  m_goPreview.show(hasPictures);
  if (hasPictures) m_richTextInput.text(WithoutIcons(encoded));
}

void ChatInputWidget::Send() {
  const std::string text = m_text.Encode(m_inputChat.text());
  const bool hasPeer = m_target.ToRoleID != 0;
  if (text.empty()) return m_inputChat.focus();
  // A private channel needs a peer, and the other channels must have none.
  if (IsPrivateChat(static_cast<net::CS_CHAT_TYPE>(m_target.ChatType)) != hasPeer) return;
  if (IsGlobal() && !MaySpeakGlobally()) return;
  // Measured after encoding, because links are longer than names: 流云扇 takes 9 bytes, but
  // "[1|流云扇|17|5|0|42]" takes 23. A text within the field's limit can therefore still be too long.
  if (text.size() > kMostChatBytes) return Tip(TextDefine::ID_CHAT_MSG_TOO_LONG);
  net::CSChatSpeakReq message = m_target;
  message.Text = UICommonCfg::RemoveColorFormat(text);
  ChatSys::Instance().SendChatMsgReq(message);
  SetInput("");
}

// Free messages are used before the item is looked at. An item id of 0 means there is nothing to
// pay with, so the answer is no.
bool ChatInputWidget::MaySpeakGlobally() const {
  const auto itemId = static_cast<uint32_t>(ChatSys::Instance().GlobalChatCfg().GlobalChatCostItemID);
  if (ChatSys::Instance().FreeGlobalChatsLeft() > 0) return true;
  return itemId != 0 && ActorHelper::CheckItemEnough(itemId, 1, ActorHelper::QuickBuy::Offer);
}

void ChatInputWidget::ShowPrice() {
  const int free = ChatSys::Instance().FreeGlobalChatsLeft();
  m_goKuaFuHorn.show(IsGlobal() && free <= 0);
  m_textSend.text(IsGlobal() && free > 0 ? Tr(TextDefine::ID_LABLE_CHAT_CHANNAL_GLOBAL_CHAT_FREE_COUNT, free)
                                         : Tr(TextDefine::ID_LABLE_CHAT_CHANNAL_SEND));
}

}  // namespace TzGame
