/*
 * Sets up the two tabs of the realm window, their help texts, the lock on the pill tab and the red
 * points. The pages fill themselves; this window only binds them and reads the shared managers for
 * the red points.
 */
#include "GameLogic/cultivation/herostate/HeroStateUI.h"

#include "GameLogic/common/growth/ModelView.h"
#include "GameLogic/cultivation/danyao/DanYaoDataMgr.h"
#include "GameLogic/cultivation/danyao/HeroStateDanYaoPage.h"
#include "GameLogic/cultivation/herostate/HeroSateData.h"
#include "GameLogic/cultivation/herostate/HeroStateXiuLianPage.h"
#include "GameLogic/events/IActorLogicEvent.h"
#include "GameLogic/events/IHeroStateUI.h"
#include "GameLogic/role/FuncOpenMgr.h"
#include "GameProto/ResDef/FuncOpenConfig.h"
#include "GameProto/Table.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/CultivationTexts.h"

namespace TzGame {

void HeroStateUI::OnCreate() {
  using enum HeroStateUITabType;
  HideModelsBeneath(*this);
  ShowCurrencies();
  // The pill tab takes its title from the function table and has an empty one if the row is
  // missing.
  const auto* pills = Table<ResDef::FuncOpenConfig>().Get(ResDef::FuncType::FUNC_TYPE_DANYAO);
  Pages().BindChildPage<HeroStateXiuLianPage>(XiuLian, TextDefine::ID_LABEL_HEROSTATE_JINGJIE, "fn_train");
  Pages().BindChildPage<HeroStateDanYaoPage>(DanYao, pills ? pills->FuncName : "", "it_pill");
  Pages().AddSwitchAction([this](PageId, PageId tab) {
    ShowHelp(HeroStateUITabType(tab) == DanYao ? TextDefine::ID_TIPS_DAN_YAO_RULE
                                               : TextDefine::ID_LABEL_HELP_JINGJIE_CONTENT);
  });
  // The callback answers true for the pill tab while its function is closed, and has a tip shown
  // for it.
  ShowTabs(XiuLian, [](PageId tab) {
    return HeroStateUITabType(tab) == DanYao &&
           !FuncOpenMgr::Instance().CheckFuncOpen(ResDef::FuncType::FUNC_TYPE_DANYAO, ShowTip::Yes);
  });

  const auto fillRedPoints = [this] {
    const bool isOpen = FuncOpenMgr::Instance().CheckFuncOpen(ResDef::FuncType::FUNC_TYPE_JINGJIE);
    // NeedRed does not look at whether the realm function is open, so that is asked here, without
    // a tip.
    Pages().SetTabRedNode(XiuLian, isOpen && HeroSateData::Instance().NeedRed());
    Pages().SetTabRedNode(DanYao, DanYaoDataMgr::Instance().CheckCanEating());
  };
  // The role's level counts too, because a realm level can demand a minimum role level.
  live(fillRedPoints, IHeroStateUI::HeroStateUIUpdate, IHeroStateUI::RefreshDanYaoPage,
       IActorLogicEvent::OnMainPlayerLevelChange);
}

}  // namespace TzGame
