// The state of the theme event.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/Singleton.h"

namespace net {
struct CSNotifyThemeActCfg;
}  // namespace net

namespace TzGame {

class ThemeActivityDataMgr : public Singleton<ThemeActivityDataMgr> {
 public:
  bool CheckRedPoint() const { return false; }
  const net::CSNotifyThemeActCfg* ThemeActCfg() const { return nullptr; }
};

}  // namespace TzGame
