#include "GameBase/util/DStringUtil.h"

#include "QorProtoBase/Text.h"

namespace TzGame::DStringUtil {

bool RemoveSurrogate(std::string& str) {
  std::u16string units = ToUtf16(str);
  const auto isSurrogate = [](char16_t unit) { return unit >= 0xD800 && unit <= 0xDFFF; };
  if (std::erase_if(units, isSurrogate) == 0) return false;
  str = ToUtf8(units);
  return true;
}

}  // namespace TzGame::DStringUtil
