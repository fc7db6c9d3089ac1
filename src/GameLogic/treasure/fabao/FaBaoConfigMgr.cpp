/*
 * Each look-up goes through a temporary Table, so the rows handed out must live outside it; two
 * take a key, the third returns the table's single row.
 */
#include "GameLogic/treasure/fabao/FaBaoConfigMgr.h"

#include "GameProto/ResDef/FaBaoRows.h"
#include "GameProto/Table.h"

namespace TzGame {

const ResDef::FaBaoBaseConfig* FaBaoConfigMgr::GetFaBaoBaseConfig(uint32_t faBaoType) const {
  return Table<ResDef::FaBaoBaseConfig>().Find(faBaoType);
}

const ResDef::FaBaoSpiritConfig* FaBaoConfigMgr::GetFaBaoHunLingConfig(int hunLingId) const {
  return Table<ResDef::FaBaoSpiritConfig>().Get(hunLingId);
}

const ResDef::FaBaoParamConfig& FaBaoConfigMgr::GetFaBaoParamConfig() const {
  return Table<ResDef::FaBaoParamConfig>().Only();
}

}  // namespace TzGame
