// The tables of heads and frames.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/Singleton.h"

namespace ResDef {
struct HeadFrameConfig;
}  // namespace ResDef

namespace TzGame {

class HeadConfigMgr : public Singleton<HeadConfigMgr> {
 public:
  const ResDef::HeadFrameConfig* GetHeadFrameCfgByItemId(int /*itemId*/) { return nullptr; }
};

}  // namespace TzGame
