// The look-ups in the tables of spirit artefacts that other systems need, or that take more than a key.
#pragma once

#include <cstdint>

#include "QorProtoBase/Singleton.h"

namespace ResDef {
struct LingZhuLianXieConfig;
struct LingZhuTypeConfig;
}  // namespace ResDef

namespace TzGame {

class LingQiConfigMgr : public Singleton<LingQiConfigMgr> {
 public:
  const ResDef::LingZhuTypeConfig* GetLingZhuTypeConfig(uint32_t type, uint32_t quality) const;
  // The link step with that very level and quality of beads.
  const ResDef::LingZhuLianXieConfig* GetLingZhuLianXieConfig(uint32_t needLevel, uint32_t needQuality) const;
};

}  // namespace TzGame
