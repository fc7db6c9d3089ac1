/*
 * Fetches a level's colliders and layout through the battle's driver and hands ownership of the
 * result to the caller. Nothing is cached, so each call asks the driver again.
 */
#include "BattleCore/kernel/config/BattleLevelConfigMgr.h"

#include "BattleCore/kernel/battle/BattleContext.h"
#include "BattleCore/kernel/battle/IBattleCoreDriver.h"
#include "BattleCore/levels/LevelColliderData.h"
#include "BattleCore/levels/LevelData.h"
#include "QorProtoBase/BLogger.h"

namespace BattleCore {

std::unique_ptr<LevelColliderData> BattleLevelConfigMgr::LoadLevelCollider(int32_t mapId, bool isSkillEditor) const {
  // Map 12 gives "Level_12". In the skill editor the name plays no part in the loading and only
  // fills the error line.
  const std::string name = Format("Level_{0}", mapId);
  IBattleCoreDriver& driver = BattleContext::Driver();
  std::unique_ptr<LevelColliderData> colliders =
      isSkillEditor ? driver.LoadSkillEditorCollider() : driver.LoadLevelColliderData(name);
  if (!colliders) BLogger::Error("read collider path failed: {0}", name);
  return colliders;
}

std::unique_ptr<LevelData> BattleLevelConfigMgr::LoadLevelData(const std::string& path) const {
  return BattleContext::Driver().LoadLevelData(path);
}

}  // namespace BattleCore
