// The base of a page of the forge: `page X fill base=ForgePage`. It is filled with the chosen piece whenever that, the
// bag or the purse has changed.
#pragma once

#include "GameLogic/equip/forge/ForgeKind.h"
#include "GameLogic/ui/ChildPageBase.h"
#include "GameLogic/ui/effects/EffectSlot.h"

namespace TzGame {

class EquipForgeUI;
struct AttrStep;

class ForgePage : public ChildPageBase {
 public:
  void OnPageShowed(int, int) override { RefreshCurrentChildPage(); }
  void RefreshCurrentChildPage() override;

 protected:
  virtual void Fill(const ForgePiece& piece) = 0;

  const ForgeKind& Kind() const;
  std::optional<ForgePiece> ChosenPiece() const;
  void PreviewSkin(uint32_t fashionId) const;
  uint32_t PreviewedSkin() const;

  // The piece's own attributes, beside what those factors would make of them.
  static std::vector<AttrStep> BaseSteps(const ForgePiece& piece, const ResDef::PieceFactors* next);
  // "X630", on a button.
  static void ShowPrice(const TextHandle& label, const ImageHandle& icon, const Cost& price);
  // Lights up a button whose request has gone out.
  void Flash(SceneObject* button, CommonEffectID effect = CommonEffectID::EffectEquipUpStarBtn);
  void OnHidden() override { m_flash.Clear(); }

 private:
  EquipForgeUI& Forge() const;

  EffectSlot m_flash;
};

}  // namespace TzGame
