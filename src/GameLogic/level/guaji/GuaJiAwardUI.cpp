/*
 * Shows the gathered idle rewards with their rates and clocks, and asks to fetch them or to trade
 * spare stamina. OnCreate wires the buttons and ties Fill to changes of the idle data and of the
 * player's level. ShowTimes also runs every second, since the clocks move on without any event.
 * Both windows read GuaJiDataMgr and CurrentRole anew each time and keep no copy of the numbers.
 */
#include "GameLogic/level/guaji/GuaJiAwardUI.h"

#include <cmath>

#include "GameLogic/app/TimeUtil.h"
#include "GameLogic/events/IActorLogicEvent.h"
#include "GameLogic/events/ICommUI.h"
#include "GameLogic/level/guaji/GuaJiDataMgr.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/role/PlayerExpConfigMgr.h"
#include "GameLogic/ui/Tip.h"
#include "GameLogic/ui/UISys.h"
#include "GameProto/Params.h"
#include "GameProto/ResDef/ChapterConfig.h"
#include "GameProto/ResDef/FuncIdDef.h"
#include "GameProto/Table.h"
#include "GameProto/net/CSActorAttrData.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/LevelTexts.h"

namespace TzGame {
namespace {

std::string IdleClockText(double seconds) {
  const DateFormatParam clock = {.mask = DateFormatParam::kHour | DateFormatParam::kMinute | DateFormatParam::kSecond,
                                 .strHour = ":",
                                 .strMin = ":"};
  // A wait that is over comes in as a negative number, such as -5. It is raised to 0 first,
  // because converting a negative double to uint32_t is undefined.
  return TimeUtil::GetTimeLeftFormat(static_cast<uint32_t>(std::max(seconds, 0.0)), clock, "{0:D2}");
}

std::string IdleRateText(int64_t baseRate) {
  // The ratio is a bonus on top of the base: 0.25 turns a base rate of 90 into 112.5, which is
  // rounded down and shown as +112.
  const float rate = (1 + CurrentRole()->AttrData().GuaJiRewardRatio) * static_cast<float>(baseRate);
  return Tr(TextDefine::ID_LABEL_GUAJI_RGB, Format("+{0}", static_cast<int64_t>(std::floor(rate)))) + "/";
}

void FetchIdleRewards() {
  // A tap that comes too early gets a tip, and no request is sent.
  if (!GuaJiDataMgr::Instance().CheckGuaJiRedPoint()) return Tip(TextDefine::ID_LABEL_GUAJI_CAN_NOT_GET_REWARD);
  GuaJiDataMgr::Instance().ReqFetchGuaJiAward();
}

void TradeSpareStamina() {
  const int least = IntParam(ResDef::FuncIdDef::StmaExchangeBootyMinNum);
  // Having exactly the least amount is enough. cmp_less compares the true values even if one side
  // is signed and the other is not.
  if (std::cmp_less(CurrentRole()->ExtraStma(), least)) return Tip(TextDefine::ID_TIPS_EXTRA_STMA_NOT_ENOUGH, least);
  GuaJiDataMgr::Instance().ExchangeExtraStmaReq();
}

}  // namespace

void GuaJiAwardUI::OnCreate() {
  m_btnClose.click([this] { Close(); });
  // Without a role only the close button works, since the functions tied below use CurrentRole()
  // without a check.
  if (!CurrentRole()) return;
  m_btnRecieve.click(FetchIdleRewards);
  m_btnYouLi.click(TradeSpareStamina);
  m_btnInfo.click([] { UISys::Mgr().ShowWindow<GuaJiExplainUI>(); });
  live(Bind<&GuaJiAwardUI::Fill>(this), ICommUI::UpdataGuaJiData, IActorLogicEvent::OnMainPlayerLevelChange);
  live([this] { m_textExtraSTMA.number(CurrentRole()->ExtraStma()); }, IActorLogicEvent::OnMainPlayerExtraSTMAChange);
  Scope().Every(1, Bind<&GuaJiAwardUI::ShowTimes>(this));
}

void GuaJiAwardUI::Fill() {
  const net::CSGuaJiData* data = GuaJiDataMgr::Instance().GetCSGuaJiData();
  // Until the server has told there is nothing to fill. UpdataGuaJiData is raised once the data is
  // there, and calls Fill again.
  if (data == nullptr) return;
  ShowTopInfo();
  ShowTimes();
  m_goNothingYet.show(data->BootyList.AwardItem.empty());
  m_rewardItems.fill(*this, m_rectContent, data->BootyList.AwardItem, &RewardCell::Fill, m_itemReward);
}

void GuaJiAwardUI::ShowTopInfo() {
  constexpr auto kNormal = ResDef::LevelDifficultType::DifficultNormal;
  const int chapterId = CurrentRole()->GetCurUnlockChapterID(kNormal, ResDef::ChapterType::CHAPTER_TYPE_NORMAL);
  const auto* chapter = Table<ResDef::ChapterConfig>().Get(chapterId, kNormal);
  const auto* level = PlayerExpConfigMgr::Instance().GetPlayerExpConfigSafely(CurrentRole()->Level());
  // A missing row of either table counts as a base rate of 0, so the text reads +0 and doesn't
  // keep an old rate.
  m_textGoldGet.text(IdleRateText(chapter ? chapter->GuaJiGoldValue : 0));
  m_textXiuWeiGet.text(IdleRateText(level ? level->GuaJiXiuWei : 0));
}

void GuaJiAwardUI::ShowTimes() {
  const GuaJiDataMgr& idle = GuaJiDataMgr::Instance();
  if (idle.GetCSGuaJiData() == nullptr) return;
  const auto idleSeconds = static_cast<float>(idle.IdleSeconds());
  // Reaching GuaJiMaxTime exactly already counts as full, and the clock disappears along with its
  // label.
  const bool isFull = idleSeconds >= Param(ResDef::FuncIdDef::GuaJiMaxTime);
  m_textHangUp.show(!isFull);
  m_textHangUpTime.show(!isFull);
  m_textHangUpTime.text(IdleClockText(idleSeconds));

  // The same test as in FetchIdleRewards, so that the grey button and the waiting clock agree with
  // what a tap does.
  const bool mustWait = !idle.CheckGuaJiRedPoint();
  m_textCanNotGet.show(mustWait);
  m_textCanNotGet.text(IdleClockText(idle.SecondsUntilFetch()));
  m_btnRecieve.grey(mustWait);
}

void GuaJiExplainUI::OnCreate() {
  m_btnClose.click([this] { Close(); });
  live([this] { FillReserve(); }, IActorLogicEvent::OnMainPlayerExtraSTMAChange);
}

void GuaJiExplainUI::FillReserve() {
  if (!CurrentRole()) return;
  // The limit depends on the level. If the level has no row, the text stays as it was.
  if (const auto* level = PlayerExpConfigMgr::Instance().GetPlayerExpConfig(CurrentRole()->Level())) {
    m_textExtraSTMA.text(Tr(TextDefine::ID_LABEL_GUAJI_EXTRA_STMA, CurrentRole()->ExtraStma(), level->ExtraSTMALimit));
  }
}

}  // namespace TzGame
