// The map of a stage as the scene shows it: its template with gates, icons and triggers, and which cells hold water.
#pragma once

#include <array>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "Engine/Math/Vector.h"
#include "QorProtoBase/Ref.h"

namespace Engine {
class SceneObject;
}

namespace ResDef {
struct MapConfig;
}  // namespace ResDef

namespace TzGame {

// Only hell stages have side gates. The order is that of the server's gate types.
enum class Gate { Centre, Left, Right };
inline constexpr std::array kGates = {Gate::Centre, Gate::Left, Gate::Right};
constexpr size_t IndexOf(Gate gate) { return static_cast<size_t>(gate); }

// A map's template may lack any of the nodes; what would need one is left out.
class LevelMapCreater {
 public:
  // What hangs above the gate.
  enum class GateSign { None, StageNumber, Boss, ChapterEnd };

  bool BuildMapGridInfo(uint32_t mapId);
  bool CreateMapObj(int mapResIdx, Engine::SceneObject* parent);
  void SafeDestroy();
  bool Exists() const { return m_mapBase != nullptr; }
  // These describe the last grid that was built.
  const ResDef::MapConfig* CurMapCfg() const { return m_mapCfg; }
  int WaveCount() const { return m_waveCount; }

  // Cells count from 1.
  bool IsWater(int x, int y) const;
  // The ending of the water tile that joins up with the cell's neighbours.
  std::string GetWaterRes(int x, int y) const;

  void ShowSign(GateSign sign, int stageNumber) const;
  void ShowBossIcon(bool show) const;
  void SetBossIcon(Gate gate, std::string_view sprite) const;
  void SetGateState(bool open) const;
  void SetEndPosState(bool show) const;

  Engine::SceneObject* OpenGateArt() const { return Find("Gate/gateopen"); }
  Engine::SceneObject* GateTrigger(Gate gate) const;
  // Where the figure of a level event stands; it is inactive until an event wants its trigger.
  Engine::SceneObject* NpcColliderGo() const { return Find("Collider/Npc"); }
  Engine::Vector3 GetMapIconPos(Gate gate) const;

 private:
  std::optional<size_t> CellIndex(int x, int y) const;
  Engine::SceneObject* Find(std::string_view path) const;
  void Show(std::string_view path, bool show) const;

  const ResDef::MapConfig* m_mapCfg = nullptr;
  int m_width = 0;
  int m_height = 0;
  int m_waveCount = 0;
  std::vector<uint8_t> m_itemTypes;  // column after column
  Ref<Engine::SceneObject> m_mapBase;
};

}  // namespace TzGame
