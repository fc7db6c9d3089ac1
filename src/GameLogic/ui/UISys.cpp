#include "GameLogic/ui/UISys.h"

#include "Engine/Render/Camera.h"
#include "Engine/Ui/Screen.h"
#include "GameLogic/app/Composition.h"

namespace TzGame {
namespace {
constexpr float kDesignAspect = 0.56239015f;
}

Vector3 UISys::ConvertToUISpace(Vector3 worldPosition) {
  const Camera* camera = sceneCamera();
  return camera ? Screen::ToWorld(camera->WorldToScreenPoint(worldPosition).XY()) : Vector3();
}

bool UISys::OnInit() {
  MeasureScreen();
  m_mgr.Create();
  RegisterUIControllers();
  return true;
}

void UISys::OnUpdate() {
  MeasureScreen();
  m_mgr.Update();
}

void UISys::MeasureScreen() {
  ScreenWidth = static_cast<int>(Screen::Size().x);
  ScreenHeight = static_cast<int>(Screen::Size().y);
  DesignSceneScale = kDesignAspect * Screen::Size().y / Screen::Size().x;
}

}  // namespace TzGame
