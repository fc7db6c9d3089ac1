/*
 * Shows the world boss with its health, hours and news, and leads into the fight. Refresh works
 * out m_isOpenActivity, on which ShowTime, ShowNews and OnClickFightBtn rely, so it sets the flag
 * before it calls the first two. Changes of the activity, the bought fights or the boss run all of
 * Refresh, while a new broadcast runs ShowNews alone. The boss comes from BattleSys, the news and
 * hours from WorldBossDataMgr, and both are read anew each time.
 */
#include "GameLogic/modes/worldboss/WorldBossMainUI.h"

#include "GameLogic/app/LocalizationManager.h"
#include "GameLogic/app/TimeUtil.h"
#include "GameLogic/app/Tr.h"
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/battle/flow/WorldBossState.h"
#include "GameLogic/common/BroadcastText.h"
#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/common/activity/ActivityDataMgr.h"
#include "GameLogic/common/growth/ModelView.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/events/IADLogic.h"
#include "GameLogic/events/IBattleUI.h"
#include "GameLogic/events/ICommUI.h"
#include "GameLogic/events/IMenPaiUI.h"
#include "GameLogic/events/IPlayerRankUI.h"
#include "GameLogic/level/stage/LevelCfgMgr.h"
#include "GameLogic/level/stage/LevelNetMsgMgr.h"
#include "GameLogic/modes/pvp/PvpSys.h"
#include "GameLogic/modes/worldboss/WorldBossCfgMgr.h"
#include "GameLogic/modes/worldboss/WorldBossDataMgr.h"
#include "GameLogic/modes/worldboss/WorldBossFights.h"
#include "GameLogic/shop/ads/AdDataMgr.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/net/ExchangeShopType.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/ModesTexts.h"

