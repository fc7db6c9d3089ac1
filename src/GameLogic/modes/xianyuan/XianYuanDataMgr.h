// The state of the XianYuan seats.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include <cstdint>

#include "GameLogic/app/Singleton.h"

namespace net {
struct CSNotifyXianYuanData;
}  // namespace net

namespace TzGame {

class XianYuanDataMgr : public Singleton<XianYuanDataMgr> {
 public:
  // Null until the server has sent it.
  const net::CSNotifyXianYuanData* XianYuanData() const { return nullptr; }
  // The boss that is being challenged.
  uint32_t ChallangeXianYuanID() const { return 0; }
  void UpdateChallangeXianYuanID(uint32_t /*xianYuanId*/) {}
  bool CheckCollectReward() const { return false; }
  bool CheckChallangeRecord() const { return false; }
  bool CheckChallangeGift() const { return false; }
  bool CheckResetTip() const { return false; }
};

}  // namespace TzGame
