// The prizes of a lottery or a wheel in the order of the draws, with a button to take them and perhaps one to draw
// again.
#pragma once

#include "UI/common/DrawnRewards.ui.h"

namespace TzGame {

class CommonAwardUI : public CommonAwardUI_tpl {
 public:
  ModalType GetModalType() const override { return ModalType::NormalType; }

  // Hides the button to draw again, so it comes before SetCostBtn.
  void SetValue(const net::CSBootyAwardList& awards);

  // Without a sprite the price is only its text. The window stays open when `drawAgain` runs.
  void SetCostBtn(const std::string& costSprite, const std::string& amount, const Delegate<void()>& drawAgain,
                  const std::string& label);

 private:
  void OnCreate() override;  // without the other's rays and sounds

  Delegate<void()> m_drawAgain;
};

}  // namespace TzGame
