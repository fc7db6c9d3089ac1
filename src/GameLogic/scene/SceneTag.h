// A piece of the interface that follows a point of the scene: a health bar, a number, an emoji, a label.
//
//   m_tag.Create("UI/HpBarRoot", "UI/EnemyHpBar");   // and in every late update:
//   m_tag.PlaceOver(actor);
#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "Engine/Ui/Handles.h"
#include "GameBase/EngineNames.h"

namespace TzGame {

class GameActor;

// Owns its object. Tags of one kind share a root on the main canvas, below all windows; it is made on first use.
class SceneTag {
 public:
  SceneTag() = default;
  SceneTag(const SceneTag&) = delete;
  SceneTag& operator=(const SceneTag&) = delete;
  ~SceneTag() { Destroy(); }

  // With a template missing there is no object, and all other calls do nothing.
  void Create(const std::string& rootPath, const std::string& tagPath);
  void Destroy();

  // From now on `piece`, a node of the tag, gives way to the same piece of older tags below the same root: it moves
  // away from the tag's point, up or down, until it stands clear. `margin` is the room that it needs around itself.
  void KeepClear(std::string_view piece, Vector2 margin);
  // After that: its piece stays in its place, to which all others give way, and the tag lies on top of them.
  void TakePrecedence();

  // The tag's pivot goes onto the point. A distance from it is a matter of the template.
  void PlaceAt(Vector3 scenePoint);
  // The tag stands as high as the actor's health bar.
  void PlaceOver(const GameActor& actor);

  ObjectHandle Node() const { return m_node; }
  template <class Handle = ObjectHandle>
  Handle Find(std::string_view path) const {
    return m_node.find<Handle>(path);
  }

 private:
  void GiveWay();
  // Where the piece is to stand: `place`, or beyond the older ones there.
  Vector2 ClearPlace(Vector2 place) const;
  bool IsCovered(Vector2 place, const SceneTag& other) const;
  // How far apart the middles of both pieces must be.
  Vector2 RoomBeside(const SceneTag& other) const;

  ObjectHandle m_node;

  // This piece keeps clear of others; its places count from the root.
  ObjectHandle m_piece;
  Vector2 m_home;  // from the tag's point
  Vector2 m_margin;
  std::optional<Vector2> m_place;
  bool m_hasPrecedence = false;
};

}  // namespace TzGame
