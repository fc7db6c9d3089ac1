// Celebrates a pet's new grade: what it adds to the attributes, and the talents that came with it.
#pragma once

#include "GameLogic/common/FullWindow.h"
#include "GameProto/net/PET_QUALITY_UP_RET.h"
#include "UI/pet/PetFeeding.ui.h"

namespace TzGame {

class PetInfo;

class PetCompoundResultUI : public PetCompoundResultUI_tpl {
 public:
  void Init(const PetInfo* after, net::PET_QUALITY_UP_RET ret, const PetInfo* before);

 private:
  void OnCreate() override;
};

}  // namespace TzGame
