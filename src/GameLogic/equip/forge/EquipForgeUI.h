// The forge: the worn pieces, the chosen one on its stand, and below them the pages of its kind.
#pragma once

#include "GameLogic/common/FullWindow.h"
#include "GameLogic/common/items/EquipItem.h"
#include "GameLogic/equip/forge/ForgeKind.h"
#include "GameLogic/ui/Cells.h"
#include "UI/equip/Forge.ui.h"

namespace TzGame {

class ForgeBagEquipItem : public ForgeBagEquipItem_tpl {};

class EquipForgeUI : public EquipForgeUI_tpl {
 public:
  void Init(const ForgeKind& kind, uint32_t gid);

  const ForgeKind& Kind() const { return *m_kind; }
  std::optional<ForgePiece> ChosenPiece() const { return m_kind->Piece(m_chosenGid); }

  // Shows the chosen piece in this skin until another piece or page is chosen.
  void PreviewSkin(uint32_t fashionId);
  uint32_t PreviewedSkin() const { return m_curChooseFashionID; }

 private:
  void Choose(uint32_t gid);
  void Fill();
  void FillChosen(const ForgePiece& piece);
  void DrawCell(uint32_t gid, PinJieBadge badge, EquipItem& cell) const;

  const ForgeKind* m_kind = nullptr;
  uint32_t m_chosenGid = 0;
  uint32_t m_curChooseFashionID = 0;
  Cells<ForgeBagEquipItem> m_pieces;
};

}  // namespace TzGame
