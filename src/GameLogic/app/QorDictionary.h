// A dictionary that can also be read by the position at which a key was added.
#pragma once

#include "QorProtoBase/GameError.h"

#include <unordered_map>
#include <utility>
#include <vector>

namespace TzGame {

// Removing a key moves the later keys up, so positions never have gaps.
template <class Key, class Value>
class QorDictionary {
 public:
  const std::vector<Key>& Keys() const { return m_keys; }
  int Count() const { return static_cast<int>(m_keys.size()); }
  bool ContainsKey(const Key& key) const { return m_values.contains(key); }

  // Null when the key is absent.
  Value* TryGetValue(const Key& key) {
    const auto found = m_values.find(key);
    return found != m_values.end() ? &found->second : nullptr;
  }

  Value& Get(const Key& key) {
    if (Value* value = TryGetValue(key)) return *value;
    throw GameError("QorDictionary: the key is not present");
  }

  // The value of the key at position `index`.
  Value& GetValue(int index) {
    if (index < 0 || index >= Count()) throw GameError("QorDictionary: the index is out of range");
    return Get(m_keys[index]);
  }

  // Adds a key that must be absent.
  void Add(const Key& key, Value value) {
    if (ContainsKey(key)) throw GameError("QorDictionary: the key is already present");
    Set(key, std::move(value));
  }

  // Adds the key, or replaces its value and leaves its position.
  void Set(const Key& key, Value value) {
    if (m_values.insert_or_assign(key, std::move(value)).second) m_keys.push_back(key);
  }

  // Takes the key by value: callers may hand in an element of `Keys()`.
  bool Remove(Key key) {
    std::erase(m_keys, key);
    return m_values.erase(key) != 0;
  }

  void Clear() {
    m_keys.clear();
    m_values.clear();
  }

 private:
  std::vector<Key> m_keys;
  std::unordered_map<Key, Value> m_values;
};

}  // namespace TzGame
