/*
 * Sends taps and drags through the real pointer code, and searches a tree of rectangles for
 * controls that a tap on their middle would miss, for texts that don't fit and for texts that
 * touch. Tap and ControlFault share one test, WhyUnreachable, which compares who would receive a
 * tap at the middle with who receives one on the object itself. In these checks an empty string
 * means no fault. Tap, Drag and FindTouchingTexts update the layout first, because they measure
 * places that must have settled.
 */
#include "Engine/Ui/Inspection.h"
#include "Engine/Render/WordBreaks.h"
#include "Engine/Ui/Dropdown.h"
#include "Engine/Ui/InputField.h"
#include "Engine/Ui/Layout.h"
#include "Engine/Ui/Pointer.h"
#include "Engine/Ui/Screen.h"
#include "Engine/Ui/ScrollView.h"
#include "Engine/Ui/TapGuard.h"
#include "Engine/Ui/Text.h"
#include "QorProtoBase/Format.h"

namespace Engine {
namespace {

constexpr int kFinger = 0;
// The slack of the comparisons: a text 100.8 wide passes in a room of 100, one 101.5 wide does
// not.
constexpr float kTolerance = 1;

// Turns window/panel/button into panel/button when the root is window. The slash in the prefix
// keeps window2/button from matching. The root itself and objects outside it keep their whole
// path.
std::string PathFrom(const SceneObject& root, const SceneObject& object) {
  const std::string prefix = root.Path() + "/";
  const std::string path = object.Path();
  return path.starts_with(prefix) ? path.substr(prefix.size()) : path;
}

// Empty when a tap on its middle arrives.
std::string WhyUnreachable(const SceneObject& root, const UiRect& rect) {
  // The first reason that applies is the one named, so the order of the checks matters. Callers
  // make sure that the rectangle has a tap receiver; without one, a hit that has none either would
  // count as a match.
  const Vector2 center = rect.CenterOnScreen();
  if (!Rect::Between({}, Screen::Size()).Contains(center)) return "is off the screen";
  if (center.y > Screen::Size().y - Screen::NotchHeight()) return "lies under the notch";
  SceneObject* hit = Pointer::HitTest(center);
  // Receivers are compared, not objects, so a hit on a picture inside a button counts for the
  // button.
  if (hit && Pointer::TapReceiver(hit) == Pointer::TapReceiver(&rect.Object())) return "";
  // Asked before covering, because what is hit at the place of a scrolled-out control says nothing
  // about that control.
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
      // The corner is first pulled onto the screen. With the middle at 500 and a corner at 1200 on
      // a screen 1000 wide, the points tried are 900 and 950.
      const Vector2 nearCorner = center + (onScreen - center) * way;
      // The receiver must be the control itself: a smaller button standing on a row does not make
      // the row reachable. A miss gives null, which matches nothing.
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
    // From here on each cover would also contain the control, so none of them can be a sheet above
    // it.
    if (path.starts_with(cover->Path() + "/")) return false;
    if (const Dropdown* list = cover->Get<Dropdown>(); list && list->IsOpen()) return true;
    // Corners 0 and 2 are opposite, so their difference gives width and height.
    const auto corners = UiRect::Of(cover)->WorldCorners();
    const Vector2 size = (corners[2] - corners[0]).XY();
    if (size.x < Screen::Size().x - kTolerance || size.y < Screen::Size().y - kTolerance) continue;
    // A full-screen picture that fails both tests does not end the search; its parent is tried
    // next.
    if (cover->GetBelow<Control>() || !cover->Path().starts_with(root.Path() + "/")) return true;
  }
  return false;
}

std::string ControlFault(const SceneObject& root, const UiRect& rect) {
  SceneObject& object = rect.Object();
  // Only objects that receive their own taps are judged. A label whose taps go to its button would
  // otherwise repeat the button's fault.
  if (Pointer::TapReceiver(&object) != &object || object.Get<ScrollView>() || IsScrolledOutOfSight(rect)) return "";
  // Only wide controls get a second chance near their corners. A small one with its middle covered
  // is a fault even if its edge is free.
  const bool isLarge = rect.Width() > Screen::kDesignSize.x / 2;
  const std::string reason = WhyUnreachable(root, rect);
  if (reason.empty() || (isLarge && IsReachableSomewhere(rect)) || IsUnderASheet(root, rect)) return "";
  return reason;
}

// Checks width, then height, then broken words, and reports only the first fault it finds.
std::string TextFault(Text& text) {
  const TextLayout& lines = text.Lines();
  const Vector2 room = text.GetRect().Size();
  // An effect may have placed the letters anywhere, and an input field scrolls its text.
  if (!text.IsEnabled() || text.Object().Get<MeshEffect>() || text.Object().GetAbove<InputField>()) return "";
  if (lines.width > room.x + kTolerance) return Format("has a text {0:F0} wide in {1:F0}", lines.width, room.x);
  // A single line may be higher than its rectangle, and a text that truncates may have more lines
  // than there is room for.
  if (lines.lines.size() > 1 && !text.Truncates() && lines.height > room.y + kTolerance) {
    return Format("has a text {0:F0} high in {1:F0}", lines.height, room.y);
  }
  if (BreaksAWord(lines)) return Format("breaks a word of its text, {0:F0} wide", room.x);
  return "";
}

// Multiplies the colour's alpha by that of the rectangle and of those above it: 0.5 in a rectangle
// of 0.8 below one of 0.5 gives 0.2.
float ShownAlpha(const Graphic& graphic) {
  float alpha = graphic.GetColor().a;
  for (const SceneObject* above = &graphic.Object(); UiRect::Of(above); above = above->Parent()) {
    alpha *= UiRect::Of(above)->Alpha();
  }
  return alpha;
}

// The part of an area of the rectangle that nothing above it cuts off.
Rect SeenOnScreen(const UiRect& rect, const Rect& area) {
  // Scales and shifts from the rectangle's own units to pixels. If 200 units cover 400 pixels, a
  // part that begins 50 units in starts 100 pixels from the corner.
  const auto onScreen = [](const UiRect& place, const Rect& part) {
    const auto corners = place.WorldCorners();
    const Vector2 min = Screen::FromWorld(corners[0]);
    // Sizes below 1 count as 1, so an empty rectangle does not divide by zero.
    const Vector2 scale = Scaled(Screen::FromWorld(corners[2]) - min,
                                 {1 / std::max(place.Width(), 1.0f), 1 / std::max(place.Height(), 1.0f)});
    return Rect::Between(min + Scaled(part.Min() - place.Area().Min(), scale),
                         min + Scaled(part.Max() - place.Area().Min(), scale));
  };
  Rect seen = onScreen(rect, area).Intersection(Rect::Between({}, Screen::Size()));
  for (const SceneObject* above = rect.Object().Parent(); UiRect::Of(above); above = above->Parent()) {
    const UiRect& cutter = *UiRect::Of(above);
    if (cutter.Clips()) seen = seen.Intersection(onScreen(cutter, cutter.Area()));
  }
  return seen;
}

// A line of a text, or a picture that hides what lies under it. Decorations take no taps and hide nothing.
struct SeenPart {
  // Null for a picture, which is never reported and only hides texts.
  Text* text = nullptr;
  Rect place;
};

void AddLines(Text& text, std::vector<SeenPart>& seen) {
  constexpr float kHeightOfLetters = 0.7f;  // in font sizes
  if (text.Object().Get<MeshEffect>()) return;
  const TextLayout& layout = text.Lines();
  const float lineHeight = layout.height / static_cast<float>(layout.lines.size());
  const float height = lineHeight / text.Style().lineHeight * kHeightOfLetters;
  for (const TextLine& line : layout.lines) {
    // An empty line has no letters to touch, and is skipped before its first character is looked
    // up.
    if (line.width == 0) continue;
    const Vector2 start = text.CaretPosition(layout.characters[line.firstCharacter].index);
    seen.push_back({&text, SeenOnScreen(text.GetRect(), {start.x, start.y - height / 2, line.width, height})});
  }
}

// From the lowest to the topmost.
std::vector<SeenPart> PartsInSight(SceneObject& root) {
  // A text at or below the first limit is not noticed; a picture at or below the second still lets
  // the text under it show.
  constexpr float kFaint = 0.1f;
  constexpr float kSolid = 0.9f;
  std::vector<SeenPart> seen;
  // The order of this walk is taken as the order of drawing. FindTouchingTexts relies on it to
  // know what lies between two texts.
  for (const UiRect* rect : root.GetAllBelow<UiRect>()) {
    Graphic* graphic = rect->Object().Get<Graphic>();
    if (!graphic || !graphic->IsEnabled()) continue;
    if (Text* text = rect->Object().Get<Text>()) {
      if (ShownAlpha(*text) > kFaint) AddLines(*text, seen);
    } else if (graphic->BlocksPointer() && ShownAlpha(*graphic) > kSolid) {
      seen.push_back({nullptr, SeenOnScreen(*rect, rect->Area())});
    }
  }
  std::erase_if(seen, [](const SeenPart& part) { return part.place.IsEmpty(); });
  return seen;
}

}  // namespace

