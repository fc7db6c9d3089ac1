// Gives the battle core its tables, levels, skills and clocks inside the client.
#pragma once

#include <functional>

#include "BattleCore/kernel/battle/IBattleCoreDriver.h"
#include "Engine/Math/Color.h"
#include "GameBase/battle/BattleCoreUtil.h"

namespace Engine {
struct Mesh;
}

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

  void PushGizmozColor(uint8_t r, uint8_t g, uint8_t b) override;
  void PopGizmozColor() override;
  void DrawGizmozSphere(const BattleCore::TSVector& center, BattleCore::FP radius) override;
  void DrawGizmozCube(const BattleCore::TSVector& center, const BattleCore::TSVector& size,
                      const BattleCore::TSVector& forward = BattleCore::TSVector::forward) override;
  void DrawLine(const BattleCore::TSVector& center, const BattleCore::TSVector& end) override;

  // From the scene's generator, not the battle's; both ends are included.
  float GetEngineRandom01() const;
  void ShowGmText(const std::string& text) const;
  // Null while its template can't be loaded.
  static const Engine::Mesh* GetDebugCubeMesh();

  std::function<void(const std::string& text)> OnShowGmText;

 private:
  std::vector<Engine::Color> m_stackColor;
};

}  // namespace TzGame
