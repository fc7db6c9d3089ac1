// The tables of magic treasures.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include <cstdint>

#include "GameLogic/app/Singleton.h"

namespace ResDef {
struct FaBaoBaseConfig;
struct FaBaoSpiritConfig;
}  // namespace ResDef

namespace TzGame {

class FaBaoConfigMgr : public Singleton<FaBaoConfigMgr> {
 public:
  const ResDef::FaBaoBaseConfig* GetFaBaoBaseConfig(uint32_t /*faBaoType*/) { return nullptr; }
  const ResDef::FaBaoSpiritConfig* GetFaBaoHunLingConfig(int /*hunLingId*/) { return nullptr; }
};

}  // namespace TzGame
