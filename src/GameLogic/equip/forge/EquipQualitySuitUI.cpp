/*
 * Shows the worn pieces once and, under two tabs, the current and next suit bonus of the kind.
 * Init opens the quality tab; each tab click runs SwitchTab again, which redraws the tabs and both
 * cards.
 */
#include "GameLogic/equip/forge/EquipQualitySuitUI.h"

#include "GameLogic/app/Tr.h"
#include "GameProto/texts/EquipTexts.h"

namespace TzGame {
void EquipQualitySuitUI::Init(const ForgeKind& kind) {
  m_btnClose.click([this] { Close(); });
  m_pieces.fill(*this, m_hlayPieces, kind.WornGids(), [&kind](SuitPieceCell& cell, uint32_t gid) {
    kind.DrawCell(gid, PinJieBadge::Show, cell.m_itemPiece.as<EquipItem>());
  });
  SwitchTab(kind, EnumSuitUITabType::TYPE_QUALITY);
}

void EquipQualitySuitUI::SwitchTab(const ForgeKind& kind, EnumSuitUITabType chosen) {
  using enum EnumSuitUITabType;
  m_tabs.fill(*this, m_hlayTabs, std::array{TYPE_QUALITY, TYPE_WAKE_UP}, [&](SheetTab& tab, EnumSuitUITabType type) {
    tab.UpdateTabName(Tr(type == TYPE_QUALITY ? TextDefine::ID_LABEL_EQUIP_QUALITY_SUIT : kind.traits.starSuitName),
                      CaptionWidth::AsAuthored);
    tab.SetState(type == chosen);
    // The click outlives this call and holds the kind by reference, so the kind has to live as
    // long as the window. The type is copied, because it is a parameter of the fill callback.
    tab.click([this, &kind, type] { SwitchTab(kind, type); });
  });
  const SuitLadder suits = kind.Suits(chosen);
  m_itemCur->Fill(suits.current, Tr(suits.condition));
  // The current bonus goes along with the next one, and the text for the top of the ladder with
  // both.
  m_itemNext->Fill(suits.next, Tr(suits.atTop), suits.current);
}

}  // namespace TzGame
