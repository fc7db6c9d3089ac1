// What the spirit of a magic treasure gives, and what it rises to by swallowing others. The client shows it, and a
// server goes by it.
#pragma once

#include <vector>

#include "GameProto/ResDef/FaBaoRows.h"
#include "GameProto/Table.h"
#include "GameProto/net/CSFaBaoSpiritEntry.h"
#include "GameProto/rules/Qualities.h"

namespace ResDef::FaBaoSpirits {

inline constexpr ColorQuality kBestQuality = ColorQuality::COLOR_GOLD;

// At that level, by its aptitude and its quality. Empty without a row; spare places stay in the list.
inline std::vector<ResAttrImpactData> AttributesOf(const net::CSFaBaoSpiritEntry& spirit, int32_t level) {
  const auto* form = Table<FaBaoSpiritConfig>().Get(spirit.FaBaoSpiritID);
  const Table<FaBaoSpiritLevelConfig> levels;
  const auto* row = level == spirit.Level ? levels.Get(level) : levels.Find(level);
  if (form == nullptr || row == nullptr) return {};
  std::vector<ResAttrImpactData> attributes(row->AttrList.begin(), row->AttrList.end());
  for (ResAttrImpactData& attribute : attributes) {
    attribute.Value *= (1 + spirit.Quilification) * (1 + form->UpQualityAttrRatio);
  }
  return attributes;
}

// The points that it brings to whoever swallows it.
inline uint32_t PointsOf(const net::CSFaBaoSpiritEntry& spirit) {
  const auto* form = Table<FaBaoSpiritConfig>().Get(spirit.FaBaoSpiritID);
  const auto* quality = form ? Table<FaBaoSpiritUpQualityConfig>().Get(form->Quality) : nullptr;
  return spirit.Score + (quality ? static_cast<uint32_t>(quality->ProvideScore) : 0);
}

struct Rise {
  ColorQuality quality{};
  uint32_t pointsLeft = 0;
};

// What that many points make of a spirit. Each quality names the points to the next.
inline Rise RiseWith(ColorQuality quality, uint32_t points) {
  Rise rise = {quality, points};
  while (rise.quality < kBestQuality) {
    const auto* step = Table<FaBaoSpiritUpQualityConfig>().Get(rise.quality);
    if (step == nullptr || rise.pointsLeft < static_cast<uint32_t>(step->NeedScore)) break;
    rise.pointsLeft -= static_cast<uint32_t>(step->NeedScore);
    rise.quality = NextQuality(rise.quality);
  }
  return rise;
}

// The spirit of the same kind at another quality, or null.
inline const FaBaoSpiritConfig* FormAt(const FaBaoSpiritConfig& spirit, ColorQuality quality) {
  for (const FaBaoSpiritConfig* form : Table<FaBaoSpiritConfig>().Where(&FaBaoSpiritConfig::Type, spirit.Type)) {
    if (form->Quality == quality) return form;
  }
  return nullptr;
}

}  // namespace ResDef::FaBaoSpirits
