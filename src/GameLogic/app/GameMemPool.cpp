/*
 * Keeps freed objects in one stack per type, onto which Free pushes and from which TakeFree pops.
 */
#include "GameLogic/app/GameMemPool.h"

#include "GameLogic/app/DLogger.h"

namespace TzGame {
namespace {

constexpr size_t kMaxFreeObjectsPerType = 201;

}  // namespace

void GameMemPool::Free(std::unique_ptr<IMemPoolObject> object) {
  if (!object) return;

  IMemPoolObject& freed = *object;
  // The reference yields the object's dynamic type, the same key that Alloc asks for.
  auto& freeObjects = m_objPool[typeid(freed)];
  freed.Destroy();
  if (freeObjects.size() >= kMaxFreeObjectsPerType) {
    DLogger::Error("MemPool is full for type: {0}, count:{1}", freed.TypeName(), freeObjects.size());
    // The stack keeps 201 objects; one more is deleted here, when `object` goes out of scope.
    return;
  }
  freeObjects.push_back(std::move(object));
}

std::unique_ptr<IMemPoolObject> GameMemPool::TakeFree(std::type_index type) {
  auto& freeObjects = m_objPool[type];
  if (freeObjects.empty()) return nullptr;

  std::unique_ptr<IMemPoolObject> object = std::move(freeObjects.back());
  freeObjects.pop_back();
  return object;
}

}  // namespace TzGame
