// Names the skill that the hero has just gained, for three seconds of game time from its first text.
#pragma once

#include <string>

#include "UI/battle/SkillChoice.ui.h"

namespace TzGame {

class ChooseRandomSkillTipUI : public ChooseRandomSkillTipUI_tpl {
 public:
  ModalType GetModalType() const override { return ModalType::NoneType; }

  void ShowDes(const std::string& name, const std::string& des) {
    m_textName.text(name);
    m_textDes.text(des);
  }

 private:
  static constexpr float kShownSeconds = 3;

  void OnCreate() override {
    Scope().After(
        kShownSeconds, [this] { Close(); }, TimeBase::Game);
  }
};

}  // namespace TzGame
