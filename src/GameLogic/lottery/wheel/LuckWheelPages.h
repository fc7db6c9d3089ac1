// The other two wheels, which differ in their templates.
#pragma once

#include "UI/lottery/LuckWheel.ui.h"

namespace TzGame {

class DarenWheelPanel : public DarenWheelPanel_tpl {};

class ChargeWheelPanel : public ChargeWheelPanel_tpl {
  void RefreshOther() override;
};

}  // namespace TzGame
