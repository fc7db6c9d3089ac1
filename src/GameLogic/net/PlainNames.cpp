/*
 * Walks a message by its field descriptions and rewrites in place the texts that players have
 * written. MakeNamesPlain calls itself for nested records, whether single, in arrays, in lists or
 * in unions. IsWritten keeps the walk out of branches without such text and remembers its answer
 * for each record type.
 */
#include "GameLogic/net/PlainNames.h"

#include <algorithm>
#include <string>
#include <string_view>
#include <unordered_map>

#include "GameBase/util/DStringUtil.h"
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

// A signature, a line of the chat, and the places of a tip, which may hold a name.
bool IsLineOfPlayer(const RecordField& field) {
  constexpr uint32_t kChatSize = 256;
  const std::string_view name = field.name;
  return field.kind == ValueKind::Text &&
         (name == "Sign" || name == "Params" || (name == "Text" && field.maxTextSize == kChatSize));
}

// Many messages hold nothing of the kind, and are not searched again.
bool IsWritten(const RecordField& field);
// The two overloads call each other down the tree of types. The answer is stored only after all
// members are searched, so a type must not contain itself. A union counts as written when one of
// its members is, whichever a message holds.
bool IsWritten(const RecordType& type) {
  static auto& known = *new std::unordered_map<const RecordType*, bool>;
  if (const auto found = known.find(&type); found != known.end()) return found->second;
  const bool isWritten = std::ranges::any_of(type.fields, [](const RecordField& field) { return IsWritten(field); });
  return known[&type] = isWritten;
}
bool IsWritten(const RecordField& field) {
  return field.record != nullptr ? IsWritten(*field.record) : IsNameOfPlayer(field) || IsLineOfPlayer(field);
}

void MakeElementsPlain(const RecordField& field, void* first, size_t count) {
  for (size_t i = 0; i < count; ++i) {
    void* element = Advance(first, i * ElementSize(field));
    if (field.record != nullptr) {
      MakeNamesPlain(*field.record, element);
    } else {
      // The cast holds because callers pass only fields that IsWritten accepts, and without a
      // record those are of kind Text.
      auto& text = *static_cast<std::string*>(element);
      text = IsNameOfPlayer(field) ? PlainName(text) : DStringUtil::OnOneLine(text);
    }
  }
}

void MakeFieldPlain(const RecordField& field, void* record) {
  void* value = Advance(record, field.offset);
  switch (field.form) {
    // A fixed array is walked to its full limit, a list only to its present size.
    case FieldForm::FixedArray: return MakeElementsPlain(field, value, field.limit);
    case FieldForm::List:
      return MakeElementsPlain(field, const_cast<void*>(field.list->elements(value)), field.list->size(value));
    case FieldForm::Union:
      for (const RecordField& member : field.record->fields) {
        // Here limit is no count but the control value that selects the member: one with limit 3
        // is present when the control value is 3. The others must not be touched, as the storage
        // does not hold them.
        const bool isThere = member.limit == ControlValue(field, record);
        if (isThere && member.record != nullptr) MakeNamesPlain(*member.record, Advance(value, member.offset));
      }
      return;
    default: return MakeElementsPlain(field, value, 1);
  }
}

}  // namespace

std::string PlainName(std::string_view name) {
  // Only the opening signs are exchanged for their full-width forms, which is enough to keep a tag
  // from starting: "<b>Ann" keeps its ">" but begins with a full-width sign.
  return ReplaceAll(ReplaceAll(DStringUtil::OnOneLine(name), "<", "＜"), "[", "［");
}

void MakeNamesPlain(const RecordType& type, void* message) {
  if (!IsWritten(type)) return;
  for (const RecordField& field : type.fields) {
    if (IsWritten(field)) MakeFieldPlain(field, message);
  }
}

}  // namespace TzGame
