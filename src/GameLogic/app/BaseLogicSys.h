// Logic systems: the process-wide objects that every frame passes through, in the order of the composition root.
#pragma once

#include "QorProtoBase/Singleton.h"

namespace TzGame {

class ILogicSys {
 public:
  // Runs at registration, before any system's `OnStart`; false leaves the system out.
  virtual bool OnInit() { return true; }
  virtual void OnStart() {}
  virtual void OnUpdate() {}
  virtual void OnLateUpdate() {}
  // Runs after each login of a role, also when a reconnection repeats it: asks for what the server doesn't send by
  // itself.
  virtual void OnLoginData() {}
  // Drops whatever belongs to the role. The system itself keeps running.
  virtual void OnRoleLogout() {}

 protected:
  ~ILogicSys() = default;
};

template <class T>
class BaseLogicSys : public Singleton<T>, public ILogicSys {};

}  // namespace TzGame
