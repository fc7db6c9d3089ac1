/*
 * Prepares the game logic once and passes the engine's calls on to GameApp and the battle pause.
 * Init and InitInSkillEditorMode share SetUp, which puts the log, the tables, the camera hook and
 * the console commands in place before it initialises GameApp. Each entry point starts a GameTime
 * frame before it reaches the systems.
 */
#include "GameLogic/root/GameLogicMain.h"

#include <utility>

#include "GameLogic/app/DLogger.h"
#include "GameLogic/app/GameApp.h"
#include "GameLogic/app/GameRuntime.h"
#include "GameLogic/app/GameTime.h"
#include "GameLogic/battle/editor/SkillEditorCameraMgr.h"
#include "GameLogic/battle/flow/BattlePause.h"
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/config/ClientTables.h"
#include "GameLogic/events/ICommUI.h"
#include "GameLogic/events/ILoginUI.h"
#include "GameLogic/login/LoginSys.h"
#include "GameLogic/root/gm/ClientGm.h"
#include "GameLogic/ui/UISys.h"
#include "QorProtoBase/BLogger.h"

namespace TzGame::GameLogicMain {
namespace {

enum class Mode { Game, SkillEditor };

bool g_isSetUp = false;

void InitLog() {
  DLogger::SetEditorMode(QorPlatform::IsEditorPlatform());
  DLogger::SetLevel(DLogger::kQuietLevel);
  BLogger::SetLevel(DLogger::kQuietLevel);
  DLogger::SetLogHandler(std::make_unique<GameLogHandler>());
}

// UISys is given this function and not a camera, so the choice between the editor's and the
// battle's camera is made anew at each call.
Engine::Camera* SceneCamera() {
  return GameRuntime::IsSkillEditor() ? SkillEditorCameraMgr::Instance().CurrCamera()
                                      : BattleSys::Instance().BattleCamera();
}

void SetUp(Mode mode) {
  QorPlatform::Init();
  GameTime::StartFrame();
  // The exchange sets the flag and returns its old value. A second call ends here whichever mode
  // it asks for, so the first mode stays; Init still shows the login window again afterwards.
  if (std::exchange(g_isSetUp, true)) return;

  GameRuntime::SetSkillEditor(mode == Mode::SkillEditor);
  InitLog();
  InstallClientTables();
  UISys::sceneCamera = SceneCamera;
  ClientGm::Instance().Init();
  GameApp::Instance().Init();
}

}  // namespace

bool Init() {
  SetUp(Mode::Game);
  LoginSys::Instance();
  ILoginUI::ShowMainLogin();
  return true;
}

bool InitInSkillEditorMode() {
  SetUp(Mode::SkillEditor);
  return true;
}

void Start() {
  GameTime::StartFrame();
  GameApp::Instance().Start();
}

void Update() {
  GameTime::StartFrame();
  GameApp::Instance().Update();
}

void LateFrameUpdate() {
  GameTime::StartFrame();
  GameApp::Instance().LateFrameUpdate();
}

void Leave() {
  GameTime::StartFrame();
  BattlePause::Instance().SetPlayerAway(true);
  ICommUI::OnProgramLeaves();
}

void Return() {
  GameTime::StartFrame();
  BattlePause::Instance().SetPlayerAway(false);
}

// The systems are not torn down: they live until the process ends.
void Destroy() { GameTime::StartFrame(); }

}  // namespace TzGame::GameLogicMain
