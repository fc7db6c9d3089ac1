// How fixed-point numbers come from floats and texts, and go back into texts.
#include <algorithm>
#include <charconv>
#include <cmath>
#include <cstdio>

#include "QorFixLib/FP.h"

namespace BattleCore {
namespace {

// A number without its sign: its digits, of which the first `wholeDigits` stand before the point.
struct Decimal {
  std::string digits;
  int wholeDigits = 0;

  // Places outside of the digits hold zeros.
  uint64_t DigitAt(int place) const { return place >= 0 && place < std::ssize(digits) ? digits[place] - '0' : 0; }
};

// Removes a leading sign and tells whether it was a minus.
bool TakeSign(std::string_view& text) {
  const bool negative = text.starts_with('-');
  if (negative || text.starts_with('+')) text.remove_prefix(1);
  return negative;
}

bool IsAllDigits(std::string_view text) {
  return !text.empty() && std::all_of(text.begin(), text.end(), [](char c) { return c >= '0' && c <= '9'; });
}

std::optional<int> ParseExponent(std::string_view text) {
  constexpr size_t kMaxDigits = 3;
  const bool negative = TakeSign(text);
  if (!IsAllDigits(text) || text.size() > kMaxDigits) return std::nullopt;
  int exponent = 0;
  std::from_chars(text.data(), text.data() + text.size(), exponent);
  return negative ? -exponent : exponent;
}

std::optional<Decimal> ParseDecimal(std::string_view text) {
  std::optional<int> exponent = 0;
  if (const size_t mark = text.find_first_of("eE"); mark != std::string_view::npos) {
    exponent = ParseExponent(text.substr(mark + 1));
    text = text.substr(0, mark);
  }
  const size_t point = std::min(text.find('.'), text.size());
  std::string digits(text);
  digits.erase(point, 1);
  if (!exponent || !IsAllDigits(digits)) return std::nullopt;
  return Decimal{std::move(digits), static_cast<int>(point) + *exponent};
}

}  // namespace

std::optional<FP> FP::Parse(std::string_view decimalText) {
  const bool negative = TakeSign(decimalText);
  const std::optional<Decimal> decimal = ParseDecimal(decimalText);
  if (!decimal) return std::nullopt;

  uint64_t whole = 0;
  for (int place = 0; place < decimal->wholeDigits; ++place) {
    whole = whole * 10 + decimal->DigitAt(place);
    if (whole > INT32_MAX) return std::nullopt;
  }
  // From the last digit to the first, truncating each step is the same as truncating once at the end.
  uint64_t fraction = 0;
  for (int place = static_cast<int>(decimal->digits.size()) - 1; place >= decimal->wholeDigits; --place) {
    fraction = ((decimal->DigitAt(place) << kFractionBits) + fraction) / 10;
  }
  const FP magnitude = FromBits(whole << kFractionBits | fraction);
  return negative ? -magnitude : magnitude;
}

FP FP::FromFloat(float value) {
  const double scaled = static_cast<double>(value) * 0x1p32;
  if (std::isnan(scaled)) return Zero;
  if (scaled >= 0x1p63) return FromRaw(INT64_MAX);
  if (scaled <= -0x1p63) return FromRaw(INT64_MIN);
  return FromRaw(static_cast<int64_t>(scaled));
}

std::string FP::ToString() const {
  char text[32];
  std::snprintf(text, sizeof text, "%.7G", static_cast<double>(AsFloat()));
  return text;
}

}  // namespace BattleCore
