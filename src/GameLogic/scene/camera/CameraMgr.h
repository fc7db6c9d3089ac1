// The battle's camera: its root follows the hero, and the camera below it shakes.
#pragma once

#include "Engine/Render/Camera.h"
#include "GameBase/camera/CameraSmooth.h"

namespace Engine {
class Animator;
}

namespace TzGame {

class GameActor;

enum class CameraShakeType { eOpenDoor = 1, eUnderAtk, eCritHit, eCritHit2, eCritHit3, eCritHit4 };

class CameraMgr {
 public:
  // Leaves the root switched off. Without one there is no camera, and all else does nothing.
  void Init(SceneObject* root);
  Camera* GetCamera() const { return m_cam; }

  void SetControllActor(GameActor* actor);
  void OnPlayerDestroy(const GameActor* player);
  // How far it may move to either side; with 0 it stays in the middle.
  void SetWidthLimit(float widthLimit) { m_widthLimit = std::max(widthLimit, 0.0f); }
  void UpdateCamera();

  void Shake(CameraShakeType type) const;
  static std::string GetShakeName(CameraShakeType type);

  void OnEnterBattle() const;
  void OnLeaveBattle() const;

 private:
  void FitScreen();

  Ref<SceneObject> m_go;
  Ref<Camera> m_cam;
  Ref<Engine::Animator> m_ani;
  Ref<Transform> m_followed;
  float m_widthLimit = 0;
  CameraSmooth m_smooth;
};

}  // namespace TzGame
