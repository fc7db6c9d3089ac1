/*
 * Answers the battle's requests for tables, levels, colliders and skill displays from what a test
 * has put in beforehand. Skill displays also fall back to the content folder, and UseSampleMap
 * reads the sample map from there. Level and collider data are handed out as copies, so later
 * changes here do not reach a copy already given.
 */
#include "Support/BattleCore/TestDriver.h"

#include <algorithm>
#include <array>
#include <fstream>
#include <iterator>

#include "BattleCore/combat/display/SkillDispData.h"
#include "BattleCore/combat/display/SkillDispLoader.h"
#include "BattleCore/kernel/battle/BattleCoreMgr.h"
#include "BattleCore/kernel/battle/BattleLayer.h"
#include "BattleCore/levels/LevelLoader.h"
#include "GameProto/BattleCore/FuncParamConfig.h"
#include "QorProtoBase/Format.h"
#include "QorProtoBase/ResBinUtil.h"
#include "Support/Paths.h"

namespace BattleCore {
namespace {

constexpr int32_t kFirstLayer = 8;

std::optional<std::string> ReadContent(const std::string& resPath) {
  std::ifstream file(Format("{0}/{1}.json", TestPaths::Content(), resPath));
  if (!file) return std::nullopt;
  // An empty file gives an empty text; nullopt is kept for one that cannot be opened.
  return std::string(std::istreambuf_iterator<char>(file), {});
}

}  // namespace

FP Fix(std::string_view decimalText) { return FP::Parse(decimalText).value(); }

TestDriver::TestDriver() { BattleCoreMgr::RegDriver(*this); }

void TestDriver::SetParam(ResDef::FuncIdDef id, FP value) {
  std::vector<FuncParamConfig> rows;
  // Starts from the table as it stands now, so parameters set by earlier calls keep their values.
  ResBinUtil::ReadRows(LoadBinAsset(FuncParamConfig::kName), rows);
  FuncParamConfig& row = rows.emplace_back();  // of two rows with one id the later counts
  row.FuncID = static_cast<int32_t>(id);
  row.FuncVal = value;
  tables.Put(rows);
}

void TestDriver::PutSkillDisp(int32_t dispId, std::string json) {
  // The key has the form of the resource path, such as SkillDisp/1001, so a text put here is found
  // before the content folder is tried.
  m_skillDisps[Format("SkillDisp/{0}", dispId)] = std::move(json);
}

void TestDriver::UseSampleMap() {
  const std::string layout = "Config/Level/Level_1";
  const std::string outlines = "Config/LevelCollider/Level_1";
  levels[layout] = *TryParseLevelData(ReadContent(layout).value(), layout);
  colliders["Level_1"] = *TryParseLevelColliderData(ReadContent(outlines).value(), outlines);
}

void TestDriver::AddBox(TSVector2 center, TSVector2 size, const std::string& layerName, const std::string& name) {
  // For a size of 4 by 2 the corners are (-2,-1), (2,-1), (2,1) and (-2,1), measured from the
  // box's centre and not from the map's origin.
  const TSVector2 half = size * FP::Half;
  m_boxes.m_collider.push_back({.name = name,
                                .center = center,
                                .m_listVertex = {-half, {half.x, -half.y}, half, {-half.x, half.y}},
                                .m_loop = true,
                                .layer = NameToLayer(layerName)});
}

std::unique_ptr<LevelColliderData> TestDriver::LoadLevelColliderData(const std::string& colliderFileName) {
  const auto own = colliders.find(colliderFileName);
  // There are three cases: no entry gives the boxes, an entry with data gives that data without
  // the boxes, and an empty entry gives null.
  if (own == colliders.end()) return std::make_unique<LevelColliderData>(m_boxes);
  return own->second ? std::make_unique<LevelColliderData>(*own->second) : nullptr;
}

std::unique_ptr<LevelColliderData> TestDriver::LoadSkillEditorCollider() {
  return std::make_unique<LevelColliderData>(m_boxes);
}

std::vector<uint8_t> TestDriver::LoadBinAsset(const std::string& fileName) {
  return tables.File(TableFamily::Battle, fileName);
}

std::unique_ptr<SkillDispData> TestDriver::LoadSkillDispData(const std::string& resPath) {
  if (!m_skillDisps.contains(resPath)) {
    const std::optional<std::string> json = ReadContent(resPath);
    if (!json) return nullptr;
    m_skillDisps[resPath] = *json;
  }
  // The text is kept after the first reading but parsed anew for each call, so each caller owns
  // its result.
  return std::make_unique<SkillDispData>(ParseSkillDispData(m_skillDisps[resPath], resPath));
}

std::unique_ptr<LevelData> TestDriver::LoadLevelData(const std::string& resPath) {
  const auto own = levels.find(resPath);
  return own == levels.end() ? nullptr : std::make_unique<LevelData>(own->second);
}

int32_t TestDriver::NameToLayer(const std::string& name) {
  const auto found = std::find(BattleLayer::kNames.begin(), BattleLayer::kNames.end(), name);
  // The first name in kNames becomes layer 8 and the second 9; an unknown name gives 0, which no
  // known name can have.
  return found == BattleLayer::kNames.end() ? 0
                                            : kFirstLayer + static_cast<int32_t>(found - BattleLayer::kNames.begin());
}

}  // namespace BattleCore
