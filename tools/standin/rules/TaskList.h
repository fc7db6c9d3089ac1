// Tasks that deeds fulfil. The tasks are data:
//
//   {"id": 1, "text": "消耗60点体力", "deed": "spent", "subject": "CURRENCY_STMA", "goal": 60, "rewards": "元宝×20"}
//
//   player.Kept<TaskList>("daily").Note(player, *kTasks, deed);    // in OnDeed
#pragma once

#include <span>

#include "standin/rules/Thresholds.h"

namespace StandIn {

struct Task {
  int64_t id = 0;
  std::string text;
  std::string deed;
  int64_t subject = 0;  // 0: any
  int64_t goal = 1;
  // What the role did before the list began counts too; for "levelled" that makes the goal a level.
  bool countsWholeLife = false;
  bool isDaily = false;
  RewardList rewards;
  STORED(Task, id, text, deed, subject, goal, countsWholeLife, isDaily, rewards)
};

struct TaskProgress {
  int64_t count = 0;  // never above the goal
  uint32_t completeTime = 0;
  bool isClaimed = false;
  int day = 0;
  STORED(TaskProgress, count, completeTime, isClaimed, day)
};

struct TaskList {
  void Note(const Player& player, std::span<const Task> tasks, const Deed& deed);
  TaskProgress ProgressOf(const Player& player, const Task& task) const;
  ClaimState StateOf(const Player& player, const Task& task) const;
  // Refuses unless the task is ready; else grants its rewards.
  RewardList Claim(Player& player, const Task& task);
  // Of those that were done. The daily ones are for their day, unless they took diamonds.
  RewardList Unclaimed(std::span<const Task> tasks) const;
  // Ends the daily tasks of past days, and gives what is left of those that took diamonds.
  RewardList EndPastDays(const Player& player, std::span<const Task> tasks);

  std::map<int64_t, TaskProgress> byId;
  STORED(TaskList, byId)
};

}  // namespace StandIn
