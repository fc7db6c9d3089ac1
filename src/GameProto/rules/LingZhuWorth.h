// What a bead gives, costs and returns at its type, quality and level. The client shows it, and a server pays by it.
#pragma once

#include <vector>

#include "GameProto/ResDef/LingQiRows.h"
#include "GameProto/Table.h"
#include "GameProto/net/CSLingZhuEntry.h"

namespace ResDef {

struct LingZhuWorth {
  // With a row that is missing, it is worth nothing.
  static LingZhuWorth Of(const net::CSLingZhuEntry& bead) {
    return Scaled(bead, Table<LingZhuLevelConfig>().Get(bead.LingZhuType, bead.Level));
  }
  // At the top level too.
  static LingZhuWorth AtNextLevel(const net::CSLingZhuEntry& bead) {
    return Scaled(bead, Table<LingZhuLevelConfig>().Find(bead.LingZhuType, bead.Level + 1));
  }

  std::vector<ResAttrImpactData> attributes = {};
  uint32_t levelUpPrice = 0;
  uint32_t decomposeReturn = 0;

 private:
  static LingZhuWorth Scaled(const net::CSLingZhuEntry& bead, const LingZhuLevelConfig* level) {
    const auto* quality = Table<LingZhuQuaRatioConfig>().Get(bead.LingZhuType, bead.Quality);
    if (level == nullptr || quality == nullptr) return {};
    const auto scaled = [quality](uint32_t amount) {
      return static_cast<uint32_t>((1 + quality->CostRatio) * static_cast<float>(amount));
    };
    LingZhuWorth worth = {.levelUpPrice = scaled(level->NeedMoneyCnt),
                          .decomposeReturn = scaled(level->ReturnMoneyCnt) + quality->BaseReturn};
    for (ResAttrImpactData attribute : level->AttrList) {
      attribute.Value *= 1 + quality->AttrRatio;
      worth.attributes.push_back(attribute);
    }
    return worth;
  }
};

}  // namespace ResDef
