/*
 * Lists the held stones of one hole's type and lists them anew when the main player's equipment
 * changes. Init may be called again for another hole and redraws at once.
 */
#include "GameLogic/equip/forge/EquipChooseStoneUI.h"

#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/events/IActorLogicEvent.h"

namespace TzGame {

void EquipChooseStoneUI::OnCreate() {
  m_btnClose.click([this] { Close(); });
  live([this] { Fill(); }, IActorLogicEvent::OnMainPlayerEquipChange);
}

void EquipChooseStoneUI::Init(const ForgeKind& kind, const StoneHole& hole) {
  m_kind = &kind;
  // The hole is copied, but the kind is kept by pointer and has to outlive the window.
  m_hole = hole;
  Fill();
}

void EquipChooseStoneUI::Fill() {
  constexpr float kTallestList = 640;
  // The event is subscribed in OnCreate, so it can arrive before Init has set a kind.
  if (m_kind == nullptr) return;
  m_stoneList.fill(*this, m_scrollView.content(), m_kind->HeldStones(m_hole.stoneType),
                   [this](EquipStoneItem& row, uint32_t stoneId) { row.ShowCandidate(*m_kind, m_hole, stoneId); });
  FitToContent(m_scrollView, kTallestList);
}

}  // namespace TzGame
