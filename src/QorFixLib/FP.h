// The battle's only number type: 32 integer and 32 fraction bits, the same on every device and on the server.
#pragma once

#include <compare>
#include <concepts>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace BattleCore {

// Sums and products wrap instead of overflowing. Products and quotients round, so they must never be regrouped.
class FP {
 public:
  static constexpr int kFractionBits = 32;

  static const FP Precision, MaxValue, MinValue, Zero, Half, One, Ten;
  // Markers only: no operation produces or propagates them.
  static const FP PositiveInfinity, NegativeInfinity, NaN;
  // ENn is ten to the power of minus n. EN12 is the exception: its divisor wraps, which leaves a tiny negative number.
  static const FP EN1, EN2, EN3, EN4, EN5, EN6, EN7, EN8, EN12, Epsilon;
  static const FP Pi, PiOver2, PiTimes2, PiInv, PiOver2Inv, Deg2Rad, Rad2Deg, LutInterval, Log2Max, Log2Min, Ln2;

  constexpr FP() = default;

  // Whole numbers convert by themselves; bits beyond the lowest 32 are lost.
  template <std::integral T>
  requires(!std::same_as<T, bool>)
  constexpr FP(T value) : m_raw(static_cast<int64_t>(static_cast<uint64_t>(value) << kFractionBits)) {}

  template <std::floating_point T>
  FP(T) = delete;

  static constexpr FP FromRaw(int64_t rawValue) {
    FP result;
    result.m_raw = rawValue;
    return result;
  }

  // Truncates towards zero and saturates; not-a-number gives 0. For the host's input only.
  static FP FromFloat(float value);

  // Reads "-12.375" or "1e-3" exactly, by integer arithmetic, and truncates towards zero.
  // Gives nothing for any other text and for a number out of range.
  static std::optional<FP> Parse(std::string_view decimalText);

  constexpr int64_t RawValue() const { return m_raw; }
  // Rounds towards minus infinity: -0.5 gives -1.
  constexpr int32_t AsInt() const { return static_cast<int32_t>(m_raw >> kFractionBits); }
  // For display only: a float never flows back into a battle.
  constexpr float AsFloat() const { return static_cast<float>(m_raw) * 0x1p-32f; }
  std::string ToString() const;
  constexpr int32_t GetHashCode() const { return static_cast<int32_t>(m_raw ^ (m_raw >> kFractionBits)); }

  friend constexpr bool operator==(FP a, FP b) { return a.m_raw == b.m_raw; }
  friend constexpr bool operator<(FP a, FP b) { return a.m_raw < b.m_raw; }
  friend constexpr bool operator>(FP a, FP b) { return a.m_raw > b.m_raw; }
  friend constexpr bool operator<=(FP a, FP b) { return a.m_raw <= b.m_raw; }
  friend constexpr bool operator>=(FP a, FP b) { return a.m_raw >= b.m_raw; }
  friend constexpr std::strong_ordering operator<=>(FP a, FP b) { return a.m_raw <=> b.m_raw; }

  friend constexpr FP operator+(FP a, FP b) { return FromBits(a.Bits() + b.Bits()); }
  friend constexpr FP operator-(FP a, FP b) { return FromBits(a.Bits() - b.Bits()); }
  friend constexpr FP operator-(FP a) { return FromRaw(a.m_raw == INT64_MIN ? kMaxRaw : -a.m_raw); }

  // Rounds the last bit towards minus infinity.
  friend constexpr FP operator*(FP a, FP b) {
    return FromRaw(static_cast<int64_t>((static_cast<__int128_t>(a.m_raw) * b.m_raw) >> kFractionBits));
  }

  // Rounds the last bit half away from zero. A zero divisor gives -1, an overflow MaxValue or MinValue.
  friend constexpr FP operator/(FP a, FP b) {
    if (b.m_raw == 0) return FP(-1);
    const bool negative = (a.m_raw ^ b.m_raw) < 0;
    const __uint128_t doubled = (static_cast<__uint128_t>(a.Magnitude()) << (kFractionBits + 1)) / b.Magnitude();
    if (doubled > UINT64_MAX) return FromRaw(negative ? -kMaxRaw : kMaxRaw);
    const uint64_t rounded = (static_cast<uint64_t>(doubled) + 1) >> 1;
    return FromBits(negative ? 0 - rounded : rounded);
  }

  constexpr FP& operator+=(FP other) { return *this = *this + other; }
  constexpr FP& operator-=(FP other) { return *this = *this - other; }
  constexpr FP& operator*=(FP other) { return *this = *this * other; }
  constexpr FP& operator/=(FP other) { return *this = *this / other; }

