#include "GameBase/ScriptTextConfigMgr.h"

#include "Engine/Assets/TextAsset.h"
#include "Engine/Io/Regex.h"
#include "GameBase/services/DPlatform.h"
#include "GameBase/services/DResources.h"
#include "GameProto/ResDef/ScriptColorConfig.h"
#include "GameProto/ResDef/ScriptTextConfig.h"
#include "QorProtoBase/BLogger.h"
#include "QorProtoBase/ResBinUtil.h"

namespace TzGame {
namespace {

// No rows for a faulty table.
template <class Row>
std::vector<Row> ParseTable(std::span<const uint8_t> file) {
  std::vector<Row> rows;
  if (ResBinUtil::ReadRows(file, rows).status == ResBinOutcome::Status::Whole) return rows;
  BLogger::Error("the table {0} is faulty after {1} rows", Row::kName, rows.size());
  return {};
}

template <class Row>
std::vector<Row> ReadPackagedTable() {
  const auto asset = DResources::LoadResourceAsset<TextAsset>(Format("Config/ResBin/{0}", Row::kName));
  return asset ? ParseTable<Row>(asset->bytes) : std::vector<Row>();
}

// On a desktop a loose file overrides the packaged table, so that texts can be tried out without packing.
std::vector<ResDef::ScriptTextConfig> ReadTexts() {
  using Row = ResDef::ScriptTextConfig;
  if (DPlatform::IsPcPlatform() && !DPlatform::IsEditorPlatform()) {
    const std::optional<Bytes> file = DResources::LoadStreamAsset("ResBin/ScriptTextConfig.bytes");
    if (std::vector<Row> rows = file ? ParseTable<Row>(*file) : std::vector<Row>(); !rows.empty()) return rows;
  }
  return ReadPackagedTable<Row>();
}

}  // namespace

void ScriptTextConfigMgr::LoadConfig() {
  m_texts.clear();
  for (ResDef::ScriptTextConfig& row : ReadTexts()) m_texts[static_cast<int>(row.ID)] = std::move(row.Content);
  if (m_texts.empty()) BLogger::Warning("read script text config failed");

  const std::vector<ResDef::ScriptColorConfig> colors = ReadPackagedTable<ResDef::ScriptColorConfig>();
  for (const ResDef::ScriptColorConfig& row : colors) m_colors[row.ID] = row.Color;
  if (colors.empty()) BLogger::Warning("read script color cfg failed");
}

OptionalText ScriptTextConfigMgr::GetText(int strID) const {
  const auto found = m_texts.find(strID);
  return found == m_texts.end() ? std::nullopt : OptionalText(DoFormatColor(found->second));
}

std::string ScriptTextConfigMgr::DoFormatColor(std::string_view content) const {
  if (!Contains(content, "<cid=")) return std::string(content);
  static const Regex kColorTag("<cid=([0-9]*)>(.*?)</cid>");
  return kColorTag.Replace(content, [this](const Regex::Groups& groups) {
    const std::optional<int> id = ParseNumber<int>(groups[1]);
    const auto color = id ? m_colors.find(*id) : m_colors.end();
    return color == m_colors.end() ? std::string(groups[2])
                                   : Format("<color=#{0}>{1}</color>", color->second, groups[2]);
  });
}

}  // namespace TzGame
