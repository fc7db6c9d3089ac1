// The page of formations: what each wants, what it gives, and the spirits that stand in it.
#pragma once

#include "GameLogic/ui/Cells.h"
#include "UI/companion/SpiritUI.ui.h"

namespace ResDef {
struct SpiritFormatConfig;
}

namespace TzGame {

class SpiritFormatCondiItem : public SpiritFormatCondiItem_tpl {
 public:
  // 0 is an empty place.
  void Refresh(const ResDef::SpiritFormatConfig& formation, uint32_t spiritId);
};

class SpiritFormatItem : public SpiritFormatItem_tpl {
 public:
  void Refresh(const ResDef::SpiritFormatConfig& formation);

 private:
  Cells<SpiritFormatCondiItem> m_places;
};

class SpiritFormatPageUI : public SpiritFormatPageUI_tpl {
 private:
  void OnPageShowed(int, int) override { Fill(); }
  void RefreshCurrentChildPage() override { Fill(); }
  void Fill();

  Cells<SpiritFormatItem> m_formations;
};

}  // namespace TzGame
