// Opened by the functions of Odds.h.
#pragma once

#include "GameLogic/common/rules/RuleRow.h"
#include "GameLogic/lottery/common/Odds.h"
#include "GameLogic/ui/Cells.h"
#include "GameLogic/ui/SwitchTabItem.h"
#include "UI/lottery/LotteryPieces.ui.h"

namespace TzGame {

class OddsRow : public OddsRow_tpl {
 public:
  void Fill(const Odds& odds);
};

class OddsUI : public OddsUI_tpl {
 public:
  // Without rules there are no tabs.
  void Fill(const std::string& rules, std::vector<Odds> odds);

 private:
  void OnCreate() override;
  void ShowRules(bool showsRules);

  Cells<RuleRow> m_rules;
  Cells<OddsRow> m_rows;
};

}  // namespace TzGame
