/*
 * Connects the events of IPvpUI to the windows of ranked battles. RegisterPvpUIController
 * subscribes to them, and from then on whoever raises such an event needs to know nothing of the
 * window's class. Windows registered with an Init are filled through it, while the others are
 * opened by their type alone.
 */
#include "GameLogic/app/Tr.h"
#include "GameLogic/events/IBattleUI.h"
#include "GameLogic/events/IPvpUI.h"
#include "GameLogic/modes/pvp/PvpAwardUI.h"
#include "GameLogic/modes/pvp/PvpBattleResultUI.h"
#include "GameLogic/modes/pvp/PvpInfoWindows.h"
#include "GameLogic/modes/pvp/PvpLevelUpRandomSkillUI.h"
#include "GameLogic/modes/pvp/PvpMainUI.h"
#include "GameLogic/modes/pvp/PvpMatchTipUI.h"
#include "GameLogic/modes/pvp/PvpMatchWaitReadyUI.h"
#include "GameLogic/ui/WindowEvents.h"
#include "GameProto/texts/ModesTexts.h"

namespace TzGame {
namespace {

// One event both opens and closes the tip, so it has a listener of its own instead of a ShowOn:
// false closes the window, true opens it through Init.
void ShowMatchTip(bool isMatching) {
  if (!isMatching) return UISys::Mgr().CloseWindow<PvpMatchTipUI>();
  ShowWith(&PvpMatchTipUI::Init);
}

}  // namespace

void RegisterPvpUIController() {
  ShowOn<PvpMainUI>(IPvpUI::ShowPvpMainUI);
  ShowOn<PvpMatchWaitReadyUI>(IPvpUI::ShowPvpMatchWaitReadyUI);
  GameEvent::AddListener(IPvpUI::ShowPvpMatchTipUI, ShowMatchTip);
  ShowOn<PvpDuaWeiUI>(IPvpUI::ShowWuLinMengZhuRankHelpUI);
  ShowOn<PvpZoneUI>(IPvpUI::ShowWulinMengZhuMatchZone);
  ShowOn<PvpAwardUI>(IPvpUI::ShowWulinMengZhuAwardUI);
  ShowOn<PvpDailyAwardUI>(IPvpUI::ShowWuLinMengZhuDaliyUI);
  ShowOn<PvpFightHistoryUI>(IPvpUI::ShowPvpFightHistoryUI);
  ShowOn(IPvpUI::ShowPvpDivisionUpUI, &PvpDivisionUpUI::Init);
  ShowOn(IPvpUI::ShowPvpLevelUpRandomSkillUI, &PvpLevelUpRandomSkillUI::Init);
  ShowOn(IPvpUI::ShowBattleResultUIPvp, &PvpBattleResultUI::Init);
  // The rules have no window of their own here. The text is looked up when the event comes, not at
  // registration, and handed to the rule window of IBattleUI.
  GameEvent::AddListener(IPvpUI::ShowWuLinMengZhuRuleUI,
                         [] { IBattleUI::ShowRuleUI(Tr(TextDefine::ID_LABEL_PVP_RULE_TIP)); });
}

}  // namespace TzGame
