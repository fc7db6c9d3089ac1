// What a set gives as a whole, or why it gives nothing.
#pragma once

#include <optional>
#include <span>

#include "GameLogic/common/attributes/EquipProTipItem.h"
#include "GameLogic/ui/Cells.h"

namespace TzGame {

struct SuitBonus {
  std::string title;
  std::span<const ResDef::ResAttrImpactData> attributes;
  // The badge of a set of stars, and the number on it.
  std::string starSprite = {};
  uint32_t step = 0;
};

class SuitCard : public SuitCard_tpl {
 public:
  // Without a bonus it says `otherwise`. Each row shows how far it lies above that of `lower`.
  void Fill(const std::optional<SuitBonus>& bonus, const std::string& otherwise,
            const std::optional<SuitBonus>& lower = {});

 private:
  Cells<EquipProTipItem> m_rows;
};

}  // namespace TzGame
