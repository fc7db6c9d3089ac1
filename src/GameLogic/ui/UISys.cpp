#include "GameLogic/ui/UISys.h"

#include "Engine/Render/Camera.h"
#include "Engine/Ui/Screen.h"
#include "GameLogic/app/DLogger.h"

namespace TzGame {
namespace {
constexpr float kDesignAspect = 0.56239015f;
}

Vector3 UISys::ConvertToUISpace(Vector3 worldPosition) {
  const Camera* camera = sceneCamera();
  return camera ? Screen::ToWorld(camera->WorldToScreenPoint(worldPosition).XY()) : Vector3();
}

bool UISys::OnInit() {
  ScreenWidth = static_cast<int>(Screen::Size().x);
  ScreenHeight = static_cast<int>(Screen::Size().y);
  DesignSceneScale = kDesignAspect * Screen::Size().y / Screen::Size().x;
  m_mgr.Create(DesignSceneScale);
  for (const UIControllerEntry& entry : AllUIControllers()) AddController(entry);
  return true;
}

void UISys::AddController(const UIControllerEntry& entry) {
  for (const auto& [name, controller] : m_controllers) {
    if (name == entry.name) return DLogger::Fatal("repeat controller type: {0}", name);
  }
  m_controllers.emplace_back(entry.name, entry.create()).second->RegUIMessage();
}

}  // namespace TzGame
