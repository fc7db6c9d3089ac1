// When each role on this device last looked at an activity, for red points that come back with every round.
#pragma once

#include <map>
#include <string>

#include "GameLogic/app/save/ClientSaveData.h"
#include "GameProto/ResDef/ActivityType.h"

namespace TzGame {

// Whether an activity that has ended still counts during its grace period.
enum class GracePeriod { Ignored, Counts };

class NewActivityRedSaveData : public BaseClientData {
 public:
  static constexpr std::string_view kTypeName = "NewActivityRedSaveData";

  // The activity runs, and the current role has not looked at it since it opened.
  bool IsUnseen(ResDef::ActivityType type, GracePeriod grace = GracePeriod::Ignored) const;
  // Saves at once.
  void MarkSeen(ResDef::ActivityType type);

  // Server seconds, under uin, role id and activity type written one after the other.
  std::map<std::string, int> m_recordDic;

 private:
  void Serialize(DJsonData& json) const override;
  void Deserialize(const DJsonData& json) override;
};

}  // namespace TzGame
