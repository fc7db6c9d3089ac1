#include "GameLogic/net/PlainNames.h"

#include <algorithm>
#include <string>
#include <string_view>
#include <unordered_map>

#include "GameProto/codec/FieldValues.h"
#include "QorProtoBase/Text.h"

namespace TzGame {
namespace {

// Names of goods and activities have other lengths, and may hold markup.
bool IsNameOfPlayer(const RecordField& field) {
  constexpr uint32_t kNameSize = 64;
  const std::string_view name = field.name;
  return field.kind == ValueKind::Text &&
         (name.ends_with("RoleName") || (name == "Name" && field.maxTextSize == kNameSize));
}

// Most messages hold none, and are not searched again.
bool HoldsNames(const RecordType& type) {
  static auto& known = *new std::unordered_map<const RecordType*, bool>;
  if (const auto found = known.find(&type); found != known.end()) return found->second;
  const bool holds = std::ranges::any_of(type.fields, [](const RecordField& field) {
    return field.record != nullptr ? HoldsNames(*field.record) : IsNameOfPlayer(field);
  });
  return known[&type] = holds;
}

void MakePlain(std::string& name) {
  if (Contains(name, "<")) name = ReplaceAll(name, "<", "＜");
}

void MakeElementsPlain(const RecordField& field, void* first, size_t count) {
  for (size_t i = 0; i < count; ++i) {
    void* element = Advance(first, i * ElementSize(field));
    field.record != nullptr ? MakeNamesPlain(*field.record, element) : MakePlain(*static_cast<std::string*>(element));
  }
}

void MakeFieldPlain(const RecordField& field, void* record) {
  void* value = Advance(record, field.offset);
  switch (field.form) {
    case FieldForm::FixedArray: return MakeElementsPlain(field, value, field.limit);
    case FieldForm::List:
      return MakeElementsPlain(field, const_cast<void*>(field.list->elements(value)), field.list->size(value));
    case FieldForm::Union:
      for (const RecordField& member : field.record->fields) {
        const bool isThere = member.limit == ControlValue(field, record);
        if (isThere && member.record != nullptr) MakeNamesPlain(*member.record, Advance(value, member.offset));
      }
      return;
    default: return MakeElementsPlain(field, value, 1);
  }
}

}  // namespace

void MakeNamesPlain(const RecordType& type, void* message) {
  if (!HoldsNames(type)) return;
  for (const RecordField& field : type.fields) {
    if (field.record != nullptr ? HoldsNames(*field.record) : IsNameOfPlayer(field)) MakeFieldPlain(field, message);
  }
}

}  // namespace TzGame
