/*
 * Prepares the row of an attribute and draws it. The static builders translate table impacts,
 * pairs of levels or refined entries into one parameter struct, and Init turns that struct into
 * texts, icon, arrow and colour. Number and change go through the same formatting, so a row never
 * mixes a percentage with a whole number.
 */
#include "GameLogic/common/attributes/EquipProTipItem.h"

#include <cmath>

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/Palette.h"
#include "GameLogic/common/attributes/AttrHelper.h"
#include "GameProto/ResDef/ZhaoShiAttrConfig.h"
#include "GameProto/Table.h"
#include "GameProto/texts/CommonTexts.h"
#include "QorProtoBase/Format.h"

namespace TzGame {
namespace {

// The percentage wins over the whole number; only with both flags off are decimals kept in the
// general form.
std::string NumberOfRow(float number, const EquipProTipItemParam& param) {
  return param.m_isPercent || param.m_isIntType ? AttrHelper::ValueText(number, param.m_isPercent)
                                                : GeneralText(number);
}

std::string ChangeOfRow(const EquipProTipItemParam& param) {
  const std::string amount = NumberOfRow(std::abs(param.m_changeVal), param);
  // Compares the texts and not the numbers, so a change of 0.4 in a whole-number row reads "0" and
  // is left out.
  if (amount == NumberOfRow(0, param)) return {};
  // The amount was made positive above, so the sign comes back only here: -3 gives "-3", or "(-3)"
  // in brackets. Without m_isShowAdd a fall reads like a rise.
  const std::string change = (!param.m_isShowAdd ? "" : param.m_changeVal > 0 ? "+" : "-") + amount;
  return param.m_isShowBracket ? "(" + change + ")" : change;
}

}  // namespace

EquipProTipItemParam EquipProTipItemParam::OfStep(const ResDef::ResAttrImpactData* current,
                                                  const ResDef::ResAttrImpactData* next) {
  // Either step may be null. The form is taken from the current one and applies to the next value
  // as well.
  return {.m_proName = current ? AttrHelper::NameOf(current->DataType) : std::string(),
          .m_val = current ? current->Value : 0,
          .m_changeVal = next ? next->Value : 0,
          .m_change = next != nullptr,
          .m_isPercent = current && AttrHelper::ShowsAsPercent(current->DataType, current->AddType),
          .m_isShowChangeVal = next != nullptr,
          .m_icon = AttrHelper::IconOf(current ? current->DataType : 0)};
}

std::vector<EquipProTipItemParam> EquipProTipItemParam::OfLevel(std::span<const ResDef::ResAttrImpactData> now,
                                                                std::span<const ResDef::ResAttrImpactData> next) {
  std::vector<EquipProTipItemParam> lines;
  for (size_t i = 0; i < now.size(); ++i) {
    if (!AttrHelper::IsSet(now[i])) continue;
    const bool isPercent = AttrHelper::ShowsAsPercent(now[i].DataType, now[i].AddType);
    // The levels are paired by position, not by attribute. Where the next level has no set impact
    // at that place, the value stays and the gain is 0.
    const float after = i < next.size() && AttrHelper::IsSet(next[i]) ? next[i].Value : now[i].Value;
    // Whole numbers are floored before they are subtracted, so that the gain fits what is shown:
    // 10.6 to 11.2 reads 10 and gains 1, while 10.1 to 10.9 gains 0 and has no arrow.
    const float gain = isPercent ? after - now[i].Value : std::floor(after) - std::floor(now[i].Value);
    lines.push_back({.m_proName = AttrHelper::NameOf(now[i].DataType),
                     .m_val = now[i].Value,
                     .m_changeVal = gain,
                     .m_change = gain != 0,
                     .m_isPercent = isPercent,
                     .m_isShowChangeVal = gain != 0,
                     .m_autoSetArrowIcon = true,
                     .m_icon = AttrHelper::IconOf(now[i].DataType)});
  }
  return lines;
}

EquipProTipItemParam EquipProTipItemParam::OfExtra(const net::CSExtraAttrEntry& entry, float value, std::string name) {
  if (name.empty()) name = AttrHelper::NameOf(entry.AttrID);
  const auto* move = Table<ResDef::ZhaoShiAttrConfig>().Find(entry.ZhaoShiID);
  // An empty name stays empty, as otherwise a colon would stand alone. When the entry names a move
  // that has a row, that row decides about the percentage.
  EquipProTipItemParam row{
      .m_proName = name.empty() ? name : Tr(TextDefine::ID_LABEL_HOME_CHAT_LINE, name, ""),
      .m_val = value != 0 ? value : entry.AttrValue,
      .m_isPercent = move ? move->IsShowPercent != 0 : AttrHelper::ShowsAsPercent(entry.AttrID, entry.AddType)};
  // A move keeps the default icon of the struct.
  if (move == nullptr) row.m_icon = AttrHelper::IconOf(entry.AttrID);
  return row;
}

void EquipProTipItem::Init(const EquipProTipItemParam& param) {
  // A change of 0 is not a rise, so it gets the colour and arrow of a fall if the flags ask for
  // them.
  const bool rises = param.m_changeVal > 0;
  m_imgIcon.sprite(param.m_icon);
  m_textName.text(param.m_proName);
  m_textValue.text((param.m_isGain ? "+" : "") + NumberOfRow(param.m_val, param));

  if (param.m_autoSetArrowIcon) m_imgArrow.sprite(rises ? "ty_icon_jiantou" : "ty_icon_jiantou_red");
  m_imgArrow.show(param.m_change);
  // Without the flag the arrow keeps the angle it already has.
  if (param.m_changeArrowAngle) TurnArrow(param.m_arrowAngle);

  m_textChange.text(ChangeOfRow(param));
  if (param.m_autoChangeColor) m_textChange.color(rises ? Palette::kGood : Palette::kBad);
  m_textChange.show(param.m_isShowChangeVal);
}

void EquipProTipItem::SetArrowShow(float angle, Vector3 position) {
  TurnArrow(angle);
  if (m_imgArrow) m_imgArrow.rect()->SetLocalPosition(position);
}

void EquipProTipItem::TurnArrow(float angle) {
  if (m_imgArrow) m_imgArrow.rect()->SetLocalRotation(Quaternion::Euler({0, 0, angle}));
}

}  // namespace TzGame
