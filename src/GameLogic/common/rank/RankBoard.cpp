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
  for (size_t i = 0; i < m_podium.size(); ++i) m_podium[i]->Fill(i < entries.size() ? entries[i] : RankEntry{});
  const auto others = std::span(entries).subspan(std::min(entries.size(), m_podium.size()));
  m_rows.fill(*this, m_scrollRanks, others, [this](RankRow& row, const RankEntry& entry) {
    row.Fill(entry);
    ShowValueIcon(row, !entry.value.empty());
  });
  m_textNobody.show(others.empty());
  m_itemSelf->FillSelf(self);
  ShowValueIcon(m_itemSelf.as<RankRow>(), !self.value.empty());
}

void RankBoard::ShowValueIcon(const RankRow& row, bool hasValue) const {
  row.m_imgValue.show(hasValue && !m_valueIcon.empty());
  if (!m_valueIcon.empty()) row.m_imgValue.sprite(m_valueIcon);
}

}  // namespace TzGame
