/*
 * Holds the mystery shop's configuration and the role's data, which arrive separately and are
 * joined by item id. The updates here store first and raise their event second, so a listener that
 * reads back finds the new value. Lookups return pointers into this state, so they must not be
 * kept across an update or Clear.
 */
#include "GameLogic/shop/mystery/MysteryShopDataMgr.h"

#include "GameLogic/events/IMysteryShopUI.h"
#include "QorProtoBase/Find.h"

namespace TzGame {

void MysteryShopDataMgr::UpdateMysteryShopData(const net::CSNotifyMysteryShopActData& data) {
  m_state.data = data;
  IMysteryShopUI::UpdateMysteryShopData();
}

void MysteryShopDataMgr::UpdateMysteryShopDiscount(uint32_t discount) {
  m_state.data.Discount = discount;
  IMysteryShopUI::UpdateMysteryShopDiscount(static_cast<float>(discount));
}

void MysteryShopDataMgr::UpdateMysteryShopRedPoint(uint8_t hasRed) {
  m_state.data.HasRed = hasRed;
  IMysteryShopUI::UpdateMysteryShopRedPoint();
}

const net::CSMysteryShopActItemCfg* MysteryShopDataMgr::GetMysteryShopItemCfg(int id) const {
  for (const net::CSMysteryShopActItemCfg& config : m_state.config.ItemCfgList) {
    // Compares the values whatever their signedness, so a negative id can't match a large unsigned
    // one.
    if (std::cmp_equal(config.ID, id)) return &config;
  }
  return nullptr;
}

const net::CSMysteryShopActItemData* MysteryShopDataMgr::GetMysteryShopItem(int id) const {
  return FindIn(m_state.data.ItemDataList, &net::CSMysteryShopActItemData::ID, id);
}

std::vector<net::CSMysteryShopActItemData> MysteryShopDataMgr::GetMysteryShopActItemDataByType(
    MysteryGoodsType type) const {
  std::vector<net::CSMysteryShopActItemData> items;
  for (const net::CSMysteryShopActItemData& item : m_state.data.ItemDataList) {
    const net::CSMysteryShopActItemCfg* config = GetMysteryShopItemCfg(item.ID);
    // The type stands only in the configuration, so an item without a row can't be sorted and is
    // left out. The others are copied in the server's order.
    if (config != nullptr && static_cast<MysteryGoodsType>(config->ItemType) == type) items.push_back(item);
  }
  return items;
}

}  // namespace TzGame
