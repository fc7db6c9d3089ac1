/*
 * Looks the window up at each call and keeps no pointer, as the home screen comes and goes;
 * without it the answers are false and nullopt, and Choose does nothing.
 */
#include "GameLogic/mainui/home/HomePages.h"

#include "GameLogic/mainui/home/GameMainUI.h"
#include "GameLogic/ui/UISys.h"

namespace TzGame::HomePages {
namespace {

GameMainUI* Home() { return UISys::Mgr().GetWindow<GameMainUI>(); }

}  // namespace

bool IsOpen() { return Home() != nullptr; }

std::optional<GameMainButton> Current() { return Home() ? std::optional(Home()->GetCurPageIndex()) : std::nullopt; }

void Choose(GameMainButton page) {
  if (Home()) Home()->ChoosePage(page);
}

}  // namespace TzGame::HomePages
