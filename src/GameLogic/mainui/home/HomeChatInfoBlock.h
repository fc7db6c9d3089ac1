// The newest message of the chat, in one line of the home screen. A tap opens its channel.
#pragma once

#include "UI/mainui/HomePieces.ui.h"

namespace TzGame {

struct ChatData;

class HomeChatInfoBlock : public HomeChatInfoBlock_tpl {
 private:
  void OnCreate() override;

  void UpdateInfo();
  void ShowPrivate(const ChatData& message);
  void ShowPublic(const ChatData& message);

  GameTimer m_blinkTimer;
};

}  // namespace TzGame
