// The state of the XianYuan seats.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/Singleton.h"

namespace net {
struct CSNotifyXianYuanData;
}  // namespace net

namespace TzGame {

class XianYuanDataMgr : public Singleton<XianYuanDataMgr> {
 public:
  // Null until the server has sent it.
  const net::CSNotifyXianYuanData* XianYuanData() const { return nullptr; }
};

}  // namespace TzGame
