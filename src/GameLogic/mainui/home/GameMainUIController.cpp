/*
 * Ties the ICommUI events to the windows they open and close, so that a sender needs only the
 * event and not the window's class. Registering opens nothing by itself: each listener acts when
 * its event arrives.
 */
#include "GameLogic/events/ICommUI.h"
#include "GameLogic/mainui/home/ChangeNameUI.h"
#include "GameLogic/mainui/home/GameMainUI.h"
#include "GameLogic/mainui/home/GameWorldTip.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/ui/Tip.h"
#include "GameLogic/ui/WindowEvents.h"
#include "GameProto/Params.h"
#include "GameProto/ResDef/FuncIdDef.h"
#include "GameProto/texts/CommonTexts.h"

namespace TzGame {
namespace {

void ShowChangeNameUI() {
  const int dailyLimit = IntParam(ResDef::FuncIdDef::RenameCardDailyUseNum);
  const PlayerData* role = CurrentRole();
  // With a limit of 3, counts 0 to 2 open the window and 3 gets the tip. A missing role gets that
  // same tip, and the null test must come first.
  if (role == nullptr || role->DailyRoleRenameCount() >= dailyLimit) {
    return Tip(TextDefine::ID_TIPS_CHANGE_NAME_NUM_LIMIT, dailyLimit);
  }
  UISys::Mgr().ShowWindow<ChangeNameUI>();
}

}  // namespace

void RegisterGameMainUIController() {
  GameEvent::AddListener(ICommUI::ShowGameMainUI, [] {
    UISys::Mgr().ShowWindow<GameMainUI>();
    ICommUI::MainUIShowed();
  });
  CloseOn<GameMainUI>(ICommUI::CloseGameMainUI);
  ShowOn(ICommUI::ShowGameWorldTip, &GameWorldTip::AddMessage);
  GameEvent::AddListener(ICommUI::ShowChangeNameUI, ShowChangeNameUI);
  CloseOn<ChangeNameUI>(ICommUI::CloseChangeNameUI);
}

}  // namespace TzGame
