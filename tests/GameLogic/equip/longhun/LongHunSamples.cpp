/*
 * Lists the dragon soul's windows as samples, a name paired with the play script that leads there.
 * A suffix after a dot tells apart several states of one window, such as an empty bag.
 */
#include "Support/startup/WindowSamples.h"

namespace TzGame {
namespace {

// Adjacent string literals are joined into one, so the space at the end of this macro and the next
// is what parts them from the step that follows.
#define SOUL "m_btnEquip 龙魂 "
#define SOUL_FORGE SOUL "m_itemEquip1 m_btnForge "

const WindowSamples kLongHunSamples = {
    {"LongHunUI", SOUL},
    {"LongHunUIBasePage", SOUL "m_btnUpLvTen m_btnBreak; wait 3"},
    {"LongHunUIBagPage", SOUL "背包 m_btnBatchDecompose LongHunBagItem[3] LongHunBagItem[4]"},
    {"LongHunUIBagPage.empty", "gm openfunc 2 224; restart; " SOUL "背包", Begin::Newcomer},
    {"LongHunUISkillPage", SOUL "技能 m_btnAction m_btnActive UnitSkillUI/m_btnClose m_goAdd UnitSkillRow m_btnSelect"},
    {"LongHunSelectSkillUI", SOUL "技能 m_btnAction m_btnActive UnitSkillUI/m_btnClose m_btnAction[1] m_btnActive "
                                  "UnitSkillUI/m_btnClose m_goAdd UnitSkillRow"},
    {"LongHunZhiBaoUI", SOUL "m_btnTask"},
    {"LongHunEquipAttrTipsUI", SOUL "m_itemEquip1"},
    {"LongHunEquipAttrTipsUI.compared", SOUL "背包 LongHunBagItem[1]"},
    {"LongHunEquipAttrTipsUI.reward", SOUL "m_btnTask ClaimRow[2]/animeNode"},
    {"EquipQualitySuitUI.longHun", SOUL "m_btnSuit"},
    {"ForgeStarPage.longHun", SOUL_FORGE "淬炼"},
    {"ForgeInlayPage.longHun", SOUL_FORGE "注灵 m_btnAdd m_btnInlay; wait 3"},
    {"ForgeMingKePage", SOUL_FORGE "铭刻 m_btnMingKe MingKeResultUI/m_btnClose"},
    {"MingKeResultUI", SOUL_FORGE "铭刻 m_btnMingKe"},
};

#undef SOUL_FORGE
#undef SOUL

}  // namespace
}  // namespace TzGame
