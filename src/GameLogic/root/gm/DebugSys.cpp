/*
 * Feeds the frame-rate overlay with battle figures and hosts the debugging components on one
 * shared object. The overlay opens at start if the configuration asks for it, or later through the
 * settings event; until then OnUpdate does nothing.
 */
#include "GameLogic/root/gm/DebugSys.h"

#include "Engine/Scene/SceneObject.h"
#include "GameBase/BaseConfigInfo.h"
#include "GameBase/battle/BattleCoreDriver.h"
#include "GameBase/debug/ActorDebugerBehaviour.h"
#include "GameBase/debug/DebugOnGuiBehaviour.h"
#include "GameBase/debug/FPSBehaviour.h"
#include "GameLogic/battle/flow/BattleCoreSys.h"
#include "GameLogic/events/ISettingUI.h"
#include "QorProtoBase/Format.h"

namespace TzGame {
namespace {

std::string BattleRateText() {
  const BattleCoreSys& battle = BattleCoreSys::Instance();
  // Outside a relay battle the text is just the rate, such as "B:30"; in one, the queue and delay
  // figures follow it.
  if (!battle.IsInRelayBattle()) return Format("B:{0}", battle.BattleFps());
  return Format("B:{0}-{1}-{2}-{3}[{4}]", battle.BattleFps(), battle.DelayFrameCount(), battle.FrameCountInQueue(),
                battle.SmoothWindowCount(), battle.ClientStatus());
}

}  // namespace

bool DebugSys::OnInit() {
  if (BaseConfigInfo::showFps) OpenFpsPannel();
  GameEvent::AddListener(ISettingUI::OpenFpsPannel, [this] { OpenFpsPannel(); });
  return true;
}

void DebugSys::OnUpdate() {
  if (m_overlay != nullptr) m_overlay->SetCustomShowText(BattleRateText());
}

// GetOrAdd returns a component that is already there, so opening the overlay twice doesn't make a
// second one.
void DebugSys::OpenFpsPannel() { m_overlay = &GetDebugGo().GetOrAdd<FPSBehaviour>(); }

Engine::SceneObject& DebugSys::GetDebugGo() {
  if (m_debugGo == nullptr) {
    m_debugGo = Engine::SceneObject::Create("DebugGO");
    // Without this the object and its components would go with the scene they were made in.
    m_debugGo->KeepAcrossScenes();
  }
  return *m_debugGo;
}

DebugOnGuiBehaviour& DebugSys::GetOnGuiBehaviour() { return GetDebugGo().GetOrAdd<DebugOnGuiBehaviour>(); }

ActorDebugerBehaviour& DebugSys::GetGlobalDebug() { return GetDebugGo().GetOrAdd<ActorDebugerBehaviour>(); }

const Engine::Mesh* DebugSys::GetDebugCubeMesh() { return BattleCoreDriver::GetDebugCubeMesh(); }

}  // namespace TzGame
