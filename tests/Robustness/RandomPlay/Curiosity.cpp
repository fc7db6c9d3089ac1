/*
 * Finds the random player something to act on: a control, a way out, a list or a bare point.
 * Controls and exits share one path, which weighs the shown nodes, draws one and keeps it only if
 * a tap at some point really reaches it. Each such draw raises a touch count, which makes the same
 * control less likely when the next control is chosen. Points are handed out with y counted from
 * the other edge than the engine's.
 */
#include "Robustness/RandomPlay/Curiosity.h"

#include "Engine/Ui/InputField.h"
#include "Engine/Ui/Pointer.h"
#include "Engine/Ui/Screen.h"
#include "Engine/Ui/ScrollView.h"
#include "Engine/Ui/UiRect.h"
#include "GameBase/EngineNames.h"
#include "QorProtoBase/Format.h"
#include "QorProtoBase/Text.h"
#include "Support/startup/play/ShownNodes.h"

namespace TzGame {
namespace {

constexpr int kTries = 8;
constexpr std::string_view kExits[] = {"Close", "Back",   "Cancel", "Leave", "HomePage",   "Know",
                                       "Exit",  "Return", "Refuse", "Quit",  "ModalSprite"};

// Its own inverse for whole numbers: on a screen 1334 high, y 1300 becomes 34 and 34 becomes 1300.
// PointOn needs this to turn a point back for the hit test.
Vector2 InPicture(Vector2 point) { return {std::round(point.x), std::round(Screen::Size().y - point.y)}; }

// Alike cells are told apart by their places, since each may lead elsewhere.
std::string NameOf(const SceneObject& node) {
  const std::string path = node.Path();
  const auto& siblings =
      node.Parent()->Parent() != nullptr ? node.Parent()->Parent()->Children() : node.Parent()->Children();
  // The place is that of the node's parent, so a button in the third cell of a list ends in "#2".
  // The node must have a parent.
  const auto place = std::ranges::find(siblings, node.Parent()) - siblings.begin();
  const size_t canvas = path.find("Canvas/");
  return Format("{0}#{1}", canvas == path.npos ? path : path.substr(canvas + 7), place);
}

}  // namespace

std::optional<Curiosity::Target> Curiosity::ChooseControl() {
  constexpr int64_t kFresh = 10000;
  return Choose([this](const std::string& name) {
    const auto known = m_touches.find(name);
    const int64_t touches = known == m_touches.end() ? 0 : known->second;
    // Untouched weighs 10000, touched once 2500, nine times 100. From 100 touches on the division
    // gives 0, and the floor of 1 keeps the control in the draw.
    return std::max<int64_t>(1, kFresh / ((1 + touches) * (1 + touches)));
  });
}

std::optional<Curiosity::Target> Curiosity::ChooseExit() {
  return Choose([](const std::string& path) {
    // Only the last name counts, so that a button isn't taken for an exit because of the window it
    // lies in.
    const std::string node = path.substr(path.rfind('/') + 1);
    return std::ranges::any_of(kExits, [&node](std::string_view word) { return Contains(node, word); }) ? 1 : 0;
  });
}

std::optional<Curiosity::Target> Curiosity::Choose(const Interest& interest) {
  struct Choice {
    SceneObject* node;
    std::string name;
    int64_t weight;
  };
  std::vector<Choice> choices;
  for (SceneObject* node : ShownNodes::Controls()) {
    if (node->Name() == "m_btnGm") continue;
    const std::string name = NameOf(*node);
    choices.push_back({node, name, interest(name)});
  }
  for (int i = 0; i < kTries; ++i) {
    const Choice* choice = m_dice.ByWeight(choices, &Choice::weight);
    if (choice == nullptr) break;
    const auto& [node, name, weight] = *choice;
    // Counted before the point is sought, so that covered controls lose weight too.
    ++m_touches[name];
    if (const std::optional<Vector2> point = PointOn(*node)) {
      const auto* field = node->Get<Engine::InputField>();
      return Target{*point, name, field && field->IsInteractable()};
    }
    // Leaves the remaining tries to other controls. The references into the choice are invalid
    // from here on.
    choices.erase(choices.begin() + (choice - choices.data()));
  }
  return std::nullopt;
}

std::optional<Vector2> Curiosity::PointOn(SceneObject& node) {
  constexpr int kPlacesElsewhere = 5;
  Vector2 point = InPicture(UiRect::Of(&node)->CenterOnScreen());
  // Tests the centre first, then up to five points anywhere, for a node whose centre is covered.
  for (int tries = 0; tries <= kPlacesElsewhere; ++tries, point = AnyPoint()) {
    if (Pointer::TapReceiver(Pointer::HitTest(InPicture(point))) == &node) return point;
  }
  return std::nullopt;
}

std::optional<Curiosity::Target> Curiosity::ChooseList() {
  std::vector<SceneObject*> views = ShownNodes::ScrollViews();
  const Rect screen = Rect::Between({}, Screen::Size());
  std::erase_if(views, [&](SceneObject* view) { return !screen.Contains(UiRect::Of(view)->CenterOnScreen()); });
  if (views.empty()) return std::nullopt;
  const SceneObject* view = m_dice.AnyOf(views);
  // Tells the caller to drag sideways.
  const bool isStrip = !view->Get<Engine::ScrollView>()->Scrolls(Engine::Axis::Vertical);
  return Target{.point = InPicture(UiRect::Of(view)->CenterOnScreen()), .name = view->Name(), .isStrip = isStrip};
}

Vector2 Curiosity::AnyPoint() {
  const Vector2 size = Screen::Size();
  return {static_cast<float>(m_dice.Below(std::lround(size.x))), static_cast<float>(m_dice.Below(std::lround(size.y)))};
}

}  // namespace TzGame
