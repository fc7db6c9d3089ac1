/*
 * Turns the id of a tunable number into its value. The overload chosen by the enumeration type
 * picks the table, ValueIn finds the row by its key, and ValueOf converts the value or reports the
 * missing row and yields 0. FuncIdDef searches by column instead and shares only the last step.
 */
#include "GameProto/Params.h"

#include "GameProto/ResDef/BianShenParamConfig.h"
#include "GameProto/ResDef/CustomBossParamConfig.h"
#include "GameProto/ResDef/FuncParamConfig.h"
#include "GameProto/ResDef/HellFuncParamConfig.h"
#include "GameProto/ResDef/LingQiParamConfig.h"
#include "GameProto/ResDef/MiJingParamConfig.h"
#include "GameProto/ResDef/PvpParamConfig.h"
#include "GameProto/ResDef/SpiritParamConfig.h"
#include "GameProto/ResDef/WuXingDungeonParamConfig.h"
#include "GameProto/ResDef/XianYuanParamConfig.h"
#include "GameProto/Table.h"
#include "QorProtoBase/Format.h"
#include "QorProtoBase/Missing.h"

using namespace ResDef;

namespace {

template <class Row>
float ValueOf(const Row* row, auto id) {
  // A float holds whole numbers exactly only up to 16777216; a larger one may be rounded here, and
  // IntParam starts from the rounded value.
  if (row != nullptr) return static_cast<float>(row->FuncVal);
  ReportMissing(Missing::Parameter, Format("{0} {1}", Row::kName, id));
  return 0;
}

template <class Row>
float ValueIn(auto id) {
  return ValueOf(Table<Row>().Find(id), id);
}

}  // namespace

float Param(BianShenFuncID id) { return ValueIn<BianShenParamConfig>(id); }
float Param(CustomBossFuncID id) { return ValueIn<CustomBossParamConfig>(id); }
// The battle reads this table too, and takes the last of several rows.
float Param(FuncIdDef id) {
  // Where also works when rows share an id, and keeps file order: of two rows with the values 1
  // and 2, the second counts and the result is 2. The check for an empty result must stay, as
  // back() needs at least one element.
  const std::vector<const FuncParamConfig*> rows = Table<FuncParamConfig>().Where(&FuncParamConfig::FuncID, id);
  return ValueOf(rows.empty() ? nullptr : rows.back(), id);
}
float Param(HellFuncIdDef id) { return ValueIn<HellFuncParamConfig>(id); }
float Param(LingQiFuncParam id) { return ValueIn<LingQiParamConfig>(id); }
float Param(MiJingFuncID id) { return ValueIn<MiJingParamConfig>(id); }
float Param(PvpFuncID id) { return ValueIn<PvpParamConfig>(id); }
float Param(SpiritFuncID id) { return ValueIn<SpiritParamConfig>(id); }
float Param(WuXingDungeonFuncID id) { return ValueIn<WuXingDungeonParamConfig>(id); }
float Param(XianYuanParam id) { return ValueIn<XianYuanParamConfig>(id); }
