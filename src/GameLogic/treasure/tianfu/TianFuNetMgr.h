// The pushes of talents. All state comes by them; the windows ask by themselves.
#pragma once

#include "GameLogic/app/DataCenterModule.h"

namespace TzGame {

class TianFuNetMgr : public DataCenterModule<TianFuNetMgr> {
 public:
  void Init() override;
  void OnRoleLogout() override;
};

}  // namespace TzGame
