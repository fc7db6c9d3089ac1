/*
 * Moves records between memory and the device's preferences as JSON text, and builds the keys they
 * are stored under. A key joins a hash of the data path, the device's id, the record's type name
 * and, for a role's record, the role's id. GetSaveData() calls CopyLastSaved() before Init(), so
 * that a record saved under another prefix is already in place when Load() reads the key.
 */
#include "GameLogic/app/save/ClientSaveData.h"

#include "Engine/Host/Device.h"
#include "Engine/Io/Folders.h"
#include "Engine/Io/Preferences.h"
#include "GameBase/services/DJson.h"
#include "GameBase/util/DEngineUtil.h"
#include "GameLogic/app/DLogger.h"
#include "GameLogic/role/DataCenterSys.h"
#include "GameLogic/role/PlayerData.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/texts/LoginTexts.h"

namespace TzGame {
namespace {

std::string KeyOfInstallation() {
  const int place = DEngineUtil::GetHashCodeByString(Engine::Folders::Current().dataPath);
  return ToText(place) + Engine::Device::UniqueId();
}

}  // namespace

void BaseClientData::Init(std::string configName) {
  m_configName = std::move(configName);
  Load();
}

void BaseClientData::Load() {
  const std::string text = Engine::Preferences::GetString(m_configName);
  if (text.empty()) return;
  try {
    const DJsonDataPtr json = DJson::Deserialize(text);
    if (json == nullptr) throw GameError("no JSON");
    // A GameError thrown by the record itself also ends in the warning below, and does not reach
    // the caller of Init().
    Deserialize(*json);
  } catch (const GameError& error) {
    DLogger::Warning("save data {0} is unreadable: {1}", m_configName, error.what());
  }
}

void BaseClientData::Save() const {
  DJsonData json;
  Serialize(json);
  const OptionalText text = DJson::Serialize(json);
  if (IsNullOrEmpty(text)) return;

  Engine::Preferences::SetString(m_configName, *text);
  // The player hears of it once, until there is room again.
  static bool wasStored = true;
  const bool isStored = Engine::Preferences::Flush();
  // The exchange stores the new result and yields the previous one, so the tip appears only when
  // storing turns from working to failing. Results of true, false, false, true, false give two
  // tips. All records share the flag.
  if (std::exchange(wasStored, isStored) && !isStored) Tip(TextDefine::ID_TIPS_SETTINGS_NOT_SAVED);
}

std::string ClientSaveData::MakeKey(std::string_view typeName, SaveScope scope) {
  std::string key = KeyOfInstallation() + std::string(typeName);
  if (scope == SaveScope::Device) return key;

  const PlayerData* role = DataCenterSys::Instance().CurPlayerData();
  if (role == nullptr) throw GameError(Format("{0} needs a role that is logged in", typeName));
  return key + ToText(role->roleid());
}

void ClientSaveData::CopyLastSaved(const std::string& key) {
  // A record under the current key wins and is not overwritten by an older copy.
  if (Engine::Preferences::HasKey(key)) return;
  // Without the prefix, the type name and the role's id remain, such as "ActorSaveData42", and a
  // key made under another prefix ends the same way.
  const std::string lastSaved = Engine::Preferences::FindKeyEndingWith(key.substr(KeyOfInstallation().size()));
  if (!lastSaved.empty()) Engine::Preferences::SetString(key, Engine::Preferences::GetString(lastSaved));
}

}  // namespace TzGame
