// The home of the dragon soul: the dragon between its five slots, above the pages of its level, its bag and its skills.
#pragma once

#include "GameLogic/common/FullWindow.h"
#include "GameLogic/ui/effects/EffectSlot.h"
#include "UI/equip/LongHun.ui.h"

namespace TzGame {

class LongHunInfo;

enum class LongHunUITabType { TYPE_BASE, TYPE_BAG, TYPE_SKILL };

class LongHunUIEquipItem : public LongHunUIEquipItem_tpl {
 public:
  void UpdateItem(const LongHunInfo& piece);
};

class LongHunUI : public LongHunUI_tpl {
 public:
  void Init() { Pages().SwichPage(LongHunUITabType::TYPE_BASE); }

 private:
  void OnCreate() override;
  void CreateTabs();
  void Fill();
  void FillDragon();

  EffectSlot m_aura;
};

}  // namespace TzGame
