/*
 * Reads the built-in text table once, on construction, and answers lookups by id from memory; if
 * the reading fails the table stays empty and every id counts as unknown.
 */
#include "GameNative/texts/StartupTextConfigMgr.h"

#include "GameBase/XResBinUtil.h"
#include "GameProto/ResDef/ScriptTextConfig.h"
#include "QorProtoBase/BLogger.h"
#include "QorProtoBase/Find.h"
#include "QorProtoBase/Text.h"

namespace TzGame {

StartupTextConfigMgr::StartupTextConfigMgr() {
  const auto rows =
      XResBinUtil::ReadResBinFromInternelResource<ResDef::ScriptTextConfig>("Config/ResBin/StartupTextConfig");
  if (!rows) {
    BLogger::Warning("read startup text config failed");
    return;
  }
  // If an id occurs twice, the later row replaces the earlier.
  for (const ResDef::ScriptTextConfig& row : *rows) m_TextConfigs[static_cast<int>(row.ID)] = {row.Content, row.ArgNum};
}

const TextConfigItem* StartupTextConfigMgr::GetTextConfigs(int textId) const { return FindIn(m_TextConfigs, textId); }

std::string StartupTextConfigMgr::GetText(int textId) const {
  const TextConfigItem* item = GetTextConfigs(textId);
  return item ? item->Text : "";
}

std::string StartupTextConfigMgr::GetText(int textId, std::span<const FormatArg> args) const {
  const TextConfigItem* item = GetTextConfigs(textId);
  // An empty row returns here, before its argument count is checked, so it logs no error.
  if (item == nullptr || item->Text.empty()) return "";
  if (item->ArgNum != std::ssize(args)) {
    BLogger::Error("invalid string arg num, strId[{0}] config num[{1}] input num[{2}]", textId, item->ArgNum,
                   args.size());
    return "";
  }
  // The table holds a line break as a backslash and an "n". They are replaced after formatting, so
  // the same pair inside an argument becomes a line break too.
  return ReplaceAll(args.empty() ? item->Text : FormatList(item->Text, args), "\\n", "\n");
}

}  // namespace TzGame
