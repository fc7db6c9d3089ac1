// Where each attribute stands in the record that client and server exchange of a role.
#pragma once

#include "GameProto/ResDef/ActorAttrDataType.h"
#include "GameProto/codec/RecordType.h"

namespace net {

struct CSActorAttrData;

// Null for a type that has no field, such as one that only means several others.
const RecordField* FieldOf(ResDef::ActorAttrDataType type);

// 0 for a type that has no field.
double AttributeOf(const CSActorAttrData& record, ResDef::ActorAttrDataType type);

// A field takes whichever value is of its own kind.
void SetAttribute(CSActorAttrData& record, ResDef::ActorAttrDataType type, int32_t whole, float fraction);

}  // namespace net
