/*
 * Registers a way to bring up each meridian and token window, as a script of taps or as a function
 * that prepares the player first. The two helpers write the state before they tap through the
 * equip page, so that the window opens on it.
 */
#include "GameLogic/cultivation/jingmai/MeridianPlay.h"
#include "Support/startup/WindowSamples.h"

namespace TzGame {
namespace {

void OpenMeridiansAtFifth(Playthrough& game, std::string_view taps) {
  // Meridians 1 to 4 are complete and the fifth stands at level 3 with 90 progress.
  MeridianPlay::Reach(game, 5, 3, 90);
  game.Play("wait 3; m_btnEquip 经脉");
  game.Play(taps);
}

void OpenRaisedTokens(Playthrough& game, std::string_view taps) {
  // The levels differ, so that the five tokens can be told apart.
  MeridianPlay::SetTokens(game, {4, 6, 3, 9, 2});
  game.Play("wait 3; m_btnEquip 五行令");
  game.Play(taps);
}

const WindowSamples kMeridianSamples = {
    {"JingMaiUI",
     [](Playthrough& game) {
       // Presses twice on the first node and once on the second, both complete in the prepared
       // state.
       OpenMeridiansAtFifth(game, "node1 m_btnLevelUp m_btnLevelUp m_btnClose node2 m_btnLevelUp m_btnClose; wait 3");
     }},
    {"JingMaiTipsUI", [](Playthrough& game) { OpenMeridiansAtFifth(game, "node2 m_btnLevelUp; wait 3"); }},
    {"JingMaiRuleUI", [](Playthrough& game) { OpenMeridiansAtFifth(game, "m_btnRule"); }},
    {"JingMaiScorePage", [](Playthrough& game) { OpenMeridiansAtFifth(game, "m_btnRule 规则 称号"); }},
    {"JingMaiRulePage", [](Playthrough& game) { OpenMeridiansAtFifth(game, "m_btnRule 规则"); }},
    {"WuXingLingUI", "m_btnEquip 五行令"},
    {"WuXingLingUIBasePage", [](Playthrough& game) { OpenRaisedTokens(game, "fire metal"); }},
    {"WuXingLingUIBagPage", [](Playthrough& game) { OpenRaisedTokens(game, "灵材"); }},
    {"WuXingLingGongMingInfoUI", [](Playthrough& game) { OpenRaisedTokens(game, "m_btnXiangQing"); }},
    {"WuXingLingStoneComposeUI", "m_btnEquip 五行令 灵材 BagEquipItem[6] m_btnWuXingLingCompose"},
};

}  // namespace
}  // namespace TzGame
