// Asks the host for a level's colliders and layout; it keeps nothing.
#pragma once

#include <cstdint>
#include <memory>
#include <string>

#include "QorProtoBase/Singleton.h"

namespace BattleCore {

struct LevelColliderData;
struct LevelData;

class BattleLevelConfigMgr : public Singleton<BattleLevelConfigMgr> {
 public:
  // A miss is logged.
  std::unique_ptr<LevelColliderData> LoadLevelCollider(int32_t mapId, bool isSkillEditor) const;
  std::unique_ptr<LevelData> LoadLevelData(const std::string& path) const;
};

}  // namespace BattleCore
