// What the tables say about a summoned beast, and what it takes into battle, by where that comes from. The client shows
// it, and a server fields the beast with it.
#pragma once

#include <functional>
#include <optional>
#include <vector>

#include "GameProto/ResDef/ActorAttrDataType.h"
#include "GameProto/ResDef/ResAttrImpactData.h"

namespace net {
struct CSSummonEntry;
}

namespace ResDef {
struct StoveCollectConfig;
struct SummonAwakeConfig;
struct SummonSkillConfig;
}  // namespace ResDef

namespace ResDef::SummonWorth {

// Its forms before their awakening, and its skills at their first level, in file order.
std::vector<const SummonAwakeConfig*> FormsOf(uint32_t summonId);
std::vector<const SummonSkillConfig*> SkillsOf(uint32_t summonId);

// 0 until that form is awakened.
uint32_t AwakeLevelOf(const net::CSSummonEntry& summon, uint32_t awakeType);
// 0 until that skill is learned.
uint32_t SkillLevelOf(const net::CSSummonEntry& summon, uint32_t skillType);

// What the stove collects while the beasts together are worth `fightValue`, and what it will collect next; null where
// no bracket is.
const StoveCollectConfig* CollectionFor(uint32_t fightValue);
const StoveCollectConfig* NextCollectionAfter(uint32_t fightValue);

using Attributes = std::vector<ResAttrImpactData>;
using MasterAttribute = std::function<std::optional<float>(ActorAttrDataType type)>;

Attributes OfLevel(const net::CSSummonEntry& summon);
// Every awakened form counts, whether it is worn or not.
Attributes OfForms(const net::CSSummonEntry& summon);
// Shares of the master's attributes, worked out. Of one that he lacks the share itself stays, with the AddType
// INVAL_VAL, and counts for nothing.
Attributes OfMaster(const net::CSSummonEntry& summon, const MasterAttribute& master);
Attributes OfStove(uint32_t stoveLevel);

}  // namespace ResDef::SummonWorth
