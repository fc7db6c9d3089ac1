// Stores and loads of numbers in network byte order, at any alignment.
#pragma once

#include <bit>
#include <cstdint>
#include <cstring>
#include <type_traits>

// Integers, floats, and number classes that wrap one such value, like the battle's fixed-point number.
template <typename T>
concept WireNumber = std::is_trivially_copyable_v<T> && !std::is_pointer_v<T> && !std::is_same_v<T, bool> &&
                     (sizeof(T) == 1 || sizeof(T) == 2 || sizeof(T) == 4 || sizeof(T) == 8);

// Turns a number's bytes from host order into network order, or back.
template <size_t Width>
inline void CopyAsBigEndian(void* to, const void* from) {
  const auto copy = [=](auto bits, auto reverse) {
    std::memcpy(&bits, from, Width);
    if constexpr (std::endian::native == std::endian::little) bits = reverse(bits);
    std::memcpy(to, &bits, Width);
  };
  if constexpr (Width == 1) {
    std::memcpy(to, from, 1);
  } else if constexpr (Width == 2) {
    copy(uint16_t{}, [](uint16_t bits) { return __builtin_bswap16(bits); });
  } else if constexpr (Width == 4) {
    copy(uint32_t{}, [](uint32_t bits) { return __builtin_bswap32(bits); });
  } else {
    copy(uint64_t{}, [](uint64_t bits) { return __builtin_bswap64(bits); });
  }
}

template <WireNumber T>
inline void StoreBigEndian(uint8_t* to, const T& value) {
  CopyAsBigEndian<sizeof(T)>(to, &value);
}

template <WireNumber T>
inline void LoadBigEndian(const uint8_t* from, T& value) {
  CopyAsBigEndian<sizeof(T)>(&value, from);
}
