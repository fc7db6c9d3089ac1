// A plain free list for records that their next user overwrites completely.
#pragma once

#include <memory>
#include <vector>

namespace BattleCore {

template <class T>
class FDataPool {
 public:
  // A reused record still holds what its last user left in it.
  std::unique_ptr<T> Alloc() {
    if (m_objPool.empty()) return std::make_unique<T>();
    std::unique_ptr<T> object = std::move(m_objPool.back());
    m_objPool.pop_back();
    return object;
  }

  void Free(std::unique_ptr<T> object) {
    if (object) m_objPool.push_back(std::move(object));
  }

 private:
  std::vector<std::unique_ptr<T>> m_objPool;
};

}  // namespace BattleCore
