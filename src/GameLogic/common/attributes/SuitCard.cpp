/*
 * Shows the bonus of a set as a title, a star badge and rows of attributes, or the reason why
 * there is none. Each attribute is compared with the one of the same type in a lower bonus, and
 * the rows are then drawn by the shared attribute item.
 */
#include "GameLogic/common/attributes/SuitCard.h"

#include "GameLogic/common/attributes/AttrHelper.h"

namespace TzGame {
namespace {

std::vector<EquipProTipItemParam> SuitRowsOf(std::span<const ResDef::ResAttrImpactData> attributes,
                                             std::span<const ResDef::ResAttrImpactData> lower) {
  std::vector<EquipProTipItemParam> rows;
  for (const ResDef::ResAttrImpactData& attribute : attributes) {
    if (attribute.DataType == 0) continue;
    float change = 0;
    for (const ResDef::ResAttrImpactData& before : lower) {
      // Matched by type, so the order of the two lists does not matter. 120 over 100 gives 20; a
      // type that `lower` lacks keeps 0 and shows no change.
      if (before.DataType == attribute.DataType) change = attribute.Value - before.Value;
    }
    rows.push_back({.m_proName = AttrHelper::NameOf(attribute.DataType),
                    .m_val = attribute.Value,
                    .m_changeVal = change,
                    .m_change = change > 0,
                    .m_isPercent = AttrHelper::IsRate(attribute.DataType),
                    .m_icon = AttrHelper::IconOf(attribute.DataType)});
  }
  return rows;
}

}  // namespace

void SuitCard::Fill(const std::optional<SuitBonus>& bonus, const std::string& otherwise,
                    const std::optional<SuitBonus>& lower) {
  // Without a bonus an empty one is shown, which also clears the title and the rows of an earlier
  // filling.
  const SuitBonus shown = bonus.value_or(SuitBonus());
  m_goNone.show(!bonus);
  m_textCondition.text(otherwise);
  m_textSuit.text(shown.title);
  m_imgStar.show(!shown.starSprite.empty());
  if (!shown.starSprite.empty()) m_imgStar.sprite(shown.starSprite);
  m_textStar.number(shown.step);
  m_rows.fill(*this, m_vlayRows, SuitRowsOf(shown.attributes, lower.value_or(SuitBonus()).attributes),
              &EquipProTipItem::Init);
}

}  // namespace TzGame
