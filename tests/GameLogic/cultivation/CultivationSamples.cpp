#include "Support/startup/WindowSamples.h"

namespace TzGame {
namespace {

const WindowSamples kCultivationSamples = {
    {"WuXuePage", "m_btnGift; wait 1"},
    {"WuXuePage.juexue", "m_btnGift; wait 1; WuXueTapItem[1]"},
    {"WuXuePage.moves", "m_btnGift; wait 1; WuXueTapItem[2]"},
    {"WuXuePage.diancang", "m_btnGift; wait 1; WuXueTapItem[3]"},
    {"WuXuePage.empty", "gm openfunc 4; restart; m_btnGift; wait 1", Begin::Newcomer},
    {"WuXueDetailUI", "m_btnGift; wait 1; WuXueItem[1]/m_itemIcon"},
    {"WuXueDetailUI.source", "m_btnGift; wait 1; WuXueTapItem[3] DianCangActiveSkillItem[1]"},
    {"WuXueItemDetailUI", "m_btnGift; wait 1; WuXueTapItem[2] m_btnCost"},
    {"WuXueZhaoShiUseUI", "gm addwuxue 18013; gm addwuxue 18031; m_btnGift; wait 1; WuXueTapItem[2] m_itemLeftSlot"},
    {"HeroStateUI", "m_btnEquip 境界; m_btnAutoPractive; wait 2"},
    {"HeroStateXiuLianPage", "m_btnEquip 境界; gm setrealm 4 100; wait 1"},
    {"HeroStateXiuLianPage.top", "m_btnEquip 境界; gm setrealm 31; wait 2"},
    {"HeroStateDanYaoPage",
     "give 培元丹×14, 虎力丹×9, 明心丹×4; m_btnEquip 境界; 丹药 m_btnEatAll; give 玉骨丹×2; restart; m_btnEquip 境界; "
     "丹药"},
    {"DuJieUI", "m_btnEquip 境界; gm setrealm 7 999999; m_btnBreak DuJieGoodsItem/m_itemIcon"},
    {"DuJieUI.result", "m_btnEquip 境界; gm setrealm 7 999999; m_btnBreak m_btnOneKeySelect m_btnDuJie; wait 3"},
};

}  // namespace
}  // namespace TzGame
