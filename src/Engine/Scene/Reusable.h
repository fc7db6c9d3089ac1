// For components that must forget their last use when their object goes back to a pool.
#pragma once

namespace Engine {

class SceneObject;

class Reusable {
 public:
  // The instance has been switched off; the component may lie anywhere in its tree.
  virtual void OnReturnedToPool(const SceneObject& instance) = 0;

 protected:
  ~Reusable() = default;
};

}  // namespace Engine
