// What a piece of any kind of gear is worth in a fight, as tips and red points rate it.
#pragma once

#include <cstdint>

#include "GameProto/ResDef/AttrDataConfig.h"
#include "GameProto/Table.h"

namespace TzGame {

// The piece is a GoodsInfo or its like. Level 0 stands for the piece's own.
template <class Piece>
float FightOfPiece(const Piece& piece, uint32_t level) {
  const auto weightOf = [](int attrType) {
    const auto* attribute = Table<ResDef::AttrDataConfig>().Find(attrType);
    return attribute != nullptr ? attribute->FightValWeight : 1;
  };
  const auto* prefix = piece.GetEquipPrefixParamConfig();
  const float reforgeFactor = (prefix != nullptr ? prefix->ReforgeParam : 0) + 1;
  const auto ratedLevel = static_cast<float>(level != 0 ? level : piece.Level());

  float fight = 0;
  if (const auto* config = piece.EquipCfg()) {
    for (const auto& impact : config->ImpactData) {
      fight += weightOf(impact.DataType) * (reforgeFactor * impact.Value + impact.LvAddValue * ratedLevel);
    }
  }
  for (const auto& extra : piece.ExtraAttrData().ExtraAttrList) {
    if (extra.AttrValue > 0 && extra.ZhaoShiID == 0) fight += extra.AttrValue * reforgeFactor * weightOf(extra.AttrID);
  }
  return fight;
}

}  // namespace TzGame
