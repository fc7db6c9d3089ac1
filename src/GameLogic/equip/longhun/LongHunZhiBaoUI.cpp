/*
 * Lists one task for each chain, with its progress and its reward to claim. ListedSoulTasks picks
 * and sorts the tasks, ClaimOf joins each one's config with the server's record, and Init hands
 * the result to the list. Init is also the refresh: each task update rebuilds the whole list. A
 * task may have no record yet, so each reader of RecordOf tests for null.
 */
#include "GameLogic/equip/longhun/LongHunZhiBaoUI.h"

#include "GameLogic/common/activity/ActivityList.h"
#include "GameLogic/common/activity/RewardStrip.h"
#include "GameLogic/equip/longhun/LongHunConfigMgr.h"
#include "GameLogic/equip/longhun/LongHunNetMgr.h"
#include "GameLogic/equip/longhun/PlayerLongHunData.h"
#include "GameLogic/events/ILongHunUI.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameProto/ResDef/LongHunTaskConfig.h"

namespace TzGame {
namespace {

using SoulTask = ResDef::LongHunTaskConfig;

const net::CSLongHunTaskDataEntry* RecordOf(const SoulTask* task) {
  return CurrentRole()->LongHunData().GetLongHunTaskDataEntry(task->TaskID);
}

bool IsDrawn(const SoulTask* task) { return RecordOf(task) && RecordOf(task)->HaveDrawn; }

// A chain that is done keeps showing its last task.
std::vector<const SoulTask*> ListedSoulTasks() {
  std::vector<const SoulTask*> tasks;
  for (const LongHunConfigMgr::TaskChain& chain : LongHunConfigMgr::Instance().GetTaskChains()) {
    // The first task not yet drawn is the open one, which relies on the chain being in order. The
    // fallback to back() needs a chain that is not empty.
    const auto open = std::ranges::find_if_not(chain, IsDrawn);
    tasks.push_back(open != chain.end() ? *open : chain.back());
  }
  // False sorts before true, so the order is: 5 of 5 waiting to be drawn, 3 of 5 under way, no
  // record yet, already drawn. TaskID settles ties.
  std::ranges::sort(tasks, {}, [](const SoulTask* task) {
    const auto* record = RecordOf(task);
    return std::tuple(IsDrawn(task), record == nullptr, record && record->Progress < record->ProgressMax, task->TaskID);
  });
  return tasks;
}

Claim ClaimOf(const SoulTask* task) {
  const auto* record = RecordOf(task);
  return {.title = task->TaskDesc,
          .awards = AwardsOfBooty(static_cast<int>(task->BootyID)),
          .state = ClaimStateOf(record && record->CompleteTime != 0, IsDrawn(task)),
          .progress = record ? record->Progress : 0,
          .goal = task->MaxProgress,
          .take = [taskId = task->TaskID] { LongHunNetMgr::ReqDrawnTaskAward(taskId); }};
}

}  // namespace

void LongHunZhiBaoUI::OnCreate() {
  m_btnClose.click([this] { Close(); });
  AddUIEvent(ILongHunUI::OnLongHunTaskDataChange, [this] { Init(); });
}

void LongHunZhiBaoUI::Init() {
  if (!CurrentRole()) return;
  std::vector<Claim> claims;
  for (const SoulTask* task : ListedSoulTasks()) claims.push_back(ClaimOf(task));
  // AsGiven keeps the order made by ListedSoulTasks.
  m_itemList->Fill(std::move(claims), RowOrder::AsGiven);
}

}  // namespace TzGame
