// The base of a class that has one instance in the process.
#pragma once

// It is made on first use and never destroyed, so nothing depends on the order in which the process ends.
template <class T>
class Singleton {
 public:
  Singleton(const Singleton&) = delete;
  Singleton& operator=(const Singleton&) = delete;

  // A constructor that throws leaves no instance: the next call tries again.
  static T& Instance() {
    static T& instance = *(s_instance = new T());
    return instance;
  }

  static bool HasInstance() { return s_instance != nullptr; }

 protected:
  Singleton() = default;
  ~Singleton() = default;

 private:
  static inline T* s_instance = nullptr;
};
