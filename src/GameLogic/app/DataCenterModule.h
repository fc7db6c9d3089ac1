// Data modules: the features' holders of role data, which the data centre starts, updates and clears.
#pragma once

#include "QorProtoBase/Singleton.h"

namespace TzGame {

class IDataCenterModule {
 public:
  // Runs once, before any login: the place to register command handlers.
  virtual void Init() {}
  // As a logic system's, and after theirs.
  virtual void OnLoginData() {}
  virtual void OnRoleLogout() {}
  // Runs every frame while a role is logged in.
  virtual void OnUpdate() {}

 protected:
  ~IDataCenterModule() = default;
};

template <class T>
class DataCenterModule : public Singleton<T>, public IDataCenterModule {};

}  // namespace TzGame
