/*
 * Fills numbered places in a text and turns numbers into styled digits. FormatList copies the
 * pattern and hands what stands between two braces to Filled, which reads index, width and style
 * and asks the argument for its text. That text comes from the Styled overload for the type held.
 * Numbers go through a Decimal, whose digits are rounded, padded and grouped as strings; grouping
 * must come last, because a rounding carry can step over digits but not over commas.
 */
#include "QorProtoBase/Format.h"

#include <algorithm>
#include <charconv>
#include <cmath>

#include "QorProtoBase/Text.h"

namespace {

// Tiny doubles need about as much room: 5e-324 has 324 decimals.
constexpr size_t kLongestNumber = 400;  // the largest double, written out
constexpr uint8_t kFloatDigits = 7;
// Limits the padding a pattern can ask for; a place with a larger width stays unfilled.
constexpr int kWidestPlace = 1000;

// A number as decimal digits, so that rounding follows what a person reads: 2.5 gives 3 and 0.125 gives 0.13.
struct Decimal {
  bool negative = false;
  std::string whole;
  std::string fraction;

  template <class T>
  explicit Decimal(T number) {
    char buffer[kLongestNumber] = {};
    char* end = nullptr;
    if constexpr (std::is_floating_point_v<T>) {
      end = std::to_chars(buffer, std::end(buffer), number, std::chars_format::fixed).ptr;
    } else {
      end = std::to_chars(buffer, std::end(buffer), number).ptr;
    }
    negative = buffer[0] == '-';
    char* point = std::find(buffer, end, '.');
    // `negative` counts as 1 here and skips the minus sign, so `whole` holds digits only.
    whole.assign(buffer + negative, point);
    if (point != end) fraction.assign(point + 1, end);
  }

  void RoundTo(size_t decimals) {
    // The first dropped digit alone decides, and the sign plays no part, so -2.5 gives -3. A carry
    // runs leftwards through both strings: 9.96 to one decimal turns "96" into "0" and "9" into
    // "0", then gains a leading 1 and reads 10.0.
    bool carry = fraction.size() > decimals && fraction[decimals] >= '5';
    fraction.resize(decimals, '0');
    for (std::string* digits : {&fraction, &whole}) {
      for (auto digit = digits->rbegin(); carry && digit != digits->rend(); ++digit) {
        carry = *digit == '9';
        *digit = carry ? '0' : static_cast<char>(*digit + 1);
      }
    }
    if (carry) whole.insert(0, 1, '1');
  }

  // Drops the zeros that end the fraction, too.
  void RoundToSignificant(size_t digits) {
    // Whole digits beyond the kept ones move to the fraction, get rounded away there and come back
    // as zeros. 1254.5 to two digits becomes "12" and "545", rounds to "13" and ends as 1300.
    const size_t firstDigit = (whole + fraction).find_first_not_of('0');
    if (firstDigit == std::string::npos) return fraction.clear();
    const size_t kept = firstDigit + digits;
    const size_t droppedWhole = whole.size() - std::min(kept, whole.size());
    fraction.insert(0, whole, whole.size() - droppedWhole);
    whole.resize(whole.size() - droppedWhole);
    RoundTo(kept - whole.size());
    whole.append(droppedWhole, '0');
    // Where no digit but 0 is left, npos + 1 wraps to 0 and the whole fraction goes.
    fraction.erase(fraction.find_last_not_of('0') + 1);
  }

  void PadWhole(size_t digits) {
    if (whole.size() < digits) whole.insert(0, digits - whole.size(), '0');
  }

  void MultiplyByHundred() {
    fraction.resize(std::max<size_t>(fraction.size(), 2), '0');
    // Two decimals move over the point: 0.075 becomes "007" and "5", and loses its leading zeros
    // to read 7.5. One whole digit is kept even for zero.
    whole += fraction.substr(0, 2);
    fraction.erase(0, 2);
    whole.erase(0, std::min(whole.find_first_not_of('0'), whole.size() - 1));
  }

  void GroupThousands() {
    // Works from the right, so an inserted comma never shifts the digits still to be grouped.
    for (size_t position = whole.size(); position > 3; position -= 3) whole.insert(position - 3, 1, ',');
  }

