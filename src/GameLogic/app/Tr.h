// A text of the interface by its id, with its places filled: Tr(TextDefine::ID_LABEL_LEVEL, 12).
#pragma once

#include "GameLogic/app/TextConfigMgr.h"
#include "GameProto/TextId.h"

namespace TzGame {

template <class... Args>
std::string Tr(TextId id, const Args&... args) {
  return TextConfigMgr::Instance().GetText(id, args...);
}

// A count as a player reads it: in ten-thousands above 100,000.
inline std::string ShortCount(uint64_t count) { return TextConfigMgr::Instance().GetThousandFormatStr(count); }

}  // namespace TzGame
