// A map that is walked in order of insertion; a new entry takes the place that was freed last.
#pragma once

#include <cstddef>
#include <deque>
#include <initializer_list>
#include <iterator>
#include <optional>
#include <unordered_map>
#include <utility>
#include <vector>

#include "QorProtoBase/GameError.h"

// Entries never move, and removing one during a walk is safe.
template <class Key, class Value, class Hash = std::hash<Key>>
class OrderedMap {
  using Entry = std::pair<const Key, Value>;
  using Places = std::deque<std::optional<Entry>>;

  // Holds an index rather than a pointer to an entry, so it can still be advanced after its entry
  // was removed. It must not be dereferenced in between.
  template <class PlacesType, class EntryType>
  class Iterator {
   public:
    using iterator_category = std::forward_iterator_tag;
    using value_type = Entry;
    using difference_type = std::ptrdiff_t;
    using pointer = EntryType*;
    using reference = EntryType&;

    Iterator() = default;
    Iterator(PlacesType* places, size_t index) : m_places(places), m_index(index) { SkipFreePlaces(); }

    EntryType& operator*() const { return *(*m_places)[m_index]; }
    EntryType* operator->() const { return &**this; }
    Iterator& operator++() {
      ++m_index;
      SkipFreePlaces();
      return *this;
    }
    Iterator operator++(int) {
      const Iterator before = *this;
      ++*this;
      return before;
    }
    // Any iterator that has run out equals the default one that end() returns. The end is tested
    // against the current number of places, so a walk also reaches entries appended meanwhile.
    // Compare only iterators of one map.
    bool operator==(const Iterator& other) const {
      return AtEnd() == other.AtEnd() && (AtEnd() || m_index == other.m_index);
    }

   private:
    bool AtEnd() const { return m_places == nullptr || m_index >= m_places->size(); }
    void SkipFreePlaces() {
      while (!AtEnd() && !(*m_places)[m_index]) ++m_index;
    }

    PlacesType* m_places = nullptr;
    size_t m_index = 0;
  };

 public:
  OrderedMap() = default;
  OrderedMap(std::initializer_list<Entry> entries) {
    // A repeated key keeps its first place and takes the last value: {a:1, b:2, a:3} is walked as
    // a:3, b:2.
    for (const Entry& entry : entries) Set(entry.first, entry.second);
  }
  OrderedMap(const OrderedMap&) = default;
  OrderedMap(OrderedMap&&) = default;
  // The parameter is already the copy or the moved map, so swapping is enough. Assigning the
  // places one by one would not compile, because the const key makes an Entry unassignable.
  OrderedMap& operator=(OrderedMap other) {
    m_places.swap(other.m_places);
    m_freePlaces.swap(other.m_freePlaces);
    m_placeOfKey.swap(other.m_placeOfKey);
    return *this;
  }

  size_t size() const { return m_placeOfKey.size(); }
  bool empty() const { return m_placeOfKey.empty(); }
  bool Contains(const Key& key) const { return m_placeOfKey.contains(key); }

  const Value* Find(const Key& key) const {
    const auto found = m_placeOfKey.find(key);
    return found == m_placeOfKey.end() ? nullptr : &m_places[found->second]->second;
  }
  Value* Find(const Key& key) { return const_cast<Value*>(std::as_const(*this).Find(key)); }

  // Throws GameError for a missing key.
  const Value& At(const Key& key) const {
    const Value* value = Find(key);
    if (value == nullptr) throw GameError("the key is not in the map");
    return *value;
  }
  Value& At(const Key& key) { return const_cast<Value&>(std::as_const(*this).At(key)); }

  // Adds a default value for a missing key.
  Value& operator[](const Key& key) {
    Value* value = Find(key);
    return value ? *value : Insert(key, Value());
  }

  // Replaces in place.
  Value& Set(const Key& key, Value value) {
    Value* old = Find(key);
    return old ? (*old = std::move(value)) : Insert(key, std::move(value));
  }

  // False, and no change, when the key is there already.
  bool Add(const Key& key, Value value) {
    if (Contains(key)) return false;
    Insert(key, std::move(value));
    return true;
  }

  bool Remove(const Key& key) {
    const auto found = m_placeOfKey.find(key);
    if (found == m_placeOfKey.end()) return false;
    // Copied out first, because erasing invalidates `found`. From the reset on, `key` may dangle
    // if the caller passed the entry's own key, so it is not used again.
    const size_t place = found->second;
    m_placeOfKey.erase(found);
    m_places[place].reset();
    m_freePlaces.push_back(place);
    return true;
  }

  // Drops the free places too, so filling starts again at place 0.
  void Clear() { *this = OrderedMap(); }

  Iterator<Places, Entry> begin() { return {&m_places, 0}; }
  Iterator<Places, Entry> end() { return {}; }
  Iterator<const Places, const Entry> begin() const { return {&m_places, 0}; }
  Iterator<const Places, const Entry> end() const { return {}; }

 private:
  // The key must be absent, which the callers check first: emplace would keep the old index, and
  // the new entry would be walked but never found.
  Value& Insert(const Key& key, Value value) {
    if (m_freePlaces.empty()) {
      // A new place is appended empty and listed as free, so both cases go on alike. With a, b, c
      // in places 0, 1, 2, removing a and then b makes the next entry d take place 1 and the
      // following e place 0; the walk gives e, d, c.
      m_freePlaces.push_back(m_places.size());
      m_places.emplace_back();
    }
    const size_t place = m_freePlaces.back();
    m_freePlaces.pop_back();
    m_placeOfKey.emplace(key, place);
    return m_places[place].emplace(key, std::move(value)).second;
  }

  // A deque, because growing at its end leaves references to existing entries valid. A place is
  // empty exactly while its index is in m_freePlaces, and filled while m_placeOfKey names it.
  Places m_places;
  std::vector<size_t> m_freePlaces;
  std::unordered_map<Key, size_t, Hash> m_placeOfKey;
};