  std::string Text() const {
    // A negative number that was rounded to zero loses its sign: -0.04 with F1 gives 0.0.
    const bool isZero = (whole + fraction).find_first_not_of('0') == std::string::npos;
    return (negative && !isZero ? "-" : "") + whole + (fraction.empty() ? "" : "." + fraction);
  }
};

// "00", "0.0", "0.##": a 0 is a digit that always shows, a # one that shows unless it is a trailing zero.
std::string ByPattern(Decimal number, std::string_view pattern) {
  // Without a point the whole pattern counts as whole digits and `decimals` is empty.
  const size_t point = std::min(pattern.find('.'), pattern.size());
  const std::string_view decimals = pattern.substr(std::min(point + 1, pattern.size()));
  number.RoundTo(decimals.size());
  // Decimals are first filled up to the pattern's length, then trailing zeros are dropped down to
  // the number of 0s: 1.5 gives 1.5 under "0.##" but 1.50 under "0.00".
  const size_t fewestDecimals = std::count(decimals.begin(), decimals.end(), '0');
  while (number.fraction.size() > fewestDecimals && number.fraction.back() == '0') number.fraction.pop_back();
  number.PadWhole(std::count(pattern.begin(), pattern.begin() + point, '0'));
  return number.Text();
}

// Takes the 64-bit pattern, so a negative number shows as sixteen digits: -1 gives sixteen f's.
std::string Hexadecimal(uint64_t number, char letter, size_t digits) {
  char buffer[16];
  std::string text(buffer, std::to_chars(buffer, std::end(buffer), number, 16).ptr);
  if (text.size() < digits) text.insert(0, digits - text.size(), '0');
  return letter == 'X' ? ToUpper(text) : text;
}

template <class T>
std::string Styled(T value, std::string_view style) {
  if constexpr (std::is_floating_point_v<T>) {
    // These have no digits, so they must be answered before a Decimal is made from them.
    if (std::isnan(value)) return "NaN";
    if (std::isinf(value)) return value < 0 ? "-Infinity" : "Infinity";
  }
  Decimal number(value);
  if (style.empty()) return number.Text();
  if (style.find_first_not_of("0#.") == std::string_view::npos) return ByPattern(number, style);

  // Where no count can be read, each style falls back to its own default. An unknown letter, or X
  // on a fraction, leaves the plain number.
  const std::optional<uint8_t> digits = ParseNumber<uint8_t>(style.substr(1));
  switch (style[0]) {
    case 'X':
    case 'x':
      if constexpr (std::is_integral_v<T>) return Hexadecimal(value, style[0], digits.value_or(0));
      break;
    case 'D':
    case 'd': number.PadWhole(digits.value_or(0)); break;
    case 'F':
    case 'f': number.RoundTo(digits.value_or(2)); break;
    case 'G':
    case 'g':
      // From the float's exact value: its shortest form is rounded already, and 7.5000005 would go up.
      if constexpr (std::is_same_v<T, float>) number = Decimal(double{value});
      number.RoundToSignificant(std::max<size_t>(digits.value_or(kFloatDigits), 1));
      break;
    case 'N':
    case 'n':
      number.RoundTo(digits.value_or(2));
      number.GroupThousands();
      break;
    case 'P':
    case 'p':
      number.MultiplyByHundred();
      number.RoundTo(digits.value_or(2));
      return number.Text() + "%";
    default: break;
  }
  return number.Text();
}

std::string Styled(const std::string& text, std::string_view) { return text; }

// `place` is what stands between the braces.
std::optional<std::string> Filled(std::string_view place, std::span<const FormatArg> args) {
  const size_t colon = std::min(place.find(':'), place.size());
  // A comma behind the colon belongs to the style, not to the width.
  const size_t comma = std::min(place.find(','), colon);
  const std::optional<size_t> index = ParseNumber<size_t>(place.substr(0, comma));
  // No width counts as 0, while an unreadable one is empty and leaves the place unfilled.
  const std::optional<int> width = comma < colon ? ParseNumber<int>(place.substr(comma + 1, colon - comma - 1)) : 0;
  if (!index || *index >= args.size() || !width || *width < -kWidestPlace || *width > kWidestPlace) return {};

  std::string text = args[*index].Text(place.substr(std::min(colon + 1, place.size())));
  const int blanks = *width == 0 ? 0 : std::abs(*width) - static_cast<int>(Utf16Length(text));
  // A positive width puts the blanks in front, a negative one behind. Text that is already wide
  // enough is never cut.
  if (blanks > 0) text.insert(*width > 0 ? 0 : text.size(), blanks, ' ');
  return text;
}

}  // namespace

std::string FormatArg::Text(std::string_view style) const {
  return std::visit([style](const auto& value) { return Styled(value, style); }, m_value);
}

std::string FormatList(std::string_view pattern, std::span<const FormatArg> args) {
  std::string text;
  for (size_t i = 0; i < pattern.size(); ++i) {
    const char letter = pattern[i];
    const bool isBrace = letter == '{' || letter == '}';
    if (isBrace && i + 1 < pattern.size() && pattern[i + 1] == letter) {
      ++i;
    } else if (letter == '{') {
      const size_t end = pattern.find_first_of("{}", i + 1);
      // Another opening brace before the closing one means that this is no place. The brace is
      // then copied as a letter and the scan goes on behind it, so "{a{0}" still has its {0}
      // filled.
      const bool isPlace = end != std::string_view::npos && pattern[end] == '}';
      if (const auto filled = isPlace ? Filled(pattern.substr(i + 1, end - i - 1), args) : std::nullopt) {
        text += *filled;
        i = end;
        continue;
      }
    }
    text += letter;
  }
  return text;
}

std::string GeneralText(float number) { return Styled(number, "G"); }

// Rounding to steps of a ten-thousandth of a percent removes float noise before the digits are
// made: a third gives 33.3333%.
std::string PercentText(float rate) {
  constexpr double kStepsPerPercent = 10'000;
  const float percent = rate * 100;
  return GeneralText(static_cast<float>(std::round(percent * kStepsPerPercent) / kStepsPerPercent)) + "%";
}
