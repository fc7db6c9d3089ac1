/*
 * Gathers a spirit's attributes from its level, its stars and the formations. Each function finds
 * its config row, drops unused places, and returns an empty list when there is no row. Percentages
 * of the master are turned into absolute values through the callback, while level attributes are
 * returned as the table has them.
 */
#include "GameProto/rules/SpiritWorth.h"

#include <algorithm>

#include "GameProto/ResDef/ActorAttrAddType.h"
#include "GameProto/ResDef/SpiritRows.h"
#include "GameProto/Table.h"
#include "GameProto/net/CSSpiritEntry.h"
#include "GameProto/net/CSSpiritFormatEntry.h"

namespace ResDef::SpiritWorth {
namespace {

using enum ActorAttrAddType;

bool IsPercentage(const ResAttrImpactData& attribute) {
  return static_cast<ActorAttrAddType>(attribute.AddType) == SUM_PERCENT_VAL;
}

Attributes SetOnesOf(std::span<const ResAttrImpactData> row) {
  Attributes attributes;
  std::ranges::copy_if(row, std::back_inserter(attributes), [](const ResAttrImpactData& attribute) {
    return attribute.DataType != 0 && attribute.Value > 0;
  });
  return attributes;
}

// A share of 0.1 of an attribute where the master has 500 becomes an absolute 50. Other kinds of
// attribute stay untouched.
void TakeFromMaster(const MasterAttribute& master, ResAttrImpactData& share) {
  if (!IsPercentage(share)) return;
  const std::optional<float> whole = master(static_cast<ActorAttrDataType>(share.DataType));
  share.AddType = static_cast<uint8_t>(whole ? ABSOLUTE_VAL : INVAL_VAL);
  share.Value *= whole.value_or(1);
}

}  // namespace

Attributes OfLevel(const net::CSSpiritEntry& spirit) {
  const auto* level = Table<SpiritLevelConfig>().Get(spirit.SpiritID, spirit.Level);
  return level ? SetOnesOf(level->AttrList) : Attributes();
}

Attributes OfStar(const net::CSSpiritEntry& spirit, const MasterAttribute& master) {
  const auto* star = Table<SpiritUpStarLvConfig>().Get(spirit.SpiritID, spirit.StarLevel);
  Attributes attributes = star ? SetOnesOf(star->AttrList) : Attributes();
  for (ResAttrImpactData& attribute : attributes) TakeFromMaster(master, attribute);
  return attributes;
}

Attributes OfFormations(std::span<const net::CSSpiritFormatEntry> formations,
                        std::span<const net::CSSpiritEntry> spirits, const MasterAttribute& master) {
  Attributes passedOn;
  for (const net::CSSpiritFormatEntry& formation : formations) {
    const auto* row = Table<SpiritFormatConfig>().Get(formation.FormatID);
    // The count must match exactly: a formation with too many spirits is skipped just like one
    // with too few.
    if (row == nullptr || formation.SpiritCnt() != row->RequiredSpiritCnt) continue;
    for (const net::CSSpiritEntry& spirit : spirits) {
      if (std::ranges::count(formation.SpiritIdList, static_cast<int32_t>(spirit.SpiritID)) == 0) continue;
      // Works on copies and scales only the value, so the AddType stays: 200 at a GiveAttrPercent
      // of 0.25 passes on 50.
      for (ResAttrImpactData attribute : OfLevel(spirit)) {
        attribute.Value *= row->GiveAttrPercent;
        passedOn.push_back(attribute);
      }
    }
    for (ResAttrImpactData bonus : SetOnesOf(row->AttrList)) {
      // Only percentages of the master are passed on from the formation's own list. Those he lacks
      // are dropped here, whereas OfStar keeps them marked.
      if (!IsPercentage(bonus)) continue;
      TakeFromMaster(master, bonus);
      if (static_cast<ActorAttrAddType>(bonus.AddType) != INVAL_VAL) passedOn.push_back(bonus);
    }
  }
  return passedOn;
}

}  // namespace ResDef::SpiritWorth
