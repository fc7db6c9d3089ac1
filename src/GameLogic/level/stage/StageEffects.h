// The effects and the sound that last as long as a stage: its open gates, and where a guard blitz's monsters are born.
#pragma once

#include <cstdint>
#include <vector>

namespace ResDef {
struct MapConfig;
}

namespace TzGame {

class LevelMapCreater;

class StageEffects {
 public:
  enum class Gates { One, Three };
  enum class Beyond { Stage, Boss };

  void ShowOpenGates(const LevelMapCreater& map, Gates gates, Beyond beyond);
  void HideOpenGates();
  void StopDoorAudio();
  void ShowMonsterBornPoints(const ResDef::MapConfig& map);
  void Clear();

 private:
  std::vector<uint64_t> m_gateEffectIds;
  std::vector<uint64_t> m_bornEffectIds;
  uint32_t m_loopSoundId = 0;
};

}  // namespace TzGame
