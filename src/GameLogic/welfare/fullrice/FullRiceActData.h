// The board of three days: each has cells that its recharges reach, a line of cells opens a box, and all of them the
// great prize.
#pragma once

#include <vector>

#include "GameProto/net/CSNotifyRiceFullActCfg.h"
#include "GameProto/net/CSNotifyRiceFullActData.h"

namespace TzGame {

class FullRiceActData {
 public:
  void Update(const net::CSNotifyRiceFullActCfg& config);
  void Update(const net::CSNotifyRiceFullActData& data) { m_data = data; }

  // In the server's order; empty for a day that it did not name.
  std::vector<net::CSRiceFullBaseCfgEntry> CellsOfDay(uint32_t day) const;
  // Null where there is none. A line's box lies at the end of its day's column, or of its row.
  const net::CSRiceFullBaseCfgEntry* GetBigAwardCellCfg() const;
  const net::CSRiceFullCumuCellCfgEntry* BoxOfDay(uint32_t day) const;
  const std::vector<net::CSRiceFullCumuCellCfgEntry>& RowBoxes() const { return m_rowBoxes; }

  uint32_t CurDay() const { return m_data.Day; }
  uint32_t TotalCharge() const { return m_data.TotalCharge; }
  uint32_t TotalFinCell() const { return m_data.TotalFinCell; }
  bool IsGetBigAward() const { return m_data.IsGetBigAward != 0; }
  uint32_t ChargeOfDay(uint32_t day) const;
  uint32_t ProgressOf(const net::CSRiceFullCumuCellCfgEntry& box) const;

  bool IsCellTaken(const net::CSRiceFullBaseCfgEntry& cell) const;
  // Its day has come, and has brought enough.
  bool CanTakeCell(const net::CSRiceFullBaseCfgEntry& cell) const;
  bool IsBoxTaken(const net::CSRiceFullCumuCellCfgEntry& box) const;
  bool CanTakeBox(const net::CSRiceFullCumuCellCfgEntry& box) const;
  bool CheckCanGetBigAward() const;

  // For the red point of its button: something can be taken, or it is the day's first login and nobody has looked yet.
  bool CheckGetAwardRed() const;
  bool CheckNewActRed() const;
  void MarkSeen() { m_isSeen = true; }

 private:
  const net::CSRiceFullDayDataEntry* FindDay(uint32_t day) const;
  const net::CSRiceFullCumuBoxDataEntry* FindBox(uint32_t boxId) const;

  List<net::CSRiceFullBaseCfgEntry> m_cells;  // the great prize stands as day 0
  std::vector<net::CSRiceFullCumuCellCfgEntry> m_dayBoxes;
  std::vector<net::CSRiceFullCumuCellCfgEntry> m_rowBoxes;
  net::CSNotifyRiceFullActData m_data;
  bool m_isSeen = false;
};

}  // namespace TzGame
