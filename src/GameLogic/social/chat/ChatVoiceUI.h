// Shows that a voice message is being spoken, sent or called off. It ends what takes too long.
#pragma once

#include "UI/social/ChatUI.ui.h"

namespace TzGame {

class ChatVoiceUI : public ChatVoiceUI_tpl {
 public:
  // The finger stays on the button beneath; nothing but the message's end closes it.
  ModalType GetModalType() const override { return ModalType::NoneType; }

 private:
  void OnCreate() override;
  void ShowOnly(const Engine::ObjectHandle& panel);
  void CountSecond();

  int m_voiceSeconds = 0;
  GameTimer m_secondTimer;
};

}  // namespace TzGame
