// The state of the layered draw.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/Singleton.h"

namespace net {
struct CSNotifyPeakActData;
}  // namespace net

namespace TzGame {

class YongPanDataMgr : public Singleton<YongPanDataMgr> {
 public:
  const net::CSNotifyPeakActData* YongPanData() const { return nullptr; }
};

}  // namespace TzGame
