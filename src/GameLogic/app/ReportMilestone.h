// Tells the platform's statistics that the player has come to a point which they ask about.
#pragma once

#include <string>

#include "GameBase/json/DJsonData.h"
#include "GameBase/services/DJson.h"
#include "GameBase/services/DQorLib.h"

namespace TzGame {

inline void ReportMilestone(const std::string& name) {
  DJsonData report;
  report.AddDictData("CustomDataType", name);
  DQorLib::DealMessage(SdkMessage::CustomEvent, DJson::Serialize(report).value_or(""));
}

}  // namespace TzGame
