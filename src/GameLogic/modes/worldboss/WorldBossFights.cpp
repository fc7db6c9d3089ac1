#include "GameLogic/modes/worldboss/WorldBossFights.h"

#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/battle/flow/WorldBossState.h"
#include "GameLogic/common/activity/ActivityDataMgr.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/config/ParamConfigMgr.h"
#include "GameLogic/level/stage/LevelNetMsgMgr.h"
#include "GameLogic/role/Cost.h"
#include "GameLogic/shop/ads/AdDataMgr.h"
#include "GameLogic/shop/goods/LadderPriceCfgMgr.h"
#include "GameLogic/ui/ConfirmParams.h"
#include "GameLogic/ui/Tip.h"

namespace TzGame::WorldBossFights {
namespace {

using enum TextDefine;
using ResDef::FuncIdDef;

constexpr auto kBossAdvert = ResDef::AdType::AD_TYPE_BOSS;

int Param(FuncIdDef id) { return ParamConfigMgr::Instance().GetIntParam(id); }

int PurchasesLeft() {
  return Param(FuncIdDef::WorldBossBuyBattleCountMaxNum) - BattleSys::Instance().WorldBoss().Fights().BuyBattleNum;
}

void Buy(const Cost& cost) {
  using enum net::WorldBossStatus;
  const net::WorldBossStatus status = BattleSys::Instance().WorldBoss().CurWorldBossStatus();
  const bool isOpen = status != WORLD_BOSS_STATUS_INIT &&
                      ActivityDataMgr::Instance().IsActivtyOpen(ResDef::ActivityType::ACTIVITY_TYPE_WORLD_BOSS);
  if (!isOpen) return Tip(ID_LABEL_WELFARE_ACTIVE_TIME_END);
  if (status >= WORLD_BOSS_STATUS_END) return Tip(ID_LABEL_WORLD_BOSS_ALL_DIE);
  cost.Spend([] { LevelNetMsgMgr::Instance().SendBuyBossBattleCountReq(); });
}

void PutAdvertOnCancelButton(ButtonTipTitleConfirmUIParam& dialog) {
  constexpr int kButton = ButtonTipTitleConfirmUIParam::kCancelButton;
  const int advertsLeft = AdDataMgr::Instance().GetADRemainCnt(kBossAdvert);
  *dialog.m_content += Tr(ID_LABEL_AD_SAODANG);
  dialog.m_arrBtnName[kButton] = Tr(ID_LABEL_AD_FREE);
  dialog.m_arrExtraImg[kButton] = "hw_bk_bf";
  dialog.m_arrExtraText[kButton] = Tr(ID_LABEL_AD_LEFT_TIME_TODAY, advertsLeft);
  if (advertsLeft < 1) dialog.m_arrBtnIcon[kButton] = "ty_btn01_hb";
  dialog.SetClickAction(kButton, [advertsLeft] {
    if (advertsLeft < 1) return Tip(ID_LABEL_AD_TOMO_COMEW);
    AdDataMgr::Instance().ShowAd(kBossAdvert);
  });
}

}  // namespace

bool CanAdd() { return PurchasesLeft() > 0 || AdDataMgr::Instance().GetADRemainCnt(kBossAdvert) > 0; }

void OfferMore() {
  const auto* price = LadderPriceCfgMgr::Instance().GetLadderPriceCfg(
      Param(FuncIdDef::WorldBossBuyBattleNumPriceID), BattleSys::Instance().WorldBoss().Fights().BuyBattleNum + 1);
  if (price == nullptr) return;
  if (!CanAdd()) return Tip(ID_LABEL_WORLD_BOSS_BUY_LIMIT);

  const Cost cost = Cost::Of(*price);
  ButtonTipTitleConfirmUIParam dialog;
  dialog.m_title = Tr(ID_LABEL_COMM_TIP);
  dialog.m_content =
      Tr(ID_LABEL_WORLD_BOSS_BUY_FIGHT_TIP, cost.amount, UICommonCfg::GetCurrencyName(cost.currency), PurchasesLeft());
  dialog.m_pivotType = TextPivotType::Left;
  dialog.SetClickAction(ButtonTipTitleConfirmUIParam::kConfirmButton, [cost] { Buy(cost); });
  if (AdDataMgr::Instance().CanShowAd(kBossAdvert)) PutAdvertOnCancelButton(dialog);
  IConfirmUI::ShowTipTitleConfirmUI(dialog);
}

}  // namespace TzGame::WorldBossFights
