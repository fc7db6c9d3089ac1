/*
 * Stores what the server and the shop tell of the spring festival, and joins the two on reading.
 * The lists name packs and the card by goods id only, while the goods themselves come from the
 * shop, before or after. Both sides are therefore kept apart, and until they meet a pack is left
 * out and the card is null.
 */
#include "GameLogic/festival/spring/SpringActivityDataMgr.h"

#include "QorProtoBase/Find.h"

#include <algorithm>

namespace TzGame {

void SpringActivityDataMgr::Update(const net::CSNotifyXinChunLimitGiftCfg& config) {
  m_state.packSkin = config.ActivityType;
  m_state.packs = config.GiftDataList;
}

void SpringActivityDataMgr::Update(const net::CSNotifyXinChunWeekCardCfg& config) {
  m_state.cardSkin = config.ActivityType;
  m_state.cardGoodsId = config.BagID;
  m_state.cardDays.Update(config);
}

void SpringActivityDataMgr::Update(const net::CSNotifyXinChunWeekCardData& data) {
  m_state.card = data;
  m_state.cardDays.Update(data);
}

void SpringActivityDataMgr::Update(const net::CSNotifyXinChunJiziCfg& config) {
  m_state.wordSkin = config.ActivityType;
  m_state.words.Update(config);
}

void SpringActivityDataMgr::UpdateSuperGiftShopData(const net::CSGoodsInfoEntry& goods) {
  // Goods that are told again replace the earlier entry with the same id.
  m_state.packGoods[goods.GoodsID] = GiftBagData(goods);
}

void SpringActivityDataMgr::UpdateSignActShopData(const net::CSGoodsInfoEntry& goods) {
  m_state.cardGoods[goods.GoodsID] = GiftBagData(goods);
}

uint32_t SpringActivityDataMgr::GetActivityType() const {
  // Zero means that no skin has been named yet. With wishes at 0, packs at 2 and the card at 4 the
  // answer is 2; with all four at 0 it is 1, the warm skin.
  for (const uint32_t skin :
       {m_state.wishes.GetWishCfg().ActivityType, m_state.packSkin, m_state.cardSkin, m_state.wordSkin}) {
    if (skin != 0) return skin;
  }
  return static_cast<uint32_t>(SpringActivityType::SpringActivity);
}

std::vector<GiftBagData> SpringActivityDataMgr::GetChaozhiGiftData() const {
  std::vector<GiftBagData> packs;
  for (const auto& pack : m_state.packs) {
    const auto goods = m_state.packGoods.find(pack.BagID);
    if (goods != m_state.packGoods.end()) packs.push_back(goods->second);
  }
  // The sort is stable, so packs with equal SortVal keep the order of the server's list.
  std::ranges::stable_sort(packs, {}, &GiftBagData::SortVal);
  return packs;
}

const GiftBagData* SpringActivityDataMgr::GeCurtSignActShopData() const {
  return FindIn(m_state.cardGoods, m_state.cardGoodsId);
}

}  // namespace TzGame
