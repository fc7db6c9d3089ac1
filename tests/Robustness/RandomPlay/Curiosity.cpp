#include "Robustness/RandomPlay/Curiosity.h"

#include "Engine/Ui/InputField.h"
#include "Engine/Ui/Pointer.h"
#include "Engine/Ui/Screen.h"
#include "Engine/Ui/UiRect.h"
#include "GameBase/EngineNames.h"
#include "QorProtoBase/Format.h"
#include "Support/startup/play/ShownNodes.h"

namespace TzGame {
namespace {

constexpr int kTries = 8;

Vector2 InPicture(Vector2 point) { return {std::round(point.x), std::round(Screen::Size().y - point.y)}; }

// Alike cells are told apart by their places, since each may lead elsewhere.
std::string NameOf(const SceneObject& node) {
  const std::string path = node.Path();
  const auto& siblings =
      node.Parent()->Parent() != nullptr ? node.Parent()->Parent()->Children() : node.Parent()->Children();
  const auto place = std::ranges::find(siblings, node.Parent()) - siblings.begin();
  const size_t canvas = path.find("Canvas/");
  return Format("{0}#{1}", canvas == path.npos ? path : path.substr(canvas + 7), place);
}

}  // namespace

int64_t Curiosity::Interest(const std::string& name) const {
  constexpr int64_t kFresh = 10000;
  const auto known = m_touches.find(name);
  const int64_t touches = known == m_touches.end() ? 0 : known->second;
  return std::max<int64_t>(1, kFresh / ((1 + touches) * (1 + touches)));
}

std::optional<Curiosity::Target> Curiosity::ChooseControl() {
  struct Choice {
    SceneObject* node;
    std::string name;
  };
  std::vector<Choice> choices;
  for (SceneObject* node : ShownNodes::Controls()) choices.push_back({node, NameOf(*node)});
  for (int i = 0; i < kTries && !choices.empty(); ++i) {
    const Choice choice = *m_dice.ByWeight(choices, [this](const Choice& each) { return Interest(each.name); });
    ++m_touches[choice.name];
    const Vector2 center = UiRect::Of(choice.node)->CenterOnScreen();
    if (Pointer::TapReceiver(Pointer::HitTest(center)) != choice.node) continue;
    return Target{InPicture(center), choice.name, choice.node->Get<Engine::InputField>() != nullptr};
  }
  return std::nullopt;
}

std::optional<Curiosity::Target> Curiosity::ChooseList() {
  std::vector<SceneObject*> views = ShownNodes::ScrollViews();
  const Rect screen = Rect::Between({}, Screen::Size());
  std::erase_if(views, [&](SceneObject* view) { return !screen.Contains(UiRect::Of(view)->CenterOnScreen()); });
  if (views.empty()) return std::nullopt;
  const SceneObject* view = m_dice.AnyOf(views);
  return Target{InPicture(UiRect::Of(view)->CenterOnScreen()), view->Name()};
}

Vector2 Curiosity::AnyPoint() {
  const Vector2 size = Screen::Size();
  return {static_cast<float>(m_dice.Below(std::lround(size.x))), static_cast<float>(m_dice.Below(std::lround(size.y)))};
}

}  // namespace TzGame
