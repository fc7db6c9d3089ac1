/*
 * Shows the sign-in days with their awards, and today's award beside a sign button. Both the
 * button and the day cells go through SignDay, and the page fills itself again when new sign data
 * is announced.
 */
#include "GameLogic/festival/celebration/SevenSignPage.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/activity/DayGrid.h"
#include "GameLogic/events/IImmortalCelebrationUI.h"
#include "GameLogic/festival/celebration/CelebrationTime.h"
#include "GameLogic/festival/celebration/ImmortalCelebrationDataMgr.h"
#include "GameLogic/festival/celebration/ImmortalCelebrationNetMgr.h"
#include "GameProto/texts/FestivalTexts.h"

namespace TzGame {
namespace {

// The order matters: a taken day is settled first, then a day still to come, so what remains is
// either today or missed. On day 3 an unsigned day 2 is Missed and day 4 is Later.
DayState StateOfSignDay(uint32_t day) {
  if (Celebration().IsSignAwarded(day)) return DayState::Taken;
  if (!Celebration().IsSignAwardAchieve(day)) return DayState::Later;
  return Celebration().IsAwardCurrentDay(day) ? DayState::Ready : DayState::Missed;
}

void SignDay(uint32_t day) {
  // A missed day costs something, so its window comes first; any other state sends the request at
  // once.
  if (StateOfSignDay(day) == DayState::Missed) return IImmortalCelebrationUI::ShowSignRetroActiveUI(day);
  ImmortalCelebrationNetMgr::SendImmortalCelebrationSignReq(day);
}

}  // namespace

void SevenSignPage::OnCreate() {
  m_btnSign.click([] { SignDay(Celebration().ActSignCurrentDay()); });
  // The dot can stay on, because Fill hides the whole button once today is signed.
  m_btnSign.m_goRed.show(true);
  live([this] { Fill(); }, IImmortalCelebrationUI::OnImmortalCelebrationSignDataChanged);
}

void SevenSignPage::Fill() {
  m_itemBanner->CountDownTo(Celebration().ActEndTime(), kCelebrationTime);
  const auto& entries = Celebration().SignCfg().ConfigList;
  const uint32_t today = Celebration().ActSignCurrentDay();
  std::vector<DayReward> days;
  net::CSBootyAwardList todaysAwards;
  for (const net::CSXianJieActSignCfgEntry& entry : entries) {
    const bool isLast = days.size() + 1 == entries.size();
    // Only the first award list is used, so each day's config must have at least one.
    days.push_back({.day = static_cast<int>(entry.Days),
                    .awards = entry.BootyAwardList[0],
                    .state = StateOfSignDay(entry.Days),
                    .isGrand = isLast,
                    .take = [day = entry.Days] { SignDay(day); }});
    if (entry.Days == today) todaysAwards = entry.BootyAwardList[0];
  }
  m_itemDays->Fill(days);

  m_textCurrentDay.text(Tr(TextDefine::ID_LABEL_IMMORTAL_CELEBRATION_SIGN_DAY, today));
  m_todaysAwards.fill(*this, m_hlayAwards, todaysAwards.AwardItem, &RewardCell::Fill, m_itemReward);
  const bool isSigned = Celebration().IsSignAwarded(today);
  m_btnSign.show(!isSigned);
  m_goSigned.show(isSigned);
}

}  // namespace TzGame
