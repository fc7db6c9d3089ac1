// Gradient colours of interface elements, and the hook through which buttons play their click sound.
#pragma once

#include <functional>
#include <utility>

#include "Engine/Math/Color.h"
#include "GameBase/EngineNames.h"
#include "GameBase/services/BaseClsTemplate.h"

namespace Engine {
class UiRect;
}

namespace TzGame {

struct GradientColors {
  Color colorTop;
  Color colorBottom;
  Color colorLeft;
  Color colorRight;
  bool splitTextGradient = false;  // each character gets the whole gradient
  float gradientOffsetVertical = 0;
  float gradientOffsetHorizontal = 0;
};

class IUIUtil {
 public:
  virtual ~IUIUtil() = default;

  virtual void SetGradientColor(UiRect* rectTran, const GradientColors& gradient) = 0;
  virtual void DisableGradientColor(UiRect* rectTran) = 0;
  // The handler gets the sound type of every button that is clicked.
  virtual void RegEngineUIClickSound(std::function<void(int soundType)> onClick) = 0;
};

class DUIUitl : public BaseClsTemplate<IUIUtil> {
 public:
  static void SetGradientColor(UiRect* rectTran, const GradientColors& gradient) {
    if (m_imp) m_imp->SetGradientColor(rectTran, gradient);
  }
  static void DisableGradientColor(UiRect* rectTran) {
    if (m_imp) m_imp->DisableGradientColor(rectTran);
  }
  static void RegEngineUIClickSound(std::function<void(int soundType)> onClick) {
    if (m_imp) m_imp->RegEngineUIClickSound(std::move(onClick));
  }
};

}  // namespace TzGame
