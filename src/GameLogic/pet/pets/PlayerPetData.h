// The pets of a role, the own one or another player's.
// Not built yet: it keeps and lists them, but tells nobody of a change and offers no pet to fight.
#pragma once

#include <string>
#include <vector>

#include "GameLogic/pet/pets/PetInfo.h"
#include "QorProtoBase/OrderedMap.h"

namespace TzGame {

class PlayerPetData {
 public:
  enum class Notify { No, Yes };
  enum class Fighting { LeftOut, Included };

  void UpdatePetData(const net::CSPetEntry& entry, Notify) { m_pets[entry.PetGID].UpdateInfo(entry); }
  void SetFightPetGID(uint32_t firstGid, uint32_t secondGid, Notify);
  void ClearPetMaps() { m_pets.Clear(); }
  bool CheckPetCanFight() const { return false; }

  bool IsFighting(uint32_t petGid) const { return petGid == m_firstFightPetGID || petGid == m_secondFightPetGID; }
  std::vector<PetInfo*> GetAllPetInfos(Fighting fighting);
  uint32_t GetFightingPetPower() const;
  // The most precious first.
  static void SortPetInfos(std::vector<PetInfo*>& pets);
  static std::string GetPetPrefixName(net::PrefixType prefix);
  bool IsUnlockPetDecompose() const { return false; }
  const PetInfo* GetPetInfoByGID(uint32_t petGid) const { return m_pets.Find(petGid); }

 private:
  uint32_t m_firstFightPetGID = 0;
  uint32_t m_secondFightPetGID = 0;
  OrderedMap<uint32_t, PetInfo> m_pets;
};

}  // namespace TzGame
