/*
 * Each window that a stage event can open is paired with the way to it, mostly a script: add the
 * event, play and win the first chapter, then meet what appears. The reel needs no added event,
 * since winning brings it. The monk is shown by a function that calls the client's own interface
 * from inside a battle.
 */
#include "GameLogic/events/IBattleUI.h"
#include "Support/startup/WindowSamples.h"

namespace TzGame {
namespace {

// No event of the server leads to him.
void MeetTheMonk(Playthrough& game) {
  game.Play("chapter 1");
  IBattleUI::ShowMonkRandomSkillUI(1, 3, std::array{13, 28, 42});
  game.Wait(0.5);
}

const WindowSamples kLevelEventSamples = {
    {"NewLevelUpRandomSkillUI", "chapter 1; win; await NewLevelUpRandomSkillUI; wait 1.2"},
    {"ChooseRandomSkillTipUI", "chapter 1; win; await NewLevelUpRandomSkillUI; wait 1.2; NewLvUpSkillItem Confirm"},
    {"LevelEventOpenBoxUI", "gm addevent 1; chapter 1; win; meet; wait 0.5"},
    {"EvilRandomSkillUI", "gm addevent 2; chapter 1; win; meet; wait 0.5"},
    {"MysteriousLadyBossUI", "gm addevent 3; chapter 1; win; meet; wait 0.5; MerchantGoodsCard/m_btnBuy"},
    {"LevelEventGuideUI", "gm addevent 9; chapter 1; win; meet; wait 0.5"},
    {"MonkRandomSkillUI", MeetTheMonk},
};

}  // namespace
}  // namespace TzGame
