/*
 * Gathers the parameters of a skill preview and starts it. The scene fills them through
 * ListFields, and OnStart then lays EditorRun::settings over them under the same field names
 * before the preview receives them.
 */
#include "startup/SkillPreviewBehaviour.h"

#include "Engine/Scene/Fields.h"
#include "GameLogic/app/DLogger.h"
#include "QorProtoBase/BLogger.h"
#include "startup/EditorRun.h"

namespace TzGame {

void SkillPreviewBehaviour::ListFields(Engine::Fields& fields) {
  fields("monster", m_runParam.casterResID);
  fields("body", m_runParam.bodyType);
  fields("weapon", m_runParam.weaponId);
  fields("display", m_runParam.skillDispId);
  fields("next", m_runParam.m_nextSkillId);
}

void SkillPreviewBehaviour::OnStart() {
  // The game keeps errors out of its log; a designer needs them.
  constexpr uint32_t kWithErrors = DLogger::kQuietLevel | static_cast<uint32_t>(DLogLevel::Error);
  DLogger::SetLevel(kWithErrors);
  BLogger::SetLevel(kWithErrors);

  for (const std::string& setting : Split(EditorRun::settings, ',')) {
    const std::vector<std::string> nameAndValue = Split(setting, '=');
    // Empty settings split into one empty piece, which is skipped. "body=2" sets a field; "body"
    // or "a=b=c" is reported, and the remaining settings still apply.
    if (setting.empty() || (nameAndValue.size() == 2 && SetField(nameAndValue[0], nameAndValue[1]))) continue;
    BLogger::Error("the skill editor can't set \"{0}\": it has the numbers monster, body, weapon, display and next",
                   setting);
  }
  m_preview.Start(m_runParam);
}

}  // namespace TzGame
