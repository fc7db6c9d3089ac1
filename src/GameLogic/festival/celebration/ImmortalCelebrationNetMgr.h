// The requests and pushes of the immortals' celebration.
#pragma once

#include "GameLogic/app/DataCenterModule.h"

namespace TzGame {

// What a request changes arrives with the next push of its data.
class ImmortalCelebrationNetMgr : public DataCenterModule<ImmortalCelebrationNetMgr> {
 public:
  void Init() override;

  // Pays for a day that was missed.
  static void SendImmortalCelebrationSignReq(uint32_t day);
  static void SendImmortalCelebrationTaskReq(uint32_t taskId, uint32_t stage);
  static void SendActArcheryReq();
  static void SendActArcheryAwardReq(uint32_t boxScore);
  // Other activities take their free gifts through it too.
  static void SendImmortalCelebrationBuyGiftReq(uint32_t giftId);
};

}  // namespace TzGame
