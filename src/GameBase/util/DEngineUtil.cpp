/*
 * Free functions for scene objects, rendering, animation, input, random numbers and strings, which
 * mostly forward to the engine and keep no state of their own. The searches take a null root and
 * answer null, so they can be chained; functions that take a reference need an existing object.
 * UnscaleUpdate splits its work between the animator and the particle function, which can also be
 * called alone.
 */
#include "GameBase/util/DEngineUtil.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Effects/Particles.h"
#include "Engine/Frame/Clock.h"
#include "Engine/Io/Digest.h"
#include "Engine/Io/Regex.h"
#include "Engine/Math/Random.h"
#include "Engine/Model/Model.h"
#include "Engine/Render/SpriteRenderer.h"
#include "Engine/Ui/EventTrigger.h"
#include "GameBase/services/DResources.h"
#include "GameBase/ui/UIMotion.h"
#include "QorProtoBase/BLogger.h"

namespace TzGame::DEngineUtil {

// Calling it again answers the component already there and adds no second one.
Component& AddBehaviour(const ComponentType& type, SceneObject& go) {
  Component* component = go.Get(type);
  return component ? *component : go.Add(type);
}

void RmvBehaviour(const ComponentType& type, SceneObject& go) { SceneObject::Destroy(go.Get(type)); }

SceneObject* FindChild(const SceneObject* root, std::string_view path) { return root ? root->Find(path) : nullptr; }

Component* FindChildComponent(const ComponentType& type, const SceneObject* root, std::string_view path) {
  const SceneObject* child = FindChild(root, path);
  return child ? child->Get(type) : nullptr;
}

SceneObject* FindChildByName(const SceneObject* root, std::string_view name) {
  return root ? root->FindBelow(name) : nullptr;
}

void SetLayer(SceneObject& go, int layer, int ignoreLayer) {
  // An object on the ignored layer keeps it, but its children are still visited. As 0 means that
  // nothing is ignored, layer 0 itself can't be excluded.
  if (ignoreLayer == 0 || go.Layer() != ignoreLayer) go.SetLayer(layer);
  for (SceneObject* child : go.Children()) SetLayer(*child, layer, ignoreLayer);
}

void SetObjectActive(SceneObject* go, bool active) {
  if (go) go->SetActive(active);
}

SceneObject* Instantiate(const SceneObject* go) { return go ? &go->Copy() : nullptr; }

void SetPressAction(SceneObject& obj, const Delegate<void()>& onPress, const Delegate<void()>& onRelease,
                    const Delegate<void()>& onClick) {
  // The trigger is reused, and the handlers are added to it. The lambdas hold copies of the
  // delegates, so the caller's own may go out of scope.
  EventTrigger& trigger = obj.GetOrAdd<EventTrigger>();
  trigger.Add(PointerAction::Down, [onPress](const PointerEvent&) { onPress(); });
  trigger.Add(PointerAction::Up, [onRelease](const PointerEvent&) { onRelease(); });
  trigger.Add(PointerAction::Click, [onClick](const PointerEvent&) { onClick(); });
}

void SetRendererOrder(const SceneObject* go, std::string_view sortingLayerName, int sortingOrder, int rendererQueue) {
  if (go == nullptr) return;
  for (Renderer* renderer : go->GetAllBelow<Renderer>(Search::IncludeInactive)) {
    // A queue of 0 skips this loop and leaves the materials untouched.
    for (size_t slot = 0; rendererQueue != 0 && slot < renderer->MaterialCount(); ++slot) {
      if (Material* material = renderer->OwnMaterial(slot)) material->renderQueue = rendererQueue;
    }
    // Written even when the name is empty, unlike in UISkelAnimSortingLayer.
    renderer->sortingLayer = sortingLayerName;
    renderer->sortingOrder = sortingOrder;
  }
}

void UnscaleUpdate(const SceneObject& go, float seconds) {
  UnscaleUpdateAnimator(go, seconds);
  UnscaleUpdateParticle(go, seconds);
}

void UnscaleUpdateAnimator(const SceneObject& go, float seconds) {
  // UIMotion also advances by Clock::Delta() in its own OnUpdate, so these seconds come on top of
  // any game time that passes.
  for (UIMotion* motion : go.GetAllBelow<UIMotion>()) {
    if (motion->IsEnabled()) motion->Advance(seconds);
  }
  for (Animator* animator : go.GetAllBelow<Animator>()) {
    if (animator->IsActiveAndEnabled()) animator->Advance(seconds);
  }
}

void UnscaleUpdateParticle(const SceneObject& go, float seconds) {
  for (Particles* particles : go.GetAllBelow<Particles>()) {
    if (particles->Object().IsActiveInHierarchy()) particles->Simulate(seconds);
  }
}

bool SetAnimatorController(SceneObject& go, const std::string& resPath) {
  const auto controller = DResources::LoadResourceAsset<AnimatorController>(resPath);
  // Checked before the search, so a failed load leaves the present controller in place.
  if (!controller) {
    BLogger::EditorWarning("GetAnimator failed path:{0}", resPath);
    return false;
  }
  Animator* animator = go.GetBelow<Animator>();
  // Inactive animators are considered only if the first search finds none. With none at all the
  // answer is false, without a warning.
  if (!animator) animator = go.GetBelow<Animator>(Search::IncludeInactive);
  if (animator) animator->SetController(controller);
  return animator != nullptr;
}

void SetSpriteRendererColor(SceneObject& root, uint32_t rgb) {
  // Models take the colour as their tint and sprites as their colour; hidden ones are included, so
  // they already have it when they appear.
  for (Model* model : root.GetAllBelow<Model>(Search::IncludeInactive)) model->tint = Color::FromRgb(rgb);
  for (SpriteRenderer* renderer : root.GetAllBelow<SpriteRenderer>(Search::IncludeInactive)) {
    renderer->color = Color::FromRgb(rgb);
  }
}

void SetMaterialVector3(Material& material, const std::string& name, Vector3 value) {
  // The stored vector has four parts; the last becomes 0, whatever it was before.
  material.vectors[name] = {value.x, value.y, value.z, 0};
}

std::shared_ptr<MixerGroup> AudioMixerFindMatchingGroups(const Mixer& mixer, std::string_view path) {
  const std::vector<std::shared_ptr<MixerGroup>> groups = mixer.FindMatchingGroups(path);
  // Several matches count as a failure like none, so an ambiguous path never picks a group by
  // chance.
  if (groups.size() == 1) return groups.front();
  BLogger::Warning("get audio mix failed, found {0} group: {1}", groups.empty() ? "no" : "many", path);
  return nullptr;
}

std::optional<Touch> GetTouchByFingerId(int fingerId) {
  for (const Touch& touch : Input::Touches()) {
    if (touch.fingerId == fingerId) return touch;
  }
  // No current touch has this finger id.
  return std::nullopt;
}

int RandomRangeInt(int min, int max) { return Random::Range(min, max); }

float RandomRangeFloat(float min, float max) { return Random::Range(min, max); }

Vector2 RandomInsideCircle(float radius) { return Random::InsideUnitDisc() * radius; }

// Normalizing keeps only the direction of the random point, which puts the result on the rim.
Vector2 RandomOnCircle(float radius) { return Random::InsideUnitDisc().Normalized() * radius; }

int GetHashCodeByString(std::string_view text) {
  // Unsigned, so that overflow wraps around instead of being undefined. "ab" gives 97 * 31 + 98 =
  // 3105.
  uint32_t hash = 0;
  for (const char16_t unit : ToUtf16(text)) hash = hash * 31 + unit;
  return static_cast<int>(hash);
}

std::vector<std::string> GetRegexMatchGroups(std::string_view pattern, std::string_view input) {
  const std::optional<Regex::Groups> groups = Regex(pattern).Match(input);
  // Without a match the list holds one empty string, so its size alone doesn't show the failure.
  if (!groups) return {""};
  return {groups->begin(), groups->end()};
}

std::string GetGuidString() {
  Bytes bytes = Digest::RandomBytes(16);
  // The mask keeps the low four bits: 0xAB becomes 0x4B.
  bytes[6] = (bytes[6] & 0x0F) | 0x40;  // version 4: random
  bytes[8] = (bytes[8] & 0x3F) | 0x80;  // the standard variant
  std::string text = Digest::ToHex(bytes);
  // The positions count the hyphens already inserted, so they must rise. The 32 digits become
  // groups of 8, 4, 4, 4 and 12, 36 characters in all.
  for (const size_t position : {8, 13, 18, 23}) text.insert(position, 1, '-');
  return text;
}

void SetBLogLevel(uint32_t level) { BLogger::SetLevel(level); }

void SetFrameRate(int framesPerSecond) { Clock::SetTargetFrameRate(framesPerSecond); }

}  // namespace TzGame::DEngineUtil
