/*
 * Takes a voice message from the press of the button to the sent chat message, and plays received
 * ones. PressVoice stores the target and starts the recording, ReleaseVoice stops it and waits,
 * and OnStopAudioSpeech gets the result and hands it to ChatSys. The steps go through ChangeState,
 * which mutes the game while it records and tells the windows. m_needSend decides whether a result
 * may still be sent: cancelling, closing, a recording that is too short and the first result all
 * clear it.
 */
#include "GameLogic/social/chat/ChatVoiceMgr.h"

#include "Engine/Frame/Clock.h"
#include "GameBase/EngineNames.h"
#include "GameLogic/app/DLogger.h"
#include "GameLogic/app/LocalizationManager.h"
#include "GameLogic/app/save/SaveRecords.h"
#include "GameLogic/events/IChatUI.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/scene/audio/AudioSys.h"
#include "GameLogic/social/chat/ChatSys.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/texts/SocialTexts.h"

namespace TzGame {
namespace {

constexpr float kShortestSeconds = 1;

// What of it fits into a message: thirty seconds hold more words.
std::string BeginningOf(const std::string& text) {
  size_t end = 0;
  // `next` moves by whole code points and `end` keeps the last start that still fits, so the cut
  // splits no character. Were the limit 10, three-byte characters would take `next` through 0, 3,
  // 6, 9 and 12, and `end` would stay at 9.
  for (size_t next = 0; next < text.size() && next <= kMostChatBytes; NextCodePoint(text, next)) end = next;
  return text.size() <= kMostChatBytes ? text : text.substr(0, end);
}

void Mute() {
  AudioMgr& audio = AudioSys::Instance().GameMgr();
  audio.StopOrStartAllUIEffect(true);
  audio.StopOrStartAllBgm(true);
}

// What the player has switched off stays so.
void EndMute() {
  const std::vector<int>& settings = ClientSaveData::Instance().GetSaveData<SystemSaveData>().settingParams;
  AudioMgr& audio = AudioSys::Instance().GameMgr();
  // True means stop, as in Mute, so a setting below 1 keeps the sound off.
  audio.StopOrStartAllUIEffect(settings[SystemSaveData::kSoundOn] < 1);
  audio.StopOrStartAllBgm(settings[SystemSaveData::kMusicOn] < 1);
}

}  // namespace

void ChatVoiceMgr::InitVoiceIm() {
  // The login waits for the first recording or playback; later calls end here until OnRoleLogout
  // clears the flag.
  if (m_isLoggedIn || !CurrentRole()) return;
  DVoiceIm::Init(ToText(CurrentRole()->roleid()), LocalizationManager::Instance().GetVoiceImInitCfg());
  DVoiceIm::Login();
  DVoiceIm::SetPlayCompleteCallback([this](bool success) { OnPlayComplete(success); });
  DVoiceIm::SetStopAudioSpeechCallback([this](const AudioSpeechResult& recording) { OnStopAudioSpeech(recording); });
  m_isLoggedIn = true;
}

void ChatVoiceMgr::OnRoleLogout() {
  if (!m_isLoggedIn) return;
  // A running recording is cancelled while the service is still logged in. The callbacks go before
  // playback is stopped, so a completion reported by that stop finds nobody to call.
  SetCloseState();
  m_playCallbacks.clear();
  DVoiceIm::StopPlayAudio();
  DVoiceIm::Logout();
  m_isLoggedIn = false;
}

void ChatVoiceMgr::PressVoice(const net::CSChatSpeakReq& target) {
  InitVoiceIm();
  if (m_state != ChatVoiceState::Close) return;
  if (target.ToRoleID == 0 && IsPrivateChat(static_cast<net::CS_CHAT_TYPE>(target.ChatType))) return;
  if (!DVoiceIm::StartAudioSpeech(/*needTranslate=*/true)) return DLogger::Error("no voice message can be recorded");
  m_message = target;
  m_needSend = true;
  m_recordStartTime = Clock::Now();
  ChangeState(ChatVoiceState::Record);
}

void ChatVoiceMgr::ReleaseVoice() {
  if (m_state != ChatVoiceState::Record) return;
  if (Clock::Now() - m_recordStartTime < kShortestSeconds) {
    m_needSend = false;
    Tip(TextDefine::ID_LABEL_CHAT_TOO_SHORT);
  }
  // If nothing is to be sent, && skips StopAudioSpeech. The state is then still Record, so
  // SetCloseState cancels the recording at the service.
  if (!m_needSend || !DVoiceIm::StopAudioSpeech()) return SetCloseState();
  ChangeState(ChatVoiceState::Transform);
}

void ChatVoiceMgr::CancelVoice() {
  if (m_state != ChatVoiceState::Record || !m_needSend) return;
  m_needSend = false;
  IChatUI::CancelVoice();
}

void ChatVoiceMgr::SetCloseState() {
  m_needSend = false;
  if (m_state == ChatVoiceState::Record) DVoiceIm::CancleAudioMessage();
  ChangeState(ChatVoiceState::Close);
}

void ChatVoiceMgr::ChangeState(ChatVoiceState state) {
  if (state == m_state) return;
  // The first test looks at the new state, the second at the old one. Leaving Record for either
  // other state thus ends the mute, and going from Transform to Close leaves the sound alone.
  if (state == ChatVoiceState::Record) Mute();
  if (m_state == ChatVoiceState::Record) EndMute();
  // Set before the event goes out, so that a listener that calls back meets the new state.
  m_state = state;
  switch (state) {
    case ChatVoiceState::Record: return IChatUI::ShowChatVoiceUI();
    case ChatVoiceState::Transform: return IChatUI::TransformVoice();
    case ChatVoiceState::Close: return IChatUI::CloseChatVoiceUI();
  }
}

void ChatVoiceMgr::OnStopAudioSpeech(const AudioSpeechResult& recording) {
  if (!std::exchange(m_needSend, false)) return;
  ChangeState(ChatVoiceState::Close);
  if (recording.errorcode != 0) return Tip(TextDefine::ID_LABEL_CHAT_SPEECH_FAILD);
  // A recording without recognised words is sent all the same, with a stock text in their place.
  m_message.Text =
      recording.strText.empty() ? Tr(TextDefine::ID_LABEL_CHAT_UNKOWN_VOICE) : BeginningOf(recording.strText);
  m_message.VoiceID = ToText(recording.iRequestID);
  m_message.VoiceUrl = recording.strDownloadURL;
  m_message.VoiceTime = recording.iDuration;
  ChatSys::Instance().SendChatMsgReq(m_message);
}

void ChatVoiceMgr::PlayChatVoice(const ChatData& message, const Delegate<void(bool)>& onEnd) {
  InitVoiceIm();
  DVoiceIm::StopPlayAudio();
  // Callbacks and completions are matched by order alone. The new one joins after the stop, so
  // that a completion reported during that call meets the older callback in front.
  m_playCallbacks.push_back(onEnd);
  DVoiceIm::StartPlayAudio(message.voiceId, message.voiceUrl);
}

void ChatVoiceMgr::OnPlayComplete(bool success) {
  if (m_playCallbacks.empty()) return;
  // Copied and removed before it runs, since a callback that plays the next message changes the
  // queue.
  const Delegate<void(bool)> onEnd = m_playCallbacks.front();
  m_playCallbacks.pop_front();
  onEnd(success);
}

}  // namespace TzGame
