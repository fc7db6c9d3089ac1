// Hears the push of the VIP page.
#pragma once

#include "GameLogic/app/DataCenterModule.h"
#include "GameLogic/net/Ask.h"
#include "GameLogic/shop/vip/SuperVipDataMgr.h"

namespace TzGame {

class SuperVipNetMgr : public DataCenterModule<SuperVipNetMgr> {
 public:
  void Init() override {
    OnPush<net::CSNotifyVipServiceCfg>(
        [](const net::CSNotifyVipServiceCfg& config) { SuperVipDataMgr::Instance().HandSurperVipData(config); });
  }
};

}  // namespace TzGame
