// The texts of the interface, looked up by id in the text table.
#pragma once

#include <cstdint>
#include <span>
#include <string>

#include "GameProto/TextId.h"
#include "QorProtoBase/Format.h"
#include "QorProtoBase/Singleton.h"

namespace net {
struct ProtoResult;
}

namespace TzGame {

class TextConfigMgr : public Singleton<TextConfigMgr> {
 public:
  // With colour tags reduced to their inner text; "id:" and the number when the table lacks it.
  std::string GetText(TextId id) const;

  // The same with its places filled. Another number of arguments than the table states is logged and fills none.
  template <class First, class... Rest>
  std::string GetText(TextId id, const First& first, const Rest&... rest) const {
    const FormatArg args[] = {FormatArg(first), FormatArg(rest)...};
    return GetTextWithArgs(id, args);
  }
  std::string GetTextWithArgs(TextId id, std::span<const FormatArg> args) const;

  // The message of a server's result, colour tags included; empty for success.
  std::string GetText(const net::ProtoResult& result) const;

  // For 0 to 99. Builds of other areas write digits.
  std::string NumberToChinese(int number) const;
  // Digit by digit, as a year is read.
  std::string NumToChineseLikeYear(int number) const;
  std::string OneNumToChinese(int digit) const;

  // Counts above 100,000 in ten-thousands.
  std::string GetThousandFormatStr(uint64_t count) const;
  // Counts above 1,000,000 in ten-thousands, above 1,000,000,000 in hundred-millions.
  std::string GetMillionFormatStr(uint64_t count) const;
};

}  // namespace TzGame
