// The island gift's board, and what has been won of it.
#pragma once

#include <set>
#include <vector>

#include "GameProto/net/CSNotifyIslandGiftCfg.h"
#include "GameProto/net/CSNotifyIslandGiftData.h"
#include "QorProtoBase/OrderedMap.h"

namespace ResDef {
struct LadderPriceConfig;
}

namespace TzGame {

class IslandGiftData {
 public:
  using Cell = net::CSIslandGiftCellCfgEntry;

  static constexpr uint32_t kMaxDraws = 10;

  void Update(const net::CSNotifyIslandGiftCfg& board);
  // Adds what has been won. Fewer draws than before begin the board anew.
  void Update(const net::CSNotifyIslandGiftData& progress);

  // The cells of each tier. The tiers stand in the order in which the server first names them.
  const OrderedMap<uint32_t, std::vector<Cell>>& GetIslandGiftCellCfgs() const { return m_tiers; }
  uint32_t GetIslandGiftTotalDrawCnt() const { return m_drawCount; }
  size_t WonCount() const { return m_wonCells.size(); }
  bool IsWon(uint32_t cellId) const { return m_wonCells.contains(cellId); }

  // Null when there is no further draw, or none with a price.
  const ResDef::LadderPriceConfig* NextPrice() const;

  // The page calls once a day while there is something to draw.
  bool CheckCanOperateIslandGift() const;
  static void MarkSeen();

 private:
  OrderedMap<uint32_t, std::vector<Cell>> m_tiers;
  std::set<uint32_t> m_wonCells;
  int m_ladderId = 0;
  uint32_t m_drawCount = 0;
};

}  // namespace TzGame
