/*
 * Runs the window: a strip of transformations, a stage with the chosen one, and four tabs.
 * OnCreate binds the pages and events, ListUnits supplies the strip, and ShowUnit fills the stage
 * and sets the red points for the chosen one. All of it is read from the current role's data, so
 * the role must exist while the window is in use.
 */
#include "GameLogic/pet/bianshen/BianShenUI.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/events/IBianShenUI.h"
#include "GameLogic/pet/bianshen/BianShenBondPageUI.h"
#include "GameLogic/pet/bianshen/BianShenConfigMgr.h"
#include "GameLogic/pet/bianshen/BianShenData.h"
#include "GameLogic/pet/bianshen/BianShenPages.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/role/FuncOpenMgr.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/Params.h"
#include "GameProto/ResDef/BianShenBaseConfig.h"
#include "GameProto/ResDef/BianShenFuncID.h"
#include "GameProto/ResDef/BianShenUpStarLvConfig.h"
#include "GameProto/ResDef/FuncOpenConfig.h"
#include "GameProto/Table.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/PetTexts.h"

namespace TzGame {
namespace {

enum class BianShenTab { Base, Skill, Break, Bond };

// Keeps plumes and horns below the currencies.
constexpr float kShowcaseScale = 0.86f;

// True keeps the player from the tab and has already told them why; false lets the switch go on.
// Tabs other than the bonds pass at once.
bool RefuseLockedBonds(PageId tab) {
  if (tab != PageId(BianShenTab::Bond)) return false;
  constexpr auto kBonds = ResDef::FuncType::FUNC_TYPE_BIANSHEN_BOND;
  const int needCount = IntParam(ResDef::BianShenFuncID::ActivateBondNeedBianShenCnt);
  // Both must hold: the function is open, and enough transformations are active. With 3 needed,
  // having 2 refuses the tab even when the function is open.
  if (FuncOpenMgr::Instance().CheckFuncOpen(kBonds) &&
      CurrentRole()->BianShenData().GetActiveBianShenNum() >= needCount) {
    return false;
  }
  const auto* function = Table<ResDef::FuncOpenConfig>().Get(kBonds);
  // The tip names both demands, whichever of them failed.
  Tip(TextDefine::ID_LABEL_BIANSHEN_BOND_ACTIVE_TIP, function ? function->OpenLevel : 0, needCount);
  return true;
}

}  // namespace

void BianShenUI::OnCreate() {
  ShowHelp(TextDefine::ID_LABEL_BIANSHEN_RULE);
  ShowCurrencies();
  Pages().BindChildPage<BianShenBasePageUI>(BianShenTab::Base, TextDefine::ID_LABEL_BIANSHEN_BASIC, "mask_ape");
  Pages().BindChildPage<BianShenSkillPageUI>(BianShenTab::Skill, TextDefine::ID_LABEL_BIANSHEN_SKILL, "icon_book_red");
  Pages().BindChildPage<BianShenBreakPageUI>(BianShenTab::Break, TextDefine::ID_LABEL_BIANSHEN_BREAK, "it_fire");
  Pages().BindChildPage<BianShenBondPageUI>(BianShenTab::Bond, TextDefine::ID_LABEL_BIANSHEN_BOND, "fn_bond");
  // The bond page is about all bonds, not the chosen transformation, so the stage is hidden there
  // and comes back on the other three tabs.
  Pages().AddSwitchAction([this](PageId, PageId tab) { ShowStage(tab != PageId(BianShenTab::Bond)); });
  ShowTabs(BianShenTab::Base, RefuseLockedBonds);
  ShareChoice(IBianShenUI::SetCurSelectBianShen);
  // BianShenNetMgr raises this event after it has stored a push.
  Follow(IBianShenUI::UpdateBianShenData);
}

std::vector<UnitLook> BianShenUI::ListUnits() {
  const BianShenData& forms = CurrentRole()->BianShenData();
  std::vector<UnitLook> looks;
  for (const GrowthUnit& unit : ListedUnits(forms.GetBianShenInfos())) {
    // The ids stem from GetBianShenInfos, which walks this same table, so the row is used without
    // a null check.
    const auto* form = Table<ResDef::BianShenBaseConfig>().Get(unit.id);
    looks.push_back(LookOfUnit(unit, form->ActivateItemID, forms.CheckBianShenRed(unit.id)));
  }
  return looks;
}

void BianShenUI::ShowUnit(uint32_t bianShenType) {
  const BianShenData& forms = CurrentRole()->BianShenData();
  // Without a row the model and the name are left alone, while the fight value and red points
  // below are still set.
  if (const auto* form = Table<ResDef::BianShenBaseConfig>().Get(bianShenType)) {
    Model().ShowModel(form->ModelID, {.offsetY = form->BianShenUIPosY, .scale = kShowcaseScale});
    const bool isActive = forms.GetBianShenDataEntry(bianShenType) != nullptr;
    ShowName(form->BianShenName,
             isActive ? BianShenConfigMgr::StarName(bianShenType, forms.GetBianShenStarLv(bianShenType)) : "");
  }
  // The value covers all active transformations, so it does not depend on the chosen one.
  ShowFight(forms.GetFight());
  Pages().SetTabRedNode(BianShenTab::Base, forms.CheckBasePageRed(bianShenType));
  Pages().SetTabRedNode(BianShenTab::Skill, forms.CheckSkillPageRed(bianShenType));
  Pages().SetTabRedNode(BianShenTab::Break, forms.CheckBreakPageRed(bianShenType));
  Pages().SetTabRedNode(BianShenTab::Bond, forms.CheckBondPageRed());
}

}  // namespace TzGame
