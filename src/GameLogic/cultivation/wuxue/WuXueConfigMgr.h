// The tables of martial arts.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include <vector>

#include "GameLogic/app/Singleton.h"

namespace ResDef {
struct WuXueBaseConfig;
}  // namespace ResDef

namespace TzGame {

class WuXueConfigMgr : public Singleton<WuXueConfigMgr> {
 public:
  // Every martial art, in table order.
  std::vector<const ResDef::WuXueBaseConfig*> GetWuXueBaseCfg() { return {}; }
};

}  // namespace TzGame
