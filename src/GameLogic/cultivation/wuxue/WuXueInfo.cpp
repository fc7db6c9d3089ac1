/*
 * Joins the stored state of one art, its id, level and learnt flag, with its table rows. The rows
 * are looked up at each call and not kept, so Learn changes what LevelRow, NextLevelRow and
 * NextCost give at once. Base and LevelRow fall back to static blanks, which lets callers use the
 * references without a null test.
 */
#include "GameLogic/cultivation/wuxue/WuXueInfo.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/role/Cost.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameProto/ResDef/WuXueActiveType.h"
#include "GameProto/ResDef/WuXueAttrType.h"
#include "GameProto/ResDef/WuXueLevelUpType.h"
#include "GameProto/Table.h"
#include "GameProto/texts/CommonTexts.h"

namespace TzGame {

void WuXueInfo::Learn(uint32_t level) {
  m_level = level;
  m_isActive = true;
}

const ResDef::WuXueBaseConfig& WuXueInfo::Base() const {
  static const ResDef::WuXueBaseConfig kBlank = {
      .WuXueType = static_cast<uint8_t>(ResDef::WuXueConfigType::GongFa),
      .ActiveType = static_cast<uint8_t>(ResDef::WuXueActiveType::MenPaiActive),
      .AttrType = static_cast<uint8_t>(ResDef::WuXueAttrType::WuXueAttrType_Lan)};
  const auto* row = Table<ResDef::WuXueBaseConfig>().Get(m_id);
  return row ? *row : kBlank;
}

const ResDef::WuXueLevelUpConfig& WuXueInfo::LevelRow() const {
  static const ResDef::WuXueLevelUpConfig kBlank = {.LevelUpType =
                                                        static_cast<uint8_t>(ResDef::WuXueLevelUpType::ItemLevelUp)};
  const auto* row = Table<ResDef::WuXueLevelUpConfig>().Find(m_id, m_level);
  return row ? *row : kBlank;
}

const ResDef::WuXueLevelUpConfig* WuXueInfo::NextLevelRow() const {
  // Null means that the top level is reached; IsMaxLevel and NeedRoleLevel both rest on this.
  return Table<ResDef::WuXueLevelUpConfig>().Find(LevelRow().ID, LevelRow().Level + 1);
}

bool WuXueInfo::IsMove() const {
  return Type() == ResDef::WuXueConfigType::ZhaoShi || Type() == ResDef::WuXueConfigType::DianCang;
}

std::vector<uint32_t> WuXueInfo::CollectSkillList() const {
  std::vector<uint32_t> ids;
  for (const int32_t id : Base().CollectWuXue) {
    // Places with zero or a negative number are skipped, which also keeps the cast from turning a
    // negative into a huge id: {101, 102, 0} gives {101, 102}.
    if (id > 0) ids.push_back(static_cast<uint32_t>(id));
  }
  return ids;
}

std::string WuXueInfo::NameWithLevel() const {
  return Base().Name + " " + Tr(TextDefine::ID_LABEL_WUXUE_LEVEL, m_level);
}

bool WuXueInfo::IsRoleTooLow() const {
  // Without a current role the level counts as 1. cmp_less compares by true value, so the -1 of
  // the top level stays below any role level, where a plain unsigned comparison could read it as
  // 4294967295. If 30 is needed, level 29 is too low and 30 is not.
  return std::cmp_less(CurrentRole() ? CurrentRole()->Level() : 1, NeedRoleLevel());
}

// The cost of going from level 3 to 4 stands in the row of level 3. An unlearnt art takes its cost
// from the base row instead. Any LevelUpType other than ItemLevelUp is paid in gold.
Cost WuXueInfo::NextCost() const {
  if (!m_isActive) return Cost::Item(Base().ActiveCostItemID, Base().ActiveCostItemNum);
  const ResDef::WuXueLevelUpConfig& level = LevelRow();
  if (level.LevelUpType == ResDef::WuXueLevelUpType::ItemLevelUp)
    return Cost::Item(level.CostItemID, level.CostItemNum);
  return Cost::Money(ResDef::CurrencyType::CURRENCY_GOLD, level.CostGoldNum);
}

}  // namespace TzGame
