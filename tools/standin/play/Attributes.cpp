/*
 * Gathers bonuses per attribute in three parts, namely absolute, summed percentage and multiplied
 * factor, and combines them only when a value is read, so the order of adding doesn't matter.
 * Names that stand for several attributes are split up on the way in, so the sums hold only the
 * single ones. Bonuses for one move are kept apart and take no part in Value or FightValue. The
 * fight value and both records for the client are worked out from the sums at each call.
 */
#include "standin/play/Attributes.h"

#include <cmath>

#include "GameProto/ResDef/AttrDataConfig.h"
#include "GameProto/ResDef/ResFightValType.h"
#include "GameProto/Table.h"
#include "GameProto/rules/RoleAttributes.h"
#include "QorProtoBase/Numbers.h"

namespace StandIn {
namespace {

using namespace ResDef;

// Some attributes are only a short way to name several others.
std::vector<ActorAttrDataType> MeantBy(ActorAttrDataType type) {
  using enum ActorAttrDataType;
  // Value doesn't split these names, so asking it for FiveEleAtk gives 0 even after a bonus to it;
  // ask for MetalAtk and the others instead.
  switch (type) {
    case None: return {};
    case DamageReduce: return {CollisionDamageReduce, BulletDamageReduce};
    case DamageReduceRatio: return {CollisionDamageReduceRatio, BulletDamageReduceRatio};
    case FiveEleAtk: return {MetalAtk, WoodAtk, WaterAtk, FireAtk, EarthAtk};
    case FiveEleDef: return {MetalDef, WoodDef, WaterDef, FireDef, EarthDef};
    default: return {type};
  }
}

// Halves round away from zero, 2.5 to 3 and -2.5 to -3, and what doesn't fit is held at the type's
// limit.
int32_t WholeValue(float value) { return Saturate<int32_t>(std::round(value)); }

}  // namespace

// Two summed percentages of 0.1 give 1.2, two multiplying ones 1.1 * 1.1 = 1.21. Any other kind
// counts as absolute.
void Attributes::Add(ActorAttrDataType type, float value, ActorAttrAddType addType) {
  for (const ActorAttrDataType meant : MeantBy(type)) {
    Sum& sum = m_sums[meant];
    if (addType == ActorAttrAddType::SUM_PERCENT_VAL) {
      sum.percentage += value;
    } else if (addType == ActorAttrAddType::MUL_PERCENT_VAL) {
      sum.factor *= 1 + value;
    } else {
      sum.absolute += value;
    }
  }
}

void Attributes::Add(const ResAttrImpactData& bonus, float times) {
  // The value is scaled before it is added, so a multiplying bonus of 0.1 taken 2 times gives the
  // factor 1.2, not 1.21.
  Add(static_cast<ActorAttrDataType>(bonus.DataType), bonus.Value * times,
      static_cast<ActorAttrAddType>(bonus.AddType));
}

void Attributes::Add(std::span<const ResAttrImpactData> bonuses, float times) {
  for (const ResAttrImpactData& bonus : bonuses) Add(bonus, times);
}

void Attributes::Add(const ResZhaoShiAttrImpactData& bonus) {
  if (bonus.ZhaoShiID == 0) return Add(ResAttrImpactData{bonus.DataType, bonus.AddType, bonus.Value});
  // Only the value is summed here; the AddType is not kept, and names for several attributes are
  // not split up.
  m_ofMoves[{bonus.ZhaoShiID, bonus.DataType}] += bonus.Value;
}

void Attributes::Add(const Attributes& other) {
  for (const auto& [type, added] : other.m_sums) {
    Sum& sum = m_sums[type];
    // The same result as adding the other's bonuses one by one: the sums add up, and the factors
    // multiply.
    sum = {sum.absolute + added.absolute, sum.percentage + added.percentage, sum.factor * added.factor};
  }
  for (const auto& [key, value] : other.m_ofMoves) m_ofMoves[key] += value;
}

float Attributes::Value(ActorAttrDataType type) const {
  const auto found = m_sums.find(type);
  if (found == m_sums.end()) return 0;
  // With 100 absolute, percentages of 0.1 and 0.2 and a factor of 1.5 this is 100 * 1.3 * 1.5 =
  // 195. Without an absolute bonus it is 0, whatever the percentages.
  return found->second.absolute * (1 + found->second.percentage) * found->second.factor;
}

// A base of 200, cooperating additions of 0.1 and 0.2 and a separate one of 0.5 give 1.5 * 1.3 *
// 200 = 390. Attributes that never got a bonus, or have no row, add nothing.
uint32_t Attributes::FightValue() const {
  double base = 0;
  double percentage = 1;
  double product = 1;
  for (const auto& [type, sum] : m_sums) {
    const AttrDataConfig* row = Table<AttrDataConfig>().Get(type);
    if (row == nullptr) continue;
    const float weighted = (Value(type) - row->FightValCalcBase) * row->FightValWeight;
    switch (static_cast<ResFightValType>(row->FightValType)) {
      case ResFightValType::FIGHTVAL_TYPE_A_BASE: base += weighted; break;
      case ResFightValType::FIGHTVAL_TYPE_B_COOPERATE_ADDITION: percentage += weighted; break;
      case ResFightValType::FIGHTVAL_TYPE_C_SEPARATE_ADDITION: product *= 1 + weighted; break;
    }
  }
  return Saturate<uint32_t>(product * percentage * base + 0.5);
}

net::CSActorAttrData Attributes::AsRecord() const {
  net::CSActorAttrData record;
  for (const auto& [type, sum] : m_sums) {
    net::SetAttribute(record, type, WholeValue(Value(type)), Value(type));
  }
  // The list has a fixed limit in the record. Moves beyond it are left out, those with the highest
  // ids first, since the map is sorted by move.
  const size_t room = net::CSActorAttrData::kType.FindField("ZhaoShiAttrList")->limit;
  for (const auto& [key, value] : m_ofMoves) {
    if (record.ZhaoShiAttrList.size() < room) record.ZhaoShiAttrList.push_back({key.first, key.second, value});
  }
  return record;
}

// Also those that are 0, since the client keeps a value until it is told another.
net::CSActorAttrKvData Attributes::AsPairs() const {
  net::CSActorAttrKvData pairs;
  for (const AttrDataConfig& row : Table<AttrDataConfig>()) {
    const auto type = static_cast<ActorAttrDataType>(row.AttrID);
    const RecordField* field = net::FieldOf(type);
    if (field == nullptr) continue;
    // The kind of the attribute's field in the record decides which list carries it; whole numbers
    // are rounded.
    if (field->kind == ValueKind::Float) {
      pairs.AttrFloatItem.push_back({static_cast<uint16_t>(type), Value(type)});
    } else {
      pairs.AttrItem.push_back({static_cast<uint16_t>(type), WholeValue(Value(type))});
    }
  }
  return pairs;
}

}  // namespace StandIn
