/*
 * Lists the tasks of the member's sect and lets him start one, replace the running one or collect
 * a finished one. MenPaiTaskUI refills the rows when the base or task data change; InitItem gives
 * a row its config, and RefreshState derives buttons, flag and progress from MenPaiDataMgr. Each
 * row also refreshes every second, so that it follows the clock between two data changes.
 */
#include "GameLogic/social/menpai/MenPaiTaskUI.h"

#include <cmath>

#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/common/activity/RewardStrip.h"
#include "GameLogic/events/IMenPaiLogic.h"
#include "GameLogic/shop/vip/PrivilegeDataMgr.h"
#include "GameLogic/social/menpai/JobProgress.h"
#include "GameLogic/social/menpai/MenPaiCfgMgr.h"
#include "GameLogic/social/menpai/MenPaiDataMgr.h"
#include "GameLogic/social/menpai/MenPaiNetMsgMgr.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/SocialTexts.h"

namespace TzGame {
namespace {

MenPaiDataMgr& Sect() { return MenPaiDataMgr::Instance(); }

// One unit only, rounded down: 5400 seconds read as 1 hour, 1800 as 30 minutes, and less than a
// minute as 0.
std::string DurationText(uint32_t seconds) {
  if (seconds >= TimeUtil::kSecondsPerHour) {
    return Tr(TextDefine::ID_LABEL_COMM_HOUR2, seconds / TimeUtil::kSecondsPerHour);
  }
  return std::to_string(seconds / TimeUtil::kSecondsPerMinute) + Tr(TextDefine::ID_LABEL_COMM_MIN);
}

// With what the privilege adds.
net::CSBootyAwardList RewardsOf(const ResDef::MenPaiTaskConfig& task) {
  // A share on top of the plain reward, 0 without the privilege. At 0.5 a count of 5 becomes 7, as
  // the 7.5 is rounded down.
  const float extra =
      PrivilegeDataMgr::Instance().GetPrivilegeFloatVal(ResDef::PrivilegeType::PRIVILEGE_MENPAI_TASK).value_or(0);
  net::CSBootyAwardList rewards = AwardsForRole(static_cast<int>(task.BootyID));
  for (net::CSBootyAwardItem& reward : rewards.AwardItem) {
    reward.AwardItemCnt = static_cast<int32_t>(std::floor((extra + 1) * static_cast<float>(reward.AwardItemCnt)));
  }
  return rewards;
}

}  // namespace

void MenPaiTaskUIItem::OnCreate() {
  m_btnStart.click([this] { OnClickStartBtn(); });
  // The task is read at the click and not captured here, since InitItem can give the same row
  // another task later.
  m_btnGet.click([this] { MenPaiNetMsgMgr::Instance().MenPaiFinishTaskReq(m_task->TaskID); });
  Scope().Every(1, [this] { RefreshState(); });
}

void MenPaiTaskUIItem::InitItem(const ResDef::MenPaiTaskConfig* task) {
  m_task = task;
  const bool hasOffice = Sect().GetCurMenPaiOfficeLv() >= task->MinOffice;
  m_textName.text(task->TaskName);
  m_textDesc.text(task->Desc);
  m_textOfficeLv.text(
      Tr(hasOffice ? TextDefine::ID_COLOR_MENPAI_TASK_LV_ENOUGH : TextDefine::ID_COLOR_MENPAI_TASK_LV_NOT_ENOUGH,
         MenPaiCfgMgr::GetOfficeName(task->MenPaiID, task->MinOffice)));
  m_itemTime.m_textTime.text(DurationText(task->TaskTime));
  m_itemAwards->Fill(RewardsOf(*task));
  RefreshState();
}

void MenPaiTaskUIItem::RefreshState() {
  // The timer starts in OnCreate and may tick before InitItem has set a task.
  if (m_task == nullptr) return;
  const bool isRunning = Sect().GetDoingTaskId() == m_task->TaskID;
  // Sect-wide completion speaks of the running task, so it counts only for the row that holds it.
  // A finished task still counts as running, which is why the progress needs both tests.
  const bool isDone = isRunning && Sect().IsTaskComplete();
  m_btnStart.show(!isRunning);
  m_btnGet.show(isDone);
  m_itemProgress.show(isRunning && !isDone);
  m_imgFlag.sprite(isRunning ? "flag_ready" : "flag_open");
  if (isRunning && !isDone) {
    m_itemProgress->Fill(Sect().GetTaskStartTime(), m_task->TaskTime, TimeUtil::LeadingZeroUnits::Skip);
  }
}

void MenPaiTaskUIItem::OnClickStartBtn() {
  if (Sect().GetCurMenPaiOfficeLv() < m_task->MinOffice) return Tip(TextDefine::ID_TIPS_MENPAI_TASK_LV_NOT_ENOUGH);
  // The id is copied, so that a confirmation which comes late still starts the task that was
  // tapped, even if the row shows another by then.
  const auto start = [taskId = m_task->TaskID] { MenPaiNetMsgMgr::Instance().MenPaiStartTaskReq(taskId); };
  if (Sect().GetDoingTaskId() == 0) return start();
  // A finished task is collected first, with the start handed along, so only a task still under
  // way needs the question about breaking it off.
  if (Sect().IsTaskComplete()) return MenPaiNetMsgMgr::Instance().MenPaiFinishTaskReq(Sect().GetDoingTaskId(), start);
  AskToConfirm(*this, Tr(TextDefine::ID_LABEL_COMM_TIP), Tr(TextDefine::ID_LABEL_MENPAI_TASK_BREAK_TASK), start);
}

void MenPaiTaskUI::OnCreate() {
  live([this] { Fill(); }, IMenPaiLogic::OnMenPaiBaseDataChange, IMenPaiLogic::OnMenPaiTaskDataChange);
}

void MenPaiTaskUI::Fill() {
  const uint32_t officeLv = Sect().GetCurMenPaiOfficeLv();
  m_imgOffice.sprite(MenPaiCfgMgr::GetMenPaiOfficeIcon(officeLv));
  m_textOffice.text(MenPaiCfgMgr::GetOfficeName(Sect().GetCurMenPaiId(), officeLv));
  m_rows.fill(*this, m_scrollTasks, MenPaiCfgMgr::GetMenPaiTaskCfgs(Sect().GetCurMenPaiId()),
              &MenPaiTaskUIItem::InitItem);
}

}  // namespace TzGame
