/*
 * Runs each routine on a RoutineBehaviour component: the one of the object it is bound to, or the
 * one on a host object that is kept across scenes.
 */
#include "GameLogic/app/RoutineMgr.h"

#include "Engine/Scene/SceneObject.h"
#include "GameBase/RoutineBehaviour.h"
#include "GameLogic/app/DLogger.h"

namespace TzGame {

GameRoutine RoutineMgr::StartRoutine(std::string_view name, Engine::Routine routine, Engine::SceneObject* bindGo) {
  if (bindGo == nullptr) {
    DLogger::EditorFatal("StartRoutine {0} failed, BindGo is null", name);
    return {};
  }
  return GetDefaultBehaviour(bindGo).StartRoutine(std::move(routine), name);
}

GameRoutine RoutineMgr::StartGlobalRoutine(std::string_view name, Engine::Routine routine) {
  return GetDefaultBehaviour().StartRoutine(std::move(routine), name);
}

Engine::Component& RoutineMgr::GetDefaultBehaviour(Engine::SceneObject* bindGo) {
  if (bindGo != nullptr) return bindGo->GetOrAdd<RoutineBehaviour>();

  // The host is made by the first call that needs it, and global routines share it from then on.
  if (m_globalHost == nullptr) {
    Engine::SceneObject& host = Engine::SceneObject::Create("RoutineMgr");
    host.KeepAcrossScenes();
    m_globalHost = &host.Add<RoutineBehaviour>();
  }
  return *m_globalHost;
}

}  // namespace TzGame
