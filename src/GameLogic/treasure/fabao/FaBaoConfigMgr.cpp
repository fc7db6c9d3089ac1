#include "GameLogic/treasure/fabao/FaBaoConfigMgr.h"

#include "GameProto/ResDef/FaBaoRows.h"
#include "GameProto/Table.h"
#include "QorProtoBase/Missing.h"

namespace TzGame {

const ResDef::FaBaoBaseConfig* FaBaoConfigMgr::GetFaBaoBaseConfig(uint32_t faBaoType) const {
  return Table<ResDef::FaBaoBaseConfig>().Find(faBaoType);
}

const ResDef::FaBaoSpiritConfig* FaBaoConfigMgr::GetFaBaoHunLingConfig(int hunLingId) const {
  return Table<ResDef::FaBaoSpiritConfig>().Get(hunLingId);
}

const ResDef::FaBaoParamConfig& FaBaoConfigMgr::GetFaBaoParamConfig() const {
  static constexpr ResDef::FaBaoParamConfig kNothing;
  const auto rows = Table<ResDef::FaBaoParamConfig>().All();
  if (!rows.empty()) return rows.front();
  ReportMissing(Missing::Row, "FaBaoParamConfig");
  return kNothing;
}

}  // namespace TzGame
