#include "GameLogic/ui/UISys.h"

#include "Engine/Render/Camera.h"
#include "Engine/Ui/Screen.h"
#include "Engine/Ui/TapGuard.h"
#include "GameLogic/app/Composition.h"

namespace TzGame {
namespace {
constexpr float kDesignAspect = 0.56239015f;

TapGuard::TapPurpose PurposeOfTap(const SceneObject& control) {
  const std::string_view name = control.Name();
  if (name == "m_btnClose") return TapGuard::TapPurpose::Close;
  // Of all sheets only that behind a reward is tapped away as often.
  if (control.Path().ends_with("/GetRewardUI/ModalSprite")) return TapGuard::TapPurpose::Close;
  // Cells that do no more than tell of their item.
  return name == "m_itemBag" || name == "m_itemReward" ? TapGuard::TapPurpose::Inform : TapGuard::TapPurpose::Act;
}

}  // namespace

Vector3 UISys::ConvertToUISpace(Vector3 worldPosition) {
  const Camera* camera = sceneCamera();
  return camera ? Screen::ToWorld(camera->WorldToScreenPoint(worldPosition).XY()) : Vector3();
}

bool UISys::OnInit() {
  MeasureScreen();
  TapGuard::PurposeOfTap() = Bind<&PurposeOfTap>();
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
