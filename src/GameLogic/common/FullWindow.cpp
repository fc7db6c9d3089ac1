/*
 * Supplies the shared head and dock of windows that fill the screen. The room for the title
 * depends on the currency bar and the help button, so ShowHelp and ShowCurrencies both measure it
 * anew and can be called in either order. One SwitchPageMgr serves all tabs of a window.
 */
#include "GameLogic/common/FullWindow.h"

#include "Engine/Ui/ContentLimits.h"
#include "GameLogic/app/Tr.h"
#include "GameLogic/common/currency/CurrencyDisplayBlock.h"
#include "GameLogic/events/IBattleUI.h"

namespace TzGame {
namespace {

// A long title grows smaller before it runs under the currencies.
void FitTitle(const FullWindow& window) {
  constexpr float kMargins = 64;
  constexpr float kHelp = 60;
  if (!window.m_itemMoney.shown()) return;
  // With a bar 400 wide and the help button shown, 400 + 64 + 60 = 524 is taken, so a window 1080
  // wide leaves the title at most 556.
  const float taken = window.m_itemMoney.rect()->Width() + kMargins + (window.m_btnRule.shown() ? kHelp : 0);
  ContentLimits::Set(*window.m_textTitle.rect(), Axis::Horizontal, 0, window.transform()->Width() - taken);
}

}  // namespace

// Here rather than in a creation hook, so that a window needn't remember to call its base.
void FullWindow::ScriptGenerator(SceneObject& root) {
  FullWindow_tpl::ScriptGenerator(root);
  m_btnClose.click([this] { OnBack(); });
}

void FullWindow::ShowHelp(TextId rules) { ShowHelp(Tr(rules)); }

void FullWindow::ShowHelp(const std::string& rules) {
  // Shown before FitTitle, which counts the button only when it is visible.
  m_btnRule.show(true);
  m_btnRule.click([rules] { IBattleUI::ShowRuleUI(rules); });
  FitTitle(*this);
}

CurrencyDisplayBlock& FullWindow::ShowCurrencies(std::initializer_list<TopDisplayItemType> types) {
  constexpr float kRoomBesideTitle = 500;
  m_itemMoney.show(true);
  m_itemMoney->SetShowType(types);
  m_itemMoney->SetMaxWidth(kRoomBesideTitle);
  FitTitle(*this);
  return m_itemMoney.as<CurrencyDisplayBlock>();
}

SwitchPageMgr& FullWindow::Pages() {
  // Built on first use, so a window without tabs has none, and pages bound before ShowTabs are in
  // the same manager.
  if (!m_pages) m_pages.emplace(m_tfTabNode, m_tfPages, *this);
  return *m_pages;
}

void FullWindow::ShowTabs(PageId first, const SwitchPageMgr::TabGuard& guard) {
  m_goDock.show(true);
  Pages().CreatTab<DockTab>(first, nullptr, CaptionWidth::AsAuthored, guard);
}

}  // namespace TzGame
