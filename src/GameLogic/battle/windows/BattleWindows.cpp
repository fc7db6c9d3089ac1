/*
 * Binds battle events to the windows that answer them, and opens the two result windows when
 * called directly. Each result window is filled as soon as it is shown, and skipped quietly when
 * ShowWindow gives none.
 */
#include "GameLogic/battle/windows/BattleWindows.h"

#include "GameLogic/battle/windows/BattleResultUIMulti.h"
#include "GameLogic/battle/windows/NextStageCountDownUI.h"
#include "GameLogic/battle/windows/PauseUI.h"
#include "GameLogic/battle/windows/ReliveUI.h"
#include "GameLogic/battle/windows/ReliveUIPvp.h"
#include "GameLogic/events/IBattleUI.h"
#include "GameLogic/ui/WindowEvents.h"

namespace TzGame::BattleWindows {
namespace {

// Of the two only ReliveUI is initialised from here, and only if a window came back.
void ShowReliveUI(bool isPvp) {
  if (isPvp) {
    UISys::Mgr().ShowWindow<ReliveUIPvp>();
  } else if (auto* window = UISys::Mgr().ShowWindow<ReliveUI>()) {
    window->Init();
  }
}

}  // namespace

void RegUIMessage() {
  GameEvent::AddListener(IBattleUI::ShowPauseUI, [] { UISys::Mgr().ShowWindow<PauseUI>(); });
  GameEvent::AddListener(IBattleUI::ShowReliveUI, ShowReliveUI);
  ShowOn(IBattleUI::OnEnterStageLeftTime, &NextStageCountDownUI::Init);
}

void ShowResult(const net::CSFinChapterRes& result) {
  if (auto* window = UISys::Mgr().ShowWindow<BattleResultUI>()) window->InitUI(result);
}

void ShowTeamResult(const net::CSFinChapterRes& result) {
  if (auto* window = UISys::Mgr().ShowWindow<BattleResultUIMulti>()) window->InitUI(result);
}

}  // namespace TzGame::BattleWindows
