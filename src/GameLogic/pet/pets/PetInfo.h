// One pet of the role.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include <cstdint>

namespace TzGame {

class PetInfo {
 public:
  static bool IsFighting(uint32_t /*petGid*/) { return false; }

  uint32_t PetGID() const { return 0; }
  uint32_t PetID() const { return 0; }
  uint32_t PetQuality() const { return 0; }
  uint32_t PetLevel() const { return 0; }
  uint32_t PromotionStarLv() const { return 0; }
  bool IsVaried() const { return false; }
  uint32_t GetWearingFationID() const { return 0; }
};

}  // namespace TzGame
