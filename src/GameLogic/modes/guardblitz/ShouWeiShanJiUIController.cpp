/*
 * Opens the guard blitz main window on its event, and the result window when a chapter of this
 * mode ends. The result is read straight from the server's message, not from the data manager.
 */
#include "GameLogic/events/IShouWeiShanJiUI.h"
#include "GameLogic/modes/guardblitz/ShouWeiShanJiUI.h"
#include "GameLogic/ui/WindowEvents.h"
#include "UI/modes/guardblitz/ShouWeiShanJiResultUI.ui.h"

namespace TzGame {

// This fight's score, and the day's best.
class ShouWeiShanJiResultUI : public ShouWeiShanJiResultUI_tpl {
  void Fill(const net::CSFinChapterRes& result) override {
    ShowVerdict(result);
    ShowFigures(result.GuardBlitzScore, result.GuardBlitzDailyMaxScore);
  }
};

void RegisterShouWeiShanJiUIController() {
  ShowOn<ShouWeiShanJiUI>(IShouWeiShanJiUI::ShowShouWeiShanJiUI);
  ShowModeResultOn<ShouWeiShanJiResultUI>(ResDef::ChapterType::CHAPTER_TYPE_GUARD_BLITZ);
}

}  // namespace TzGame
