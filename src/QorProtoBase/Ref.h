// Weak handles to objects that others own. Main thread only.
#pragma once

#include <concepts>
#include <cstddef>
#include <cstdint>

// Tells whether one particular object still lives: a slot and the generation that it had at the object's birth.
class Lifeline {
 public:
  Lifeline() = default;  // never alive
  static Lifeline Endless() { return {0, kEndlessGeneration}; }

  bool IsAlive() const { return s_generations[m_slot] == m_generation; }
  bool operator==(const Lifeline&) const = default;

 private:
  friend class RefTarget;
  static constexpr uint32_t kEndlessGeneration = 1;

  Lifeline(uint32_t slot, uint32_t generation) : m_slot(slot), m_generation(generation) {}
  static Lifeline Begin();
  void End() const;

  static uint32_t* s_generations;
  uint32_t m_slot = 0;
  uint32_t m_generation = 0;
};

// The base of everything that a Ref or a Delegate holds weakly. A copy is another object.
class RefTarget {
 public:
  Lifeline Life() const { return m_life; }

 protected:
  RefTarget() : m_life(Lifeline::Begin()) {}
  RefTarget(const RefTarget&) : RefTarget() {}
  RefTarget& operator=(const RefTarget&) { return *this; }
  ~RefTarget() { ExpireRefs(); }

  // All handles read as null from now on, also those made later, though the memory stays.
  void ExpireRefs() { m_life.End(); }

 private:
  Lifeline m_life;
};

[[noreturn]] void ThrowEmptyRef();

// Reads as null from the moment its target is destroyed; `->` and `*` on null throw GameError.
template <class T>
class Ref {
 public:
  Ref() = default;
  Ref(std::nullptr_t) {}
  Ref(T* target) : m_target(target), m_life(target ? target->Life() : Lifeline()) {}
  Ref(T& target) : Ref(&target) {}
  template <class Derived>
  requires std::convertible_to<Derived*, T*>
  Ref(const Ref<Derived>& other) : m_target(other.Get()), m_life(other.Life()) {}

  T* Get() const { return m_life.IsAlive() ? m_target : nullptr; }
  // Testing, comparing and passing a handle all go through the plain pointer.
  operator T*() const { return Get(); }
  T* operator->() const { return &**this; }
  T& operator*() const {
    if (!m_life.IsAlive()) ThrowEmptyRef();
    return *m_target;
  }
  Lifeline Life() const { return m_life; }

 private:
  T* m_target = nullptr;
  Lifeline m_life;
};
