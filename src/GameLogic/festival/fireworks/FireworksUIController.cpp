/*
 * Ties the fireworks' window events to what they open: the main window, the window for getting
 * more, and the rules with the odds. The odds have no window class here, so a plain listener
 * builds them.
 */
#include "GameLogic/events/IFireworksUI.h"
#include "GameLogic/festival/fireworks/FireworksDataMgr.h"
#include "GameLogic/festival/fireworks/FireworksGetGoodsUI.h"
#include "GameLogic/festival/fireworks/FireworksUI.h"
#include "GameLogic/lottery/common/Odds.h"
#include "GameLogic/ui/WindowEvents.h"
#include "GameProto/texts/FestivalTexts.h"

namespace TzGame {
namespace {

void ShowFireworksOdds() {
  // Built at each showing from the stored configuration, so the odds match the pool as it is then.
  std::vector<Odds> odds;
  for (const auto& cell : FireworksDataMgr::Instance().GetCsNotifyYanHuaActCfg().YanHuaActCellList) {
    odds.push_back({cell.BootyList, cell.ShowRate});
  }
  ShowRulesAndOdds(TextDefine::ID_LABEL_FIREWORKS_INTRODUCE_CONTENT, odds);
}

}  // namespace

void RegisterFireworksUIController() {
  ShowOn<FireworksUI>(IFireworksUI::ShowFireworksUI);
  ShowOn<FireworksGetGoodsUI>(IFireworksUI::ShowFireworksGetGoodsUI);
  GameEvent::AddListener(IFireworksUI::ShowFireworksChanceUI, &ShowFireworksOdds);
}

}  // namespace TzGame
