/*
 * Parses the build configuration into static values that the rest of the program reads, and joins
 * the two version numbers on request.
 */
#include "GameBase/BaseConfigInfo.h"

#include "GameBase/services/DJson.h"
#include "QorProtoBase/GameError.h"

namespace TzGame {
namespace {

LocalAreaType ParseArea(const std::string& name) {
  if (name.empty()) return LocalAreaType::CN;
  if (const auto area = ParseEnum<LocalAreaType>(name)) return *area;
  throw GameError("unknown local_area_name: " + name);
}

}  // namespace

bool BaseConfigInfo::Init(const std::string& platformName, std::string_view jsonText, std::string& errorInfo) {
  const DJsonDataPtr json = DJson::Deserialize(jsonText);
  // Nothing has been changed yet at this point, so the earlier values survive a text that does not
  // parse.
  if (!json) {
    errorInfo = "parse config json error";
    return false;
  }
  const auto text = [&](std::string_view key) { return json->GetStringDataByKey(key).value_or(""); };
  PlatformName = platformName.empty() ? text("channel") : platformName;
  VerCheckUrl = text("verurl");
  AppVer = text("version");
  CltStage = json->GetIntDataByKey("stage");
  CrashTraceAppID = text("crashtrace_appid");
  CrashTraceDebug = json->GetInt64DataByKey("crashtrace_debug") == 1;
  CrashTraceDisable = json->GetInt64DataByKey("disable_crashtrace") == 1;
  showFps = json->GetInt64DataByKey("hide_fps") == 0;
  obbVer = json->GetIntDataByKey("obb_ver");
  obbSize = json->GetIntDataByKey("obb_size");
  // Comes last because it may throw; by then all other values are set.
  LocalAreaType = ParseArea(text("local_area_name"));
  return true;
}

// "1.2" and "35" give "1.2.35"; without a resource version it stays "1.2".
std::string BaseConfigInfo::Version() { return AbVersion.empty() ? AppVer : AppVer + "." + AbVersion; }

}  // namespace TzGame
