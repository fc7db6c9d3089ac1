/*
 * Shows how a match ended and leads the player home. OnCreate sets up effects and buttons; Init
 * takes the server's result, sorts the players by place and gives each a row. A row joins three
 * sources by role id: the result for place and score change, the battle's data for kills and
 * deaths, and the match data for name, head and division. The last two can be absent, and the row
 * then does without them.
 */
#include "GameLogic/modes/pvp/PvpBattleResultUI.h"

#include "BattleCore/levels/BattleLogicData.h"
#include "Engine/Ui/TapGuard.h"
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/common/heads/PlayerHeadItem.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/level/stage/LevelLogicVisual.h"
#include "GameLogic/modes/pvp/PvpConfigMgr.h"
#include "GameLogic/modes/pvp/PvpDataMgr.h"
#include "GameLogic/modes/pvp/PvpInfoWindows.h"
#include "GameLogic/modes/pvp/PvpSys.h"
#include "GameLogic/role/ActorHelper.h"
#include "GameLogic/scene/audio/AudioSys.h"
#include "GameProto/net/PvpBattleMessages.h"
#include "QorProtoBase/Format.h"

namespace TzGame {
namespace {

// Gold, silver, bronze, and all below.
constexpr uint32_t kNameColours[] = {0xffd84a, 0xdfe9f2, 0xf0a868, 0xfff4d6};

}  // namespace

void PvpBattleResultUI::OnCreate() {
  PlayEffect(*this, m_tfZhuYeNodeTop, CommonEffectID::EffectPvpResultZhuye1);
  PlayEffect(*this, m_tfZhuYeNodeBot, CommonEffectID::EffectPvpResultZhuye2);
  PlaySound(*this, SysEffectSoundID::SysSoundBattleResult);
  m_btnBack.click([this] { Leave(); });
  m_btnAgain.click([this] {
    // PvpDataMgr keeps the wish when this window is gone. It is set before Leave, so that it
    // already stands when the main window opens.
    PvpDataMgr::Instance().SetOpenAutoMatch(true);
    Leave();
  });
  // It opens while he steers.
  TapGuard::LetBeSeen(TapGuard::Place::WholeScreen, TapGuard::kExtraForLastingChoice);
}

void PvpBattleResultUI::Leave() {
  Close();
  BattleSys::Instance().BackToHome();
}

void PvpBattleResultUI::Init(const net::CSPvpBattleFinRes& result) {
  const auto& statistics = result.StatisticResult.PlayerData;
  // The result is const, so a copy is sorted. The stable sort leaves players who share a place in
  // the order they came in.
  std::vector players(statistics.begin(), statistics.end());
  std::ranges::stable_sort(players, {}, &net::PvpBattlePlayerStatisticData::Rank);
  m_pvpBattleResultUIItems.fill(*this, m_tfContent, players, &PvpBattleResultUIItem::SetValue);

  const auto own = std::ranges::find_if(players, ActorHelper::IsSelfRoleId, &net::PvpBattlePlayerStatisticData::RoleID);
  // Place 0 stands for a player who is not in the list. Place 2 gives the sprite name
  // wlmz_js_icon_02.
  const int ownPlace = own != players.end() ? own->Rank : 0;
  m_imgCurRank.sprite(Format("wlmz_js_icon_0{0}", ownPlace));
  m_textCurRank.number(ownPlace);
}

void PvpBattleResultUIItem::SetValue(const net::PvpBattlePlayerStatisticData& player) {
  const bool hasMedal = player.Rank <= kPvpMedalPlaces;
  m_imgSelectBg.show(ActorHelper::IsSelfRoleId(player.RoleID));
  m_imgRankQs.show(hasMedal);
  if (hasMedal) m_imgRankQs.sprite(UICommonCfg::GetRankImg(player.Rank));
  m_imgRankNormal.show(!hasMedal);
  m_textRankNum.number(player.Rank);

  BattleCore::BattleLogicData* battle = BattleSys::Instance().LogicVisual().GetBattleLogicData();
  const BattleCore::BattlePvpPlayerInfo* fight = battle ? battle->FindPvpInfo(player.RoleID) : nullptr;
  // Without the battle's data, or without this player in it, both counts show 0.
  m_textSkillCount.number(fight ? fight->BattleRecore.KillCnt : 0);
  m_textDiedCount.number(fight ? fight->BattleRecore.DiedCnt : 0);

  const PvpMatchPlayerData* match = PvpSys::Instance().GetBattlePlayerData(player.RoleID);
  m_textJiFen.text(PvpScoreText(match ? match->SvrData.Score : 0, player.ScoreDelta));
  m_itemPlayerHead.show(match != nullptr);
  m_textName.show(match != nullptr);
  m_textPlayerDuanWei.show(match != nullptr);
  // All that follows reads the match data, so the parts it would fill are hidden above and the row
  // ends here without it.
  if (match == nullptr) return;
  m_itemPlayerHead->SetIconBtnCanClick(false);
  m_itemPlayerHead->SetValue(match->BaseShowData(), HeadLevel::Hide);
  m_textName.text(match->BaseShowData().RoleName);
  // Place 1 gives index 0, gold, and place 2 gives index 1, silver. The clamp puts all places
  // below the medals on the last colour, so kNameColours needs one entry more than there are medal
  // places.
  m_textName.color(Color::FromRgb(kNameColours[std::clamp(player.Rank - 1, 0, kPvpMedalPlaces)]));
  const auto* division = PvpConfigMgr::GetPvpDivisionCfgById(match->SvrData.DivisionID);
  m_textPlayerDuanWei.text(division ? division->Name : "");
}

}  // namespace TzGame
