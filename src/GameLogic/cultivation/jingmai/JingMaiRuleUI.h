// Behind the meridians' question mark: the titles by score, and the rules.
#pragma once

#include <optional>

#include "GameLogic/common/rules/RuleRow.h"
#include "GameLogic/ui/Cells.h"
#include "GameLogic/ui/SwitchPageMgr.h"
#include "GameProto/ResDef/JingMaiChengHaoConfig.h"
#include "UI/cultivation/JingMaiUI.ui.h"

namespace TzGame {

class JingMaiScorePageItem : public JingMaiScorePageItem_tpl {
 public:
  // Compares the title's range with the score held at the time of the call to choose the row's
  // background.
  void Fill(const ResDef::JingMaiChengHaoConfig& title);
};

class JingMaiScorePage : public JingMaiScorePage_tpl {
  void OnCreate() override;

  Cells<JingMaiScorePageItem> m_rows;
};

class JingMaiRulePage : public JingMaiRulePage_tpl {
  void OnCreate() override;

  Cells<RuleRow> m_rules;
};

class JingMaiRuleUI : public JingMaiRuleUI_tpl {
  void OnCreate() override;

  // Empty until OnCreate, because the manager is constructed from the nodes of the window and from
  // the window itself.
  std::optional<SwitchPageMgr> m_pages;
};

}  // namespace TzGame
