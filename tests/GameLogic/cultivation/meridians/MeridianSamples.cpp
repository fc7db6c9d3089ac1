/*
 * Registers a way to bring up each meridian, token and star window by the call that shows it,
 * without tapping through the equip page. The helpers write the player's state, show the window,
 * wait for it and then play the remaining taps on it.
 */
#include "GameLogic/cultivation/meridians/MeridianPlay.h"
#include "GameLogic/events/IJingMaiUI.h"
#include "GameLogic/events/IWuXingLingUI.h"
#include "Support/startup/WindowSamples.h"

namespace TzGame {
namespace {

void OpenMeridiansAtFifth(Playthrough& game, std::string_view taps) {
  // Has to come before the window is shown, so that it opens on meridians 1 to 4 complete and the
  // fifth at level 3.
  MeridianPlay::Reach(game, 5, 3, 90);
  IJingMaiUI::ShowJingMaiUI();
  // The taps name nodes inside the window, so they must wait until it is up.
  game.Await("JingMaiUI");
  game.Play(taps);
}

void OpenRaisedTokens(Playthrough& game, std::string_view taps) {
  MeridianPlay::SetTokens(game, {4, 6, 3, 9, 2});
  IWuXingLingUI::ShowWuXingLingUI();
  game.Await("WuXingLingUI");
  game.Play(taps);
}

// Windows that need no prepared state are shown directly. 19521 is an item with a recipe, which
// the compose window needs. Three stars is the first count at which the third attribute of
// CostumeStar is above zero.
const WindowSamples kMeridianSamples = {
    {"JingMaiUI", [](Playthrough& game) { OpenMeridiansAtFifth(game, "node1 m_btnLevelUp m_btnLevelUp m_btnClose node2 m_btnLevelUp m_btnClose; wait 3"); }},
    {"JingMaiTipsUI", [](Playthrough& game) { OpenMeridiansAtFifth(game, "node2 m_btnLevelUp; wait 3"); }},
    {"JingMaiRuleUI", [](Playthrough& game) { OpenMeridiansAtFifth(game, "m_btnRule"); }},
    {"JingMaiScorePage", [](Playthrough& game) { OpenMeridiansAtFifth(game, "m_btnRule 规则 称号"); }},
    {"JingMaiRulePage", [](Playthrough& game) { OpenMeridiansAtFifth(game, "m_btnRule 规则"); }},
    {"WuXingLingUI", [](Playthrough&) { IWuXingLingUI::ShowWuXingLingUI(); }},
    {"WuXingLingUIBasePage", [](Playthrough& game) { OpenRaisedTokens(game, "fire metal"); }},
    {"WuXingLingUIBagPage", [](Playthrough& game) { OpenRaisedTokens(game, "灵材"); }},
    {"WuXingLingGongMingInfoUI", [](Playthrough& game) { OpenRaisedTokens(game, "m_btnXiangQing"); }},
    {"WuXingLingStoneComposeUI", [](Playthrough&) { IWuXingLingUI::ShowWuXingLingComposeUI(19521); }},
    {"UpStarUI", [](Playthrough&) { OpenUpStarUI({[] { return MeridianPlay::CostumeStar(3); }}); }},
};

}  // namespace
}  // namespace TzGame
