// In hell's pause window: what the five elements' skills activate, and which of it the hero has reached.
#pragma once

#include <span>

#include "GameLogic/ui/Cells.h"
#include "UI/level/HellPages.ui.h"

namespace TzGame {

class FiveElemActivePage : public FiveElemActivePage_tpl {
 public:
  void Init(std::span<const uint32_t> learnedSkills);

 private:
  Cells<FiveElemActivePageItem_tpl> m_activePageItems;
};

}  // namespace TzGame
