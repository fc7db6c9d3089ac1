#include "GameLogic/festival/spring/SpringWindow.h"

#include "GameLogic/events/IActorLogicEvent.h"
#include "GameLogic/events/ISpringActivityUI.h"
#include "GameLogic/festival/spring/SpringActivityDataMgr.h"
#include "GameLogic/festival/spring/SpringLook.h"

namespace TzGame {

void SpringWindow::ShowSpringTabs() {
  using enum SpringActivityPageType;
  static const SpringActivityDataMgr& spring = SpringActivityDataMgr::Instance();
  ShowCurrencies();
  Pages().AddSwitchAction([this](PageId, PageId page) { ShowHelpOn(page); });
  ShowOpenTabs();
  const auto changed = ISpringActivityUI::SpringActivityDataChange;
  RedOnTab(
      SpringActivityWish, [] { return spring.CheckNeedReceive(); }, changed);
  RedOnTab(
      SpringActivitySign, [] { return spring.IsNeedFestivalSignRed(); }, changed);
  RedOnTab(
      SpringActivityCollect, [] { return spring.CheckCanGetFestivalExchange(); }, changed,
      IActorLogicEvent::OnMainPlayerEquipChange);
}

// It goes with the countdown.
void SpringWindow::ShowHelpOn(SpringActivityPageType page) {
  if (SpringLook::Current().countsDownEverywhere || page == SpringActivityPageType::SpringActivityWish) {
    ShowHelp(TextDefine::ID_LABEL_SPRING_ACTIVITY_RULE);
  } else {
    HideHelp();
  }
}

}  // namespace TzGame
