// The tables of martial arts.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include <vector>

#include "GameLogic/app/Singleton.h"

namespace ResDef {
struct WuXueBaseConfig;
struct WuXueLevelUpConfig;
}  // namespace ResDef

namespace TzGame {

class WuXueConfigMgr : public Singleton<WuXueConfigMgr> {
 public:
  // Every martial art, in table order.
  std::vector<const ResDef::WuXueBaseConfig*> GetWuXueBaseCfg() { return {}; }
  const ResDef::WuXueLevelUpConfig* GetWuXueLevelUpConfigByIdAndLv(uint32_t /*id*/, uint32_t /*lv*/) { return nullptr; }
};

}  // namespace TzGame
