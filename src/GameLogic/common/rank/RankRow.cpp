/*
 * Draws one place of a ranking as a list row, a podium place or the player's own row, and a band
 * of places with its rewards. Rows take medal, number, note and value from FillPlace, while the
 * podium sets its own texts and may split the value. Both leave head, name and tap to
 * ShowRankedPlayer; the own row takes head and name from the current role instead.
 */
#include "GameLogic/common/rank/RankRow.h"

#include "GameLogic/common/activity/RewardStrip.h"
#include "GameLogic/common/heads/PlayerHeadItem.h"
#include "GameLogic/common/names/PassHolderName.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/events/IChatUI.h"
#include "GameLogic/lottery/xiakexing/XiaKeXingDataMgr.h"
#include "GameLogic/role/CurrentRole.h"
#include "QorProtoBase/Format.h"

namespace TzGame {
namespace {

constexpr Color kPlainNameColor = Color::FromRgb(0xfff4d6);
constexpr float kBandFontSize = 32;
constexpr float kTopBandFontSize = 42;

bool HasMedal(int place) { return place >= 1 && place <= 3; }

// Before the last word and a number that belongs to it: "Bamboo Pass|Stage 3". No position where there is one word.
size_t BreakOf(const std::string& value) {
  // Only the character right after the last space is tested. In "Bamboo Pass Stage 3" a digit
  // follows the space at 17, so the break moves back to the space at 11; "Stage 3" has no earlier
  // space and breaks at 5. Position 0 returns early, because last - 1 would wrap round.
  const size_t last = value.rfind(' ');
  if (last == std::string::npos || last == 0 || value.find_first_of("0123456789", last) != last + 1) return last;
  const size_t before = value.rfind(' ', last - 1);
  return before == std::string::npos ? last : before;
}

void ShowRankedPlayer(UIWindowWidget& cell, PlayerHeadItem& head, const TextHandle& name, const RankEntry& entry) {
  head.Show(entry.player.has_value());
  name.show(entry.player.has_value());
  // The handler outlives this call, so it holds a copy of the entry. It is set before the return
  // below, so that a vacant place can still run its own tap.
  cell.click([entry] {
    if (entry.tap) return entry.tap();
    if (entry.player) IChatUI::ShowPlayerDetail(entry.player->RoleID, entry.player->WorldID, entry.player->RoleName);
  });
  if (!entry.player) return;
  head.SetValue(*entry.player, HeadLevel::Hide);
  name.text(entry.player->RoleName);
  PaintPassHolderName(name, entry.player->IsBuyXaiKeLing == 1, kPlainNameColor);
}

}  // namespace

void RankRow::Fill(const RankEntry& entry) {
  FillPlace(entry);
  m_goVacant.show(!entry.player);
  ShowRankedPlayer(*this, m_itemHead.as<PlayerHeadItem>(), m_textPlayerName, entry);
}

// Place, note and value come from the entry. Without a current role, head and name keep what they
// showed before.
void RankRow::FillSelf(const RankEntry& entry) {
  FillPlace(entry);
  if (!CurrentRole()) return;
  m_itemHead->SetValue(*CurrentRole(), HeadLevel::Hide);
  m_itemHead->SetIconBtnCanClick(false);
  m_textPlayerName.text(CurrentRole()->roleName());
  PaintPassHolderName(m_textPlayerName, XiaKeXingDataMgr::Instance().HaveBuyXiaKeLing(), kPlainNameColor);
}

void RankRow::FillPlace(const RankEntry& entry) {
  m_textNoRank.show(entry.place == 0);
  m_imgRank.show(HasMedal(entry.place));
  if (HasMedal(entry.place)) m_imgRank.sprite(UICommonCfg::GetRankImg(entry.place));
  m_imgRankNormal.show(entry.place != 0 && !HasMedal(entry.place));
  m_textRankNum.number(entry.place);
  m_textPlayerMenPai.text(entry.note);
  m_textFightValue.text(entry.value);
}

void PodiumPlace::Fill(const RankEntry& entry) {
  m_goVacant.show(!entry.player);
  m_textVacant.show(!entry.player);
  m_textNote.show(!entry.note.empty());
  m_textNote.text(entry.note);
  // What has two words, as a chapter and its stage, stands in two lines.
  const size_t blank = BreakOf(entry.value);
  const bool hasHead = blank != std::string::npos;
  m_textValueHead.show(hasHead);
  m_textValueHead.text(hasHead ? entry.value.substr(0, blank) : "");
  m_textFightValue.text(hasHead ? entry.value.substr(blank + 1) : entry.value);
  ShowRankedPlayer(*this, m_itemHead.as<PlayerHeadItem>(), m_textPlayerName, entry);
}

void RankBandRow::Fill(int bestPlace, int worstPlace, const net::CSBootyAwardList& awards) {
  // The font size follows the best place alone: places 1 to 3 as one band read "1-3" in the large
  // size without a medal, and 4 to 10 read "4-10" in the small one.
  const bool showsMedal = bestPlace == worstPlace && HasMedal(bestPlace);
  ObjectHandle(rootObject()).sprite(bestPlace == 1 ? "row_own" : "row_dark");
  m_imgRank.show(showsMedal);
  if (showsMedal) m_imgRank.sprite(UICommonCfg::GetRankImg(bestPlace));
  m_textRank.show(!showsMedal);
  m_textRank.fontSize(HasMedal(bestPlace) ? kTopBandFontSize : kBandFontSize);
  m_textRank.text(bestPlace == worstPlace ? std::to_string(bestPlace) : Format("{0}-{1}", bestPlace, worstPlace));
  m_itemAwards->Fill(awards);
}

}  // namespace TzGame
