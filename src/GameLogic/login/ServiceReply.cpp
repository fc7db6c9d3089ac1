/*
 * Turns the services' JSON into texts and child nodes, with a strict reader that lets GameError
 * through and lenient ones that catch it.
 */
#include "GameLogic/login/ServiceReply.h"

namespace TzGame::ServiceReply {

std::string Text(const DJsonData& json, std::string_view key) { return json.GetStringDataByKey(key).value_or(""); }

std::string TextOrEmpty(const DJsonData& json, std::string_view key) {
  try {
    return Text(json, key);
  } catch (const GameError&) {
    return "";
  }
}

DJsonDataPtr NodeOrNull(const DJsonData& json, std::string_view key) {
  try {
    return json.GetJsonDataByKey(key);
  } catch (const GameError&) {
    return nullptr;
  }
}

DJsonDataPtr ObjectAt(const DJsonData& list, int index) {
  try {
    const DJsonDataPtr node = list.GetJsonDataByIndex(index);
    // A node that can be read but fails IsTableType is refused too, so one null test covers both
    // cases.
    return node && node->IsTableType() ? node : nullptr;
  } catch (const GameError&) {
    return nullptr;
  }
}

}  // namespace TzGame::ServiceReply
