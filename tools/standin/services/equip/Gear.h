// A role's ordinary equipment, for the services of this folder.
#pragma once

#include "GameProto/rules/GearTables.h"
#include "standin/services/equip/Forge.h"

namespace StandIn::Gear {

using PieceForge = Forge<ResDef::GearTables, ResDef::EquipConfig, net::CSEquipDetail>;

// Refuses what is no piece of equipment.
const ResDef::EquipConfig& ConfigOf(const net::CSItemData& piece);
PieceForge ForgeOf(Player& player, net::CSItemData& piece);
// Refuses one that is not worn.
net::CSItemData& Worn(Player& player, uint32_t gid);

// With the extra attributes of its quality. It is nowhere yet.
net::CSItemData NewPiece(Player& player, uint32_t itemId, int level, int quality, int prefix = 1);
// Marked as new.
void PutIntoBag(Player& player, net::CSItemData piece);

// The bonus of the stars that all six pieces have reached; null without one.
const ResDef::EquipStarLvSuitConfig* WakeUpSuitOf(const Player& player);
// All that the worn pieces give, alone and together.
Attributes AttributesOf(const Player& player);
// After each change to what is worn.
void Rate(Player& player);

}  // namespace StandIn::Gear
