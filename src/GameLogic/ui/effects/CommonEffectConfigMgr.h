// The table of common effects: each one's template, scale and timings.
#pragma once

#include "GameLogic/ui/effects/CommonEffectID.h"
#include "GameProto/ResDef/CommonEffectConfig.h"
#include "QorProtoBase/Singleton.h"

namespace TzGame {

class CommonEffectConfigMgr : public Singleton<CommonEffectConfigMgr> {
 public:
  // A miss is reported.
  const ResDef::CommonEffectConfig* GetCommonEffectConfig(CommonEffectID effectId) const;
};

}  // namespace TzGame
