#include "GameLogic/festival/celebration/ImmortalCelebrationNetMgr.h"

#include "GameLogic/common/activity/Claiming.h"
#include "GameProto/net/JiangHuActivityMessages.h"

namespace TzGame {

void ImmortalCelebrationNetMgr::SendImmortalCelebrationBuyGiftReq(uint32_t giftId) {
  AskForAwards(net::CSXianJieActGiftAwardReq{giftId});
}

}  // namespace TzGame
