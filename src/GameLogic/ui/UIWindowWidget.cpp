#include "GameLogic/ui/UIWindowWidget.h"

#include "Engine/Ui/Canvas.h"
#include "GameBase/services/DResources.h"
#include "GameLogic/ui/UIWindow.h"

namespace TzGame {
namespace {

// Puts its pivot on its parent's. Along an axis on which it stretches, its margins say where it stands.
void ResetPlace(SceneObject& root) {
  const UiRect* rect = UiRect::Of(&root);
  const Vector3 before = root.GetTransform().LocalPosition();
  root.GetTransform().SetLocalScale(Vector3::One());
  root.GetTransform().SetLocalPosition({rect && rect->Stretches(Axis::Horizontal) ? before.x : 0,
                                        rect && rect->Stretches(Axis::Vertical) ? before.y : 0, 0});
}

}  // namespace

UIWindow* UIWindowWidget::OwnerWindow() const {
  UIWindowBase* ancestor = Parent();
  while (ancestor != nullptr && ancestor->BaseType() != UIWindowBaseType::Window) ancestor = ancestor->Parent();
  return static_cast<UIWindow*>(ancestor);
}

bool UIWindowWidget::Create(UIWindowBase& parent, SceneObject* root, Shown shown) {
  if (parent.IsDestroyed() || !CreateBase(root)) return false;
  RestChildCanvas(parent);
  AttachTo(parent);
  RunCreationHooks();
  if (shown == Shown::Yes) {
    Show(true);
  } else if (m_root) {
    m_root->SetActive(Visible());  // it may have shown itself while it was created
  }
  return true;
}

bool UIWindowWidget::CreateByPath(const std::string& resPath, UIWindowBase& parent, SceneObject* parentObject,
                                  Shown shown) {
  if (parent.IsDestroyed() || !Create(parent, DResources::AllocObject(resPath, parentObject), shown)) return false;
  if (m_root) ResetPlace(*m_root);
  return true;
}

bool UIWindowWidget::CreateByTemplate(UIWindowBase& parent, const SceneObject* original, SceneObject* parentObject,
                                      Shown shown) {
  if (parent.IsDestroyed() || original == nullptr) return false;
  return Create(parent, &original->Copy(parentObject ? parentObject : parent.rootObject()), shown);
}

// A widget's canvases are authored with orders from 0 to 49, which count from the canvas that it is placed in.
void UIWindowWidget::RestChildCanvas(const UIWindowBase& parent) {
  const Canvas* parentCanvas = parent.rootObject() ? parent.rootObject()->GetAbove<Canvas>() : nullptr;
  if (parentCanvas == nullptr) return;
  const int baseOrder = parentCanvas->SortingOrder();
  for (Canvas* canvas : m_root->GetAllBelow<Canvas>(Search::IncludeInactive)) {
    canvas->SetSortingOrder(baseOrder + canvas->SortingOrder() % kSortingOrdersPerWindow);
  }
}

}  // namespace TzGame
