// The spring festival's wishes: what can be wished for, what the role has wished, and the gifts for its login days.
#pragma once

#include <vector>

#include "GameProto/net/SpringWishMessages.h"

namespace TzGame {

class SpringWishData {
 public:
  void Update(const net::CSXinChunWishAwardCfg& config) { m_config = config; }
  void Update(const net::CSXinChunWishAwardData& data) { m_data = data; }
  void Update(const net::CSXinChunWishCumuGiftCfgRes& gifts);

  const net::CSXinChunWishAwardCfg& GetWishCfg() const { return m_config; }
  const net::CSXinChunWishAwardData& GetWishData() const { return m_data; }

  // What was wished for on the day that is shown. Null for nothing, here and below.
  const net::CSXinChunWishAwardDataEntry* ShownWish() const;
  bool CheckNeedReceive() const { return m_data.IsReveive == net::SpringWishStage::Ready; }

  size_t GetWishGiftCfgCount() const { return m_gifts.size(); }
  const net::CSCumuGiftEntryCfg* GetCurWishGiftCfg(int day) const;
  // The one after the last bought; in the end, the last.
  const net::CSCumuGiftEntryCfg* GiftOnOffer() const;
  bool CheckHasBuyCumuDay(int day) const;
  bool HasAllGifts() const { return m_data.CumuBootyData.size() >= GetWishGiftCfgCount(); }

 private:
  net::CSXinChunWishAwardCfg m_config;
  net::CSXinChunWishAwardData m_data;
  std::vector<net::CSCumuGiftEntryCfg> m_gifts;
};

}  // namespace TzGame
