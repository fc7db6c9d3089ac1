/*
 * Lets the player page through the bosses, choose buffs and start the fight. m_curIndex is the
 * place in the boss list, while the fight request reads the boss from the saved data, so both must
 * move together. Taps on buffs change only CustomBossDataMgr; its RefreshBossBuff then brings
 * ShowBuffs to redraw the cells and sums. Fight records go to the ticker as they arrive.
 */
#include "GameLogic/modes/customboss/CustomBossMainUI.h"

#include "GameLogic/app/LocalizationManager.h"
#include "GameLogic/app/TimeUtil.h"
#include "GameLogic/app/Tr.h"
#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/common/activity/Banner.h"
#include "GameLogic/common/activity/Claiming.h"
#include "GameLogic/common/growth/ModelView.h"
#include "GameLogic/events/IBattleUI.h"
#include "GameLogic/events/ICustomBossUI.h"
#include "GameLogic/modes/common/Ticker.h"
#include "GameLogic/modes/customboss/CustomBossCfgMgr.h"
#include "GameLogic/modes/customboss/CustomBossDataMgr.h"
#include "GameLogic/modes/customboss/CustomBossNetMgr.h"
#include "GameLogic/modes/pvp/PvpSys.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/ResDef/MonsterCfg.h"
#include "GameProto/Table.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/ModesTexts.h"

