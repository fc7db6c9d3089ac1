#include "GameLogic/scene/SceneTag.h"

#include <algorithm>
#include <cmath>
#include <map>
#include <span>
#include <vector>

#include "Engine/Math/Blend.h"
#include "GameBase/services/DResources.h"
#include "GameLogic/app/GameTime.h"
#include "GameLogic/scene/actor/ActorDisplayCmpt.h"
#include "GameLogic/scene/actor/GameActor.h"
#include "GameLogic/ui/UISys.h"

namespace TzGame {
namespace {

SceneObject* SharedRoot(const std::string& path) {
  static auto& roots = *new std::map<std::string, Ref<SceneObject>>;
  Ref<SceneObject>& root = roots[path];
  if (!root) root = DResources::AllocObject(path, UISys::Mgr().CanvasObject());
  return root;
}

// Those with a piece that keeps clear, the eldest first.
std::vector<SceneTag*>& Queue() {
  static auto& queue = *new std::vector<SceneTag*>;
  return queue;
}

}  // namespace

void SceneTag::Create(const std::string& rootPath, const std::string& tagPath) {
  Destroy();
  if (SceneObject* root = SharedRoot(rootPath)) m_node = ObjectHandle(DResources::AllocObject(tagPath, root));
}

void SceneTag::Destroy() {
  std::erase(Queue(), this);
  m_piece = {};
  m_place.reset();
  m_hasPrecedence = false;
  if (m_node) DResources::DestroyObject(m_node.object());
  m_node = {};
}

void SceneTag::KeepClear(std::string_view piece, Vector2 margin) {
  m_piece = Find(piece);
  if (!m_piece) return;
  m_home = m_piece.rect()->AnchoredPosition();
  m_margin = margin;
  Queue().push_back(this);
}

void SceneTag::TakePrecedence() {
  if (std::erase(Queue(), this) == 0) return;
  Queue().insert(Queue().begin(), this);
  m_hasPrecedence = true;
}

void SceneTag::PlaceAt(Vector3 scenePoint) {
  if (!m_node) return;
  m_node->GetTransform().SetPosition(UISys::ConvertToUISpace(scenePoint));
  if (m_piece) GiveWay();
  if (m_hasPrecedence && m_node->Parent()->Children().back() != m_node) m_node->SetSiblingIndex(SIZE_MAX);
}

void SceneTag::GiveWay() {
  constexpr float kSpeed = 16;  // the share of its remaining way that it goes in a second
  const Vector2 home = m_node.rect()->AnchoredPosition() + m_home;
  const float aside = ClearPlace(home).y - home.y;
  const float asideNow = m_piece.rect()->AnchoredPosition().y - m_home.y;
  const float next = m_place ? Lerp(asideNow, aside, GameTime::deltaTime * kSpeed) : aside;
  m_piece.rect()->SetAnchoredPosition(m_home + Vector2{0, next});
  m_place = home + Vector2{0, next};
}

Vector2 SceneTag::ClearPlace(Vector2 place) const {
  const std::span<SceneTag*> older(Queue().begin(), std::ranges::find(Queue(), this));
  const float direction = m_home.y < 0 ? -1 : 1;
  const auto covers = [&](const SceneTag* other) { return IsCovered(place, *other); };
  // Each step leads past one of them, and never back.
  for (auto tag = std::ranges::find_if(older, covers); tag != older.end(); tag = std::ranges::find_if(older, covers)) {
    place.y = (*tag)->m_place->y + direction * RoomBeside(**tag).y;
  }
  return place;
}

bool SceneTag::IsCovered(Vector2 place, const SceneTag& other) const {
  constexpr float kTouch = 0.5f;  // pixels that don't count, so that a piece that has just moved is clear
  if (!other.m_place || !other.m_node.shown() || !other.m_piece.shown()) return false;
  if (other.m_node->Parent() != m_node->Parent()) return false;
  const Vector2 apart = place - *other.m_place, room = RoomBeside(other);
  return std::abs(apart.x) < room.x && std::abs(apart.y) < room.y - kTouch;
}

Vector2 SceneTag::RoomBeside(const SceneTag& other) const {
  const Vector2 margin{std::max(m_margin.x, other.m_margin.x), std::max(m_margin.y, other.m_margin.y)};
  return (m_piece.rect()->Size() + other.m_piece.rect()->Size()) * 0.5f + margin;
}

void SceneTag::PlaceOver(const GameActor& actor) {
  // Actors lean back from the camera, so their height shows as depth.
  const float scale = actor.ModelTrans() ? actor.ModelTrans()->LocalScale().y : 1;
  PlaceAt(actor.Position() + Vector3::Forward() * (actor.Display().GetHpBarHeight() * scale));
}

}  // namespace TzGame
