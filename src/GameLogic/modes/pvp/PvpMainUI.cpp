/*
 * Shows the player's division, daily progress, the champion and the state of matching, and sends
 * the requests behind the buttons. The season's values come from PvpDataMgr, the matching state
 * from PvpSys, and the player's own place from a rank request whose answer arrives later. Events
 * redraw the parts they concern, while a timer refreshes the matching text each second. A wish for
 * another match, left in PvpDataMgr, is taken up at the end of OnCreate.
 */
#include "GameLogic/modes/pvp/PvpMainUI.h"

#include "GameLogic/app/LocalizationManager.h"
#include "GameLogic/app/TimeUtil.h"
#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/common/growth/ModelView.h"
#include "GameLogic/common/rank/TopPlayer.h"
#include "GameLogic/events/IPlayerRankUI.h"
#include "GameLogic/events/IPvpLogic.h"
#include "GameLogic/events/IPvpUI.h"
#include "GameLogic/login/WorldDirMgr.h"
#include "GameLogic/modes/pvp/PvpDataMgr.h"
#include "GameLogic/modes/pvp/PvpNetMsgMgr.h"
#include "GameLogic/modes/pvp/PvpSys.h"
#include "GameLogic/role/DataCenterSys.h"
#include "GameLogic/social/rank/PlayerRankNetMgr.h"
#include "GameLogic/social/team/TeamSys.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/ResDef/PvpDivisionConfig.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/ModesTexts.h"
#include "QorProtoBase/Format.h"

