// The kept state of one role, or of the world: one value of each type and key. It remembers how each value stood after
// the last transaction, which tells what must be saved and lets a refusal be undone.
#pragma once

#include <memory>

#include "standin/play/Stored.h"

namespace StandIn {

// What a kept value is until somebody changes it.
template <class T>
T& StartValue() {
  static T value{};
  return value;
}

class Store {
 public:
  // T is a record of the schema or a STORED struct. The references last as long as the store.
  template <class T>
  const T& Look(std::string_view key) const {
    return *static_cast<const T*>(SlotOf(TypeOf<T>(), key).object.get());
  }
  template <class T>
  T& Change(std::string_view key) {
    Slot& slot = SlotOf(TypeOf<T>(), key);
    slot.isOpen = true;
    return *static_cast<T*>(slot.object.get());
  }

  // Whether anything has changed. Throws GameError for a value that could not be read again, such as an overfull list.
  bool Seal();
  // One of these two ends a transaction; Accept follows Seal.
  void Accept();
  void Undo();

  // With what is sealed and not yet accepted.
  JsonValue ToJson() const;
  void Load(const JsonValue& json);

 private:
  struct Type {
    const char* name;
    std::shared_ptr<void> (*make)();
    JsonValue (*write)(const void* object);
    void (*assign)(const JsonValue& json, void* object);
  };
  struct Slot {
    const Type* type = nullptr;  // null until a loaded value is first used
    std::shared_ptr<void> object;
    JsonValue accepted;
    std::optional<JsonValue> sealed;
    bool isOpen = false;
    bool isWorthSaving = false;
  };

  template <class T>
  static const Type& TypeOf() {
    static const Type type = {Stored::NameOf<T>(), [] { return std::shared_ptr<void>(new T(StartValue<T>())); },
                              [](const void* object) { return Stored::Write(*static_cast<const T*>(object)); },
                              [](const JsonValue& json, void* object) {
                                T value{};
                                Stored::Read(json, value, UnknownKeys::Skip);
                                *static_cast<T*>(object) = std::move(value);
                              }};
    return type;
  }

  Slot& SlotOf(const Type& type, std::string_view key) const;

  mutable std::map<std::string, Slot> m_slots;
};

}  // namespace StandIn
