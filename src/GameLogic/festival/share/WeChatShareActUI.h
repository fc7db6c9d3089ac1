// The card that a player shows to his friends. Sharing takes a picture of it, without the buttons, hands that to the
// host, and collects the task's reward.
#pragma once

#include <optional>

#include "Engine/Frame/Routine.h"
#include "Engine/Io/Pictures.h"
#include "UI/festival/WeChatShareActUI.ui.h"

namespace TzGame {

class WeChatShareActUI : public WeChatShareActUI_tpl {
 private:
  enum class ShareType { Chat, TimeLine };

  void OnCreate() override;
  void Share(ShareType type);
  Engine::Routine Capture(ShareType type);
  void ShowButtons(bool isShown);

  bool m_isCapturing = false;
  std::optional<Engine::Pictures::Pixels> m_frame;
};

}  // namespace TzGame
