// The last role on this device that has been in a sect, and so needs no red note on the window for joining one.
#pragma once

#include "GameBase/json/DJsonData.h"
#include "GameLogic/app/save/ClientSaveData.h"

namespace TzGame {

class GongfaSaveData : public BaseClientData {
 public:
  static constexpr std::string_view kTypeName = "GongfaSaveData";

  int64_t m_haveShowRedNoteRoleID = 0;

 private:
  static constexpr const char* kRoleKey = "Gongfa_m_haveShowRedNote";

  void Serialize(DJsonData& json) const override { json.AddDictData(kRoleKey, m_haveShowRedNoteRoleID); }
  void Deserialize(const DJsonData& json) override { m_haveShowRedNoteRoleID = json.GetInt64DataByKey(kRoleKey); }
};

}  // namespace TzGame
