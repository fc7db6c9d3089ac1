// The page of the mount's skills: what it has learned, then the places that are free, then those that a level opens.
#pragma once

#include "GameLogic/ui/Cells.h"
#include "UI/companion/Horse.ui.h"

namespace net {
struct CSHorseSkillEntry;
}

namespace TzGame {

class HorseSkillRow : public HorseSkillRow_tpl {
 public:
  void UpdateSkill(const net::CSHorseSkillEntry& learned);
  // `place` counts from 0.
  void UpdateEmptyPlace(uint32_t place);
};

class HorseMainUISkillPage : public HorseMainUISkillPage_tpl {
  void OnCreate() override;
  void UpdateHorseSkill();

  Cells<HorseSkillRow> m_places;
};

}  // namespace TzGame
