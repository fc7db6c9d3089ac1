// One pet of a role.
// Not built yet: it holds the server's entry; fighting and costumes answer false and 0.
#pragma once

#include "GameProto/net/CSPetEntry.h"
#include "GameProto/net/PrefixType.h"

namespace TzGame {

class PetInfo {
 public:
  static bool IsFighting(uint32_t /*petGid*/) { return false; }

  void UpdateInfo(const net::CSPetEntry& entry) { m_entry = entry; }

  uint32_t PetGID() const { return m_entry.PetGID; }
  uint32_t PetID() const { return m_entry.PetID; }
  uint32_t PetQuality() const { return m_entry.Quality; }
  net::PrefixType PetPrefix() const { return static_cast<net::PrefixType>(m_entry.Prefix); }
  uint32_t PetLevel() const { return m_entry.Level; }
  uint32_t PetFight() const { return m_entry.Fight; }
  uint32_t PromotionStarLv() const { return m_entry.PromotionStarLv; }
  bool IsVaried() const { return m_entry.IsVaried != 0; }
  uint32_t GetWearingFationID() const { return 0; }
  bool IsLocked() const { return false; }
  uint32_t PromotionLevel() const { return 0; }

 private:
  net::CSPetEntry m_entry;
};

}  // namespace TzGame
