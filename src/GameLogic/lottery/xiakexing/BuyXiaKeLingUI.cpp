/*
 * Fills the purchase window from the privilege table, the shop's goods and the state of the pass.
 * The goods may come later than the window, so TokenGoods is asked anew at each use, and shop or
 * pass changes run the refresh again.
 */
#include "GameLogic/lottery/xiakexing/BuyXiaKeLingUI.h"

#include "GameLogic/events/IShopLogicEvent.h"
#include "GameLogic/events/IXiaKeXingLogic.h"
#include "GameLogic/lottery/xiakexing/XiaKeXingDataMgr.h"
#include "GameLogic/shop/goods/MoneyPrice.h"
#include "GameLogic/shop/goods/ShopDataMgr.h"
#include "GameLogic/shop/goods/ShopNetMsgMgr.h"
#include "GameProto/ResDef/XiaKeXingPrivilegeConfig.h"
#include "GameProto/Table.h"

namespace TzGame {
namespace {

const net::CSGoodsInfoEntry* TokenGoods() { return ShopDataMgr::Instance().GetXiaKeLingGoodsInfo(); }

}  // namespace

void BuyXiaKeLingUI::OnCreate() {
  m_btnClose.click([this] { Close(); });
  m_btnBuy.click([] {
    // Without the goods a press does nothing.
    if (const auto* token = TokenGoods()) ShopNetMsgMgr::Instance().ChargeCheckReq(token->GoodsID);
  });
  m_privileges.fill(*this, m_tfItemRoot, Table<ResDef::XiaKeXingPrivilegeConfig>().All(),
                    [](BuyXiaKeLingUIItem& row, const ResDef::XiaKeXingPrivilegeConfig& privilege) {
                      row.m_imgIcon.sprite(privilege.Icon);
                      row.m_textDesc.text(privilege.Desc);
                    });
  if (TokenGoods() == nullptr) ShopDataMgr::Instance().UpdateDataFromSrv();
  // The round is captured at opening. If that was round 3, both a push of round 4 and the closing
  // of the pass, which reads as round 1, close the window.
  const auto refresh = [this, round = XiaKeXingDataMgr::Instance().GetCurRound()] {
    // A new round closes it, since its levels begin anew.
    if (XiaKeXingDataMgr::Instance().GetCurRound() != round) return Close();
    FillButton();
  };
  live(refresh, IShopLogicEvent::OnShopDataChange, IXiaKeXingLogic::OnXiaKeXingDataChange);
}

void BuyXiaKeLingUI::FillButton() {
  const bool isBought = XiaKeXingDataMgr::Instance().HaveBuyXiaKeLing();
  m_btnBuy.interactable(!isBought);
  m_btnBuy.grey(isBought);
  m_textHadBuy.show(isBought);
  m_textCost.show(!isBought);
  // Until the goods are known, the price text is left as it is.
  if (const auto* token = TokenGoods()) m_textCost.text(MoneyPriceText(*token));
}

}  // namespace TzGame
