#include "GameLogic/events/IHeroStateUI.h"
#include "Support/startup/WindowSamples.h"

namespace TzGame {
namespace {

void InRealmWindow(Playthrough& play, std::string_view steps) {
  IHeroStateUI::ShowHeroStateUI(true);
  play.Play(steps);
}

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
    {"HeroStateUI", [](Playthrough& play) { InRealmWindow(play, "m_btnAutoPractive; wait 2"); }},
    {"HeroStateXiuLianPage", [](Playthrough& play) { InRealmWindow(play, "gm setrealm 4 100; wait 1"); }},
    {"HeroStateDanYaoPage", [](Playthrough& play) { InRealmWindow(play, "丹药 HeroStateDanYaoItem[1]; wait 3"); }},
    {"DuJieUI",
     [](Playthrough& play) { InRealmWindow(play, "gm setrealm 7 600; m_btnBreak DuJieGoodsItem/m_itemIcon"); }},
    {"DuJieUI.result",
     [](Playthrough& play) {
       InRealmWindow(play, "gm setrealm 7 600; m_btnBreak m_btnOneKeySelect m_btnDuJie; wait 3");
     }},
};

}  // namespace
}  // namespace TzGame
