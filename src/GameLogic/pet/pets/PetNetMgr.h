// The requests of pets. The list and single pets also come by themselves; the data centre hands them on.
#pragma once

#include <cstdint>
#include <span>

#include "GameLogic/pet/pets/PetInfo.h"
#include "GameProto/net/PET_FIGHT_SLOT.h"
#include "QorProtoBase/Singleton.h"

namespace net {
struct CSPetDataRes;
}

namespace TzGame {

class PetNetMgr : public Singleton<PetNetMgr> {
 public:
  void PetDataReq();
  // The whole list, whoever asked for it.
  void PetDataRes(const net::CSPetDataRes& list);

  void PetFightReq(uint32_t petGid, net::PET_FIGHT_SLOT slot);
  void PetRestReq(net::PET_FIGHT_SLOT slot);
  void PetResetReq(uint32_t petGid);
  void PetLvUpReq(uint32_t petGid);
  void PetLockReq(uint32_t petGid, bool isLocked);
  void PetPromotionReq(uint32_t petGid);
  // Feeds these pets, and whole stacks of the bag, to the main one.
  void PetComboundReq(std::span<const uint32_t> petGids, std::span<const uint32_t> itemGids, const PetInfo& mainPet);
};

}  // namespace TzGame
