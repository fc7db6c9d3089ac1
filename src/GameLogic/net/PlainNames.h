// What players write is plain text on one line, also when a server has let more through: it must not colour, hide or
// forge what a window says.
#pragma once

#include <string>

#include "GameProto/codec/RecordType.h"

namespace TzGame {

// On one line, and with markup that no label reads.
std::string PlainName(std::string_view name);

// Takes a message of that type as it has arrived. Its names become plain; signatures, chat and what fills a tip's
// places come onto one line, but keep their faces and links.
void MakeNamesPlain(const RecordType& type, void* message);

}  // namespace TzGame
