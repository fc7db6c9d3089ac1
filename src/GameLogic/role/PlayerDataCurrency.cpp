// The role's balances, their events, and what the player is offered when one falls short.
#include "GameLogic/app/DLogger.h"
#include "GameLogic/app/QorMath.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/companion/cards/QunYingDataMgr.h"
#include "GameLogic/events/IActorLogicEvent.h"
#include "GameLogic/events/IConfirmUI.h"
#include "GameLogic/events/IShopUI.h"
#include "GameLogic/level/guaji/GuaJiDataMgr.h"
#include "GameLogic/modes/xianyuan/XianYuanDataMgr.h"
#include "GameLogic/role/ActorHelper.h"
#include "GameLogic/role/PlayerData.h"
#include "GameLogic/shop/goods/ShopConfigMgr.h"
#include "GameLogic/shop/goods/ShopNetMsgMgr.h"
#include "GameLogic/social/menpai/MenPaiDataMgr.h"
#include "GameLogic/ui/ConfirmParams.h"
#include "GameLogic/ui/Tip.h"
#include "GameLogic/welfare/centre/WelfareDataMgr.h"
#include "GameProto/Params.h"
#include "GameProto/ResDef/ChapterType.h"
#include "GameProto/ResDef/CurrencyType.h"
#include "GameProto/ResDef/FuncIdDef.h"
#include "GameProto/ResDef/LevelDifficultType.h"
#include "GameProto/ResDef/ShopItemType.h"
#include "GameProto/texts/CommonTexts.h"

