// Per-battle free lists for the short-lived objects of a tick: casts, buffs, bullets, command runners.
#pragma once

#include <cstdint>
#include <memory>
#include <vector>

namespace BattleCore {

// Base of everything that an FMemPool hands out. A pooled class also has `static constexpr const char* kName`.
class FMemPoolObject {
 public:
  virtual ~FMemPoolObject() = default;

  // Runs each time the pool hands the object out, the first time included.
  virtual void InitFromPool() {}
  // Runs when the object goes back to its pool.
  virtual void Destroy() {}

  // Counts the object's returns to its pool.
  uint32_t PoolGeneration() const { return m_poolGeneration; }

 private:
  template <class T>
  friend class FMemPool;

  uint32_t m_poolGeneration = 0;
};

// What everybody but the owner keeps of a pooled object: it reads as null once the object has been freed.
template <class T>
class PoolRef {
 public:
  PoolRef() = default;
  PoolRef(T* object) : m_object(object), m_generation(object ? object->PoolGeneration() : 0) {}

  T* Get() const { return m_object && m_object->PoolGeneration() == m_generation ? m_object : nullptr; }
  explicit operator bool() const { return Get() != nullptr; }

 private:
  T* m_object = nullptr;
  uint32_t m_generation = 0;
};

class FMemPoolBase {
 public:
  virtual ~FMemPoolBase() = default;
  virtual void ClearPool() = 0;

 protected:
  static void LogCleared(const char* typeName, size_t freeCount);
};

// Last in, first out. The pool keeps the memory of every object it ever made, so pointers into it never dangle.
template <class T>
class FMemPool final : public FMemPoolBase {
 public:
  T* Alloc() {
    if (m_objPool.empty()) {
      m_objPool.push_back(m_storage.emplace_back(std::make_unique<T>()).get());
    }
    T* object = m_objPool.back();
    m_objPool.pop_back();
    object->InitFromPool();
    return object;
  }

  void Free(T* object) {
    if (!object) return;
    object->Destroy();
    ++static_cast<FMemPoolObject*>(object)->m_poolGeneration;
    m_objPool.push_back(object);
  }

  // Forgets the free objects; those in use are not touched.
  void ClearPool() override {
    LogCleared(T::kName, m_objPool.size());
    m_objPool.clear();
  }

 private:
  std::vector<std::unique_ptr<T>> m_storage;
  std::vector<T*> m_objPool;
};

// Every pool of one battle, in the order of first use.
class FMemPoolMgr {
 public:
  void RegMemPool(FMemPoolBase& pool) { m_listPool.push_back(&pool); }
  void ClearAllPool();

 private:
  std::vector<FMemPoolBase*> m_listPool;
};

}  // namespace BattleCore
