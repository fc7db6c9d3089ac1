/*
 * Keeps named functions that fill a scene, and switches scenes on request. Load only queues a
 * request; SwitchIfRequested later destroys the roots that are not kept, calls the function and
 * marks the SceneLoad it shares with the caller as done.
 */
#include "Engine/Scene/Scenes.h"

#include <map>

#include "Engine/Frame/Log.h"
#include "Engine/Scene/World.h"
#include "QorProtoBase/Format.h"

namespace Engine::Scenes {
namespace {

struct Request {
  std::string name;
  std::function<void()> populate;
  std::shared_ptr<SceneLoad> load;
};

struct State {
  std::map<std::string, std::function<void()>> providers;
  std::vector<Request> requests;
  std::string currentName;
};

State& TheState() {
  static State& state = *new State;
  return state;
}

}  // namespace

void Provide(const std::string& name, std::function<void()> populate) {
  TheState().providers[name] = std::move(populate);
}

void Withdraw(const std::string& name) { TheState().providers.erase(name); }

void PopulateFrom(const SceneObject& sceneTemplate) {
  // Copied as one tree, so that handles between the scene's objects hold.
  SceneObject& holder = sceneTemplate.Copy();
  // Walks a copy of the list, since SetParent changes the original. Local placement is kept: a
  // child at 2 below a holder at 10 ends up at 2.
  for (SceneObject* child : std::vector(holder.Children())) child->SetParent(nullptr);
  SceneObject::Destroy(&holder);
}

std::shared_ptr<const SceneLoad> Load(const std::string& name) {
  State& state = TheState();
  const auto provider = state.providers.find(name);
  if (provider == state.providers.end()) {
    Log::Error(Format("there is no scene named {0}", name));
    return nullptr;
  }
  // The request has its own copy of the function, so a later Withdraw does not cancel it.
  state.requests.push_back({name, provider->second, std::make_shared<SceneLoad>()});
  return state.requests.back().load;
}

const std::string& CurrentName() { return TheState().currentName; }

void SwitchIfRequested() {
  // The queue is emptied first, so a Load made while a scene is populated waits for the next call.
  for (const Request& request : std::exchange(TheState().requests, {})) {
    for (SceneObject* root : std::vector(World::Instance().sceneRoots)) {
      // What was destroyed before it may have moved it below a kept object.
      if (!root->IsKeptAcrossScenes() && root->Parent() == nullptr) SceneObject::Destroy(root);
    }
    TheState().currentName = request.name;
    Guarded(request.populate);
    *request.load = {.progress = 1, .isDone = true};
  }
}

}  // namespace Engine::Scenes
