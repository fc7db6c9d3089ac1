/*
 * Passes an id on to the table of QiYuan or of QiHun and hands back a pointer to the row kept
 * there.
 */
#include "GameLogic/treasure/tianfu/TianFuConfigMgr.h"

#include "GameProto/ResDef/FiveElemRows.h"
#include "GameProto/Table.h"

namespace TzGame {

const ResDef::QiYuanConfig* TianFuConfigMgr::GetQiYuanConfig(uint32_t qiYuanId) const {
  return Table<ResDef::QiYuanConfig>().Get(qiYuanId);
}

const ResDef::QiHunConfig* TianFuConfigMgr::GetQiHunConfig(uint32_t qiHunId) const {
  return Table<ResDef::QiHunConfig>().Get(qiHunId);
}

}  // namespace TzGame
