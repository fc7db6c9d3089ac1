/*
 * Finds what a player can see and touch by walking the live windows. FindAll tries the visible
 * windows from the top down and narrows each one by the steps of the path; FindStep looks for
 * names first, then for translated texts, and for hidden labels if no such text is in sight.
 * Controls, ScrollViews and Describe keep to the front windows, the first two adding a web page
 * that lies over them. FindAll and Describe bring the layout up to date first, while the others
 * read places as they stand.
 */
#include "Support/startup/play/ShownNodes.h"

#include "Engine/Ui/Image.h"
#include "Engine/Ui/Inspection.h"
#include "Engine/Ui/Layout.h"
#include "Engine/Ui/Pointer.h"
#include "Engine/Ui/Screen.h"
#include "Engine/Ui/ScrollView.h"
#include "Engine/Ui/Text.h"
#include "GameLogic/ui/UISys.h"
#include "QorProtoBase/Text.h"
#include "Support/ClientClock.h"
#include "standin/Words.h"

namespace TzGame::ShownNodes {
namespace {

using Nodes = std::vector<SceneObject*>;

// The centre decides: a node that is cut off by the screen's edge still counts while its middle is
// on the screen.
bool IsInSight(const UiRect& rect) {
  return Rect::Between({}, Screen::Size()).Contains(rect.CenterOnScreen()) && !Engine::IsScrolledOutOfSight(rect);
}

bool TakesTaps(SceneObject& node) { return Pointer::TapReceiver(&node) == &node; }

// A window without a tappable node or a modal backdrop, such as a tip, lets the player work in the
// one beneath it, so FrontWindows goes on past it.
bool HoldsThePlayer(SceneObject& window) {
  const std::vector<UiRect*> rects = window.GetAllBelow<UiRect>();
  return std::ranges::any_of(rects, [](const UiRect* rect) {
    return TakesTaps(rect->Object()) || rect->Object().Name().starts_with("ModalSprite");
  });
}

// A copy of a template or of a cell is called after its original.
bool IsCalled(const SceneObject& node, std::string_view name) {
  // "MailItem" thus finds "MailItem(Clone)" but not "MailItemBig". The size is compared first, so
  // that the index stays within the name.
  return node.Name().starts_with(name) && (node.Name().size() == name.size() || node.Name()[name.size()] == '(');
}

// "<color=" is left open so that it fits whatever colour follows, and the erasing runs to the next
// ">". So "<color=#FF0000>5</color>/9" becomes "5/9". A tag that is never closed takes the rest of
// the text with it, which also lets the loop end.
std::string WithoutTags(std::string text) {
  for (const std::string_view tag : {"<color=", "</color>", "<b>", "</b>"}) {
    for (size_t start = text.find(tag); start != text.npos; start = text.find(tag)) {
      text.erase(start, std::min(text.find('>', start), text.size()) - start + 1);
    }
  }
  return text;
}

bool Reads(const SceneObject& node, std::string_view words) {
  const Engine::Text* text = node.Get<Engine::Text>();
  return text != nullptr && text->IsEnabled() && WithoutTags(text->GetText()) == words;
}

bool IsRedPoint(const SceneObject& node) {
  const Engine::Image* image = node.Get<Engine::Image>();
  return image != nullptr && image->IsEnabled() && image->GetSprite() && image->GetSprite()->name == "dot";
}

// Some languages leave out a button's label.
bool HasHiddenLabel(const SceneObject& node, std::string_view words) {
  return TakesTaps(const_cast<SceneObject&>(node)) &&
         std::ranges::any_of(node.Children(),
                             [&](const SceneObject* child) { return !child->IsActive() && Reads(*child, words); });
}

// The list in which it lies; null on a page that is turned, whose parts are as wide as their view.
ScrollView* ListOf(const SceneObject& node) {
  ScrollView* view = node.GetAbove<ScrollView>();
  // An empty list has no first child to measure.
  if (view == nullptr || !view->Content() || view->Content()->Object().Children().empty()) return nullptr;
  const float firstWidth = UiRect::Of(view->Content()->Object().Children().front())->Width();
  // One unit of slack allows for rounding: in a view 700 wide that does not scroll vertically, a
  // first child of 699.5 makes it a page, one of 200 a list.
  const bool turnsPages = !view->Scrolls(Axis::Vertical) && firstWidth >= view->Viewport()->Area().width - 1;
  return turnsPages ? nullptr : view;
}

// What a list can bring into sight comes before what lies on another page.
void SortForReading(Nodes& nodes) {
  // False sorts before true, so nodes in sight lead, followed by those in a list that is itself in
  // sight. The y axis points up, hence the minus. Rounding keeps a row together: centres at 800.3
  // and 799.8 both count as 800, and x decides between them.
  const auto place = [](const SceneObject* node) {
    const UiRect& rect = *UiRect::Of(node);
    const Vector2 center = rect.CenterOnScreen();
    const ScrollView* list = ListOf(*node);
    const bool isListInSight = list != nullptr && IsInSight(*list->Viewport());
    return std::tuple(!IsInSight(rect), !isListInSight, -std::lround(center.y), center.x);
  };
  std::ranges::stable_sort(nodes, {}, place);
}

Nodes Matching(const Nodes& roots, std::string_view name, bool (*matches)(const SceneObject&, std::string_view)) {
  Nodes found;
  for (const SceneObject* root : roots) {
    for (const UiRect* rect : root->GetAllBelow<UiRect>()) {
      SceneObject* node = &rect->Object();
      // Roots from an earlier step may lie within one another and yield a node twice, which would
      // upset the counting by index.
      if (matches(*node, name) && std::ranges::count(found, node) == 0) found.push_back(node);
    }
  }
  return found;
}

Nodes FindStep(const Nodes& roots, std::string_view step) {
  // For "MailItem[2]" the bracket is at 8 of 11 characters, so one character from 9 on is read as
  // the index 2, and the name is "MailItem". If no number can be read, the brackets stay part of
  // the name.
  const size_t bracket = step.ends_with(']') ? step.rfind('[') : step.npos;
  const std::optional<size_t> index =
      bracket == step.npos ? std::nullopt : ParseNumber<size_t>(step.substr(bracket + 1, step.size() - bracket - 2));
  const std::string_view name = index ? step.substr(0, bracket) : step;
  Nodes found = Matching(roots, name, IsCalled);
  if (found.empty()) {
    const std::string translation = StandIn::Translated(std::string(name));
    found = Matching(roots, translation, Reads);
    if (std::ranges::none_of(found, [](const SceneObject* node) { return IsInSight(*UiRect::Of(node)); })) {
      const Nodes unlabelled = Matching(roots, translation, HasHiddenLabel);
      found.insert(found.end(), unlabelled.begin(), unlabelled.end());
    }
  }
  SortForReading(found);
  if (!index) return found;
  // The index counts after sorting, from 0, so scrolling can change which node it means. One past
  // the end finds nothing, and FindAll then tries the next window.
  return *index < found.size() ? Nodes{found[*index]} : Nodes{};
}

// The front windows, and a web page of the host's that lies over them.
Nodes FrontPages() {
  Nodes pages = FrontWindows();
  // Whatever lies at the middle of the screen is followed up to its root. If that root is not
  // above the canvas of the windows, it belongs to another tree and is added as a page.
  SceneObject* top = Pointer::HitTest(Screen::Size() * 0.5f);
  while (top != nullptr && top->Parent() != nullptr) top = top->Parent();
  if (top != nullptr && !UISys::Mgr().CanvasObject()->Path().starts_with(top->Path())) pages.push_back(top);
  return pages;
}

}  // namespace

Nodes Windows() {
  std::vector<Ref<UIWindow>> windows = UISys::Mgr().GetAllWindowList();
  std::erase_if(windows, [](const Ref<UIWindow>& window) { return !window || !window->Visible(); });
  // Windows of equal sorting order keep the order of the list.
  std::ranges::stable_sort(windows, {}, [](const Ref<UIWindow>& window) { return -window->SortingOrder(); });
  Nodes roots;
  for (const Ref<UIWindow>& window : windows) roots.push_back(window->rootObject());
  return roots;
}

Nodes FrontWindows() {
  Nodes front;
  for (SceneObject* window : Windows()) {
    front.push_back(window);
    if (HoldsThePlayer(*window)) break;
  }
  return front;
}

// All steps must succeed within one window. If "a/b" finds a in the top window but no b below it,
// the search starts again with a in the next.
Nodes FindAll(std::string_view name) {
  Layout::Update();
  const ClientClock::Pause pause;
  for (SceneObject* window : Windows()) {
    Nodes found = {window};
    for (const std::string& step : Split(name, '/')) found = FindStep(found, step);
    if (!found.empty()) return found;
  }
  return {};
}

Nodes Controls() {
  Nodes controls;
  for (const SceneObject* window : FrontPages()) {
    for (const UiRect* rect : window->GetAllBelow<UiRect>()) {
      SceneObject& node = rect->Object();
      if (TakesTaps(node) && !node.Get<ScrollView>() && IsInSight(*rect)) controls.push_back(&node);
    }
  }
  return controls;
}

Nodes ScrollViews() {
  Nodes views;
  for (const SceneObject* window : FrontPages()) {
    for (const ScrollView* view : window->GetAllBelow<ScrollView>()) views.push_back(&view->Object());
  }
  return views;
}

std::string TextOn(const SceneObject& node) {
  std::string words;
  for (const Engine::Text* text : node.GetAllBelow<Engine::Text>()) {
    if (!text->IsEnabled()) continue;
    // A text of the node's own, if enabled, replaces whatever was gathered. Otherwise the parts
    // are joined without a gap, so "3" and "/5" read "3/5".
    if (&text->Object() == &node) return WithoutTags(text->GetText());
    words += WithoutTags(text->GetText());
  }
  return words;
}

void ScrollIntoSight(const SceneObject& node) {
  const UiRect* rect = UiRect::Of(&node);
  ScrollView* view = ListOf(node);
  if (view == nullptr) return;
  const Rect sight = view->Viewport()->Area();
  const Vector2 place = view->Viewport()->ScreenToLocal(rect->CenterOnScreen());
  if (sight.Contains(place)) return;

  const Axis axis = view->Scrolls(Axis::Vertical) ? Axis::Vertical : Axis::Horizontal;
  // Positive means further down or to the right. With the view's centre at 0, a row at -500 and
  // 100 already scrolled, the target is 600; a range of 450 holds it at 450, so the last rows do
  // not reach the middle.
  const float way = axis == Axis::Vertical ? sight.Center().y - place.y : place.x - sight.Center().x;
  view->SetScrolled(axis, std::clamp(view->Scrolled(axis) + way, 0.0f, view->ScrollRange(axis)));
}

std::string Describe() {
  Layout::Update();
  std::string lines;
  for (const SceneObject* window : FrontWindows()) {
    lines += window->Name() + "\n";
    for (const UiRect* rect : window->GetAllBelow<UiRect>()) {
      SceneObject& node = rect->Object();
      const bool isControl = TakesTaps(node) && !node.Get<ScrollView>();
      const bool isRedPoint = IsRedPoint(node);
      const std::string words = isControl || node.Get<Engine::Text>() ? TextOn(node) : "";
      if ((!isControl && !isRedPoint && words.empty()) || !IsInSight(*rect)) continue;
      const Vector2 center = rect->CenterOnScreen();
      const char* kind = isControl ? "tap " : isRedPoint ? "red " : "text";
      // The height is turned over, as Playthrough counts points from the upper left: on a screen
      // 1624 high, a centre at 1500 is printed as 124.
      lines += Format("  {0} {1}/{2} {3:F0},{4:F0} {5}\n", kind, node.Parent()->Name(), node.Name(), center.x,
                      Screen::Size().y - center.y, words);
    }
  }
  return lines;
}

}  // namespace TzGame::ShownNodes
