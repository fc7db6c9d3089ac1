/*
 * Fills the smaller windows of ranked battles: the list of divisions, the notice of a rise, the
 * worlds of the zone and the past battles. They read the config and PvpDataMgr once as they are
 * set up and do not follow later pushes. PvpScoreText also serves the result window, so a score
 * and its change look the same in both.
 */
#include "GameLogic/modes/pvp/PvpInfoWindows.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/events/IChatUI.h"
#include "GameLogic/login/WorldDirMgr.h"
#include "GameLogic/modes/pvp/PvpConfigMgr.h"
#include "GameLogic/modes/pvp/PvpDataMgr.h"
#include "GameLogic/role/DataCenterSys.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/ModesTexts.h"

namespace TzGame {
namespace {

using namespace TextDefine;

// Empty for bounds that mean nothing.
std::string RequirementOf(const ResDef::PvpDivisionConfig& division) {
  const auto& [min, max] = std::pair(division.MinRank, division.MaxRank);
  // Bounds 0 and 0 ask for a score range alone, 0 and 50 for a place up to 50, 1 and 1 for that
  // one place, and 2 and 10 for a range of places; 5 and 0 give nothing. The test for equal bounds
  // must come after the first, as it would also catch 0 and 0.
  if (min == 0 && max == 0) return Tr(ID_LABEL_PVP_DUANWEI_SCORE1, division.MinScore, division.MaxScore);
  if (min == 0 && max > 0) return Tr(ID_LABEL_PVP_DUANWEI_SCORE2, division.MinScore, max);
  if (min == max) return Tr(ID_LABEL_PVP_DUANWEI_SCORE4, division.MinScore, min);
  return min > 0 && max > 0 ? Tr(ID_LABEL_PVP_DUANWEI_SCORE3, division.MinScore, min, max) : "";
}

// The models of the window below hide meanwhile.
void CoverModels(UIWindow& window) {
  IChatUI::OnClosePlayerDetail();
  // Tied to the window's scope, so the models come back whichever way the window ends.
  window.Scope().AtEnd([] { IChatUI::OnShowPlayerDetail(); });
}

}  // namespace

std::string PvpScoreText(int score, int delta) {
  // A score of 1500 with a change of 20 shows a green +20, and with -15 it shows (-15) uncoloured.
  // The plus has to be written, while a minus comes with the number; a change of 0 gets neither.
  return delta < 1 ? Format("{0} ({1})", score, delta) : Format("{0} (<color=#30AB6D>+{1}</color>)", score, delta);
}

void PvpDuaWeiItem::SetValue(const ResDef::PvpDivisionConfig* division) {
  // The pointer needs no check, because GetPvpDivisionList collects the addresses of existing
  // rows.
  m_imgDuanwei.sprite(division->Icon);
  m_textDuanwei.text(division->Name);
  m_textDesc.text(RequirementOf(*division));
}

void PvpDuaWeiUI::OnCreate() {
  m_itemDialog.m_btnClose.click([this] { Close(); });
  m_pvpDuaWeiItems.fill(*this, m_tfContent, PvpConfigMgr::GetPvpDivisionList(), &PvpDuaWeiItem::SetValue);
}

void PvpDivisionUpUI::Init(int divisionId) {
  const ResDef::PvpDivisionConfig* division = PvpConfigMgr::GetPvpDivisionCfgById(divisionId);
  // An id without a row leaves nothing to announce, so the window closes itself.
  if (division == nullptr) return Close();
  m_imgDiovisionIcon.sprite(division->Icon);
  m_textDivisionName.text(division->Name);
}

void PvpZoneUIItem::UpdateUI(int worldId) {
  const WorldInfo* world = DataCenterSys::Instance().DirMgr().GetWorldInfo(worldId);
  m_textSort.text(Tr(ID_LABEL_PVP_ZONE_SERVER, worldId));
  // A world that the directory does not know goes by its id.
  m_textName.text(world ? world->name : std::to_string(worldId));
}

void PvpZoneUI::OnCreate() {
  CoverModels(*this);
  m_itemDialog.m_btnClose.click([this] { Close(); });
  m_itemDialog.m_textTitle.text(Tr(ID_LABEL_PVP_TITLE_ZONE, PvpDataMgr::Instance().GetCurPvpAreaID()));
  m_worlds.fill(*this, m_scrollWorlds, PvpDataMgr::Instance().GetAreaInfoList(), &PvpZoneUIItem::UpdateUI);
}

void PvpFightHistoryUIItem::SetValue(const net::CsPvpHisBattleDataEntry& battle) {
  const bool hasMedal = battle.Rank <= kPvpMedalPlaces;
  m_imgRankQs.show(hasMedal);
  if (hasMedal) m_imgRankQs.sprite(UICommonCfg::GetRankImg(battle.Rank));
  m_imgRankNormal.show(!hasMedal);
  m_textRankNum.number(battle.Rank);
  m_textSkillCount.number(battle.KillCnt);
  m_textDiedCount.number(battle.DiedCnt);
  // The entry's score already includes the change, and PvpScoreText wants the score before it:
  // 1520 with a change of 20 is passed as 1500 and 20.
  m_textJiFen.text(PvpScoreText(battle.Score - battle.ScoreDelta, battle.ScoreDelta));
}

void PvpFightHistoryUI::OnCreate() {
  CoverModels(*this);
  m_itemDialog.m_btnClose.click([this] { Close(); });
  const net::CSPvpNotifyStatisticData* record = PvpDataMgr::Instance().GetPvpNotifyStatisticData();
  // The models are covered and the close button is bound before this return, so the window can
  // still be left when there is no record.
  if (record == nullptr) return;
  m_textFirstNum.number(record->Rank1stCnt);
  m_textWinNum.number(record->WinCnt);
  m_textAllSkillNum.number(record->KillCnt);
  m_textMostWineNum.number(record->MaxCumuWin);
  m_battles.fill(*this, m_scrollHistory.content(), record->HisBattleDataList, &PvpFightHistoryUIItem::SetValue);
  // The list and the notice for no data exclude each other, as both hang on the same test.
  m_scrollHistory.show(!record->HisBattleDataList.empty());
  m_goNoData.show(record->HisBattleDataList.empty());
}

}  // namespace TzGame
