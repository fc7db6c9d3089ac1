// The pages of the festival's window. Each is a page of the welfare centre, on messages of its own and in the
// festival's skin.
#pragma once

#include "UI/festival/Holiday.ui.h"

namespace TzGame {

class HolidayTotalChargGiftUI : public HolidayTotalChargGiftUI_tpl {
  void OnCreate() override;
};

class HolidayLimitConsumeUI : public HolidayLimitConsumeUI_tpl {
  void OnCreate() override;
};

class HolidayLianXuChargeUI : public HolidayLianXuChargeUI_tpl {
  void OnCreate() override;
};

class HolidayLevelLimitGiftUI : public HolidayLevelLimitGiftUI_tpl {
  void OnCreate() override;
};

class HolidayCollectWordsUI : public HolidayCollectWordsUI_tpl {
  void OnCreate() override;
};

}  // namespace TzGame
