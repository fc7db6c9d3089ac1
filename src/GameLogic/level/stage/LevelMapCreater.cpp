/*
 * Loads a stage's layout into a grid of item types and creates the map object whose gates, signs
 * and triggers it then switches. BuildMapGridInfo comes first: it sets the config row from which
 * CreateMapObj takes the template, and the grid by which water tiles are chosen. The methods that
 * show or hide things look up child nodes by path on each call, so they depend on the node names
 * in the template.
 */
#include "GameLogic/level/stage/LevelMapCreater.h"

#include "BattleCore/kernel/battle/BattleContext.h"
#include "BattleCore/kernel/battle/IBattleCoreDriver.h"
#include "BattleCore/levels/LevelData.h"
#include "BattleCore/levels/LevelLogicInfo.h"
#include "Engine/Render/SpriteRenderer.h"
#include "Engine/Render/TextMesh.h"
#include "Engine/Scene/SceneObject.h"
#include "GameBase/services/DResources.h"
#include "GameBase/util/DEngineUtil.h"
#include "GameLogic/app/DLogger.h"
#include "GameLogic/app/QorUtil.h"
#include "GameLogic/app/Tr.h"
#include "GameLogic/config/MonsterCfgMgr.h"
#include "GameLogic/level/stage/LevelCfgMgr.h"
#include "GameLogic/ui/UISpriteHelper.h"
#include "GameProto/ResDef/MapConfig.h"
#include "GameProto/texts/LevelTexts.h"

