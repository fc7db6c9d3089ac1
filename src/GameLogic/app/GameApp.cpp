/*
 * Builds the list of logic systems and then forwards each stage of the program to it. Init fills
 * m_listLogicMgr through AddLogicSys, and the order of AllLogicSystems becomes the order of the
 * later passes. Start, the updates and the role hooks walk that list, so they reach nothing until
 * Init has run.
 */
#include "GameLogic/app/GameApp.h"

#include <algorithm>

#include "Engine/Frame/Log.h"
#include "GameBase/services/DResources.h"
#include "GameLogic/app/Composition.h"
#include "GameLogic/app/DLogger.h"
#include "GameLogic/app/GameRuntime.h"

namespace TzGame {

void GameApp::Init() {
  DResources::InitCacheConfig();
  DResources::SetGoPoolEnable(true);
  DResources::SetPoolFullLog(false);
  RegistAllSystem();
}

void GameApp::RegistAllSystem() {
  for (const LogicSystemEntry& system : AllLogicSystems()) {
    if (!system.onlyInSkillEditor || GameRuntime::IsSkillEditor()) AddLogicSys(system.instance(), system.name);
  }
}

// Systems are compared by address: the same instance under a second name is refused, and its
// OnInit does not run again.
bool GameApp::AddLogicSys(ILogicSys& system, std::string_view name) {
  if (std::find(m_listLogicMgr.begin(), m_listLogicMgr.end(), &system) != m_listLogicMgr.end()) {
    DLogger::Fatal("Repeat add logic system: {0}", name);
    return false;
  }
  // The append comes after OnInit, so a system that fails gets none of the later calls.
  if (!system.OnInit()) {
    DLogger::EditorFatal("{0} Init failed", name);
    return false;
  }
  m_listLogicMgr.push_back(&system);
  return true;
}

void GameApp::Start() { CallAll(&ILogicSys::OnStart); }
void GameApp::Update() { CallAll(&ILogicSys::OnUpdate); }
void GameApp::LateFrameUpdate() { CallAll(&ILogicSys::OnLateUpdate); }

void GameApp::RoleLogin() { CallEach(&ILogicSys::OnLoginData); }
void GameApp::RoleLogout() { CallEach(&ILogicSys::OnRoleLogout); }

void GameApp::CallAll(void (ILogicSys::*hook)()) {
  for (ILogicSys* system : m_listLogicMgr) (system->*hook)();
}

void GameApp::CallEach(void (ILogicSys::*hook)()) {
  for (ILogicSys* system : m_listLogicMgr) Engine::Guarded([system, hook] { (system->*hook)(); });
}

}  // namespace TzGame
