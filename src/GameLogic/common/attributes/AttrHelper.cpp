/*
 * Looks up an attribute's row for its name and its kind, and writes values as whole numbers or
 * percentages. The choice between the two combines the add type of the impact with the row's own
 * flag, and the lists of gains are built on the same path. An attribute without a row yields no
 * display info, and so drops out of those lists.
 */
#include "GameLogic/common/attributes/AttrHelper.h"

#include "GameProto/ResDef/ActorAttrDataType.h"

#include <cmath>

#include "GameLogic/app/QorMath.h"
#include "GameLogic/config/AttrDataConfigMgr.h"
#include "GameProto/ResDef/ActorAttrAddType.h"
#include "QorProtoBase/Format.h"
#include "QorProtoBase/Text.h"

namespace TzGame::AttrHelper {
namespace {

const ResDef::AttrDataConfig* RowOfAttribute(int attrType) {
  return AttrDataConfigMgr::Instance().GetAttrDataConfigByAttrID(attrType);
}

}  // namespace

std::optional<AttrDisplayInfo> GetAttrDisplayInfo(int attrType, uint8_t addType, float value) {
  const ResDef::AttrDataConfig* row = RowOfAttribute(attrType);
  if (row == nullptr) return std::nullopt;
  return AttrDisplayInfo{row->AttrName, ValueText(value, ShowsAsPercent(attrType, addType))};
}

std::optional<AttrDisplayInfo> GetAttrDisplayInfo(const ResDef::ResAttrImpactData& impact) {
  return GetAttrDisplayInfo(impact.DataType, impact.AddType, impact.Value);
}

std::vector<std::string> GainsOf(std::span<const ResDef::ResAttrImpactData> impacts) {
  std::vector<std::string> gains;
  for (const ResDef::ResAttrImpactData& impact : impacts) {
    // Spare impacts are sorted out before the lookup, so they never ask for a row that does not
    // exist.
    const auto shown = IsSet(impact) ? GetAttrDisplayInfo(impact) : std::nullopt;
    if (shown) gains.push_back(shown->Gain());
  }
  return gains;
}

std::string GainText(std::span<const ResDef::ResAttrImpactData> impacts) {
  return Join(GainsOf(impacts), kBetweenGains);
}

std::string IconOf(int attrType) {
  using enum ResDef::ActorAttrDataType;
  // Related attributes share an icon, and an attribute that is not listed falls to the default, so
  // the result is never empty.
  switch (static_cast<ResDef::ActorAttrDataType>(attrType)) {
    case MaxHp: return "sk_heal";
    case Damage: return "it_sword";
    case CritAtkRatio:
    case CritAtkMulti: return "sk_burst";
    case DamageReduce:
    case DamageReduceRatio:
    case CollisionDamageReduce:
    case BulletDamageReduce: return "sk_shield";
    case MoveSpeed:
    case DodgeRatio: return "sk_speed";
    case AttackSpeed: return "sk_haste";
    case HurtThrough: return "sk_pierce";
    case HitRatio: return "sk_seek";
    case HurtAddRatio: return "sk_slash";
    case MaxMp: return "ic_zhenqi";
    default: return "ic_xiuwei";
  }
}

std::string NameOf(int attrType) {
  const ResDef::AttrDataConfig* row = RowOfAttribute(attrType);
  return row ? row->AttrName : std::string();
}

bool IsRate(int attrType) {
  const ResDef::AttrDataConfig* row = RowOfAttribute(attrType);
  return row != nullptr && row->IsShowPercent == 1;
}

bool ShowsAsPercent(int attrType, uint8_t addType) {
  // A relative change is a percentage whatever the attribute is; the row decides only for absolute
  // values.
  return ResDef::ActorAttrAddType::ABSOLUTE_VAL != addType || IsRate(attrType);
}

std::string ValueText(float value, bool isPercent) {
  return isPercent ? PercentText(value) : ToText(QorMath::FloorToInt(value));
}

float ToSixDecimals(float value) {
  // Rounds the hundredfold to four decimals, which makes six of the value itself: 0.2999999
  // becomes 29.99999, then 299999.9, is rounded to 300000 and comes back as 0.3. The factor 1e4 is
  // applied in double, since a float has only about seven digits.
  return static_cast<float>(std::round(static_cast<double>(value * 100) * 1e4) / 1e4) / 100;
}

}  // namespace TzGame::AttrHelper
