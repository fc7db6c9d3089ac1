// The sects to choose from, for a role without one.
#pragma once

#include "GameLogic/ui/Cells.h"
#include "UI/social/MenPaiPage.ui.h"

namespace ResDef {
struct MenPaiBaseConfig;
}

namespace TzGame {

class MenPaiJoinUIItem : public MenPaiJoinUIItem_tpl {
 public:
  void InitItem(const ResDef::MenPaiBaseConfig& sect);

 private:
  void UpdateOffice(uint32_t menPaiId);
};

class MenPaiJoinUI : public MenPaiJoinUI_tpl {
 private:
  void OnCreate() override;
  void Fill();

  Cells<MenPaiJoinUIItem> m_rows;
};

}  // namespace TzGame
