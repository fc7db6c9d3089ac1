#include "GameLogic/events/IBattleUI.h"
#include "Support/startup/WindowSamples.h"

namespace TzGame {
namespace {

const WindowSamples kHellSamples = {
    {"HellLevelLearnSkillUI", "chapter 1 3; await HellLevelLearnSkillUI"},
    {"PauseUI.hell", [](Playthrough& game) { game.Play("chapter 1 3"), IBattleUI::ShowPauseUI(); }},
};

}  // namespace
}  // namespace TzGame
