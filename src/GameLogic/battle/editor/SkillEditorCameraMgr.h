// The skill editor's camera, which orbits the actor that is steered. It also opens the window that turns it.
#pragma once

#include "GameBase/camera/CameraFollowAgent.h"
#include "GameLogic/app/BaseLogicSys.h"

namespace TzGame {

class GameActor;

class SkillEditorCameraMgr : public BaseLogicSys<SkillEditorCameraMgr> {
 public:
  bool OnInit() override;
  void OnLateUpdate() override;

  // Null outside the skill editor.
  Camera* CurrCamera() const { return m_camera; }
  // In pixels, right and up. Both do nothing while there is no actor.
  void ProcessCameraDrag(Vector2 drag);
  // In metres towards the actor.
  void ProcessZoom(float delta);

 private:
  void InitCamera(const std::string& resPath);
  void OnActorCreate(GameActor& actor);

  Ref<Camera> m_camera;
  Ref<GameActor> m_followActor;
  CameraFollowAgent m_follow;
};

}  // namespace TzGame
