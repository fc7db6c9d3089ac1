// The stick: it springs to where a finger or the mouse comes down in its area. Without one, keys and game pad steer.
#pragma once

#include "Engine/Ui/PointerHandler.h"
#include "GameLogic/battle/input/InPutSys.h"
#include "UI/battle/TouchMove.ui.h"

namespace TzGame {

class TouchMove : public TouchMove_tpl, public IUICtrlMove {
 public:
  std::optional<Vector2> TryGetMoveDir() const override;
  // Lets go of the finger, which has to come down anew.
  void BreakMove();

 private:
  void OnCreate() override;
  void OnUpdate() override;
  void OnDestroy() override;

  // A finger may rest on the stick's place already while a window that loads or waits still covers it.
  void TakeRestingFinger();
  void OnPointDown(const Engine::PointerEvent& event);
  void OnPointUp(const Engine::PointerEvent& event);
  // None while no finger holds the stick, and when that finger has vanished.
  std::optional<Vector2> FingerPosition() const;
  // In the area's units, from where the finger came down.
  Vector2 OffsetOf(Vector2 screenPoint) const { return transform()->ScreenToLocal(screenPoint) - m_centre; }

  bool m_hasStarted = false;
  std::optional<int> m_fingerId;
  Vector2 m_centre;
  Vector2 m_restPosition;
  float m_restAlpha = 1;
};

}  // namespace TzGame
