/*
 * Keeps how far a role has come with each task, in records by task id. Note writes them, while
 * ProgressOf reads one as of now and takes a daily record of another day as blank; StateOf and
 * Claim build on that reading. Unclaimed and EndPastDays look at the stored records instead, since
 * what they gather may belong to days that are over.
 */
#include "standin/rules/TaskList.h"

#include "GameProto/ResDef/CurrencyType.h"
#include "QorProtoBase/Find.h"
#include "standin/play/Clock.h"

namespace StandIn {
namespace {

bool IsLeftOver(const Task& task, const TaskProgress& progress) {
  const bool tookDiamonds =
      task.deed == Deed::kSpent && task.subject == static_cast<int64_t>(ResDef::CurrencyType::CURRENCY_DIAMOND);
  return progress.completeTime != 0 && !progress.isClaimed && (!task.isDaily || tookDiamonds);
}

}  // namespace

TaskProgress TaskList::ProgressOf(const Player& player, const Task& task) const {
  const int today = DayOf(player.Now());
  TaskProgress progress = byId.contains(task.id) ? byId.at(task.id) : TaskProgress{.day = today};
  if (task.isDaily && progress.day != today) progress = {.day = today};
  if (!task.countsWholeLife) return progress;

  // A level is read from the role himself, other deeds from his total for this subject.
  const int64_t done = task.deed == Deed::kLevelled ? player.Base().Level : player.Done(task.deed, task.subject);
  // Capped, so that completion can be tested by equality: 75 done for a goal of 60 counts as 60.
  progress.count = std::min(done, task.goal);
  // It was done before the list began.
  if (progress.count == task.goal && progress.completeTime == 0) progress.completeTime = player.Base().CreateTime;
  return progress;
}

void TaskList::Note(const Player& player, std::span<const Task> tasks, const Deed& deed) {
  for (const Task& task : tasks) {
    const bool isOfTask = task.deed == deed.kind && (task.subject == 0 || task.subject == deed.subject);
    // What was done before the list began is noted with the first deed of any kind.
    if (!isOfTask && !task.countsWholeLife) continue;
    // Both readings are needed. ProgressOf alone calls a whole-life task complete that has no
    // record yet, and skipping it would leave Unclaimed nothing to find. The stored record alone
    // would keep a daily task that was completed yesterday from starting again today.
    const bool wasComplete =
        byId.contains(task.id) && byId.at(task.id).completeTime != 0 && ProgressOf(player, task).completeTime != 0;
    if (wasComplete) continue;
    TaskProgress progress = ProgressOf(player, task);
    if (!task.countsWholeLife) progress.count = std::min(progress.count + deed.amount, task.goal);
    if (progress.count == task.goal) progress.completeTime = player.Now();
    byId[task.id] = progress;
  }
}

ClaimState TaskList::StateOf(const Player& player, const Task& task) const {
  const TaskProgress progress = ProgressOf(player, task);
  if (progress.isClaimed) return ClaimState::Taken;
  return progress.count >= task.goal ? ClaimState::Ready : ClaimState::Open;
}

RewardList TaskList::Unclaimed(std::span<const Task> tasks) const {
  RewardList rewards;
  for (const Task& task : tasks) {
    const TaskProgress* progress = FindIn(byId, task.id);
    if (progress != nullptr && IsLeftOver(task, *progress)) Rewards::Add(rewards, task.rewards);
  }
  return rewards;
}

RewardList TaskList::EndPastDays(const Player& player, std::span<const Task> tasks) {
  RewardList rewards;
  for (const Task& task : tasks) {
    const TaskProgress* progress = FindIn(byId, task.id);
    if (!task.isDaily || progress == nullptr || progress->day == DayOf(player.Now())) continue;
    if (IsLeftOver(task, *progress)) Rewards::Add(rewards, task.rewards);
    // The record is read before it goes, and once it is gone a second call can't give the same
    // rewards again.
    byId.erase(task.id);
  }
  return rewards;
}

RewardList TaskList::Claim(Player& player, const Task& task) {
  RequireReady(StateOf(player, task));
  TaskProgress progress = ProgressOf(player, task);
  progress.isClaimed = true;
  // Stored whole, because a whole-life task can be ready before any deed has made a record for it.
  byId[task.id] = progress;
  return player.Grant(task.rewards);
}

}  // namespace StandIn
