// The rules of any feature, as a text that scrolls. IBattleUI::ShowRuleUI(text) opens it.
#pragma once

#include "UI/common/Rules.ui.h"

namespace TzGame {

class XiangYangRuleUI : public XiangYangRuleUI_tpl {
 public:
  void InitContent(const std::string& content);
  void InitXiangYangRule();
  void InitWorldBossRule();

 private:
  void OnCreate() override;
  void OnDestroy() override;
};

}  // namespace TzGame
