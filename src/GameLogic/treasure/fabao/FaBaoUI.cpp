/*
 * Runs the window of magic treasures: it sets up the four tabs, feeds the strip of treasures and
 * redraws the stage and red dots for the chosen one. OnCreate binds the pages first and then shows
 * the tabs with a check that can refuse a switch. ListUnits and ShowUnit are the two hooks that
 * the base window calls for the strip and for the selection. Treasure and spirit updates are both
 * followed, because the red dots depend on both.
 */
#include "GameLogic/treasure/fabao/FaBaoUI.h"

#include "GameLogic/events/IFaBaoUI.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/role/FuncOpenMgr.h"
#include "GameLogic/treasure/fabao/FaBaoData.h"
#include "GameLogic/treasure/fabao/FaBaoFuHunPageUI.h"
#include "GameLogic/treasure/fabao/FaBaoPages.h"
#include "GameLogic/treasure/fabao/FaBaoQiHunPageUI.h"
#include "GameProto/ResDef/FaBaoBaseConfig.h"
#include "GameProto/Table.h"
#include "GameProto/texts/TreasureTexts.h"

namespace TzGame {
namespace {

// They are small beside whoever wears them.
constexpr float kShowcaseScale = 3.1f;

// The order matters: RefuseLockedSpirits treats FuHun and whatever follows it as spirit tabs, so a
// new tab that needs no unlocking belongs before FuHun.
enum class FaBaoTab { Base, Skill, FuHun, QiHun };

// True means that the switch is refused. The base and skill tabs always pass; the other two share
// one unlock, and the check itself shows the tip when that is still closed.
bool RefuseLockedSpirits(PageId tab) {
  if (tab < PageId(FaBaoTab::FuHun)) return false;
  return !FuncOpenMgr::Instance().CheckFuncOpen(ResDef::FuncType::FUNC_TYPE_FABAO_FUHUN, ShowTip::Yes);
}

}  // namespace

void FaBaoUI::OnCreate() {
  using enum TopDisplayItemType;
  ShowCurrencies({TOP_DIS_ITEM_TYPE_GOLD, TOP_DIS_ITEM_TYPE_DIAMOND, TOP_DIS_ITEM_TYPE_FABAO_HUNLING_JIEJING});
  Pages().BindChildPage<FaBaoBasePageUI>(FaBaoTab::Base, TextDefine::ID_LABEL_FABAO_BASE, "it_gourd");
  Pages().BindChildPage<FaBaoSkillPageUI>(FaBaoTab::Skill, TextDefine::ID_LABEL_FABAO_SKILL, "it_fb_slip");
  Pages().BindChildPage<FaBaoFuHunPageUI>(FaBaoTab::FuHun, TextDefine::ID_LABEL_FABAO_FUHUN, "hl_sword");
  Pages().BindChildPage<FaBaoQiHunPageUI>(FaBaoTab::QiHun, TextDefine::ID_LABEL_FABAO_QIHUN, "it_fb_incense");
  // The wish page isn't about a single treasure, so the stage is hidden there and comes back on
  // the other tabs.
  Pages().AddSwitchAction([this](PageId, PageId tab) { ShowStage(tab != PageId(FaBaoTab::QiHun)); });
  ShowTabs(FaBaoTab::Base, RefuseLockedSpirits);
  ShareChoice(IFaBaoUI::SetCurSelectFaBao);
  Follow(IFaBaoUI::UpdateFaBaoData, IFaBaoUI::UpdateFaBaoHunLingData);
}

std::vector<UnitLook> FaBaoUI::ListUnits() {
  FaBaoData& data = CurrentRole()->FaBaoData();
  // Sorting has to come before the infos are read for the list below.
  data.SortFaBaoUI();
  std::vector<UnitLook> looks;
  for (const GrowthUnit& unit : ListedUnits(data.GetFaBaoInfos(), IdOrder::Falling)) {
    const auto* base = Table<ResDef::FaBaoBaseConfig>().Get(unit.id);
    // The strip's dot covers the level and skill pages. Spirit hints appear on the tabs alone.
    const bool isRed = data.CheckBasePageRed(unit.id) || data.CheckSkillPageRed(unit.id);
    looks.push_back(LookOfUnit(unit, base->ActivateItemID, isRed));
  }
  return looks;
}

void FaBaoUI::ShowUnit(uint32_t faBaoType) {
  const FaBaoData& data = CurrentRole()->FaBaoData();
  // Without a row the earlier model and name stay, while the fight value and the dots are still
  // refreshed.
  if (const auto* base = Table<ResDef::FaBaoBaseConfig>().Get(faBaoType)) {
    // The type is captured by value, so the callback doesn't depend on this call's variables when
    // the model asks for its effects.
    const auto addEffects = [faBaoType](SceneObject& model) {
      return ActorHelper::CreateFaBaoEffect(&model, faBaoType);
    };
    Model().ShowModel(base->ModelID, {.offsetY = base->FaBaoUIPosY, .scale = kShowcaseScale, .addEffects = addEffects});
    ShowName(base->FaBaoName);
  }
  ShowFight(data.GetFight());
  Pages().SetTabRedNode(FaBaoTab::Base, data.CheckBasePageRed(faBaoType));
  Pages().SetTabRedNode(FaBaoTab::Skill, data.CheckSkillPageRed(faBaoType));
  Pages().SetTabRedNode(FaBaoTab::FuHun, data.CheckFuHunPageRed(faBaoType));
  Pages().SetTabRedNode(FaBaoTab::QiHun, data.CheckQiHunPageRed());
}

}  // namespace TzGame
