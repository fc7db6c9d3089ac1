/*
 * Lists the awards of a box in a bubble and places it by the touched point. SetValue fills the
 * rows, fits the list's height to them and then moves panel and arrow through PointAt. Each row
 * draws its award through a reward cell and opens the tips at a tap.
 */
#include "GameLogic/common/rewards/CommonBoxTipWidget.h"

#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/common/items/EquipItem.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/common/rewards/RewardItemEx.h"
#include "GameProto/net/CSBootyAwardList.h"
#include "QorProtoBase/Format.h"

namespace TzGame {
namespace {

// Further from the middle the bubble would leave the screen, so its arrow moves instead.
constexpr float kFarthestPanelX = 160;
// Measured from the panel's middle, toward the side that was touched.
constexpr float kArrowShift = 60;
constexpr float kPanelLift = 50;
// It cuts through the fourth row, which shows that there is more.
constexpr float kTallestList = 348;

}  // namespace

class CommonBoxTipItem : public CommonBoxTipItem_tpl {
 public:
  void SetValue(const net::CSBootyAwardItem& award) {
    const BootyBaseShowData reward = BootyHelper::GetBaseShowData(award);
    m_cell->InitItem(reward);
    // The row keeps its own copy of the award, since the tap comes after the caller's list may be
    // gone.
    m_cell->SetCallBack(
        [award](RewardItemEx&) { EquipItem::ClickItemFunc(nullptr, &award, {.activeCloseBtn = true}); });
    m_textName.text(reward.ItemName);
    m_textNum.text(Format("x{0}", reward.Num));
    for (const TextHandle& label : {m_textName, m_textNum}) label.color(UICommonCfg::GetQualityColor(reward.Quality));
  }

 private:
  void OnCreate() override {
    m_cell = CreateWidget<RewardItemEx>(m_itemReward.object());
    // The count has its own text in the row, so the cell's number would show it twice.
    m_cell->ActiveNum(false);
  }

  Ref<RewardItemEx> m_cell;
};

void CommonBoxTipWidget::SetValue(const net::CSBootyAwardList& awards, Vector3 touchedWorldPosition) {
  if (IsDestroyed()) return;
  m_rows.fill(*this, m_tfContent, awards.AwardItem, &CommonBoxTipItem::SetValue, m_itemBox);
  // The height depends on the rows, so it is fitted only after they are filled.
  FitToContent(m_scrollRows, kTallestList);
  PointAt(touchedWorldPosition);
}

void CommonBoxTipWidget::OnCreate() {
  m_btnClosePanel.click([this] { Show(false); });
}

void CommonBoxTipWidget::PointAt(Vector3 worldPosition) {
  const Vector3 touched = transform()->PointToLocal(worldPosition);
  // A touch at x = 200 puts the panel at 160 and the arrow at 60 to the right; at x = -100 the
  // panel itself moves to -100 and the arrow stays in the middle.
  const float arrowX = std::abs(touched.x) >= kFarthestPanelX ? std::copysign(kArrowShift, touched.x) : 0;
  m_imgArrow.rect()->SetLocalPosition({arrowX, m_imgArrow.rect()->LocalPosition().y, 0});
  m_goPanel.rect()->SetLocalPosition(
      {std::clamp(touched.x, -kFarthestPanelX, kFarthestPanelX), touched.y + kPanelLift, 0});
}

}  // namespace TzGame