namespace TzGame {
namespace {

using namespace TextDefine;

// Above it the place decides the division.
constexpr int kHighestDivisionByScore = 5;

PvpDataMgr& Season() { return PvpDataMgr::Instance(); }

void StartMatching() {
  // A member of a team gets the tip, and no request goes out.
  if (TeamSys::Instance().IsInTeam()) return Tip(ID_LABEL_PVP_INNORMAL_TEAM_TIP);
  PvpNetMsgMgr::Instance().PvpStartMatchReq();
}

void PraiseChampion() {
  if (!Season().PvpPlayerStatueCanLike()) return Tip(ID_LABEL_PVP_LIKE_CNT_MAX);
  PvpNetMsgMgr::Instance().PvpStatueLikeReq();
}

std::string SeasonTimeText(int secondsLeft) {
  const std::string time = TimeUtil::GetFormatTime(secondsLeft, FormatTimeType::DayHourMinSecType, " : ");
  // At zero or below the formatted time is dropped in favour of the text for an ended season.
  return secondsLeft > 0 ? Tr(ID_LABEL_PVP_SAIJI_LEFT_TIME, time) : Tr(ID_LABEL_WELFARE_ACTIVE_TIME_END);
}

// His world's name follows his own, as players of all worlds meet here.
std::string NameOf(const net::CSPlayerRankData& champion) {
  const auto& score = champion.SpecParam;
  // The second entry of SpecParam is the world's id. With fewer than two entries, or an id that
  // the directory doesn't know, the role name stands alone.
  const WorldInfo* world = score.size() > 1 ? DataCenterSys::Instance().DirMgr().GetWorldInfo(score[1]) : nullptr;
  if (world == nullptr) return champion.BaseData.RoleName;
  return Format(LocalizationManager::Pattern("{0}·{1}", "{0}, {1}"), champion.BaseData.RoleName, world->name);
}

}  // namespace

void PvpMainUI::OnCreate() {
  HideModelsBeneath(*this);
  BindButtons();
  // One dot stands for two kinds of award, so either of them lights it.
  red(
      m_btnAward.m_goRed, [] { return Season().DuanweiAwardIsNeedRed() || Season().HuoYueAwardIsNeedRed(); },
      IPvpUI::PvpAwardDataChange);
  red(m_goDailyRed, [] { return Season().DailyAwardIsNeedRed(); }, IPvpUI::PvpAwardDataChange);
  live([this] { Fill(); }, IPvpUI::PvpAwardDataChange, IPvpUI::RefreshPvpStatueLike);
  live([this] { FillMatching(); }, IPvpLogic::OnPvpMatchStateChange);
  // The seconds spent matching grow without a state change, so the event above is not enough to
  // keep the text current.
  Scope().Every(1, [this] { FillMatching(); });
  PvpNetMsgMgr::Instance().AskForStatueLikes();
  // ShowOwnRank reads nothing but SelfData from the answer, so a single top entry is enough to ask
  // for.
  PlayerRankNetMgr::Instance().PlayerRankReq(net::CSRankIDCommonList::RANKID_PVP_SCORE, /*topCount=*/1,
                                             Bind<&PvpMainUI::ShowOwnRank>(this));
  MatchIfAsked();
}

// A wish that is still set must not start a match when the hall is next opened.
void PvpMainUI::OnDestroy() { Season().SetOpenAutoMatch(false); }

void PvpMainUI::BindButtons() {
  m_btnRule.show(true);
  m_btnRule.click([] { IPvpUI::ShowWuLinMengZhuRuleUI(); });
  m_btnHelp.click([] { IPvpUI::ShowWuLinMengZhuRankHelpUI(); });
  m_btnFightHis.click([] { IPvpUI::ShowPvpFightHistoryUI(); });
  m_btnMatchZone.click([] { IPvpUI::ShowWulinMengZhuMatchZone(); });
  m_btnRank.click(
      [] { IPlayerRankUI::ShowPlayerRankUI(net::CSRankIDCommonList::RANKID_PVP_SCORE, /*canChangeType=*/true); });
  m_btnAward.click([] { IPvpUI::ShowWulinMengZhuAwardUI(); });
  m_btnDaliy.click([] { IPvpUI::ShowWuLinMengZhuDaliyUI(); });
  m_btnDianZan.click(PraiseChampion);
  m_btnMatch.click(StartMatching);
  m_btnCanleMatch.click([] { PvpNetMsgMgr::Instance().PvpCancelMatchReq(); });
}

void PvpMainUI::MatchIfAsked() {
  const bool isAsked = Season().IsOpenAutoMatch();
  // The flag is cleared before anything else is decided, so the wish is used up even if a match is
  // already being sought or StartMatching refuses because of a team.
  Season().SetOpenAutoMatch(false);
  if (isAsked && !PvpSys::Instance().IsMatching()) StartMatching();
}

void PvpMainUI::Fill() {
  SetTitle(Tr(ID_LABEL_PVP_TITLE_WULINMENGZHU, Season().GetCurPvpAreaID()));
  ShowCountdown(*this, m_itemSeason.m_textTime, Season().GetSeasonEndTime(), {.format = SeasonTimeText});
  FillOwnDivision();
  FillDailyAward();
  FillChampion();
}

void PvpMainUI::FillOwnDivision() {
  if (const ResDef::PvpDivisionConfig* division = Season().GetCurDuanWeiCfg()) {
    const ResDef::PvpDivisionConfig* next = Season().GetNextDuanWeiCfg();
    const int score = Season().GetCurPvpScore();
    // The bar aims at the next division's lowest score, or at the own division's highest when
    // there is no next. With a score of 2825 and a next MinScore of 3000 it reads "2825/3000" and
    // is about 94% full.
    const int goal = next ? next->MinScore : division->MaxScore;
    m_textSelfDuanweiName.text(division->Name);
    m_imgSelfDuanwei.sprite(division->Icon);
    m_itemScore.m_textProgress.text(Format("{0}/{1}", score, goal));
    // A score beyond the goal is capped at a full bar, and a goal of 0 gives a full bar instead of
    // a division by zero.
    m_itemScore.m_imgFill.fill(goal > 0 ? std::min(static_cast<float>(score) / goal, 1.f) : 1);
  }
  // The place appears from division 6 on, and not before the rank answer has put text into the
  // label.
  m_goSelfRank.show(Season().GetCurDivisionID() > kHighestDivisionByScore && !m_textSelfRank.text().empty());
}

void PvpMainUI::ShowOwnRank(const net::CSGetPlayerRankRes& ranks) {
  // The label must be filled before FillOwnDivision runs, because that tests whether it is empty
  // to decide if the place is shown.
  m_textSelfRank.number(ranks.SelfData.Ranking);
  FillOwnDivision();
}

void PvpMainUI::FillMatching() {
  const PvpSys& matching = PvpSys::Instance();
  const int seconds = matching.GetPvpMatchAddTime();
  m_btnMatch.show(!matching.IsMatching());
  m_btnCanleMatch.show(matching.IsMatching());
  // The text stays empty during the first second of matching, while the count is still 0.
  m_textMatchTips.text(
      matching.IsMatching() && seconds > 0
          ? Tr(ID_LABEL_PVP_MATCH_TIME, TimeUtil::GetFormatTime(seconds, FormatTimeType::MinSecType, " : "))
          : "");
}

void PvpMainUI::FillDailyAward() {
  const auto goal = static_cast<int64_t>(Season().GetCurDailyBattleTotalCount());
  // Battles beyond the goal are not shown: 7 fought with a goal of 5 reads as 5 of 5.
  const int64_t battles = std::min<int64_t>(Season().GetCurDailyBattleNum(), goal);
  m_textDaliyTimes.text(Tr(ID_LABEL_PVP_DAILY_AWARD_TIME, battles, goal));
  m_itemDaily.m_imgFill.fill(goal > 0 ? static_cast<float>(battles) / static_cast<float>(goal) : 1);
}

void PvpMainUI::FillChampion() {
  const net::CSPlayerRankData* champion = Season().GetWuliZunZhe();
  // Without a champion the item gets no role data and a placeholder name, and the button for
  // praise is hidden below.
  m_itemTopPlayer->Fill(champion ? &champion->BaseData : nullptr,
                        champion ? NameOf(*champion) : Tr(ID_LABEL_PVP_NONE_TOP));
  m_btnDianZan.show(champion != nullptr);
  m_textDianZanCnt.number(Season().PvpStatueLikeNum());
  m_btnDianZan.m_goRed.show(Season().PvpPlayerStatueCanLike());
}

}  // namespace TzGame
