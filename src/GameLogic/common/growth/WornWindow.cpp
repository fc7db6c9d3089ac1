/*
 * Runs the window around the shared pages: the model with its name and score, the tabs with their
 * red points, and the costume being tried on. Start has to come first, since the other methods
 * read the growth it stores. A page switch or a call from outside goes through TryOn, which
 * redraws the window and then the open page, while data events redraw the window alone.
 */
#include "GameLogic/common/growth/WornWindow.h"

#include "GameLogic/common/growth/ModelView.h"
#include "GameLogic/events/IActorLogicEvent.h"
#include "GameLogic/events/ICommUI.h"
#include "GameLogic/events/IFashionUI.h"
#include "GameLogic/events/IHorseLogic.h"
#include "GameLogic/events/ISoulLogic.h"
#include "GameLogic/pet/fashion/PlayerFashionData.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/role/FuncOpenMgr.h"

namespace TzGame {

using ResDef::FuncType;

void WornWindow::Start(const WornGrowth& growth) {
  // Stored before ShowTabs, whose test reads it through IsShut. Just the address is kept, so the
  // growth must outlive the window.
  m_growth = &growth;
  HideModelsBeneath(*this);
  ShowCurrencies();
  m_btnYuanFen.click([] { ICommUI::ShowFashionYuanFenUI(); });
  Pages().AddSwitchAction([this](PageId previous, PageId page) {
    // Choosing the open page again changes nothing, so a costume being tried on stays on the
    // model.
    if (page.value == previous.value) return;
    const TextId rules = RulesOf(page.value);
    rules == TextId{} ? HideHelp() : ShowHelp(rules);
    m_btnYuanFen.show(page.value == WornGrowth::kCostumePage &&
                      FuncOpenMgr::Instance().CheckFuncOpen(FuncType::FUNC_TYPE_FASHION_YUANFEN));
    // Leaving a page drops the tried costume; this call also does the redraw for the new page.
    TryOn(0);
  });
  ShowTabs(WornGrowth::kLevelPage, [this](PageId page) { return IsShut(page.value); });
  live([this] { Fill(); }, growth.Kind().dataChanged, growth.Kind().wornChanged, ISoulLogic::OnSoulDataChange,
       IHorseLogic::OnHorseSkillDataChange, IFashionUI::UpdateFashionData, IFashionUI::UpdateFashionYuanFenData,
       IActorLogicEvent::OnMainPlayerEquipChange, IActorLogicEvent::OnMainPlayerCurrencyChange,
       IActorLogicEvent::OnMainPlayerLevelChange);
}

void WornWindow::SwitchTo(int page) {
  if (!IsShut(page)) Pages().SwichPage(page);
}

bool WornWindow::IsShut(int page) const {
  const FuncType function = m_growth->FunctionOf(page);
  // NONE counts as open without asking. For a shut function the check itself shows the player the
  // tip, so calling this merely to look would show it too.
  return function != FuncType::FUNC_TYPE_NONE && !FuncOpenMgr::Instance().CheckFuncOpen(function, ShowTip::Yes);
}

void WornWindow::TryOn(uint32_t fashionId) {
  // Set before the redraws, since Fill takes both the name and the model from it.
  m_triedFashionId = fashionId;
  Fill();
  Pages().RefreshCurrentChildPage();
}

void WornWindow::Fill() {
  m_itemName.m_textName.text(m_growth->NameIn(m_triedFashionId));
  m_itemPower.m_textFight.number(m_growth->FightVal());
  ShowModel(m_itemStand.m_itemModel.as<ModelView>(),
            m_triedFashionId != 0 ? m_triedFashionId : m_growth->CurFashionId());
  m_btnYuanFen.m_goRed.show(CurrentRole() && CurrentRole()->FashionData().BYuanFenShowRed());
  // Goes through all five page numbers, also for a window with four; the skill page is not red
  // unless a subclass overrides CheckSkillRed.
  for (int page = WornGrowth::kLevelPage; page <= WornGrowth::kSkillPage; ++page) {
    Pages().SetTabRedNode(page, m_growth->CheckPageRedPoint(page));
  }
}

}  // namespace TzGame
