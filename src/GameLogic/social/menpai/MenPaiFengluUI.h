// The daily salary of the role's office.
#pragma once

#include "UI/social/MenPaiWindows.ui.h"

namespace ResDef {
struct BootyConfig;
}

namespace TzGame {

class MenPaiFengluUIItem : public MenPaiFengluUIItem_tpl {
 public:
  void Fill(const ResDef::BootyConfig& reward);
};

class MenPaiFengluUI : public MenPaiFengluUI_tpl {
 public:
  ModalType GetModalType() const override { return ModalType::NormalHaveClose; }

 private:
  void OnCreate() override;
  void Fill();
};

}  // namespace TzGame
