// The cache of skill display data, which the host's driver loads by display id.
#pragma once

#include <cstdint>
#include <memory>
#include <unordered_map>

#include "BattleCore/combat/display/SkillDispData.h"
#include "QorProtoBase/Singleton.h"

namespace BattleCore {

class SkillDispConfigMgr : public Singleton<SkillDispConfigMgr> {
 public:
  // Valid for the life of the process. Null when the driver has none; it is asked again the next time.
  const SkillDispData* GetSkillDispData(int32_t skillDispId);
  // Past the cache.
  static std::unique_ptr<const SkillDispData> LoadSkillDispData(int32_t skillDispId);

 private:
  std::unordered_map<int32_t, std::unique_ptr<const SkillDispData>> m_allSkillDispData;
};

}  // namespace BattleCore
