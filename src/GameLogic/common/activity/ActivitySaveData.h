// What one activity at a time remembers on this device. Who writes a value writes his type too; who reads checks it.
#pragma once

#include "GameLogic/app/save/ClientSaveData.h"
#include "GameProto/ResDef/ActivityType.h"

namespace TzGame {

class ActivitySaveData : public BaseClientData {
 public:
  static constexpr std::string_view kTypeName = "ActivitySaveData";

  int m_lastClickTime = 0;
  ResDef::ActivityType m_activityType = ResDef::ActivityType::ACTIVITY_TYPE_MAX;  // nobody
  int m_skipAnim = 0;

 private:
  void Serialize(DJsonData& json) const override;
  void Deserialize(const DJsonData& json) override;
};

}  // namespace TzGame
