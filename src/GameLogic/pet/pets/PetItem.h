// The cell of one pet, wherever pets are shown. It binds no tap by itself.
//
//   m_itemPet->Init(pet);
#pragma once

#include "UI/common/Items.ui.h"

namespace TzGame {

class PetInfo;

// What a cell shows beside the pet's picture, frame and level.
enum class PetMarks { None, Prefix, Fighting, PrefixAndFighting };

class PetItem : public PetItem_tpl {
 public:
  // Null hides the cell.
  void Init(const PetInfo* pet, PetMarks marks = PetMarks::Prefix);
};

}  // namespace TzGame
