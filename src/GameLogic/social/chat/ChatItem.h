// One message in the chat window: the speaker's head and name, and his words in a bubble.
#pragma once

#include "GameLogic/social/chat/ChatData.h"
#include "GameLogic/ui/pictures/XUISpriteSwitchLoop.h"
#include "UI/common/FeaturePieces.ui.h"
#include "UI/social/ChatUI.ui.h"

namespace TzGame {

// On ChatRow and ChatRowOwn.
class ChatRow : public ChatRow_tpl {
 public:
  void Fill(const ChatData& message);

 private:
  void OnCreate() override { m_voiceSign = CreateWidget<XUISpriteSwitchLoop>(m_goPlaying); }
  void FillSpeaker(const ChatData& message);
  void FillVoice(const ChatData& message);
  void FillWords(const ChatData& message);
  void FillFrame(const ChatData& message);

  std::string m_voiceId;
  Ref<XUISpriteSwitchLoop> m_voiceSign;
};

class ChatItem : public ChatItem_tpl {
 public:
  void Fill(const ChatData& message);
};

}  // namespace TzGame
