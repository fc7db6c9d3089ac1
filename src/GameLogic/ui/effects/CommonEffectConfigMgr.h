// The table of common effects: each one's template, scale and timings.
#pragma once

#include "GameLogic/app/Singleton.h"
#include "GameLogic/ui/effects/CommonEffectID.h"
#include "GameProto/ResDef/CommonEffectConfig.h"
#include "QorProtoBase/ResDictionary.h"

namespace TzGame {

class CommonEffectConfigMgr : public Singleton<CommonEffectConfigMgr> {
 public:
  // A miss is logged.
  const ResDef::CommonEffectConfig* GetCommonEffectConfig(CommonEffectID effectId) const;

 private:
  ResDictionary<uint32_t, ResDef::CommonEffectConfig> m_effects{&ResDef::CommonEffectConfig::ID};
};

}  // namespace TzGame
