// One reply of the directory service: the worlds, the account's roles on them, and the worlds with a version of their
// own.
#pragma once

#include <map>
#include <optional>
#include <string>
#include <vector>

#include "GameBase/AssetVerInfo.h"
#include "GameLogic/login/WorldInfo.h"

namespace TzGame {

class DJsonData;

// The account's highest role on one world.
struct AccoundLoginInfo {
  int m_worldID = 0;
  int m_playerLevel = 0;
  std::string m_playerName;
};

struct WorldDirectory {
  static constexpr int kNoWorld = -1;
  using Roles = std::map<int, AccoundLoginInfo>;

  // None, with a line in the log, for a reply that can't be used. One that lists no roles keeps `earlierRoles`.
  static std::optional<WorldDirectory> Parse(const std::string& text, const DJsonData* json, const Roles& earlierRoles);

  std::vector<WorldInfo> worlds;  // the running ones first, of those the new ones, then by id
  Roles roles;                    // by world id
  int lastVisitWorldId = kNoWorld;
  std::vector<int> grayWorldIds;
  AssetVerInfo grayVersion;
  bool onlyGrayWorlds = false;  // this client may enter no others
};

}  // namespace TzGame
