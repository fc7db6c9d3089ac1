// The names of players are plain text, also when a server has let markup into one: it must not colour or hide what a
// window says.
#pragma once

#include "GameProto/codec/RecordType.h"

namespace TzGame {

// Takes a message of that type as it has arrived, and makes the markup in its names unreadable for labels.
void MakeNamesPlain(const RecordType& type, void* message);

}  // namespace TzGame
