// What leaves the stand-in speaks the language of the build area: services write their words in Chinese, and the exits
// to the client pass them through here. tools/words.py puts the translations into the area's content; at home there
// are none.
#pragma once

#include <optional>
#include <string>

#include "GameProto/codec/AnyRecord.h"
#include "QorProtoBase/Json.h"

namespace StandIn {

// Finds whole words, and words with places such as "角色达到{0}级方可升级" with whatever fills them.
std::string Translated(const std::string& text);
// With each text in it translated.
JsonValue Translated(const JsonValue& json);
void TranslateTexts(AnyRecord& message);

// What the text becomes if it was made from the word, whose places may be filled.
std::optional<std::string> TranslatedFrom(std::string_view word, std::string_view translation, std::string_view text);

}  // namespace StandIn
