// Passes on who enters, stays in and leaves the trigger of its object.
#pragma once

#include "Engine/Scene/Component.h"
#include "Engine/Scene/Reusable.h"
#include "GameBase/EngineNames.h"
#include "QorProtoBase/Delegate.h"

namespace TzGame {

// Keeps a separate listener list for entering, leaving and staying, so a listener added to one
// hears nothing of the others. What a listener receives is the collider that touched the trigger,
// not the trigger's own.
class PhysicsTriggerBehaviour : public Component, public Reusable {
 public:
  static constexpr std::string_view kTypeName = "PhysicsTriggerBehaviour";
  using Listener = Delegate<void(Collider& other)>;

  void AddTriggerEnter(const Listener& onEnter) { m_triggerEnter.Add(onEnter); }
  void RemoveTriggerEnter(const Listener& onEnter) { m_triggerEnter.Remove(onEnter); }
  void AddTriggerExit(const Listener& onExit) { m_triggerExit.Add(onExit); }
  void RemoveTriggerExit(const Listener& onExit) { m_triggerExit.Remove(onExit); }
  void AddTriggerStay(const Listener& onStay) { m_triggerStay.Add(onStay); }
  void RemoveTriggerStay(const Listener& onStay) { m_triggerStay.Remove(onStay); }

  void OnTriggerEnter(Collider& other) override { m_triggerEnter(other); }
  void OnTriggerExit(Collider& other) override { m_triggerExit(other); }
  void OnTriggerStay(Collider& other) override { m_triggerStay(other); }
  // A pooled object is used again, so listeners that its last user did not remove are dropped
  // here; otherwise they would be called for the next user's contacts.
  void OnReturnedToPool(const SceneObject&) override { m_triggerEnter = m_triggerExit = m_triggerStay = {}; }

 private:
  Multicast<void(Collider&)> m_triggerEnter, m_triggerExit, m_triggerStay;
};

}  // namespace TzGame
