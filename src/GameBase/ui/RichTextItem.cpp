/*
 * Turns one string into a block of child labels, icons and links. UpdateLabel takes over a text
 * authored on the same object, settles the settings, has ParseRichText cut the string into runs,
 * feeds these in order to a RichTextRows and takes the size that Finish returns. m_children
 * carries the child objects from one layout to the next, and OnLateUpdate steps the faces among
 * them.
 */
#include "GameBase/ui/RichTextItem.h"

#include "Engine/Frame/Clock.h"
#include "Engine/Scene/Fields.h"
#include "QorProtoBase/Numbers.h"

namespace TzGame {
namespace {

constexpr float kExpressionFrameSeconds = 0.15f;
constexpr int kIconHeightAboveFontSize = 4;
constexpr TextPivotType kPivotOfColumn[] = {TextPivotType::Left, TextPivotType::Center, TextPivotType::Right};

// The block then grows away from the edges at which the text was aligned.
void PinAt(UiRect& rect, Alignment alignment) {
  // Read before the anchors collapse to one point and written back afterwards, so that the block
  // keeps its size.
  const Vector2 size = rect.Size();
  rect.SetPivotWithoutMoving({LeadingShare(alignment).x, 1 - LeadingShare(alignment).y});
  // The point at the pivot's share of the way between the anchors: 0 and 1 with a pivot of 0.5
  // give 0.5.
  const Vector2 anchor = rect.AnchorMin() + Scaled(rect.AnchorMax() - rect.AnchorMin(), rect.Pivot());
  rect.SetAnchors(anchor, anchor);
  rect.SetSize(size);
  for (const Axis axis : {Axis::Horizontal, Axis::Vertical}) rect.SetFollowsContent(axis, false);
}

// The first width that is given, from the text itself upwards; 0 for none.
int GreatestWidthIn(const SceneObject& text) {
  for (const SceneObject* node = &text; node != nullptr; node = node->Parent()) {
    const UiRect* rect = UiRect::Of(node);
    if (rect != nullptr && !rect->FollowsContent(Axis::Horizontal)) return Saturate<int>(rect->Width());
  }
  return 0;
}

}  // namespace

void RichTextItem::UpdateLabel(std::string_view content) {
  UpdateLabel(RTIParam(std::string(content)), SettingsOf::Item);
}

void RichTextItem::UpdateLabel(RTIParam param, SettingsOf settings) {
  // Must come before WithOwnSettings, which reads the fields that this fills.
  AdoptAuthoredText();
  if (settings == SettingsOf::Item) param = WithOwnSettings(std::move(param.Content));
  param.CheckValidWidth();
  RichTextRows rows(Object(), m_children, param, m_font);
  for (const TextGrammarData& run : ParseRichText(param.Content)) rows.Add(run, m_exData);
  GetRect().SetSize(rows.Finish(IconOffset));
  ContentRowNum = rows.Count();
  // Add has just shown a frame of each face, which now stays for a full interval.
  m_runTime = 0;
}

void RichTextItem::ListFields(Fields& fields) {
  fields("m_font", m_font);
  fields("m_fontSize", m_fontSize);
  fields("m_richText", m_richText);
  fields("m_fontColor", m_fontColor);
  fields("m_iconSize", m_iconSize);
  fields("m_textPivotType", m_textPivotType);
  fields("m_textSpaceY", m_textSpaceY);
  fields("m_oneLineWidth", m_oneLineWidth);
  fields("m_shadowEffect", m_shadowEffect);
  fields("m_outlineEffect", m_outlineEffect);
  fields("m_effColor", m_effColor);
  fields("IconOffset", IconOffset);
  // A copy of an item that has been laid out must know the children that were copied with it.
  fields("labels", m_children.labels);
  fields("icons", m_children.icons);
  fields("links", m_children.links);
}

void RichTextItem::OnCreated() {
  if (const Text* authored = AdoptAuthoredText()) UpdateLabel(authored->GetText());
}

void RichTextItem::OnLateUpdate() {
  if (m_runTime >= kExpressionFrameSeconds) {
    // The remainder is kept, so 0.16 leaves 0.01. After a long pause the faces catch up by one
    // frame an update.
    m_runTime -= kExpressionFrameSeconds;
    for (ExpressionRunData& face : m_children.faces) face.ShowNextFrame();
  }
  m_runTime += Clock::Delta();
}

const Text* RichTextItem::AdoptAuthoredText() {
  Text* text = Object().Get<Text>();
  // The text is switched off below, so later calls stop here unless something enables it again.
  if (!text || !text->IsEnabled()) return nullptr;
  text->SetEnabled(false);
  const TextStyle& style = text->Style();
  m_font = style.typeface;
  m_fontSize = Saturate<int>(style.size);
  m_fontColor = text->GetColor();
  m_textPivotType = kPivotOfColumn[ColumnOf(text->GetAlignment())];
  // What the line height adds to the letters: size 20 at 1.2 gives 4, before the half for
  // rounding. A spacing set on the item wins.
  if (m_textSpaceY == 0) m_textSpaceY = Saturate<int>(style.size * (style.lineHeight - 1) + 0.5f);
  // A text that does not wrap leaves 0, and rows then end only at line feeds.
  if (m_oneLineWidth == 0 && text->Wraps()) m_oneLineWidth = GreatestWidthIn(Object());
  m_shadowEffect = text->ShadowColor().a > 0;
  m_outlineEffect = text->OutlineColor().a > 0;
  // There is one colour for both effects, and the outline's wins.
  if (m_shadowEffect || m_outlineEffect) m_effColor = m_outlineEffect ? text->OutlineColor() : text->ShadowColor();
  PinAt(GetRect(), text->GetAlignment());
  return text;
}

RTIParam RichTextItem::WithOwnSettings(std::string content) const {
  // With a font size of 22 and no icon size, icons are 26 high.
  const int iconSize = m_iconSize > 0 ? m_iconSize : m_fontSize + kIconHeightAboveFontSize;
  RTIParam param(std::move(content), m_textPivotType, m_fontSize, iconSize);
  param.TextColor = m_fontColor;
  param.TextSpaceY = m_textSpaceY;
  param.OneLineWidth = m_oneLineWidth;
  param.m_shadowEffect = m_shadowEffect;
  param.m_outlineEffect = m_outlineEffect;
  param.EffColor = m_effColor;
  param.RichText = m_richText;
  return param;
}

}  // namespace TzGame
