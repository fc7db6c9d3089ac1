// The pets of a role, the own one or another player's, and which two of them fight.
#pragma once

#include <string>
#include <vector>

#include "GameLogic/pet/pets/PetInfo.h"
#include "GameProto/net/PET_FIGHT_SLOT.h"
#include "QorProtoBase/OrderedMap.h"

namespace TzGame {

class FashionInfo;

class PlayerPetData {
 public:
  // Whether IPetUI::UpdatePetData is raised.
  enum class Notify { No, Yes };
  enum class Fighting { LeftOut, Included };

  // Adds the pet, or changes the one of that id.
  void UpdatePetData(const net::CSPetEntry& entry, Notify notify);
  void SetFightPetGID(uint32_t firstGid, uint32_t secondGid, Notify notify);
  void ClearPetMaps() { m_pets.Clear(); }

  const PetInfo* GetPetInfoByGID(uint32_t petGid) const { return m_pets.Find(petGid); }
  // 0 while the slot is empty.
  uint32_t GetFightPetGID(net::PET_FIGHT_SLOT slot) const;
  // True for 0 while a slot is empty.
  bool IsFighting(uint32_t petGid) const { return petGid == m_firstFightPetGID || petGid == m_secondFightPetGID; }
  size_t GetPetCnt() const { return m_pets.size(); }
  std::vector<PetInfo*> GetAllPetInfos(Fighting fighting);
  uint32_t GetFightingPetPower() const;
  // An idle pet could take an empty slot that is open.
  bool CheckPetCanFight() const;
  // Some pet has reached the top grade.
  bool IsUnlockPetDecompose() const;

  // The most precious first.
  static void SortPetInfos(std::vector<PetInfo*>& pets);
  static std::string GetPetPrefixName(net::PrefixType prefix);
  // The costumes to show for a pet of the current role.
  static std::vector<const FashionInfo*> GetPetFashionInfos(uint32_t petGid);

 private:
  uint32_t m_firstFightPetGID = 0;
  uint32_t m_secondFightPetGID = 0;
  OrderedMap<uint32_t, PetInfo> m_pets;
};

// The current role's pet of that id, or null; also while no role is logged in.
const PetInfo* FindOwnPet(uint32_t petGid);

}  // namespace TzGame
