// Raises a pet of the top grade beyond it: levels within a star, and then the next star with its skill.
#pragma once

#include "GameLogic/common/FullWindow.h"
#include "GameLogic/pet/pets/PetInfo.h"
#include "GameLogic/ui/Cells.h"
#include "UI/pet/PetPromotion.ui.h"

namespace ResDef {
struct PetPromotionConfig;
struct PetPromotionSkillConfig;
}  // namespace ResDef

namespace TzGame {

// What a later star brings.
class SkillDescItem : public SkillDescItem_tpl {
 public:
  void Refresh(const ResDef::PetPromotionSkillConfig& skill, const PetInfo& pet);
};

class PetPromotionUI : public PetPromotionUI_tpl {
 public:
  void Init(uint32_t petGid);

 private:
  void OnCreate() override;
  // When the pet has gone, the window keeps what it shows.
  void Fill();
  void FillStars();
  void FillSkills();
  void FillCost();

  // The first level is stored as 0 until the pet has been promoted.
  uint32_t Level() const { return std::max(m_pet.PromotionLevel(), 1U); }
  const ResDef::PetPromotionConfig* NextStep() const;
  std::string Goal() const;

  PetInfo m_pet;
  Cells<SkillDescItem> m_skills;
};

}  // namespace TzGame
