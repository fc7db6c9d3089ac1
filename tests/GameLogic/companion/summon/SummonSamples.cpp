#include "Support/GameLogic/StageBot.h"
#include "Support/startup/WindowSamples.h"
#include "Support/startup/play/Playthrough.h"

namespace TzGame {
namespace {

// A beast appears where its master stands.
void StepAsideForTheBeast(Playthrough& game) {
  game.Play("chapter 3; stage 9; fight 0.3; m_itemSummonPet");
  StageBot::Steer({-0.9f, 0.4f});
  game.Play("wait 0.5");
  StageBot::Stand();
  game.Play("wait 0.85");
}

const WindowSamples kSummonSamples = {
    {"SummonUI", "m_btnEquip 召唤 UnitCell[2]"},
    {"SummonUI.locked", "m_btnEquip 召唤 UnitCell[3]"},
    {"SummonUIWakeUpPage", "m_btnEquip 召唤 UnitCell[2] 觉醒"},
    {"SummonUIWakeUpPage.asleep", "m_btnEquip 召唤 UnitCell[1] 觉醒"},
    {"SummonUI.skills", "m_btnEquip 召唤 UnitCell[2] 神通"},
    {"UnitSkillUI.summon", "m_btnEquip 召唤 UnitCell[2] 神通 UnitSkillRow[1]/m_btnAction"},
    {"SummonUIFairyFurnacePage", "m_btnEquip 召唤 仙炉"},
    {"SummonFightUI", "m_btnEquip 召唤 UnitCell[1] m_btnFight SummonFightItem[2]"},
    {"SummonAttrDetailUI", "m_btnEquip 召唤 UnitCell[2] m_btnDetail"},
    {"BattleMainUI.summon", StepAsideForTheBeast},
};

}  // namespace
}  // namespace TzGame
