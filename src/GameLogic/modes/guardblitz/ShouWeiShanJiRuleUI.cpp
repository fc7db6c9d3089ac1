/*
 * Shows the rules and the foes of guard blitz as two tabs over one scroll area. Show draws
 * everything anew for the chosen tab, and each tab's click leads back into it.
 */
#include "GameLogic/modes/guardblitz/ShouWeiShanJiRuleUI.h"

#include <array>

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/growth/ModelView.h"
#include "GameProto/texts/ModesTexts.h"
#include "QorProtoBase/Format.h"

namespace TzGame {

using namespace TextDefine;

void BlitzFoeRow::Fill(const std::string& foe, int index) {
  constexpr std::string_view kAfterName = "|";
  // Without a separator the whole text is the name. "ab|cd" gives length 2, and the trait starts
  // at 3; "ab" gives length 2 and an empty trait, because the start is capped at the size and
  // substr would throw beyond it.
  const size_t nameLength = std::min(foe.find(kAfterName), foe.size());
  // The index counts from 0 and the pictures from 1, so the first foe gets blitz_foe_1.
  m_imgFoe.sprite(Format("blitz_foe_{0}", index + 1));
  m_textFoe.text(foe.substr(0, nameLength));
  m_textTrait.text(foe.substr(std::min(nameLength + kAfterName.size(), foe.size())));
}

void ShouWeiShanJiRuleUI::OnCreate() {
  HideModelsBeneath(*this);
  m_btnClose.click([this] { Close(); });
  Show(Chapter::Rules);
}

void ShouWeiShanJiRuleUI::Show(Chapter chapter) {
  // The order must match Chapter, as a tab's index is cast to it and back.
  constexpr std::array kTabs = {ID_LABEL_FIREWORKS_INTRODUCE, ID_LABEL_SHOUWEISHANJI_GUAIWU_TAB_TEXT};
  m_tabs.fill(*this, m_tfTabNode, kTabs, [this, chapter](SheetTab& tab, TextId name, int index) {
    tab.UpdateTabName(Tr(name), CaptionWidth::AsAuthored);
    tab.SetState(index == static_cast<int>(chapter));
    tab.click([this, index] { Show(static_cast<Chapter>(index)); });
  });

  const bool showsFoes = chapter == Chapter::Foes;
  // Both kinds of row share one scroll content, so the kind not shown is filled with an empty list
  // to clear its rows.
  const std::vector<std::string> none;
  m_rules.fill(*this, m_scrollInfroduce.content(),
               showsFoes ? none : RulesIn(Tr(ID_LABEL_SHOUWEISHANJI_WANFA_RULE_TEXT)), &RuleRow::Fill);
  m_foes.fill(*this, m_scrollInfroduce.content(),
              showsFoes ? RulesIn(Tr(ID_LABEL_SHOUWEISHANJI_GUAIWU_RULE_TEXT)) : none, &BlitzFoeRow::Fill);
  m_scrollInfroduce.toStart();
}

}  // namespace TzGame
