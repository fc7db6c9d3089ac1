/*
 * Prepares attribute lists for display and fills the breakdown dialog with them. Each source is
 * summed, rounded and filtered before its section shows it. The same filtered values are collected
 * on the way and summed once more for the total.
 */
#include "GameLogic/common/growth/AttrDetailUI.h"

#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/common/attributes/AttrHelper.h"
#include "GameProto/ResDef/AttrDataConfig.h"
#include "GameProto/Table.h"
#include "QorProtoBase/Find.h"

namespace TzGame {
namespace {

// Each attribute once.
AttributeList Summed(const AttributeList& attributes) {
  AttributeList sum;
  for (const ResDef::ResAttrImpactData& added : attributes) {
    auto* known = FindIf(sum, [&added](const ResDef::ResAttrImpactData& attribute) {
      // Both types must match, so two kinds of addition to one attribute stay separate rows.
      // Values 10 and 5 of the same pair become one entry of 15.
      return attribute.DataType == added.DataType && attribute.AddType == added.AddType;
    });
    known == nullptr ? sum.push_back(added) : void(known->Value += added.Value);
  }
  return sum;
}

AttributeList ThoseForShow(const AttributeList& attributes) {
  AttributeList shown;
  // Summing comes before the filter, so +5 and -5 cancel and leave no row.
  for (ResDef::ResAttrImpactData attribute : Summed(attributes)) {
    const auto* kind = Table<ResDef::AttrDataConfig>().Get(attribute.DataType);
    // Rounded before the test for zero, so that a remainder too small for six decimals makes no
    // row.
    attribute.Value = AttrHelper::ToSixDecimals(attribute.Value);
    if (kind != nullptr && kind->IsShow && attribute.Value != 0) shown.push_back(attribute);
  }
  return shown;
}

}  // namespace

AttributeList AboveBase(AttributeList attributes) {
  for (ResDef::ResAttrImpactData& attribute : attributes) {
    // A value of 100 with a base of 30 leaves 70. An attribute that the table lacks keeps its
    // value, and the caller's list is untouched, being passed by value.
    const auto* kind = Table<ResDef::AttrDataConfig>().Find(attribute.DataType);
    if (kind != nullptr) attribute.Value -= kind->FightValCalcBase;
  }
  return attributes;
}

void AttrSection::Fill(const AttributeList& attributes) {
  Show(!attributes.empty());
  m_rows.fill(
      *this, m_gridAttrs, attributes, [](EquipDesItem& row, const auto& attribute) { row.Init(attribute); },
      m_itemAttr);
}

void AttrDetailUI::OnCreate() {
  m_btnClose.click([this] { Close(); });
}

void AttrDetailUI::Fill(int64_t power, const AttributeList& level, const AttributeList& step,
                        const AttributeList& others) {
  constexpr float kTallestBreakdown = 720;
  m_itemPower.m_textFight.number(power);
  AttributeList all;
  const auto fillSection = [&all](auto& section, const AttributeList& attributes) {
    const AttributeList shown = ThoseForShow(attributes);
    section->Fill(shown);
    // The total is built from what the sections show, so hidden attributes stay out of it as well.
    all.insert(all.end(), shown.begin(), shown.end());
  };
  fillSection(m_itemLevel, level);
  fillSection(m_itemStep, step);
  fillSection(m_itemOthers, others);
  m_itemAll->Fill(Summed(all));
  // Follows the filling, because the rows and the hidden sections decide how tall the content is.
  FitToContent(m_scrollView, kTallestBreakdown);
}

}  // namespace TzGame
