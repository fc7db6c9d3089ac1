/*
 * Loads and parses the settings file anew on each call, so a caller that needs a text often should
 * keep it.
 */
#include "GameLogic/app/BuildSettings.h"

#include "GameBase/services/DJson.h"
#include "GameBase/services/DResources.h"

namespace TzGame {

std::string BuildSettings::Text(std::string_view name) {
  const DJsonDataPtr settings = DJson::Deserialize(DResources::LoadTextResource("Config/BuildSettings").value_or(""));
  return settings ? settings->GetStringDataByKey(name).value_or("") : "";
}

}  // namespace TzGame
