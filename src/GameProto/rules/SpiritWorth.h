// What a spirit takes into battle, by where it comes from. The client shows it, and a server fields the spirit with it.
//
// Shares of the master's attributes are worked out. Of one that he lacks the share itself stays, with the AddType
// INVAL_VAL, and counts for nothing.
#pragma once

#include <functional>
#include <optional>
#include <span>
#include <vector>

#include "GameProto/ResDef/ActorAttrDataType.h"
#include "GameProto/ResDef/ResAttrImpactData.h"

namespace net {
struct CSSpiritEntry;
struct CSSpiritFormatEntry;
}  // namespace net

namespace ResDef::SpiritWorth {

using Attributes = std::vector<ResAttrImpactData>;
using MasterAttribute = std::function<std::optional<float>(ActorAttrDataType type)>;

Attributes OfLevel(const net::CSSpiritEntry& spirit);
Attributes OfStar(const net::CSSpiritEntry& spirit, const MasterAttribute& master);
// What complete formations pass on to the spirit that fights: a share of their members' levels, and of the master's
// attributes.
Attributes OfFormations(std::span<const net::CSSpiritFormatEntry> formations,
                        std::span<const net::CSSpiritEntry> spirits, const MasterAttribute& master);

}  // namespace ResDef::SpiritWorth
