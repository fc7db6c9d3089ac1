// Keeps the places of what an open page sells or raises, so that repeated taps never pay for a neighbour.
//
//   m_places.Keep(gifts, &Gift::id);
#pragma once

#include <algorithm>
#include <cstdint>
#include <functional>
#include <vector>

namespace TzGame {

class KeptPlaces {
 public:
  // The rows come sorted, and stay so when the page opens. Afterwards the same rows stand where they stood.
  template <class Row, class IdOf>
  void Keep(std::vector<Row>& rows, const IdOf& idOf) {
    std::vector<uint64_t> ids;
    for (const Row& row : rows) ids.push_back(std::invoke(idOf, row));
    if (!std::ranges::is_permutation(ids, m_ids)) {
      m_ids = std::move(ids);
      return;
    }
    std::ranges::stable_sort(
        rows, {}, [&](const Row& row) { return std::ranges::find(m_ids, uint64_t{std::invoke(idOf, row)}); });
  }
  void Forget() { m_ids.clear(); }

 private:
  std::vector<uint64_t> m_ids;
};

}  // namespace TzGame
