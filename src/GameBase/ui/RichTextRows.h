// One layout of a rich text: turns runs into child objects, wraps them into rows and places them.
#pragma once

#include <any>
#include <vector>

#include "GameBase/ui/QorImage.h"
#include "GameBase/ui/QorLinkText.h"
#include "GameBase/ui/RTIParam.h"
#include "GameBase/ui/RichTextMarkup.h"
#include "QorProtoBase/Delegate.h"

namespace TzGame {

// A face that is being played.
struct ExpressionRunData {
  void ShowNextFrame();

  Ref<Image> m_img;
  const ExpressionFrameData* m_frameData = nullptr;
  size_t m_frameIdx = 0;
};

// The children of the last layout in order of use; the next layout uses them again.
struct RichTextChildren {
  std::vector<Ref<QorText>> labels;
  std::vector<Ref<QorImage>> icons;
  std::vector<Ref<QorLinkText>> links;
  std::vector<ExpressionRunData> faces;
};

class RichTextRows {
 public:
  RichTextRows(SceneObject& item, RichTextChildren& children, const RTIParam& param, Typeface typeface);

  void Add(const TextGrammarData& run, const std::any& linkData);
  // Destroys the children that are left over and places the others. Answers the size of the block.
  Vector2 Finish(Vector2 iconOffset);
  int Count() const { return static_cast<int>(m_rows.size()); }

 private:
  struct TextElemData {
    TextFormatType type;
    UiRect* rect;
  };
  struct TextRowData {
    int rowWidth = 0;
    int rowHeight = 0;
    std::vector<TextElemData> listElemData;
  };

  void AddPicture(const TextGrammarData& run);
  void AddText(const TextGrammarData& run);
  void AddLink(const std::string& link, const std::any& linkData);
  // Hands each row's piece of the text to `show`, with its width.
  void Wrap(std::string_view text, TextFormatType type, const Delegate<void(std::string_view, float)>& show);
  bool Fits(float width) const;
  void Dress(Text& label, TextFormatType type, float width);
  void Append(TextFormatType type, UiRect& rect, int width, int height);
  void PlaceRow(const TextRowData& row, float top, float blockWidth, Vector2 iconOffset) const;

  SceneObject& m_item;
  RichTextChildren& m_children;
  const RTIParam& m_param;
  Typeface m_typeface;
  size_t m_labelsUsed = 0;
  size_t m_iconsUsed = 0;
  size_t m_linksUsed = 0;
  std::vector<TextRowData> m_rows;
};

}  // namespace TzGame
