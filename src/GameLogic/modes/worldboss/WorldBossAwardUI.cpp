/*
 * Fills the two tabs of the world boss's awards, one by place in damage and one by stage.
 * WorldBossAwardUI binds a page class to each tab, and each page builds its rows from a table of
 * WorldBossCfgMgr in its own OnCreate. The rank rows are filled there once, while the level rows
 * are filled again at each RefreshWorldBossData, because the mark on the last fallen stage moves
 * with the fight.
 */
#include "GameLogic/modes/worldboss/WorldBossAwardUI.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/battle/flow/WorldBossState.h"
#include "GameLogic/common/activity/RewardStrip.h"
#include "GameLogic/common/growth/ModelView.h"
#include "GameLogic/events/IBattleUI.h"
#include "GameLogic/modes/worldboss/WorldBossCfgMgr.h"
#include "GameLogic/social/rank/RankTexts.h"
#include "GameLogic/ui/SwitchTabItem.h"
#include "GameProto/texts/ModesTexts.h"

namespace TzGame {
namespace {

enum class AwardTab { Rank, Level };

}  // namespace

void WorldBossRankAwardPage::OnCreate() {
  m_rows.fill(*this, m_scrollRows.content(), WorldBossCfgMgr::Instance().WorldBossRankList(),
              [](RankBandRow& row, const ResDef::WorldBossRankBootyConfig& band) {
                row.Fill(band.RankMin, band.RankMax, AwardsForRole(band.BootyID));
              });
  RankTexts::ShowOwnPlace(m_textRank, net::CSRankIDCommonList::RANKID_WORLD_BOSS);
}

void WorldBossLevelAwardItem::Fill(const ResDef::WorldBossStageBootyConfig& row) {
  const WorldBossState& boss = BattleSys::Instance().WorldBoss();
  // The current stage is still being fought, so the one before it fell last: at stage 4 row 3 is
  // marked. Once all bosses are killed the current stage has fallen too, and row 4 gets the mark.
  const int lastFallen = boss.IsKillAllBoss() ? boss.CurWorldBossStage() : boss.CurWorldBossStage() - 1;
  m_textLevel.number(row.Stage);
  m_goCurLevel.show(row.Stage == lastFallen);
  m_itemAwards->Fill(AwardsForRole(row.BootyID));
}

void WorldBossLevelAwardPage::OnCreate() {
  const auto fill = [this] {
    m_rows.fill(*this, m_scrollRows.content(), WorldBossCfgMgr::Instance().WorldBossStageBootyList(),
                &WorldBossLevelAwardItem::Fill);
  };
  live(fill, IBattleUI::RefreshWorldBossData);
}

void WorldBossAwardUI::OnCreate() {
  m_btnClose.click([this] { Close(); });
  HideModelsBeneath(*this);
  // Built here because it takes nodes of the window. Both pages are bound before the tabs are
  // made.
  m_pages.emplace(m_tfTabNode, m_tfPageNode, *this);
  m_pages->BindChildPage<WorldBossRankAwardPage>(AwardTab::Rank, TextDefine::ID_LABEL_WORLD_BOSS_TAB_RANK_AWARD);
  m_pages->BindChildPage<WorldBossLevelAwardPage>(AwardTab::Level, TextDefine::ID_LABEL_WORLD_BOSS_TAB_LEVEL_AWARD);
  m_pages->CreatTab<SheetTab>(AwardTab::Rank, nullptr, CaptionWidth::AsAuthored);
}

}  // namespace TzGame
