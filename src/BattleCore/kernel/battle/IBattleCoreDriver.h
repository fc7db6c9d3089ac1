// Everything that the battle core needs of its host: files, clocks, collision layers and debug drawing.
#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "QorFixLib/TSVector.h"

namespace BattleCore {

struct LevelColliderData;
struct LevelData;
struct SkillDispData;

// Apart from the clocks, no answer may differ between two devices that run the same battle.
class IBattleCoreDriver {
 public:
  virtual ~IBattleCoreDriver() = default;

  // What is missing comes back as null, or as no bytes.
  virtual std::unique_ptr<LevelColliderData> LoadLevelColliderData(const std::string& colliderFileName) = 0;
  virtual std::unique_ptr<LevelColliderData> LoadSkillEditorCollider() = 0;
  virtual std::vector<uint8_t> LoadBinAsset(const std::string& fileName) = 0;
  virtual std::unique_ptr<SkillDispData> LoadSkillDispData(const std::string& resPath) = 0;
  virtual std::unique_ptr<LevelData> LoadLevelData(const std::string& resPath) = 0;

  // The clocks, in seconds, only pace the ticks. The first stands still within a host frame, the second does not.
  virtual double GetEngineTime() = 0;
  virtual double GetEngineRealTime() = 0;
  virtual int32_t GetEngineFrameCount() = 0;

  // The index, 0 to 31, of one of BattleLayer's names; the same for the life of the process.
  virtual int32_t NameToLayer(const std::string& name) = 0;

  // Wire shapes over the scene, for the present frame. A host without a picture draws none.
  virtual void PushGizmozColor(uint8_t /*r*/, uint8_t /*g*/, uint8_t /*b*/) {}
  virtual void PopGizmozColor() {}
  virtual void DrawGizmozSphere(const TSVector& /*center*/, FP /*radius*/) {}
  virtual void DrawGizmozCube(const TSVector& /*center*/, const TSVector& /*size*/, const TSVector& /*forward*/) {}
  virtual void DrawLine(const TSVector& /*center*/, const TSVector& /*end*/) {}
};

}  // namespace BattleCore
