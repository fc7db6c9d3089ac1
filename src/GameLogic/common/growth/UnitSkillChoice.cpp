/*
 * Lets the player mark one skill of an offer and hands its id over when he confirms. Offer stores
 * the list and fills it, a tap on a row moves the mark in m_offer, and only the select button
 * calls `choose`; the close button drops the mark.
 */
#include "GameLogic/common/growth/UnitSkillChoice.h"

#include "GameLogic/common/EmptyState.h"
#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/ui/Tip.h"

namespace TzGame {

void UnitSkillChoice::OnCreate() {
  m_btnClose.click([this] { Close(); });
  m_btnSelect.click([this] {
    if (m_offer.chosenId == 0 && m_offer.noneTip != TextId{}) return Tip(m_offer.noneTip);
    m_offer.choose(m_offer.chosenId);
    Close();
  });
}

void UnitSkillChoice::Offer(SkillOffer offer) {
  constexpr float kTallestChoice = 660;
  m_offer = std::move(offer);
  Fill();
  // Comes after Fill, because the height to fit follows from the rows.
  FitToContent(m_scrollView, kTallestChoice);
}

void UnitSkillChoice::Fill() {
  m_itemEmpty->ShowIf(m_offer.options.empty());
  m_scrollView.show(!m_offer.options.empty());
  m_rows.fill(*this, m_scrollView.content(), m_offer.options, [this](UnitSkillRow& row, const SkillOption& option) {
    const auto choose = [this, id = option.id] {
      m_offer.chosenId = id;
      // All rows are filled again, which also takes the mark off the one that had it.
      Fill();
    };
    row.Fill({.skill = option.skill, .tap = choose});
    ObjectHandle(row.rootObject()).sprite(option.id == m_offer.chosenId ? "card_on" : "card");
  });
}

}  // namespace TzGame
