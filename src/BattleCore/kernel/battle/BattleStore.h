// The memory that belongs to one battle: its pools, its scratch records and what must outlive its owner for a while.
#pragma once

#include <cstddef>
#include <memory>
#include <utility>
#include <vector>

#include "BattleCore/kernel/pool/FMemPool.h"

namespace BattleCore {

class BattleStore {
 public:
  // The battle's one T, made at its first use. Whatever would be a static variable elsewhere goes here, so that two
  // battles never meet.
  template <class T>
  T& Shared() {
    void* object = FindShared(SlotOf<T>());
    return *static_cast<T*>(object ? object : AddShared(SlotOf<T>(), Erase(std::make_unique<T>())));
  }

  template <class T>
  FMemPool<T>& Pool() {
    const bool isNew = !FindShared(SlotOf<FMemPool<T>>());
    FMemPool<T>& pool = Shared<FMemPool<T>>();
    if (isNew) m_poolMgr.RegMemPool(pool);
    return pool;
  }

  FMemPoolMgr& PoolMgr() { return m_poolMgr; }

  // Keeps an object until the end of the tick: its own code may be on the stack, or a running dispatch may call it.
  template <class T>
  void Retire(std::unique_ptr<T> object) {
    if (object) m_retired.push_back(Erase(std::move(object)));
  }

  // Keeps an object, which others may still point to, for the rest of the battle.
  template <class T>
  void Archive(std::unique_ptr<T> object) {
    if (object) m_archived.push_back(Erase(std::move(object)));
  }

  void FreeRetired() { m_retired.clear(); }

 private:
  using AnyObject = std::unique_ptr<void, void (*)(void*)>;

  template <class T>
  static AnyObject Erase(std::unique_ptr<T> object) {
    return {const_cast<std::remove_const_t<T>*>(object.release()),
            [](void* erased) { delete static_cast<T*>(erased); }};
  }

  template <class T>
  static size_t SlotOf() {
    static const size_t slot = NextSlot();
    return slot;
  }

  static size_t NextSlot();
  void* FindShared(size_t slot) const { return slot < m_shared.size() ? m_shared[slot].get() : nullptr; }
  void* AddShared(size_t slot, AnyObject object);

  std::vector<AnyObject> m_shared;
  std::vector<AnyObject> m_archived;
  std::vector<AnyObject> m_retired;
  FMemPoolMgr m_poolMgr;
};

}  // namespace BattleCore
