/*
 * Shows the lucky gift's boxes, price and purchase count, and starts the purchase. Fill is tied to
 * changes of the gift and of the shop, and each time it reads everything anew from the welfare
 * data. After the boxes are in place, ShareHeight stretches them to use the free room.
 */
#include "GameLogic/welfare/luckygift/TianJiangHongFuUIGiftPage.h"

#include <algorithm>

#include "Engine/Ui/Layout.h"
#include "GameLogic/app/Tr.h"
#include "GameLogic/common/activity/Banner.h"
#include "GameLogic/events/IShopLogicEvent.h"
#include "GameLogic/events/IWelfareUI.h"
#include "GameLogic/shop/goods/ShopNetMsgMgr.h"
#include "GameLogic/ui/Tip.h"
#include "GameLogic/welfare/centre/WelfareDataMgr.h"
#include "GameLogic/welfare/luckygift/LuckyOfferPage.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/WelfareTexts.h"

namespace TzGame {
namespace {

const LuckyGiftData& Offer() { return WelfareDataMgr::Instance().LuckyGift; }

// The choices don't matter to it.
void BuyLuckyGift() {
  // Sold out is checked at the tap too, as the button is only made grey by Fill.
  if (Offer().IsSoldOut()) return Tip(TextDefine::ID_LABEL_WELFARE_LIMIT_COUNT_ENOUGH);
  ShopNetMsgMgr::Instance().ChargeCheckReq(Offer().Config().GoodID);
}

}  // namespace

void TianJiangHongFuUIGiftPage::OnCreate() {
  m_itemBanner.m_textTitle.text(Tr(TextDefine::ID_LABEL_LUCKY_GIFT_TITLE_01));
  m_itemBanner.m_textTip.text(Tr(TextDefine::ID_LABEL_LUCKY_GIFT_TITLE_02));
  m_btnBuy.click(BuyLuckyGift);
  live([this] { Fill(); }, IWelfareUI::OnLuckyGiftChange, IShopLogicEvent::OnShopDataChange);
}

void TianJiangHongFuUIGiftPage::OnPageShowed(int /*oldChildId*/, int /*newChildId*/) {
  // This page's own end goes first and the other offer's second; the week card's page passes them
  // the other way round.
  CountDownOffer(*this, m_itemBanner.as<Banner>(), Offer().EndTime(),
                 WelfareDataMgr::Instance().LuckyWeekCard.EndTime());
}

// On a tall screen the boxes grow into the room that their grid gains.
void TianJiangHongFuUIGiftPage::ShareHeight() {
  constexpr float kMostGrowth = 130;
  const auto setHeight = [this](float height) {
    for (PackSlotCell* box : m_boxes.all()) box->transform()->SetExtent(Axis::Vertical, height);
  };
  const float height = m_itemBox.rect()->Height();
  // All boxes first take the height of m_itemBox and the layout is rebuilt, because the spare room
  // below is measured with the boxes at that height.
  setHeight(height);
  Layout::Rebuild(*m_tfSheet.rect());
  const GridLayout& grid = *m_gridBoxes.object()->Get<GridLayout>();
  const float spare = grid.GetRect().Height() - grid.PreferredExtent(Axis::Vertical);
  const auto columns = static_cast<size_t>(std::max(grid.Columns(), 1));
  // Rounds up, so that a row that is partly filled counts: 7 boxes in 3 columns give (7 + 2) / 3 =
  // 3 rows.
  const auto rows = static_cast<float>((m_boxes.size() + columns - 1) / columns);
  // Each row gets an equal share up to the limit: 200 spare over 2 rows adds 100 to each box, 300
  // adds 130 and not 150. Negative room adds nothing, and without boxes the divisor is 1.
  setHeight(height + std::clamp(spare / std::max(rows, 1.f), 0.f, kMostGrowth));
}

void TianJiangHongFuUIGiftPage::Fill() {
  const net::CSNotifyLuckyGiftCfg& config = Offer().Config();
  m_textGiftTitle.text(config.GiftName);
  m_textLimit.text(Tr(TextDefine::ID_LABEL_WELFARE_ZERO_BUY_BOUGHT, Offer().BuyCnt(), config.LimitBuyCnt));
  m_btnBuy.grey(Offer().IsSoldOut());
  ShowGoodsPrice(m_btnBuy.m_textName, config.GoodID);
  const auto fillBox = [](PackSlotCell& cell, const PickSlot& box, int index) {
    cell.Fill(box, 0, [index] { IWelfareUI::ShowTJHFGiftChange(index); });
  };
  m_boxes.fill(*this, m_gridBoxes, Offer().Boxes(), fillBox, m_itemBox);
  // Must follow the fill, since it counts and resizes the boxes that are there now.
  ShareHeight();
}

}  // namespace TzGame
