#include "GameLogic/common/rules/RuleRow.h"

#include <algorithm>

#include "QorProtoBase/Text.h"

namespace TzGame {
namespace {

constexpr std::string_view kNumberMarks[] = {"、", ". "};

// Of "12. ..." or "一、..."; 0 for a rule without a number.
size_t LengthOfNumber(std::string_view rule) {
  constexpr std::string_view kChineseDigits = "一二三四五六七八九十";
  constexpr size_t kChineseDigitLength = 3;
  size_t length = 0;
  while (length < rule.size()) {
    const bool isPlainDigit = rule[length] >= '0' && rule[length] <= '9';
    const std::string_view next = rule.substr(length, isPlainDigit ? 1 : kChineseDigitLength);
    if (!isPlainDigit && kChineseDigits.find(next) == std::string_view::npos) break;
    length += next.size();
  }
  const auto follows = [&](std::string_view mark) { return rule.substr(length).starts_with(mark); };
  return std::ranges::any_of(kNumberMarks, follows) ? length : 0;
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
  size_t begin = numberLength;
  for (const std::string_view mark : kNumberMarks) {
    if (numberLength != 0 && rule.compare(begin, mark.size(), mark) == 0) begin += mark.size();
  }
  m_textRule.text(rule.substr(begin));
}

}  // namespace TzGame
