/*
 * Shows the latest custom boss fights, one cell for each record. The window asks for the records
 * when it is created; the answer is stored in CustomBossDataMgr, whose RefreshPlayerBattleInfo
 * fills the list again.
 */
#include "GameLogic/modes/customboss/CustomBossHistoryUI.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/growth/ModelView.h"
#include "GameLogic/events/ICustomBossUI.h"
#include "GameLogic/modes/customboss/CustomBossCfgMgr.h"
#include "GameLogic/modes/customboss/CustomBossDataMgr.h"
#include "GameLogic/modes/customboss/CustomBossNetMgr.h"
#include "GameProto/texts/ModesTexts.h"

namespace TzGame {

void CustomBossHistoryUIItem::Init(const net::CsCustomBossGlobalRecord& record) {
  const auto* boss = CustomBossCfgMgr::Instance().GetCustomBossById(static_cast<int>(record.BossID));
  // A record whose boss is not in the table leaves the cell's images and text untouched.
  if (boss == nullptr) return;
  // The id picks both images: boss 7 gets "custom_boss_ground_7" and "custom_boss_7".
  m_imgGround.sprite(Format("custom_boss_ground_{0}", boss->BossID));
  m_imgBoss.sprite(Format("custom_boss_{0}", boss->BossID));
  m_textContent.text(
      Tr(TextDefine::ID_LABEL_CUSTOM_BOSS_BATTLE_INFO, record.RoleName, boss->BossName, boss->BossLevel));
}

void CustomBossHistoryUI::OnCreate() {
  m_btnClose.click([this] { Close(); });
  HideModelsBeneath(*this);
  live(
      [this] {
        const auto& history = CustomBossDataMgr::Instance().GetBossBattleHistory();
        m_bossHistoryUiItems.fill(*this, m_scrollRecords.content(), history, &CustomBossHistoryUIItem::Init);
        m_itemEmpty.show(history.empty());
      },
      ICustomBossUI::RefreshPlayerBattleInfo);
  // Sent last, so that the listener is in place when the answer raises its event.
  CustomBossNetMgr::Instance().GetCustomBossRecordReq();
}

}  // namespace TzGame
