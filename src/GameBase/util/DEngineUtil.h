// The game logic's everyday chores on scene objects, random numbers and texts.
#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "Engine/Frame/Input.h"
#include "Engine/Scene/SceneObject.h"
#include "Engine/Sound/Mixer.h"
#include "GameBase/EngineNames.h"
#include "QorProtoBase/Delegate.h"

namespace Engine {
struct Material;
}

namespace TzGame::DEngineUtil {

// The object's component of that type; one is added when it has none.
Component& AddBehaviour(const ComponentType& type, SceneObject& go);
template <class T>
T& AddBehaviour(SceneObject& go) {
  return go.GetOrAdd<T>();
}

void RmvBehaviour(const ComponentType& type, SceneObject& go);
template <class T>
void RmvBehaviour(SceneObject& go) {
  RmvBehaviour(TypeOf<T>(), go);
}

// The look-ups take a null root, and give null on a miss.
SceneObject* FindChild(const SceneObject* root, std::string_view path);
Component* FindChildComponent(const ComponentType& type, const SceneObject* root, std::string_view path);
template <class T>
T* FindChildComponent(const SceneObject* root, std::string_view path) {
  return static_cast<T*>(FindChildComponent(TypeOf<T>(), root, path));
}
// Depth first; the root itself is never the answer.
SceneObject* FindChildByName(const SceneObject* root, std::string_view name);

// For the whole tree, except objects on `ignoreLayer`. Layer 0 can't be spared.
void SetLayer(SceneObject& go, int layer, int ignoreLayer = 0);
void SetObjectActive(SceneObject* go, bool active);
SceneObject* Instantiate(const SceneObject* go);
// Moves the running animations of a whole tree on, for an effect that must not stand still while the game is paused.
void UnscaleUpdate(const SceneObject& go, float seconds);
// Its two halves: animators and moving rectangles; particles.
void UnscaleUpdateAnimator(const SceneObject& go, float seconds);
void UnscaleUpdateParticle(const SceneObject& go, float seconds);

// Each call adds three more listeners; any of the actions may be empty.
void SetPressAction(SceneObject& obj, const Delegate<void()>& onPress, const Delegate<void()>& onRelease,
                    const Delegate<void()>& onClick);

// For all renderers of the tree, inactive ones too. A queue of 0 leaves the materials' queues alone.
void SetRendererOrder(const SceneObject* go, std::string_view sortingLayerName, int sortingOrder, int rendererQueue);

// An opaque 0xRRGGBB for every sprite renderer of the tree, inactive ones included.
void SetSpriteRendererColor(SceneObject& root, uint32_t rgb);
void SetMaterialVector3(Material& material, const std::string& name, Vector3 value);

// For the tree's first animator, an active one if there is any. False when it or the controller is missing.
bool SetAnimatorController(SceneObject& go, const std::string& resPath);

// Null, with a warning, unless exactly one group matches.
std::shared_ptr<MixerGroup> AudioMixerFindMatchingGroups(const Mixer& mixer, std::string_view path);

std::optional<Touch> GetTouchByFingerId(int fingerId);

// `max` is excluded.
int RandomRangeInt(int min, int max);
// Both ends are included.
float RandomRangeFloat(float min, float max);
Vector2 RandomInsideCircle(float radius);
Vector2 RandomOnCircle(float radius);

// The keys of saved data are made from it, so it must never change.
int GetHashCodeByString(std::string_view text);
// The first match and then its groups; one empty text when nothing matches. An invalid pattern throws GameError.
std::vector<std::string> GetRegexMatchGroups(std::string_view pattern, std::string_view input);
inline int GetUtf8Len(std::string_view text) { return static_cast<int>(text.size()); }
// As "1b4e28ba-2fa1-41d2-883f-0016d3cca427".
std::string GetGuidString();

void SetBLogLevel(uint32_t level);
void SetFrameRate(int framesPerSecond);

}  // namespace TzGame::DEngineUtil
