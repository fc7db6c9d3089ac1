#include "BattleCore/combat/display/SkillDispLoader.h"

#include "BattleCore/combat/display/SkillDispData.h"
#include "BattleCore/combat/display/SkillDispFields.h"
#include "QorProtoBase/BLogger.h"
#include "QorProtoBase/GameError.h"

namespace BattleCore {

SkillDispData ParseSkillDispData(std::string_view json, std::string_view fileName) {
  JsonError error;
  const std::optional<JsonValue> root = JsonValue::Parse(json, &error, JsonValue::Comments::Allow);
  if (!root) throw GameError(Format("{0}: {1}", fileName, error.message));

  SkillDispData dispData;
  RecordReader(*root, fileName).ReadValue(dispData);
  return dispData;
}

std::unique_ptr<SkillDispData> TryParseSkillDispData(std::string_view json, std::string_view fileName) {
  try {
    return std::make_unique<SkillDispData>(ParseSkillDispData(json, fileName));
  } catch (const GameError& error) {
    BLogger::Error("{0}", error.what());
    return nullptr;
  }
}

}  // namespace BattleCore
