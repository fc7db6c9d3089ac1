// One direction of a bad network: it loses, repeats and delays datagrams, and so reorders them.
#pragma once

#include <cstdint>
#include <map>
#include <optional>
#include <random>
#include <vector>

#include "Engine/Net/Network.h"

namespace Relay {

struct LineFaults {
  int32_t lossPercent = 0;
  int32_t repeatPercent = 0;
  int32_t delayMs = 0;
  int32_t jitterMs = 0;  // each copy takes up to so much longer, and may be overtaken
};

struct Datagram {
  Engine::IpEndPoint peer;
  std::vector<uint8_t> bytes;
};

class FaultyLine {
 public:
  explicit FaultyLine(uint32_t seed) : m_dice(seed) {}

  void Put(const Datagram& datagram, const LineFaults& faults, double now);
  std::optional<Datagram> TakeArrived(double now);

 private:
  int32_t Roll(int32_t sides) { return static_cast<int32_t>(m_dice() % sides); }

  std::mt19937 m_dice;
  std::multimap<double, Datagram> m_underWay;  // by time of arrival
};

}  // namespace Relay
