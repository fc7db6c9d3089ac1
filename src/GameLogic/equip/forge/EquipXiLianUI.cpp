/*
 * Sets a piece's extra attributes in force beside the rolled ones and offers to roll again, take
 * the new or keep the old. The buttons only send requests through the kind. When the pieces
 * change, Fill reads the piece afresh, so both lists and the price follow the data and not the
 * click.
 */
#include "GameLogic/equip/forge/EquipXiLianUI.h"

#include "Engine/Ui/TapGuard.h"
#include "GameLogic/common/Palette.h"
#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/common/items/EquipItem.h"
#include "GameProto/ResDef/ZhaoShiAttrConfig.h"

namespace TzGame {
namespace {

EquipProTipItemParam RefinedRowOf(const ForgePiece& piece, const net::CSExtraAttrEntry& extra) {
  const auto* move = Table<ResDef::ZhaoShiAttrConfig>().Find(extra.ZhaoShiID);
  // The raw value goes through the piece's factor for extras, in both lists alike, so they can be
  // compared. An extra without a move row gets an empty name.
  return EquipProTipItemParam::OfExtra(extra, piece.factors.Extra(extra.AttrValue), move ? move->ZhaoShiName : "");
}

}  // namespace

void EquipXiLianUI::Init(const ForgeKind& kind, uint32_t gid) {
  m_gid = gid;
  // Only the first Init subscribes. Later ones find a kind already set and just redraw, so
  // repeated rolls do not pile up handlers.
  if (std::exchange(m_kind, &kind) != nullptr) return Fill();
  live([this] { Fill(); }, kind.traits.piecesChanged);
}

// A roll whose answer is lost comes with the pieces alone.
void EquipXiLianUI::Fill() {
  const ForgeKind& kind = *m_kind;
  const uint32_t gid = m_gid;
  const std::optional<ForgePiece> piece = kind.Piece(gid);
  if (!piece) return Close();
  kind.DrawCell(gid, PinJieBadge::Show, m_itemPiece.as<EquipItem>());
  m_textName.text(piece->name);
  m_beforeList.fill(*this, m_vlayBefore, piece->extras,
                    [&](EquipProTipItem& row, const auto& extra) { row.Init(RefinedRowOf(*piece, extra)); });
  m_afterList.fill(*this, m_vlayAfter, piece->rolledExtras, [&](EquipProTipItem& row, const auto& extra) {
    row.Init(RefinedRowOf(*piece, extra));
    // Init fills the row first, then the rolled value gets its own colour.
    row.SeValColor(Palette::kGood);
  });
  TapGuard::LetBeSeen();

  ShowCost(m_btnContinue.m_textCost, m_btnContinue.m_imgCost, piece->refineCost.currency, piece->refineCost.amount);
  m_btnContinue.grey(!kind.CanRefine(*piece));
  // The click holds a copy of the piece as drawn, and each Fill binds a new one. TryRefine makes
  // its own checks and says why a roll is refused, which CanRefine does not.
  m_btnContinue.click([&kind, piece] { kind.TryRefine(*piece); });
  m_btnOk.click([&kind, gid] { kind.DecideRefining(gid, RefineChoice::TakeNew); });
  m_btnClose.click([&kind, gid] { kind.DecideRefining(gid, RefineChoice::KeepOld); });
}

}  // namespace TzGame
