/*
 * Remembers when a role last looked at an activity and compares that with the activity's opening
 * time. A new round opens later than the stored time, so it counts as unseen again without any
 * record being cleared.
 */
#include "GameLogic/common/activity/NewActivityRedSaveData.h"

#include "GameBase/json/DJsonData.h"
#include "GameLogic/app/TimeUtil.h"
#include "GameLogic/common/activity/ActivityDataMgr.h"
#include "GameLogic/role/CurrentRole.h"
#include "QorProtoBase/Format.h"

namespace TzGame {
namespace {

// Needs a current role, which both callers check first. The saved records are found by this exact
// form, so a change to it would make activities that were seen look new.
std::string SeenTimeKey(ResDef::ActivityType type) {
  return Format("{0}{1}{2}", DataCenterSys::Instance().GetUserLoginId(), CurrentRole()->roleid(),
                static_cast<int>(type));
}

}  // namespace

bool NewActivityRedSaveData::IsUnseen(ResDef::ActivityType type, GracePeriod grace) const {
  const ActivityDataMgr& activities = ActivityDataMgr::Instance();
  const net::CSActivityOpenEntry* activity = activities.GetActivityEntry(type);
  if (activity == nullptr && grace == GracePeriod::Counts) activity = activities.GetDelayActivityEntry(type);
  if (activity == nullptr || !CurrentRole()) return false;
  const auto seen = m_recordDic.find(SeenTimeKey(type));
  // Seen at 1000 and opened at 1500 is unseen; equal times count as seen.
  return seen == m_recordDic.end() || std::cmp_less(seen->second, activity->OpenTime);
}

void NewActivityRedSaveData::MarkSeen(ResDef::ActivityType type) {
  if (!CurrentRole()) return;
  m_recordDic[SeenTimeKey(type)] = TimeUtil::GetServerSeconds();
  Save();
}

void NewActivityRedSaveData::Serialize(DJsonData& json) const {
  for (const auto& [key, seconds] : m_recordDic) json.AddDictData(key, static_cast<uint32_t>(seconds));
}

void NewActivityRedSaveData::Deserialize(const DJsonData& json) {
  for (const std::string& key : json.GetDictKeyList()) m_recordDic[key] = json.GetIntDataByKey(key);
}

}  // namespace TzGame
