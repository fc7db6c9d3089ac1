/*
 * Ties the windows of XiangYang to the events that open and close them. The skill offer takes
 * three events, to show, refresh and close it, while the rank change window has just the one that
 * opens it.
 */
#include "GameLogic/events/IBattleUI.h"
#include "GameLogic/events/ICommUI.h"
#include "GameLogic/events/ILevelUI.h"
#include "GameLogic/modes/xiangyang/XYQuickLearnSkillUI.h"
#include "GameLogic/modes/xiangyang/XYRankChgInfoUI.h"
#include "GameLogic/modes/xiangyang/XiangYangMainUI.h"

namespace TzGame {

void RegisterXiangYangUIController() {
  ShowOn(ILevelUI::ShowXiangYangMainUI, &XiangYangMainUI::InitFrame);
  CloseOn<XiangYangMainUI>(ICommUI::CloseGameMainUI);
  ShowSkillOfferOn<XYQuickLearnSkillUI>(IBattleUI::ShowXyQuickLearnSkill, IBattleUI::RefreshXYQuickLearnSkill,
                                        IBattleUI::CloseXYQuickLearnSkillUI);
  ShowOn(IBattleUI::OnXYRankChgEvent, &XYRankChgInfoUI::Init);
}

}  // namespace TzGame
