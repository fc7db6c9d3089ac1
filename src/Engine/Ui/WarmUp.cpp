#include "Engine/Ui/WarmUp.h"

#include "Engine/Frame/Clock.h"
#include "Engine/Ui/Graphic.h"
#include "Engine/Ui/Layout.h"
#include "QorProtoBase/ScopeExit.h"

namespace Engine {
namespace {

constexpr double kSecondsPerFrame = 0.003;

}  // namespace

Routine WarmUp(Ref<const SceneObject> windowTemplate, Ref<UiRect> canvas) {
  if (!windowTemplate || !canvas) co_return;
  SceneObject& standIn = SceneObject::CreateTemplate("WarmUp", TypeOf<UiRect>());
  const ScopeExit discard([&standIn] { SceneObject::Destroy(&standIn); });
  UiRect::Of(&standIn)->SetSize(canvas->Size());
  windowTemplate->Copy(&standIn).SetActive(true);
  Layout::Rebuild(*UiRect::Of(&standIn));

  const float pixelsPerUnit = canvas->WorldScale().x;
  double pauseTime = Clock::Real() + kSecondsPerFrame;
  for (Graphic* graphic : standIn.GetAllBelow<Graphic>()) {
    graphic->Mesh(pixelsPerUnit);
    if (Clock::Real() < pauseTime) continue;
    co_await NextFrame();
    pauseTime = Clock::Real() + kSecondsPerFrame;
  }
}

}  // namespace Engine