// Every scroll view above is asked, since a list inside another can be in view of the inner one
// and out of view of the outer. The search starts at the parent, so a scroll view is not judged by
// its own viewport.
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
  // Each reason returns before the press, so a tap that would not arrive has no effect on the
  // scene.
  if (const std::string reason = WhyUnreachable(root, *rect); !reason.empty()) return name + reason;
  const Vector2 center = rect->CenterOnScreen();
  if (TapGuard::ComesUnseen(object, center)) return name + "can't have been seen yet";
  // Both happen at the same place, so the release brings no move that could begin a drag and drop
  // the click.
  Pointer::Press(kFinger, center);
  Pointer::Release(kFinger, center);
  return "";
}

void Drag(SceneObject& object, Vector2 way) {
  Layout::Update();
  const Vector2 center = Ref<UiRect>(UiRect::Of(&object))->CenterOnScreen();
  Pointer::Press(kFinger, center);
  // The release first moves the pointer to the end. That one move begins the drag if it reaches
  // the pointer's threshold; a shorter one may end as a click.
  Pointer::Release(kFinger, center + way);
}

std::vector<std::string> FindLayoutFaults(SceneObject& root) {
  // Lets all hit tests of this search read one collected list instead of collecting anew for each.
  // Nothing on the screen may change while it lives.
  const Pointer::StillScreen stillScreen;
  std::vector<std::string> faults;
  for (const UiRect* rect : root.GetAllBelow<UiRect>()) {
    Text* text = rect->Object().Get<Text>();
    // Both checks run, so one rectangle can be listed twice.
    for (const std::string& fault : {text ? TextFault(*text) : "", ControlFault(root, *rect)}) {
      if (!fault.empty()) faults.push_back(PathFrom(root, rect->Object()) + " " + fault);
    }
  }
  return faults;
}

