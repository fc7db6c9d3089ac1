// What level, prefix and stars make of a piece's attributes. The forge previews by it and a server pays by it, for
// every kind of gear: `Tables` names the rows of that kind, as GearTables does.
#pragma once

#include <cstdint>
#include <span>

#include "GameProto/ResDef/ResAttrImpactData.h"
#include "GameProto/ResDef/ResAttrLvImpactData.h"
#include "GameProto/Table.h"
#include "GameProto/rules/Qualities.h"

namespace ResDef {

// How far a piece has been raised.
struct PieceRank {
  static constexpr int kPrefixesPerQuality = 4;

  PieceRank NextLevel() const { return {slot, level + 1, quality, prefix, star}; }
  PieceRank NextStar() const { return {slot, level, quality, prefix, star + 1}; }
  PieceRank NextPrefix() const {
    if (prefix < kPrefixesPerQuality) return {slot, level, quality, prefix + 1, star};
    return {slot, level, NextQuality(quality), 1, star};
  }

  int slot = 0;
  uint32_t level = 0;
  ColorQuality quality{};
  int prefix = 0;
  uint32_t star = 0;
};

struct PieceFactors {
  // A row that is missing adds nothing.
  template <class Tables>
  static PieceFactors Of(const PieceRank& rank) {
    PieceFactors factors{.level = rank.level};
    if (const auto* prefix = Table<typename Tables::Prefix>().Find(rank.quality, rank.prefix)) {
      factors.baseRate = prefix->LevelParam;
      factors.extraRate = prefix->ReforgeParam;
    }
    if (const auto* star = Table<typename Tables::Star>().Find(rank.slot, rank.star))
      factors.starRate = star->AttrAddRate;
    if (const auto* bonus = Table<typename Tables::LevelBonus>().Find(rank.slot, rank.level)) {
      factors.levelBonuses = bonus->ImpactData;
    }
    return factors;
  }

  ResAttrImpactData Base(const ResAttrLvImpactData& attribute) const {
    float bonus = 0;
    for (const ResAttrImpactData& entry : levelBonuses) {
      if (entry.DataType == attribute.DataType) bonus = entry.Value;
    }
    const float grown = attribute.Value * (1 + baseRate) + attribute.LvAddValue * static_cast<float>(level);
    return {attribute.DataType, attribute.AddType, (1 + starRate) * (grown + bonus)};
  }

  // What refining has rolled grows with the piece's further rate.
  float Extra(float rolled) const { return rolled * (1 + extraRate); }

  uint32_t level = 0;
  float baseRate = 0;
  float extraRate = 0;
  float starRate = 0;
  std::span<const ResAttrImpactData> levelBonuses = {};
};

}  // namespace ResDef
