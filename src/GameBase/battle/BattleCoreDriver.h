// Gives the battle core its tables, levels, skills and clocks inside the client. It draws no debug shapes.
#pragma once

#include <functional>

#include "BattleCore/kernel/battle/IBattleCoreDriver.h"

namespace TzGame {

class BattleCoreDriver : public BattleCore::IBattleCoreDriver {
 public:
  std::unique_ptr<BattleCore::LevelColliderData> LoadLevelColliderData(const std::string& colliderFileName) override;
  // Outlines of the box colliders below the open scene's object "Scene", each taken as parallel to the axes.
  std::unique_ptr<BattleCore::LevelColliderData> LoadSkillEditorCollider() override;
  // On a desktop a loose file in the streaming assets' folder "ResBin_fp" overrides the packaged table.
  std::vector<uint8_t> LoadBinAsset(const std::string& fileName) override;
  std::unique_ptr<BattleCore::SkillDispData> LoadSkillDispData(const std::string& resPath) override;
  std::unique_ptr<BattleCore::LevelData> LoadLevelData(const std::string& resPath) override;

  double GetEngineTime() override;
  double GetEngineRealTime() override;
  int32_t GetEngineFrameCount() override;
  int32_t NameToLayer(const std::string& name) override;

  // From the scene's generator, not the battle's; both ends are included.
  float GetEngineRandom01() const;
  void ShowGmText(const std::string& text) const;

  std::function<void(const std::string& text)> OnShowGmText;
};

}  // namespace TzGame
