// Which of the shop's paid packs the welfare centre offers.
#pragma once

#include <vector>

#include "GameLogic/common/activity/Gift.h"
#include "GameProto/net/CSNotifyChaoZhiLiBaoActCfg.h"

namespace TzGame {

class ChaoZhiGiftData {
 public:
  void Update(const net::CSNotifyChaoZhiLiBaoActCfg& config) { m_goodsIds = config.GoodIDList; }

  // Those that the shop knows, in its order.
  std::vector<GiftBagData> GetChaozhiGiftData() const;

 private:
  List<uint32_t> m_goodsIds;
};

// The rows of an activity's page of paid packs, which have a price before their discount.
std::vector<Gift> GiftsOfPacks(const std::vector<GiftBagData>& packs);

}  // namespace TzGame
