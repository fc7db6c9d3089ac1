/*
 * Runs the main window of guard blitz: scores, leader, difficulty and the ways to its other
 * windows. The difficulty is chosen here and stays in the window until the fight button sends it.
 * A data change redraws the scores and the difficulty and asks for the ranking again; the leader
 * is drawn when the ranking's own event comes in.
 */
#include "GameLogic/modes/guardblitz/ShouWeiShanJiUI.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/activity/Banner.h"
#include "GameLogic/common/activity/RewardStrip.h"
#include "GameLogic/common/growth/ModelView.h"
#include "GameLogic/common/rank/TopPlayer.h"
#include "GameLogic/events/IActorLogicEvent.h"
#include "GameLogic/events/IMenPaiUI.h"
#include "GameLogic/events/IPlayerRankUI.h"
#include "GameLogic/events/IShouWeiShanJiUI.h"
#include "GameLogic/modes/guardblitz/ShouWeiShanJiAwardUI.h"
#include "GameLogic/modes/guardblitz/ShouWeiShanJiDataMgr.h"
#include "GameLogic/modes/guardblitz/ShouWeiShanJiNetMgr.h"
#include "GameLogic/modes/guardblitz/ShouWeiShanJiRuleUI.h"
#include "GameLogic/social/rank/PlayerRankDataMgr.h"
#include "GameLogic/social/rank/PlayerRankNetMgr.h"
#include "GameLogic/ui/Tip.h"
#include "GameLogic/ui/UISys.h"
#include "GameProto/Params.h"
#include "GameProto/ResDef/FuncIdDef.h"
#include "GameProto/net/ExchangeShopType.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/ModesTexts.h"

