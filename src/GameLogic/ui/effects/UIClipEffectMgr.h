// Keeps the renderers of effects clipped to the masks above them while the effects move, appear and disappear.
#pragma once

#include <map>

#include "GameLogic/app/GameTimerMgr.h"
#include "GameLogic/ui/effects/EffectClipping.h"

namespace TzGame {

class UIClipEffectMgr : public Singleton<UIClipEffectMgr> {
 public:
  UIClipEffectMgr() { StartTimer(); }

  // Takes the masks and the active renderers that the effect has now, and names it by its instance id.
  void CheckClipEffect(SceneObject* effect);
  void RmvScrollRect(const SceneObject* effect);

  void StartTimer();
  void StopTimer() { GameTimerMgr::Instance().DestroyTimer(m_timer); }

 private:
  struct ClippedEffect {
    Ref<SceneObject> object;
    std::vector<Ref<UiRect>> masks;
    std::vector<Ref<Renderer>> renderers;
    Vector4 lastClipRect = {};
    Vector3 lastPosition = {};
    bool wasActive = false;
    bool isNew = true;
  };

  void UpdateTime();
  static void DoClipEffect(ClippedEffect& effect);

  std::map<int, ClippedEffect> m_effects;  // by instance id
  float m_lastCheckTime = 0;
  GameTimer m_timer;
};

}  // namespace TzGame
