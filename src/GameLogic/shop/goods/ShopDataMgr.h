// What the server has said about paid goods, recharges, boxes, the shops' stock and quick buying. Every change raises
// an IShopLogicEvent; what is handed out by pointer lasts until then. Absence is null.
#pragma once

#include <deque>
#include <map>
#include <set>
#include <span>
#include <vector>

#include "GameLogic/app/DataCenterModule.h"
#include "GameLogic/shop/goods/PaidGoodsData.h"
#include "GameLogic/shop/goods/QuickBuyItemData.h"
#include "GameProto/net/CSBuyBoxData.h"
#include "GameProto/net/CSChargeDataRes.h"
#include "GameProto/net/CSGetShopItemRes.h"
#include "GameProto/net/CSQuickBuyConfigNotify.h"
#include "GameProto/net/CSShopRefreshItemNumNotify.h"
#include "GameProto/net/PaidGoodsType.h"

namespace net {
struct CSQueryGoodsInfoRes;
struct CSQuickBuyData;
}  // namespace net

namespace TzGame {

class ShopDataMgr : public DataCenterModule<ShopDataMgr> {
 public:
  void Init() override;
  void OnRoleLogout() override { m_state = {}; }
  void OnLoginData() override;

  // Paid goods are unknown until a window that shows them has asked.
  void UpdateDataFromSrv();
  void UpdateData(const net::CSQueryGoodsInfoRes& answer);
  const net::CSGoodsInfoEntry* GetGoodInfo(uint32_t goodsId) const;
  const net::CSGoodsInfoEntry* GetXiaKeLingGoodsInfo() const { return FirstOfType(net::PaidGoodsType::XiaKeLing); }
  const net::CSGoodsInfoEntry* GetShouWeiShanJiGoodsInfo() const {
    return FirstOfType(net::PaidGoodsType::GuardBlitzTreasury);
  }
  // Both sorted; the bags without those that are bought out or still locked.
  std::vector<GiftBagData> GetCurGiftBagDatas() const;
  std::vector<DiamondGoodsData> GetCurDiamondGoodsDatas() const;
  const GiftBagData* GetChaoZhiGiftBagDatas(uint32_t goodsId) const;
  // Also one that has left the goods list.
  const GiftBagData* GetTargetGiftBagDatas(uint32_t goodsId) const;
  // The dearest pack that was never bought, else the dearest of all; -1 without any.
  int GetRecommendIndex(std::span<const DiamondGoodsData> packs) const;

  void UpdateChargeData(const net::CSChargeDataRes& records);
  const net::CSChargeDataEntry* GetChargeDataEntry(int goodsId) const;
  bool IsFirstBuy(int goodsId) const;
  // A limit of 0 is none.
  bool IsDailyLimit(int goodsId, int limit) const;
  bool IsHisLimit(int goodsId, int limit) const;
  bool CheckIsYHaveCharge() const { return m_state.chargeData.Rmb > 0; }
  // False for a tap on a money price that follows the last accepted one too soon.
  bool CheckCanClick();

  void UpdateBuyBoxData(const net::CSBuyBoxData& boxes);
  const net::CSBuyBoxEntry* GetBoxSrvData(uint8_t boxType) const;
  bool IsBoxFree(uint8_t boxType) const;
  bool IsBoxSystemOpen() const;
  // For the role's level; 0 without a row.
  int GetBoxId(uint8_t boxType) const;
  bool HaveBoxKey(int boxId) const;
  bool CheckBoxRedPoint(uint8_t boxType) const;
  bool CheckShopPageRedPoint() const;

  // Asks for the stock of every shop, once the JiangHu page is open.
  void GetShopItemReq();
  void UpdateShopItemData(const net::CSGetShopItemRes& stock);
  const net::CSGetShopItemRes* GetShopItemDataByShoptype(uint8_t shopType) const;
  const net::CSOneShopItemData* GetShopItemDataByItemId(int itemId) const;
  // Several shops may sell one item.
  const net::CSOneShopItemData* GetShopItemDataByShopId(uint32_t shopId) const;
  // Also when no shop sells it.
  bool ShopItemSoldOut(int itemId) const;
  bool CheckMysticalFreeItemRedPoint() const;
  void ShopRefreshItemNumNotify(const net::CSShopRefreshItemNumNotify& refreshes);
  const net::CSShopRefreshItemNumNotify* GetRefreshItemNum(uint8_t shopType) const;

  // Items that it no longer lists keep their records.
  void UpdateQuickBuyCfg(const net::CSQuickBuyConfigNotify& config);
  void UpdateQuickBuyData(const net::CSQuickBuyData& bought);
  const std::map<uint32_t, QuickBuyItemData>& QuickBuyItemDatas() const { return m_state.quickBuyItems; }
  const QuickBuyItemData* GetQuickBuyItemData(uint32_t itemId) const;
  // Also within the day's limit.
  bool IsOnQuickSale(uint32_t itemId) const;
  // The index is the offer's place in the configuration, from 0.
  const QuickBuyItemData* GetQuickBuyItemDataByCfgId(int index) const;

  // What has been bought in the shop of a stage's event.
  void AddHasBuyIndex(int index) { m_state.boughtEventGoods.insert(index); }
  bool CheckHasBuyByIndex(int index) const { return m_state.boughtEventGoods.contains(index); }
  bool CheckCanBuyByCount(int count) const { return count != std::ssize(m_state.boughtEventGoods); }
  void ClearHasBuyGoodIndexList() { m_state.boughtEventGoods.clear(); }

  // Whether the player skips the opening of the gold box, and of the others. They outlast a logout.
  bool YiJiBaoXiangSkipAnim = false;
  bool ErJiBaoXiangSkipAnim = false;

 private:
  struct State {
    List<net::CSGoodsInfoEntry> goods;
    bool awaitsGoods = false;
    std::map<uint32_t, GiftBagData> chaoZhiGifts;
    std::map<uint32_t, GiftBagData> targetGifts;
    net::CSChargeDataRes chargeData;
    net::CSBuyBoxData boxes;
    std::deque<net::CSGetShopItemRes> stocks;  // in the order of their first arrival
    std::map<uint8_t, net::CSShopRefreshItemNumNotify> refreshes;
    net::CSQuickBuyConfigNotify quickBuyConfig;
    std::map<uint32_t, QuickBuyItemData> quickBuyItems;
    std::set<int> boughtEventGoods;
  };

  const net::CSGoodsInfoEntry* FirstOfType(net::PaidGoodsType type) const;

  State m_state;
  int m_lastClickTime = 0;
};

}  // namespace TzGame
