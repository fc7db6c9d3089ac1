// Shows its children one after another, as the sign of a voice message that is playing does.
#pragma once

#include "GameLogic/app/GameTimerTick.h"
#include "GameLogic/ui/UIWindowWidget.h"

namespace TzGame {

class XUISpriteSwitchLoop : public UIWindowWidget {
 public:
  // The loop runs while this is set; otherwise the last child shows.
  bool state = false;

 private:
  static constexpr float kSecondsPerChild = 0.15f;

  void OnCreate() override { Rest(); }
  void OnUpdate() override { state ? m_ticker.OnUpdate() : Rest(); }
  void Rest();
  void SwitchSprite();
  void ShowOnly(size_t index);

  GameTimerTick m_ticker{kSecondsPerChild, [this] { SwitchSprite(); }};
  size_t m_nextIndex = 0;
};

}  // namespace TzGame
