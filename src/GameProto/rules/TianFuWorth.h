// What a talent item of either kind gives, costs and returns at a level. The client shows it, and a server pays by it.
#pragma once

#include <vector>

#include "GameProto/ResDef/FiveElemRows.h"
#include "GameProto/Table.h"

namespace ResDef {

// An item whose row is missing is still worth something.
struct TianFuWorth {
  static TianFuWorth OfQiYuan(uint32_t qiYuanId) { return Of(Table<QiYuanConfig>().Get(qiYuanId)); }
  static TianFuWorth OfQiHun(uint32_t qiHunId) { return Of(Table<QiHunConfig>().Get(qiHunId)); }

  // What the step from that level to the next takes; 0 when there is no next one.
  uint32_t LevelUpPrice(uint32_t level) const {
    const auto* next = Table<QiYuanQiHunLvUpConfig>().Find(level + 1);
    return next ? TotalOf(next) - TotalOf(Table<QiYuanQiHunLvUpConfig>().Find(level)) : 0;
  }
  uint32_t RefineReturn(uint32_t level) const {
    const auto total = static_cast<float>(TotalOf(Table<QiYuanQiHunLvUpConfig>().Get(level)));
    return static_cast<uint32_t>(refineReturnRate * total);
  }
  // `bonus` is the share that a worn QiHun adds to its types of QiYuan. Unused places stay as they are.
  std::vector<ResAttrImpactData> Attributes(uint32_t level, float bonus = 0) const {
    const auto* row = Table<QiYuanQiHunAttrConfig>().Get(level, attributeTable);
    if (row == nullptr) return {};
    std::vector<ResAttrImpactData> attributes(row->AttrList.begin(), row->AttrList.end());
    for (ResAttrImpactData& attribute : attributes) attribute.Value = (1 + bonus) * (attributeRate * attribute.Value);
    return attributes;
  }

  uint32_t maxLevel = 0;
  // Counts from 1.
  uint32_t priceColumn = 2;
  float refineReturnRate = 1;
  float attributeRate = 1;
  uint32_t attributeTable = 1;

 private:
  template <class Row>
  static TianFuWorth Of(const Row* row) {
    if (row == nullptr) return {};
    return {.maxLevel = row->MaxLevel,
            .priceColumn = row->UpLvCostValIdx,
            .refineReturnRate = row->TiLianBackRate,
            .attributeRate = row->AttrQiangHuaRate,
            .attributeTable = row->AttrCfgType};
  }

  // All that an item has taken up on its way to the level of that row.
  uint32_t TotalOf(const QiYuanQiHunLvUpConfig* row) const {
    const size_t column = size_t{priceColumn} - 1;  // an index of 0 ends beyond the row
    return row && column < std::size(row->CostValList) ? row->CostValList[column] : 0;
  }
};

}  // namespace ResDef
