/*
 * Walks a record's type description and builds matching JSON, going down into nested records. One
 * counter runs through the whole record and feeds every value, so neighbours differ. The variant
 * sets where the counter starts and which union members are taken, so the same type and variant
 * give the same JSON again.
 */
#include "Support/GameProto/SampleRecords.h"

#include <algorithm>

#include "QorProtoBase/Format.h"

namespace {

class SampleMaker {
 public:
  explicit SampleMaker(int variant) : m_variant(variant), m_counter(variant) {}

  JsonValue Record(const RecordType& type) {
    JsonValue record = JsonValue::Object();
    for (const RecordField& field : type.fields) {
      switch (field.form) {
        case FieldForm::FixedArray: record.Set(field.name, Elements(field, field.limit)); break;
        // Two elements show that a list keeps its order, unless its limit allows fewer.
        case FieldForm::List: record.Set(field.name, Elements(field, std::min(field.limit, 2u))); break;
        case FieldForm::Union: SetUnion(record, type, field); break;
        default: record.Set(field.name, Value(field));
      }
    }
    return record;
  }

 private:
  void SetUnion(JsonValue& record, const RecordType& type, const RecordField& field) {
    // Wraps around: with three members, variant 4 takes the one at index 1.
    const RecordField& member = field.record->fields[m_variant % field.record->fields.size()];
    for (const RecordField& selector : type.fields) {
      // The selector is a field of the outer record, found by its offset. It must name the member
      // that is written below, and a member's limit holds its selector value.
      if (selector.offset == field.controlOffset) record.Set(selector.name, member.limit);
    }
    record.Set(field.name, JsonValue::Object()).Set(member.name, Value(member));
  }

  JsonValue Elements(const RecordField& field, size_t count) {
    JsonValue array = JsonValue::Array();
    while (array.Size() < count) array.Append(Value(field));
    return array;
  }

  // Each number needs the full width of its type.
  JsonValue Value(const RecordField& field) {
    // Runs from 1 to 100 and then repeats; variant 0 begins with 2. The bound keeps the products
    // below in range: Int16 goes down to -30000, Int32 to -2000000100.
    const int64_t small = ++m_counter % 100 + 1;
    switch (field.kind) {
      case ValueKind::UInt8: return 128 + small;
      case ValueKind::Int16: return -300 * small;
      case ValueKind::UInt16: return 40'000 + small;
      case ValueKind::Int32: return -20'000'001 * small;
      case ValueKind::UInt32: return 4'000'000'000 + small;
      case ValueKind::Int64: return -(int64_t{1} << 60) - small;
      case ValueKind::UInt64: return (uint64_t{1} << 63) + small;
      case ValueKind::Float:
      // A quarter is exact in binary, so no rounding blurs a comparison.
      case ValueKind::Fixed: return JsonValue::Number(Format("-{0}.25", small));
      case ValueKind::Text: return Format("侠{0}", small);
      case ValueKind::Record: break;
    }
    return Record(*field.record);
  }

  int m_variant;
  int m_counter;
};

}  // namespace

JsonValue SampleJson(const RecordType& type, int variant) { return SampleMaker(variant).Record(type); }
