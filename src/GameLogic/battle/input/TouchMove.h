// The stick: it springs to where a finger or the mouse comes down in its area. Without one, keys and game pad steer.
#pragma once

#include "Engine/Ui/PointerHandler.h"
#include "GameLogic/battle/input/InPutSys.h"
#include "UI/battle/TouchMove.ui.h"

namespace TzGame {

class TouchMove : public TouchMove_tpl, public IUICtrlMove {
 public:
  std::optional<Vector2> TryGetMoveDir() const override;
  // For a window that covers it: the finger steers again once the stick is free, if it still rests there.
  void BreakMove();

 private:
  void OnCreate() override;
  void OnUpdate() override;
  void OnDestroy() override;

  // A finger may rest on the stick's place while a window covers it.
  void TakeRestingFinger();
  void LetGo();
  void OnPointDown(const Engine::PointerEvent& event);
  void OnPointUp(const Engine::PointerEvent& event);
  // None while no finger holds the stick, and when that finger has vanished.
  std::optional<Vector2> FingerPosition() const;
  // In the area's units, from where the finger came down.
  Vector2 OffsetOf(Vector2 screenPoint) const { return transform()->ScreenToLocal(screenPoint) - m_centre; }

  bool m_wasCovered = true;  // by the window that loads
  std::optional<int> m_fingerId;
  Vector2 m_centre;
  Vector2 m_restPosition;
  float m_restAlpha = 1;
};

}  // namespace TzGame
