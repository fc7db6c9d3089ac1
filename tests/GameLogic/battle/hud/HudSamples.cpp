/*
 * Gives each named window the play that brings it up, as a script of steps or as a function that
 * drives the game.
 */
#include "GameLogic/events/IBattleUI.h"
#include "Support/startup/WindowSamples.h"
#include "Support/startup/play/OwnStage.h"

namespace TzGame {
namespace {

void FightWithMoves(Playthrough& game) {
  StagePlay::EnterOwnStage(game, 2, [](auto& hero) { hero.m_baseAttrData.Damage = BattleCore::FP(20); });
  // The finger is not lifted at the end, so the stick is still held.
  game.Play("fight 2; m_itemLeftSkill; wait 0.3; hold 190,1090; move 230,1050");
}

const WindowSamples kHudSamples = {
    {"BattleMainUI", "chapter 1; stage 1; fight 3", Begin::Newcomer},
    {"BattleMainUI.boss", "chapter 1; stage 5; fight 5", Begin::Newcomer},
    {"BattleMainUI.moves", FightWithMoves},
    {"SkillTipUI", [](Playthrough&) { IBattleUI::ShowSkillTipUI(2); }},
};

}  // namespace
}  // namespace TzGame
