/*
 * Draws the forge around one chosen gid and a skin being tried on, both of which the child pages
 * can read through the public getters. Init binds the kind's pages and subscribes Fill to the
 * events that can change a piece, a price or a red point. A change of piece or skin also ends in
 * Fill, which redraws the strip, the stand and the red points, then refreshes the open page.
 */
#include "GameLogic/equip/forge/EquipForgeUI.h"

#include "GameBase/services/DUIUitl.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/events/IActorLogicEvent.h"
#include "GameLogic/events/IFashionUI.h"

namespace TzGame {

void EquipForgeUI::Init(const ForgeKind& kind, uint32_t gid) {
  using enum TopDisplayItemType;
  m_kind = &kind;
  m_chosenGid = gid;
  ShowCurrencies({TOP_DIS_ITEM_TYPE_GOLD, TOP_DIS_ITEM_TYPE_DIAMOND, kind.traits.essenceDisplay});
  kind.PlayResultSounds(*this);
  kind.BindPages(Pages());
  // The predicate answers true for a tab that is shut, hence the negation.
  ShowTabs(EquipForgeType::LevelUp, [&kind](PageId tab) { return !kind.CheckTabOpen(tab); });
  Pages().AddSwitchAction([this](PageId, PageId tab) {
    // The skin belongs to the Soul page, so going to another page takes it off; 0 stands for no
    // skin.
    if (tab.value != PageId(EquipForgeType::Soul).value) PreviewSkin(0);
  });
  live([this] { Fill(); }, kind.traits.piecesChanged, IActorLogicEvent::OnMainPlayerEquipChange,
       IActorLogicEvent::OnMainPlayerCurrencyChange, IActorLogicEvent::OnMainPlayerLevelChange,
       IFashionUI::UpdateFashionData);
}

void EquipForgeUI::PreviewSkin(uint32_t fashionId) {
  // Only a real change redraws, so switching between pages without a skin costs no Fill here.
  if (std::exchange(m_curChooseFashionID, fashionId) != fashionId) Fill();
}

void EquipForgeUI::Choose(uint32_t gid) {
  // Choosing the same piece again keeps its skin. The field is cleared directly, not through
  // PreviewSkin, so that Fill runs once.
  if (std::exchange(m_chosenGid, gid) != gid) m_curChooseFashionID = 0;
  Fill();
}

void EquipForgeUI::Fill() {
  using enum EquipForgeType;
  const std::optional<ForgePiece> piece = ChosenPiece();
  // The chosen piece may be gone after an event, and then there is nothing left to draw.
  if (!piece) return Close();
  m_pieces.fill(*this, m_hlayPieces, m_kind->WornGids(), [this](ForgeBagEquipItem& cell, uint32_t gid) {
    DrawCell(gid, PinJieBadge::Show, cell.m_itemEquip.as<EquipItem>());
    cell.m_goSelect.show(gid == m_chosenGid);
    cell.click([this, gid] { Choose(gid); });
  });
  FillChosen(*piece);
  for (const EquipForgeType tab : {LevelUp, ReForge, Inlay, Soul, UpStar}) {
    Pages().SetTabRedNode(tab, m_kind->HasRedPoint(tab, m_chosenGid));
  }
  Pages().RefreshCurrentChildPage();
}

void EquipForgeUI::FillChosen(const ForgePiece& piece) {
  const ResDef::ColorQuality quality = piece.rank.quality;
  DrawCell(piece.gid, PinJieBadge::Hide, m_itemChosen.as<EquipItem>());
  // This has to follow DrawCell, which draws the cell by the kind's own rules.
  m_itemChosen->SetStarState(false);
  m_textEquipName.text(piece.name);
  DUIUitl::SetGradientColor(m_textEquipName.rect(),
                            {.colorTop = UICommonCfg::GetQualityColor(quality, ColorEnd::Top),
                             .colorBottom = UICommonCfg::GetQualityColor(quality, ColorEnd::Bottom),
                             .colorLeft = Color::White(),
                             .colorRight = Color::White()});
  m_textEquipDes.text(piece.description);
}

void EquipForgeUI::DrawCell(uint32_t gid, PinJieBadge badge, EquipItem& cell) const {
  m_kind->DrawCell(gid, badge, cell);
  // Applied over what the kind has drawn, and by gid, so the chosen piece wears the skin both in
  // the strip and on the stand.
  if (gid == m_chosenGid && m_curChooseFashionID != 0) cell.SetEquipFashionRange(m_curChooseFashionID);
}

}  // namespace TzGame
