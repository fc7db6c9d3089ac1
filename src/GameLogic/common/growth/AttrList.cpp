/*
 * Turns present and next attribute values into texts and lays them out as a list. AttrSteps pairs
 * the two inputs by position, so both must keep the same order; WithNewAttributes can first fill
 * slots that are empty now. AttrList then chooses between full rows and a grid of halves by the
 * room it has. An empty next text means that there is no step to show, and hides the arrow.
 */
#include "GameLogic/common/growth/AttrList.h"

#include <algorithm>
#include <cmath>

#include "GameBase/ui/RichTextCfgHelper.h"
#include "GameLogic/common/attributes/AttrHelper.h"
#include "GameLogic/common/names/JoinedWords.h"
#include "QorProtoBase/Format.h"

namespace TzGame {
namespace {

// From this width on a row has room for the gain, and the list may use columns.
constexpr float kAttrRowWidthWithGain = 670;
constexpr float kLowestAttrRow = 30;
constexpr float kTallestAttrRow = 60;
// Lower rows would touch each other.
constexpr float kLowestAiryRow = 36;

// `next` is null without a next step.
AttrStep StepOf(const ResDef::ResAttrImpactData& now, const ResDef::ResAttrImpactData* next,
                const std::string& prefix) {
  // The present value decides the format for the next value and the gain too.
  const bool isPercent = AttrHelper::ShowsAsPercent(now.DataType, now.AddType);
  const auto text = [isPercent](double value) { return AttrHelper::ValueText(static_cast<float>(value), isPercent); };
  AttrStep step{.name = TwoWords(prefix, AttrHelper::NameOf(now.DataType)),
                .now = text(now.Value),
                .icon = AttrHelper::IconOf(now.DataType)};
  if (next == nullptr) return step;
  step.next = text(next->Value);
  // From the values as they are shown, so that the three figures add up.
  const auto shown = [isPercent](double value) {
    // Whole numbers are cut, not rounded: 10.9 rising to 12.1 reads 10, 12 and a gain of 2.
    // Percentages are compared at six decimals.
    return isPercent ? std::round(value * 1e6) / 1e6 : std::floor(value);
  };
  const double gain = shown(next->Value) - shown(now.Value);
  if (gain > 0) step.gain = "+" + text(gain);
  return step;
}

bool IsNothing(const AttrStep& step) {
  // Judged by the texts: "0" without a next value or with "0" again is nothing, while "0" rising
  // to "5" is kept.
  return (step.now == "0" || step.now == "0%") && (step.next.empty() || step.next == step.now);
}

// At the top, where nothing rises, a page may give the present values as the next ones.
void ForgetRepeatedValues(std::vector<AttrStep>& steps) {
  // If one step rises from 10 to 12 and another stays at 5, the second loses its next value. If
  // none rises, all keep theirs.
  if (std::ranges::all_of(steps, [](const AttrStep& step) { return step.gain.empty(); })) return;
  for (AttrStep& step : steps) {
    if (step.next == step.now) step.next.clear();
  }
}

}  // namespace

std::vector<AttrStep> AttrSteps(std::span<const ResDef::ResAttrImpactData> now,
                                std::span<const ResDef::ResAttrImpactData> next, const std::string& prefix) {
  std::vector<AttrStep> steps;
  for (size_t i = 0; i < now.size(); ++i) {
    // Type 0 marks an empty slot and is passed over. Where the next list is shorter, the step has
    // no next value.
    if (now[i].DataType != 0) steps.push_back(StepOf(now[i], i < next.size() ? &next[i] : nullptr, prefix));
  }
  // Rows of zero go only if another row has something to say; otherwise the list would end up
  // empty.
  if (!std::ranges::all_of(steps, IsNothing)) std::erase_if(steps, IsNothing);
  ForgetRepeatedValues(steps);
  return steps;
}

std::vector<ResDef::ResAttrImpactData> WithNewAttributes(std::span<const ResDef::ResAttrImpactData> now,
                                                         std::span<const ResDef::ResAttrImpactData> next) {
  std::vector<ResDef::ResAttrImpactData> attributes(now.begin(), now.end());
  for (size_t i = 0; i < std::min(now.size(), next.size()); ++i) {
    // The new attribute starts at 0, so one that comes with 5 shows as 0 to 5 instead of being
    // passed over by AttrSteps. Entries beyond the shorter list are not added.
    if (now[i].DataType == 0) attributes[i] = {next[i].DataType, next[i].AddType, 0};
  }
  return attributes;
}

std::string NextInBrackets(const std::string& next) {
  return Format("<color=#good>({0}{1})</color>", RichTextCfgHelper::m_iconUpJianTouName, next);
}

void AttrRow::Fill(const AttrStep& step, int index) {
  m_goShade.show(index % 2 == 0);
  m_imgIcon.sprite(step.icon);
  m_textName.text(step.name);
  m_textVal.text(step.now);
  // The arrow depends on the next value alone, so it can stand without a gain.
  m_goArrow.show(!step.next.empty());
  m_textNextVal.text(step.next);
  m_textUp.text(step.gain);
}

void AttrHalf::Fill(const AttrStep& step) {
  m_imgIcon.sprite(step.icon);
  m_textName.text(step.name);
  m_textVal.text(step.now);
  m_goArrow.show(!step.next.empty());
  m_textNextVal.text(step.next);
}

void AttrList::Fill(const std::vector<AttrStep>& steps, const std::string& note) {
  m_textNote.show(!note.empty());
  m_textNote.text(note);
  const float room = transform()->Height() - (note.empty() ? 0 : m_textNote.rect()->Height());
  const bool isWide = transform()->Width() >= kAttrRowWidthWithGain;
  // With a room of 400, 12 steps would need 432 for airy rows, so a wide list takes columns. With
  // 11 steps, 396 still fits.
  const bool inColumns = isWide && room < kLowestAiryRow * static_cast<float>(steps.size());
  m_gridHalves.show(inColumns);
  // Both are filled every time, one with an empty list, so that the layout not in use holds no
  // steps.
  m_halves.fill(*this, m_gridHalves, inColumns ? steps : std::vector<AttrStep>(), &AttrHalf::Fill);
  m_rows.fill(*this, m_tfRows, inColumns ? std::vector<AttrStep>() : steps, &AttrRow::Fill);
  const float count = static_cast<float>(steps.size());
  // In a room of 400, 5 steps would get 80 each and are held to 60; 20 in a narrow list would get
  // 20 and are raised to 30. The 1 avoids a division by zero for an empty list.
  const float height = std::clamp(room / std::max(count, 1.f), kLowestAttrRow, kTallestAttrRow);
  for (AttrRow* row : m_rows.all()) {
    row->transform()->SetExtent(Axis::Horizontal, transform()->Width());
    row->m_textUp.show(isWide);
    row->transform()->SetExtent(Axis::Vertical, height);
  }
  // Half of the spare height goes above the rows to centre them: 400 less 5 rows of 60 leaves 100,
  // so 50. Rows that overflow make this negative, and the gap is then 0.
  const float left = inColumns ? 0 : room - height * count;
  m_goAbove.rect()->SetExtent(Axis::Vertical, std::max(left, 0.f) / 2);
}

void LevelStep::Fill(const std::string& now, const std::string& next) {
  m_textLv.text(now);
  // At the last level the caller passes an empty next text, and only the present level remains.
  m_goArrow.show(!next.empty());
  m_textNextLv.show(!next.empty());
  m_textNextLv.text(next);
}

}  // namespace TzGame
