// The tables of magic treasures.
// Not built yet: but for the base rows it answers false, 0 or null.
#pragma once

#include <cstdint>

#include "GameLogic/app/Singleton.h"
#include "GameProto/ResDef/FaBaoBaseConfig.h"
#include "GameProto/Table.h"

namespace ResDef {
struct FaBaoSpiritConfig;
}  // namespace ResDef

namespace TzGame {

class FaBaoConfigMgr : public Singleton<FaBaoConfigMgr> {
 public:
  const ResDef::FaBaoBaseConfig* GetFaBaoBaseConfig(uint32_t faBaoType) {
    return Table<ResDef::FaBaoBaseConfig>().Find(faBaoType);
  }
  const ResDef::FaBaoSpiritConfig* GetFaBaoHunLingConfig(int /*hunLingId*/) { return nullptr; }
};

}  // namespace TzGame
