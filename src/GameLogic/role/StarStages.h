// The wake-up stages into which the stars of a piece fall, for any kind of gear: by its table of stars, and its table
// of star suits. A star level that has a suit row is a wake-up point.
#pragma once

#include <algorithm>
#include <cstdint>

#include "GameProto/Table.h"

namespace TzGame {

template <class StarRow, class SuitRow>
struct StarStages {
  // Without a slot, that of any slot.
  uint32_t TopStar() const {
    uint32_t top = 0;
    for (const StarRow& row : Table<StarRow>()) {
      if (slot == 0 || row.EquipType == slot) top = std::max(top, row.StarLv);
    }
    return top;
  }

  int Stage() const {
    const StarRow* row = Table<StarRow>().Find(slot, star);
    return row != nullptr ? row->WakeUpLv : 0;
  }

  // The table has one row a star, so counting rows gives star levels.
  uint32_t StarsBefore(int stage) const {
    return static_cast<uint32_t>(std::ranges::count_if(
        Table<StarRow>().All(), [&](const StarRow& row) { return row.EquipType == slot && row.WakeUpLv < stage; }));
  }

  // Walks the table and not the stars, because the server may send any star level.
  uint32_t PointBelow() const {
    uint32_t last = 0;
    for (const SuitRow& suit : Table<SuitRow>()) {
      if (suit.SuitStarLv < star) last = std::max(last, suit.SuitStarLv);
    }
    return last;
  }

  uint32_t PointReached() const { return Table<SuitRow>().Find(star) ? star : PointBelow(); }

  // The top star where no point is left.
  uint32_t PointAbove() const {
    const uint32_t top = TopStar();
    uint32_t next = star;
    while (next < top) {
      if (Table<SuitRow>().Find(++next)) break;
    }
    return next;
  }

  uint32_t slot = 0;
  uint32_t star = 0;
};

}  // namespace TzGame
