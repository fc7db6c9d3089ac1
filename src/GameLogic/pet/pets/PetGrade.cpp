#include "GameLogic/pet/pets/PetGrade.h"

#include "GameProto/ResDef/PetComposeConfig.h"
#include "GameProto/Table.h"
#include "GameProto/rules/Qualities.h"

namespace TzGame {

PetGrade PetGrade::Next() const {
  if (*this >= Top()) return Top();
  if (prefix >= net::PrefixType::PREFIX_ZHUOYUE) return {ResDef::NextQuality(quality), net::PrefixType::PREFIX_PUTONG};
  return {quality, static_cast<net::PrefixType>(static_cast<int>(prefix) + 1)};
}

// The table lists the grades from the lowest to the top one, each with the points to the next.
PetGrade PetGrade::ReachedWith(uint64_t points) const {
  PetGrade reached = *this;
  uint64_t needed = 0;
  for (const ResDef::PetComposeConfig& row : Table<ResDef::PetComposeConfig>()) {
    const PetGrade grade{row.Quality, static_cast<net::PrefixType>(row.Prefix)};
    if (grade < *this) continue;
    needed += row.QualityUpNeedScore;
    if (grade == Top() || needed > points) break;
    reached = grade.Next();
  }
  return reached;
}

}  // namespace TzGame
