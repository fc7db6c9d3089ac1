// The counted array of a message: as long as its count, and safe to read at any index.
#pragma once

#include <cstddef>
#include <cstdint>
#include <initializer_list>
#include <utility>

[[noreturn]] void ThrowListIndexError(size_t index, size_t size);

// Elements past the count stay constructed, so that a message which is unpacked again and again stops allocating.
template <typename T>
class List {
 public:
  using value_type = T;
  using iterator = T*;
  using const_iterator = const T*;

  List() = default;
  List(std::initializer_list<T> items) { assign(items); }
  List(const List& other) { assign(other); }
  List(List&& other) noexcept { swap(other); }
  ~List() { delete[] m_items; }

  List& operator=(const List& other) {
    if (this != &other) assign(other);
    return *this;
  }

  List& operator=(List&& other) noexcept {
    List(std::move(other)).swap(*this);
    return *this;
  }

  size_t size() const { return m_size; }
  bool empty() const { return m_size == 0; }

  T* data() { return m_items; }
  const T* data() const { return m_items; }
  T* begin() { return m_items; }
  const T* begin() const { return m_items; }
  T* end() { return m_items + m_size; }
  const T* end() const { return m_items + m_size; }

  // Reading past the end gives an empty element.
  const T& operator[](size_t index) const {
    if (index < m_size) return m_items[index];
    static const T kEmpty{};
    return kEmpty;
  }

  // Writing past the end throws GameError.
  T& operator[](size_t index) {
    if (index >= m_size) ThrowListIndexError(index, m_size);
    return m_items[index];
  }

  T& push_back(T item) {
    resizeForOverwrite(m_size + 1);
    return m_items[m_size - 1] = std::move(item);
  }

  // Appends an empty element, to be filled through the result.
  T& add() { return push_back(T{}); }

  void clear() { m_size = 0; }

  // New elements are empty.
  void resize(size_t size) {
    const size_t oldSize = m_size;
    resizeForOverwrite(size);
    for (size_t i = oldSize; i < size; ++i) m_items[i] = T{};
  }

  // New elements may hold what they held before the list last shrank.
  void resizeForOverwrite(size_t size) {
    if (size > m_capacity) Grow(size);
    m_size = static_cast<uint32_t>(size);
  }

  // Replaces the elements by those of any container that knows its size.
  template <typename Items>
  void assign(const Items& items) {
    resizeForOverwrite(items.size());
    T* to = m_items;
    for (const auto& item : items) *to++ = item;
  }

  void swap(List& other) noexcept {
    std::swap(m_items, other.m_items);
    std::swap(m_size, other.m_size);
    std::swap(m_capacity, other.m_capacity);
  }

 private:
  [[gnu::noinline]] void Grow(size_t needed) {
    const size_t doubled = size_t{m_capacity} * 2;
    const auto capacity = static_cast<uint32_t>(needed > doubled ? needed : doubled);
    T* items = new T[capacity]();
    for (uint32_t i = 0; i < m_capacity; ++i) items[i] = std::move(m_items[i]);
    delete[] std::exchange(m_items, items);
    m_capacity = capacity;
  }

  T* m_items = nullptr;
  uint32_t m_size = 0;
  uint32_t m_capacity = 0;
};
