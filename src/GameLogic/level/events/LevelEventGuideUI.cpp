/*
 * Fills a window with the goods of one booty; its button leaves the battle and passes the guide
 * before the window closes.
 */
#include "GameLogic/level/events/LevelEventGuideUI.h"

#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/common/rewards/BootyConfigMgr.h"
#include "GameLogic/events/IBattleLogic.h"
#include "GameLogic/mainui/home/GuideSys.h"

namespace TzGame {

void LevelEventGuideUI::OnCreate() {
  IBattleLogic::BreakTouchMove();
  m_btnClose.click([this] {
    BattleSys::Instance().LeaveBattle();
    GuideSys::Instance().PassGuide();
    Close();
  });
}

void LevelEventGuideUI::InitUI(int bootyId) {
  // Each entry of the booty gets a cell of its own, with the item's name switched on.
  const auto fillReward = [](RewardItem& cell, const ResDef::BootyConfig* booty) {
    cell.InitItem(*booty);
    cell.ActiveName(true);
  };
  m_rewardItems.fill(*this, m_tfItemRoot, BootyConfigMgr::Instance().GetBootyConfigByBootyID(bootyId), fillReward,
                     m_itemReward);
}

}  // namespace TzGame
