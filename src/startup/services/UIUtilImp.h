// The interface service over the gradient effect and the buttons' sound widget.
#pragma once

#include "GameBase/services/DUIUitl.h"

namespace TzGame {

class UIUtilImp : public IUIUtil {
 public:
  void SetGradientColor(UiRect* rectTran, const GradientColors& gradient) override;
  // The effect stays attached, with its settings.
  void DisableGradientColor(UiRect* rectTran) override;
  void RegEngineUIClickSound(std::function<void(int soundType)> onClick) override;
};

}  // namespace TzGame
