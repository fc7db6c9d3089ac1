/*
 * Writes and reads the values of one activity under keys that end in its type, next to the type
 * itself.
 */
#include "GameLogic/common/activity/ActivitySaveData.h"

#include "GameBase/json/DJsonData.h"
#include "QorProtoBase/Format.h"

namespace TzGame {

void ActivitySaveData::Serialize(DJsonData& json) const {
  json.AddDictData(Format("last_click_time{0}", m_activityType), m_lastClickTime);
  json.AddDictData("activity_type", static_cast<int>(m_activityType));
  json.AddDictData(Format("skip_anim{0}", m_activityType), m_skipAnim);
}

void ActivitySaveData::Deserialize(const DJsonData& json) {
  const auto number = [&json](const std::string& key) { return json.ContainsKey(key) ? json.GetIntDataByKey(key) : 0; };
  // The type has to be read first, because the other two keys are built from it. A missing type
  // reads as 0, which is out of range, so m_activityType stays as it was; missing values become 0.
  const int type = number("activity_type");
  if (type >= 1 && type <= static_cast<int>(ResDef::ActivityType::ACTIVITY_TYPE_MAX)) {
    m_activityType = static_cast<ResDef::ActivityType>(type);
  }
  m_lastClickTime = number(Format("last_click_time{0}", m_activityType));
  m_skipAnim = number(Format("skip_anim{0}", m_activityType));
}

}  // namespace TzGame
