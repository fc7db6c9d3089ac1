/*
 * Shows the tiers of a word exchange as rows. Follow wires the banner, the rules button and the
 * events; Fill then rebuilds the rows from a copy of the tiers.
 */
#include "GameLogic/welfare/words/WordsPage.h"

#include <algorithm>

#include "GameLogic/common/activity/ActivityList.h"
#include "GameLogic/common/activity/Banner.h"
#include "GameLogic/events/IActorLogicEvent.h"
#include "GameLogic/events/IBattleUI.h"

namespace TzGame {

void WordsPage::Follow(const WordsKind& kind) {
  m_itemBanner->CountDown(kind.words.Activity());
  m_btnRule.click([rules = kind.rules] { IBattleUI::ShowRuleUI(rules); });
  // The kind is copied into the handler, but its words member is a reference, so that data must
  // outlive the page.
  live([this, kind] { Fill(kind); }, kind.changed, IActorLogicEvent::OnMainPlayerEquipChange);
}

void WordsPage::Fill(const WordsKind& kind) {
  std::vector<ExchangeTier> tiers = kind.words.Tiers();
  const auto usedCount = [&kind](const ExchangeTier& tier) {
    return kind.words.GetGiftExchangeCountByDangwei(tier.id);
  };
  // Moves used-up tiers to the end and keeps the id order within both groups: if 1 of 1, 2, 3 is
  // used up, the rows read 2, 3, 1.
  std::ranges::stable_partition(tiers, [&](const ExchangeTier& tier) { return usedCount(tier) < tier.limit; });
  m_places.Keep(tiers, &ExchangeTier::id);
  m_rows.fill(*this, m_itemList.m_tfRows, tiers, [&](ExchangeRow& row, const ExchangeTier& tier) {
    row.Fill(tier, usedCount(tier), [exchange = kind.exchange, id = tier.id] { exchange(id); });
    if (!kind.boxIcon.empty()) row.ShowBox(kind.boxIcon, tier.awards);
  });
  m_itemList.m_itemEmpty.show(tiers.empty());
}

}  // namespace TzGame
