// The mystery shop: the discount that the role has drawn, and the goods at their prices. Changes raise IMysteryShopUI.
#pragma once

#include <vector>

#include "GameProto/net/CSNotifyMysteryShopActCfg.h"
#include "GameProto/net/CSNotifyMysteryShopActData.h"
#include "QorProtoBase/Singleton.h"

namespace TzGame {

enum class MysteryGoodsType { Special = 1, Exclusive = 2 };

class MysteryShopDataMgr : public Singleton<MysteryShopDataMgr> {
 public:
  void Clear() { m_state = {}; }
  void UpdateMysteryShopCfg(const net::CSNotifyMysteryShopActCfg& config) { m_state.config = config; }
  void UpdateMysteryShopData(const net::CSNotifyMysteryShopActData& data);
  void UpdateMysteryShopDiscount(uint32_t discount);
  void UpdateMysteryShopRedPoint(uint8_t hasRed);

  // In hundredths of the full price; 0 before the draw.
  uint32_t Discount() const { return m_state.data.Discount; }
  bool CheckRedPoint() const { return m_state.data.HasRed == 1; }
  const net::CSMysteryShopActItemCfg* GetMysteryShopItemCfg(int id) const;
  // Null for goods that are not on sale now.
  const net::CSMysteryShopActItemData* GetMysteryShopItem(int id) const;
  // Without those that have no configuration.
  std::vector<net::CSMysteryShopActItemData> GetMysteryShopActItemDataByType(MysteryGoodsType type) const;

 private:
  struct State {
    net::CSNotifyMysteryShopActCfg config;
    net::CSNotifyMysteryShopActData data;
  };

  State m_state;
};

}  // namespace TzGame
