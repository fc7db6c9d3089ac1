// The service registry: one process-wide slot for the implementation of each service interface.
#pragma once

#include <memory>
#include <utility>

namespace TzGame {

// Base of every facade. A facade forwards to the implementation in its slot and answers a fixed default while the
// slot is empty, so game logic runs without a host, in tools and in tests.
template <class Interface>
class BaseClsTemplate {
 public:
  BaseClsTemplate() = delete;

  // Replaces the implementation; null puts the facade back on its defaults.
  static void RegistImp(std::shared_ptr<Interface> imp) { m_imp = std::move(imp); }

 protected:
  static inline std::shared_ptr<Interface> m_imp;
};

}  // namespace TzGame
