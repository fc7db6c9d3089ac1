#include "GameLogic/modes/guardblitz/ShouWeiShanJiRuleUI.h"

#include <array>

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/growth/ModelView.h"
#include "QorProtoBase/Format.h"
#include "QorProtoBase/Text.h"

namespace TzGame {
namespace {

using enum TextDefine;

struct Paragraph {
  std::string head;
  std::string text;
};

// Both texts are paragraphs that begin with a number or a name, as in "一、" and "苍狼：".
std::vector<Paragraph> ParagraphsOf(TextDefine text, std::string_view mark) {
  std::vector<Paragraph> paragraphs;
  for (const std::string& line : Split(Tr(text), '\n')) {
    if (line.empty()) continue;
    const size_t end = line.find(mark);
    if (end == std::string::npos) {
      paragraphs.push_back({.text = line});
    } else {
      paragraphs.push_back({line.substr(0, end), line.substr(end + mark.size())});
    }
  }
  return paragraphs;
}

}  // namespace

void ShouWeiShanJiRuleUI::OnCreate() {
  HideModelsBeneath(*this);
  m_btnClose.click([this] { Close(); });
  Show(Chapter::Rules);
}

void ShouWeiShanJiRuleUI::Show(Chapter chapter) {
  constexpr std::array kTabs = {ID_LABEL_FIREWORKS_INTRODUCE, ID_LABEL_SHOUWEISHANJI_GUAIWU_TAB_TEXT};
  m_tabs.fill(*this, m_tfTabNode, kTabs, [this, chapter](SheetTab& tab, TextDefine name, int index) {
    tab.UpdateTabName(Tr(name), CaptionWidth::AsAuthored);
    tab.SetState(index == static_cast<int>(chapter));
    tab.click([this, index] { Show(static_cast<Chapter>(index)); });
  });

  const bool showsFoes = chapter == Chapter::Foes;
  const auto rules = showsFoes ? std::vector<Paragraph>() : ParagraphsOf(ID_LABEL_SHOUWEISHANJI_WANFA_RULE_TEXT, "、");
  m_rules.fill(*this, m_scrollInfroduce.content(), rules, [](BlitzRuleRow& row, const Paragraph& rule) {
    row.m_textNumber.text(rule.head);
    row.m_textRule.text(rule.text);
  });
  const auto foes = showsFoes ? ParagraphsOf(ID_LABEL_SHOUWEISHANJI_GUAIWU_RULE_TEXT, "：") : std::vector<Paragraph>();
  m_foes.fill(*this, m_scrollInfroduce.content(), foes, [](BlitzFoeRow& row, const Paragraph& foe, int index) {
    row.m_imgFoe.sprite(Format("blitz_foe_{0}", index + 1));
    row.m_textFoe.text(foe.head);
    row.m_textTrait.text(foe.text);
  });
  m_scrollInfroduce.toStart();
}

}  // namespace TzGame
