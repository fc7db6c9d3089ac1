// A part of a scene object, with the calls that the frame makes on it.
#pragma once

#include <concepts>
#include <memory>
#include <string_view>

#include "Engine/Frame/Routine.h"
#include "Engine/Scene/ObjectMemory.h"
#include "QorProtoBase/Ref.h"

namespace Engine {

class Collider;
class Fields;
class SceneObject;
class Transform;
struct ComponentType;

// A class that templates name, or whose name shows, states its own kTypeName and is registered once with
// RegisterComponent<T>(). Every call below runs inside its own guard.
class Component : public RefTarget, public ObjectMemory {
 public:
  static constexpr std::string_view kTypeName = "Component";

  Component() = default;
  Component(const Component&) = delete;
  Component& operator=(const Component&) = delete;
  virtual ~Component() = default;

  // Not yet there in the constructor: use OnCreated.
  SceneObject& Object() const { return *m_object; }
  Transform& GetTransform() const;
  const ComponentType& Type() const { return *m_type; }

  bool IsEnabled() const { return m_enabled; }
  void SetEnabled(bool enabled);
  bool IsActiveAndEnabled() const { return m_running; }
  bool IsDestroyed() const { return m_destroyed; }

  // False for an unknown field or a text that does not fit it. Set handles once the whole tree stands.
  bool SetField(std::string_view name, std::string_view text);
  // Names the authored fields ("Engine/Scene/Fields.h"), the base class's first.
  virtual void ListFields(Fields& /*fields*/) {}
  // Fills a fresh component of the same class: by default with the listed fields.
  virtual void CopyFrom(const Component& original);

  RoutineHandle StartRoutine(Routine routine, std::string_view name = {});
  // All of them, or those of one name.
  void StopRoutines(std::string_view name = {});

  // Once, with the authored fields set: at once on an active object, else on its first activation.
  virtual void OnCreated() {}
  virtual void OnEnabled() {}
  // Once, before the first update.
  virtual void OnStart() {}
  virtual void OnUpdate() {}
  virtual void OnLateUpdate() {}
  virtual void OnEndOfFrame() {}
  virtual void OnDebugWindows() {}
  virtual void OnDisabled() {}
  // Only after OnCreated. Handles to it and to the tree that goes with it still hold during this call.
  virtual void OnDestroyed() {}
  virtual void OnPause(bool /*paused*/) {}
  // See SceneObject::Deliver.
  virtual void OnMessage(std::string_view /*method*/, std::string_view /*text*/) {}
  virtual void OnTriggerEnter(Collider& /*other*/) {}
  virtual void OnTriggerStay(Collider& /*other*/) {}
  virtual void OnTriggerExit(Collider& /*other*/) {}

 private:
  friend class SceneObject;
  friend class World;
  friend RoutineHandle Routines::Start(Routine, Component*, std::string_view);

  // Makes the calls that its object's state and its own now ask for.
  void FollowActivation();
  void Shutdown();

  SceneObject* m_object = nullptr;
  const ComponentType* m_type = nullptr;
  bool m_enabled = true;
  bool m_created = false;
  bool m_running = false;
  bool m_started = false;
  bool m_destroyed = false;
  bool m_hostsRoutines = false;
};

// A component's class as a value.
struct ComponentType {
  std::string_view name;
  std::unique_ptr<Component> (*create)();  // gives null for a class that can't be made without arguments
  bool (*includes)(const Component* component);
  bool wantsFrameCalls;
};

// Whether T leaves all calls of the frame as Component has them; such components cost a frame nothing.
template <class T>
concept IdleComponent = requires {
  { &T::OnStart } -> std::same_as<void (Component::*)()>;
  { &T::OnUpdate } -> std::same_as<void (Component::*)()>;
  { &T::OnLateUpdate } -> std::same_as<void (Component::*)()>;
  { &T::OnEndOfFrame } -> std::same_as<void (Component::*)()>;
  { &T::OnDebugWindows } -> std::same_as<void (Component::*)()>;
  { &T::OnPause } -> std::same_as<void (Component::*)(bool)>;
};

template <class T>
const ComponentType& TypeOf() {
  static constexpr ComponentType type = {
      T::kTypeName,
      []() -> std::unique_ptr<Component> {
        if constexpr (std::is_default_constructible_v<T>) return std::make_unique<T>();
        return nullptr;
      },
      [](const Component* component) { return dynamic_cast<const T*>(component) != nullptr; },
      !IdleComponent<T>,
  };
  return type;
}

void RegisterComponent(const ComponentType& type);
template <class... Types>
void RegisterComponent() {
  (RegisterComponent(TypeOf<Types>()), ...);
}
// Null for a name that is not registered.
const ComponentType* FindComponentType(std::string_view name);

}  // namespace Engine
