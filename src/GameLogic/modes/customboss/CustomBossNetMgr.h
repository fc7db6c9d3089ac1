// The requests and pushes of the custom boss. WorldBossLearnSkillUI sends those for the first skills.
#pragma once

#include <vector>

#include "GameLogic/app/DataCenterModule.h"

namespace TzGame {

class CustomBossNetMgr : public DataCenterModule<CustomBossNetMgr> {
 public:
  void Init() override;

  // Once the server has the choice, the fight begins.
  void CustomBossCustomReq(int bossId, const std::vector<int>& buffIds);
  void CustomBossAwardReq(bool isAll, int hardPoint);
  void GetCustomBossRecordReq();
};

}  // namespace TzGame
