/*
 * Writes single lines of attributes, inlaid stones and suit bonuses into their templates. An
 * impact is first resolved to icon, name and form, then passes through the overload that formats
 * the number and ends in the one that sets two texts. Stone and suit lines choose their colours
 * themselves, while the plain line leaves that to its owner.
 */
#include "GameLogic/common/attributes/AttributeLines.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/Palette.h"
#include "GameLogic/common/attributes/AttrHelper.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameProto/texts/CommonTexts.h"

namespace TzGame {
namespace {

constexpr Color kInactiveColor = Color::FromRgb(0x8f9492);

}  // namespace

void EquipDesItem::Init(const ResDef::ResAttrImpactData& impact) {
  const bool isPercent = AttrHelper::ShowsAsPercent(impact.DataType, impact.AddType);
  m_imgIcon.sprite(AttrHelper::IconOf(impact.DataType));
  Init(AttrHelper::NameOf(impact.DataType), impact.Value, isPercent ? Form::Percent : Form::Whole);
}

void EquipDesItem::Init(const std::string& name, float value, Form form) {
  // The formatted string selects the overload for two texts, so this does not call itself again.
  if (form == Form::Percent) return Init(name, Format("{0:P}", value));
  Init(name, form == Form::Whole ? AttrHelper::ValueText(value, /*isPercent=*/false) : GeneralText(value));
}

void EquipDesItem::Init(const std::string& name, const std::string& value) {
  m_textName.text(name);
  m_textValue.text(value);
}

void EquipDesItem::SetColor(Color color) {
  m_textName.color(color);
  m_textValue.color(color);
}

void EquipDesItem::SetValuePos(Vector2 position) {
  if (m_textValue) m_textValue.rect()->SetAnchoredPosition(position);
}

// Hides the icon and the value, and leaves the name to say that nothing is inlaid.
void EquipProStoneItem::Init() {
  m_imgIcon.show(false);
  m_textName.text(Tr(TextDefine::ID_LABEL_EQUIP_NOT_INLAY));
  m_textName.color(kInactiveColor);
  m_textValue.show(false);
}

void EquipProStoneItem::Init(const std::string& attrName, float value, const std::string& icon,
                             ResDef::ColorQuality quality) {
  // The same line may have shown an empty hole before, which hides icon and value, so both are
  // shown again.
  m_imgIcon.show(true);
  m_imgIcon.sprite(icon);
  m_textName.text(attrName);
  m_textValue.show(true);
  // 0.05 is written as a percentage, while 1 and 20 are written as plain numbers.
  m_textValue.text(value < 1 ? PercentText(value) : GeneralText(value));
  for (const TextHandle& text : {m_textName, m_textValue}) text.color(UICommonCfg::GetQualityColor(quality));
}

void EquipProSuitItem::Init(const std::string& text, bool isActive) {
  m_textSuit.text(text);
  m_textSuit.color(isActive ? Palette::kGood : kInactiveColor);
  m_goActive.show(isActive);
}

}  // namespace TzGame
