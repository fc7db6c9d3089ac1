// Animates a rectangle from its template, which is what effects made of pictures consist of:
//
//   rays fill img=rays +UIMotion seconds=24 loop=Restart turn=360
#pragma once

#include "Engine/Ui/UiRect.h"
#include "GameBase/EngineNames.h"
#include "QorProtoBase/NamedEnum.h"

namespace TzGame {

NAMED_ENUM(MotionLoop, int, Once, Restart, PingPong);

// It runs on game time, and starts anew whenever it is enabled.
class UIMotion : public UiComponent {
 public:
  static constexpr std::string_view kTypeName = "UIMotion";

  void Advance(float seconds);

  void ListFields(Fields& fields) override;
  void OnEnabled() override;
  void OnUpdate() override;
  // A motion that plays once is left at its end.
  void OnDisabled() override;

 private:
  static constexpr Vector2 kUnchanged{1, 1};
  static constexpr Vector2 kMiddle{0.5f, 0.5f};

  float Share() const;
  void Pose(float share);

  float m_seconds = 1;  // of one pass
  float m_delaySeconds = 0;
  MotionLoop m_loop = MotionLoop::Once;
  float m_turn = 0;  // degrees, clockwise, about the middle
  Vector2 m_move;    // y up
  // At the start and at the end.
  Vector2 m_scale = kUnchanged;
  Vector2 m_alpha = kUnchanged;

  float m_elapsed = 0;
  float m_posedShare = 0;
};

}  // namespace TzGame
