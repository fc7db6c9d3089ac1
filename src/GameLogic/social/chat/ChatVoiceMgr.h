// Voice messages: held down, the button records; let go, the words go to the channel in which it was pressed. The voice
// service uploads them and tells what was said. While it records, the game is silent.
#pragma once

#include <deque>

#include "GameBase/services/DVoiceIm.h"
#include "GameProto/net/CSChatSpeakReq.h"
#include "QorProtoBase/Delegate.h"
#include "QorProtoBase/Singleton.h"

namespace TzGame {

struct ChatData;

// Nothing, a recording, or the wait for the service to understand it.
enum class ChatVoiceState { Close, Record, Transform };

class ChatVoiceMgr : public Singleton<ChatVoiceMgr> {
 public:
  void OnRoleLogout();

  // `target` says to whom it goes: its channel, role and world. A private one without a role is not recorded.
  void PressVoice(const net::CSChatSpeakReq& target);
  // Sends the recording, unless it was cancelled or is too short.
  void ReleaseVoice();
  // It goes on, but will not be sent.
  void CancelVoice();
  // Drops the recording, if there is one.
  void CloseRecord() {
    if (m_state == ChatVoiceState::Record) SetCloseState();
  }
  // Ends whatever is under way.
  void SetCloseState();

  // The callbacks come in the order of the calls.
  void PlayChatVoice(const ChatData& message, const Delegate<void(bool success)>& onEnd);

 private:
  void InitVoiceIm();
  void ChangeState(ChatVoiceState state);
  void OnStopAudioSpeech(const AudioSpeechResult& recording);
  void OnPlayComplete(bool success);

  bool m_isLoggedIn = false;
  ChatVoiceState m_state = ChatVoiceState::Close;
  net::CSChatSpeakReq m_message;
  bool m_needSend = false;
  double m_recordStartTime = 0;
  std::deque<Delegate<void(bool success)>> m_playCallbacks;
};

}  // namespace TzGame
