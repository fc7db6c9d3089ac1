// The base of the battle's config managers, which all battles of the process share.
#pragma once

namespace BattleCore {

template <class T>
class FSingleton {
 public:
  // Made at the first use and never freed. A constructor that throws is tried again at the next use.
  static T& Instance() {
    static T& instance = *new T;
    return instance;
  }

  FSingleton(const FSingleton&) = delete;
  FSingleton& operator=(const FSingleton&) = delete;

 protected:
  FSingleton() = default;
};

}  // namespace BattleCore
