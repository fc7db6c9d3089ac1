// The costumes of one pet: to look at, activate, wear and raise. Each strengthens all pets of the role.
#pragma once

#include "GameLogic/common/growth/GrowthWindow.h"
#include "UI/pet/PetIllusion.ui.h"

namespace TzGame {

class FashionInfo;

class PetIllusionUI : public PetIllusionUI_tpl {
 public:
  void Init(uint32_t petGid);

 private:
  void OnCreate() override;
  std::vector<UnitLook> ListUnits() override;
  void ShowUnit(uint32_t fashionId) override;
  void ShowCostOf(const FashionInfo& fashion);
  void WearOrTakeOff() const;

  uint32_t m_petGid = 0;
};

}  // namespace TzGame
