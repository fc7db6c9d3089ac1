/*
 * Gives each copy of a datagram its own time of arrival when it is put in, and hands copies out in
 * order of that time, so unequal delays alone reorder them.
 */
#include "relay/FaultyLine.h"

namespace Relay {

void FaultyLine::Put(const Datagram& datagram, const LineFaults& faults, double now) {
  if (Roll(100) < faults.lossPercent) return;
  const int32_t copies = Roll(100) < faults.repeatPercent ? 2 : 1;
  for (int32_t copy = 0; copy < copies; ++copy) {
    // The added 1 makes the full jitter possible, and keeps the divisor in Roll from being zero
    // when there is no jitter.
    const int32_t delayMs = faults.delayMs + Roll(faults.jitterMs + 1);
    m_underWay.emplace(now + delayMs / 1000.0, datagram);
  }
}

std::optional<Datagram> FaultyLine::TakeArrived(double now) {
  if (m_underWay.empty() || m_underWay.begin()->first > now) return std::nullopt;
  return std::move(m_underWay.extract(m_underWay.begin()).mapped());
}

}  // namespace Relay
