#include "GameLogic/common/growth/AttrList.h"

#include <algorithm>

#include "GameLogic/common/attributes/AttrHelper.h"
#include "GameLogic/common/names/JoinedWords.h"
#include "QorProtoBase/Format.h"

namespace TzGame {
namespace {

constexpr float kAttrRowWidthWithGain = 670;
constexpr float kLowestAttrRow = 30;
constexpr float kTallestAttrRow = 60;
// Lower rows would touch each other.
constexpr float kLowestAiryRow = 36;

}  // namespace

std::vector<AttrStep> AttrSteps(std::span<const ResDef::ResAttrImpactData> now,
                                std::span<const ResDef::ResAttrImpactData> next, const std::string& prefix) {
  std::vector<AttrStep> steps;
  for (size_t i = 0; i < now.size(); ++i) {
    const ResDef::ResAttrImpactData& kind = now[i].DataType == 0 && i < next.size() ? next[i] : now[i];
    if (kind.DataType == 0) continue;
    const bool isPercent = AttrHelper::ShowsAsPercent(kind.DataType, kind.AddType);
    // Whole numbers would hide a small rise.
    const bool inTenths = !isPercent && i < next.size() && next[i].Value > now[i].Value &&
                          std::floor(next[i].Value) == std::floor(now[i].Value);
    const auto text = [isPercent, inTenths](double value) {
      return inTenths ? GeneralText(value) : AttrHelper::ValueText(static_cast<float>(value), isPercent);
    };
    const auto shown = [isPercent, inTenths](double value) {
      return isPercent ? std::round(value * 1e6) / 1e6 : inTenths ? std::round(value * 10) / 10 : std::floor(value);
    };
    AttrStep step{.name = TwoWords(prefix, AttrHelper::NameOf(kind.DataType)),
                  .now = text(shown(now[i].Value)),
                  .icon = AttrHelper::IconOf(kind.DataType)};
    if (i < next.size()) {
      step.next = text(shown(next[i].Value));
      // From the values as they are shown, so that the three figures add up.
      const double gain = shown(next[i].Value) - shown(now[i].Value);
      if (gain > 0) step.gain = "+" + text(gain);
    }
    steps.push_back(std::move(step));
  }
  const auto isNothing = [](const AttrStep& step) {
    return (step.now == "0" || step.now == "0%") && (step.next.empty() || step.next == step.now);
  };
  if (!std::ranges::all_of(steps, isNothing)) std::erase_if(steps, isNothing);
  // At the top, where nothing rises, a page may repeat the present values.
  const bool isStep = std::ranges::any_of(steps, [](const AttrStep& step) { return !step.gain.empty(); });
  if (!isStep) return steps;
  for (AttrStep& step : steps) {
    if (step.next == step.now) step.next.clear();
  }
  return steps;
}

void AttrRow::Fill(const AttrStep& step, int index) {
  m_goShade.show(index % 2 == 0);
  m_imgIcon.sprite(step.icon);
  m_textName.text(step.name);
  m_textVal.text(step.now);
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
  const bool inColumns = isWide && room < kLowestAiryRow * static_cast<float>(steps.size());
  m_gridHalves.show(inColumns);
  m_halves.fill(*this, m_gridHalves, inColumns ? steps : std::vector<AttrStep>(), &AttrHalf::Fill);
  m_rows.fill(*this, m_tfRows, inColumns ? std::vector<AttrStep>() : steps, &AttrRow::Fill);
  const float count = static_cast<float>(steps.size());
  const float height = std::clamp(room / std::max(count, 1.f), kLowestAttrRow, kTallestAttrRow);
  for (AttrRow* row : m_rows.all()) {
    row->transform()->SetExtent(Axis::Horizontal, transform()->Width());
    row->m_textUp.show(isWide);
    row->transform()->SetExtent(Axis::Vertical, height);
  }
  const float left = inColumns ? 0 : room - height * count;
  m_goAbove.rect()->SetExtent(Axis::Vertical, std::max(left, 0.f) / 2);
}

void LevelStep::Fill(const std::string& now, const std::string& next) {
  m_textLv.text(now);
  m_goArrow.show(!next.empty());
  m_textNextLv.show(!next.empty());
  m_textNextLv.text(next);
}

}  // namespace TzGame
