#include "GameLogic/modes/guardblitz/ShouWeiShanJiRuleUI.h"

#include <array>

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/growth/ModelView.h"

namespace TzGame {

void ShouWeiShanJiRuleUI::OnCreate() {
  HideModelsBeneath(*this);
  m_btnClose.click([this] { Close(); });
  Show(0);
}

void ShouWeiShanJiRuleUI::Show(int chosen) {
  using enum TextDefine;
  static constexpr std::array<Chapter, 2> kChapters = {
      {{ID_LABEL_FIREWORKS_INTRODUCE, ID_LABEL_SHOUWEISHANJI_WANFA_RULE_TEXT},
       {ID_LABEL_SHOUWEISHANJI_GUAIWU_TAB_TEXT, ID_LABEL_SHOUWEISHANJI_GUAIWU_RULE_TEXT}}};
  m_tabs.fill(*this, m_tfTabNode, kChapters, [this, chosen](SheetTab& tab, const Chapter& chapter, int index) {
    tab.UpdateTabName(Tr(chapter.name), CaptionWidth::AsAuthored);
    tab.SetState(index == chosen);
    tab.click([this, index] { Show(index); });
  });
  m_textContentTip.text(Tr(kChapters[chosen].text));
  m_scrollInfroduce.toStart();
}

}  // namespace TzGame
