/*
 * Lays runs out in rows of child objects under the item. The caller passes the runs in order to
 * Add and then calls Finish once. Wrap cuts texts into pieces that fit; each piece or picture
 * takes a child from a pool and is appended to the last row. Positions wait for Finish, because
 * the alignment needs the widest row. Children of the former layout are used again in order, and
 * Finish destroys the surplus.
 */
#include "GameBase/ui/RichTextRows.h"

#include <algorithm>

#include "Engine/Render/TextLayout.h"
#include "QorProtoBase/Numbers.h"
#include "QorProtoBase/Text.h"

namespace TzGame {
namespace {

// The count of used children also marks where the surplus begins for DestroyUnused. An entry whose
// object has gone is filled with a new one.
template <class T>
T& TakeChild(std::vector<Ref<T>>& pool, size_t& used, std::string_view name, SceneObject& parent) {
  if (used == pool.size()) pool.emplace_back();
  Ref<T>& child = pool[used++];
  if (child) return *child;
  // With anchors and pivot at the top left, x counts from the block's left edge and y goes
  // negative downwards.
  constexpr Vector2 kTopLeft{0, 1};
  UiRect& rect = UiRect::Create(name, &parent);
  rect.SetAnchors(kTopLeft, kTopLeft);
  rect.SetPivot(kTopLeft);
  child = rect.Object().Add<T>();
  child->SetBlocksPointer(false);
  return *child;
}

template <class T>
void DestroyUnused(std::vector<Ref<T>>& pool, size_t used) {
  for (; pool.size() > used; pool.pop_back()) {
    if (pool.back()) SceneObject::Destroy(&pool.back()->Object());
  }
}

// Square for an unknown sprite.
float AspectOf(const SpritePtr& sprite) { return sprite && sprite->size.y > 0 ? sprite->size.x / sprite->size.y : 1; }

float LeadingShareOf(TextPivotType pivot) {
  if (pivot == TextPivotType::Center) return 0.5f;
  return pivot == TextPivotType::Right ? 1 : 0;
}

}  // namespace

void ExpressionRunData::ShowNextFrame() {
  // The image may have been destroyed since the layout; the frame number advances all the same.
  if (m_img) RichTextCfgHelper::SetSprite(*m_img, m_frameData->m_listFrameIcon[m_frameIdx].icon);
  m_frameIdx = (m_frameIdx + 1) % m_frameData->m_listFrameIcon.size();
}

RichTextRows::RichTextRows(SceneObject& item, RichTextChildren& children, const RTIParam& param, Typeface typeface)
    : m_item(item), m_children(children), m_param(param), m_typeface(typeface) {
  // The images go back to the pool and may become icons now, which an old face would otherwise
  // keep overwriting.
  m_children.faces.clear();
}

void RichTextRows::Add(const TextGrammarData& run, const std::any& linkData) {
  // Made at the first run, so a text without runs has no rows and a size of zero.
  if (m_rows.empty()) m_rows.emplace_back();
  switch (run.type) {
    case TextFormatType::None:
    case TextFormatType::Color: return AddText(run);
    case TextFormatType::Face:
    case TextFormatType::Icon: return AddPicture(run);
    case TextFormatType::Link: return AddLink(run.formatString, linkData);
  }
}

Vector2 RichTextRows::Finish(Vector2 iconOffset) {
  DestroyUnused(m_children.labels, m_labelsUsed);
  DestroyUnused(m_children.icons, m_iconsUsed);
  DestroyUnused(m_children.links, m_linksUsed);
  Vector2 size;
  for (const TextRowData& row : m_rows) {
    size = {std::max(size.x, static_cast<float>(row.rowWidth)), size.y + static_cast<float>(row.rowHeight)};
  }
  float top = 0;
  for (size_t i = 0; i < m_rows.size(); ++i) {
    if (i > 0) top -= static_cast<float>(m_rows[i - 1].rowHeight + m_rows[i].rowHeight) / 2;
    PlaceRow(m_rows[i], top, size.x, iconOffset);
  }
  return size;
}

void RichTextRows::AddPicture(const TextGrammarData& run) {
  QorImage& image = TakeChild(m_children.icons, m_iconsUsed, "sprite_icon", m_item);
  if (run.type == TextFormatType::Face) {
    // The parser makes a Face run only for a known key, and keys are not removed, so the data is
    // there.
    m_children.faces.push_back({image, RichTextCfgHelper::GetExpressionData(run.formatString)});
    // Shown at once, because the width below is measured from the sprite.
    m_children.faces.back().ShowNextFrame();
  } else {
    RichTextCfgHelper::SetSprite(image, run.formatString);
  }
  const auto height = static_cast<float>(m_param.IconSize);
  // A sprite of 40 by 20 at an icon size of 24 becomes 48 wide.
  const float width = AspectOf(image.GetSprite()) * height;
  image.GetRect().SetSize({width, height});
  if (!Fits(width)) m_rows.emplace_back();
  Append(run.type, image.GetRect(), Saturate<int>(width), m_param.IconSize);
}

void RichTextRows::AddText(const TextGrammarData& run) {
  Wrap(run.text, run.type, [&](std::string_view piece, float width) {
    QorText& label = TakeChild(m_children.labels, m_labelsUsed, "label_info", m_item);
    Dress(label, run.type, width);
    // Each piece is a label of its own and needs its own pair of tags.
    label.SetText(WithColorOf(run, piece));
  });
}

void RichTextRows::AddLink(const std::string& link, const std::any& linkData) {
  const std::shared_ptr<IQorLinkParam> param = RichTextCfgHelper::CreateLinkParam(link);
  // Without a parameter the link is left out entirely, its text included.
  if (!param) return;
  param->InitParam(link, linkData);
  // The tags come off before wrapping, so that they are neither measured nor cut in two.
  const TextGrammarData shown = StripEnclosingColor(param->GetText());
  Wrap(shown.text, TextFormatType::Link, [&](std::string_view piece, float width) {
    QorLinkText& label = TakeChild(m_children.links, m_linksUsed, "link_text_info", m_item);
    Dress(label, TextFormatType::Link, width);
    // The pieces of a link share one parameter, so a click on any row reaches the same link.
    label.SetLinkInfo(WithColorOf(shown, piece), param);
  });
}

// A row ends where plain text would end it. In a link a line feed is an ordinary character, and a piece that is cut off
// keeps the room of the character that did not fit. A character that fits no row gets one to itself.
void RichTextRows::Wrap(std::string_view text, TextFormatType type,
                        const Delegate<void(std::string_view, float)>& show) {
  struct Cut {
    size_t position = 0;
    float width = 0;  // of the row's piece before it
  };
  // The end of the previous run is not known here. An ideograph is assumed, which lets a row break
  // before most first characters.
  constexpr char32_t kBeforeARun = U'一';
  const bool isLink = type == TextFormatType::Link;
  size_t start = 0;
  Cut end;
  std::optional<Cut> lastBreak;
  char32_t before = kBeforeARun;
  while (end.position < text.size()) {
    size_t next = end.position;
    const char32_t character = NextCodePoint(text, next);
    const float advance = Fonts::Advance(character, m_typeface, static_cast<float>(m_param.FontSize));
    const bool endsRow = character == '\n' && !isLink;
    const bool rowIsEmpty = end.position == start && m_rows.back().rowWidth == 0;
    // No break is noted at the start of an empty row: going back to it would take nothing and
    // repeat forever. In a row already begun, a break at the run's start moves its first word down
    // whole.
    if (!rowIsEmpty && MayBreakBetween(before, character)) lastBreak = end;
    // Closing punctuation that begins a run hangs over the edge: the run before it is already placed.
    const bool hangs = end.position == 0 && !lastBreak;
    before = character;
    // With a row width of 100 and 60 already taken, four characters of width 10 fit; the fifth
    // asks for 50 and ends the row.
    if (!endsRow && (rowIsEmpty || hangs || Fits(end.width + advance))) {
      end = {next, end.width + advance};
      continue;
    }
    // Goes back to the last place where a break is allowed, and the characters after it are read
    // again. Without one, the cut falls just before the character that did not fit.
    if (!endsRow && lastBreak) end = *lastBreak;
    // Must come before the new row is added, since the piece is appended to the last row. An empty
    // piece is shown too, which gives a blank line its height.
    show(text.substr(start, end.position - start), isLink ? end.width + advance : end.width);
    m_rows.emplace_back();
    // A line feed is skipped; after a wrap the next row starts at the cut.
    start = endsRow ? next : end.position;
    end = {start, 0};
    lastBreak.reset();
  }
  // The row stays open, so the next run goes on beside this piece.
  if (start < text.size()) show(text.substr(start), end.width);
}

bool RichTextRows::Fits(float width) const {
  // Widths are sums of fractions, and a text that fits exactly may come out a trace too wide.
  constexpr float kRoundingNoise = 0.01f;
  const auto room = static_cast<float>(m_param.OneLineWidth - m_rows.back().rowWidth);
  return m_param.OneLineWidth <= 0 || width <= room + kRoundingNoise;
}

void RichTextRows::Dress(Text& label, TextFormatType type, float width) {
  label.SetStyle({.size = static_cast<float>(m_param.FontSize),
                  .typeface = m_typeface,
                  .richText = m_param.RichText || type == TextFormatType::Link});
  label.SetAlignment(Alignment::MiddleLeft);
  label.SetColor(m_param.TextColor);
  label.SetShadow(m_param.m_shadowEffect ? m_param.EffColor : Color::Clear());
  label.SetOutline(m_param.m_outlineEffect ? m_param.EffColor : Color::Clear());
  // Rows add up whole numbers, so the label gets the same rounded width that the row counts.
  const int wholeWidth = Saturate<int>(width + 0.5f);
  label.GetRect().SetExtent(Axis::Horizontal, static_cast<float>(wholeWidth));
  Append(type, label.GetRect(), wholeWidth, m_param.FontSize + m_param.TextSpaceY);
}

void RichTextRows::Append(TextFormatType type, UiRect& rect, int width, int height) {
  TextRowData& row = m_rows.back();
  row.listElemData.push_back({type, &rect});
  row.rowWidth += width;
  // The tallest element sets the height: an icon of 26 beside text of 22 makes a row of 26.
  row.rowHeight = std::max(row.rowHeight, height);
}

void RichTextRows::PlaceRow(const TextRowData& row, float top, float blockWidth, Vector2 iconOffset) const {
  const auto rowHeight = static_cast<float>(row.rowHeight);
  // In a block of 200, a row of 120 starts at 0 for Left, 40 for Center and 80 for Right.
  float x = (blockWidth - static_cast<float>(row.rowWidth)) * LeadingShareOf(m_param.PivotType);
  for (const auto& [type, rect] : row.listElemData) {
    if (type == TextFormatType::Icon) {
      // Centres the icon in its row: a height of 24 in a row of 30 moves it down by 3.
      rect->SetAnchoredPosition(Vector2{x, top + (rect->Height() - rowHeight) / 2} + iconOffset);
    } else {
      rect->SetAnchoredPosition({x, top});
      // Labels fill the height of the row, and their middle alignment centres the letters in it.
      rect->SetExtent(Axis::Vertical, rowHeight);
    }
    x += rect->Width();
  }
}

}  // namespace TzGame
