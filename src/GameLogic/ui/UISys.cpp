#include "GameLogic/ui/UISys.h"

#include "Engine/Ui/Screen.h"
#include "GameLogic/app/DLogger.h"
#include "GameLogic/app/GameRuntime.h"
#include "GameLogic/battle/BattleFeature.h"
#include "GameLogic/scene/SceneFeature.h"

namespace TzGame {
namespace {
constexpr float kDesignAspect = 0.56239015f;
}

Vector3 UISys::ConvertToUISpace(Vector3 worldPosition) {
  const Camera* camera = GameRuntime::IsSkillEditor() ? SkillEditorCameraMgr::Instance().CurrCamera()
                                                      : BattleSys::Instance().BattleCamera();
  return Screen::ToWorld(SceneFeature::WorldToScreenPoint(camera, worldPosition));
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
