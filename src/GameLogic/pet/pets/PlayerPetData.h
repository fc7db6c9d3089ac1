// The state of pets.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include <cstdint>

namespace net {
struct CSPetEntry;
}  // namespace net

namespace TzGame {

class PlayerPetData {
 public:
  enum class Notify { No, Yes };

  void UpdatePetData(const net::CSPetEntry&, Notify) {}
  void SetFightPetGID(uint32_t /*firstGid*/, uint32_t /*secondGid*/, Notify) {}
  void ClearPetMaps() {}
  bool CheckPetCanFight() const { return false; }
};

}  // namespace TzGame
