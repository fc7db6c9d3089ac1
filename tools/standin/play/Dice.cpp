/*
 * Advances a 64-bit state and scrambles a copy into each throw, even when `count` leaves nothing
 * to choose from.
 */
#include "standin/play/Dice.h"

namespace StandIn {

// SplitMix64.
int64_t Dice::Below(int64_t count) {
  uint64_t bits = m_state += 0x9e3779b97f4a7c15;
  bits = (bits ^ bits >> 30) * 0xbf58476d1ce4e5b9;
  bits = (bits ^ bits >> 27) * 0x94d049bb133111eb;
  return count > 0 ? static_cast<int64_t>((bits ^ bits >> 31) % static_cast<uint64_t>(count)) : 0;
}

}  // namespace StandIn
