#include "Support/GameLogic/StageBot.h"
#include "Support/startup/WindowSamples.h"
#include "Support/startup/play/Playthrough.h"

namespace TzGame {
namespace {

// A spirit stands in its master until he moves.
void WalkAheadOfTheSpirit(Playthrough& game) {
  game.Play("chapter 3; stage 9; fight 0.3");
  StageBot::Steer({-0.9f, 0.4f});
  game.Play("wait 0.5");
}

const WindowSamples kSpiritSamples = {
    {"SpiritUI", "m_btnEquip 元神"},
    {"SpiritUI.locked", "m_btnEquip 元神 UnitCell[4]"},
    {"SpiritUI.break", "m_btnEquip 元神 突破"},
    {"SpiritSkillPageUI", "m_btnEquip 元神 神通"},
    {"SpiritFormatPageUI", "m_btnEquip 元神 阵法"},
    {"SpiritAttrDetailUI", "m_btnEquip 元神 m_btnDetail"},
    {"SpiritSkillChooseUI", "m_btnEquip 元神 神通 灵窍已通 UnitSkillRow"},
    {"SpiritSkillUnlockUI", "m_btnEquip 元神 神通 灵窍未开 SpiritSkillUnlockItem"},
    {"UnitSkillUI.spirit", "m_btnEquip 元神 神通 SpiritSkillItem"},
    {"SpiritFormatChoseUI", "m_btnEquip 元神 阵法 m_btnAdd UnitCell[3]"},
    {"BattleMainUI.spirit", WalkAheadOfTheSpirit},
};

}  // namespace
}  // namespace TzGame
