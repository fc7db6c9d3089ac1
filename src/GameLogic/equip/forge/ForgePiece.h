// A piece of any kind of gear as the forge sees it: what it is, and what each next step costs and makes of it. It is a
// copy, good until the next push; remember its gid.
#pragma once

#include <optional>
#include <span>
#include <string>
#include <vector>

#include "GameLogic/common/names/JoinedWords.h"
#include "GameLogic/role/Cost.h"
#include "GameProto/ResDef/ColorQuality.h"
#include "GameProto/net/CSExtraAttrEntry.h"
#include "GameProto/rules/PieceFactors.h"

namespace TzGame {

struct StarMaterial {
  uint32_t itemId = 0;
  uint32_t count = 0;
  uint32_t successRate = 0;  // in hundredths of a percent
};

struct StoneHole {
  uint32_t pieceGid = 0;
  uint32_t holeId = 0;  // from 1
  int stoneType = 0;
  int openLevel = 0;
  bool isOpen = false;
  uint32_t stoneId = 0;  // 0 while it is empty
};

struct ForgePiece {
  struct NextPrefix {
    std::string name;
    ResDef::PieceFactors factors;
  };
  struct NextStar {
    ResDef::PieceFactors factors;
    std::vector<StarMaterial> materials;
    Cost cost;
    uint32_t fullWish = 0;
  };

  // From a GoodsInfo or its like, which has a config. Holes are open up to `holeLevel`.
  template <class Tables, class Info>
  static ForgePiece Of(const Info& info, uint32_t holeLevel);

  uint32_t gid = 0;
  std::string name;
  std::string prefixName;
  std::string description;
  uint32_t pinJie = 0;
  ResDef::PieceRank rank;
  uint32_t wish = 0;
  bool isReforged = false;

  std::span<const ResDef::ResAttrLvImpactData> attributes;
  std::vector<net::CSExtraAttrEntry> extras;
  std::vector<net::CSExtraAttrEntry> rolledExtras;  // by the last refining
  bool isRollUndecided = false;                     // the player has yet to take or drop it
  std::vector<StoneHole> holes;

  ResDef::PieceFactors factors;
  // Each is empty at the top.
  std::optional<ResDef::PieceFactors> nextLevel;
  std::optional<NextPrefix> nextPrefix;
  std::optional<NextStar> nextStar;

  // Of the levels that one tap can add, as far as there are any.
  std::vector<Cost> levelCosts;
  Cost levelCost = Cost::Money(ResDef::CurrencyType::CURRENCY_GOLD, 0);
  Cost reforgeCost = levelCost;
  Cost refineCost = levelCost;

 private:
  template <class Tables>
  void ReadSteps();
  template <class Info>
  void ReadHoles(const Info& info, uint32_t holeLevel);
};

template <class Tables, class Info>
ForgePiece ForgePiece::Of(const Info& info, uint32_t holeLevel) {
  const auto& config = *info.EquipCfg();
  ForgePiece piece;
  piece.gid = info.ItemGID();
  piece.description = config.Description;
  piece.pinJie = static_cast<uint32_t>(config.PinJie);
  piece.rank = {config.Type, info.Level(), info.EquipQuality(), info.EquipPrefix(), info.EquipStarLv()};
  piece.wish = info.EquipWishVal();
  piece.attributes = config.ImpactData;
  for (const auto& extra : info.ExtraAttrData().ExtraAttrList) {
    if (extra.AttrID != 0) piece.extras.push_back(extra);
  }
  for (const auto& extra : info.ExtraXiLianAttrData().ExtraAttrList) {
    if (extra.AttrID != 0) piece.rolledExtras.push_back(extra);
  }
  piece.isRollUndecided = info.HasXiLianResult();
  piece.ReadSteps<Tables>();
  piece.ReadHoles(info, holeLevel);
  piece.name = piece.prefixName.empty() ? config.Name : TitledName(piece.prefixName, config.Name);
  return piece;
}

template <class Tables>
void ForgePiece::ReadSteps() {
  using ResDef::PieceFactors;
  factors = PieceFactors::Of<Tables>(rank);

  const auto& levels = Table<typename Tables::Level>();
  if (const auto* level = levels.Find(rank.level)) levelCost = Cost::Of(*level);
  if (levels.Find(rank.level + 1)) nextLevel = PieceFactors::Of<Tables>(rank.NextLevel());
  for (uint32_t level = rank.level; levelCosts.size() < StepRun::kMostSteps && levels.Find(level + 1); ++level) {
    if (const auto* row = levels.Find(level)) levelCosts.push_back(Cost::Of(*row));
  }

  const auto& prefixes = Table<typename Tables::Prefix>();
  const ResDef::PieceRank reforged = rank.NextPrefix();
  if (const auto* prefix = prefixes.Find(rank.quality, rank.prefix)) prefixName = prefix->PrefixName;
  if (const auto* next = prefixes.Find(reforged.quality, reforged.prefix)) {
    nextPrefix = {next->PrefixName, PieceFactors::Of<Tables>(reforged)};
  }
  if (const auto* reforge = Table<typename Tables::Reforge>().Find(pinJie, rank.quality, rank.prefix)) {
    reforgeCost = Cost::Of(*reforge);
    refineCost = Cost::Money(reforge->XiLianMoneyType, static_cast<uint32_t>(reforge->XiLianMoneyNum));
  }

  const auto* star = Table<typename Tables::Star>().Find(rank.slot, rank.star + 1);
  if (star == nullptr) return;
  nextStar = {PieceFactors::Of<Tables>(rank.NextStar()), {}, Cost::Of(*star), star->FullWishVal};
  for (const auto& material : Tables::MaterialsOf(*star)) {
    if (material.ItemID != 0) nextStar->materials.push_back({material.ItemID, material.ItemCnt, material.SuccRate});
  }
}

template <class Info>
void ForgePiece::ReadHoles(const Info& info, uint32_t holeLevel) {
  uint32_t holeId = 0;
  for (const auto& row : info.EquipCfg()->OpenHoleList) {
    StoneHole hole{gid, ++holeId, row.StoneType, row.OpenLevel, int64_t{holeLevel} >= row.OpenLevel};
    for (const auto& stone : info.EquipHoleStone()) {
      if (stone.HoleID == holeId) hole.stoneId = stone.StoneID;
    }
    if (hole.stoneType != 0) holes.push_back(hole);
  }
}

}  // namespace TzGame
