/*
 * Draws the board's cells and boxes and handles their clicks. Each Fill reads the state from the
 * shared FullRiceActData, and each click checks it again: what is ready is asked for, and anything
 * else shows its rewards. A cell opens that preview itself, while a box passes it to the window by
 * an event.
 */
#include "GameLogic/welfare/fullrice/FullRiceCells.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/activity/Claiming.h"
#include "GameLogic/common/activity/RewardStrip.h"
#include "GameLogic/events/IFullRiceUI.h"
#include "GameLogic/welfare/centre/WelfareDataMgr.h"
#include "GameProto/net/CSRiceFullActCellReq.h"
#include "GameProto/net/CSRiceFullActCumuBoxReq.h"
#include "GameProto/net/RiceFullBoard.h"
#include "GameProto/texts/CommonTexts.h"
#include "QorProtoBase/Format.h"

namespace TzGame {
namespace {

const FullRiceActData& Rice() { return WelfareDataMgr::Instance().FullRiceActData; }

// Only the first reward fits the cell; with an empty list the cell is hidden and nothing is read
// from it.
void ShowFirstAward(RewardItem& cell, const net::CSBootyAwardList& awards) {
  cell.Show(!awards.AwardItem.empty());
  if (awards.AwardItem.empty()) return;
  cell.InitItem(awards.AwardItem[0]);
  cell.ShowNum(AwardCountText(awards.AwardItem[0].AwardItemCnt));
}

}  // namespace

std::string RiceProgressText(uint32_t have, uint32_t need) {
  // Equal counts as enough: 60 of 60 takes the first text, 59 of 60 the second.
  return Tr(have >= need ? TextDefine::ID_LABEL_WUXUE_ITEM_ENOUGH_RGB : TextDefine::ID_LABEL_WUXUE_ITEM_NOT_ENOUGH_RGB,
            have, need);
}

void FullRiceCellItem::Fill(const net::CSRiceFullBaseCfgEntry& cell) {
  const bool isTaken = Rice().IsCellTaken(cell);
  const bool isReady = Rice().CanTakeCell(cell);
  // Taken is tested first; a taken cell is never ready, so the glow and the received mark exclude
  // each other.
  ObjectHandle(rootObject()).sprite(isTaken ? "dg_bk_ylq" : isReady ? "dg_bk_dq" : "dg_bk_dark");
  m_goGlow.show(isReady);
  m_goReceived.show(isTaken);
  ShowFirstAward(m_itemReward.as<RewardItem>(), cell.BootyList);
  m_textProgress.text(RiceProgressText(Rice().ChargeOfDay(cell.Day), cell.NeedCharge));
  // The cell is copied, so the click does not depend on the list it was filled from, which was a
  // temporary one for the day.
  click([this, cell] {
    // The cast drops the result, so that both ways out of the click return nothing.
    if (Rice().CanTakeCell(cell)) return void(AskForAwards(net::CSRiceFullActCellReq{.CellID = cell.CellID}));
    PreviewAwards(*this, cell.BootyList);
  });
}

void FullRiceTaskItem::Fill(const net::CSRiceFullCumuCellCfgEntry& box, TextId line) {
  // A box shows either the chest picture or its first reward, never both, and the reward is filled
  // only where it is seen.
  const bool isChest = box.IsShowBoxIcon == 1;
  m_imgBox.show(isChest);
  m_itemReward.show(!isChest);
  if (!isChest) ShowFirstAward(m_itemReward.as<RewardItem>(), box.BootyList);
  // The line's name comes before the count of its finished cells, measured against the cells of
  // one line.
  m_textProgress.text(
      Format("{0} {1}", Tr(line), RiceProgressText(Rice().ProgressOf(box), net::RiceFullBoard::kCellsOfLine)));
  m_goGlow.show(Rice().CanTakeBox(box));
  m_goRedPoint.show(Rice().CanTakeBox(box));
  m_goReceived.show(Rice().IsBoxTaken(box));
  click([this, box] {
    if (Rice().CanTakeBox(box)) return void(AskForAwards(net::CSRiceFullActCumuBoxReq{.NOID = box.NOID}));
    // The position goes along so that the window can place the preview by the box that was
    // clicked.
    IFullRiceUI::OnClickCellItem(box.BootyList, transform()->Position());
  });
}

}  // namespace TzGame
