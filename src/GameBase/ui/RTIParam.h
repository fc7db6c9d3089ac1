// The text and the settings of one layout of a rich text.
#pragma once

#include <algorithm>
#include <string>
#include <utility>

#include "Engine/Math/Color.h"
#include "GameBase/EngineNames.h"
#include "QorProtoBase/NamedEnum.h"

namespace TzGame {

// How the rows stand within the block; None is Left.
NAMED_ENUM(TextPivotType, int, None, Left, Right, Center);

struct RTIParam {
  explicit RTIParam(std::string content) : Content(std::move(content)) {}
  RTIParam(std::string content, TextPivotType pivotType, int fontSize, int iconSize)
      : Content(std::move(content)), PivotType(pivotType), FontSize(fontSize), IconSize(iconSize) {}

  void SetColor(Color color) { TextColor = color; }
  // A row has room for one character or icon at least.
  void CheckValidWidth() {
    if (OneLineWidth > 0) OneLineWidth = std::max({OneLineWidth, FontSize, IconSize});
  }

  std::string Content;
  TextPivotType PivotType = TextPivotType::Center;
  int FontSize = 22;
  // Whether the labels read colour tags.
  bool RichText = true;
  // The height of icons and faces.
  int IconSize = 24;
  // What a row of text is higher than the font size.
  int TextSpaceY = 0;
  // 0 or less does not wrap.
  int OneLineWidth = 0;
  bool m_shadowEffect = false;
  bool m_outlineEffect = false;
  Color EffColor = Color::Black();
  Color TextColor = Color::Black();
};

}  // namespace TzGame
