// Turns the text beside it into columns of upright characters; the text's alignment says where the block stands.
#pragma once

#include <vector>

#include "Engine/Ui/Text.h"
#include "GameBase/EngineNames.h"

namespace TzGame {

NAMED_ENUM(ColumnOrder, int, LeftToRight, RightToLeft);
NAMED_ENUM(CharacterOrder, int, UpperToLower, LowerToUpper);

class VerticalText : public MeshEffect {
 public:
  static constexpr std::string_view kTypeName = "VerticalText";
  using HorizontalAlignment = ColumnOrder;
  using VerticalAlignment = CharacterOrder;

  void ModifyMesh(UiMesh& mesh) override;
  void ListFields(Fields& fields) override;

  // From one character of a column to the next, in font sizes. Columns are the text's line height apart.
  float textSpacing = 1;
  HorizontalAlignment hAlign = HorizontalAlignment::LeftToRight;
  VerticalAlignment vAlign = VerticalAlignment::UpperToLower;

 private:
  // The indexes of its characters, in reading order.
  using Column = std::vector<size_t>;

  std::vector<Column> SplitIntoColumns(Text& text) const;
};

}  // namespace TzGame
