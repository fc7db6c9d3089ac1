// The tables of talents.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include <cstdint>

#include "GameLogic/app/Singleton.h"

namespace ResDef {
struct QiHunConfig;
struct QiYuanConfig;
}  // namespace ResDef

namespace TzGame {

class TianFuConfigMgr : public Singleton<TianFuConfigMgr> {
 public:
  const ResDef::QiYuanConfig* GetQiYuanConfig(uint32_t /*qiYuanId*/) { return nullptr; }
  const ResDef::QiHunConfig* GetQiHunConfig(uint32_t /*qiHunId*/) { return nullptr; }
};

}  // namespace TzGame