namespace TzGame {
namespace {

constexpr auto kBlitz = ResDef::ActivityType::ACTIVITY_TYPE_SHOUWEISHANJI;
constexpr auto kBlitzRanking = net::CSRankIDCommonList::RANKID_PLAYER_GUARD_BLITZ;

ShouWeiShanJiDataMgr& Blitz() { return ShouWeiShanJiDataMgr::Instance(); }

// A score of 0 stands for none yet, and a text is shown in its place.
std::string BlitzScoreText(uint32_t score) { return score == 0 ? Tr(TextDefine::ID_LABEL_XY_NO_RANK) : ToText(score); }

}  // namespace

void ShouWeiShanJiUI::OnCreate() {
  // Read once, when the window is created. Later pushes redraw the window but leave m_difficult
  // alone, so they don't undo a choice the player has made and not yet fought.
  m_difficult = Blitz().Difficult();
  const float scale = Param(ResDef::FuncIdDef::GuardBlitzShowModelScale);
  m_itemTopPlayer->m_itemStand.object()->GetTransform().SetLocalScale({scale, scale, scale});
  m_itemTopPlayer->TurnAside();
  ShowTimeLeft(*this, m_itemTime, kBlitz, {.running = TextDefine::ID_LABEL_XIANYUHUIKUI_LASTTIME_TIP});
  OpenWaysOn();
  m_btnDiffUp.click([this] { ChooseHarder(); });
  m_btnDiffDown.click([this] { ChooseEasier(); });
  // The lambda reads m_difficult at the click, so it sends the difficulty chosen by then, not the
  // one at creation.
  m_btnFight.click([this] { ShouWeiShanJiNetMgr::Instance().GuardBlitzChangeDifficultReq(m_difficult); });

  live([this] { Refresh(); }, IShouWeiShanJiUI::ShouWeiShanJiDataChange);
  live([this] { ShowLeader(); }, IPlayerRankUI::OnPlayerRankChanged);
  // Listens to the currency too, because the treasury's awards are reached through tokens and can
  // become due without a data push.
  red(
      m_btnAward.m_goRed, [] { return Blitz().IsShouWeiScoreAwardRed() || Blitz().IsShouWeiBaoKuAwardRed(); },
      IShouWeiShanJiUI::ShouWeiShanJiDataChange, IActorLogicEvent::OnMainPlayerCurrencyChange);
}

void ShouWeiShanJiUI::OpenWaysOn() {
  m_btnRule.show(true);
  m_btnRule.click([] { UISys::Mgr().ShowWindow<ShouWeiShanJiRuleUI>(); });
  m_btnAward.click([] { UISys::Mgr().ShowWindow<ShouWeiShanJiAwardUI>(); });
  m_btnRank.click([] { IPlayerRankUI::ShowPlayerRankUI(kBlitzRanking, /*canChangeType=*/true); });
  m_btnChange.click([] { IMenPaiUI::ShowMenPaiExchangeUI(net::ExchangeShopType::EXCHANGE_SHOP_GUARD_BLITZ); });
  m_btnMulti.click([] { Tip(TextDefine::ID_LABEL_XIANGYANG_MULTI_NOT_OPEN); });
}

void ShouWeiShanJiUI::Refresh() {
  const net::CSNotifyGuardBlitzData& record = Blitz().ShouWeiShanJiData();
  m_itemBest.m_textScore.text(BlitzScoreText(record.MaxScore));
  m_itemToday.m_textScore.text(BlitzScoreText(record.DailyMaxScore));
  ShowDifficulty();
  // The list isn't there yet when this returns. ShowLeader picks it up on OnPlayerRankChanged.
  PlayerRankNetMgr::Instance().PlayerRankReq(kBlitzRanking, 1);
}

void ShouWeiShanJiUI::ShowDifficulty() {
  m_textDiff.number(m_difficult);
  m_btnDiffDown.grey(m_difficult <= 1);
  // Grey only means that no harder difficulty exists. One that still needs a higher score stays
  // bright, and ChooseHarder tells the player what it needs.
  m_btnDiffUp.grey(Blitz().GetShouWeiDiffCfg(m_difficult + 1) == nullptr);
  const net::CSGuardBlitzDifficultEntry* entry = Blitz().GetShouWeiDiffCfg(m_difficult);
  // Before the config has arrived there is no entry, and the award strip is left as it is.
  if (entry != nullptr) m_itemAwards->Fill(entry->BootyList, AwardCounts::Hide);
}

void ShouWeiShanJiUI::ChooseHarder() {
  const net::CSGuardBlitzDifficultEntry* next = Blitz().GetShouWeiDiffCfg(m_difficult + 1);
  if (next == nullptr) return;
  // Measured by the best score ever, not the day's. If the next difficulty needs 1000, a best of
  // 999 brings the tip and 1000 lets the player go up. The choice changes only after both checks,
  // so m_difficult always moves to one that the config has.
  if (Blitz().ShouWeiShanJiData().MaxScore < next->NeedMaxScore) {
    return Tip(TextDefine::ID_LABEL_SHOUWEISHANJI_NETX_DIFF_TIPS, next->NeedMaxScore);
  }
  ++m_difficult;
  ShowDifficulty();
}

void ShouWeiShanJiUI::ChooseEasier() {
  // Keeps the choice at 1 or above, where the difficulties begin.
  if (m_difficult <= 1) return;
  --m_difficult;
  ShowDifficulty();
}

void ShouWeiShanJiUI::ShowLeader() {
  const auto ranked = PlayerRankDataMgr::Instance().GetCurTypeRankList(kBlitzRanking);
  // Without any ranked player the stand is left untouched, neither shown nor cleared.
  if (ranked.empty()) return;
  m_itemTopPlayer.show(true);
  const net::CSPlayerRankData& leader = ranked.front();
  // The score shown is the first of SpecParam, which may be empty; the check keeps the index in
  // range and leaves the text blank.
  m_itemTopPlayer->Fill(&leader.BaseData, leader.BaseData.RoleName,
                        leader.SpecParam.empty() ? "" : ToText(leader.SpecParam[0]));
}

}  // namespace TzGame