  static constexpr int32_t ToInt(FP value) { return value.AsInt(); }
  static constexpr bool IsNaN(FP value) { return value.m_raw == INT64_MIN; }
  static constexpr int32_t Sign(FP value) { return (value.m_raw > 0) - (value.m_raw < 0); }
  static constexpr FP Abs(FP value) { return value.m_raw < 0 ? -value : value; }
  static constexpr FP FastAbs(FP value) { return FromBits(value.Magnitude()); }
  static constexpr FP Floor(FP value) { return FromBits(value.Bits() & ~kFractionMask); }
  static constexpr FP Ceiling(FP value) { return Floor(FromBits(value.Bits() + kFractionMask)); }

  // Ties go to the even neighbour.
  static constexpr FP Round(FP value) {
    const uint64_t isOdd = (value.Bits() >> kFractionBits) & 1;
    return Floor(FromBits(value.Bits() + (kFractionMask >> 1) + isOdd));
  }

  // Throws GameError for a negative value.
  static FP Sqrt(FP value);
  static FP Sin(FP radians);
  // The first half of Sin: where in the first quarter of the wave an angle lies, and how that is to be mirrored.
  struct ClampedAngle;
  static ClampedAngle ClampSinValue(FP radians);
  static FP Cos(FP radians);
  static FP Atan(FP value);
  // A coarse approximation, off by up to 0.005, and by far more when x is tiny but not 0. The server shares it.
  static FP Atan2(FP y, FP x);
  static FP Acos(FP value);

 private:
  static constexpr int64_t kMaxRaw = INT64_MAX - 1;
  static constexpr uint64_t kFractionMask = 0xFFFFFFFF;

  static constexpr FP FromBits(uint64_t bits) { return FromRaw(static_cast<int64_t>(bits)); }
  constexpr uint64_t Bits() const { return static_cast<uint64_t>(m_raw); }
  constexpr uint64_t Magnitude() const { return m_raw < 0 ? 0 - Bits() : Bits(); }

  int64_t m_raw = 0;
};

struct FP::ClampedAngle {
  FP radians;           // below a right angle
  bool flipHorizontal;  // the wave falls there
  bool flipVertical;    // the sine is negative
};

inline constexpr FP FP::Precision = FromRaw(1);
inline constexpr FP FP::MaxValue = FromRaw(kMaxRaw);
inline constexpr FP FP::MinValue = FromRaw(-kMaxRaw);
inline constexpr FP FP::Zero = 0;
inline constexpr FP FP::One = 1;
inline constexpr FP FP::Half = One / 2;
inline constexpr FP FP::Ten = 10;
inline constexpr FP FP::PositiveInfinity = FromRaw(INT64_MAX);
inline constexpr FP FP::NegativeInfinity = FromRaw(INT64_MIN + 1);
inline constexpr FP FP::NaN = FromRaw(INT64_MIN);
inline constexpr FP FP::EN1 = One / 10;
inline constexpr FP FP::EN2 = One / 100;
inline constexpr FP FP::EN3 = One / 1'000;
inline constexpr FP FP::EN4 = One / 10'000;
inline constexpr FP FP::EN5 = One / 100'000;
inline constexpr FP FP::EN6 = One / 1'000'000;
inline constexpr FP FP::EN7 = One / 10'000'000;
inline constexpr FP FP::EN8 = One / 100'000'000;
inline constexpr FP FP::EN12 = One / 1'000'000'000'000;
inline constexpr FP FP::Epsilon = EN3;
inline constexpr FP FP::Pi = FromRaw(0x3243F6A88);
inline constexpr FP FP::PiOver2 = FromRaw(0x1921FB544);
inline constexpr FP FP::PiTimes2 = FromRaw(0x6487ED511);  // One step above Pi + Pi.
inline constexpr FP FP::PiInv = FromRaw(0x517CC1B7);
inline constexpr FP FP::PiOver2Inv = FromRaw(0xA2F9836E);
inline constexpr FP FP::Deg2Rad = Pi / 180;
inline constexpr FP FP::Rad2Deg = 180 / Pi;
inline constexpr FP FP::LutInterval = 205'886 / PiOver2;  // Steps of the sine table in one radian.
inline constexpr FP FP::Log2Max = 31;
inline constexpr FP FP::Log2Min = -32;
inline constexpr FP FP::Ln2 = FromRaw(0xB17217F7);

}  // namespace BattleCore