std::vector<std::string> FindTouchingTexts(SceneObject& root) {
  Layout::Update();
  std::vector<std::string> faults;
  const std::vector<SeenPart> seen = PartsInSight(root);
  // Each line is compared only with those below it, so a pair comes up once. Two texts of several
  // lines can still be reported more than once, for each pair of lines that touch.
  for (auto upper = seen.begin(); upper != seen.end(); ++upper) {
    for (auto lower = seen.begin(); upper->text && lower != upper; ++lower) {
      // A toggle shows the same words twice, in two colours.
      if (!lower->text || lower->text->GetText() == upper->text->GetText()) continue;
      const Rect shared = upper->place.Intersection(lower->place);
      // The overlap must exceed the tolerance both ways: 40 wide but 1 high is no touch.
      if (shared.width <= kTolerance || shared.height <= kTolerance) continue;
      // Only a picture between the two that covers the whole overlap hides it. The range begins
      // with the lower text itself, which the test for pictures passes over.
      const bool isHidden = std::any_of(
          lower, upper, [&](const SeenPart& part) { return !part.text && part.place.Intersection(shared) == shared; });
      if (isHidden) continue;
      faults.push_back(Format("{0} \"{1}\" touches {2} \"{3}\"", PathFrom(root, upper->text->Object()),
                              upper->text->GetText(), PathFrom(root, lower->text->Object()), lower->text->GetText()));
    }
  }
  return faults;
}

}  // namespace Engine
