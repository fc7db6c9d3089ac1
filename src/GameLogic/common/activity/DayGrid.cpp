/*
 * Shows a list of days as cells that flow from left to right and wrap into rows, inside a view
 * that scrolls. DayGrid::Fill draws the cells, places them by their own sizes and notes where the
 * view should first stand; OnUpdate carries out that scroll later, once. Each DayCell turns a
 * day's state into its marks and decides what a tap does.
 */
#include "GameLogic/common/activity/DayGrid.h"

#include <algorithm>

#include "Engine/Ui/Layout.h"
#include "GameLogic/app/Tr.h"
#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/common/activity/RewardStrip.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameProto/texts/CommonTexts.h"

namespace TzGame {
namespace {

constexpr float kDayGap = 14;
// Room for the red points on the corners.
constexpr float kDayMargin = 8;
constexpr float kIconScaleInRoundFrame = 0.76f;

}  // namespace

void DayCell::Fill(const DayReward& day, FrameShape shape) {
  const bool isReady = day.state == DayState::Ready;
  // A grand cell keeps the background of its template.
  if (!day.isGrand) ObjectHandle(rootObject()).sprite(isReady || day.isCurrent ? "card_on" : "card");
  const std::string label = day.label.empty() ? Tr(TextDefine::ID_LABEL_LIANXU_CHARGE_DAY, day.day) : day.label;
  m_textDay.text(label);
  m_textDay.show(!isReady);
  m_goToday.show(isReady);
  m_textToday.text(label);
  m_goRed.show(isReady);
  m_goWaiting.show(day.state == DayState::Waiting);
  m_goMissed.show(day.state == DayState::Missed);
  m_goAwarded.show(day.state == DayState::Taken);
  const bool shines = day.shines && isReady;
  // The effect is made when first needed and then only switched on and off, as a later Fill may
  // give this cell a day that doesn't shine.
  if (shines && !m_shine) m_shine = PlayEffect(*this, m_goShine, CommonEffectID::EffectPinZhiHong);
  if (m_shine) m_shine->SetActive(shines);

  const auto& awards = day.awards.AwardItem;
  m_goMore.show(awards.size() > 1);
  m_goAdd.show(awards.empty() && day.choose);
  m_goExchange.show(!awards.empty() && day.choose);
  m_imgIcon.show(!awards.empty());
  m_textNum.show(!awards.empty());
  m_imgFrame.show(false);
  if (!awards.empty()) FillReward(awards[0], shape);
  // The handler holds its own copy of the day, so it doesn't depend on the caller's list. Taking
  // comes before choosing: a ready day that also has `choose` is taken.
  click([this, day] {
    if (day.state == DayState::Ready || day.state == DayState::Missed) return day.take();
    if (day.choose) return day.choose();
    PreviewAwards(*this, day.awards);
  });
}

void DayCell::FillReward(const net::CSBootyAwardItem& award, FrameShape shape) {
  const BootyBaseShowData reward = BootyHelper::GetBaseShowData(award);
  const bool isRound = shape == FrameShape::Round;
  m_imgFrame.show(isRound);
  m_imgFrame.sprite(UICommonCfg::GetSkillQualityImgName(reward.Quality));
  m_imgIcon.sprite(reward.Icon);
  m_imgIcon.rect()->SetLocalScale(Vector3::One() * (isRound ? kIconScaleInRoundFrame : 1));
  m_textNum.text(AwardCountText(reward.Num));
  TextHandle(FindChild("m_textName")).text(reward.ItemName);
}

void DayGrid::Fill(const std::vector<DayReward>& days, FrameShape shape) {
  const auto grandCount = static_cast<size_t>(std::ranges::count(days, true, &DayReward::isGrand));
  m_plainCells.resize(*this, m_tfDays, days.size() - grandCount);
  m_grandCells.resize(*this, m_tfDays, grandCount);
  // With too few cells the indexing below would run past the end. Leaving here also keeps
  // m_wasFilled unset, so a later Fill can still do the first scroll.
  if (m_plainCells.size() + m_grandCells.size() < days.size()) return;

  size_t plainUsed = 0;
  size_t grandUsed = 0;
  const float rightEnd = m_tfDays.rect()->Width() - kDayMargin;
  Vector2 corner{kDayMargin, kDayMargin};
  float bottom = kDayMargin;
  float topBefore = 0;
  for (const DayReward& day : days) {
    DayCell& cell = day.isGrand ? m_grandCells[grandUsed++] : m_plainCells[plainUsed++];
    cell.Fill(day, shape);
    UiRect& rect = *cell.transform();
    // Anchored to the top left corner with the pivot in the middle, a cell is placed by its
    // centre, and y grows downwards as a negative number.
    rect.SetAnchors({0, 1}, {0, 1});
    rect.SetPivot({0.5f, 0.5f});
    // With a width of 472 the right end is 464. Cells 100 wide start at 8, 122, 236 and 350; a
    // fifth would end at 564, so it goes back to 8. If the cells are 120 high, its top is 128 + 14
    // = 142.
    if (corner.x + rect.Width() > rightEnd) corner = {kDayMargin, bottom + kDayGap};
    rect.SetAnchoredPosition({corner.x + rect.Width() / 2, -corner.y - rect.Height() / 2});
    corner.x += rect.Width() + kDayGap;
    bottom = std::max(bottom, corner.y + rect.Height());
    const float top = corner.y - kDayMargin;
    // The exchange runs only for a day that is not taken, so while all are taken the first scroll
    // stays open for a later Fill. The margin is left out of `top` to keep the red points in view:
    // 142 gives 134.
    if (day.state != DayState::Taken && !std::exchange(m_wasFilled, true)) {
      const bool hasToWait = day.state == DayState::Later || day.state == DayState::Waiting;
      m_dueScroll = hasToWait ? topBefore : top;
    }
    topBefore = top;
  }
  m_tfDays.rect()->SetExtent(Axis::Vertical, bottom + kDayGap);
}

// Not within Fill: how far the view can scroll is known only after the page's layout.
void DayGrid::OnUpdate() {
  if (!m_dueScroll) return;
  // The range is read after this so that it fits the new height. A target of 400 in a range of 260
  // becomes 260, and the exchange empties m_dueScroll, which leaves later scrolling to the player.
  Layout::Update();
  const float range = m_scrollDays->ScrollRange(Axis::Vertical);
  m_scrollDays->SetScrolled(Axis::Vertical, std::min(*std::exchange(m_dueScroll, {}), range));
}

}  // namespace TzGame
