// A pool of small reusable objects, one stack a type.
#pragma once

#include <memory>
#include <string_view>
#include <type_traits>
#include <typeindex>
#include <unordered_map>
#include <vector>

#include "QorProtoBase/Singleton.h"

namespace TzGame {

class IMemPoolObject {
 public:
  virtual ~IMemPoolObject() = default;
  // The class's name, for the log.
  virtual std::string_view TypeName() const = 0;
  // Makes the object ready for a new use; fields keep the values of the last one.
  virtual void InitFromPool() = 0;
  // Releases what the object holds before it goes back.
  virtual void Destroy() = 0;
};

// Objects change hands by `unique_ptr`, so none can be freed twice.
class GameMemPool : public Singleton<GameMemPool> {
 public:
  // The object of that type that was freed last, or a new one.
  template <class T>
  std::unique_ptr<T> Alloc() {
    static_assert(std::is_base_of_v<IMemPoolObject, T>);
    std::unique_ptr<T> object(static_cast<T*>(TakeFree(typeid(T)).release()));
    if (!object) object = std::make_unique<T>();
    object->InitFromPool();
    return object;
  }

  void Free(std::unique_ptr<IMemPoolObject> object);

 private:
  std::unique_ptr<IMemPoolObject> TakeFree(std::type_index type);

  std::unordered_map<std::type_index, std::vector<std::unique_ptr<IMemPoolObject>>> m_objPool;
};

}  // namespace TzGame
