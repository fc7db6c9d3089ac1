#include "GameLogic/ui/UISys.h"

#include "Engine/Ui/Screen.h"
#include "GameLogic/app/DLogger.h"

namespace TzGame {
namespace {
constexpr float kDesignAspect = 0.56239015f;
}

// Not built yet: the engine has no cameras, so every place lies over the screen's corner.
Vector3 UISys::ConvertToUISpace(Vector3 /*worldPosition*/) { return Screen::ToWorld({}); }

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
