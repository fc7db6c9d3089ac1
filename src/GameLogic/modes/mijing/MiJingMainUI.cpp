/*
 * Shows the role's scores, the time left and the leader of the ranking, and starts a fight; a
 * second window lists the rewards by place. Scores and the role's own place are read from
 * MiJingDataMgr, which the server's pushes fill, while the leader comes as the argument of an
 * event. OnCreate therefore subscribes before it asks for the ranking's data, and each handler
 * redraws only its own part of the window.
 */
#include "GameLogic/modes/mijing/MiJingMainUI.h"

#include "GameLogic/app/TimeUtil.h"
#include "GameLogic/app/Tr.h"
#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/common/activity/ActivityDataMgr.h"
#include "GameLogic/common/activity/RewardStrip.h"
#include "GameLogic/common/growth/ModelView.h"
#include "GameLogic/common/rank/RankRow.h"
#include "GameLogic/common/rank/TopPlayer.h"
#include "GameLogic/events/ICommUI.h"
#include "GameLogic/events/ILevelUI.h"
#include "GameLogic/events/IMiJingUI.h"
#include "GameLogic/events/IPlayerRankUI.h"
#include "GameLogic/level/stage/LevelCfgMgr.h"
#include "GameLogic/level/stage/LevelNetMsgMgr.h"
#include "GameLogic/modes/mijing/MiJingDataMgr.h"
#include "GameLogic/modes/mijing/MiJingNetMgr.h"
#include "GameLogic/modes/pvp/PvpSys.h"
#include "GameLogic/social/rank/PlayerRankDataMgr.h"
#include "GameLogic/ui/Tip.h"
#include "GameLogic/ui/UISys.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/ModesTexts.h"
#include "QorProtoBase/Format.h"

namespace TzGame {
namespace {

using namespace TextDefine;

constexpr auto kRealm = ResDef::ActivityType::ACTIVITY_TYPE_MIJING;
constexpr auto kMiJingMode = ResDef::ChapterType::CHAPTER_TYPE_MIJING;

// A score of 0 counts as no result and shows the label for no rank instead of a number.
std::string MiJingScoreText(uint32_t score) { return score == 0 ? Tr(ID_LABEL_XY_NO_RANK) : ToText(score); }

void EnterRealm() {
  if (PvpSys::Instance().IsMatching()) return Tip(ID_LABEL_PVP_MATCHING_TIP);
  // A missing challenge parameter ends here too, since ChallengesLeft then gives 0.
  if (MiJingDataMgr::Instance().ChallengesLeft() == 0) return Tip(ID_LABEL_MIJING_MAX_CHALLENGE_NUM);
  LevelNetMsgMgr::Instance().StartModeReq(kMiJingMode);
}

}  // namespace

void MiJingMainUI::OnCreate() {
  ShowHelp(ID_LABEL_MIJING_RULE);
  m_btnAward.click([] { UISys::Mgr().ShowWindow<MiJingAwardUI>(); });
  m_btnRank.click(
      [] { IPlayerRankUI::ShowPlayerRankUI(net::CSRankIDCommonList::RANKID_PLAYER_MIJING, /*canChangeType=*/true); });
  m_btnFight.click(EnterRealm);
  const ResDef::ChapterConfig* chapter = LevelCfgMgr::Instance().GetModeChapter(kMiJingMode);
  // Without a chapter there is no BootyID to read, and the strip stays unfilled.
  if (chapter != nullptr) m_itemAwards->FillMiddle(AwardsOfBooty(chapter->BootyID), AwardCounts::Hide);

  live([this] { Refresh(); }, IMiJingUI::OnMiJingDataChange);
  live([this] { ShowTime(); }, ICommUI::OnActivityOpenChg);
  AddUIEvent(ILevelUI::OnMijingTopRankDataChange, Bind<&MiJingMainUI::ShowLeader>(this));
  m_itemTopPlayer.m_itemStand.m_itemModel.as<ModelView>().ShowBy(IMiJingUI::OnMiJingModelShow);
  m_itemTopPlayer->TurnAside();
  // Hidden until ShowLeader gets a leader, so that no empty stand is seen while the request is
  // under way.
  m_itemTopPlayer.show(false);
  PlayerRankDataMgr::Instance().RequestMiJingData();
}

void MiJingMainUI::Refresh() {
  const net::CSNotifyPlayerMiJingData& record = MiJingDataMgr::Instance().GetMiJingData();
  m_itemBest.m_textScore.text(MiJingScoreText(record.BestScoreHis));
  m_itemToday.m_textScore.text(MiJingScoreText(record.BestScoreToday));
}

void MiJingMainUI::ShowTime() {
  const auto* round = ActivityDataMgr::Instance().GetActivityEntry(kRealm);
  const auto format = [](int secondsLeft) {
    if (secondsLeft <= 0) return Tr(ID_LABEL_MIJING_OPEN_TIME);
    return Format("{0} {1}", Tr(ID_LABEL_WORLD_BOSS_LEFT_TIME_TIP),
                  TimeUtil::GetFormatTime(secondsLeft, FormatTimeType::HourMinSecType, " : "));
  };
  // Without an entry the end time is 0, long past, so the formatter gets no seconds left and names
  // the opening time instead.
  ShowCountdown(*this, m_goTime.m_textTime, round != nullptr ? round->EndTime : 0, {.format = format});
}

void MiJingMainUI::ShowLeader(const net::CSPlayerRankData* leader) {
  m_itemTopPlayer.show(leader != nullptr);
  if (leader == nullptr) return;
  // Only the first SpecParam is shown; an empty list gives an empty text, as there is no element 0
  // to read.
  m_itemTopPlayer->Fill(&leader->BaseData, leader->BaseData.RoleName,
                        leader->SpecParam.empty() ? "" : ToText(leader->SpecParam[0]));
}

void MiJingAwardUI::OnCreate() {
  HideModelsBeneath(*this);
  m_btnClose.click([this] { Close(); });
  MiJingNetMgr::Instance().PlayerMiJingDataReq();
  // The rows are made once, from the entries already held. The request above is answered by a
  // push, and the handler below then renews only the role's own place.
  m_rows.fill(*this, m_rectAward, MiJingDataMgr::Instance().GetAwardEntries(),
              [](RankBandRow& row, const net::CSMiJingRankAwardEntry& band) {
                row.Fill(band.MinRank, band.MaxRank, band.BootyAwardList);
              });
  live(
      [this] {
        // Ranking 0 means that the role has no place yet.
        const int place = MiJingDataMgr::Instance().GetMiJingData().Ranking;
        m_textRank.text(place == 0 ? Tr(ID_LABEL_RANK_NONUM) : ToText(place));
      },
      IMiJingUI::OnMiJingDataChange);
}

}  // namespace TzGame
