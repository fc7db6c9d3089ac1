/*
 * Turns a record in memory into JSON by walking its field descriptions, so no record type needs
 * code of its own here. RecordToJson handles each field by its form, ElementToJson goes back into
 * RecordToJson for a nested record, and the recursion ends at plain values. Values are reached by
 * byte offset, so the pointer and the RecordType passed in must belong together.
 */
#include "GameProto/codec/FieldValues.h"
#include "GameProto/codec/RecordJson.h"

namespace {

using BattleCore::FP;

// The shortest decimal that FP::Parse turns back into the same number. Parse truncates, so the last digit is rounded
// up.
JsonValue ValueToJson(FP value) {
  constexpr uint64_t kFractionMask = (uint64_t{1} << FP::kFractionBits) - 1;
  const auto raw = static_cast<uint64_t>(value.RawValue());
  // Negating as unsigned also gives the right magnitude for the lowest raw value, which has no
  // positive counterpart in the signed type.
  const uint64_t magnitude = value.RawValue() < 0 ? 0 - raw : raw;
  std::string digits = (value.RawValue() < 0 ? "-" : "") + std::to_string(magnitude >> FP::kFractionBits) + ".";

  // Each round multiplies the fraction by ten and takes what rises above the fraction bits as the
  // next digit: one half gives 5 with nothing left, so 0.5, and a whole 3 ends as 3.0. Each factor
  // of ten brings a factor of two, so the loop ends after at most kFractionBits digits.
  for (uint64_t rest = magnitude & kFractionMask;;) {
    rest *= 10;
    const auto digit = static_cast<char>('0' + (rest >> FP::kFractionBits));
    rest &= kFractionMask;
    if (rest == 0) return JsonValue::Number(digits + digit);
    const std::string roundedUp = digits + static_cast<char>(digit + 1);
    // A 9 can't be raised without a carry, so it stays and the next round tries again.
    if (digit < '9' && FP::Parse(roundedUp) == value) return JsonValue::Number(roundedUp);
    digits += digit;
  }
}

JsonValue ValueToJson(const auto& value) { return JsonValue(value); }

JsonValue ElementToJson(const RecordField& field, const void* element) {
  if (field.record) return RecordToJson(*field.record, element);
  return VisitValueType(
      field.kind, [&]<typename T>(std::type_identity<T>) { return ValueToJson(*static_cast<const T*>(element)); });
}

JsonValue ElementsToJson(const RecordField& field, const void* first, size_t count) {
  JsonValue array = JsonValue::Array();
  for (size_t i = 0; i < count; ++i) array.Append(ElementToJson(field, Advance(first, i * ElementSize(field))));
  return array;
}

JsonValue UnionToJson(const RecordType& type, const void* members, int64_t selector) {
  JsonValue object = JsonValue::Object();
  for (const RecordField& member : type.fields) {
    // A selector that matches no member leaves the object empty.
    if (member.limit == selector) object.Set(member.name, ElementToJson(member, Advance(members, member.offset)));
  }
  return object;
}

JsonValue FieldToJson(const RecordField& field, const void* record) {
  const void* value = Advance(record, field.offset);
  switch (field.form) {
    case FieldForm::FixedArray: return ElementsToJson(field, value, field.limit);
    case FieldForm::List: return ElementsToJson(field, field.list->elements(value), field.list->size(value));
    case FieldForm::Union: return UnionToJson(*field.record, value, ControlValue(field, record));
    default: return ElementToJson(field, value);
  }
}

}  // namespace

JsonValue RecordToJson(const RecordType& type, const void* record) {
  JsonValue object = JsonValue::Object();
  for (const RecordField& field : type.fields) {
    const bool isAbsent = field.form == FieldForm::Optional && ControlValue(field, record) == 0;
    if (!isAbsent) object.Set(field.name, FieldToJson(field, record));
  }
  return object;
}
