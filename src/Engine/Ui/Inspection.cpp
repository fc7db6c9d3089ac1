#include "Engine/Ui/Inspection.h"
#include "Engine/Render/WordBreaks.h"
#include "Engine/Ui/Dropdown.h"
#include "Engine/Ui/InputField.h"
#include "Engine/Ui/Layout.h"
#include "Engine/Ui/Pointer.h"
#include "Engine/Ui/Screen.h"
#include "Engine/Ui/ScrollView.h"
#include "Engine/Ui/Text.h"
#include "QorProtoBase/Format.h"

namespace Engine {
namespace {

constexpr int kFinger = 0;
constexpr float kTolerance = 1;

std::string PathFrom(const SceneObject& root, const SceneObject& object) {
  const std::string prefix = root.Path() + "/";
  const std::string path = object.Path();
  return path.starts_with(prefix) ? path.substr(prefix.size()) : path;
}

// Empty when a tap on its middle arrives.
std::string WhyUnreachable(const SceneObject& root, const UiRect& rect) {
  const Vector2 center = rect.CenterOnScreen();
  if (!Rect::Between({}, Screen::Size()).Contains(center)) return "is off the screen";
  if (center.y > Screen::Size().y - Screen::NotchHeight()) return "lies under the notch";
  SceneObject* hit = Pointer::HitTest(center);
  if (hit && Pointer::TapReceiver(hit) == Pointer::TapReceiver(&rect.Object())) return "";
  if (IsScrolledOutOfSight(rect)) return "is scrolled out of sight";
  return hit ? "is covered by " + PathFrom(root, *hit) : "is clipped or not on a canvas";
}

// A backdrop or a whole row may well have its middle covered by what stands on it.
bool IsReachableSomewhere(const UiRect& rect) {
  const Vector2 center = rect.CenterOnScreen();
  for (const Vector3& corner : rect.WorldCorners()) {
    const Vector2 point = Screen::FromWorld(corner);
    const Vector2 onScreen{std::clamp(point.x, 0.0f, Screen::Size().x), std::clamp(point.y, 0.0f, Screen::Size().y)};
    for (const float way : {0.8f, 0.9f}) {
      const Vector2 nearCorner = center + (onScreen - center) * way;
      if (Pointer::TapReceiver(Pointer::HitTest(nearCorner)) == &rect.Object()) return true;
    }
  }
  return false;
}

// A dialog or a curtain that lies over the whole screen is meant to cover, and so is an open drop-down list. A picture
// without any control is neither, unless it belongs to another window.
bool IsUnderASheet(const SceneObject& root, const UiRect& rect) {
  const std::string path = rect.Object().Path();
  for (SceneObject* cover = Pointer::HitTest(rect.CenterOnScreen()); UiRect::Of(cover); cover = cover->Parent()) {
    if (path.starts_with(cover->Path() + "/")) return false;
    if (const Dropdown* list = cover->Get<Dropdown>(); list && list->IsOpen()) return true;
    const auto corners = UiRect::Of(cover)->WorldCorners();
    const Vector2 size = (corners[2] - corners[0]).XY();
    if (size.x < Screen::Size().x - kTolerance || size.y < Screen::Size().y - kTolerance) continue;
    if (cover->GetBelow<Control>() || !cover->Path().starts_with(root.Path() + "/")) return true;
  }
  return false;
}

std::string ControlFault(const SceneObject& root, const UiRect& rect) {
  SceneObject& object = rect.Object();
  if (Pointer::TapReceiver(&object) != &object || object.Get<ScrollView>() || IsScrolledOutOfSight(rect)) return "";
  const bool isLarge = rect.Width() > Screen::kDesignSize.x / 2;
  const std::string reason = WhyUnreachable(root, rect);
  if (reason.empty() || (isLarge && IsReachableSomewhere(rect)) || IsUnderASheet(root, rect)) return "";
  return reason;
}

std::string TextFault(Text& text) {
  const TextLayout& lines = text.Lines();
  const Vector2 room = text.GetRect().Size();
  // An effect may have placed the letters anywhere, and an input field scrolls its text.
  if (!text.IsEnabled() || text.Object().Get<MeshEffect>() || text.Object().GetAbove<InputField>()) return "";
  if (lines.width > room.x + kTolerance) return Format("has a text {0:F0} wide in {1:F0}", lines.width, room.x);
  if (lines.lines.size() > 1 && !text.Truncates() && lines.height > room.y + kTolerance) {
    return Format("has a text {0:F0} high in {1:F0}", lines.height, room.y);
  }
  if (BreaksAWord(lines)) return Format("breaks a word of its text, {0:F0} wide", room.x);
  return "";
}

}  // namespace

bool IsScrolledOutOfSight(const UiRect& rect) {
  for (const SceneObject* above = rect.Object().Parent(); above; above = above->Parent()) {
    const ScrollView* view = above->Get<ScrollView>();
    const UiRect* viewport = view ? view->Viewport() : nullptr;
    if (viewport && !viewport->Area().Contains(viewport->ScreenToLocal(rect.CenterOnScreen()))) return true;
  }
  return false;
}

std::string Tap(SceneObject& root, std::string_view path) {
  SceneObject* object = path.empty() ? &root : root.Find(path);
  const std::string name = (path.empty() ? root.Name() : std::string(path)) + " ";
  const UiRect* rect = UiRect::Of(object);
  if (!rect) return name + "does not exist";
  if (!object->IsActiveInHierarchy()) return name + "is hidden";
  if (!Pointer::TapReceiver(object)) return name + "takes no taps";
  Layout::Update();
  if (const std::string reason = WhyUnreachable(root, *rect); !reason.empty()) return name + reason;
  const Vector2 center = rect->CenterOnScreen();
  Pointer::Press(kFinger, center);
  Pointer::Release(kFinger, center);
  return "";
}

void Drag(SceneObject& object, Vector2 way) {
  Layout::Update();
  const Vector2 center = Ref<UiRect>(UiRect::Of(&object))->CenterOnScreen();
  Pointer::Press(kFinger, center);
  Pointer::Release(kFinger, center + way);
}

std::vector<std::string> FindLayoutFaults(SceneObject& root) {
  const Pointer::StillScreen stillScreen;
  std::vector<std::string> faults;
  for (const UiRect* rect : root.GetAllBelow<UiRect>()) {
    Text* text = rect->Object().Get<Text>();
    for (const std::string& fault : {text ? TextFault(*text) : "", ControlFault(root, *rect)}) {
      if (!fault.empty()) faults.push_back(PathFrom(root, rect->Object()) + " " + fault);
    }
  }
  return faults;
}

}  // namespace Engine
