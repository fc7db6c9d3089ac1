/*
 * Loads the text and colour tables into maps by id and answers text requests from them. Colour
 * tags are resolved at each request rather than at loading, so a text follows the colours held at
 * that moment. A table that cannot be read leaves a warning, not an exception.
 */
#include "GameBase/ScriptTextConfigMgr.h"

#include "Engine/Io/Regex.h"
#include "GameBase/XResBinUtil.h"
#include "GameBase/services/DResources.h"
#include "GameProto/ResDef/ScriptColorConfig.h"
#include "GameProto/ResDef/ScriptTextConfig.h"
#include "QorProtoBase/BLogger.h"

namespace TzGame {
namespace {

template <class Row>
std::vector<Row> ReadPackagedTable() {
  return XResBinUtil::ReadResBin<Row>(Format("Config/ResBin/{0}", Row::kName)).value_or(std::vector<Row>());
}

std::vector<ResDef::ScriptTextConfig> ReadTexts() {
  using Row = ResDef::ScriptTextConfig;
  const std::string loosePath = "ResBin/ScriptTextConfig.bytes";
  std::optional<std::vector<Row>> loose =
      XResBinUtil::ReadAndReport<Row>(loosePath, DResources::LoadLooseTable(loosePath));
  // A loose table that is missing, faulty or without rows falls back to the packaged one.
  return loose ? std::move(*loose) : ReadPackagedTable<Row>();
}

}  // namespace

void ScriptTextConfigMgr::LoadConfig() {
  m_texts.clear();
  // Of two rows with the same id, the later one wins.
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
  // Spares texts without a tag the regular expression.
  if (!Contains(content, "<cid=")) return std::string(content);
  // The lazy group ends at the first closing tag, so two tags in one text stay apart.
  static const Regex kColorTag("<cid=([0-9]*)>(.*?)</cid>");
  return kColorTag.Replace(content, [this](const Regex::Groups& groups) {
    const std::optional<int> id = ParseNumber<int>(groups[1]);
    const auto color = id ? m_colors.find(*id) : m_colors.end();
    return color == m_colors.end() ? std::string(groups[2])
                                   : Format("<color=#{0}>{1}</color>", color->second, groups[2]);
  });
}

}  // namespace TzGame
