// Shows a text with colours, icons, animated faces and links as a block of rows, and takes that block's size.
// In a template it is written like a plain text, whose words become its settings: m_richLine "..." .body a=lt wrap
// It takes the size of its words. Its width in the template is the greatest; with "~", that of the frame around it.
#pragma once

#include "GameBase/ui/RichTextRows.h"

namespace TzGame {

// Whether a layout uses the parameter's settings or the item's own.
enum class SettingsOf { Param, Item };

class RichTextItem : public UiComponent {
 public:
  static constexpr std::string_view kTypeName = "RichTextItem";

  void UpdateLabel(std::string_view content);
  void UpdateLabel(RTIParam param, SettingsOf settings);
  // A layout to change before it is given to UpdateLabel.
  RTIParam WithOwnSettings(std::string content) const;
  // What the links of the next layouts are given.
  void UpdateExData(std::any parmValue) { m_exData = std::move(parmValue); }

  Vector2 Size() const { return GetRect().Size(); }
  float Width() const { return Size().x; }
  float Height() const { return Size().y; }

  void ListFields(Fields& fields) override;
  void OnCreated() override;
  void OnLateUpdate() override;

  Typeface m_font = Typeface::Regular;
  int m_fontSize = 22;
  bool m_richText = true;
  Color m_fontColor;
  // 0 makes them a little higher than the letters.
  int m_iconSize = 0;
  TextPivotType m_textPivotType = TextPivotType::None;
  int m_textSpaceY = 0;
  int m_oneLineWidth = 0;
  bool m_shadowEffect = false;
  bool m_outlineEffect = false;
  Color m_effColor = Color::Black();
  // Moves icons, but not faces.
  Vector2 IconOffset;
  int ContentRowNum = 0;

 private:
  // The text that a template put beside it, once: it is switched off and its look taken over.
  const Text* AdoptAuthoredText();

  RichTextChildren m_children;
  std::any m_exData;
  float m_runTime = 0;
};

}  // namespace TzGame
