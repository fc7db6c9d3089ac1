// The pets of a role as the stand-in keeps them, and what they are worth.
#pragma once

#include "GameProto/net/PetMessages.h"
#include "standin/Service.h"

namespace StandIn::Pets {

using List = net::CSPetDataRes;

constexpr int kTopQuality = 6;
constexpr int kTopPrefix = 4;
inline bool IsTopGrade(const net::CSPetEntry& pet) { return pet.Quality == kTopQuality && pet.Prefix == kTopPrefix; }

net::CSPetEntry& Owned(Player& player, uint32_t gid);
bool IsFighting(const Player& player, uint32_t gid);

inline constexpr const char* kStableIsFull = "灵宠已满，请先喂食或分解";
int64_t FreePlaces(const Player& player);
// A new pet of the first level. Refuses when there is no room. The client has not been told.
net::CSPetEntry& TakeIn(Player& player, uint32_t petId, int quality, bool isVaried);
void Remove(Player& player, uint32_t gid);

// Each rates them anew.
void Tell(Player& player, net::CSPetEntry& pet);
const List& RatedList(Player& player);
void TellAll(Player& player);

// What the pet itself fights with.
Attributes AttributesOf(const Player& player, const net::CSPetEntry& pet);
// The entries of the random-skill library that it knows: by its talents and its stars.
std::vector<int32_t> SkillsOf(const net::CSPetEntry& pet);
// One that a varied pet has; null for all others.
const ResDef::ResAttrImpactData* FeatureOf(const net::CSPetEntry& pet, int featureType);
// The costume that the role has put on it, among those for its kind.
const net::CSFashionEntry* WornCostumeOf(const Player& player, const net::CSPetEntry& pet);

// Whom a feature strengthens.
enum FeatureType { kForMaster = 1, kForPet = 2 };

}  // namespace StandIn::Pets
