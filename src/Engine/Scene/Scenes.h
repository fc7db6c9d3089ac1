// Scenes by name. Loading one destroys every object that is not kept across scenes, at the start of the next frame.
#pragma once

#include <functional>
#include <memory>
#include <string>

namespace Engine {

class SceneObject;

struct SceneLoad {
  float progress = 0;  // 0 to 1
  bool isDone = false;
};

namespace Scenes {

// `populate` creates the scene's objects each time it is loaded.
void Provide(const std::string& name, std::function<void()> populate);
void Withdraw(const std::string& name);
// For `populate`: copies the children of a scene's template to the top of the scene.
void PopulateFrom(const SceneObject& sceneTemplate);

// Null, with an error in the log, for an unknown name.
std::shared_ptr<const SceneLoad> Load(const std::string& name);
const std::string& CurrentName();

void SwitchIfRequested();

}  // namespace Scenes
}  // namespace Engine
