// The row of pets, mounts or treasures of which one is chosen. When they don't fit, arrows page through them and carry
// the red points of those out of sight.
#pragma once

#include "GameLogic/ui/Cells.h"
#include "GameProto/ResDef/ColorQuality.h"
#include "UI/common/GrowthPieces.ui.h"

namespace TzGame {

struct UnitLook {
  uint32_t id = 0;
  std::string icon = {};
  ResDef::ColorQuality quality{};
  std::string corner = {};  // "Lv.12"
  bool isLocked = false;
  bool isFighting = false;
  bool isRed = false;
  std::string fightingWord = {};  // where the template's "出战" does not fit
};

class UnitCell : public UnitCell_tpl {
 public:
  void Fill(const UnitLook& unit, bool isSelected);
};

class UnitStrip : public UnitStrip_tpl {
 public:
  // The choice stays with its unit, wherever that stands now; if it is gone, the first is chosen.
  void Fill(std::vector<UnitLook> units);
  // 0 while there is none.
  uint32_t Selected() const { return m_selectedId; }
  // It is chosen at the next Fill, if it is there.
  void Choose(uint32_t id) { m_selectedId = id; }

  // The player has tapped a unit.
  Delegate<void(uint32_t id)> onSelect;

 private:
  void OnCreate() override;
  void Redraw();
  // The distance from one unit to the next.
  float Pitch() const;
  // A unit's marks stick out of it so far. A turned page begins with those of its first.
  float MarkMargin() const;
  // A unit counts from when half of it is in sight at the left.
  int FirstInSight() const;
  void TurnPage(int direction);
  void ShowArrowReds();

  std::vector<UnitLook> m_units;
  uint32_t m_selectedId = 0;
  Cells<UnitCell> m_cells;
};

}  // namespace TzGame
