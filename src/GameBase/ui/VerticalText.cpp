/*
 * Moves the text's finished glyph quads into columns instead of building new ones.
 * SplitIntoColumns groups the character indexes, one CellRun for each axis turns column and row
 * into a cell centre, and ModifyMesh shifts each quad there. This relies on the mesh and
 * Lines().characters using the same index.
 */
#include "GameBase/ui/VerticalText.h"

#include "Engine/Scene/Fields.h"

namespace TzGame {
namespace {

// Cells of one font size, `pitch` apart, aligned along one axis of the rectangle.
struct CellRun {
  // From the rectangle's left or upper edge.
  float CenterOf(size_t index, size_t count) const {
    // With three cells reversed, index 0 takes place 2. The count must be at least 1, as it is
    // unsigned.
    const auto place = static_cast<float>(reversed ? count - 1 - index : index);
    const float length = fontSize + pitch * static_cast<float>(count - 1);
    // Room 100, font size 20, pitch 30 and three cells: the length is 80, so a share of 0.5 puts
    // the first centre at 10 + 10 = 20.
    return (room - length) * leadingShare + fontSize / 2 + pitch * place;
  }

  float room;
  float fontSize;
  float pitch;
  float leadingShare;
  bool reversed;
};

}  // namespace

void VerticalText::ModifyMesh(UiMesh& mesh) {
  Text* text = Object().Get<Text>();
  // The first quad decides whether this is a mesh of glyphs; others are left alone.
  if (!text || mesh.empty() || mesh.front().paint != Paint::Glyph) return;
  const Rect area = GetRect().Area();
  const float size = text->FontSize();
  const Vector2 share = LeadingShare(text->GetAlignment());
  const CellRun across{area.width, size, size * text->Style().lineHeight, share.x, hAlign == ColumnOrder::RightToLeft};
  const CellRun down{area.height, size, size * textSpacing, share.y, vAlign == CharacterOrder::LowerToUpper};

  const std::vector<Column> columns = SplitIntoColumns(*text);
  for (size_t column = 0; column < columns.size(); ++column) {
    for (size_t row = 0; row < columns[column].size(); ++row) {
      const size_t index = columns[column][row];
      // The mesh may hold fewer quads than the text has characters.
      if (index >= mesh.size()) continue;
      const Vector2 target{area.x + across.CenterOf(column, columns.size()),
                           area.Max().y - down.CenterOf(row, columns[column].size())};
      // Sideways the character's advance is centred and not its ink, so that a column stands straight.
      const PlacedCharacter& character = text->Lines().characters[index];
      const float advanceCenter = text->CaretPosition(character.index).x + character.width / 2;
      mesh[index].MoveBy(target - Vector2{advanceCenter, mesh[index].Center().y});
    }
  }
}

void VerticalText::ListFields(Fields& fields) {
  fields("textSpacing", textSpacing);
  fields("hAlign", hAlign);
  fields("vAlign", vAlign);
}

std::vector<VerticalText::Column> VerticalText::SplitIntoColumns(Text& text) const {
  const std::vector<PlacedCharacter>& characters = text.Lines().characters;
  const float pitch = text.FontSize() * textSpacing;
  std::vector<Column> columns;
  float height = 0;
  for (size_t index = 0; index < characters.size(); ++index) {
    if (characters[index].code == '\n') {
      // Two breaks in a row leave an empty column, which still takes up its width.
      columns.emplace_back();
      height = 0;
    }
    // Characters without width take no cell.
    if (characters[index].width <= 0) continue;
    height += pitch;
    const bool isFull = text.Truncates() && height > GetRect().Height();
    // At height 100 and pitch 30 the fourth character would reach 120, so it opens a new column
    // and counts as its first 30.
    if (isFull) height = pitch;
    if (isFull || columns.empty()) columns.emplace_back();
    columns.back().push_back(index);
  }
  return columns;
}

}  // namespace TzGame
