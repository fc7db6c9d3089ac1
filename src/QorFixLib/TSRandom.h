// A battle's only source of chance. The server replays the battle from the same seed, so every draw counts.
#pragma once

#include <cstdint>
#include <random>

#include "QorFixLib/TSVector2.h"

namespace BattleCore {

// Draw once a statement: C++ leaves the order of two draws in one expression open.
class TSRandom {
 public:
  static constexpr int32_t MaxRandomInt = INT32_MAX;

  explicit TSRandom(int32_t seed) : m_twister(static_cast<uint32_t>(seed)) {}

  // All 32 bits of a draw.
  uint32_t genrand_int32();
  // 0 to MaxRandomInt.
  int32_t Next() { return static_cast<int32_t>(genrand_int32() >> 1); }
  // From the smaller bound up to, but without, the larger one. Equal bounds take no draw.
  int32_t Next(int32_t minValue, int32_t maxValue);
  // 0 to 1, both included.
  FP NextFP();
  // From the smaller bound to one step above the larger one. Equal bounds take no draw.
  FP Next(FP min, FP max);
  FP Next01() { return Next(FP::Zero, FP::One); }
  // Despite the name, any point of the square around the circle.
  TSVector2 RandomInsideCircle(FP radius);

  // How many draws were taken so far: the first thing to compare when two runs differ.
  uint64_t DrawCount() const { return m_drawCount; }

 private:
  std::mt19937 m_twister;
  uint64_t m_drawCount = 0;
};

}  // namespace BattleCore
