// Polls the player's controls in every frame: steers the hero as the camera sees it, and answers the function keys.
#pragma once

#include <optional>

#include "Engine/Math/Vector.h"
#include "GameLogic/app/BaseLogicSys.h"

namespace TzGame {

class IUICtrlMove {
 public:
  // Right and up on the screen, of any length; none while the player does not steer.
  virtual std::optional<Engine::Vector2> TryGetMoveDir() const = 0;

 protected:
  ~IUICtrlMove() = default;
};

class InPutSys : public BaseLogicSys<InPutSys> {
 public:
  void OnUpdate() override;

  // A control that goes away must take itself out.
  const IUICtrlMove* MoveCtrlUI() const { return m_moveCtrlUI; }
  void SetMoveCtrlUI(const IUICtrlMove* control) { m_moveCtrlUI = control; }
  static void HeroStopManualMove();

 private:
  void UpdateManualMove() const;
  static void StartMoveToScreenDir(Engine::Vector2 drag);
  static void ProccessSysInput();

  const IUICtrlMove* m_moveCtrlUI = nullptr;
};

}  // namespace TzGame
