/*
 * Sets up the mount's window: five tabs, the model on its stand and the rules text of the
 * awakening page. Three of the pages are shared growth pages bound to HorseSys, and the soul page
 * is chosen by its soul type. The base window drives the rest and comes back here through the
 * ShowModel and RulesOf overrides.
 */
#include "GameLogic/companion/horse/HorseMainUI.h"

#include "GameLogic/common/growth/CostumePage.h"
#include "GameLogic/common/growth/ModelView.h"
#include "GameLogic/common/growth/SoulPage.h"
#include "GameLogic/common/growth/WornAwakePage.h"
#include "GameLogic/companion/horse/EnumHorseMainUITabType.h"
#include "GameLogic/companion/horse/HorseMainUISkillPage.h"
#include "GameLogic/companion/horse/HorseSys.h"
#include "GameLogic/events/IHorseUI.h"
#include "GameProto/Params.h"
#include "GameProto/ResDef/FuncIdDef.h"
#include "GameProto/ResDef/HorseFashionExConfig.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/CompanionTexts.h"

namespace TzGame {

void HorseMainUI::OnCreate() {
  using enum EnumHorseMainUITabType;
  // The tab's enum value is the page id, the same number that Init passes to SwitchTo after its
  // cast.
  Pages().BindChildPage<WornPageOf<HorseMainUIBaseInfoPage, HorseSys>>(
      TYPE_BASE_INFO, TextDefine::ID_LABEL_HORSE_UI_TAB_BASE, "mount_horse");
  Pages().BindChildPage<WornPageOf<WornAwakePage, HorseSys>>(TYPE_WAKE_UP, TextDefine::ID_LABEL_HORSE_UI_TAB_WAKEUP,
                                                             "it_jade_horn");
  Pages().BindChildPage<SoulPageOf<ResDef::ResSoulType::SOUL_RES_HORSE>>(
      TYPE_SOUL, TextDefine::ID_LABEL_HORSE_UI_TAB_SOUL, "it_soul_gale");
  Pages().BindChildPage<WornPageOf<CostumePage, HorseSys>>(TYPE_FASHION, TextDefine::ID_LABEL_HORSE_UI_TAB_FASHION,
                                                           "mount_cloud");
  Pages().BindChildPage<HorseMainUISkillPage>(TYPE_Skill, TextDefine::ID_LABEL_HORSE_UI_TAB_SKILL, "it_ride_slash");
  m_itemStand.m_itemModel.as<ModelView>().ShowBy(IHorseUI::ShowHorseUIModel);
  // Comes last, when the pages are bound and the model view has its event.
  Start(HorseSys::Instance());
}

// A costume without a model leaves the one that is there.
void HorseMainUI::ShowModel(ModelView& view, uint32_t fashionId) {
  // Id 0 stands for no costume and skips the lookup; like a missing row, it returns before the
  // view is touched.
  const auto* look = fashionId != 0 ? Table<ResDef::HorseFashionExConfig>().Get(fashionId) : nullptr;
  if (look == nullptr) return;
  // The vertical offset belongs to the costume's row, while the turn is one parameter shared by
  // all costumes.
  view.ShowModel(look->ModelID, {.offsetY = look->UIOffset,
                                 .showsOff = false,
                                 .turnDegrees = Param(ResDef::FuncIdDef::HorseMainUIModelRatationY)});
}

// An empty TextId means that the page has no rules to show.
TextId HorseMainUI::RulesOf(int page) const {
  return page == WornGrowth::kAwakePage ? TextDefine::ID_LABEL_HORSE_WAKEUP_RULE : TextId{};
}

}  // namespace TzGame
