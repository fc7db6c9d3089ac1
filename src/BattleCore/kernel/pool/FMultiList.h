// A reusable cursor over several lists of others, which it walks as one sequence without copying them.
#pragma once

#include <cstddef>
#include <vector>

namespace BattleCore {

// The lists are read by index at every step, so they may grow or shrink during the walk.
template <class T>
class FMultiList {
 public:
  void AddList(const std::vector<T*>& list) { m_listData.push_back(&list); }

  void Clear() {
    m_listData.clear();
    m_currList = 0;
    m_currListOffset = 0;
    m_current = nullptr;
  }

  size_t Count() const {
    size_t count = 0;
    for (const std::vector<T*>* list : m_listData) count += list->size();
    return count;
  }

  bool IsEmpty() const { return Count() == 0; }

  // Stays at the end, once it is there, until Clear.
  bool MoveNext() {
    for (; m_currList < m_listData.size(); ++m_currList, m_currListOffset = 0) {
      const std::vector<T*>& list = *m_listData[m_currList];
      if (m_currListOffset < list.size()) {
        m_current = list[m_currListOffset++];
        return true;
      }
    }
    m_current = nullptr;
    return false;
  }

  T* Current() const { return m_current; }

 private:
  std::vector<const std::vector<T*>*> m_listData;
  size_t m_currList = 0;
  size_t m_currListOffset = 0;
  T* m_current = nullptr;
};

}  // namespace BattleCore
