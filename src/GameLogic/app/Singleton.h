// The base of the game logic's process-wide objects.
#pragma once

namespace TzGame {

// Gives `T` one instance, made on first use and never destroyed. Main thread only.
template <class T>
class Singleton {
 public:
  Singleton(const Singleton&) = delete;
  Singleton& operator=(const Singleton&) = delete;

  // A constructor that throws leaves no instance: the next call tries again.
  static T& Instance() {
    if (s_instance == nullptr) s_instance = new T();
    return *s_instance;
  }

  static bool HasInstance() { return s_instance != nullptr; }

 protected:
  Singleton() = default;
  ~Singleton() = default;

 private:
  static inline T* s_instance = nullptr;
};

}  // namespace TzGame
