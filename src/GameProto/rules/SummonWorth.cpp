/*
 * Answers table questions about a summoned beast and gathers its attributes by source. Forms and
 * skills are listed from one row each, at level 0 and level 1, while the beast's entry tells which
 * level it has reached. OfForms and OfMaster share one walk over the awakened forms and differ in
 * the column they read; OfMaster then turns its shares into absolute values.
 */
#include "GameProto/rules/SummonWorth.h"

#include <algorithm>

#include "GameProto/ResDef/ActorAttrAddType.h"
#include "GameProto/ResDef/SummonRows.h"
#include "GameProto/Table.h"
#include "GameProto/net/CSSummonEntry.h"
#include "QorProtoBase/Find.h"

namespace ResDef::SummonWorth {
namespace {

using enum ActorAttrAddType;

// The upper end is exclusive, so a value equal to one row's MaxFightVal belongs to the row that
// starts there.
const StoveCollectConfig* BracketOf(uint32_t fightValue) {
  for (const StoveCollectConfig& row : Table<StoveCollectConfig>()) {
    if (row.MinFightVal <= fightValue && fightValue < row.MaxFightVal) return &row;
  }
  return nullptr;
}

// Only a DataType of 0 marks an unused place; a zero or negative value is kept.
void AddSetOnes(std::span<const ResAttrImpactData> row, Attributes& attributes) {
  std::ranges::copy_if(row, std::back_inserter(attributes),
                       [](const ResAttrImpactData& attribute) { return attribute.DataType != 0; });
}

// The level 0 rows only name the forms. For each one the beast's own level picks the row that
// counts, and a form still at level 0 adds nothing.
template <class Column>
Attributes OfAwakenedForms(const net::CSSummonEntry& summon, Column column) {
  Attributes attributes;
  for (const SummonAwakeConfig* form : FormsOf(summon.SummonID)) {
    const uint32_t level = AwakeLevelOf(summon, form->SummonAwakeType);
    const auto* row = level ? Table<SummonAwakeConfig>().Get(summon.SummonID, form->SummonAwakeType, level) : nullptr;
    if (row != nullptr) AddSetOnes(row->*column, attributes);
  }
  return attributes;
}

}  // namespace

std::vector<const SummonAwakeConfig*> FormsOf(uint32_t summonId) {
  auto forms = Table<SummonAwakeConfig>().Where(&SummonAwakeConfig::SummonID, summonId);
  // Keeps one row per form, since the rows of higher levels repeat the same SummonAwakeType.
  std::erase_if(forms, [](const SummonAwakeConfig* row) { return row->Level != 0; });
  return forms;
}

std::vector<const SummonSkillConfig*> SkillsOf(uint32_t summonId) {
  auto skills = Table<SummonSkillConfig>().Where(&SummonSkillConfig::SummonID, summonId);
  std::erase_if(skills, [](const SummonSkillConfig* row) { return row->SkillLv != 1; });
  return skills;
}

uint32_t AwakeLevelOf(const net::CSSummonEntry& summon, uint32_t awakeType) {
  const auto* form = FindIn(summon.AwakeList, &net::CSSummonAwakeEntry::AwakeType, awakeType);
  return form == nullptr ? 0 : form->Level;
}

uint32_t SkillLevelOf(const net::CSSummonEntry& summon, uint32_t skillType) {
  const auto* skill = FindIn(summon.SkillList, &net::CSSummonSkillEntry::SkillType, skillType);
  return skill == nullptr ? 0 : skill->Level;
}

const StoveCollectConfig* CollectionFor(uint32_t fightValue) { return BracketOf(fightValue); }

const StoveCollectConfig* NextCollectionAfter(uint32_t fightValue) {
  const StoveCollectConfig* bracket = BracketOf(fightValue);
  // Takes the neighbour in table order, so the rows must be stored by rising fight value. The last
  // bracket has no successor, and a value outside all brackets gives null too.
  return bracket == nullptr || bracket + 1 == Table<StoveCollectConfig>().end() ? nullptr : bracket + 1;
}

Attributes OfLevel(const net::CSSummonEntry& summon) {
  Attributes attributes;
  const auto* level = Table<SummonLevelConfig>().Get(summon.SummonID, summon.Level);
  if (level != nullptr) AddSetOnes(level->SummonAttrList, attributes);
  return attributes;
}

Attributes OfForms(const net::CSSummonEntry& summon) {
  return OfAwakenedForms(summon, &SummonAwakeConfig::SummonAttrList);
}

Attributes OfMaster(const net::CSSummonEntry& summon, const MasterAttribute& master) {
  Attributes shares = OfAwakenedForms(summon, &SummonAwakeConfig::InheritAttrList);
  // Every entry is treated as a share, whatever AddType the table gives it: 0.2 of a master's 1000
  // becomes an absolute 200.
  for (ResAttrImpactData& share : shares) {
    const std::optional<float> whole = master(static_cast<ActorAttrDataType>(share.DataType));
    share.AddType = static_cast<uint8_t>(whole ? ABSOLUTE_VAL : INVAL_VAL);
    share.Value *= whole.value_or(1);
  }
  return shares;
}

Attributes OfStove(uint32_t stoveLevel) {
  Attributes attributes;
  const auto* stove = Table<SummonStoveConfig>().Find(stoveLevel);
  if (stove != nullptr) AddSetOnes(stove->StoveAttrList, attributes);
  return attributes;
}

}  // namespace ResDef::SummonWorth
