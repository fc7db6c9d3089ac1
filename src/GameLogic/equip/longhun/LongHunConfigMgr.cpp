/*
 * Answers look-ups in the dragon-soul tables. The single-row getters return what Find gives for
 * the key, while the two lists are built anew on each call by way of DistinctValuesOf, so a caller
 * that needs them often should keep the result.
 */
#include "GameLogic/equip/longhun/LongHunConfigMgr.h"

#include <algorithm>

#include "GameProto/ResDef/LongHunRows.h"
#include "GameProto/Table.h"
#include "QorProtoBase/Find.h"

namespace TzGame {
namespace {

// Lists each value once, in the order of first appearance: a column of 3, 1, 3, 2 gives 3, 1, 2.
template <class Row>
std::vector<uint32_t> DistinctValuesOf(uint32_t Row::* column) {
  std::vector<uint32_t> values;
  for (const Row& row : Table<Row>()) {
    AppendOnce(values, row.*column);
  }
  return values;
}

}  // namespace

const ResDef::LongHunEquipConfig* LongHunConfigMgr::GetLongHunEquipCfg(uint32_t itemId) const {
  return Table<ResDef::LongHunEquipConfig>().Find(itemId);
}

const ResDef::LongHunEquipBootyConfig* LongHunConfigMgr::GetLongHunEquipBootyCfg(uint32_t bootyId) const {
  return Table<ResDef::LongHunEquipBootyConfig>().Find(bootyId);
}

const ResDef::LongHunStoneConfig* LongHunConfigMgr::GetLongHunStoneCfg(uint32_t stoneId) const {
  return Table<ResDef::LongHunStoneConfig>().Find(stoneId);
}

std::vector<uint32_t> LongHunConfigMgr::GetSkillIDList() const {
  return DistinctValuesOf(&ResDef::LongHunSkillConfig::SkillID);
}

std::vector<LongHunConfigMgr::TaskChain> LongHunConfigMgr::GetTaskChains() const {
  using Task = ResDef::LongHunTaskConfig;
  std::vector<TaskChain> chains;
  // The chains follow the first appearance of their types in the table.
  for (const uint32_t type : DistinctValuesOf(&Task::TaskType))
    chains.push_back(Table<Task>().Where(&Task::TaskType, type));
  return chains;
}

}  // namespace TzGame
