// Plays the effect of a suit of equipment again and again, and keeps its trails as wide as its wearer's size asks.
#pragma once

#include <vector>

#include "Engine/Scene/SceneObject.h"
#include "GameLogic/app/GameTimerMgr.h"

namespace Engine {
class Trail;
}

namespace TzGame {

// It rests while the effect is hidden, and gives the trails their widths back when it ends.
class SuitEffectReplay {
 public:
  SuitEffectReplay(Engine::SceneObject& effect, float intervalSeconds);
  SuitEffectReplay(const SuitEffectReplay&) = delete;
  SuitEffectReplay& operator=(const SuitEffectReplay&) = delete;
  ~SuitEffectReplay();

 private:
  struct TrailRendererData {
    Ref<Engine::Trail> Comp;
    float OriginalWidth;
  };

  void Update();
  void ScaleTrails(float scale) const;

  Ref<Engine::SceneObject> m_effect;
  std::vector<TrailRendererData> m_trails;
  GameTimer m_timer;
  float m_intervalSeconds;
  float m_lastRefreshTime;
};

}  // namespace TzGame
