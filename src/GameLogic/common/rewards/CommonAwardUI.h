// The awards of a lottery or a wheel, with a button to take them and perhaps one to draw again.
#pragma once

#include "GameLogic/ui/Cells.h"
#include "GameProto/ResDef/CurrencyType.h"
#include "UI/common/Rewards.ui.h"

namespace net {
struct CSBootyAwardList;
}

namespace TzGame {

class CommonAwardUIItem;

enum class CostIcon { Hidden, Shown };

class CommonAwardUI : public CommonAwardUI_tpl {
 public:
  // Hides the button to draw again, so it comes before SetCostBtn.
  void SetValue(const net::CSBootyAwardList& awards);

  // The window stays open when `drawAgain` runs.
  void SetCostBtn(ResDef::CurrencyType currency, const std::string& amount, const Delegate<void()>& drawAgain,
                  const std::string& label, CostIcon costIcon);
  void SetCostBtn(const std::string& costSprite, const std::string& amount, const Delegate<void()>& drawAgain,
                  const std::string& label, CostIcon costIcon);

 private:
  void OnCreate() override;

  Cells<CommonAwardUIItem> m_awardItems;
  Delegate<void()> m_drawAgain;
  float m_tallestList = 0;
};

}  // namespace TzGame
