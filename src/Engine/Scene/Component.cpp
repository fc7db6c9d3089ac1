/*
 * Keeps the register of component classes by name and carries out what a component does for
 * itself: setting and copying its authored fields, and following its object's state. Templates and
 * copies both go through ListFields, which gives each field's address and its functions. The calls
 * on a component come from FollowActivation, which compares the state it should have with the one
 * it has told of; SetEnabled, Shutdown and SceneObject lead there.
 */
#include "Engine/Scene/Component.h"

#include <algorithm>
#include <cstring>
#include <unordered_map>

#include "Engine/Frame/Log.h"
#include "Engine/Scene/Fields.h"
#include "Engine/Scene/SceneObject.h"
#include "Engine/Scene/World.h"

namespace Engine {
namespace {

std::unordered_map<std::string_view, const ComponentType*>& TypesByName() {
  // Never freed, so it serves registrations before main and lookups during exit alike. The keys
  // are views, so the names must outlive it.
  static auto& types = *new std::unordered_map<std::string_view, const ComponentType*>;
  return types;
}

// One field, or several plain ones that lie side by side.
struct CopyStep {
  std::ptrdiff_t place;  // counted from the component
  size_t plainBytes;
  void (*copy)(const void* from, void* to);
};

std::vector<CopyStep> PlanCopying(Component& component) {
  Fields fields;
  component.ListFields(fields);
  std::vector<CopyStep> steps;
  for (const Fields::Field& field : fields.list) {
    const std::ptrdiff_t place = static_cast<char*>(field.value) - reinterpret_cast<char*>(&component);
    CopyStep* last = steps.empty() ? nullptr : &steps.back();
    // Two floats at places 96 and 100 become one step of 8 bytes, since 96 + 4 is 100. A bool at
    // 96 before a float at 100 stays alone, since 97 is not 100.
    if (field.plainBytes > 0 && last && last->plainBytes > 0 &&
        last->place + static_cast<std::ptrdiff_t>(last->plainBytes) == place) {
      last->plainBytes += field.plainBytes;
    } else {
      steps.push_back({place, field.plainBytes, field.copy});
    }
  }
  return steps;
}

}  // namespace

void RegisterComponent(const ComponentType& type) { TypesByName()[type.name] = &type; }

const ComponentType* FindComponentType(std::string_view name) {
  const auto found = TypesByName().find(name);
  return found == TypesByName().end() ? nullptr : found->second;
}

Transform& Component::GetTransform() const { return m_object->GetTransform(); }

void Component::SetEnabled(bool enabled) {
  m_enabled = enabled;
  GetTransform().OnPartsChanged();
  if (m_created) FollowActivation();
}

bool Component::SetField(std::string_view name, std::string_view text) {
  // Sets the flag alone; the next FollowActivation acts on it.
  if (name == "enabled") return ParseField(text, m_enabled);
  Fields fields;
  ListFields(fields);
  const auto field = std::ranges::find(fields.list, name, &Fields::Field::name);
  return field != fields.list.end() && field->parse(text, field->value, *this);
}

void Component::CopyFrom(const Component& original) {
  static auto& plans = *new std::unordered_map<const ComponentType*, std::vector<CopyStep>>;
  const auto [plan, isNew] = plans.try_emplace(m_type);
  // The first component of a class to be filled makes the plan for all later ones. This holds
  // because places are counted from the component and a class lists the same members each time.
  if (isNew) plan->second = PlanCopying(*this);
  for (const CopyStep& step : plan->second) {
    const char* from = reinterpret_cast<const char*>(&original) + step.place;
    char* to = reinterpret_cast<char*>(this) + step.place;
    if (step.plainBytes > 0) {
      std::memcpy(to, from, step.plainBytes);
    } else {
      step.copy(from, to);
    }
  }
}

RoutineHandle Component::StartRoutine(Routine routine, std::string_view name) {
  return Routines::Start(std::move(routine), this, name);
}

void Component::StopRoutines(std::string_view name) {
  if (m_hostsRoutines) Routines::Stop(*this, name);
}

void Component::FollowActivation() {
  if (!m_created && !m_destroyed && m_object->IsActiveInHierarchy()) {
    // Set before the call, so that an OnCreated which calls SetEnabled does not start itself
    // again.
    m_created = true;
    if (m_type->wantsFrameCalls) World::Instance().AddFrameListener(*this);
    Guarded([this] { OnCreated(); });
  }
  // Routines end with the object's activity, but go on when only the component is disabled.
  if (!m_object->IsActiveInHierarchy()) StopRoutines();

  // Worked out after OnCreated, which may have changed any of these.
  const bool shouldRun = m_created && m_enabled && !m_destroyed && m_object->IsActiveInHierarchy();
  if (shouldRun == m_running) return;
  m_running = shouldRun;
  Guarded([this] { m_running ? OnEnabled() : OnDisabled(); });
}

void Component::Shutdown() {
  if (std::exchange(m_destroyed, true)) return;
  // With m_destroyed set, this calls OnDisabled on a running component, before OnDestroyed.
  FollowActivation();
  if (m_created) Guarded([this] { OnDestroyed(); });
  StopRoutines();
}

}  // namespace Engine
