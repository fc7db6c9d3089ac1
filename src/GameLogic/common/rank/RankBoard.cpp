/*
 * Shows a ranking as a podium for the first three entries, a scrolled list for the rest and a
 * separate line for the player's own entry. SetColumn has to come before Fill, which reads the
 * icon stored there.
 */
#include "GameLogic/common/rank/RankBoard.h"

namespace TzGame {

void RankBoard::OnCreate() {
  m_podium = {CreateWidget<PodiumPlace>("m_itemPodium/first"), CreateWidget<PodiumPlace>("m_itemPodium/second"),
              CreateWidget<PodiumPlace>("m_itemPodium/third")};
}

void RankBoard::SetColumn(const std::string& title, const std::string& icon) {
  m_textValueTitle.text(title);
  m_valueIcon = icon;
}

void RankBoard::Fill(const std::vector<RankEntry>& entries, const RankEntry& self) {
  for (size_t i = 0; i < m_podium.size(); ++i) {
    const RankEntry place = i < entries.size() ? entries[i] : RankEntry{};
    m_podium[i]->Fill(place);
    ShowValueIcon(m_podium[i]->m_imgValue, !place.player && !place.value.empty());
  }
  // With two entries the third place has been filled blank, and the start is capped at 2 because
  // subspan may not begin past the end.
  const auto others = std::span(entries).subspan(std::min(entries.size(), m_podium.size()));
  m_rows.fill(*this, m_scrollRanks, others, [this](RankRow& row, const RankEntry& entry) {
    row.Fill(entry);
    ShowValueIcon(row.m_imgValue, !entry.value.empty());
  });
  m_textNobody.show(others.empty());
  m_itemSelf->FillSelf(self);
  ShowValueIcon(m_itemSelf.m_imgValue, !self.value.empty());
}

void RankBoard::ShowValueIcon(const ImageHandle& icon, bool hasValue) const {
  icon.show(hasValue && !m_valueIcon.empty());
  if (!m_valueIcon.empty()) icon.sprite(m_valueIcon);
}

}  // namespace TzGame
