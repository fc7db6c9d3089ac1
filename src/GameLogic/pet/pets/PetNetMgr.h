// The requests and pushes of pets.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/Singleton.h"
#include "GameProto/net/CSPetDataRes.h"

namespace TzGame {

class PetNetMgr : public Singleton<PetNetMgr> {
 public:
  void PetDataRes(const net::CSPetDataRes&) {}
  void PetDataReq() {}
};

}  // namespace TzGame
