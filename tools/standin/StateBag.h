// Holds one object of each type that is asked for, so that a feature keeps its data without a field in shared code.
#pragma once

#include <memory>
#include <typeindex>
#include <unordered_map>

namespace StandIn {

class StateBag {
 public:
  // Made on first use.
  template <class T>
  T& State() {
    std::shared_ptr<void>& slot = m_objects[typeid(T)];
    if (!slot) slot = std::make_shared<T>();
    return *static_cast<T*>(slot.get());
  }

 private:
  std::unordered_map<std::type_index, std::shared_ptr<void>> m_objects;
};

}  // namespace StandIn
