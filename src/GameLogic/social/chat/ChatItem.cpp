/*
 * Fills one message of the chat window. ChatItem picks the row for the player's own messages or
 * the one for others, and ChatRow fills in the speaker, voice, bubble and words. Rows may be
 * filled again with another message, so the click handlers hold copies and the voice answer checks
 * which message the row shows by then.
 */
#include "GameLogic/social/chat/ChatItem.h"

#include "GameLogic/common/heads/PlayerHeadItem.h"
#include "GameLogic/common/names/PassHolderName.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/common/names/UITextFormatHelper.h"
#include "GameLogic/events/IChatUI.h"
#include "GameLogic/mainui/head/HeadConfigMgr.h"
#include "GameLogic/role/ActorHelper.h"
#include "GameLogic/social/chat/ChatSys.h"
#include "GameLogic/social/chat/ChatVoiceMgr.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/SocialTexts.h"

namespace TzGame {
namespace {

constexpr Color kSpeakerColor = Color::FromRgb(0xa25846);

// Whoever wears a frame that everybody has is shown in that of his side.
const ResDef::ChatFrameConfig* FrameOf(const ChatData& message) {
  const HeadConfigMgr& tables = HeadConfigMgr::Instance();
  const int frameId = message.senderData.head.ChatFrameID;
  // Null when the speaker wears no frame. FillFrame then shows the tail and leaves the bubble's
  // picture alone.
  const ResDef::ChatFrameConfig* chosen = frameId != 0 ? tables.GetChatFrameCfg(frameId) : nullptr;
  if (chosen == nullptr || chosen->ActiveType != 0) return chosen;
  using enum HeadConfigMgr::Speaker;
  return tables.GetChatSelfDefaultFrameCfg(message.isSelfSend ? Self : Other);
}

void ShowSpeaker(const ChatBaseData& speaker) {
  // A tap on the player's own head gives a tip instead of the details.
  if (ActorHelper::IsSelfRoleId(speaker.roleId)) return Tip(TextDefine::ID_LABLE_CHAT_CLICK_SELF_TIPS);
  IChatUI::ShowPlayerDetail(speaker.roleId, speaker.worldID, speaker.roleName);
}

}  // namespace

void ChatRow::Fill(const ChatData& message) {
  FillSpeaker(message);
  FillVoice(message);
  FillFrame(message);
  FillWords(message);
}

void ChatRow::FillSpeaker(const ChatData& message) {
  const ChatBaseData& speaker = message.senderData;
  m_itemHead->SetValue(speaker.head, speaker.bodyType);
  // The handler runs long after Fill, when the message may be gone, so it holds its own copy of
  // the speaker.
  m_itemHead->BinkAction([speaker] { ShowSpeaker(speaker); });
  m_imgSex.show(true);
  m_imgSex.sprite(UICommonCfg::GetSexIcon(speaker.bodyType));
  m_textName.text(UITextFormatHelper::SetChatPlayerNameFormat(speaker.roleName, speaker.worldID, message.chatType));
  PaintPassHolderName(m_textName, speaker.HaveXiaKeLing, kSpeakerColor);
}

void ChatRow::FillVoice(const ChatData& message) {
  m_btnPlayVoice.show(message.voiceTime > 0);
  m_textVoiceTime.text(ToText(message.voiceTime) + Tr(TextDefine::ID_LABEL_COMM_SECOND));
  // Refilling the row with the same message must not stop the sign of a voice that is playing.
  // Only a different voice resets the sign and the red mark.
  if (m_voiceId != message.voiceId) {
    m_voiceId = message.voiceId;
    m_voiceSign->state = false;
    m_goVoiceRed.show(false);
  }
  m_btnPlayVoice.click([this, message] {
    // Set before playing begins. If the answer came at once, setting it afterwards would leave the
    // sign running.
    m_voiceSign->state = true;
    ChatVoiceMgr::Instance().PlayChatVoice(message, {this, [this, id = message.voiceId](bool success) {
                                                       if (!success) Tip(TextDefine::ID_LABEL_CHAT_VOICE_PLAY_FAIL);
                                                       // The row may show another message by now. The tip
                                                       // about the failure still appears, but the marks of
                                                       // the new message are left alone.
                                                       if (m_voiceId != id) return;
                                                       m_goVoiceRed.show(!success);
                                                       m_voiceSign->state = false;
                                                     }});
  });
}

// The words of a voice message need no asking for, so both layouts hide the button.
void ChatRow::FillWords(const ChatData& message) {
  if (message.voiceTime > 0) ChatSys::Instance().AddTranslateChatId(message.chatId);
  m_richTextContent.text(message.chatText);
  m_btnTranslate.click([id = message.chatId] {
    // The id is entered before the event, so that whoever lays out the chat again already finds
    // it.
    ChatSys::Instance().AddTranslateChatId(id);
    IChatUI::RepositionChatDetail();
  });
}

void ChatRow::FillFrame(const ChatData& message) {
  const ResDef::ChatFrameConfig* frame = FrameOf(message);
  // A frame with ActiveType 0 is the default of a side and keeps the bubble's tail; other frames
  // replace it.
  const bool isOwnFrame = frame != nullptr && frame->ActiveType != 0;
  m_imgTail.show(!isOwnFrame);
  if (frame == nullptr) return;
  m_imgFrame.sprite(frame->Icon);
  // The right and top numbers are negated, the left and bottom ones are not. A table row with
  // right 8 and top 4 gives (-8, -4) as the second corner.
  m_imgFrame.rect()->SetOffsets({frame->IconLeftOffset, frame->IconBottomOffset},
                                {-frame->IconRightOffset, -frame->IconTopOffset});
}

void ChatItem::Fill(const ChatData& message) {
  m_itemOwn.show(message.isSelfSend);
  m_itemOther.show(!message.isSelfSend);
  // The hidden row is not filled and keeps what it showed before.
  message.isSelfSend ? m_itemOwn.as<ChatRow>().Fill(message) : m_itemOther->Fill(message);
}

}  // namespace TzGame