namespace TzGame {
namespace {

using enum ResDef::CurrencyType;

// For these a repeated balance still raises the event, with equal values before and after: 5
// followed by 5 is announced as a change from 5 to 5.
bool IsAnnouncedWhenUnchanged(ResDef::CurrencyType type) {
  switch (type) {
    case CURRENCY_EQUIP_QIHUN:
    case CURRENCY_SUIJIAOYIN:
    case CURRENCY_QIYUANZHENQI:
    case CURRENCY_QIHUNZHENQI:
    case CURRENCY_DUOBAO_TICKET:
    case CURRENCY_DUOBAO_POINT:
    case CURRENCY_LONGSHI:
    case CURRENCY_SPIRIT_CRYSTAL: return true;
    default: return false;
  }
}

// Four currencies raise an event of their own before the general one, and six raise theirs in its place.
void AnnounceBalance(ResDef::CurrencyType type, uint32_t before, uint32_t after) {
  // A case that breaks goes on to the general event at the end, and one that returns skips it. A
  // listener of the general event alone therefore hears nothing of merit, for example.
  switch (type) {
    case CURRENCY_DIAMOND: IActorLogicEvent::OnMainPlayerDiamondChange(before, after); break;
    case CURRENCY_GOLD: IActorLogicEvent::OnMainPlayerGoldChange(before, after); break;
    case CURRENCY_STMA: IActorLogicEvent::OnMainPlayerSTMAChange(); break;
    case CURRENCY_EXTRA_STMA: IActorLogicEvent::OnMainPlayerExtraSTMAChange(); break;

    case CURRENCY_MERIT: return IActorLogicEvent::OnMainPlayerGongXunCntChange();
    case CURRENCY_EQUIP_QIHUN: return IActorLogicEvent::OnMainPlayerQiHunChange(before, after);
    case CURRENCY_SUIJIAOYIN: return IActorLogicEvent::OnMainPlayerSuiJiaoYinChange(before, after);
    case CURRENCY_QIYUANZHENQI: return IActorLogicEvent::OnMainPlayerQiYuanZhenQiChange(before, after);
    case CURRENCY_QIHUNZHENQI: return IActorLogicEvent::OnMainPlayerQiHunZhenQiChange(before, after);
    case CURRENCY_LONGSHI: return IActorLogicEvent::OnMainPlayerLongShiChange(before, after);
    default: break;
  }
  IActorLogicEvent::OnMainPlayerCurrencyChange(type, before, after);
}

// The rate of the gold shop's first offer, in whole coins; 1 when there is no usable offer.
int GoldPerDiamond() {
  // Chapter 0 is asked for while the button is not open.
  int chapterId = 0;
  if (GuaJiDataMgr::Instance().GetGuaJiBtnIsOpen()) {
    chapterId = ActorHelper::GetCurUnlockChapterID(ResDef::LevelDifficultType::DifficultNormal,
                                                   ResDef::ChapterType::CHAPTER_TYPE_NORMAL);
  }
  const auto offers =
      ShopConfigMgr::Instance().GetShopConfigsByTypeAndLv(ResDef::ShopItemType::SHOP_ITEM_TYPE_GOLD, chapterId);
  // Also keeps the division below from dividing by zero.
  if (offers.empty() || offers.front()->CurrencyNum <= 0) return 1;
  // Whole division drops the remainder: 1000 coins for 60 give 16. An offer of 5 for 10 would give
  // 0 and is raised to 1, so the result can be divided by.
  return std::max(1, offers.front()->ItemCount / offers.front()->CurrencyNum);
}

}  // namespace

uint32_t PlayerData::Balance(CurrencyType type) const {
  const auto index = static_cast<size_t>(type);
  // A type beyond the array reads as 0, whereas storing a balance for it throws.
  return index < m_balances.size() ? m_balances[index] : 0;
}

void PlayerData::UpdateCurrency(CurrencyType type, uint32_t balance) {
  // The new balance is in place before anything is announced, so a listener that asks the role
  // gets the same number as the event carries.
  const uint32_t before = std::exchange(m_balances.at(static_cast<size_t>(type)), balance);
  if (before != balance || IsAnnouncedWhenUnchanged(type)) AnnounceBalance(type, before, balance);
}

uint32_t PlayerData::GetMoney(CurrencyType type) const {
  // The first three balances are kept by other managers, and storing a balance through
  // UpdateCurrency does not change what is returned for them.
  switch (type) {
    case CURRENCY_MENPAI_GONGXIAN: return MenPaiDataMgr::Instance().GetCurMenPaiGongXian();
    case CURRENCY_CARDCHIP: return QunYingDataMgr::Instance().CardChipNum();
    case CURRENCY_XIANJING: return XianYuanDataMgr::Instance().XianYuanData().XianJing;
    case CURRENCY_EXTRA_STMA:
    // As these two read 0, CheckCurrencyEnough fails for them with any need above 0, whatever the
    // role holds.
    case CURRENCY_SPIRIT_CRYSTAL: return 0;
    default: return Balance(type);
  }
}

bool PlayerData::IsSoldWhenShort(CurrencyType type) {
  const bool isOnSale = type == CURRENCY_STMA || type == CURRENCY_GOLD || type == CURRENCY_DIAMOND;
  // While charging is shielded nothing counts as sold, and a shortfall ends in the plain tip.
  return isOnSale && !WelfareDataMgr::Instance().IsShieldCharge();
}

bool PlayerData::CheckCurrencyEnough(CurrencyType type, uint32_t need, ShowTip showTip,
                                     const Delegate<void()>& onBuySuccess) const {
  const uint32_t balance = GetMoney(type);
  // A need of 0 passes for every currency.
  if (balance >= need) return true;
  if (showTip == ShowTip::No) return false;

  const bool isSold = IsSoldWhenShort(type);
  if (isSold && type == CURRENCY_STMA) {
    IShopUI::ShowBuySTMAUI();
  } else if (isSold && type == CURRENCY_GOLD) {
    // Cannot wrap, since the balance is below the need here: 300 needed with 120 held leaves 180
    // missing.
    OfferToBuyGold(need - balance, onBuySuccess);
  } else {
    // Missing diamonds get both the purchase window and the tip; stamina and gold on sale get only
    // their own window.
    if (isSold) IShopUI::ShowQuickBuyUI();
    Tip(TextDefine::ID_LABEL_CURRENCY_NOT_ENOUGH, UICommonCfg::GetCurrencyName(type));
  }
  // Still false when an offer was opened, because nothing has been bought yet. A caller that wants
  // to go on after buying gold passes that step as `onBuySuccess`.
  return false;
}

void PlayerData::OfferToBuyGold(uint32_t missingGold, const Delegate<void()>& onBuySuccess) const {
  // Rounded up so that the purchase covers the gap: 250 missing at 100 per diamond costs 3
  // diamonds, where rounding down would leave 50 missing.
  const int diamonds = QorMath::CeilToInt(static_cast<float>(missingGold) / static_cast<float>(GoldPerDiamond()));

  NotEnoughConfirmParam offer;
  offer.m_title = Tr(TextDefine::ID_LABEL_GOLD_NOT_ENOUGH);
  offer.m_content = Tr(TextDefine::ID_LABEL_SURE_BUY_GOLD, diamonds);
  offer.m_cost = diamonds;
  offer.m_currencyType = CURRENCY_DIAMOND;
  // The callback is bound to the role as well as capturing it, because the window may still be
  // open when the role ends at logout.
  offer.m_confirmCallback = {this, [this, diamonds, onBuySuccess] {
                               // Checked on confirming and not when the offer is made, as the
                               // balance can change while the window is open.
                               if (Diamond() < static_cast<uint32_t>(diamonds)) return IShopUI::ShowQuickBuyUI();
                               ShopNetMsgMgr::Instance().BuyGoldReq(diamonds, onBuySuccess);
                             }};
  IShopUI::ShowNotEnoughConfirmUI(offer);
}

void PlayerData::ShowConfirmUICostDiamond(CurrencyType type, uint32_t cost, const Delegate<void()>& confirm,
                                          const Delegate<void()>& close) {
  // `close` may free the place where `confirm` is stored. The copy keeps a closure, but not the target of a binding.
  const Delegate<void()> onConfirm = confirm;
  // Noted before `close` runs, so that a target lost with the window can be told from a `confirm`
  // that was empty from the start.
  const bool hadTarget = static_cast<bool>(onConfirm);
  close();
  if (hadTarget && !onConfirm) return DLogger::Error("a purchase was bound to the window that closed before it");
  const bool asksFirst = IntParam(ResDef::FuncIdDef::IsOpenConfirmUICostDiamond) == 1;
  // The question is only for a diamond cost above 0 with the switch set to 1. A cost of 50 gold,
  // or of 0 diamonds, runs the purchase at once.
  if (cost == 0 || type != CURRENCY_DIAMOND || !asksFirst) return onConfirm();

  ButtonTipTitleConfirmUIParam question;
  question.m_title = Tr(TextDefine::ID_LABEL_CONFIRM_TITLE_COST_DIAMOND);
  question.m_content = Tr(TextDefine::ID_LABEL_CONFIRM_CONTENT_COST_DIAMOND, cost);
  question.m_pivotType = TextPivotType::Center;
  question.m_arrBtnAction[ButtonTipTitleConfirmUIParam::kConfirmButton] = onConfirm;
  // One fixed tag for all purchases that ask here, whatever they cost.
  question.m_showOnceTag = "ShowConfirmUICostDiamond";
  question.m_showOnceText = Tr(TextDefine::ID_COLOR_COMM_CONFIRM_SHOW_ONCE);
  question.m_defaultIsOn = false;
  IConfirmUI::ShowTipTitleConfirmUI(question);
}

}  // namespace TzGame
