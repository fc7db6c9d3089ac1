/*
 * Holds each kept value twice, as a live object and as the JSON last accepted. Changing a value
 * opens its slot; Seal writes the open slots and keeps what differs, and then Accept makes that
 * the new accepted state or Undo reads the old one back into the objects.
 */
#include "standin/play/Store.h"

namespace StandIn {

Store::Slot& Store::SlotOf(const Type& type, std::string_view key) const {
  const std::string name = key.empty() ? type.name : std::string(type.name).append(" ").append(key);
  Slot& slot = m_slots[name];
  if (slot.type == &type) return slot;
  if (slot.type != nullptr) throw GameError("two kept types are called " + name);

  slot.object = type.make();
  try {
    if (slot.isWorthSaving) type.assign(slot.accepted, slot.object.get());
  } catch (const GameError& error) {
    Stored::FailWithin(name, error);
  }
  // Written anew from the object, so that fields the loaded JSON lacked or had too many of don't
  // look like a change to Seal. The type is set last: after a failed read the next use tries
  // again.
  slot.accepted = type.write(slot.object.get());
  slot.type = &type;
  return slot;
}

bool Store::Seal() {
  bool hasChanged = false;
  for (auto& [name, slot] : m_slots) {
    if (!slot.isOpen) continue;
    JsonValue now = slot.type->write(slot.object.get());
    if (now == slot.accepted) continue;
    try {
      slot.type->assign(now, slot.type->make().get());
    } catch (const GameError& error) {
      Stored::FailWithin(name, error);
    }
    slot.sealed = std::move(now);
    hasChanged = true;
  }
  return hasChanged;
}

void Store::Accept() {
  for (auto& [name, slot] : m_slots) {
    slot.isOpen = false;
    if (!slot.sealed) continue;
    slot.accepted = *std::exchange(slot.sealed, std::nullopt);
    slot.isWorthSaving = true;
  }
}

void Store::Undo() {
  for (auto& [name, slot] : m_slots) {
    slot.sealed.reset();
    // Assigns into the same object, so references handed out earlier stay valid.
    if (std::exchange(slot.isOpen, false)) slot.type->assign(slot.accepted, slot.object.get());
  }
}

JsonValue Store::ToJson() const {
  JsonValue json = JsonValue::Object();
  for (const auto& [name, slot] : m_slots) {
    if (slot.sealed || slot.isWorthSaving) json.Set(name, slot.sealed.value_or(slot.accepted));
  }
  return json;
}

void Store::Load(const JsonValue& json) {
  for (const auto& [name, value] : json.Members()) {
    Slot& slot = m_slots[name] = Slot();
    slot.accepted = value;
    slot.isWorthSaving = true;
  }
}

}  // namespace StandIn
