/*
 * Picks the most prominent of the registered model widgets and sets up one shared light and shadow
 * caster for it. Registering a widget or a change in a window's visibility only marks the choice
 * as stale, and the late update then refreshes once; unregistering refreshes at once. A refresh
 * drops dead entries, sorts the rest and takes the last as the current widget. With none left it
 * destroys the light and the caster and switches their root off.
 */
#include "GameLogic/scene/ui/UIActorCameraMgr.h"

#include "Engine/Render/Camera.h"
#include "GameBase/light/QorShadowCaster.h"
#include "GameBase/services/DResources.h"
#include "GameLogic/app/DLogger.h"
#include "GameLogic/app/QorUtil.h"
#include "GameLogic/scene/post/PostProcessMgr.h"
#include "GameLogic/scene/ui/UIActorWidget.h"
#include "GameLogic/ui/UISys.h"

namespace TzGame {
namespace {

constexpr char kLightRigPath[] = "Render/UILight/HeroUILight";
constexpr char kShadowCasterPath[] = "Render/UILight/ShadowCaster";

// In metres of the model.
constexpr float kShadowHalfHeight = 1.8f;
constexpr float kShadowDistance = 5;
constexpr float kShadowFarPlane = 10;

// The sort key, compared from left to right: a widget in a visible window with order 10 ranks
// above one in a hidden window with order 50. The order decides only between widgets equal in the
// first two. The reference is followed without a test, so null entries must be gone before the
// sort.
std::tuple<bool, bool, int> Prominence(const Ref<UIActorWidget>& widget) {
  const UIWindow* window = widget->OwnerWindow();
  const Transform* root = widget->GoModelRootTrans();
  return {window && window->Visible(), root && root->Object().IsActiveInHierarchy(),
          window ? window->SortingOrder() : 0};
}

void RmvUICameraPostEffect() { PostProcessMgr::Instance().UnRegCamera(&Camera::OfInterface()); }

}  // namespace

void UIActorCameraMgr::OnSingletonCreate() {
  // The flag is only ever raised here, so a refresh that is already due is not lost when the list
  // is empty.
  UISys::Mgr().onWindowVisibleChanged += [this] { m_dirtyRefresh |= !m_listActorWidget.empty(); };
}

void UIActorCameraMgr::RegUIActorModel(UIActorWidget& widget) {
  // A widget that registers again keeps its single entry, but still causes a refresh.
  if (std::ranges::count(m_listActorWidget, &widget, &Ref<UIActorWidget>::Get) == 0) {
    m_listActorWidget.emplace_back(widget);
  }
  m_dirtyRefresh = true;
}

void UIActorCameraMgr::UnRegUIActorModel(const UIActorWidget& widget) {
  std::erase_if(m_listActorWidget, [&widget](const Ref<UIActorWidget>& known) { return known.Get() == &widget; });
  // Done at once, so that the widget is no longer the current one when this returns.
  RefreshUIActorCam();
}

void UIActorCameraMgr::SetCurrWidget(UIActorWidget* widget) { m_currWidget = widget; }

void UIActorCameraMgr::LateFrameUpdate() {
  if (m_dirtyRefresh) RefreshUIActorCam();
}

SceneObject& UIActorCameraMgr::ActorConfigRoot() {
  if (!m_uiActorConfigRoot) {
    m_uiActorConfigRoot = SceneObject::Create("UIActorConfigRoot");
    m_uiActorConfigRoot->KeepAcrossScenes();
  }
  return *m_uiActorConfigRoot;
}

void UIActorCameraMgr::RefreshUIActorCam() {
  m_dirtyRefresh = false;
  std::erase(m_listActorWidget, nullptr);
  // Ascending and stable, so the back is the most prominent, and among equals the one that stood
  // later in the list.
  std::ranges::stable_sort(m_listActorWidget, {}, Prominence);
  m_currWidget = m_listActorWidget.empty() ? nullptr : m_listActorWidget.back();
  if (!m_currWidget) return ResetCamera();

  ActorConfigRoot().SetActive(true);
  // This marks the attempt and not its success: a light that failed to load is not tried again
  // until ResetCamera clears the flag. The shadow caster is tried at each refresh while it is
  // missing.
  if (!std::exchange(m_created, true)) {
    m_light = DResources::AllocObject(kLightRigPath, &ActorConfigRoot());
    if (m_light) m_light->GetTransform().SetLocalRotation(Quaternion::Euler({0, -180, 0}));
  }
  CheckShadowCaster();
  if (IsCurrWidgetCovered()) RmvUICameraPostEffect();
}

void UIActorCameraMgr::CreateShadowCaster() {
  m_shadowCameraGo = DResources::AllocObject(kShadowCasterPath, &ActorConfigRoot());
  if (!m_shadowCameraGo) return DLogger::Error("load shadow caster failed: {0}", kShadowCasterPath);
  if (!m_shadowCameraGo->Get<QorShadowCaster>()) DLogger::Error("find shadow caster failed: {0}", kShadowCasterPath);
}

void UIActorCameraMgr::CheckShadowCaster() {
  if (!m_shadowCameraGo) CreateShadowCaster();
  QorShadowCaster* caster = m_shadowCameraGo ? m_shadowCameraGo->Get<QorShadowCaster>() : nullptr;
  Transform* target = m_currWidget->GoModelTrans();
  if (!caster || !target) return;
  const SceneObject* mainLight = m_light ? m_light->Find("MainLight") : nullptr;
  const float scale = target->WorldScale().x;
  caster->SetMainLight(mainLight ? &mainLight->GetTransform() : nullptr);
  caster->SetTargetActor(target);
  // The measures follow the model's world scale, read from x alone, so the scale is taken as
  // uniform. At a scale of 2 the distance is 10, the half height 3.6, the near plane 2 and the far
  // plane 20.
  caster->m_shadowDist = kShadowDistance * scale;
  caster->m_biasScale = scale;
  if (Camera* camera = m_shadowCameraGo->Get<Camera>()) {
    camera->orthographicSize = kShadowHalfHeight * scale;
    camera->nearClipPlane = scale;
    camera->farClipPlane = kShadowFarPlane * scale;
  }
}

void UIActorCameraMgr::ResetCamera() {
  ActorConfigRoot().SetActive(false);
  RmvUICameraPostEffect();
  // The members are null before the objects are destroyed, and the cleared flag below lets the
  // next refresh load the light again.
  QorUtil::SafeDestroy(std::exchange(m_light, nullptr));
  QorUtil::SafeDestroy(std::exchange(m_shadowCameraGo, nullptr));
  m_created = false;
}

bool UIActorCameraMgr::IsCurrWidgetCovered() const {
  const UIWindow* owner = m_currWidget->OwnerWindow();
  const auto isOnTopStack = [](const UIWindow& window) { return window.GetWindowType() == UIWindowType::WindowTop; };
  // Windows of type WindowTop are compared only with each other, and so are the rest. Over an
  // owner with order 10, a modal or full-screen window with order 20 covers it, while a plain one
  // with order 20 does not.
  return owner && std::ranges::any_of(UISys::Mgr().GetAllWindowList(), [&](const Ref<UIWindow>& window) {
           return window && isOnTopStack(*window) == isOnTopStack(*owner) &&
                  window->SortingOrder() > owner->SortingOrder() &&
                  (window->IsFullScreen() || window->GetModalType() != ModalType::NoneType);
         });
}

}  // namespace TzGame
