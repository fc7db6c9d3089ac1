/*
 * Turns JSON text into DJsonData trees and back, with JsonValue doing both the reading and the
 * writing.
 */
#include "GameBase/json/JsonImp.h"

#include "QorProtoBase/Format.h"
#include "QorProtoBase/Json.h"

namespace TzGame {
namespace {

// Such characters can only stand inside strings, so the finished text is escaped as a whole.
std::string EscapeBeyondAscii(std::string_view json) {
  constexpr char16_t kLastPrintable = 126;
  std::string escaped;
  escaped.reserve(json.size());
  // Works on UTF-16 units, so a character above U+FFFF becomes two escapes, one for each
  // surrogate. Code 127 is escaped too.
  for (const char16_t unit : ToUtf16(json)) {
    if (unit <= kLastPrintable) {
      escaped += static_cast<char>(unit);
    } else {
      escaped += Format("\\u{0:x4}", static_cast<int>(unit));
    }
  }
  return escaped;
}

}  // namespace

DJsonDataPtr JsonImp::Deserialize(std::string_view json) {
  const std::optional<JsonValue> parsed = JsonValue::Parse(json);
  // A lone number, text or null is refused like malformed text, since a node can only hold an
  // array or object.
  if (!parsed || !(parsed->IsObject() || parsed->IsArray())) return nullptr;
  return std::make_shared<DJsonData>(*parsed);
}

OptionalText JsonImp::Serialize(const DJsonData& jsonData) {
  const JsonValue json = jsonData.GetJsonDataObject();
  if (json.IsNull()) return std::nullopt;
  return EscapeBeyondAscii(json.Dump());
}

}  // namespace TzGame
