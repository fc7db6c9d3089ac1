/*
 * Fills one page frame for whichever fund a FundKind describes. Follow has to come first, since
 * the other methods reach their fund through the kind it stores; it also binds the buy button and
 * ties Fill to the fund's two events and the shop's. Fill turns the rewards into cells of the day
 * grid, whose claims go out through the kind, and ends with the price, which depends on the shop's
 * goods.
 */
#include "GameLogic/welfare/fund/FundPage.h"

#include "GameLogic/app/save/ClientSaveData.h"
#include "GameLogic/common/activity/Banner.h"
#include "GameLogic/common/activity/Claiming.h"
#include "GameLogic/common/activity/DayGrid.h"
#include "GameLogic/common/activity/NewActivityRedSaveData.h"
#include "GameLogic/events/IShopLogicEvent.h"
#include "GameLogic/shop/goods/MoneyPrice.h"
#include "GameLogic/shop/goods/ShopDataMgr.h"
#include "GameLogic/shop/goods/ShopNetMsgMgr.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/WelfareTexts.h"
#include "QorProtoBase/Format.h"

namespace TzGame {
namespace {

// Without marksWaiting, a reward that waits looks the same as one that is still out of reach.
// States not named here, such as FUND_STATE_CANNOT, end as Later too.
DayState DayStateOf(net::FundStateType state, bool marksWaiting) {
  switch (state) {
    case net::FundStateType::FUND_STATE_DONE: return DayState::Taken;
    case net::FundStateType::FUND_STATE_CAN: return DayState::Ready;
    case net::FundStateType::FUND_STATE_WAIT: return marksWaiting ? DayState::Waiting : DayState::Later;
    default: return DayState::Later;
  }
}

}  // namespace

void FundPage::Follow(const FundKind& kind) {
  m_kind = kind;
  m_goSigned.show(kind.countsDays);
  m_btnMoney.click([this] { Buy(); });
  live([this] { Fill(); }, kind.configChanged, kind.dataChanged, IShopLogicEvent::OnShopDataChange);
  // For the price.
  ShopDataMgr::Instance().UpdateDataFromSrv();
}

void FundPage::OnPageShowed(int, int) {
  // The mark is set before the event goes out, so that a listener that asks CheckCanOperate again
  // already finds the page seen.
  ClientSaveData::Instance().GetSaveData<NewActivityRedSaveData>().MarkSeen(Fund().Activity());
  m_kind->seen();
}

void FundPage::Fill() {
  const FundData& fund = Fund();
  m_textPercent.text(Format("{0}%", fund.ReturnRatio()));
  m_textReceiveDiamondNum.text(Format("x{0}", fund.ReceiveDiamonCnt()));
  m_textTotalDiamondNum.text(Format("x{0}", fund.AllDiamonCnt()));
  m_textSignedDay.text(Format("{0}", fund.Reached()));

  const TextId markText =
      m_kind->countsDays ? TextDefine::ID_LABEL_LIANXU_CHARGE_DAY : TextDefine::ID_LABEL_SIGN_IN_REACH_LEVEL;
  // The next one is the big one.
  std::vector<DayReward> days;
  // Claimed rewards come last, so the first cell is the lowest mark not yet claimed, or the lowest
  // of all once everything is claimed.
  for (const FundReward& reward : fund.Rewards()) {
    days.push_back({.day = reward.mark,
                    .awards = reward.awards,
                    .state = DayStateOf(fund.StateOf(reward.mark), m_kind->marksProgress),
                    .isGrand = days.empty(),
                    .isCurrent = m_kind->marksProgress && reward.mark == fund.Reached(),
                    .label = Tr(markText, reward.mark),
                    .take = [claim = m_kind->claim, mark = reward.mark] {
                      // A full bag stops the claim before a request goes out. The delegate and the
                      // mark are captured by value, because the list that reward refers to is gone
                      // after the loop.
                      if (CheckBagHasRoom()) claim(mark);
                    }});
  }
  m_itemDays->Fill(days);
  FillPrice();
}

void FundPage::FillPrice() {
  const bool isBought = Fund().IsBought();
  // While the shop doesn't know the goods, the cost label is left alone; OnShopDataChange runs
  // Fill again and so comes back here.
  const net::CSGoodsInfoEntry* goods = ShopDataMgr::Instance().GetGoodInfo(Fund().GoodsID());
  m_btnMoney.grey(isBought);
  m_btnMoney.interactable(!isBought);
  m_btnMoney.m_textName.show(!isBought);
  if (isBought) {
    m_btnMoney.m_textCost.text(Tr(TextDefine::ID_LABEL_TARGET_GIFT_HAS_BUY));
  } else if (goods != nullptr) {
    m_btnMoney.m_textCost.text(MoneyPriceText(*goods));
  }
}

void FundPage::Buy() {
  if (ShopDataMgr::Instance().CheckCanClick()) ShopNetMsgMgr::Instance().ChargeCheckReq(Fund().GoodsID());
}

}  // namespace TzGame
