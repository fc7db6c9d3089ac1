/*
 * Supplies the battle core with content from two folders: JSON for levels, colliders and skill
 * displays from one, binary tables from the other. Constructing a driver registers it, after which
 * the core can call its load methods. A missing file is no error here but gives a null pointer or
 * an empty table.
 */
#include "battlerunner/ContentDriver.h"

#include <algorithm>
#include <fstream>
#include <sstream>

#include "BattleCore/combat/display/SkillDispData.h"
#include "BattleCore/combat/display/SkillDispLoader.h"
#include "BattleCore/kernel/battle/BattleCoreMgr.h"
#include "BattleCore/kernel/battle/BattleLayer.h"
#include "BattleCore/levels/LevelColliderData.h"
#include "BattleCore/levels/LevelData.h"
#include "BattleCore/levels/LevelLoader.h"

namespace BattleRunner {

using namespace BattleCore;

// As in other hosts. A process asks for its layers only once, also when its next battle has another host.
constexpr int32_t kFirstLayer = 8;

std::optional<std::string> ReadFile(const std::string& path) {
  const std::ifstream file(path, std::ios::binary);
  if (!file) return std::nullopt;
  std::ostringstream bytes;
  // An empty file sets the fail state of the target stream, yet its text is still empty, so the
  // caller can tell it from a missing file.
  bytes << file.rdbuf();
  return bytes.str();
}

ContentDriver::ContentDriver(std::string contentFolder, std::string tableFolder)
    : m_contentFolder(std::move(contentFolder)), m_tableFolder(std::move(tableFolder)) {
  BattleCoreMgr::RegDriver(*this);
}

// The return type follows from the parser: nullptr turns into the empty form of the pointer that
// it returns. With a deduced type, the definition has to stand before the uses below.
template <class Parse>
auto ContentDriver::Load(const std::string& resPath, Parse parse) const {
  const std::optional<std::string> text = ReadFile(m_contentFolder + "/" + resPath + ".json");
  return text ? parse(*text, resPath) : nullptr;
}

std::unique_ptr<LevelColliderData> ContentDriver::LoadLevelColliderData(const std::string& colliderFileName) {
  return Load("Config/LevelCollider/" + colliderFileName, TryParseLevelColliderData);
}

std::unique_ptr<LevelColliderData> ContentDriver::LoadSkillEditorCollider() { return nullptr; }

std::unique_ptr<SkillDispData> ContentDriver::LoadSkillDispData(const std::string& resPath) {
  return Load(resPath, TryParseSkillDispData);
}

std::unique_ptr<LevelData> ContentDriver::LoadLevelData(const std::string& resPath) {
  return Load(resPath, TryParseLevelData);
}

std::vector<uint8_t> ContentDriver::LoadBinAsset(const std::string& fileName) {
  const std::string bytes = ReadFile(m_tableFolder + "/Config/ResBin_fp/" + fileName + ".bytes").value_or("");
  return {bytes.begin(), bytes.end()};
}

int32_t ContentDriver::NameToLayer(const std::string& name) {
  const auto& names = BattleLayer::kNames;
  const auto found = std::find(names.begin(), names.end(), name);
  // The layer number follows the place in the list: the third name, at index 2, has layer 10. An
  // unknown name gives -1.
  return found == names.end() ? -1 : kFirstLayer + static_cast<int32_t>(found - names.begin());
}

}  // namespace BattleRunner
