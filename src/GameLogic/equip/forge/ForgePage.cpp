/*
 * Links a forge page to the window that owns it and holds the drawing that the pages share. A
 * refresh asks that window for the chosen piece and hands it to the page's own Fill; with no piece
 * chosen, the page stays as it was.
 */
#include "GameLogic/equip/forge/ForgePage.h"

#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/common/growth/AttrList.h"
#include "GameLogic/equip/forge/EquipForgeUI.h"

namespace TzGame {

void ForgePage::RefreshCurrentChildPage() {
  if (const std::optional<ForgePiece> piece = ChosenPiece()) Fill(*piece);
}

const ForgeKind& ForgePage::Kind() const { return Forge().Kind(); }

std::optional<ForgePiece> ForgePage::ChosenPiece() const { return Forge().ChosenPiece(); }

void ForgePage::PreviewSkin(uint32_t fashionId) const { Forge().PreviewSkin(fashionId); }

uint32_t ForgePage::PreviewedSkin() const { return Forge().PreviewedSkin(); }

// Without next factors the second list stays empty, which is how a piece at its top is passed on.
std::vector<AttrStep> ForgePage::BaseSteps(const ForgePiece& piece, const ResDef::PieceFactors* next) {
  std::vector<ResDef::ResAttrImpactData> before;
  std::vector<ResDef::ResAttrImpactData> after;
  for (const ResDef::ResAttrLvImpactData& attribute : piece.attributes) {
    before.push_back(piece.factors.Base(attribute));
    if (next != nullptr) after.push_back(next->Base(attribute));
  }
  return AttrSteps(before, after);
}

void ForgePage::ShowPrice(const TextHandle& label, const ImageHandle& icon, const Cost& price) {
  ShowCost(label, icon, price.currency, price.amount);
  // ShowCost has to come first, as the X is put before the text that it has just written.
  label.text("X" + label.text());
}

void ForgePage::Flash(SceneObject* button, CommonEffectID effect) {
  m_flash.Clear();
  m_flash.Show(*this, button, effect);
}

// The cast is to a reference, so it throws if the page sits in any other window.
EquipForgeUI& ForgePage::Forge() const { return dynamic_cast<EquipForgeUI&>(*OwnerWindow()); }

}  // namespace TzGame
