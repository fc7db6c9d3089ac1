/*
 * Loads one camera for the skill editor and lets a follow agent orbit it around the steered actor.
 * OnInit() sets the camera up, listens for new actors and opens the touch window, whose drags and
 * wheel turns come back through ProcessCameraDrag() and ProcessZoom(). The actor arrives later
 * through OnActorCreate(); until then input and the late update have no effect.
 */
#include "GameLogic/battle/editor/SkillEditorCameraMgr.h"

#include "Engine/Scene/SceneObject.h"
#include "GameBase/services/DResources.h"
#include "GameLogic/app/DLogger.h"
#include "GameLogic/app/GameLayer.h"
#include "GameLogic/battle/editor/SkillEditorTouchCtrlUI.h"
#include "GameLogic/scene/actor/ActorManager.h"
#include "GameLogic/ui/UISys.h"

namespace TzGame {
namespace {

// A drag of 100 pixels to the right asks for 40 degrees, and one of 100 pixels up for 24.
constexpr Vector2 kOrbitDegreesPerPixel{0.4f, 0.24f};

}  // namespace

bool SkillEditorCameraMgr::OnInit() {
  InitCamera("Camera/SkillEditorCamera");
  ActorManager::Instance().OnActorCreate += Bind<&SkillEditorCameraMgr::OnActorCreate>(this);
  UISys::Mgr().ShowWindow<SkillEditorTouchCtrlUI>();
  return true;
}

void SkillEditorCameraMgr::InitCamera(const std::string& resPath) {
  SceneObject* object = DResources::AllocObject(resPath, nullptr);
  if (!object) return DLogger::Fatal("load camera path failed: {0}", resPath);
  // The camera is loaded only once, in OnInit(), so it has to survive a change of scene.
  object->KeepAcrossScenes();
  m_camera = object->Get<Camera>();

  m_follow.SetCamera(&object->GetTransform(), m_camera);
  m_follow.m_keepsDistance = true;
  m_follow.m_desiredDistance = 5;
  m_follow.m_distanceMin = 2.8f;
  m_follow.m_distanceMax = 30;
  m_follow.m_mouseSmoothingFactor = 0.02f;
  m_follow.m_mouseYMin = -30;
  m_follow.m_mouseYMax = 60;
  m_follow.m_height = 1.5f;
  m_follow.m_camBottomDistance = 0.5f;
  m_follow.m_cameraColliderLayer = Layers::Mask(GameLayer::WalkerLayer());
  m_follow.ResetFollow();
}

void SkillEditorCameraMgr::OnActorCreate(GameActor& actor) {
  // Other actors leave the camera where it is; a steered actor created later takes over as the
  // target.
  if (!actor.IsCtrlActor) return;
  m_followActor = actor;
  m_follow.SetFollowActor(actor.ModelTrans());
}

void SkillEditorCameraMgr::OnLateUpdate() {
  if (!m_followActor) return;
  ProcessCameraDrag({});  // The angles ease only with input, and would stop short after a drag.
  m_follow.FollowUpdate();
}

void SkillEditorCameraMgr::ProcessCameraDrag(Vector2 drag) {
  if (!m_followActor) return;
  // The third value is the zoom, which a drag leaves at 0; ProcessZoom() passes that one alone.
  m_follow.HandleInput(drag.x * kOrbitDegreesPerPixel.x, drag.y * kOrbitDegreesPerPixel.y, 0, /*smooth=*/true);
}

void SkillEditorCameraMgr::ProcessZoom(float delta) {
  if (m_followActor) m_follow.HandleInput(0, 0, delta, /*smooth=*/true);
}

}  // namespace TzGame