namespace TzGame {
namespace {

using namespace TextDefine;

constexpr auto kActivity = ResDef::ActivityType::ACTIVITY_TYPE_WORLD_BOSS;
constexpr std::string_view kClockSeparator = " : ";

const WorldBossState& Boss() { return BattleSys::Instance().WorldBoss(); }

// Shifts a UTC time to the client's local time first, so that the player reads the hours by his
// own clock.
std::string ClockOf(int64_t utcTime) {
  return TimeUtil::GetFormatTime(static_cast<double>(TimeUtil::UTCToClientLocalSec(utcTime)),
                                 FormatTimeType::HourMinType, kClockSeparator);
}

}  // namespace

void WorldBossMainUI::OnCreate() {
  m_btnRule.show(true);
  m_btnRule.click([] { IBattleUI::ShowWorldBossRuleUI(); });
  m_btnRank.click(
      [] { IPlayerRankUI::ShowPlayerRankUI(net::CSRankIDCommonList::RANKID_WORLD_BOSS, /*canChangeType=*/true); });
  m_btnAward.click([] { IBattleUI::ShowWorldBossAwardUI(); });
  m_btnChange.click([] { IMenPaiUI::ShowMenPaiExchangeUI(net::ExchangeShopType::EXCHANGE_SHOP_MERIT); });
  m_btnFight.click([this] { OnClickFightBtn(); });
  m_itemLeft.m_btnBuy.click(WorldBossFights::OfferMore);

  m_textWait.text(Tr(ID_LABEL_WORLD_BOSS_WAIT));
  m_itemStand.m_itemModel->HideUnderDialogs();
  // Bound ahead of ShowNews, which reads the flag that Refresh sets.
  live([this] { Refresh(); }, ICommUI::OnActivityOpenChg, IBattleUI::RefreshBuyBossFightCnt,
       IBattleUI::RefreshWorldBossData);
  live([this] { ShowNews(); }, IBattleUI::UpdataWorldBossInfo);
  red(
      m_itemLeft.m_goRed, [] { return AdDataMgr::Instance().CheckRedPoint(ResDef::AdType::AD_TYPE_BOSS); },
      IADLogic::OnADDataChange);
}

void WorldBossMainUI::Refresh() {
  // Open takes both: a running activity and a boss whose status has left INIT. Otherwise the
  // window shows its closed view.
  m_isOpenActivity = ActivityDataMgr::Instance().IsActivtyOpen(kActivity) &&
                     Boss().CurWorldBossStatus() != net::WorldBossStatus::WORLD_BOSS_STATUS_INIT;
  for (const ObjectHandle& node : std::initializer_list<ObjectHandle>{m_goModel, m_itemLeft, m_goBossHp}) {
    node.show(m_isOpenActivity);
  }
  m_goNoModel.show(!m_isOpenActivity);
  m_textFight.text(Tr(m_isOpenActivity ? ID_LABEL_WORLD_BOSS_FIGHT : ID_LABEL_WORLD_BOSS_UNLOCK));
  m_btnFight.grey(!m_isOpenActivity);
  // Both come before the return below because they have something to show in the closed view as
  // well: the opening hours and the waiting text.
  ShowTime();
  ShowNews();
  // The model, the health and the fights left can keep their old contents here, since their nodes
  // were hidden above.
  if (!m_isOpenActivity) return m_textBoss.text(Tr(ID_LABEL_WORLD_BOSS_UNLOCK));

  const auto* boss = WorldBossCfgMgr::Instance().GetBossCfg(Boss().CurWorldBossID());
  const std::string_view pattern = LocalizationManager::Pattern("{0} LV{1}", "{0} Lv. {1}");
  m_textBoss.text(boss ? Format(pattern, boss->BossName, Boss().CurWorldBossStage()) : "");
  if (boss) m_itemStand.m_itemModel->ShowModel(static_cast<uint32_t>(boss->ModelID), {.showsOff = false});
  ShowHealth();
  const int left = Boss().LeftFightCount();
  // The total is put together from the fights left and BattleCount: 2 left with a BattleCount of 3
  // reads 2/5.
  m_itemLeft.m_textLeftCnt.text(
      Format("{0} {1}/{2}", Tr(ID_LABEL_XY_LEFT_FIGHT_COUNT), left, left + Boss().Fights().BattleCount));
}

// The health is drawn as a stack of bars, of which BossHpMaxRecordCnt are left, the current one
// included, and BossHp fills only the current one. With 10 bars in all and 4 left, 6 are emptied:
// the front bar takes sprite 6, the one behind it sprite 7, and the text says X3.
void WorldBossMainUI::ShowHealth() {
  const net::CSWorldBossDataEntry* boss = Boss().CurWorldBossData();
  const int barsLeft = boss ? boss->BossHpMaxRecordCnt : 0;
  // On the last bar nothing lies behind it, so the next bar and the count are hidden. Missing data
  // counts as 0 bars and hides them too, before the return below.
  m_imgNextHP.show(barsLeft > 1);
  m_textHpCount.show(barsLeft > 1);
  m_textHpCount.text(Format("X{0}", barsLeft - 1));
  if (boss == nullptr) return;
  const int emptied = boss->BossMaxHpMaxRecordCnt - barsLeft;
  m_imgCurHP.sprite(UICommonCfg::GetBosssHpImgSpriteName(emptied));
  m_imgNextHP.sprite(UICommonCfg::GetBosssHpImgSpriteName(emptied + 1));
  // A maximum below 1 gives an empty bar instead of a division by zero. The casts keep the
  // fraction, which whole numbers would cut to 0.
  m_imgCurHP.fill(boss->BossMaxHp < 1 ? 0 : static_cast<float>(boss->BossHp) / static_cast<float>(boss->BossMaxHp));
}

// One text serves two purposes: the countdown while the boss is open and the activity's end is
// known, otherwise the daily opening and closing hours.
void WorldBossMainUI::ShowTime() {
  const auto showHours = [this] {
    const net::CSNotifyWorldBossActTime& hours = WorldBossDataMgr::Instance().WorldBossActTime();
    m_itemTime.m_textTime.text(Tr(ID_LABEL_WORLD_BOSS_TIME_TIP) +
                               Format("{0} - {1}", ClockOf(hours.OpenTime), ClockOf(hours.EndTime)));
  };
  const net::CSActivityOpenEntry* activity = ActivityDataMgr::Instance().GetActivityEntry(kActivity);
  // An end that has passed stops the countdown, if one is running.
  const int64_t end = m_isOpenActivity && activity ? activity->EndTime : 0;
  // Called even with an end of 0, so that a countdown from an earlier Refresh doesn't go on
  // writing over the hours.
  ShowCountdown(*this, m_itemTime.m_textTime, end,
                {.format =
                     [](int secondsLeft) {
                       return Format(
                           "{0} {1}", Tr(ID_LABEL_WORLD_BOSS_LEFT_TIME_TIP),
                           TimeUtil::GetFormatTime(secondsLeft, FormatTimeType::HourMinSecType, kClockSeparator));
                     },
                 .onEnd = {this, showHours}});
  // A countdown that runs out gets to the hours through onEnd; with no end at all they are written
  // here.
  if (end == 0) showHours();
}

// Rebuilds the whole list each time. While the activity is closed the list stays empty, even if
// broadcasts are still stored. Exactly one of the two texts is switched on: the waiting text when
// closed, the one for no news when open.
void WorldBossMainUI::ShowNews() {
  std::vector<std::string> news;
  if (m_isOpenActivity) {
    for (const auto& event : WorldBossDataMgr::Instance().BossEventDatas()) news.push_back(TextOfBroadcast(event));
  }
  m_worldBossBattleInfos.fill(*this, m_scrollNews.content(), news, &WorldBossBattleInfo::SetValue);
  m_goNoNews.show(news.empty());
  m_textNoNews.show(m_isOpenActivity);
  m_textWait.show(!m_isOpenActivity);
  m_scrollNews->SetNormalizedPosition(Engine::Axis::Vertical, 0);  // the newest are the last
}

// The checks run from the general to the particular: a running match for a ranked battle, a closed
// activity, a dead boss, and only then the fights left. A closed activity gives no tip, as the
// greyed button already says so. With no fight left the player is offered more, or told of the
// limit when neither a purchase nor an advert remains.
void WorldBossMainUI::OnClickFightBtn() {
  if (PvpSys::Instance().IsMatching()) return Tip(ID_LABEL_PVP_MATCHING_TIP);
  if (!m_isOpenActivity) return;
  // As in WorldBossFights, END and all statuses after it count as dead.
  if (Boss().CurWorldBossStatus() >= net::WorldBossStatus::WORLD_BOSS_STATUS_END) {
    return Tip(ID_LABEL_WORLD_BOSS_ALL_DIE);
  }
  if (Boss().LeftFightCount() > 0) {
    const auto* chapter = LevelCfgMgr::Instance().GetModeChapter(ResDef::ChapterType::CHAPTER_TYPE_WORLD_BOSS);
    if (chapter == nullptr) return;
    return LevelNetMsgMgr::Instance().StartChapterReq(chapter->ChapterID, ResDef::LevelDifficultType::DifficultNormal);
  }
  WorldBossFights::CanAdd() ? WorldBossFights::OfferMore() : Tip(ID_LABEL_WORLD_BOSS_FIGHT_LIMIT);
}

}  // namespace TzGame
