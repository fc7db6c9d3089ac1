/*
 * Reads and writes a role's attributes by enum value instead of by member. Both accessors ask
 * FieldOf for the field's description, step to its offset inside the record, and let the field's
 * kind decide whether the bytes there are a float or an int32.
 */
#include "GameProto/rules/RoleAttributes.h"

#include "GameProto/codec/FieldValues.h"
#include "GameProto/net/CSActorAttrData.h"

namespace net {

const RecordField* FieldOf(ResDef::ActorAttrDataType type) {
  using enum ResDef::ActorAttrDataType;
  const RecordType& record = CSActorAttrData::kType;
  switch (type) {
    // These four look up a name that differs from the enumerator's own; the default relies on both
    // being equal.
    case MaxHp: return record.FindField("MaxHP");
    case MaxMp: return record.FindField("MaxMP");
    case AddGetMoneyRatio: return record.FindField("AddGetoneyRatio");
    case ZhaoShiCD: return record.FindField("SkillCDSub");
    default: return record.FindField(EnumName(type));
  }
}

double AttributeOf(const CSActorAttrData& record, ResDef::ActorAttrDataType type) {
  const RecordField* field = FieldOf(type);
  if (field == nullptr) return 0;
  const void* value = Advance(&record, field->offset);
  return field->kind == ValueKind::Float ? *static_cast<const float*>(value) : *static_cast<const int32_t*>(value);
}

void SetAttribute(CSActorAttrData& record, ResDef::ActorAttrDataType type, int32_t whole, float fraction) {
  const RecordField* field = FieldOf(type);
  if (field == nullptr) return;
  void* value = Advance(&record, field->offset);
  if (field->kind == ValueKind::Float) {
    *static_cast<float*>(value) = fraction;
  } else {
    *static_cast<int32_t*>(value) = whole;
  }
}

}  // namespace net
