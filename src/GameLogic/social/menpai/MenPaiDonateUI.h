// Gives money for contribution.
#pragma once

#include "UI/social/MenPaiWindows.ui.h"

namespace ResDef {
struct MenPaiDonateConfig;
}

namespace TzGame {

// One offer; it keeps no state of its own, so a refill needs only the config.
class MenPaiDonateUIItem : public MenPaiDonateUIItem_tpl {
 public:
  void UpdateUI(const ResDef::MenPaiDonateConfig& donation);
};

class MenPaiDonateUI : public MenPaiDonateUI_tpl {
 public:
  ModalType GetModalType() const override { return ModalType::NormalHaveClose; }

 private:
  void OnCreate() override;
  // Rows without an offer in the table are hidden.
  void FillDonations();
};

}  // namespace TzGame
