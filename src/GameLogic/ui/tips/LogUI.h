// Shows one message to a developer; see UIManager::ShowLogUI.
#pragma once

#include "UI/common/Tips.ui.h"

namespace TzGame {

class LogUI : public LogUI_tpl {
 public:
  ModalType GetModalType() const override { return ModalType::NormalHaveClose; }

  void Init(const std::string& message) { m_textMessage.text(message); }
};

}  // namespace TzGame
