// The end of a chapter, won or lost: the stage reached, the rewards and the role's experience. Closing it leads home.
#pragma once

#include "GameLogic/common/rewards/RewardItem.h"
#include "GameLogic/ui/Cells.h"
#include "UI/battle/BattleResultUI.ui.h"

namespace net {
struct CSBootyAwardList;
struct CSFinChapterRes;
}  // namespace net

namespace TzGame {

class BattleResultUI : public BattleResultUI_tpl {
 public:
  bool IsFixedUI() const override { return true; }

  // The role must not have been given the result yet: it is compared with, and added to, what he has.
  void InitUI(const net::CSFinChapterRes& result);

 protected:
  virtual void OnInit(const net::CSFinChapterRes&) {}

 private:
  void OnCreate() override;
  void OnDestroy() override;

  void ShowOutcome(bool isWon);
  void ShowRank(int rank);
  void ShowLevel();
  void ShowExperience(uint32_t expBefore, int gain);
  void ShowRewards(const net::CSBootyAwardList& awards);
  // Opens the level-up window if he has risen; only its first call can.
  bool CheckLevel();
  void OnClickCloseBtn();
  void StopSound();

  Cells<RewardItem> m_rewardItemList;
  uint32_t m_previousLevel = 0;
  uint32_t m_shownLevel = 0;
  bool m_haveShowLevelUp = false;
  uint32_t m_pBarAnimeID = 0;
  uint32_t m_soundId = 0;
};

}  // namespace TzGame
