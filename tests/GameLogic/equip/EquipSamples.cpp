/*
 * Registers the scripts that bring up the equip page, its tips and the forge's pages. A name with
 * a dot is another state of the same window. Scripts that need functions opened or shut run the gm
 * command and restart before they tap.
 */
#include "Support/startup/WindowSamples.h"

namespace TzGame {
namespace {

// Opens the forge on the first worn piece. It is a macro so that it joins with the literals beside
// it, and the space at its end keeps the next tap's name apart.
#define FORGE "m_btnEquip EquipPageEquipItem m_btnForge "

// One entry begins as a newcomer, with just function 2 opened.
const WindowSamples kEquipSamples = {
    {"EquipPage", "m_btnEquip"},
    {"EquipPage.newcomer", "gm openfunc 2; restart; m_btnEquip", Begin::Newcomer},
    {"EquipPage.entries", "gm openfunc; restart; m_btnEquip"},
    {"EquipPropertyDetailUI", "m_btnEquip m_btnDetail"},
    {"EquipQualitySuitUI", "m_btnEquip m_btnQuality"},
    {"EquipQualitySuitUI.stars", "m_btnEquip m_btnQuality 觉醒套装"},
    {"EquipForgeUI", FORGE},
    {"ForgeLevelPage", FORGE "ForgeBagEquipItem[1] m_btnLevelUpTen; wait 3"},
    {"ForgeReforgePage", FORGE "重铸"},
    {"EquipXiLianUI", FORGE "重铸 m_btnXiLian"},
    {"ForgeInlayPage", FORGE "镶嵌"},
    {"EquipChooseStoneUI", FORGE "镶嵌 m_btnUnInlay m_btnAdd; wait 3"},
    {"ForgeSkinPage", "gm openfunc 232; restart; " FORGE "幻化"},
    {"ForgeStarPage", FORGE "淬炼"},
    {"EquipWakeUpUI", FORGE "淬炼 m_btnUpStar; wait 3"},
    {"EquipDecomposeTipUI", "m_btnEquip m_itemBag m_btnResolve"},
    {"EquipDecomposeUI", "m_btnEquip 分解 m_ddQuality Item[2]"},
    {"EquipDecomposeUI.goods", "m_btnEquip 分解 其他"},
    {"StoneCompoundUI", "m_btnEquip 合成 CompoundBagEquipItem CompoundBagEquipItem"},
    {"StoneCompoundUI.pills", "m_btnEquip 合成 丹药 CompoundBagEquipItem"},
    {"StoneCompoundResultUI",
     "m_btnEquip 合成 CompoundBagEquipItem CompoundBagEquipItem CompoundBagEquipItem m_btnCompound; wait 1.5"},
};

#undef FORGE

}  // namespace

}  // namespace TzGame
