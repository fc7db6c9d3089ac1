// Which lines the people of the sects have said last to this role, so that nobody repeats himself.
#pragma once

#include <set>

#include "GameBase/json/DJsonData.h"
#include "GameLogic/app/save/ClientSaveData.h"
#include "GameProto/ResDef/MenPaiRows.h"
#include "QorProtoBase/Format.h"

namespace TzGame {

class MenPaiTalkSaveData : public BaseClientData {
 public:
  static constexpr std::string_view kTypeName = "MenPaiTalkSaveData";
  static constexpr SaveScope kScope = SaveScope::Role;

  // Leaves out the last of somebody's lines for an occasion, unless it is the only one.
  std::vector<const ResDef::MenPaiTalkConfig*> Others(std::vector<const ResDef::MenPaiTalkConfig*> lines) const {
    if (lines.size() > 1) std::erase_if(lines, [this](const auto* line) { return m_lastLines.contains(line->TalkID); });
    return lines;
  }

  void Note(const std::vector<const ResDef::MenPaiTalkConfig*>& lines, uint32_t said) {
    for (const ResDef::MenPaiTalkConfig* line : lines) m_lastLines.erase(line->TalkID);
    m_lastLines.insert(said);
    Save();
  }

 private:
  static constexpr const char* kLinesKey = "LastLines";

  void Serialize(DJsonData& json) const override {
    std::vector<std::string> ids;
    for (const uint32_t id : m_lastLines) ids.push_back(ToText(id));
    json.AddDictData(kLinesKey, Join(ids, ","));
  }
  void Deserialize(const DJsonData& json) override {
    for (const std::string& id : Split(json.GetStringDataByKey(kLinesKey).value_or(""), ',')) {
      if (const auto number = ParseNumber<uint32_t>(id)) m_lastLines.insert(*number);
    }
  }

  std::set<uint32_t> m_lastLines;
};

}  // namespace TzGame
