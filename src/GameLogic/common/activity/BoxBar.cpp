/*
 * Computes where each box stands as a share of the bar, fills the bar to match the total, and lays
 * the boxes out along it. BoxBarShare and PlaceBoxes both start from BoxStops, which is what makes
 * the fill meet a box when its goal is reached. Fill sets up the marks first, since PlaceBoxes
 * measures them.
 */
#include "GameLogic/common/activity/BoxBar.h"

#include <algorithm>

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/activity/RewardStrip.h"

namespace TzGame {
namespace {

// A box is narrower than its cell, so that neighbours may overlap a little.
constexpr float kMostOverlap = 12;

// Where each box stands, as a share of the bar.
std::vector<float> BoxStops(size_t count, const BoxBarOptions& options) {
  // Three equal boxes stand at 1/3, 2/3 and 1, or at 0, 1/2 and 1 if the first is at the start. A
  // single box is left at 1, since a sum of 0 could not be divided by.
  const bool startsWithBox = options.fill == BarFill::FromFirstBox && count > 1;
  std::vector<float> stops;
  float sum = 0;
  for (size_t i = 0; i < count; ++i) {
    if (i > 0 || !startsWithBox) sum += options.weights.size() == count ? options.weights[i] : 1;
    stops.push_back(sum);
  }
  for (float& stop : stops) stop /= sum;
  return stops;
}

float ShareOfWay(int64_t done, int64_t way) {
  return way <= 0 ? 1 : std::clamp(static_cast<float>(done) / static_cast<float>(way), 0.f, 1.f);
}

std::string_view ChestAt(size_t index, size_t count) {
  // Of five boxes the first two are wood, the next two silver and the last gold; a single box is
  // gold.
  return index + 1 == count ? "chest_gold" : index < count / 2 ? "chest_wood" : "chest_silver";
}

}  // namespace

float BoxBarShare(int64_t total, std::span<const RewardBox> boxes, const BoxBarOptions& options) {
  if (boxes.empty()) return 0;
  if (options.fill == BarFill::Linear) return ShareOfWay(total, boxes.back().goal);
  const std::vector<float> stops = BoxStops(boxes.size(), options);
  int64_t lastGoal = 0;
  float lastStop = 0;
  for (size_t i = 0; i < boxes.size(); ++i) {
    if (total < boxes[i].goal) {
      // With goals of 10 and 30 at the stops 0.5 and 1, a total of 20 is halfway between them and
      // gives 0.75.
      return std::lerp(lastStop, stops[i], ShareOfWay(total - lastGoal, boxes[i].goal - lastGoal));
    }
    lastGoal = boxes[i].goal;
    lastStop = stops[i];
  }
  return 1;
}

void BoxMark::Fill(const RewardBox& box, ClaimState state, std::string_view chest) {
  const bool isTaken = state == ClaimState::Taken;
  m_imgBox.sprite(!box.icon.empty() ? box.icon : isTaken ? "chest_open" : chest);
  // An icon of its own has no opened picture, so it turns grey instead.
  m_imgBox.grey(isTaken && !box.icon.empty());
  m_goAwarded.show(isTaken);
  m_goCanGet.show(state == ClaimState::Ready || box.isChosen);
  m_goRed.show(state == ClaimState::Ready);
  m_textNum.text(box.label.empty() ? ShortCount(box.goal) : box.label);
}

void BoxBar::Fill(int64_t total, const std::vector<RewardBox>& boxes, const BoxBarOptions& options) {
  m_textTotal.text(options.totalText.empty() ? ShortCount(total) : options.totalText);
  m_itemBar.m_imgFill.fill(BoxBarShare(total, boxes, options));
  m_marks.fill(*this, m_tfTrack, boxes, [&](BoxMark& mark, const RewardBox& box, int index) {
    const ClaimState state = box.state.value_or(ClaimStateOf(total >= box.goal, box.isTaken));
    mark.Fill(box, state, ChestAt(index, boxes.size()));
    const bool asks =
        options.isOver || state == ClaimState::Ready || (state == ClaimState::Taken && options.asksWhenTaken);
    // The box is copied, because the tap comes after the caller's list may be gone. What a tap
    // does is settled here and changes with the next Fill.
    mark.click([&mark, box, asks] {
      if (asks) return box.take();
      PreviewAwards(mark, box.awards);
      box.look();
    });
  });
  PlaceBoxes(BoxStops(m_marks.size(), options));
}

// A box that its weight would put on top of the one before stands beyond the end of the bar.
void BoxBar::PlaceBoxes(std::vector<float> stops) {
  if (stops.empty()) return;
  if (const size_t count = stops.size(); count > 2) {
    // The last box keeps at least the distance of the two before it: 0.4, 0.8 and 1 become 0.4,
    // 0.8 and 1.2, while the bar still ends at 1.
    stops.back() = std::max(stops.back(), 2 * stops[count - 2] - stops[count - 3]);
  }
  const float boxWidth = m_marks[0].transform()->Width();
  const float start = stops.front() == 0 ? boxWidth / 2 : 0;
  float length = (m_scrollBoxes.rect()->Width() - start - boxWidth / 2) / stops.back();
  for (size_t i = 1; i < stops.size(); ++i) {
    // First the bar is sized to fit the view, then stretched until no two boxes are too close. Ten
    // equal boxes 100 wide need 88 / 0.1 = 880, so in a view of 500 the track becomes 930 wide and
    // scrolls.
    length = std::max(length, (boxWidth - kMostOverlap) / (stops[i] - stops[i - 1]));
  }

  m_tfTrack.rect()->SetExtent(Axis::Horizontal, start + length * stops.back() + boxWidth / 2);
  m_itemBar.rect()->PlaceInParent(Axis::Horizontal, start, length);
  for (size_t i = 0; i < stops.size(); ++i) {
    UiRect& mark = *m_marks[i].transform();
    mark.SetAnchors({0, 0.5f}, {0, 0.5f});
    mark.SetPivot({0.5f, 0.5f});
    mark.SetAnchoredPosition({start + length * stops[i], 0});
  }
}

}  // namespace TzGame
