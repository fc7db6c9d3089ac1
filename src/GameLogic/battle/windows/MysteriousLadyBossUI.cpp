/*
 * Sells an offer's goods and tracks which are gone. Init reads the offer and keeps its goods in
 * m_attrList, whose positions serve as the goods' indices throughout: for the cards, the purchase
 * request and ShopDataMgr's list of bought ones. That list is cleared when the window is created
 * and destroyed, so that it covers one merchant. A purchase goes from Buy through the cost to the
 * server, and its success event redraws the cards or closes the window.
 */
#include "GameLogic/battle/windows/MysteriousLadyBossUI.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/battle/hud/SkillItem.h"
#include "GameLogic/common/currency/CurrencyDisplayBlock.h"
#include "GameLogic/events/IShopUI.h"
#include "GameLogic/role/Cost.h"
#include "GameLogic/shop/goods/ShopDataMgr.h"
#include "GameLogic/shop/goods/ShopNetMsgMgr.h"
#include "GameLogic/ui/UISys.h"
#include "GameProto/ResDef/MysteriousLadyBossConfig.h"
#include "GameProto/Table.h"
#include "GameProto/texts/BattleTexts.h"

namespace TzGame {

class MerchantGoodsCard : public MerchantGoodsCard_tpl {
 public:
  void RefreshData(const ResDef::ItemAttributeData& goods, int index) {
    m_itemSkill->RefrashData(goods);
    m_itemSkill->SetHasBuy(index);
  }
};

void MysteriousLadyBossUI::OnCreate() {
  using enum TopDisplayItemType;
  m_itemCurrency->SetShowType({TOP_DIS_ITEM_TYPE_GOLD, TOP_DIS_ITEM_TYPE_DIAMOND});
  m_itemCurrency->NoClickCB();
  // A late answer to a purchase from the last merchant doesn't count against this one's goods.
  ShopDataMgr::Instance().ClearHasBuyGoodIndexList();
  m_btnHomePage.click([this] { Close(); });
  AddUIEvent(IShopUI::BuyItemSuccessRes, [this] {
    if (!ShopDataMgr::Instance().CheckCanBuyByCount(static_cast<int>(m_attrList.size()))) Close();
  });
  live([this] { Fill(); }, IShopUI::BuyItemSuccessRes, IShopUI::BuyGoldSuccessRes);
}

void MysteriousLadyBossUI::OnDestroy() { ShopDataMgr::Instance().ClearHasBuyGoodIndexList(); }

void MysteriousLadyBossUI::Init(uint32_t /*gid*/, int skillCnt, std::span<const int32_t> skillList) {
  const std::span<const int32_t> ids = OfferedSkills(skillCnt, skillList);
  const auto* offer = ids.size() == 1 ? Table<ResDef::MysteriousLadyBossConfig>().Get(ids[0]) : nullptr;
  if (offer == nullptr) return Close();

  m_curLadyBossEventID = offer->LadyBossEventID;
  m_attrList.assign(offer->AttrItemData.begin(), offer->AttrItemData.end());
  // Dropped before any index is handed out: of goods 7, 0 and 9, the last gets index 1.
  std::erase_if(m_attrList, [](const ResDef::ItemAttributeData& goods) { return goods.GoodID == 0; });
  ScaleIn(m_goBody);
  Fill();
}

// Bought goods stay in the list and are only greyed, so the indices of the rest don't shift.
void MysteriousLadyBossUI::Fill() {
  m_cards.fill(*this, m_hlayGrid, m_attrList, [this](MerchantGoodsCard& card, const auto& goods, int index) {
    card.RefreshData(goods, index);
    card.m_btnBuy.click([this, index] { Buy(index); });
    card.m_btnBuy.grey(ShopDataMgr::Instance().CheckHasBuyByIndex(index));
  });
}

void MysteriousLadyBossUI::Buy(int index) {
  // A bought good is refused here, before any cost is spent.
  if (ShopDataMgr::Instance().CheckHasBuyByIndex(index)) {
    return UISys::Mgr().ShowErrTips("{0}", Tr(TextDefine::ID_LABEL_HAS_BUY));
  }
  // The request is sent only from the callback of Spend, with the index that was tapped.
  Cost::Of(m_attrList[index]).Spend({this, [this, index] {
                                       ShopNetMsgMgr::Instance().BuyItemReq(m_curLadyBossEventID, index);
                                     }});
}

}  // namespace TzGame
