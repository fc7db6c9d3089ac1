// Rules as rows: one for each paragraph, with the number that it begins with in front.
//
//   m_rules.fill(*this, m_scrollRules.content(), RulesIn(text), &RuleRow::Fill);
#pragma once

#include <string>
#include <vector>

#include "UI/common/Rules.ui.h"

namespace TzGame {

std::vector<std::string> RulesIn(const std::string& text);

class RuleRow : public RuleRow_tpl {
 public:
  void Fill(const std::string& rule);
};

}  // namespace TzGame
