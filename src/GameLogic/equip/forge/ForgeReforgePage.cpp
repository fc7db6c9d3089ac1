/*
 * Shows a piece's prefix and attributes beside those of its next prefix, and binds the buttons for
 * reforging and refining. Fill joins the base attributes and the extra ones into a single list of
 * steps. Whether a tap may go ahead is asked of the ForgeKind.
 */
#include "GameLogic/equip/forge/ForgeReforgePage.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/Palette.h"
#include "GameLogic/common/growth/AttrList.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/equip/forge/ForgeWindows.h"
#include "GameProto/ResDef/ActorAttrAddType.h"
#include "GameProto/ResDef/ZhaoShiAttrConfig.h"

namespace TzGame {
namespace {

AttrStep ExtraStepOf(const ForgePiece& piece, const net::CSExtraAttrEntry& extra) {
  using enum ResDef::ActorAttrAddType;
  // An extra attribute may belong to a row of this table, which then decides both percent or
  // absolute and the name shown; otherwise the entry's own AddType holds.
  const auto* move = Table<ResDef::ZhaoShiAttrConfig>().Find(extra.ZhaoShiID);
  const auto addType =
      move ? static_cast<uint8_t>(move->IsShowPercent == 1 ? SUM_PERCENT_VAL : ABSOLUTE_VAL) : extra.AddType;
  const auto with = [&](const ResDef::PieceFactors& factors) {
    return std::vector<ResDef::ResAttrImpactData>{{extra.AttrID, addType, factors.Extra(extra.AttrValue)}};
  };
  const auto now = with(piece.factors);
  // One attribute goes in, so the first step is the one wanted. Without a next prefix only the
  // present value is passed.
  AttrStep step = (piece.nextPrefix ? AttrSteps(now, with(piece.nextPrefix->factors)) : AttrSteps(now)).front();
  if (move != nullptr) step.name = move->ZhaoShiName;
  return step;
}

std::string InQualityColour(const std::string& prefixName, const ResDef::PieceRank& rank) {
  return UICommonCfg::GetColorDesc(prefixName, rank.quality);
}

}  // namespace

void ForgeReforgePage::Fill(const ForgePiece& piece) {
  m_itemStep->Fill(InQualityColour(piece.prefixName, piece.rank),
                   piece.nextPrefix ? InQualityColour(piece.nextPrefix->name, piece.rank.NextPrefix()) : "");
  m_textReforgeInfo.text(Tr(piece.isReforged ? Kind().traits.reforged : Kind().traits.notReforged));
  m_textReforgeInfo.color(piece.isReforged ? Palette::kGood : Palette::kDim);

  std::vector<AttrStep> steps = BaseSteps(piece, piece.nextPrefix ? &piece.nextPrefix->factors : nullptr);
  for (const net::CSExtraAttrEntry& extra : piece.extras) steps.push_back(ExtraStepOf(piece, extra));
  m_itemAttrs->Fill(steps);

  ShowPrice(m_btnReforge.m_textCost, m_btnReforge.m_imgCost, piece.reforgeCost);
  m_btnReforge.grey(!Kind().CanReforge(piece));
  ShowPrice(m_btnXiLian.m_textCost, m_btnXiLian.m_imgCost, piece.refineCost);
  // An undecided roll keeps the button lit even where a new refining is not possible, because the
  // tap then only opens that roll.
  m_btnXiLian.grey(!piece.isRollUndecided && !Kind().CanRefine(piece));
  m_btnReforge.click([this, piece] {
    if (Kind().TryReforge(piece)) Flash(m_btnReforge);
  });
  // A roll that the back key or the game's end has left open is shown first: another one would replace it.
  m_btnXiLian.click([this, piece] {
    // The cast to void gives both branches the same type, as ShowRefining returns nothing.
    piece.isRollUndecided ? ForgeWindows::ShowRefining(Kind(), piece.gid) : void(Kind().TryRefine(piece));
  });
}

}  // namespace TzGame
