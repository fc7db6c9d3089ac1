#include "Engine/Scene/Component.h"

#include <unordered_map>

#include "Engine/Frame/Log.h"
#include "Engine/Scene/Fields.h"
#include "Engine/Scene/SceneObject.h"
#include "Engine/Scene/World.h"

namespace Engine {
namespace {

std::unordered_map<std::string_view, const ComponentType*>& TypesByName() {
  static auto& types = *new std::unordered_map<std::string_view, const ComponentType*>;
  return types;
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
  if (name == "enabled") return ParseField(text, m_enabled);
  Fields fields;
  ListFields(fields);
  const auto field = std::ranges::find(fields.list, name, &Fields::Field::name);
  return field != fields.list.end() && field->parse(text, field->value, *this);
}

void Component::CopyFrom(const Component& original) {
  static Fields& fields = *new Fields;  // kept, so that copying a large tree does not allocate for each component
  fields.list.clear();
  const_cast<Component&>(original).ListFields(fields);
  const size_t count = fields.list.size();
  ListFields(fields);
  for (size_t i = 0; i < count; ++i) fields.list[i].copy(fields.list[i].value, fields.list[count + i].value);
}

RoutineHandle Component::StartRoutine(Routine routine, std::string_view name) {
  return Routines::Start(std::move(routine), this, name);
}

void Component::StopRoutines(std::string_view name) {
  if (m_hostsRoutines) Routines::Stop(*this, name);
}

void Component::FollowActivation() {
  if (!m_created && !m_destroyed && m_object->IsActiveInHierarchy()) {
    m_created = true;
    if (m_type->wantsFrameCalls) World::Instance().AddFrameListener(*this);
    Guarded([this] { OnCreated(); });
  }
  if (!m_object->IsActiveInHierarchy()) StopRoutines();

  const bool shouldRun = m_created && m_enabled && !m_destroyed && m_object->IsActiveInHierarchy();
  if (shouldRun == m_running) return;
  m_running = shouldRun;
  Guarded([this] { m_running ? OnEnabled() : OnDisabled(); });
}

void Component::Shutdown() {
  if (std::exchange(m_destroyed, true)) return;
  FollowActivation();
  if (m_created) Guarded([this] { OnDestroyed(); });
  StopRoutines();
}

}  // namespace Engine
