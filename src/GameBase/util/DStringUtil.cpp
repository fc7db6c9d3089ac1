#include "GameBase/util/DStringUtil.h"

#include <algorithm>

#include "QorProtoBase/Text.h"

namespace TzGame::DStringUtil {

bool IsBlank(std::string_view text) {
  const auto isBlank = [](char16_t unit) {
    return unit <= u' ' || unit == u'\u00A0' || unit == u'\u3000' || (unit >= u'\u2000' && unit <= u'\u200F');
  };
  return std::ranges::all_of(ToUtf16(text), isBlank);
}

bool RemoveSurrogate(std::string& str) {
  std::u16string units = ToUtf16(str);
  const auto isSurrogate = [](char16_t unit) { return unit >= 0xD800 && unit <= 0xDFFF; };
  if (std::erase_if(units, isSurrogate) == 0) return false;
  str = ToUtf8(units);
  return true;
}

}  // namespace TzGame::DStringUtil
