#include "GameLogic/events/IBattleUI.h"
#include "Support/startup/WindowSamples.h"

namespace TzGame {
namespace {

const WindowSamples kHellSamples = {
    {"HellLevelLearnSkillUI",
     [](Playthrough& game) { game.Play("chapter 1 3"), IBattleUI::ShowHellLevelLearnSkill(1, 4, std::array{1, 12, 51, 54}); }},
    {"PauseUI.hell", [](Playthrough& game) { game.Play("chapter 1 3"), IBattleUI::ShowPauseUI(); }},
};

}  // namespace
}  // namespace TzGame
