// What leaves the stand-in speaks the language of the build area: services write their words in Chinese, and the exits
// to the client pass them through here. tools/words.py puts the translations into the area's content; at home there
// are none.
#pragma once

#include <string>

#include "GameProto/codec/AnyRecord.h"
#include "QorProtoBase/Json.h"

namespace StandIn {

// Finds whole words, and words with places such as "角色达到{0}级方可升级" with whatever fills them.
std::string Translated(const std::string& text);
// With each text in it translated.
JsonValue Translated(const JsonValue& json);
void TranslateTexts(AnyRecord& message);

}  // namespace StandIn
