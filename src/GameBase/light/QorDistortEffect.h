// How an object that distorts what lies behind it asks for a copy of the screen.
#pragma once

#include "Engine/Frame/Clock.h"
#include "Engine/Render/Renderer.h"
#include "Engine/Scene/SceneObject.h"
#include "QorProtoBase/Delegate.h"
#include "QorProtoBase/Singleton.h"

namespace TzGame {

class QorPostGrapScreenMgr : public Singleton<QorPostGrapScreenMgr> {
 public:
  // The handler stays for the rest of the run.
  void AddGrapHandle(Delegate<void(int frame)> handler) { m_request += std::move(handler); }
  void RequestGrapScreen() { m_request(static_cast<int>(Engine::Clock::FrameCount())); }

 private:
  Multicast<void(int frame)> m_request;
};

class QorDistortEffect : public Engine::DrawListener {
 public:
  static constexpr std::string_view kTypeName = "QorDistortEffect";

  // It is drawn before the other effects, which it would else cover with a copy that lacks them.
  void OnEnabled() override {
    Engine::Renderer* renderer = Object().Get<Engine::Renderer>();
    Engine::Material* material = renderer ? renderer->OwnMaterial() : nullptr;
    if (material) material->renderQueue = Engine::Material::kTransparentQueue - 1;
  }
  void OnWillDraw() override { QorPostGrapScreenMgr::Instance().RequestGrapScreen(); }
};

}  // namespace TzGame
