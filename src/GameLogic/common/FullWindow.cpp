#include "GameLogic/common/FullWindow.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/currency/CurrencyDisplayBlock.h"
#include "GameLogic/events/IBattleUI.h"

namespace TzGame {

// Here rather than in a creation hook, so that a window needn't remember to call its base.
void FullWindow::ScriptGenerator(SceneObject& root) {
  FullWindow_tpl::ScriptGenerator(root);
  m_btnClose.click([this] { OnBack(); });
}

void FullWindow::ShowHelp(TextId rules) { ShowHelp(Tr(rules)); }

void FullWindow::ShowHelp(const std::string& rules) {
  m_btnRule.show(true);
  m_btnRule.click([rules] { IBattleUI::ShowRuleUI(rules); });
}

CurrencyDisplayBlock& FullWindow::ShowCurrencies(std::initializer_list<TopDisplayItemType> types) {
  constexpr float kRoomBesideTitle = 480;
  m_itemMoney.show(true);
  m_itemMoney->SetShowType(types);
  m_itemMoney->SetMaxWidth(kRoomBesideTitle);
  return m_itemMoney.as<CurrencyDisplayBlock>();
}

SwitchPageMgr& FullWindow::Pages() {
  if (!m_pages) m_pages.emplace(m_tfTabNode, m_tfPages, *this);
  return *m_pages;
}

void FullWindow::ShowTabs(PageId first, const SwitchPageMgr::TabGuard& guard) {
  m_goDock.show(true);
  Pages().CreatTab<DockTab>(first, nullptr, CaptionWidth::AsAuthored, guard);
}

}  // namespace TzGame
