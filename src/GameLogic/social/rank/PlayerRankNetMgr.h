// Asks for rank lists, and hears the reward tiers of the spending and recharge ranks.
#pragma once

#include "GameLogic/app/DataCenterModule.h"
#include "GameProto/net/CSGetPlayerRankRes.h"
#include "GameProto/net/CSRankIDCommonList.h"
#include "QorProtoBase/Delegate.h"

namespace TzGame {

class PlayerRankNetMgr : public DataCenterModule<PlayerRankNetMgr> {
 public:
  void Init() override;

  // The answer goes to PlayerRankDataMgr.
  void PlayerRankReq(net::CSRankIDCommonList kind, int topCount);
  // The answer goes to the callback alone.
  void PlayerRankReq(net::CSRankIDCommonList kind, int topCount,
                     const Delegate<void(const net::CSGetPlayerRankRes&)>& callback);
};

}  // namespace TzGame
