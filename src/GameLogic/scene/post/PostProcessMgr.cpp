/*
 * Sets up the post-processing stack and decides which cameras take part in screen copies. The
 * constructor loads the bloom settings, registers the grab effect and routes requests for a copy
 * to m_grabCtrl. Registered cameras go both to the stack and to that controller, and Update lets
 * the controller switch the effect off again.
 */
#include "GameLogic/scene/post/PostProcessMgr.h"

#include "Engine/Scene/SceneObject.h"
#include "GameBase/services/DPostEffectDriver.h"
#include "GameBase/services/DResources.h"
#include "GameLogic/app/DLogger.h"
#include "GameLogic/app/GameSystemInfo.h"
#include "GameLogic/app/QorPlatform.h"
#include "QorProtoBase/GameError.h"

namespace TzGame {
namespace {

constexpr float kBeforeAllCameras = -100;

}  // namespace

PostProcessMgr::PostProcessMgr() : m_stack(GameSystemInfo::IsSupportMRT()) {
  SetBloomParam("Render/PostProcess/BloomParam_1");
  if (QorPlatform::IsPcOrEditorPlatform() && GameSystemInfo::IsSupportMRT()) CreateClearCamera();
  RegLogicEffect(m_grabEffect);
  DPostEffectDriver::AddGrapScreenReqHandle([this](int frameId) { m_grabCtrl.OnRequestGrapScreen(frameId); });
}

// The stack's textures come from a pool, and show anything until they are cleared.
void PostProcessMgr::CreateClearCamera() {
  SceneObject& object = SceneObject::Create("ClearCamera");
  object.KeepAcrossScenes();
  Camera& camera = object.Add<Camera>();
  camera.clearColor = Color::Black();
  // It draws no objects; with its low depth it only clears, ahead of cameras with a higher one.
  camera.cullingMask = 0;
  camera.depth = kBeforeAllCameras;
  // Added to the stack directly and not through RegCamera, so that it never copies its picture.
  m_stack.AddCamera(&camera);
}

void PostProcessMgr::RegCamera(Camera* camera) {
  // Must come before AddCamera: afterwards the stack would already know the camera, and it would
  // never be listed. The test also keeps a camera from being listed twice.
  if (camera && !m_stack.FindPostCamera(camera)) m_grabCtrl.cameras.emplace_back(camera);
  m_stack.AddCamera(camera);
}

void PostProcessMgr::UnRegCamera(Camera* camera) {
  // Also clears out entries whose camera has gone in the meantime.
  std::erase_if(m_grabCtrl.cameras, [camera](const Ref<Camera>& listed) { return !listed || listed.Get() == camera; });
  m_stack.RmvCamera(camera);
}

void PostProcessMgr::SetBloomParam(const std::string& path) {
  const OptionalText text = DResources::LoadTextResource(path);
  if (!text) return DLogger::Error("load bloom param failed: {0}", path);
  try {
    m_stack.SetBloomParam(QorBloomEffectParam::Parse(*text));
  } catch (const GameError& error) {
    // Parse throws before the stack is touched, so the earlier bloom settings stay in force.
    DLogger::Error("load bloom param failed: {0}: {1}", path, error.what());
  }
}

void PostProcessMgr::Update() {
  if (QorPlatform::IsPcOrEditorPlatform()) m_stack.Update();
  // Runs on every platform, unlike the stack's update, since requests for a copy must expire
  // everywhere.
  m_grabCtrl.OnUpdate();
}

}  // namespace TzGame
