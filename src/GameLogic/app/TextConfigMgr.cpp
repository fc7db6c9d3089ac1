/*
 * Looks texts up by id in the text table and shapes them for display. A plain id has its colour
 * tags reduced, and GetTextWithArgs then fills that text if the argument count fits the row; a
 * server's result uses the row's content as it stands. FindText reports an id without a row and
 * returns null, and its callers put the id into a fallback text. The number methods use the same
 * lookups, because digits and unit words are rows too.
 */
#include "GameLogic/app/TextConfigMgr.h"

#include "GameBase/BaseConfigInfo.h"
#include "GameLogic/app/DLogger.h"
#include "GameProto/ResDef/TextConfig.h"
#include "GameProto/Table.h"
#include "GameProto/net/ProtoResult.h"
#include "GameProto/texts/CommonTexts.h"
#include "QorProtoBase/Missing.h"
#include "QorProtoBase/Text.h"

namespace TzGame {
namespace {

constexpr uint64_t kTenThousand = 10'000;
constexpr uint64_t kHundredMillion = 100'000'000;

// Replaces each "<cid=N>inner</cid>" whose inner text stays on one line by that text.
std::string ReduceColorTags(std::string_view text) {
  constexpr std::string_view kOpening = "<cid=";
  constexpr std::string_view kClosing = "</cid>";

  std::string reduced;
  for (size_t start = text.find(kOpening); start != text.npos; start = text.find(kOpening)) {
    const size_t bracket = text.find_first_not_of("0123456789", start + kOpening.size());
    const size_t closing = text.find(kClosing, bracket);
    // With no closing tag after this opening there is none for a later one either, so the rest is
    // kept unchanged. This also catches a text that ends within the digits, where bracket is npos.
    if (closing == text.npos) break;

    const std::string_view inner = text.substr(bracket + 1, closing - bracket - 1);
    if (text[bracket] == '>' && !Contains(inner, "\n")) {
      reduced.append(text.substr(0, start)).append(inner);
      text.remove_prefix(closing + kClosing.size());
    } else {
      // The tag is kept up to its bracket and the search goes on from there, so a later tag can
      // still be reduced.
      reduced.append(text.substr(0, bracket));
      text.remove_prefix(bracket);
    }
  }
  return reduced.append(text);
}

// A float has seven significant digits; what follows them is the noise of the arithmetic that made it.
std::vector<FormatArg> AsPlayersRead(std::span<const FormatArg> args) {
  std::vector<FormatArg> read(args.begin(), args.end());
  for (FormatArg& arg : read) {
    if (const float* number = std::get_if<float>(&arg.Get())) {
      // The detour through text drops the noise: 0.1f widened directly is 0.10000000149, while its
      // short text parses to 0.1.
      arg = ParseNumber<double>(GeneralText(*number)).value_or(*number);
    }
  }
  return read;
}

const ResDef::TextConfig* FindText(int id) {
  const auto* row = Table<ResDef::TextConfig>().Find(id);
  if (row == nullptr) ReportMissing(Missing::Text, ToText(id));
  return row;
}

}  // namespace

std::string TextConfigMgr::GetText(TextId id) const {
  const auto* row = FindText(id.value);
  return row != nullptr ? ReduceColorTags(row->Content) : Format("id:{0}", id.value);
}

std::string TextConfigMgr::GetTextWithArgs(TextId id, std::span<const FormatArg> args) const {
  // Tags are reduced before the places are filled, so a tag inside an argument stays as it is.
  // Without a row this is already the "id:" text, returned below.
  const std::string text = GetText(id);
  const auto* row = FindText(id.value);
  if (row == nullptr) return text;
  if (row->ArgNum == std::ssize(args)) return FormatList(text, AsPlayersRead(args));

  DLogger::Error("invalid string arg num, strId[{0}] config num[{1}] input num[{2}]", id.value, row->ArgNum,
                 args.size());
  return text;
}

std::string TextConfigMgr::GetText(const net::ProtoResult& result) const {
  if (result.Ret == 0) return {};
  const auto* row = FindText(result.Ret);
  if (row == nullptr) return Format("Error msg not in textConf, id:{0}", result.Ret);

  if (row->ArgNum != std::ssize(result.Params)) {
    DLogger::Error("invalid text [{0}] param count[{1}] server res param count[{2}]", result.Ret, row->ArgNum,
                   result.Params.size());
    return row->Content;
  }
  // Without parameters the formatter is skipped, and the content comes back exactly as the table
  // has it.
  if (result.Params.empty()) return row->Content;
  return FormatList(row->Content, std::vector<FormatArg>(result.Params.begin(), result.Params.end()));
}

std::string TextConfigMgr::NumberToChinese(int number) const {
  if (BaseConfigInfo::LocalAreaType != LocalAreaType::CN || number < 0) return ToText(number);
  if (number < 10) return OneNumToChinese(number);
  if (number >= 100) return OneNumToChinese(ToText(number).front() - '0');

  const int tens = number / 10;
  const int ones = number % 10;
  // A single ten has no digit before it: 12 is written as ten-two, 20 as two-ten and 35 as
  // three-ten-five.
  std::string text = tens > 1 ? OneNumToChinese(tens) : std::string();
  text += GetText(TextDefine::ID_LABEL_TEN);
  return ones > 0 ? text + OneNumToChinese(ones) : text;
}

std::string TextConfigMgr::NumToChineseLikeYear(int number) const {
  std::string text;
  // Digits come off the end and go in at the front, so 2024 reads 2-0-2-4. Zero and negative
  // numbers give an empty text.
  for (; number > 0; number /= 10) text.insert(0, OneNumToChinese(number % 10));
  return text;
}

// Relies on the digits' texts having consecutive ids that start at the one for zero.
std::string TextConfigMgr::OneNumToChinese(int digit) const { return GetText(TextDefine::ID_LABEL_ZERO.value + digit); }

std::string TextConfigMgr::GetThousandFormatStr(uint64_t count) const {
  // Exactly 100,000 is still written out. Above it the remainder is cut, not rounded: 129,999
  // gives 12.
  if (count <= 100'000) return ToText(count);
  return GetText(TextDefine::ID_LABEL_COMM_MONEY_WAN, count / kTenThousand);
}

std::string TextConfigMgr::GetMillionFormatStr(uint64_t count) const {
  if (count <= 1'000'000) return ToText(count);
  if (count <= 1'000'000'000) return GetText(TextDefine::ID_LABEL_COMM_MONEY_WAN, count / kTenThousand);
  // 1,250,000,000 gives 12, while 1,000,000,000 itself still takes the line above and gives
  // 100000.
  return GetText(TextDefine::ID_LABEL_COMM_MONEY_YI, count / kHundredMillion);
}

}  // namespace TzGame
