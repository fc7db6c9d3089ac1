/*
 * Gives the texts of repeated cells one common size, so that a text that must shrink takes its
 * counterparts with it. SizeFor notes what fits one text and applies the limit set last. Update
 * finds the counterparts, sets a new limit for them all and returns those whose size this changes.
 */
#include "Engine/Ui/SharedTextSize.h"

#include <algorithm>
#include <cmath>
#include <span>

#include "Engine/Ui/Text.h"

namespace Engine {
namespace {

// One very long text does not make a whole list small.
constexpr float kLeastShareForOthers = 0.8f;

// The object counts itself, hence more than one. It must have a parent.
bool HasNamesakeBeside(const SceneObject& object) {
  return std::ranges::count(object.Parent()->Children(), object.Name(), &SceneObject::Name) > 1;
}

// The names lead upwards.
void CollectTexts(const SceneObject& from, std::span<const std::string_view> way, std::vector<Text*>& texts) {
  if (way.empty()) {
    if (Text* text = from.Get<Text>()) texts.push_back(text);
    return;
  }
  for (const SceneObject* child : from.Children()) {
    if (child->IsActive() && child->Name() == way.back()) CollectTexts(*child, way.first(way.size() - 1), texts);
  }
}

// The cells may stand in rows that are copies, too.
std::vector<Text*> TextsOfEqualCells(const Text& text) {
  std::vector<std::string_view> way;
  const SceneObject* object = &text.Object();
  bool isInCell = false;
  // Climbs to the first repeated ancestor, or the text itself, and on while the names repeat. For
  // a Label in repeated Cells in repeated Rows the way is Label, Cell, Row, and the search starts
  // at the parent of the rows.
  for (; object->Parent() != nullptr; object = object->Parent()) {
    const bool isCell = HasNamesakeBeside(*object);
    if (isInCell && !isCell) break;
    isInCell = isCell;
    way.push_back(object->Name());
  }
  std::vector<Text*> texts;
  if (isInCell) CollectTexts(*object, way, texts);
  std::erase_if(texts, [&text](const Text* other) {
    const SharedTextSize* shared = other->Object().Get<SharedTextSize>();
    return other->FontSize() != text.FontSize() || shared == nullptr || !shared->IsActiveAndEnabled();
  });
  return texts;
}

}  // namespace

float SharedTextSize::SizeFor(float fittingSize) {
  m_fittingSize = fittingSize;
  return std::min(fittingSize, m_largestSize);
}

std::vector<Text*> SharedTextSize::Update(const Text& text) {
  std::vector<Text*> texts = TextsOfEqualCells(text);
  float size = text.FontSize();
  for (const Text* other : texts) size = std::min(size, other->Object().Get<SharedTextSize>()->m_fittingSize);
  // At a font size of 30 the limit is at least 24: a text that fits only at 15 is drawn at 15, the
  // others at 24.
  size = std::max(size, std::round(text.FontSize() * kLeastShareForOthers));
  std::erase_if(texts, [size](const Text* other) {
    auto& shared = *other->Object().Get<SharedTextSize>();
    // Compares the sizes under the old and the new limit. If the limit falls from 30 to 26, a text
    // that fits at 28 changes, one that fits at 20 doesn't.
    const float before = std::min(shared.m_fittingSize, std::exchange(shared.m_largestSize, size));
    return std::min(shared.m_fittingSize, size) == before;
  });
  return texts;
}

Text* SharedTextSize::TextThatCounts() const {
  Text* text = Object().Get<Text>();
  // A text that fits at its full size holds no other down.
  return text != nullptr && m_fittingSize < text->FontSize() ? text : nullptr;
}

void SharedTextSize::OnEnabled() {
  if (Text* text = TextThatCounts()) text->InvalidateMesh();
}

// Any other text finds the size for all of them when it is drawn again.
void SharedTextSize::OnDisabled() {
  const Text* text = TextThatCounts();
  const std::vector<Text*> others = text ? TextsOfEqualCells(*text) : std::vector<Text*>();
  if (!others.empty()) others.front()->InvalidateMesh();
}

}  // namespace Engine
