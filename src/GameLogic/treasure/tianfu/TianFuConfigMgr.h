// The look-ups in the tables of talents that other systems need.
#pragma once

#include <cstdint>

#include "QorProtoBase/Singleton.h"

namespace ResDef {
struct QiHunConfig;
struct QiYuanConfig;
}  // namespace ResDef

namespace TzGame {

class TianFuConfigMgr : public Singleton<TianFuConfigMgr> {
 public:
  const ResDef::QiYuanConfig* GetQiYuanConfig(uint32_t qiYuanId) const;
  const ResDef::QiHunConfig* GetQiHunConfig(uint32_t qiHunId) const;
};

}  // namespace TzGame
