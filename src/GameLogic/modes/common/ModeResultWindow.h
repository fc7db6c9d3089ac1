// The frame of every challenge mode's result: a verdict, one or two figures and the rewards. Closing it leaves the
// battle. Its template is a copy of modes/common/ModeResultWindow.ui, and WorldBossResultUI is an example.
#pragma once

#include "GameLogic/common/rewards/RewardItem.h"
#include "GameLogic/events/IBattleUI.h"
#include "GameLogic/ui/Cells.h"
#include "GameLogic/ui/UISys.h"
#include "GameProto/net/CSFinChapterRes.h"
#include "UI/modes/common/ModeResultWindow.ui.h"

namespace TzGame {

class ModeResultWindow : public ModeResultWindow_tpl {
 public:
  bool IsFixedUI() const override { return true; }

  void InitUI(const net::CSFinChapterRes& result);

 protected:
  // With the calls below, and whatever else the mode shows.
  virtual void Fill(const net::CSFinChapterRes& result) = 0;
  // If so, a result that names none leaves the battle at once.
  virtual bool NeedsPlayers() const { return true; }

  // Without it the ribbon keeps the template's title.
  void ShowVerdict(const net::CSFinChapterRes& result);
  void ShowFigures(int64_t current, int64_t best);
  // Shows the damage of this fight, and in all.
  void ShowDamage(const net::CSFinChapterRes& result);
  // All but the experience.
  void ShowRewards(const net::CSBootyAwardList& awards);

 private:
  void OnCreate() override;
  void TakeShine();
  void LetFiguresClose();
  void Leave();

  Cells<RewardItem> m_rewardItemList;
};

// For the mode's controller. BattleUIController closes the windows, and knows them by name.
template <class Window>
void ShowModeResultOn(ResDef::ChapterType mode) {
  GameEvent::AddListener(IBattleUI::ShowModeResultUI,
                         [mode](ResDef::ChapterType finished, const net::CSFinChapterRes& result) {
                           if (finished != mode) return;
                           if (Window* window = UISys::Mgr().ShowWindow<Window>()) window->InitUI(result);
                         });
}

}  // namespace TzGame
