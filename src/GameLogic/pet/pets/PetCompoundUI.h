// Feeds other pets and spirit fruit to one pet, which rises to a higher grade with the points that they give.
#pragma once

#include "GameLogic/common/growth/FeedingWindow.h"
#include "GameLogic/pet/pets/PetGrade.h"
#include "GameLogic/ui/RecycledCells.h"
#include "UI/pet/PetFeeding.ui.h"

namespace TzGame {

class PetInfo;

// A pet or a stack of the bag, by its unique id.
struct PetFood {
  bool isPet = false;
  uint32_t gid = 0;
};

class PetCompoundBagItem : public PetCompoundBagItem_tpl {
 public:
  void Init(const PetFood& food, bool isSelected);
};

class PetCompoundUI : public PetCompoundUI_tpl {
 public:
  void Init(uint32_t petGid);

 private:
  void OnCreate() override;
  void Fill();
  // Called after every change of the choice.
  void ShowChoice();

  const PetInfo* MainPet() const;
  uint32_t Points() const;
  PetGrade ReachedGrade(const PetInfo& mainPet) const;

  void Tap(const PetFood& food);
  std::vector<uint32_t>& ChosenLike(const PetFood& food) { return food.isPet ? m_chosenPets : m_chosenItems; }
  void ChooseQualities(const std::vector<int>& qualities);
  void Feed();
  void OnFed(bool isSuccess);

  uint32_t m_petGid = 0;
  std::vector<uint32_t> m_chosenPets;
  std::vector<uint32_t> m_chosenItems;
  std::vector<uint32_t> m_offeredPets;
  RecycledCells<PetCompoundBagItem> m_foods;
};

}  // namespace TzGame
