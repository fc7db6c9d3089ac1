// The application core: passes every call of the program's life to the logic systems, in their order.
#pragma once

#include <string_view>
#include <vector>

#include "GameLogic/app/BaseLogicSys.h"

namespace TzGame {

class GameApp : public Singleton<GameApp> {
 public:
  // Configures the resource service and registers the systems of the composition root.
  void Init();

  // Initialises a system and appends it; false when it failed or was already there.
  bool AddLogicSys(ILogicSys& system, std::string_view name);

  // An error in one system ends these passes for the systems after it.
  void Start();
  void Update();
  void LateFrameUpdate();

  // These reach every system even when one fails, or the next role would inherit this one's data.
  void RoleLogin();
  void RoleLogout();

 private:
  void RegistAllSystem();
  void CallAll(void (ILogicSys::*hook)());
  void CallEach(void (ILogicSys::*hook)());

  std::vector<ILogicSys*> m_listLogicMgr;
};

}  // namespace TzGame
