// How far a pet has been bred: one of six qualities, and within each one of four prefixes.
#pragma once

#include <compare>
#include <cstdint>

#include "GameProto/ResDef/ColorQuality.h"
#include "GameProto/net/PrefixType.h"

namespace TzGame {

struct PetGrade {
  static constexpr PetGrade Top() { return {ResDef::ColorQuality::COLOR_HONG, net::PrefixType::PREFIX_ZHUOYUE}; }

  // The top grade is its own next.
  PetGrade Next() const;
  // The grade that this one rises to when it is fed so many points: itself when they are too few.
  PetGrade ReachedWith(uint64_t points) const;

  constexpr auto operator<=>(const PetGrade&) const = default;

  ResDef::ColorQuality quality{};
  net::PrefixType prefix{};
};

}  // namespace TzGame
