// The look-ups in the tables of spirit artefacts that other systems need, or that take more than a key.
#pragma once

#include <cstdint>

#include "GameProto/ResDef/ColorQuality.h"
#include "GameProto/codec/EnumField.h"
#include "QorProtoBase/Singleton.h"

namespace ResDef {
struct LingZhuLianXieConfig;
struct LingZhuTypeConfig;
}  // namespace ResDef

namespace TzGame {

class LingQiConfigMgr : public Singleton<LingQiConfigMgr> {
 public:
  // A reward gives the quality as a plain number.
  const ResDef::LingZhuTypeConfig* GetLingZhuTypeConfig(uint32_t type,
                                                        EnumField<ResDef::ColorQuality, uint32_t> quality) const;
  // The link step with that very level and quality of beads.
  const ResDef::LingZhuLianXieConfig* GetLingZhuLianXieConfig(uint32_t needLevel,
                                                              ResDef::ColorQuality needQuality) const;
};

}  // namespace TzGame
