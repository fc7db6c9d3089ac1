/*
 * Lists the learnt moves for the slot m_pos and keeps the choice as an id in m_chosenId. Init
 * picks the first move and Fill draws the rows and the button; a tap on a row changes the choice
 * and fills again. The button compares the choice with what the slot holds now and sends the
 * fitting request.
 */
#include "GameLogic/cultivation/wuxue/WuXueZhaoShiUseUI.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/cultivation/wuxue/PlayerWuXueData.h"
#include "GameLogic/cultivation/wuxue/WuXueNetMgr.h"
#include "GameLogic/events/IWuXueUI.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/CultivationTexts.h"

namespace TzGame {
namespace {

// The list points into the role's own arts, so it is fetched anew for each use and not kept.
PlayerWuXueData::List LearntMoves() {
  PlayerWuXueData::List moves;
  for (const WuXueInfo& art : CurrentRole()->WuXueData().Arts()) {
    if (art.IsActive() && art.IsMove()) moves.push_back(&art);
  }
  PlayerWuXueData::SortZhaoShiUseList(moves);
  return moves;
}

}  // namespace

void WuXueZhaoShiUseUI::OnCreate() {
  m_btnClose.click([this] { Close(); });
  m_btnEquip.click([this] { OnClickEquipBtn(); });
  // Any update of the arts also puts the choice back on the first move.
  AddUIEvent(IWuXueUI::UpdateWuXueData, [this] { Init(m_pos); });
}

void WuXueZhaoShiUseUI::Init(net::WuXueInstallPos pos) {
  const PlayerWuXueData::List moves = LearntMoves();
  m_pos = pos;
  m_chosenId = moves.empty() ? 0 : moves.front()->WuXueID();
  Fill();
}

void WuXueZhaoShiUseUI::Fill() {
  const auto fillRow = [this](WuXueItem& row, const WuXueInfo* move) {
    const SlotMark markIfInstalled = move->InstallPos() == m_pos ? SlotMark::ThisSlot : SlotMark::OtherSlot;
    row.RefreshDataFromZhaoshi(*move, move->IsInstalled() ? markIfInstalled : SlotMark::None);
    row.ShowChooseImg(move->WuXueID() == m_chosenId);
    // Takes the id and not the pointer, which may no longer hold when the row is tapped.
    row.click([this, id = move->WuXueID()] {
      m_chosenId = id;
      Fill();
    });
  };
  m_rows.fill(*this, m_rectContent, LearntMoves(), fillRow, m_itemWuXue);
  m_itemEmpty.show(m_rows.empty());

  // Only counts if the slot is taken: the installed move itself can be unloaded, another one
  // exchanged for it. An empty slot offers to equip.
  const TextId ifTaken =
      m_chosenId == InstalledId() ? TextDefine::ID_LABEL_UNLOAD : TextDefine::ID_LABEL_WUXUE_EXCHANGE;
  m_btnEquip.m_textName.text(Tr(InstalledId() == 0 ? TextDefine::ID_LABEL_EQUIP : ifTaken));
}

void WuXueZhaoShiUseUI::OnClickEquipBtn() {
  Close();
  if (m_chosenId == 0) return;
  if (m_chosenId == InstalledId()) return WuXueNetMgr::Instance().UnInstallWuXueReq(m_pos);
  WuXueNetMgr::Instance().InstallWuXueReq(m_chosenId, m_pos, InstalledId());
}

uint32_t WuXueZhaoShiUseUI::InstalledId() const {
  const WuXueInfo* move = CurrentRole()->WuXueData().GetCurEquipZhaoShiWuXueInfo(m_pos);
  return move ? move->WuXueID() : 0;
}

}  // namespace TzGame
