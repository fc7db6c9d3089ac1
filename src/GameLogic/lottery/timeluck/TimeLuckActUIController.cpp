/*
 * Ties the events of the time-luck draw to what they open: two show a window each, and the third
 * shows the rules with the odds of the current choices.
 */
#include "GameLogic/events/ITimeLuckActUI.h"
#include "GameLogic/lottery/common/Odds.h"
#include "GameLogic/lottery/timeluck/TimeLuckActRewardSelectUI.h"
#include "GameLogic/lottery/timeluck/TimeLuckActUI.h"
#include "GameLogic/ui/WindowEvents.h"
#include "GameLogic/welfare/centre/WelfareDataMgr.h"
#include "GameProto/texts/LotteryTexts.h"

namespace TzGame {
namespace {

// The odds of what the player has chosen.
void ShowTimeLuckRules() {
  const TimeLuckActData& luck = WelfareDataMgr::Instance().TimeLuckActData;
  std::vector<Odds> odds;
  // Read afresh whenever the rules open. Without any choices the list of odds stays empty and the
  // rules are shown all the same.
  for (const auto& [boxId, bootyId] : luck.GetBootyIDDic()) {
    odds.push_back({luck.GetBoxSelectAwardList(boxId, bootyId), luck.GetRateByBoxID(boxId)});
  }
  ShowRulesAndOdds(TextDefine::ID_LABEL_TIME_LUCK_ACT_UI_HELP_CONTENT, odds);
}

}  // namespace

void RegisterTimeLuckActUIController() {
  ShowOn<TimeLuckActUI>(ITimeLuckActUI::ShowTimeLuckActUI);
  ShowOn<TimeLuckActRewardSelectUI>(ITimeLuckActUI::ShowTimeLuckActSelectAwardUI);
  GameEvent::AddListener(ITimeLuckActUI::ShowTimeLuckActRuleUI, &ShowTimeLuckRules);
}

}  // namespace TzGame
