/*
 * Builds notes about prizes won and shows them one at a time in a line that fades in, with a
 * button that opens them all as a list. The two add functions append to a list that the caller
 * then hands over. A timer set up at creation moves the line on, and the list window gets the same
 * notes.
 */
#include "GameLogic/lottery/common/PrizeNews.h"

#include "Engine/Frame/Tween.h"
#include "GameLogic/app/Tr.h"
#include "GameLogic/common/activity/RewardStrip.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/lottery/common/PrizeLogUI.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/ui/WindowEvents.h"
#include "QorProtoBase/Format.h"

namespace TzGame {
namespace {

constexpr float kSecondsPerNote = 3;
constexpr float kFadeSeconds = 0.4f;

}  // namespace

// The award is kept beside the finished text, because the list window draws it as a cell.
void AddWinner(std::vector<PrizeNote>& notes, TextId text, const std::string& name,
               const net::CSBootyAwardList& awards) {
  if (name.empty() || awards.AwardItem.empty()) return;
  const BootyBaseShowData prize = BootyHelper::GetBaseShowData(awards.AwardItem[0]);
  notes.push_back(
      {Tr(text, name) + " " + UICommonCfg::GetColorDesc(prize.ItemName, prize.Quality), awards.AwardItem[0]});
}

void AddOwnPrize(std::vector<PrizeNote>& notes, TextId text, const net::CSBootyAwardItem& award) {
  if (CurrentRole() == nullptr) return;
  const BootyBaseShowData prize = BootyHelper::GetBaseShowData(award);
  const std::string named = Format("{0} x{1}", prize.ItemName, prize.Num);
  notes.push_back({Tr(text, CurrentRole()->roleName(), UICommonCfg::GetColorDesc(named, prize.Quality)), award});
}

void PrizeNews::OnCreate() {
  // Must be read before the first fill, which overwrites the template's text.
  m_wordsForNone = m_textInfo.text();
  m_btnLog.click([this] { ShowWith(&PrizeLogUI::Fill, m_notes); });
  Scope().Every(kSecondsPerNote, [this] {
    // Wraps around: with three notes, index 2 is followed by (2 + 1) % 3 = 0. A single note stays
    // without fading again.
    if (m_notes.size() > 1) ShowNote((m_shown + 1) % m_notes.size());
  });
}

void PrizeNews::Fill(std::vector<PrizeNote> notes) {
  m_notes = std::move(notes);
  m_btnLog.show(!m_notes.empty());
  if (m_notes.empty()) return m_textInfo.text(m_wordsForNone);
  ShowNote(0);
}

// The index must lie within the notes; both callers see to it that there is at least one.
void PrizeNews::ShowNote(size_t index) {
  m_shown = index;
  m_textInfo.text(m_notes[index].text);
  Tweens::Value(*this, 0, 1, {.seconds = kFadeSeconds}, [this](float alpha) { m_textInfo.alpha(alpha); });
}

void PrizeLogRow::Fill(const PrizeNote& note) {
  m_itemPrize.as<RewardCell>().Fill(note.award);
  m_textInfo.text(note.text);
}

void PrizeLogUI::OnCreate() {
  m_btnClose.click([this] { Close(); });
}

void PrizeLogUI::Fill(const std::vector<PrizeNote>& notes) {
  m_rows.fill(*this, m_tfContent, notes, &PrizeLogRow::Fill);
}

}  // namespace TzGame
