// The skills for a defender who begins on a later stage.
#pragma once

#include "UI/modes/xiangyang/XiangYang.ui.h"

namespace TzGame {

class XYQuickLearnSkillUI : public XYQuickLearnSkillUI_tpl {
  void OnCreate() override;
  int ReRollPriceId() const override;
  std::optional<int> SecondsToChoose() const override { return std::nullopt; }
  bool AsksBeforePaying() const override { return false; }
  void SendReRoll(uint32_t eventGid) const override;
  void SendConfirm(uint32_t eventGid) const override;
  void RestartOnClick();
};

}  // namespace TzGame
