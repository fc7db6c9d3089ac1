// The battle's host in a test: the sample content, with whatever the test puts in its place, and a clock set by hand.
#pragma once

#include <map>
#include <string>

#include "BattleCore/kernel/battle/IBattleCoreDriver.h"
#include "BattleCore/levels/LevelColliderData.h"
#include "BattleCore/levels/LevelData.h"
#include "GameProto/ResDef/FuncIdDef.h"
#include "Support/GameProto/TestTables.h"

namespace BattleCore {

// Tables and skill displays are read once a process: put them before the first battle or lookup that needs them.
class TestDriver final : public IBattleCoreDriver {
 public:
  // Registers itself.
  TestDriver();

  // Overrides one of the global parameters and keeps the others.
  void SetParam(ResDef::FuncIdDef id, FP value);
  // Takes the text form of content/SkillDisp.
  void PutSkillDisp(int32_t dispId, std::string json);
  // Puts the authored layout and colliders of map 1 into `levels` and `colliders`.
  void UseSampleMap();
  // Adds a solid box to the colliders of every map that has none of its own in `colliders`.
  void AddBox(TSVector2 center, TSVector2 size, const std::string& layerName = "Collider_Boundary",
              const std::string& name = "Box");

  std::unique_ptr<LevelColliderData> LoadLevelColliderData(const std::string& colliderFileName) override;
  std::unique_ptr<LevelColliderData> LoadSkillEditorCollider() override;
  std::vector<uint8_t> LoadBinAsset(const std::string& fileName) override;
  std::unique_ptr<SkillDispData> LoadSkillDispData(const std::string& resPath) override;
  std::unique_ptr<LevelData> LoadLevelData(const std::string& resPath) override;
  double GetEngineTime() override { return time; }
  double GetEngineRealTime() override { return time; }
  int32_t GetEngineFrameCount() override { return frameCount; }
  int32_t NameToLayer(const std::string& name) override;

  TestTables tables;
  std::map<std::string, LevelData> levels;  // by a map's LevelCfgPath
  // By "Level_<map id>"; nothing stands for a missing file.
  std::map<std::string, std::optional<LevelColliderData>> colliders;
  double time = 0;
  int32_t frameCount = 0;

 private:
  LevelColliderData m_boxes;
  std::map<std::string, std::string> m_skillDisps;
};

// Throws for a text that is no number: Fix("0.25").
FP Fix(std::string_view decimalText);

}  // namespace BattleCore
