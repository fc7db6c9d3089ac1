// A short notice that floats above all windows: return Tip(TextDefine::ID_TIPS_HORSE_LV_LIMIT);
#pragma once

#include "GameLogic/app/Tr.h"

namespace TzGame {

void Tip(const std::string& text);
// Why the server refused.
void Tip(const net::ProtoResult& result);

template <class... Args>
void Tip(TextId id, const Args&... args) {
  Tip(Tr(id, args...));
}

}  // namespace TzGame
