// Everything about one pet, and all that can be done with it. For another player's pet it only shows.
#pragma once

#include "GameLogic/pet/pets/PetAttributes.h"
#include "GameLogic/pet/pets/PetInfo.h"
#include "GameLogic/ui/Cells.h"
#include "UI/pet/Pets.ui.h"

namespace TzGame {

class PetAttrLine : public PetAttrLine_tpl {
 public:
  void Fill(const PetAttribute& attribute);
};

class PetTalentLine : public PetTalentLine_tpl {
 public:
  // Known at the pet's grade, or only at a later one.
  void Fill(uint32_t talentId, bool isKnown);
};

class PetTipUI : public PetTipUI_tpl {
 public:
  ModalType GetModalType() const override { return ModalType::NormalHaveClose; }

  void Init(uint32_t petGid);
  void InitOther(const PetInfo* pet);

 private:
  void OnCreate() override;
  // When the pet has gone, the window keeps what it shows.
  void Fill();
  void FillTop();
  void FillGrowth();
  void FillTalents();
  void FillCost();

  void AskToReset();
  void FightOrRest();
  void LevelUp();
  void OpenFeeding() const;
  void OpenPromotion() const;
  void OpenIllusion() const;

  PetInfo m_pet;
  PetOwner m_owner = PetOwner::CurrentRole;
  Cells<PetAttrLine> m_attributes;
  Cells<PetTalentLine> m_talents;
};

}  // namespace TzGame
