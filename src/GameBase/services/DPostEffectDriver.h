// Tells the game logic when an effect asks for a copy of the screen.
#pragma once

#include <functional>
#include <utility>

#include "GameBase/services/BaseClsTemplate.h"

namespace TzGame {

class IPostEffectDriver {
 public:
  virtual ~IPostEffectDriver() = default;

  virtual void AddGrapScreenReqHandle(std::function<void(int frame)> requestGrapScreen) = 0;
};

class DPostEffectDriver : public BaseClsTemplate<IPostEffectDriver> {
 public:
  static void AddGrapScreenReqHandle(std::function<void(int frame)> requestGrapScreen) {
    if (m_imp) m_imp->AddGrapScreenReqHandle(std::move(requestGrapScreen));
  }
};

}  // namespace TzGame
