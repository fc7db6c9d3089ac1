// The rules of any feature, in a list that scrolls. IBattleUI::ShowRuleUI(text) opens it.
#pragma once

#include "GameLogic/common/rules/RuleRow.h"
#include "GameLogic/ui/Cells.h"

namespace TzGame {

class XiangYangRuleUI : public XiangYangRuleUI_tpl {
 public:
  void InitContent(const std::string& content);
  void InitXiangYangRule();
  void InitWorldBossRule();

 private:
  void OnCreate() override;
  void OnDestroy() override;

  Cells<RuleRow> m_rules;
};

}  // namespace TzGame
