// The tables of spirit artefacts.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include <cstdint>

#include "GameLogic/app/Singleton.h"

namespace ResDef {
struct LingZhuTypeConfig;
}  // namespace ResDef

namespace TzGame {

class LingQiConfigMgr : public Singleton<LingQiConfigMgr> {
 public:
  const ResDef::LingZhuTypeConfig* GetLingZhuTypeConfig(uint32_t /*type*/, uint32_t /*quality*/) { return nullptr; }
};

}  // namespace TzGame
