// A role's dragon-soul gear, for the services of this folder.
#pragma once

#include "GameProto/net/LongHunMessages.h"
#include "GameProto/rules/LongHunTables.h"
#include "standin/services/equip/Forge.h"

namespace StandIn::LongHun {

using Piece = net::CSLongHunItemEntry;
using PieceForge = Forge<ResDef::LongHunTables, ResDef::LongHunEquipConfig, Piece>;

// The kinds of its deeds, and the name of the day's count of LongShi from decomposing.
inline constexpr std::string_view kRaisedSoul = "raisedLongHun";
inline constexpr std::string_view kGainedPiece = "gainedLongHunPiece";
inline constexpr const char* kDailyLongShi = "longShiFromPieces";

struct Pieces {
  std::vector<Piece> worn;
  std::vector<Piece> bag;
  STORED(Pieces, worn, bag)
};

struct Soul {
  uint32_t level = 1;
  STORED(Soul, level)
};

const ResDef::LongHunEquipConfig& ConfigOf(const Piece& piece);
PieceForge ForgeOf(Player& player, Piece& piece);
uint32_t LevelOf(const Player& player);
// Each refuses a piece that is not there.
Piece& Worn(Player& player, uint32_t gid);
Piece TakeFromBag(Player& player, uint32_t gid);
int64_t FreePlaces(const Player& player);
// Pushes it too. Refuses when the bag is full.
void PutIntoBag(Player& player, const Piece& piece);
// Each piece that can drop, in turn, until the bag holds more than one decomposition can take.
void FillBag(Player& player);

// What the worn pieces give, alone and together; and what the soul's level gives.
Attributes AttributesOfWorn(const Player& player);
Attributes AttributesOfLevel(const Player& player);

// Pieces are pushed by hand and not synced: only a partial bag marks a piece as new, and a piece that is taken off
// must reach the bag while the client still sees it worn.
void TellWorn(Player& player);
void TellAllPieces(Player& player);

}  // namespace StandIn::LongHun
