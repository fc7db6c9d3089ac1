// The page of successive charges, with a tab for each tier; for the welfare centre and for festivals. A page is a copy
// with a banner of its own, `page LianXuChargeUI =LianXuChargePage base=LianXuChargePage`.
#pragma once

#include "GameLogic/ui/Cells.h"
#include "GameLogic/ui/SwitchTabItem.h"
#include "GameLogic/welfare/successive/LianXuChargeData.h"
#include "UI/welfare/LianXuChargePage.ui.h"

namespace TzGame {

enum class ChargeAward : uint8_t { Total, Daily };

struct LianXuChargeKind {
  const LianXuChargeData& charges;
  Delegate<void(ChargeAward award, int day, int tier)> take;
  EventId changed;
};

class LianXuChargePage : public LianXuChargePage_tpl {
 protected:
  // Once, in OnCreate.
  void Follow(const LianXuChargeKind& kind);

 private:
  void Fill(const LianXuChargeKind& kind);

  Cells<SheetTab> m_tabs;
  int m_tier = 0;
};

}  // namespace TzGame
