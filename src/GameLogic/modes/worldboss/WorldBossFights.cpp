/*
 * Sells further fights against the world boss. OfferMore prices the next purchase and shows a
 * confirmation, whose button runs Buy. Buy checks the activity, the boss and the limit itself,
 * since they can change while the dialog stands open. CanAdd counts an advert as a second way, so
 * an offer can appear with no purchase left.
 */
#include "GameLogic/modes/worldboss/WorldBossFights.h"

#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/battle/flow/WorldBossState.h"
#include "GameLogic/common/activity/ActivityDataMgr.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/level/stage/LevelNetMsgMgr.h"
#include "GameLogic/role/Cost.h"
#include "GameLogic/shop/ads/AdDataMgr.h"
#include "GameLogic/shop/ads/AdvertChoice.h"
#include "GameLogic/shop/goods/LadderPriceCfgMgr.h"
#include "GameLogic/ui/ConfirmParams.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/Params.h"
#include "GameProto/ResDef/FuncIdDef.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/ModesTexts.h"

namespace TzGame::WorldBossFights {
namespace {

using namespace TextDefine;
using ResDef::FuncIdDef;

constexpr auto kBossAdvert = ResDef::AdType::AD_TYPE_BOSS;

// With a limit of 5 and 2 bought, 3 are left.
int PurchasesLeft() {
  return IntParam(FuncIdDef::WorldBossBuyBattleCountMaxNum) - BattleSys::Instance().WorldBoss().Fights().BuyBattleNum;
}

void Buy(const Cost& cost) {
  using enum net::WorldBossStatus;
  const net::WorldBossStatus status = BattleSys::Instance().WorldBoss().CurWorldBossStatus();
  const bool isOpen = status != WORLD_BOSS_STATUS_INIT &&
                      ActivityDataMgr::Instance().IsActivtyOpen(ResDef::ActivityType::ACTIVITY_TYPE_WORLD_BOSS);
  if (!isOpen) return Tip(ID_LABEL_WELFARE_ACTIVE_TIME_END);
  // Relies on the order of the enum: END and whatever follows it count as a boss that can't be
  // fought any more.
  if (status >= WORLD_BOSS_STATUS_END) return Tip(ID_LABEL_WORLD_BOSS_ALL_DIE);
  // The offer may stand for its advert alone.
  if (PurchasesLeft() <= 0) return Tip(ID_LABEL_WORLD_BOSS_BUY_LIMIT);
  // The request is passed as a callback, so it is up to Spend whether and when it goes out.
  cost.Spend([] { LevelNetMsgMgr::Instance().SendBuyBossBattleCountReq(); });
}

}  // namespace

bool CanAdd() { return PurchasesLeft() > 0 || AdDataMgr::Instance().GetADRemainCnt(kBossAdvert) > 0; }

void OfferMore() {
  // The price depends on which purchase it is: after 2 bought, the third step of the ladder is
  // looked up. Without such a step there is no offer and no tip.
  const auto* price = LadderPriceCfgMgr::Instance().GetLadderPriceCfg(
      IntParam(FuncIdDef::WorldBossBuyBattleNumPriceID), BattleSys::Instance().WorldBoss().Fights().BuyBattleNum + 1);
  if (price == nullptr) return;
  if (!CanAdd()) return Tip(ID_LABEL_WORLD_BOSS_BUY_LIMIT);

  const Cost cost = Cost::Of(*price);
  ButtonTipTitleConfirmUIParam dialog;
  dialog.m_title = Tr(ID_LABEL_COMM_TIP);
  dialog.m_content =
      Tr(ID_LABEL_WORLD_BOSS_BUY_FIGHT_TIP, cost.amount, UICommonCfg::GetCurrencyName(cost.currency), PurchasesLeft());
  dialog.m_pivotType = TextPivotType::Left;
  // The cost is copied into the action, which runs after this function has returned.
  dialog.SetClickAction(ButtonTipTitleConfirmUIParam::kConfirmButton, [cost] { Buy(cost); });
  // Must come before the dialog is shown, as it works on the same parameters.
  OfferAdvertInstead(dialog, kBossAdvert);
  IConfirmUI::ShowTipTitleConfirmUI(dialog);
}

}  // namespace TzGame::WorldBossFights
