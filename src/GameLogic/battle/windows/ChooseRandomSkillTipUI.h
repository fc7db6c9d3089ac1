// Names the skill that the hero has just gained, for three seconds of game time from its first text. It waits while a
// window stops the battle, so that it never lies over the next choice.
#pragma once

#include <string>

#include "GameLogic/battle/flow/BattleSys.h"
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
    Scope().After(kShownSeconds, [this] { Close(); }, TimeBase::Game);
  }
  void OnUpdate() override { m_goBody.show(!BattleSys::Instance().IsPause()); }
};

}  // namespace TzGame
