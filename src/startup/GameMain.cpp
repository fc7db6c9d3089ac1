/*
 * Starts the game logic from a scene and then passes the frame's calls on to it. GameMain and
 * GameSkillEditorMain first fill the service registry and then let ScriptApp initialise
 * GameLogicMain in their own mode; ScriptApp forwards the later start, update, pause and destroy
 * calls.
 */
#include "startup/GameMain.h"

#include "Engine/Frame/Clock.h"
#include "Engine/Frame/Input.h"
#include "GameBase/BTickWatcher.h"
#include "GameBase/BaseConfigInfo.h"
#include "GameBase/services/DCrashTrace.h"
#include "GameBase/services/SDKCallback.h"
#include "GameLogic/root/GameLogicMain.h"
#include "GameNative/update/AssetVersionMgr.h"
#include "QorProtoBase/BLogger.h"
#include "startup/ServiceRegistration.h"

namespace TzGame {
namespace {

constexpr int kFramesPerSecond = 45;

// Does nothing when the start-up scene has run before.
void InitServices() {
  QorNativeMgr::Init();
  BaseLibMgr::InitLib();
  AssetVersionMgr::Instance().Init();
}

}  // namespace

void ScriptApp::InitInGameMode() { GameLogicMain::Init(); }

void ScriptApp::InitInSkillEditorMode() { GameLogicMain::InitInSkillEditorMode(); }

void ScriptApp::OnStart() { GameLogicMain::Start(); }

void ScriptApp::OnUpdate() { GameLogicMain::Update(); }

void ScriptApp::OnLateUpdate() { GameLogicMain::LateFrameUpdate(); }

void ScriptApp::OnPause(bool paused) { paused ? GameLogicMain::Leave() : GameLogicMain::Return(); }

void ScriptApp::OnDestroyed() { GameLogicMain::Destroy(); }

void GameMain::OnStart() {
  Clock::SetTargetFrameRate(kFramesPerSecond);
  // Must precede DCrashTrace::Init, whose implementation is registered here, and the asset version
  // passed to it.
  InitServices();
  DCrashTrace::Init(BaseConfigInfo::PlatformName, AssetVersionMgr::Instance().assetVersion());
  // Measures the initialisation of the game logic alone; the services above are not part of the
  // logged time.
  const BTickWatcher stopwatch;
  ScriptApp::Instance().InitInGameMode();
  BLogger::Info("Game start used time: {0}", stopwatch.ElapseTime());
}

void GameMain::OnUpdate() {
  if (Input::WentDown(Key::Escape)) SDKCallback::OnBackBtnClick();
}

void GameSkillEditorMain::OnStart() {
  InitServices();
  ScriptApp::Instance().InitInSkillEditorMode();
}

void LevelEditorInit::OnStart() { BaseLibMgr::InitLib(); }

}  // namespace TzGame
