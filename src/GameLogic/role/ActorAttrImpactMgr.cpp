/*
 * Collects attribute bonuses in one list, keyed by attribute and way of adding, and turns that
 * list into a fight score. All the adding methods end in MergeAttrImpact, which keeps each key
 * unique. CalculateAttr then folds percentages into absolute values, and GetFightScore rates the
 * list as it stands, so fold before rating if percentages should act on their absolute values.
 */
#include "GameLogic/role/ActorAttrImpactMgr.h"

#include <algorithm>
#include <cmath>

#include "GameLogic/config/AttrDataConfigMgr.h"
#include "GameProto/ResDef/AttrDataConfig.h"
#include "GameProto/ResDef/ResAttrImpactData.h"
#include "QorProtoBase/Numbers.h"

namespace TzGame {
namespace {

using ResDef::ActorAttrAddType;
using ResDef::ActorAttrDataType;

constexpr float kSmallestRowValue = 0.001f;

// How the attribute table lets an attribute count.
enum FightValType { kAddsToBase = 1, kAddsToPercentage = 2, kMultiplies = 3 };

}  // namespace

ActorAttrImpactData* ActorAttrImpactMgr::GetOneTypeData(ActorAttrDataType type) {
  for (ActorAttrImpactData& entry : m_listEffect) {
    if (entry.m_dataType == type) return &entry;
  }
  return nullptr;
}

void ActorAttrImpactMgr::AddAttrImpact(ActorAttrDataType dataType, ActorAttrAddType addType, float value) {
  if (dataType != ActorAttrDataType::None) MergeAttrImpact({dataType, addType, value});
}

void ActorAttrImpactMgr::AddAttrImpact(const ResDef::ResAttrImpactData& row, float ratio) {
  // Tests the table's own value before the ratio, so a small ratio never causes a row to be
  // skipped.
  if (std::abs(row.Value) < kSmallestRowValue) return;
  AddAttrImpact(static_cast<ActorAttrDataType>(row.DataType), static_cast<ActorAttrAddType>(row.AddType),
                row.Value * ratio);
}

void ActorAttrImpactMgr::AddAttrImpact(std::span<const ResDef::ResAttrImpactData> rows, float ratio) {
  for (const ResDef::ResAttrImpactData& row : rows) AddAttrImpact(row, ratio);
}

void ActorAttrImpactMgr::MergeAttrImpact(const ActorAttrImpactData& impact) {
  // At most one entry can match, so the search stops at the first; CalculateAttr relies on this.
  for (ActorAttrImpactData& entry : m_listEffect) {
    if (entry.m_dataType != impact.m_dataType || entry.m_addType != impact.m_addType) continue;
    entry.m_value += impact.m_value;
    return;
  }
  m_listEffect.push_back(impact);
}

void ActorAttrImpactMgr::Merge(const ActorAttrImpactMgr& other) {
  for (const ActorAttrImpactData& impact : other.m_listEffect) MergeAttrImpact(impact);
}

void ActorAttrImpactMgr::CalculateAttr() {
  std::vector<ActorAttrImpactData> folded;
  // Absolute values go first so that each percentage finds its entry whatever the order of
  // arrival. With 100 absolute, 0.1 summed and 0.2 multiplied, the entry becomes 110 and then 132.
  for (const ActorAttrAddType addType :
       {ActorAttrAddType::ABSOLUTE_VAL, ActorAttrAddType::SUM_PERCENT_VAL, ActorAttrAddType::MUL_PERCENT_VAL}) {
    for (const ActorAttrImpactData& impact : m_listEffect) {
      if (impact.m_addType != addType) continue;
      const auto absolute = std::find_if(folded.begin(), folded.end(), [&](const ActorAttrImpactData& entry) {
        return entry.m_dataType == impact.m_dataType && entry.m_addType == ActorAttrAddType::ABSOLUTE_VAL;
      });
      if (absolute == folded.end()) {
        folded.push_back(impact);
      } else {
        // Reached only by percentages, since an attribute has just one absolute entry.
        absolute->m_value *= impact.m_value + 1;
      }
    }
  }
  m_listEffect = std::move(folded);
}

uint32_t ActorAttrImpactMgr::GetFightScore() const {
  double base = 0;
  double percentage = 1;
  double product = 1;
  for (const ActorAttrImpactData& entry : m_listEffect) {
    const ResDef::AttrDataConfig* config = AttrDataConfigMgr::Instance().GetAttrDataConfigByAttrID(entry.m_dataType);
    if (config == nullptr) continue;
    const float weighted = entry.m_value * config->FightValWeight;
    // Weighted values 200 to the base, 0.1 to the percentage and 0.5 as a multiplier give 1.5 *
    // (1.1 * 200) = 330. Other types count for nothing.
    switch (config->FightValType) {
      case kAddsToBase: base += weighted; break;
      case kAddsToPercentage: percentage += weighted; break;
      case kMultiplies: product *= weighted + 1; break;
    }
  }
  return Saturate<uint32_t>(product * (percentage * base) + 0.5);
}

}  // namespace TzGame
