#include "GameLogic/social/chat/ChatInputWidget.h"

#include "GameBase/services/DVoiceIm.h"
#include "GameBase/util/DStringUtil.h"
#include "GameLogic/app/TimeUtil.h"
#include "GameLogic/common/OnEnter.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/events/IChatUI.h"
#include "GameLogic/role/ActorHelper.h"
#include "GameLogic/social/chat/ChatLinkUI.h"
#include "GameLogic/social/chat/ChatSys.h"
#include "GameLogic/social/chat/ChatVoiceMgr.h"
#include "GameLogic/ui/Tip.h"
#include "GameLogic/ui/WindowEvents.h"
#include "GameProto/texts/SocialTexts.h"

namespace TzGame {
namespace {

constexpr int kMostCharacters = 50;

}  // namespace

void ChatVoicePresser::OnCreate() {
  constexpr float kCancelDistance = 120;
  BindPressEvent([this](ChatVoicePresser&, bool isPressed) {
    isPressed ? ChatVoiceMgr::Instance().PressVoice(m_target) : ChatVoiceMgr::Instance().ReleaseVoice();
  });
  BindDragEvent([this](ChatVoicePresser&, const PointerEvent& event) {
    const Vector2 way = transform()->ScreenToLocal(event.position) - transform()->ScreenToLocal(event.pressPosition);
    if (way.Length() > kCancelDistance) ChatVoiceMgr::Instance().CancelVoice();
  });
}

// Nobody will let the button go.
void ChatVoicePresser::OnDestroy() { ChatVoiceMgr::Instance().CloseRecord(); }

void ChatInputWidget::OnCreate() {
  m_itemVoicePress.show(!DVoiceIm::IsDisableVoiceIm());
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
  AddUIEvent(IChatUI::AddChatDetailMsg, [this] { ClearIfHeard(); });
}

bool ChatInputWidget::IsGlobal() const {
  return m_target.ChatType == static_cast<uint8_t>(net::CS_CHAT_TYPE::CS_CHAT_GLOBAL);
}

void ChatInputWidget::SetChannel(net::CS_CHAT_TYPE channel, uint64_t roleId, uint32_t worldId) {
  KeepUnsentText();
  m_target = {.ChatType = static_cast<uint8_t>(channel), .ToRoleID = roleId, .ToWorldID = worldId};
  if (m_voicePresser) m_voicePresser->SetTarget(m_target);
  ShowUnsentText();
  ShowPrice();
}

void ChatInputWidget::ShowUnsentText() {
  const auto channel = static_cast<net::CS_CHAT_TYPE>(m_target.ChatType);
  const ChatSys::UnsentText unsent = ChatSys::Instance().GetUnSendText(channel, m_target.ToRoleID);
  m_text = unsent.links;
  m_sentTime = unsent.sentTime;
  m_inputChat.text(unsent.typed);
  ClearIfHeard();
}

void ChatInputWidget::KeepUnsentText() const {
  const auto channel = static_cast<net::CS_CHAT_TYPE>(m_target.ChatType);
  if (m_target.ChatType != 0)
    ChatSys::Instance().AddUnSendText(channel, m_target.ToRoleID, {m_inputChat.text(), m_text, m_sentTime});
}

void ChatInputWidget::Clear() {
  m_text.Clear();
  m_sentTime = 0;
  m_inputChat.text("");
}

// The answer alone was lost, or is slow.
void ChatInputWidget::ClearIfHeard() {
  if (m_sentTime == 0) return;
  const auto channel = static_cast<net::CS_CHAT_TYPE>(m_target.ChatType);
  const std::string words = WithoutIcons(UICommonCfg::RemoveColorFormat(m_text.Encode(m_inputChat.text())));
  if (ChatSys::Instance().HasSaid(words, channel, m_target.ToRoleID, m_sentTime)) Clear();
}

// A face is its own link.
void ChatInputWidget::AddInput(const std::string& link, const std::string& shown) {
  const std::string text = m_inputChat.text();
  if (Utf16Length(shown) + Utf16Length(text) > kMostCharacters) return;
  if (link == shown || m_text.AddLink(shown, link)) m_inputChat.text(text + shown);
}

// The device's own emoji can't be shown, so they can't be typed.
void ChatInputWidget::OnInputChange(const std::string& text) {
  std::string plain = text;
  if (DStringUtil::RemoveSurrogate(plain)) return m_inputChat.text(plain);
  const std::string encoded = m_text.Encode(text);
  const bool hasPictures = Contains(encoded, "[");
  m_goPreview.show(hasPictures);
  if (hasPictures) m_richTextInput.text(WithoutIcons(encoded));
}

void ChatInputWidget::Send() {
  const std::string text = m_text.Encode(m_inputChat.text());
  const bool hasPeer = m_target.ToRoleID != 0;
  if (text.empty()) return m_inputChat.focus();
  if (IsPrivateChat(static_cast<net::CS_CHAT_TYPE>(m_target.ChatType)) != hasPeer) return;
  if (IsGlobal() && !MaySpeakGlobally()) return;
  if (text.size() > kMostChatBytes) return Tip(TextDefine::ID_CHAT_MSG_TOO_LONG);
  net::CSChatSpeakReq message = m_target;
  message.Text = UICommonCfg::RemoveColorFormat(text);
  // The server's clock may be a second behind.
  const auto sentTime = static_cast<uint32_t>(TimeUtil::GetServerSeconds() - 1);
  const ChatSys::UnsentText sent = {m_inputChat.text(), m_text, sentTime};
  // To where he said it: he may read another channel by now.
  const auto takeBack = [this, channel = static_cast<net::CS_CHAT_TYPE>(m_target.ChatType), peerId = m_target.ToRoleID,
                         sent] {
    KeepUnsentText();
    if (!ChatSys::Instance().GetUnSendText(channel, peerId).typed.empty()) return;
    ChatSys::Instance().AddUnSendText(channel, peerId, sent);
    if (m_inputChat.text().empty()) ShowUnsentText();
  };
  Clear();
  ChatSys::Instance().SendChatMsgReq(message, {this, takeBack});
}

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
