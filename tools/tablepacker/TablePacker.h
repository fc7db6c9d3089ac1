// Packs authored rows into the table files of the client and of the battle.
#pragma once

#include <map>
#include <string>
#include <vector>

#include "QorProtoBase/Text.h"

struct PackedTables {
  // Every table of the schema, under paths such as "Config/ResBin/GoodsConfig.bytes"; none if there is a mistake.
  std::map<std::string, Bytes> files;
  // Each names its file, row and field.
  std::vector<std::string> mistakes;
};

// `sources` holds the texts of content/tables by their paths in it: "fight/references.json", "fight/MonsterCfg.json"
// ...
PackedTables PackTables(const std::map<std::string, std::string>& sources);
