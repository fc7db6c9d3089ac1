// The look-ups in the tables of magic treasures that other systems need, or that take more than a key.
#pragma once

#include <cstdint>

#include "QorProtoBase/Singleton.h"

namespace ResDef {
struct FaBaoBaseConfig;
struct FaBaoParamConfig;
struct FaBaoSpiritConfig;
}  // namespace ResDef

namespace TzGame {

class FaBaoConfigMgr : public Singleton<FaBaoConfigMgr> {
 public:
  const ResDef::FaBaoBaseConfig* GetFaBaoBaseConfig(uint32_t faBaoType) const;
  const ResDef::FaBaoSpiritConfig* GetFaBaoHunLingConfig(int hunLingId) const;
  // The only row. Without it nothing can be worn and there are no places for spirits.
  const ResDef::FaBaoParamConfig& GetFaBaoParamConfig() const;
};

}  // namespace TzGame
