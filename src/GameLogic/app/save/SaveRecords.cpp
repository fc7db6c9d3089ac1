/*
 * Converts the shared records to and from JSON for Save() and Load() of the base class. The role's
 * record runs through one table of keys and members, so writing and reading agree on the names.
 * The settings are a single string of numbers separated by commas.
 */
#include "GameLogic/app/save/SaveRecords.h"

#include "GameBase/json/DJsonData.h"
#include "QorProtoBase/Format.h"

namespace TzGame {
namespace {

// These strings are the stored keys: after a rename, the value saved under the old key is no
// longer found. A field without a row here is not saved.
constexpr std::pair<const char*, int ActorSaveData::*> kActorFields[] = {
    {"LastSelectChapterID", &ActorSaveData::LastSelectChapterID},
    {"LastSelectDifficult", &ActorSaveData::LastSelectDifficult},
    {"HavePassGuide", &ActorSaveData::HavePassGuide},
    {"IsNeedShowFirstCharge", &ActorSaveData::IsNeedShowFirstCharge},
    {"CurCustomBossID", &ActorSaveData::CurCustomBossID},
    {"LastClickXiaKeRoadTime", &ActorSaveData::LastClickXiaKeRoadTime},
    {"LastDailyAutoShowTime", &ActorSaveData::LastDailyAutoShowTime},
};

constexpr const char* kSettingsKey = "settingParams";

}  // namespace

void ActorSaveData::Serialize(DJsonData& json) const {
  for (const auto& [key, field] : kActorFields) json.AddDictData(key, this->*field);
}

// A missing key reads as 0, not as the field's default.
void ActorSaveData::Deserialize(const DJsonData& json) {
  for (const auto& [key, field] : kActorFields) this->*field = json.GetIntDataByKey(key);
}

void SystemSaveData::Serialize(DJsonData& json) const {
  std::vector<std::string> entries;
  for (const int entry : settingParams) entries.push_back(ToText(entry));
  // The position in the text is the Setting, so the order must hold. The defaults give
  // "1,1,1,50,50,1,0,0,0,0,0,0", where position 3 is kMusicVolume with 50.
  json.AddDictData(kSettingsKey, Join(entries, ","));
}

void SystemSaveData::Deserialize(const DJsonData& json) {
  const OptionalText text = json.GetStringDataByKey(kSettingsKey);
  if (IsNullOrEmpty(text)) return;

  // Parsed into a local list first, so that a bad piece throws before settingParams has changed.
  std::vector<int> entries;
  for (const std::string& piece : Split(*text, ',')) {
    const std::optional<int> entry = ParseNumber<int>(piece);
    if (!entry) throw GameError(Format("the setting \"{0}\" is not a number", piece));
    entries.push_back(*entry);
  }
  // A shorter text is filled up with zeros: with 10 stored entries, kHideSpiritEffects and
  // kHideGodEffects become 0. Extra entries of a longer text are kept.
  if (entries.size() < kSettingCount) entries.resize(kSettingCount);
  settingParams = std::move(entries);
}

}  // namespace TzGame
