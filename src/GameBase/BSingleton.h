// Base of a class that has one instance, made on first use.
#pragma once

namespace TzGame {

template <class T>
class BSingleton {
 public:
  BSingleton(const BSingleton&) = delete;
  BSingleton& operator=(const BSingleton&) = delete;

  // The instance is never destroyed, so nothing depends on the order in which the process ends.
  static T& Instance() {
    static T* const instance = new T();
    return *instance;
  }

 protected:
  BSingleton() = default;
  ~BSingleton() = default;
};

}  // namespace TzGame
