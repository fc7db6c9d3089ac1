// Makes an actor flash when it is hit, and fade.
#pragma once

#include "GameLogic/scene/actor/GameActor.h"

namespace TzGame {

class ShaderSelector;

class ImpactShaderEffect {
 public:
  void Init(GameActor* actor) { m_ownActor = actor; }
  // Null without an actor.
  ShaderSelector* GetShaderSelect() const;

  void SetHighLightOn(bool isOn);
  void SetAlpha(bool enableAlpha, float alphaVal);
  void RefreshHighLightEffect() const;
  void RefreshAlphaEffect() const;

  // They show from the next refresh on.
  Vector3 HighLightColor;
  float HighLightBias = -0.5f;

 private:
  Ref<GameActor> m_ownActor;
  bool m_highLightOn = false;
  bool m_enableAlpha = false;
  float m_alphaValue = 1;
};

}  // namespace TzGame