namespace TzGame {
namespace {

using namespace TextDefine;

constexpr auto kActivity = ResDef::ActivityType::ACTIVITY_TYPE_CUSTOM_BOSS;

CustomBossDataMgr& Data() { return CustomBossDataMgr::Instance(); }

}  // namespace

void BossBuffItem::Init(const ResDef::CustomBossBuffConfig* buff) {
  m_imgIcon.sprite(Format("boss_buff_{0}", buff->BuffID));
  m_textName.text(buff->BuffName);
  m_textContent.text(buff->BuffDesc);
  m_textHard.text(Format("+{0}", buff->HardPoint));
  const bool isChosen = Data().GetBuffIsSelect(buff->BossID, buff->BuffID);
  m_imgCheck.show(isChosen);
  // isChosen is the state at drawing time. That holds because either call raises RefreshBossBuff,
  // which fills the cells again and gives them new handlers.
  click([buff, isChosen] {
    isChosen ? Data().RemoveBossBuff(buff->BossID, buff->BuffID) : Data().AddBossBuff(buff->BossID, buff->BuffID);
  });
}

void CustomBossMainUI::OnCreate() {
  m_btnRule.show(true);
  m_btnRule.click([] { IBattleUI::ShowCustomBossRuleUI(); });
  m_btnLeft.click([this] { ChangeBoss(-1); });
  m_btnRignt.click([this] { ChangeBoss(+1); });
  m_btnAward.click([] { ICustomBossUI::ShowCustomBossAwardUI(); });
  m_btnMoreInfo.click([] { ICustomBossUI::ShowCustomBossHistoyUI(); });
  m_btnAll.click([this] { OnClickAllBtn(); });
  m_btnFight.click([] {
    // Both conditions can change while the window is open, so they are tested at the tap. A
    // running search for a PvP match also keeps the fight from starting.
    if (!CheckActivityOpen(kActivity)) return;
    if (PvpSys::Instance().IsMatching()) return Tip(ID_LABEL_PVP_MATCHING_TIP);
    Data().ReqBossBufComfire();
  });

  m_itemStand.m_itemModel->HideUnderDialogs();
  m_itemStand.m_itemModel->ShowBy(ICustomBossUI::IsCustomBossModelDisplay);
  // Must come before the calls below, which read the boss through m_curIndex.
  ChooseSavedBoss();
  ShowBoss();
  live([this] { ShowBuffs(); }, ICustomBossUI::RefreshBossBuff);
  live([this] { ShowWeakness(); }, ICustomBossUI::RefreshBossData);
  GreyUnlessOpen(*this, m_btnFight, kActivity);
  ShowTimeLeft(*this, m_itemTime, kActivity,
               {.caption = ID_LABEL_WORLD_BOSS_LEFT_TIME_TIP, .grace = ID_LABEL_FIREWORKS_ACTIVITY_END_DELAY_CLOSE});
  red(m_btnAward.m_goRed, [] { return Data().IsCanGetAll(); }, ICustomBossUI::RefreshAwardUIData);

  // The ticker takes a lasting text only while it has no messages, so this precedes the request
  // for the records.
  m_itemTip->ShowLastingText(Tr(ID_LABEL_CUSTOM_BOSS_BATTLE_TIP));
  AddUIEvent(ICustomBossUI::RefreshPlayerBattleInfo, [this] { QueueRecords(); });
  CustomBossNetMgr::Instance().GetCustomBossRecordReq();
}

void CustomBossMainUI::ChooseSavedBoss() {
  m_bossList = CustomBossCfgMgr::Instance().GetCustomBossList();
  if (m_bossList.empty()) return;
  // With bosses 11, 12 and 13, a saved 12 gives index 1. A saved id that is not in the list falls
  // back to index 0.
  const auto saved = std::ranges::find(m_bossList, Data().CurSelectBossID(), &ResDef::CustomBossConfig::BossID);
  m_curIndex = saved != m_bossList.end() ? static_cast<int>(saved - m_bossList.begin()) : 0;
  // Writes the fallback back as well; otherwise the window would show one boss and the fight
  // request would name another.
  Data().SelectBoss(Boss()->BossID);
}

// Null just when the list is empty. ChooseSavedBoss and ChangeBoss keep the index within the list.
const ResDef::CustomBossConfig* CustomBossMainUI::Boss() const {
  return m_bossList.empty() ? nullptr : &m_bossList[m_curIndex];
}

void CustomBossMainUI::ChangeBoss(int step) {
  if (m_bossList.empty()) return;
  const int index = m_curIndex + step;
  // The list does not wrap round. With 5 bosses, a step from index 4 gives 5, which shows a tip
  // and changes nothing.
  if (index < 0) return Tip(ID_LABEL_CUSTOM_BOSS_LOW);
  if (index >= std::ssize(m_bossList)) return Tip(ID_LABEL_CUSTOM_BOSS_HIGH);
  m_curIndex = index;
  Data().SelectBoss(Boss()->BossID);
  // SelectBoss raises no event, so each part that depends on the boss is redrawn by hand.
  ShowBoss();
  ShowBuffs();
  m_scrollBuffs.toStart();
  ShowWeakness();
}

void CustomBossMainUI::ShowBoss() {
  const ResDef::CustomBossConfig* boss = Boss();
  if (boss == nullptr) return;
  m_textBoss.text(Format(LocalizationManager::Pattern("{0} Lv.{1}", "{0} Lv. {1}"), boss->BossName, boss->BossLevel));
  const auto* monster = Table<ResDef::MonsterCfg>().Get(boss->MonsterID);
  // A monster missing from the table leaves the model as it was, although the name above has
  // already changed.
  if (monster != nullptr) m_itemStand.m_itemModel->ShowModel(monster->ModelID, {.showsOff = false});
}

void CustomBossMainUI::ShowBuffs() {
  const ResDef::CustomBossConfig* boss = Boss();
  if (boss == nullptr) return;
  const auto buffs = CustomBossCfgMgr::Instance().GetBuffListByBossId(boss->BossID);
  m_bossBuffItems.fill(*this, m_scrollBuffs.content(), buffs, &BossBuffItem::Init);

  // The sums start from the boss's own values, and each chosen buff adds its share. A boss of 10
  // points with chosen buffs of 5 and 3 out of four shows 18 points and "2/4".
  int hardPoint = boss->HardPoint;
  uint32_t fightValue = boss->RecommendFightVal;
  int chosen = 0;
  for (const ResDef::CustomBossBuffConfig* buff : buffs) {
    if (!Data().GetBuffIsSelect(boss->BossID, buff->BuffID)) continue;
    ++chosen;
    hardPoint += buff->HardPoint;
    fightValue += buff->RecommendFightVal;
  }
  // Kept for OnClickAllBtn, which decides by this count whether to add or remove.
  m_isAll = std::cmp_equal(chosen, buffs.size());
  m_imgAll.show(m_isAll);
  m_textSelectNum.text(Format("{0}/{1}", chosen, buffs.size()));
  m_textNandu.number(hardPoint);
  m_textFitFight.number(fightValue);
}

void CustomBossMainUI::ShowWeakness() {
  // Null while the server has not sent this boss. The mark is then hidden and no countdown starts;
  // RefreshBossData brings another try.
  const net::CSCustomBossEntry* boss = Boss() ? Data().GetBossData(static_cast<uint32_t>(Boss()->BossID)) : nullptr;
  m_goIsXuRuo.show(boss && boss->IsWeak == 1);
  if (boss == nullptr) return;
  // When the time is up the mark is hidden here, without waiting for new data from the server.
  ShowCountdown(*this, m_textXuRuoTime, boss->WeakEndTime,
                {.format = [](int left) { return TimeUtil::GetFormatTime(left, FormatTimeType::MinSecType, " : "); },
                 .onEnd = {this, [this] { m_goIsXuRuo.show(false); }}});
}

void CustomBossMainUI::QueueRecords() {
  for (const net::CsCustomBossGlobalRecord& record : Data().GetBossBattleHistory()) {
    const auto* boss = CustomBossCfgMgr::Instance().GetCustomBossById(static_cast<int>(record.BossID));
    // The line needs the boss's name and level, so a record without a table row is passed over and
    // the rest still run.
    if (boss == nullptr) continue;
    m_itemTip->AddMessage(Tr(ID_LABEL_CUSTOM_BOSS_BATTLE_INFO, record.RoleName, boss->BossName, boss->BossLevel));
  }
}

void CustomBossMainUI::OnClickAllBtn() {
  if (Boss() == nullptr) return;
  // Works as a switch: if all buffs are chosen it clears them, otherwise it adds the missing ones.
  // The redraw that follows the event sets m_isAll for the next tap.
  m_isAll ? Data().RemoveBossAllBuff(Boss()->BossID) : Data().AddBossALLBuff(Boss()->BossID);
}

}  // namespace TzGame
