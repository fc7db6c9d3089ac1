/*
 * Builds the window's four tabs and keeps its name, level, power, model and red points in step
 * with the chosen beast. ShowUnit stores the beast's id and refreshes all of these, while
 * ListUnits supplies the looks for the strip. The model also depends on the open tab and on the
 * form chosen in the page of awakenings, so ShowModel runs again when either of them changes.
 */
#include "GameLogic/companion/summon/SummonUI.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/companion/summon/EnumSummonUITabType.h"
#include "GameLogic/companion/summon/SummonAttrDetailUI.h"
#include "GameLogic/companion/summon/SummonDataMgr.h"
#include "GameLogic/companion/summon/SummonUIBaseInfoPage.h"
#include "GameLogic/companion/summon/SummonUIFairyFurnacePage.h"
#include "GameLogic/companion/summon/SummonUISkillPage.h"
#include "GameLogic/companion/summon/SummonUIWakeUpPage.h"
#include "GameLogic/events/ISummonUI.h"
#include "GameLogic/ui/WindowEvents.h"
#include "GameProto/ResDef/SummonRows.h"
#include "GameProto/Table.h"
#include "GameProto/rules/SummonWorth.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/CompanionTexts.h"

namespace TzGame {

using enum EnumSummonUITabType;
using ResDef::SummonBaseConfig;

void SummonUI::OnCreate() {
  ShowHelp(TextDefine::ID_LABEL_SUMMON__INTRODUCE);
  ShowCurrencies();
  Pages().BindChildPage<SummonUIBaseInfoPage>(TYPE_BASE_INFO, TextDefine::ID_LABEL_SPIRIT_INFO, "fn_summon");
  Pages().BindChildPage<SummonUIWakeUpPage>(TYPE_WAKE_UP, TextDefine::ID_LABEL_HORSE_UI_TAB_WAKEUP, "it_beast_core");
  Pages().BindChildPage<SummonUISkillPage>(TYPE_Skill, TextDefine::ID_LABEL_BIANSHEN_SKILL, "it_beast_slip");
  Pages().BindChildPage<SummonUIFairyFurnacePage>(TYPE_FAIRT_FURNACE, TextDefine::ID_LABEL_SUMMON__FAIRY_FURNACE,
                                                  "emblem_furnace");
  // The page must be bound before it can be fetched here. It reports each form that comes to the
  // middle, and the model follows at once.
  Pages().GetChildPage<SummonUIWakeUpPage>()->onChoose = {this, [this](uint32_t awakeType) {
                                                            m_awakeType = awakeType;
                                                            ShowModel();
                                                          }};
  Pages().AddSwitchAction([this](PageId, PageId tab) {
    ShowStage(tab != PageId(TYPE_FAIRT_FURNACE));
    // The id is 0 until ShowUnit has run, and a tab can be switched before that.
    if (m_summonId != 0) ShowModel();
  });
  ShowTabs(TYPE_BASE_INFO);
  m_btnDetail.show(false);  // until there is something to show details of
  m_btnDetail.click([this] { ShowWith(&SummonAttrDetailUI::RefreshCurSummonInfo, m_summonId); });
  Follow(ISummonUI::SummonDataChange, ISummonUI::RefreshAll);
  // A stove push raises neither of the events followed above, so the furnace tab refreshes its own
  // red point here.
  live([this] { Pages().SetTabRedNode(TYPE_FAIRT_FURNACE, SummonDataMgr::Instance().CheckSummonStoveCanLvUp()); },
       ISummonUI::UpdateSummonStoveData);
}

// The tabs have the red points of all beasts together, so the strip has none.
std::vector<UnitLook> SummonUI::ListUnits() {
  std::vector<UnitLook> looks;
  for (const GrowthUnit& unit : SummonDataMgr::Instance().GetUnits()) {
    if (!unit.IsListed()) continue;
    const auto* summon = Table<SummonBaseConfig>().Get(unit.id);
    UnitLook& look = looks.emplace_back(LookOfUnit(unit, summon->ActivateItemID, /*isRed=*/false));
    look.icon = summon->Icon;
    look.quality = summon->SummonQuality;
  }
  return looks;
}

void SummonUI::ShowUnit(uint32_t summonId) {
  m_summonId = summonId;
  m_btnDetail.show(m_summonId != 0);
  const SummonDataMgr& summons = SummonDataMgr::Instance();
  const net::CSSummonEntry* owned = summons.GetSummonInfoById(summonId);
  const auto* summon = Table<SummonBaseConfig>().Get(summonId);
  // A beast that is not owned has no entry, so it shows its name without a level.
  ShowName(summon ? summon->Name : "", owned ? Tr(TextDefine::ID_LABEL_COMM_LV_EN, owned->Level) : "");
  ShowFight(SummonPowerOf(summonId));
  ShowModel();
  for (const EnumSummonUITabType tab : {TYPE_BASE_INFO, TYPE_WAKE_UP, TYPE_Skill, TYPE_FAIRT_FURNACE}) {
    Pages().SetTabRedNode(tab, summons.CheckPageRedPoint(tab));
  }
}

// As it appears in battle, or in the form that its page shows.
void SummonUI::ShowModel() {
  const net::CSSummonEntry summon = SummonDataMgr::Instance().EntryOf(m_summonId);
  // The previewed form counts only on the page of awakenings; on the other tabs the model goes
  // back to the form that the beast wears.
  const bool isOfPage = Pages().CurrentChildId<EnumSummonUITabType>() == TYPE_WAKE_UP && m_awakeType != 0;
  const uint32_t awakeType = isOfPage ? m_awakeType : summon.AwakeType;
  uint32_t awakeLevel = ResDef::SummonWorth::AwakeLevelOf(summon, awakeType);
  // A form still at level 0 has its look taken from the row of level 1, so the player can see it
  // before awakening it. Off that page level 0 stays 0, and the beast keeps its base model.
  if (isOfPage) awakeLevel = std::max(awakeLevel, 1u);
  const auto* form = awakeLevel ? Table<ResDef::SummonAwakeConfig>().Find(m_summonId, awakeType, awakeLevel) : nullptr;
  const auto* base = Table<SummonBaseConfig>().Get(m_summonId);
  // The form's model comes first, then the beast's base model, and 0 when neither row exists.
  Model().ShowModel(form ? form->ModelID : base ? base->ModelID : 0);
}

}  // namespace TzGame
