#include "Engine/Ui/WarmUp.h"

#include "Engine/Frame/Clock.h"
#include "Engine/Ui/DrawOrder.h"
#include "Engine/Ui/Graphic.h"
#include "Engine/Ui/Layout.h"
#include "Engine/Ui/Screen.h"
#include "QorProtoBase/ScopeExit.h"

namespace Engine {
namespace {

constexpr double kSecondsPerFrame = 0.003;

struct Warmed {
  Graphic* graphic;
  Sides overhang;
};

// `state` comes by value, so what a child changes in it does not reach its siblings.
void ListGraphics(const SceneObject& object, ShownRect state, std::vector<Warmed>& list) {
  UiRect* rect = UiRect::Of(&object);
  if (rect) {
    state.overhang = OverhangOf(*rect, state);
    for (Graphic* graphic : rect->GetCompanions().graphics) {
      if (graphic) list.push_back({graphic, state.overhang});
    }
  }
  state.rect = rect;
  for (const SceneObject* child : object.Children()) ListGraphics(*child, state, list);
}

}  // namespace

Routine WarmUp(Ref<const SceneObject> windowTemplate, Ref<UiRect> canvas) {
  if (!windowTemplate || !canvas) co_return;
  SceneObject& standIn = SceneObject::CreateTemplate("WarmUp", TypeOf<UiRect>());
  const ScopeExit discard([&standIn] { SceneObject::Destroy(&standIn); });
  UiRect::Of(&standIn)->SetSize(canvas->Size());
  windowTemplate->Copy(&standIn).SetActive(true);
  Layout::Rebuild(*UiRect::Of(&standIn));

  const float pixelsPerUnit = canvas->WorldScale().x;
  std::vector<Warmed> list;
  // The screen's width in canvas units: 1920 pixels at a scale of 1.5 give 1280.
  ListGraphics(standIn, {.canvasWidth = canvas->Width(), .screenWidth = Screen::Size().x / pixelsPerUnit}, list);
  double pauseTime = Clock::Real() + kSecondsPerFrame;
  for (const auto& [graphic, overhang] : list) {
    graphic->Mesh(pixelsPerUnit, overhang);
    // Checked after a mesh, so every frame finishes at least one, however slow.
    if (Clock::Real() < pauseTime) continue;
    co_await NextFrame();
    pauseTime = Clock::Real() + kSecondsPerFrame;
  }
}

}  // namespace Engine
