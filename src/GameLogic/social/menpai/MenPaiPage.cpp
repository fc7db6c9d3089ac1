/*
 * Switches between the hall and the choice of a sect by whether the role is a member. Fill is tied
 * to the sect's base data; it makes the widget that is wanted once and from then on only shows or
 * hides it.
 */
#include "GameLogic/social/menpai/MenPaiPage.h"

#include "GameLogic/events/IMenPaiLogic.h"
#include "GameLogic/social/menpai/MenPaiDataMgr.h"
#include "GameLogic/social/menpai/MenPaiJoinUI.h"
#include "GameLogic/social/menpai/MenPaiMainUI.h"

namespace TzGame {

void MenPaiPage::OnCreate() {
  live([this] { Fill(); }, IMenPaiLogic::OnMenPaiBaseDataChange);
}

void MenPaiPage::Fill() {
  const auto showIf = [this]<class Widget>(bool isShown, Ref<Widget>& widget) {
    if (isShown && !widget) widget = CreateWidgetByType<Widget>(rootObject());
    if (widget) widget->Show(isShown);
  };
  const bool isMember = MenPaiDataMgr::Instance().isInMenPai();
  showIf(isMember, m_menPaiMainUI);
  showIf(!isMember, m_menPaiJoinUI);
}

void MenPaiPage::OnCenterOn(bool isSelf) {
  if (!isSelf && m_menPaiMainUI) m_menPaiMainUI->ShowInfo(false);
}

}  // namespace TzGame
