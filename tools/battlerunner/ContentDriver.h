// The battle's host without a screen: it reads the authored content and the packed tables from their folders.
#pragma once

#include <optional>
#include <string>

#include "BattleCore/kernel/battle/IBattleCoreDriver.h"

namespace BattleRunner {

// Nothing for a file that can't be read.
std::optional<std::string> ReadFile(const std::string& path);

// Its clocks stand still: the runner steps tick by tick.
class ContentDriver final : public BattleCore::IBattleCoreDriver {
 public:
  // Registers itself.
  ContentDriver(std::string contentFolder, std::string tableFolder);

  std::unique_ptr<BattleCore::LevelColliderData> LoadLevelColliderData(const std::string& colliderFileName) override;
  std::unique_ptr<BattleCore::LevelColliderData> LoadSkillEditorCollider() override;
  std::vector<uint8_t> LoadBinAsset(const std::string& fileName) override;
  std::unique_ptr<BattleCore::SkillDispData> LoadSkillDispData(const std::string& resPath) override;
  std::unique_ptr<BattleCore::LevelData> LoadLevelData(const std::string& resPath) override;
  double GetEngineTime() override { return 0; }
  double GetEngineRealTime() override { return 0; }
  int32_t GetEngineFrameCount() override { return 0; }
  int32_t NameToLayer(const std::string& name) override;

 private:
  template <class Parse>
  auto Load(const std::string& resPath, Parse parse) const;

  const std::string m_contentFolder;
  const std::string m_tableFolder;
};

}  // namespace BattleRunner
