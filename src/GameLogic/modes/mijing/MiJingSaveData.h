// When the secret realm was last looked into on this device.
#pragma once

#include "GameBase/json/DJsonData.h"
#include "GameLogic/app/save/ClientSaveData.h"

namespace TzGame {

class MiJingSaveData : public BaseClientData {
 public:
  static constexpr std::string_view kTypeName = "MiJingSaveData";

  int m_lastClickTime = 0;

 private:
  static constexpr const char* kTimeKey = "MiJing_LastClickTime";

  void Serialize(DJsonData& json) const override { json.AddDictData(kTimeKey, m_lastClickTime); }
  void Deserialize(const DJsonData& json) override { m_lastClickTime = json.GetIntDataByKey(kTimeKey); }
};

}  // namespace TzGame
