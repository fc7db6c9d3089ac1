// The offices above the lowest, of which the next can be risen to for contribution.
#pragma once

#include "GameLogic/ui/Cells.h"
#include "UI/social/MenPaiWindows.ui.h"

namespace ResDef {
struct MenPaiOfficeConfig;
}

namespace TzGame {

class MenPaiUpOfficeUIItem : public MenPaiUpOfficeUIItem_tpl {
 public:
  void UpdataUI(const ResDef::MenPaiOfficeConfig* office);
};

class MenPaiUpOfficeUI : public MenPaiUpOfficeUI_tpl {
 public:
  ModalType GetModalType() const override { return ModalType::NormalHaveClose; }

 private:
  void OnCreate() override;
  void FillOffices();

  Cells<MenPaiUpOfficeUIItem> m_items;
};

}  // namespace TzGame
