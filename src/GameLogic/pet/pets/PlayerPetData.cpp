/*
 * Keeps a role's pets by gid, together with the gids of the two that fight, and answers questions
 * about them. The fighting pets stay in the same map and are told apart only by comparing gids.
 * Changes come in through UpdatePetData and SetFightPetGID, which raise one event on request, so a
 * caller can store several changes quietly and notify with the last.
 */
#include "GameLogic/pet/pets/PlayerPetData.h"

#include <algorithm>

#include "GameLogic/app/Tr.h"
#include "GameLogic/events/IPetUI.h"
#include "GameLogic/pet/fashion/PlayerFashionData.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/role/FuncOpenMgr.h"
#include "GameProto/texts/PetTexts.h"

namespace TzGame {

void PlayerPetData::UpdatePetData(const net::CSPetEntry& entry, Notify notify) {
  // Indexing creates the entry for a new gid, so adding and changing a pet take the same path.
  m_pets[entry.PetGID].UpdateInfo(entry);
  if (notify == Notify::Yes) IPetUI::UpdatePetData();
}

void PlayerPetData::SetFightPetGID(uint32_t firstGid, uint32_t secondGid, Notify notify) {
  m_firstFightPetGID = firstGid;
  m_secondFightPetGID = secondGid;
  if (notify == Notify::Yes) IPetUI::UpdatePetData();
}

uint32_t PlayerPetData::GetFightPetGID(net::PET_FIGHT_SLOT slot) const {
  // Any value other than the second slot answers for the first.
  return slot == net::PET_FIGHT_SLOT::PET_FIGHT_SECOND_SLOT ? m_secondFightPetGID : m_firstFightPetGID;
}

std::vector<PetInfo*> PlayerPetData::GetAllPetInfos(Fighting fighting) {
  std::vector<PetInfo*> pets;
  for (auto& [gid, pet] : m_pets) {
    // The pointers lead into m_pets and must not be kept beyond ClearPetMaps.
    if (fighting == Fighting::Included || !IsFighting(gid)) pets.push_back(&pet);
  }
  return pets;
}

uint32_t PlayerPetData::GetFightingPetPower() const {
  uint32_t power = 0;
  for (const uint32_t gid : {m_firstFightPetGID, m_secondFightPetGID}) {
    // An empty slot holds 0, which finds no pet and adds nothing.
    if (const PetInfo* pet = m_pets.Find(gid)) power += pet->PetFight();
  }
  return power;
}

bool PlayerPetData::CheckPetCanFight() const {
  using enum ResDef::FuncType;
  const auto isFree = [](uint32_t fightingGid, ResDef::FuncType function) {
    return fightingGid == 0 && FuncOpenMgr::Instance().CheckFuncOpen(function);
  };
  // One idle pet is enough, but it counts only if a slot is both empty and open.
  const bool hasIdle = std::ranges::any_of(m_pets, [this](const auto& entry) { return !IsFighting(entry.first); });
  return hasIdle &&
         (isFree(m_firstFightPetGID, FUNC_TYPE_PET_FIRST_POS) || isFree(m_secondFightPetGID, FUNC_TYPE_PET_SECOND_POS));
}

bool PlayerPetData::IsUnlockPetDecompose() const {
  return std::ranges::any_of(m_pets, [](const auto& entry) { return entry.second.IsMaxQualityAndPrefix(); });
}

void PlayerPetData::SortPetInfos(std::vector<PetInfo*>& pets) {
  std::ranges::stable_sort(pets, std::greater(), [](const PetInfo* pet) {
    // The fields are compared from left to right, larger first, so a rare pet of level 1 stands
    // before a common one of level 50. The id is negated to turn its order round: of ids 3 and 8,
    // -3 is larger and comes first. Full ties keep the order they came in.
    return std::tuple(pet->IsRarePet(), pet->IsVaried(), pet->Grade(), pet->PetLevel(), -int64_t{pet->PetID()});
  });
}

std::string PlayerPetData::GetPetPrefixName(net::PrefixType prefix) {
  switch (prefix) {
    case net::PrefixType::PREFIX_CHUSE: return Tr(TextDefine::ID_LABEL_PET_CHUSE);
    case net::PrefixType::PREFIX_YOUXIU: return Tr(TextDefine::ID_LABEL_PET_YOUXIU);
    case net::PrefixType::PREFIX_ZHUOYUE: return Tr(TextDefine::ID_LABEL_PET_ZHUOYUE);
    default: return Tr(TextDefine::ID_LABEL_PET_PUTONG);
  }
}

std::vector<const FashionInfo*> PlayerPetData::GetPetFashionInfos(uint32_t petGid) {
  const PetInfo* pet = FindOwnPet(petGid);
  if (pet == nullptr) return {};
  // The role needs no check here, since FindOwnPet gives null without one.
  auto fashions = CurrentRole()->FashionData().GetFashionInfosByFashionType(ResDef::FashionType::PetFashionType);
  std::erase_if(fashions, [pet](const FashionInfo* fashion) {
    // The two ids are compared by value even if one type is signed and the other is not, so a
    // negative subtype matches no pet.
    return !std::cmp_equal(fashion->FashionConfig().FashionSubType, pet->PetID()) || !fashion->IsListed();
  });
  return fashions;
}

const PetInfo* FindOwnPet(uint32_t petGid) {
  return CurrentRole() ? CurrentRole()->PetData().GetPetInfoByGID(petGid) : nullptr;
}

}  // namespace TzGame
