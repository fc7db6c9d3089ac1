// How long a role's name is, as the parameter RoleNameMaxLen limits it.
#pragma once

#include <string_view>

#include "QorProtoBase/Text.h"

namespace ResDef {

// ASCII counts 1, except the question mark; that and every other 16-bit character count 2.
inline int RoleNameLength(std::string_view name) {
  constexpr char16_t kLastAscii = 0x7F;
  int length = 0;
  for (const char16_t unit : ToUtf16(name)) length += unit <= kLastAscii && unit != u'?' ? 1 : 2;
  return length;
}

}  // namespace ResDef
