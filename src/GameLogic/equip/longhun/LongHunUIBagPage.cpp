/*
 * Lists the dragon-soul pieces that are not worn and switches between looking at one and picking a
 * batch to decompose. Data events, a tap in batch mode and a change of mode all lead to Fill,
 * which redraws the cells and ends with FillBatch for the returns. The cells, the returns and the
 * request share m_picks, so Fill drops outdated picks from it before reading it.
 */
#include "GameLogic/equip/longhun/LongHunUIBagPage.h"

#include "GameLogic/common/EmptyState.h"
#include "GameLogic/equip/longhun/LongHunEquipAttrTipsUI.h"
#include "GameLogic/equip/longhun/LongHunForge.h"
#include "GameLogic/equip/longhun/LongHunNetMgr.h"
#include "GameLogic/equip/longhun/PlayerLongHunData.h"
#include "GameLogic/events/IEquipUI.h"
#include "GameLogic/events/ILongHunUI.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/ui/Tip.h"
#include "GameLogic/ui/UISys.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/EquipTexts.h"

namespace TzGame {
namespace {

// The first match wins: a new piece shows New even if it would also fill an empty slot or beat the
// worn one.
BagEquipItem::Mark SoulBagMarkOf(const LongHunInfo& piece) {
  using enum BagEquipItem::Mark;
  const PlayerLongHunData& soul = CurrentRole()->LongHunData();
  if (soul.CheckEquipIsNew(piece.ItemGID())) return New;
  if (soul.CheckCanEquipByPos(piece.EquipPos())) return FitsEmptySlot;
  return soul.CheckCanChangeEquippingEquip(piece) ? BeatsWorn : None;
}

}  // namespace

void LongHunBagItem::Init(const LongHunInfo& piece, bool isSelected) {
  m_itemPiece.m_itemEquip->RefreshDataByLongHunInfo(&piece);
  m_itemPiece->ShowMark(isSelected ? BagEquipItem::Mark::None : SoulBagMarkOf(piece));
  m_goSelect.show(isSelected);
}

void LongHunUIBagPage::OnCreate() {
  m_btnBatchDecompose.click([this] { SetBatchMode(true); });
  m_btnCancelDecompose.click([this] { SetBatchMode(false); });
  m_btnConfirmDecompose.click([this] { Decompose(); });
  AddUIEvent(IEquipUI::OnEquipDecomposeSuccess, [this] { SetBatchMode(false); });
  live([this] { Fill(); }, ILongHunUI::PlayerLongHunDataChange, ILongHunUI::RefreshLongHunNewEquipItem);
}

void LongHunUIBagPage::Fill() {
  if (!CurrentRole()) return;
  const PlayerLongHunData& soul = CurrentRole()->LongHunData();
  // Walks a copy, because Set takes entries out of m_picks during the loop. A pick goes when its
  // piece has left the bag or has been locked since.
  for (const uint32_t gid : std::vector(m_picks.Gids())) {
    const LongHunInfo* piece = soul.GetLongHunBagInfoByGid(gid);
    if (piece == nullptr || piece->EquipLockState()) m_picks.Set(gid, false);
  }
  m_itemEmpty->ShowIf(soul.Bag().empty());
  m_tfDecomposeContent.show(!soul.Bag().empty());
  m_bag.fill(*this, m_scrollEquip, soul.Bag(), [this](LongHunBagItem& cell, const LongHunInfo& piece) {
    cell.Init(piece, m_picks.Has(piece.ItemGID()));
    // The handler keeps the gid and not the piece, since a bag update can move or erase the pieces
    // while the cell is still on screen.
    cell.click([this, gid = piece.ItemGID()] { OnTap(gid); });
  });
  FillBatch();
}

void LongHunUIBagPage::FillBatch() {
  const auto yields = ReturnsOfLongHun(m_picks.Gids()).Yields(TextDefine::ID_LABEL_EQUIP_REFORGE_RETURN2);
  m_goBrowse.show(!m_isBatchDecompose);
  m_goDecomposeNode.show(m_isBatchDecompose);
  m_goDecompseTip.show(yields.empty());
  m_decomposeItems.fill(*this, m_tfDecompositionReturn, yields, &FurnaceReturn::Fill);
}

void LongHunUIBagPage::SetBatchMode(bool isOn) {
  m_isBatchDecompose = isOn;
  // Cleared both on entering and on leaving, so a batch starts empty and no pick outlives a
  // decomposition that succeeded.
  m_picks.Clear();
  Fill();
}

void LongHunUIBagPage::OnTap(uint32_t gid) {
  PlayerLongHunData& soul = CurrentRole()->LongHunData();
  const LongHunInfo* piece = soul.GetLongHunBagInfoByGid(gid);
  if (piece == nullptr) return;
  if (m_isBatchDecompose) {
    if (piece->EquipLockState()) return Tip(TextDefine::ID_LABEL_EQUIP_CAN_NOT_DEC_LOCK_ITEM);
    m_picks.Toggle(gid);
    return Fill();
  }
  if (auto* tips = UISys::Mgr().ShowWindow<LongHunEquipAttrTipsUI>()) {
    tips->Compare(*piece, soul.GetEquipLongHunInfoByPos(piece->EquipPos()));
  }
  // Comes last because it raises RefreshLongHunNewEquipItem when the piece was new, and that event
  // runs Fill again.
  soul.RemoveNewEquipItemGid(gid);
}

void LongHunUIBagPage::Decompose() {
  // The picks are read again when the lambda runs, so one that Fill has dropped by then is not
  // sent. They stay until the success event clears them.
  ReturnsOfLongHun(m_picks.Gids()).ConfirmAndSend(*this, kLongHunDecomposeSkipTag, [this] {
    LongHunNetMgr::LongHunEquipDecomposeReq(m_picks.Gids());
  });
}

}  // namespace TzGame
