// What a piece of any kind of gear is worth in a fight, as tips and red points rate it.
#pragma once

#include <algorithm>
#include <cstdint>

#include "GameProto/ResDef/AttrDataConfig.h"
#include "GameProto/Table.h"

namespace TzGame {

// The piece is a GoodsInfo or its like. Level 0 stands for the piece's own. Its stars don't count but by `starRate`.
template <class Piece>
float FightOfPiece(const Piece& piece, uint32_t level, float starRate = 0) {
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
      fight +=
          (1 + starRate) * weightOf(impact.DataType) * (reforgeFactor * impact.Value + impact.LvAddValue * ratedLevel);
    }
  }
  for (const auto& extra : piece.ExtraAttrData().ExtraAttrList) {
    if (extra.AttrValue > 0 && extra.ZhaoShiID == 0) fight += extra.AttrValue * reforgeFactor * weightOf(extra.AttrID);
  }
  return fight;
}

// What its stars add to its attributes.
template <class Piece>
float StarRateOf(const Piece& piece) {
  const auto* star = piece.GetEquipUpStarLvConfig();
  return star != nullptr ? star->AttrAddRate : 0;
}

// What it is worth once it is put on: it takes over the higher level and the more stars of the worn piece.
template <class Piece>
float FightWhenWorn(const Piece& piece, const Piece& worn) {
  return FightOfPiece(piece, std::max(piece.Level(), worn.Level()), std::max(StarRateOf(piece), StarRateOf(worn)));
}

}  // namespace TzGame
