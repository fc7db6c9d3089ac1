// The base of a growth system's window: the chosen unit on its pedestal, the strip of all, and pages about the chosen
// one. Its template is a copy, `window FaBaoUI =GrowthWindow base=GrowthWindow`; common/README.md has a whole example.
#pragma once

#include "GameLogic/common/growth/GrowthUnit.h"
#include "GameLogic/common/growth/ModelView.h"
#include "GameLogic/common/growth/UnitStrip.h"

namespace TzGame {

// With the icon and the quality of an item, which is mostly the one that activates it.
UnitLook LookOfUnit(const GrowthUnit& unit, uint32_t itemId, bool isRed);

class GrowthWindow : public GrowthWindow_tpl {
 public:
  void ScriptGenerator(SceneObject& root) override;

 protected:
  // Shows all now, and again after that event and after each change of the role's bag, purse or level.
  void Follow(EventId dataChanged) { Follow(dataChanged, dataChanged); }
  void Follow(EventId dataChanged, EventId otherDataChanged);
  // That event tells of the chosen unit, and whoever raises it chooses another.
  void ShareChoice(const Event<uint32_t>& chosen);
  // Leaves the strip and the pedestal to a page that needs the whole screen.
  void ShowStage(bool isShown);

  // For ShowUnit. An empty rank has no badge.
  void ShowName(const std::string& name, const std::string& rank = {});
  void ShowFight(int64_t fightValue);
  ModelView& Model() const { return m_itemStand.m_itemModel.as<ModelView>(); }

  virtual std::vector<UnitLook> ListUnits() = 0;
  // Model, name, fight value and the tabs' red points.
  virtual void ShowUnit(uint32_t id) = 0;

 private:
  void Refresh();
};

}  // namespace TzGame