namespace TzGame {
namespace {

// Paths of one gate's nodes below the map object. The trigger is active while the gate is open,
// the blocker while it is closed.
struct GateNodes {
  std::string_view trigger;
  std::string_view blocker;
  std::string_view icon;
};

// Kept in the order of Gate, because IndexOf(gate) is the index into this array.
constexpr GateNodes kGateNodes[] = {
    {"Collider/GateOpen", "Collider/GateClose", "Icon/BossIcon"},
    {"Collider/GateOpen_L", "Collider/GateClose_L", "Icon/BossIconL"},
    {"Collider/GateOpen_R", "Collider/GateClose_R", "Icon/BossIconR"},
};

constexpr auto kWater = static_cast<uint8_t>(BattleCore::MapItemType::MapItemWater);
// The fallback of GetWaterRes when the table has no tile for the pattern of neighbours.
constexpr std::string_view kLoneWaterTile = "1";

// Rounds down: 2.7 gives cell 2, and -0.5 gives cell -1.
int CellOf(BattleCore::FP coordinate) { return static_cast<int>(BattleCore::FP::Floor(coordinate).AsInt()); }

}  // namespace

bool LevelMapCreater::BuildMapGridInfo(uint32_t mapId) {
  // Zeroed first, so that after a failed load CellIndex rejects every cell and the old item types
  // cannot be read through it.
  m_width = m_height = 0;
  m_mapCfg = LevelCfgMgr::Instance().GetMapCfg(mapId);
  if (m_mapCfg == nullptr) {
    DLogger::EditorFatal("找不到关卡地图配置表:{0}", mapId);
    return false;
  }
  const auto layout = BattleCore::BattleContext::Driver().LoadLevelData(m_mapCfg->LevelCfgPath);
  if (!layout) {
    DLogger::EditorFatal("读取地图{0}分布数据{1}失败", mapId, m_mapCfg->LevelCfgPath);
    return false;
  }

  m_width = static_cast<int>(m_mapCfg->Width);
  m_height = static_cast<int>(m_mapCfg->Height);
  m_itemTypes.assign(static_cast<size_t>(m_width) * m_height, 0);
  for (const BattleCore::ObstacleData& obstacle : layout->m_Obstacles) {
    const ResDef::MapItemCfg* item = MonsterCfgMgr::Instance().GetMapItemCfg(obstacle.m_Id);
    const std::optional<size_t> cell = CellIndex(CellOf(obstacle.m_Position.x), CellOf(obstacle.m_Position.y));
    // Obstacles without a row or outside the map are skipped. When two share a cell, the later
    // one's type stays.
    if (item && cell) m_itemTypes[*cell] = item->Type;
  }
  m_waveCount = 0;
  for (const BattleCore::MonsterData& monster : layout->m_Monsters) {
    // The count is the highest wave number in the layout: monsters of waves 1, 1 and 3 give 3, and
    // no monsters give 0.
    m_waveCount = std::max(m_waveCount, monster.m_Wave);
  }
  return true;
}

std::optional<size_t> LevelMapCreater::CellIndex(int x, int y) const {
  if (x < 1 || y < 1 || x > m_width || y > m_height) return std::nullopt;
  // With a height of 10, cell (3, 4) has the index 2 * 10 + 3 = 23. The range check above keeps
  // the differences from going negative.
  return static_cast<size_t>(x - 1) * m_height + (y - 1);
}

bool LevelMapCreater::IsWater(int x, int y) const {
  const std::optional<size_t> cell = CellIndex(x, y);
  return cell && m_itemTypes[*cell] == kWater;
}

std::string LevelMapCreater::GetWaterRes(int x, int y) const {
  std::string key;
  // Builds nine digits, row y + 1 first and each row from left to right, with cells off the map
  // counting as dry. A water cell with no water around it gives 000010000.
  for (int row = y + 1; row >= y - 1; --row) {
    for (int column = x - 1; column <= x + 1; ++column) key += IsWater(column, row) ? '1' : '0';
  }
  const ResDef::WaterConfig* tile = MonsterCfgMgr::Instance().GetWaterConfig(key);
  return tile ? std::string(tile->Res) : std::string(kLoneWaterTile);
}

bool LevelMapCreater::CreateMapObj(int mapResIdx, SceneObject* parent) {
  // Runs before the config check, so a failed call leaves no old map behind either.
  SafeDestroy();
  if (m_mapCfg == nullptr) {
    DLogger::EditorFatal("can't create MapObj curMapCfg is null.");
    return false;
  }
  m_mapBase = DResources::AllocObject(m_mapCfg->BackgroundPath[mapResIdx], parent);
  DEngineUtil::SetObjectActive(NpcColliderGo(), false);
  return Exists();
}

// The exchange empties the member before the object is destroyed, so Exists is already false by
// then.
void LevelMapCreater::SafeDestroy() { QorUtil::SafeDestroy(std::exchange(m_mapBase, nullptr)); }

void LevelMapCreater::ShowSign(GateSign sign, int stageNumber) const {
  ShowBossIcon(sign == GateSign::Boss);
  const bool isChapterEnd = sign == GateSign::ChapterEnd;
  // One icon serves both the stage number and the end of a chapter; the text and mark below tell
  // them apart.
  Show("Icon/LevelIcon", isChapterEnd || sign == GateSign::StageNumber);

  auto* label = DEngineUtil::FindChildComponent<TextMesh>(m_mapBase, "Icon/LevelIcon/Text");
  if (label == nullptr) return;
  SceneObject* clearedMark = Find("Icon/LevelIcon/zd_tongguan");
  DEngineUtil::SetObjectActive(clearedMark, isChapterEnd);
  // At a chapter's end the mark takes the place of the text. In a template without the mark, the
  // text stays and says that the level is complete.
  label->Object().SetActive(!isChapterEnd || clearedMark == nullptr);
  label->text = isChapterEnd ? Tr(TextDefine::ID_LABEL_COMM_COMPLETE_LEVEL) : ToText(stageNumber);
}

void LevelMapCreater::ShowBossIcon(bool show) const {
  for (const GateNodes& gate : kGateNodes) Show(gate.icon, show);
}

void LevelMapCreater::SetBossIcon(Gate gate, std::string_view sprite) const {
  const SceneObject* icon = Find(kGateNodes[IndexOf(gate)].icon);
  // Changes the picture only; whether the icon is seen is up to ShowBossIcon.
  UISpriteHelper::SetSprite(DEngineUtil::FindChildComponent<SpriteRenderer>(icon, "bossicon"), sprite);
}

void LevelMapCreater::SetGateState(bool open) const {
  Show("Gate/gateclose", !open);
  Show("Gate/gateopen", open);
  // All gates switch together, and each swaps blocker and trigger in the same call, so an open
  // gate is never still blocked.
  for (const GateNodes& gate : kGateNodes) {
    Show(gate.blocker, !open);
    Show(gate.trigger, open);
  }
}

void LevelMapCreater::SetEndPosState(bool show) const { Show("EndPos", show); }

SceneObject* LevelMapCreater::GateTrigger(Gate gate) const { return Find(kGateNodes[IndexOf(gate)].trigger); }

Vector3 LevelMapCreater::GetMapIconPos(Gate gate) const {
  const SceneObject* icon = Find(kGateNodes[IndexOf(gate)].icon);
  // A missing icon gives a default vector.
  return icon ? icon->GetTransform().Position() : Vector3();
}

SceneObject* LevelMapCreater::Find(std::string_view path) const { return DEngineUtil::FindChild(m_mapBase, path); }

void LevelMapCreater::Show(std::string_view path, bool show) const { DEngineUtil::SetObjectActive(Find(path), show); }

}  // namespace TzGame
