// Shows a text, in which <color=...> and <b> tags count.
#pragma once

#include <string>

#include "Engine/Render/TextLayout.h"
#include "Engine/Ui/Graphic.h"

namespace Engine {

class Text : public Graphic {
 public:
  static constexpr std::string_view kTypeName = "Text";

  Text() : Graphic(/*blocksPointer=*/false) {}

  const std::string& GetText() const { return m_text; }
  void SetText(std::string_view text);

  const TextStyle& Style() const { return m_style; }
  void SetStyle(const TextStyle& style);
  float FontSize() const { return m_style.size; }
  void SetFontSize(float size) { ChangeStyle(&TextStyle::size, size); }
  void SetTypeface(Typeface typeface) { ChangeStyle(&TextStyle::typeface, typeface); }
  void SetLineHeight(float fontSizes) { ChangeStyle(&TextStyle::lineHeight, fontSizes); }
  void SetCharacterSpacing(float spacing) { ChangeStyle(&TextStyle::characterSpacing, spacing); }
  void SetRichText(bool richText) { ChangeStyle(&TextStyle::richText, richText); }

  Alignment GetAlignment() const { return m_alignment; }
  void SetAlignment(Alignment alignment);
  // What happens to a text that is too large. Unless one of these is set, it runs over its rectangle.
  bool Wraps() const { return m_wraps; }
  void SetWraps(bool wraps);
  bool Truncates() const { return m_truncates; }
  void SetShrinks(bool growsSmallerToFit);

  // A clear colour switches them off.
  Color OutlineColor() const { return m_outline; }
  void SetOutline(Color color);
  Color ShadowColor() const { return m_shadow; }
  void SetShadow(Color color);

  // Right at once after any change: the width without wrapping, and the height at the rectangle's width.
  float PreferredWidth() const;
  float PreferredHeight();

  // As it is shown. The mesh has one quad for each of these characters, in their order, up to a truncation.
  const TextLayout& Lines();
  // The middle of the character's left edge, in the rectangle's space; past the last one, the text's end.
  Vector2 CaretPosition(size_t characterIndex);

  float PreferredExtent(Axis axis) override;
  void ListFields(Fields& fields) override;

 private:
  template <class T>
  void ChangeStyle(T TextStyle::* setting, T value) {
    TextStyle style = m_style;
    style.*setting = value;
    SetStyle(style);
  }

  void InvalidateLines();
  // On the left of the line, at its top.
  Vector2 LineOrigin(size_t line) const;
  MeshQuad GlyphQuad(const PlacedCharacter& character, Vector2 pen, float pixelsPerUnit, float outlineRadius) const;
  void BuildMesh(UiMesh& mesh, float pixelsPerUnit) override;
  void FinishMesh(UiMesh& mesh, float pixelsPerUnit) override;

  std::string m_text;
  TextStyle m_style;
  Alignment m_alignment = Alignment::MiddleCenter;
  bool m_wraps = false;
  bool m_truncates = false;
  bool m_shrinks = false;
  Color m_outline = Color::Clear();
  Color m_shadow = Color::Clear();

  TextLayout m_lines;
  // The style after shrinking.
  TextStyle m_shownStyle;
  Vector2 m_linesMadeForSize;
  bool m_linesAreValid = false;
};

}  // namespace Engine
