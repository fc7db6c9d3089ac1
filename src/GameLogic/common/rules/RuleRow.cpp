#include "GameLogic/common/rules/RuleRow.h"

#include <algorithm>

#include "QorProtoBase/Text.h"

namespace TzGame {
namespace {

constexpr std::string_view kNumberMark = ". ";

// A rule may begin with a number, as in "12. ..."; without one the length is 0.
size_t LengthOfNumber(std::string_view rule) {
  const size_t length = std::min(rule.find_first_not_of("0123456789"), rule.size());
  return rule.substr(length).starts_with(kNumberMark) ? length : 0;
}

}  // namespace

std::vector<std::string> RulesIn(const std::string& text) {
  std::vector<std::string> rules = Split(text, '\n');
  std::erase(rules, "");
  return rules;
}

void RuleRow::Fill(const std::string& rule) {
  const size_t numberLength = LengthOfNumber(rule);
  m_goNumber.show(numberLength != 0);
  m_textNumber.text(rule.substr(0, numberLength));
  m_textRule.text(numberLength == 0 ? rule : rule.substr(numberLength + kNumberMark.size()));
}

}  // namespace TzGame
