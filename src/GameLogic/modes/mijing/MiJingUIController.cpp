/*
 * Ties the mode's main window to its event and its result window to the end of a chapter of its
 * type; that result shows a score and rewards but needs no players.
 */
#include "GameLogic/events/IBattleUI.h"
#include "GameLogic/modes/mijing/MiJingMainUI.h"
#include "GameLogic/ui/WindowEvents.h"

namespace TzGame {

class MiJingResultUI : public MiJingResultUI_tpl {
  bool NeedsPlayers() const override { return false; }
  void Fill(const net::CSFinChapterRes& result) override {
    ShowFigures(result.MiJingScore, 0);
    ShowRewards(result.BootyAwardList);
  }
};

void RegisterMiJingUIController() {
  ShowOn<MiJingMainUI>(IBattleUI::ShowMiJingMainUI);
  ShowModeResultOn<MiJingResultUI>(ResDef::ChapterType::CHAPTER_TYPE_MIJING);
}

}  // namespace TzGame
