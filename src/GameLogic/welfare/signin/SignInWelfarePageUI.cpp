/*
 * Shows the daily sign-in as a grid of days, a bar of boxes for totals, and a foot with the next
 * reward. The three parts read the same DailySignInData, and Fill rebuilds them together so that
 * they agree after a SignInSucc event. Clicks in the grid and the foot go through SignDay, while
 * boxes send a request of their own after the same checks.
 */
#include "GameLogic/welfare/signin/SignInWelfarePageUI.h"

#include "GameBase/BaseConfigInfo.h"
#include "GameBase/services/DQorLib.h"
#include "GameLogic/app/LocalizationManager.h"
#include "GameLogic/app/Tr.h"
#include "GameLogic/common/activity/Banner.h"
#include "GameLogic/common/activity/BoxBar.h"
#include "GameLogic/common/activity/DayGrid.h"
#include "GameLogic/common/activity/RewardStrip.h"
#include "GameLogic/events/IWelfareUI.h"
#include "GameLogic/ui/Tip.h"
#include "GameLogic/welfare/centre/WelfareDataMgr.h"
#include "GameProto/net/SignInMessages.h"
#include "GameProto/net/SignInStateType.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/WelfareTexts.h"
#include "QorProtoBase/Find.h"

namespace TzGame {
namespace {

using Reward = net::CSSignActAwardDataEntry;

constexpr int kDaysOfWeek = 7;
// The last box stands close to the end of the bar.
constexpr float kBoxWeights[] = {0.125f, 0.25f, 0.25f, 0.25f, 0.125f};

const DailySignInData& SignIn() { return WelfareDataMgr::Instance().SignIn; }

bool IsIn(const Reward& reward, net::SignInStateType state) { return reward.State == static_cast<uint8_t>(state); }

// A state that is neither done nor ready becomes Later, so an unknown value never offers a reward.
DayState DayStateOf(const Reward& reward) {
  if (IsIn(reward, net::SignInStateType::SIGNIN_STATE_DONE)) return DayState::Taken;
  return IsIn(reward, net::SignInStateType::SIGNIN_STATE_CAN) ? DayState::Ready : DayState::Later;
}

// Asked at the moment of the click, because the round can end while the page stays open. The tip
// tells the player why nothing is sent.
bool CheckRunning() {
  if (!SignIn().IsSignInEnd()) return true;
  Tip(TextDefine::ID_LABEL_WELFARE_ACTIVE_TIME_END_AWARD);
  return false;
}

// The round is checked before the bag, so after the end the player gets only the tip about the
// end. The callback keeps its own copy of the day; for day 2 in the TW area it also sends a
// message through DQorLib.
void SignDay(int day) {
  if (!CheckRunning() || !CheckBagHasRoom()) return;
  AskForAwards(net::CSDailySignActSignReq{day}, [day] {
    constexpr int kReportedDay = 2;
    if (day == kReportedDay && BaseConfigInfo::LocalAreaType == LocalAreaType::TW) {
      DQorLib::DealMessage(SdkMessage::DailySignIn);
    }
  });
}

// English takes the number as an argument of the phrase, while other languages put the day word
// straight after the number.
std::string DayCountText(int days) {
  // "Day 8", or "8天".
  const bool isEnglish = LocalizationManager::Instance().CurrentLanguageType() == ResLanguageType::RES_LANGUAGE_TYPE_EN;
  if (isEnglish) return Tr(TextDefine::ID_LABEL_SEVEN_DAY_UI_DAY_ITEM_DAY_TEXT, days);
  return ToText(days) + Tr(TextDefine::ID_LABEL_COMM_DAY);
}

}  // namespace

void SignInWelfarePageUI::OnCreate() {
  m_itemBanner->CountDown(ResDef::ActivityType::ACTIVITY_TYPE_SIGN_ACT);
  live([this] { Fill(); }, IWelfareUI::SignInSucc);
}

void SignInWelfarePageUI::Fill() {
  FillDays();
  FillBoxes();
  FillFoot();
}

void SignInWelfarePageUI::FillDays() {
  std::vector<DayReward> days;
  for (const Reward& reward : SignIn().Days()) {
    // Every seventh day is grand: 7 % 7 and 14 % 7 give 0, while 8 % 7 gives 1. The click keeps
    // the day's number and not the reward, since the next server update replaces the list that the
    // reward lives in.
    days.push_back({.day = reward.Day,
                    .awards = reward.BootyAwardList,
                    .state = DayStateOf(reward),
                    .isGrand = reward.Day % kDaysOfWeek == 0,
                    .take = [day = reward.Day] { SignDay(day); }});
  }
  m_itemDays->Fill(days);
}

void SignInWelfarePageUI::FillBoxes() {
  std::vector<RewardBox> boxes;
  for (const Reward& reward : SignIn().Totals()) {
    const auto& awards = reward.BootyAwardList.AwardItem;
    // The box shows the icon of its first award. The test for an empty list must come before
    // awards[0], and such a box gets no icon name.
    boxes.push_back({.goal = reward.Day,
                     .awards = reward.BootyAwardList,
                     .icon = awards.empty() ? std::string() : BootyHelper::GetBaseShowData(awards[0]).Icon,
                     .label = DayCountText(reward.Day),
                     .take =
                         [day = reward.Day] {
                           if (CheckRunning() && CheckBagHasRoom()) AskForAwards(net::CSSignTotalLoginAwardReq{day});
                         },
                     .state = ClaimStateOf(IsIn(reward, net::SignInStateType::SIGNIN_STATE_CAN),
                                           IsIn(reward, net::SignInStateType::SIGNIN_STATE_DONE))});
  }
  const int signedDays = SignIn().CurSignDayNum();
  m_itemBoxes->Fill(signedDays, boxes,
                    {.weights = {std::begin(kBoxWeights), std::end(kBoxWeights)}, .totalText = ToText(signedDays)});
}

// Today's reward with its button, or the one of tomorrow.
void SignInWelfarePageUI::FillFoot() {
  const auto& days = SignIn().Days();
  // The first day in the list that is not taken. With states done, done, ready it is the third
  // day, shown with the button; once that is done, the fourth is found as Later and shown as
  // tomorrow's.
  const auto* next = FindIf(days, [](const Reward& day) { return DayStateOf(day) != DayState::Taken; });
  // The foot is hidden when every day is taken or the next one has no awards; the code below
  // relies on this when it reads the first award.
  const bool hasNext = next != nullptr && !next->BootyAwardList.AwardItem.empty();
  m_goFoot.show(hasNext);
  if (!hasNext) return;
  const BootyBaseShowData award = BootyHelper::GetBaseShowData(next->BootyAwardList.AwardItem[0]);
  m_imgNext.sprite(award.Icon);
  m_textNext.text(Format("{0} {1}", award.ItemName, AwardCountText(award.Num)));
  const bool isReady = DayStateOf(*next) == DayState::Ready;
  m_textToday.show(isReady);
  m_btnSign.show(isReady);
  m_btnSign.click([day = next->Day] { SignDay(day); });
  m_textTomorrow.show(!isReady);
  m_goSignedToday.show(!isReady);
}

}  // namespace TzGame
