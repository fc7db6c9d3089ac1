#include "GameLogic/events/IHorseUI.h"
#include "Support/startup/WindowSamples.h"

namespace TzGame {
namespace {

const WindowSamples kHorseSamples = {
    {"HorseMainUI", "m_btnEquip 坐骑; wait 1"},
    {"HorseMainUIBaseInfoPage", "m_btnEquip 坐骑 m_btnRideOff; wait 1"},
    {"WornAwakePage", "m_btnEquip 坐骑 觉醒; wait 1"},
    {"SoulPage", "m_btnEquip 坐骑 兽魂; wait 1"},
    {"CostumePage", "m_btnEquip 坐骑 幻化 CostumeRow[2]; wait 1"},
    {"HorseMainUISkillPage", "m_btnEquip 坐骑 骑术; wait 1"},
    {"HorseSkillSelectItemUI", "m_btnEquip 坐骑 骑术 HorseSkillRow[2]/m_goLearnSkill; wait 1"},
    {"StoneCompoundUI.books",
     "m_btnEquip 合成 骑术书 CompoundBagEquipItem[1] CompoundBagEquipItem[1] CompoundBagEquipItem[2]; wait 1"},
    {"HorseSkillCompoundResultUI", [](Playthrough&) { IHorseUI::ShowComposeResultUI(true, 27122); }},
};

}  // namespace
}  // namespace TzGame
