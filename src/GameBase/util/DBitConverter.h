// A float and the integer with the same 32 bits.
#pragma once

#include <bit>
#include <cstdint>

namespace TzGame::DBitConverter {

constexpr float IntBitsToFloat(int32_t bits) { return std::bit_cast<float>(bits); }
constexpr int32_t FloatToIntBits(float number) { return std::bit_cast<int32_t>(number); }

}  // namespace TzGame::DBitConverter
