/*
 * Climbs from a level through its minor realm to the major one by table keys, and builds the
 * display name from the result.
 */
#include "GameLogic/cultivation/herostate/HeroStateConfigDataMgr.h"

#include "GameLogic/app/Tr.h"
#include "GameProto/Table.h"
#include "GameProto/texts/CommonTexts.h"

namespace TzGame::HeroStateConfigDataMgr {

std::optional<RealmRows> RowsOf(uint32_t level) {
  const auto* levelRow = Table<ResDef::JingJieLevelConfig>().Find(level);
  const auto* minor = levelRow ? Table<ResDef::JingJieMinorConfig>().Get(levelRow->Minor) : nullptr;
  const auto* major = minor ? Table<ResDef::JingJieMajorConfig>().Get(minor->Major) : nullptr;
  // A missing row makes each later lookup null, so this one check covers all three.
  if (major == nullptr) return std::nullopt;
  return RealmRows{levelRow, minor, major};
}

std::string RealmName(uint32_t level) {
  const std::optional<RealmRows> rows = RowsOf(level);
  // The minor realm takes no part in the name.
  return rows ? Tr(TextDefine::ID_LABEL_HEROSTATE_JINGJIE_NAME_TIP, rows->major->Name, rows->level->Name) : "";
}

}  // namespace TzGame::HeroStateConfigDataMgr
