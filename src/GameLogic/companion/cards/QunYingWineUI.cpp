/*
 * Fills the tavern page with its two draw pools, the draw items held for them and the offer of a
 * privilege that raises the chips gained. OnCreate binds Refrsh to the events first and then asks
 * the server for the draw data; the answer comes back through QunYingNetMgr as UpdateTakeCardData
 * and redraws the page.
 */
#include "GameLogic/companion/cards/QunYingWineUI.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/companion/cards/CardConfigMgr.h"
#include "GameLogic/companion/cards/QunYingDrawButton.h"
#include "GameLogic/companion/cards/QunYingNetMgr.h"
#include "GameLogic/events/IActorLogicEvent.h"
#include "GameLogic/events/IQunYingLuUI.h"
#include "GameLogic/events/IXiaKeXingLogic.h"
#include "GameLogic/events/IXiaKeXingUI.h"
#include "GameLogic/role/ActorHelper.h"
#include "GameLogic/shop/vip/PrivilegeDataMgr.h"
#include "GameProto/ResDef/XiaKeXingPrivilegeConfig.h"
#include "GameProto/texts/CompanionTexts.h"
#include "QorProtoBase/Format.h"

namespace TzGame {
namespace {

using enum ResDef::TakeCardType;
constexpr auto kCardPrivilege = ResDef::PrivilegeType::PRIVILEGE_TAKE_CARD;

// Counts the item that a draw from this pool costs; a pool without a row counts as 0.
uint32_t HeldFor(ResDef::TakeCardType pool) {
  const ResDef::TakeCardConfig* row = Table<ResDef::TakeCardConfig>().Get(pool);
  return row != nullptr ? ActorHelper::GetItemNum(row->CostItemID) : 0;
}

}  // namespace

void QunYingWinePool::Fill(ResDef::TakeCardType pool) {
  const ResDef::TakeCardConfig* row = Table<ResDef::TakeCardConfig>().Get(pool);
  if (row == nullptr) return;
  const float extra = PrivilegeDataMgr::Instance().GetPrivilegeFloatVal(kCardPrivilege).value_or(0);
  // The privilege adds a share on top of the base, and the cast drops the fraction: 15 chips with
  // 0.5 extra give 1.5 * 15 = 22.5, shown as 22. Without the privilege the base stays as it is.
  const int chipCount = static_cast<int>((1 + extra) * static_cast<float>(row->AddCardChipNum));
  m_textTip.text(Tr(TextDefine::ID_LABEL_QYL_WINE_SHILI_TIP, chipCount));
  // cardCount is left at its default of 1; the second button takes its count from the pool's row.
  m_btnDrinkOne.as<QunYingDrawButton>().Offer({.pool = pool});
  m_btnDrinkFive.as<QunYingDrawButton>().Offer({.pool = pool, .cardCount = row->MultyTakeCnt});
}

void QunYingWineUI::OnCreate() {
  // The listener of this event keeps the choice beyond the life of the page, so it is set back to
  // false to start each new page with results shown.
  IQunYingLuUI::JumpTackCardAnim(false);
  m_toggleJumpAnim.changed([](bool skips) { IQunYingLuUI::JumpTackCardAnim(skips); });
  m_btnBuyXiakeLing.click([] { IXiaKeXingUI::ShowBuyXiaKeLingUI(); });
  // Done once and not in Refrsh, as it reads nothing but the config table.
  ShowPass();
  live([this] { Refrsh(); }, IQunYingLuUI::UpdateTakeCardData, IQunYingLuUI::UpdateTakeCardDataByType,
       IActorLogicEvent::OnMainPlayerEquipChange, IXiaKeXingLogic::OnPrivilegeDataChange);
  QunYingNetMgr::Instance().SendCardDataReq();
  OnNewDay(*this, [] { QunYingNetMgr::Instance().SendCardDataReq(); });  // for its free draws
}

void QunYingWineUI::Refrsh() {
  m_itemXiake.m_textNum.number(HeldFor(TAKE_CARD_TYPE_LOW));
  m_itemYingxiong.m_textNum.number(HeldFor(TAKE_CARD_TYPE_HIGH));
  m_itemLow->Fill(TAKE_CARD_TYPE_LOW);
  m_itemHigh->Fill(TAKE_CARD_TYPE_HIGH);
}

void QunYingWineUI::ShowPass() {
  const auto* privilege = Table<ResDef::XiaKeXingPrivilegeConfig>().Find(kCardPrivilege);
  m_btnBuyXiakeLing.show(privilege != nullptr);
  if (privilege == nullptr) return;
  // Param is a fraction, so 0.5 is shown as 50%.
  m_textbuyXiakeling.text(
      Tr(TextDefine::ID_LABEL_QYL_WINE_BUY_XIAKELING, Format("{0}%", GeneralText(privilege->Param * 100))));
}

}  // namespace TzGame
