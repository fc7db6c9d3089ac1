// The tables of hero cards. A row that is missing is reported, and null.
#pragma once

#include <cstdint>
#include <vector>

#include "GameProto/ResDef/CardRows.h"
#include "GameProto/Table.h"
#include "QorProtoBase/Singleton.h"

namespace TzGame {

class CardConfigMgr : public Singleton<CardConfigMgr> {
 public:
  const ResDef::CardConfig* GetCardCfgById(uint32_t cardId) const { return Table<ResDef::CardConfig>().Get(cardId); }
  std::vector<const ResDef::CardYuanfenConfig*> GetYuanFenCfgListByChapterId(uint32_t chapterId) const {
    return Table<ResDef::CardYuanfenConfig>().Where(&ResDef::CardYuanfenConfig::ChapterID, chapterId);
  }
};

}  // namespace TzGame
