/*
 * Builds a WorldDirectory from the service's JSON, or nothing at all. Parse checks that the list
 * of worlds is there, then Read fills a local directory with the worlds, the last visit, the roles
 * and the gray worlds. The readers let GameError through for bad values and Parse catches it, so a
 * half-read directory does not reach the caller.
 */
#include "GameLogic/login/WorldDirectory.h"

#include <algorithm>
#include <tuple>

#include "GameLogic/app/DLogger.h"
#include "GameLogic/login/ServiceReply.h"

namespace TzGame {
namespace {

using ServiceReply::Decimal;

// The opening time is read as 64 bits, since a value such as 3000000000 fits uint32_t but not a
// 32-bit int.
WorldInfo ReadWorld(const DJsonData& json) {
  return {.world_id = json.GetIntDataByKey("world_id"),
          .name = ServiceReply::Text(json, "world_name"),
          .host = ServiceReply::Text(json, "conn_ip"),
          .port = json.GetIntDataByKey("conn_port"),
          .state = WorldInfo::ParseState(ServiceReply::Text(json, "state")),
          .uin_open_time = static_cast<uint32_t>(json.GetInt64DataByKey("uin_open_time")),
          .enter_svr_notice = ServiceReply::Text(json, "enter_svr_notice")};
}

std::vector<WorldInfo> ReadWorlds(const DJsonData& list) {
  std::vector<WorldInfo> worlds;
  for (int index = 0; index < list.ArrayCount(); ++index) {
    if (const DJsonDataPtr entry = ServiceReply::ObjectAt(list, index)) {
      worlds.push_back(ReadWorld(*entry));
    } else {
      // An entry that is no object costs only itself; an object with a value of the wrong kind
      // throws and costs the whole directory.
      DLogger::Error("get serverlist[{0}] failed ", index);
    }
  }
  // False sorts before true, so the negations put running worlds first, and new ones first among
  // them: running 2, new running 9 and new stopped 1 become 9, 2, 1.
  std::ranges::stable_sort(worlds, {}, [](const WorldInfo& world) {
    return std::tuple(!world.Is(WorldInfo::kRunning), !world.Is(WorldInfo::kNew), world.world_id);
  });
  return worlds;
}

WorldDirectory::Roles ReadRoles(const DJsonData& list) {
  WorldDirectory::Roles roles;
  for (int index = 0; index < list.ArrayCount(); ++index) {
    const DJsonDataPtr entry = ServiceReply::ObjectAt(list, index);
    if (entry == nullptr) throw GameError("a role is no object");
    const AccoundLoginInfo role = {Decimal<int>(entry->GetStringDataByKey("world_id")),
                                   Decimal<int>(entry->GetStringDataByKey("level")),
                                   ServiceReply::Text(*entry, "role_name")};
    const auto known = roles.find(role.m_worldID);
    // Of several roles on one world the highest level stays, and the first among equals: levels
    // 12, 30, 25 leave 30. A role without a name is not stored.
    const bool isHighest = known == roles.end() || known->second.m_playerLevel < role.m_playerLevel;
    if (isHighest && !role.m_playerName.empty()) roles[role.m_worldID] = role;
  }
  return roles;
}

AssetVerInfo ParseVerInfo(const DJsonData& json) {
  AssetVerInfo version;
  version.m_name = ServiceReply::Text(json, "name");
  version.m_assetUrl = ServiceReply::Text(json, "asseturl");
  version.m_version = ServiceReply::Text(json, "version");
  version.m_updateType = static_cast<AssetUpdateType>(json.GetIntDataByKey("update"));

  const bool isProgram = version.m_updateType == AssetUpdateType::UPDATE_PROGRAME;
  // The fields below are read only for these update types and keep their defaults for others.
  if (isProgram || version.m_updateType == AssetUpdateType::UPDATE_ERROR) {
    version.m_err = ServiceReply::Text(json, "err");
  }
  if (isProgram) {
    version.m_progSize = json.GetIntDataByKey("prog_size");
    version.m_progUrl = ServiceReply::Text(json, "prog_url");
  }
  return version;
}

void ReadGrayWorlds(const DJsonData& root, WorldDirectory& directory) {
  if (const DJsonDataPtr ids = root.GetJsonDataByKey("gray_world")) {
    for (int index = 0; index < ids->ArrayCount(); ++index) {
      directory.grayWorldIds.push_back(ids->GetIntDataByIndex(index));
    }
  }
  if (const DJsonDataPtr update = root.GetJsonDataByKey("gray_update")) {
    directory.grayVersion = ParseVerInfo(*update);
    // The ban is read only beside a gray version; without one the default stays.
    directory.onlyGrayWorlds = root.GetIntDataByKey("ban_enter_other") == 1;
  }
}

// Throws GameError for a value of the wrong kind.
WorldDirectory Read(const DJsonData& root, const DJsonData& worldList, const WorldDirectory::Roles& earlierRoles) {
  WorldDirectory directory;
  directory.worlds = ReadWorlds(worldList);
  const DJsonDataPtr visited = root.GetJsonDataByKey("last_vist_worlds");
  // Only the first entry is read, and a text there that is not decimal fails the whole directory.
  if (visited && visited->ArrayCount() > 0) directory.lastVisitWorldId = Decimal<int>(visited->GetStringDataByIndex(0));
  const DJsonDataPtr roles = root.GetJsonDataByKey("role_world_ids");
  // A reply without a role list keeps the earlier roles, while an empty list clears them.
  directory.roles = roles ? ReadRoles(*roles) : earlierRoles;
  ReadGrayWorlds(root, directory);
  return directory;
}

}  // namespace

std::optional<WorldDirectory> WorldDirectory::Parse(const std::string& text, const DJsonData* json,
                                                    const Roles& earlierRoles) {
  if (json == nullptr) {
    DLogger::Error("Deserialize json [{0}] failed", text);
    return std::nullopt;
  }
  if (!json->ContainsKey("world_list")) {
    DLogger::Error("invalid dir json, cant find world_list");
    return std::nullopt;
  }
  const DJsonDataPtr worldList = ServiceReply::NodeOrNull(*json, "world_list");
  if (worldList == nullptr) {
    DLogger::Warning("parese world list failed");
    return std::nullopt;
  }
  try {
    return Read(*json, *worldList, earlierRoles);
  } catch (const GameError& error) {
    DLogger::Error("invalid dir json, {0}", error.what());
    return std::nullopt;
  }
}

}  // namespace TzGame
