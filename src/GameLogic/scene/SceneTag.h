// A piece of the interface that follows a point of the scene: a health bar, a number, an emoji, a label.
//
//   m_tag.Create("UI/HpBarRoot", "UI/EnemyHpBar");   // and in every late update:
//   m_tag.PlaceOver(actor);
#pragma once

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

  // The tag's pivot goes onto the point. A distance from it is a matter of the template.
  void PlaceAt(Vector3 scenePoint) const;
  // The tag stands as high as the actor's health bar.
  void PlaceOver(const GameActor& actor) const;

  ObjectHandle Node() const { return m_node; }
  template <class Handle = ObjectHandle>
  Handle Find(std::string_view path) const {
    return m_node.find<Handle>(path);
  }

 private:
  ObjectHandle m_node;
};

}  // namespace TzGame
