// The state of the immortals' celebration: a seven-day sign-in, tasks that open in stages, archery and gifts.
#pragma once

#include <vector>

#include "GameLogic/app/DataCenterModule.h"
#include "GameProto/net/CSNotifyXianJieActArcheryCfg.h"
#include "GameProto/net/CSNotifyXianJieActArcheryData.h"
#include "GameProto/net/CSNotifyXianJieActGiftCfg.h"
#include "GameProto/net/CSNotifyXianJieActGiftData.h"
#include "GameProto/net/CSNotifyXianJieActSignCfg.h"
#include "GameProto/net/CSNotifyXianJieActSignData.h"
#include "GameProto/net/CSNotifyXianJieActTaskCfg.h"
#include "GameProto/net/CSNotifyXianJieActTaskData.h"

namespace TzGame {

// Each push of data sets the times of the whole celebration.
class ImmortalCelebrationDataMgr : public DataCenterModule<ImmortalCelebrationDataMgr> {
 public:
  void UpdateImmortalCelebrationSignCfg(const net::CSNotifyXianJieActSignCfg& config) { m_state.signCfg = config; }
  void UpdateImmortalCelebrationSignData(const net::CSNotifyXianJieActSignData& data);
  void UpdateImmortalCelebrationTaskCfg(const net::CSNotifyXianJieActTaskCfg& config);
  void UpdateImmortalCelebrationTaskData(const net::CSNotifyXianJieActTaskData& data);
  void NotifyShotArrowCfg(const net::CSNotifyXianJieActArcheryCfg& config) { m_state.archeryCfg = config; }
  void NotifyShotArrowData(const net::CSNotifyXianJieActArcheryData& data);
  void UpdateGiftCfg(const net::CSNotifyXianJieActGiftCfg& config) { m_state.giftCfg = config; }
  void UpdateGiftData(const net::CSNotifyXianJieActGiftData& data);
  void OnRoleLogout() override { m_state = {}; }

  bool IsImmortalCelebrationOpen() const;
  int64_t ActOpenTime() const { return m_state.openTime; }
  int64_t ActEndTime() const { return m_state.endTime; }

  const net::CSNotifyXianJieActSignCfg& SignCfg() const { return m_state.signCfg; }
  // By the clock, since the server's word may still be on its way when a day begins.
  uint32_t ActSignCurrentDay() const;
  bool IsSignAwarded(uint32_t day) const;
  // The day has come.
  bool IsSignAwardAchieve(uint32_t day) const { return ActSignCurrentDay() >= day; }
  bool IsAwardCurrentDay(uint32_t day) const { return ActSignCurrentDay() == day; }
  // Also for a missed day.
  bool CheckSevenSignRedPoint() const;

  // Those to claim first, then the open, then the taken. A stage that has been shown once stays.
  const std::vector<net::CSXianJieActTaskCfgEntry>& DisplayTaskCfgList() const { return m_state.shownTasks; }
  bool IsTaskIdContain(uint32_t taskId) const;
  const net::CSNotifyXianJieActTaskData& TaskData() const { return m_state.taskData; }
  // Null for a task that has not been begun.
  const net::CSXianJieActTaskDataEntry* GetTaskEntry(uint32_t stage, uint32_t taskId) const;
  bool CheckTaskRedPoint() const;

  const net::CSNotifyXianJieActArcheryCfg& ArcheryCfg() const { return m_state.archeryCfg; }
  const net::CSNotifyXianJieActArcheryData& ArcheryData() const { return m_state.archeryData; }
  // For a box, by the score that opens it.
  bool IsScoreCanHaveDrawn(uint32_t boxScore) const;
  // The server's list names the box.
  bool isReceived(uint32_t boxScore) const;
  // It reaches the last box.
  bool IsLargeLastScore(uint32_t score) const;
  bool CheckShotArrowRedPoint() const;

  // The last shot, which the page plays.
  void UpdateArcheryOneShot(const net::CSBootyAwardList& awards, uint32_t score);
  const net::CSBootyAwardList& ArcheryAwardList() const { return m_state.shotAwards; }
  uint32_t Score() const { return m_state.shotScore; }
  // False for a score below the first ring's or above the last's.
  bool IsOnTarget(uint32_t score) const;

  const net::CSNotifyXianJieActGiftCfg& GiftCfg() const { return m_state.giftCfg; }
  uint32_t BoughtGiftCount(uint32_t giftId) const;
  // The first free gift alone decides.
  bool CheckGiftRedPoint() const;

 private:
  struct State {
    int64_t openTime = 0;
    int64_t endTime = 0;
    net::CSNotifyXianJieActSignCfg signCfg;
    net::CSNotifyXianJieActSignData signData;
    int signDataDate = 0;
    net::CSNotifyXianJieActTaskCfg taskCfg;
    net::CSNotifyXianJieActTaskData taskData;
    uint32_t highestStage = 0;
    std::vector<net::CSXianJieActTaskCfgEntry> shownTasks;
    net::CSNotifyXianJieActArcheryCfg archeryCfg;
    net::CSNotifyXianJieActArcheryData archeryData;
    net::CSBootyAwardList shotAwards;
    uint32_t shotScore = 0;
    net::CSNotifyXianJieActGiftCfg giftCfg;
    net::CSNotifyXianJieActGiftData giftData;
  };

  void KeepTimes(const auto& data);
  void RefreshDisplayList();
  int DisplayRank(const net::CSXianJieActTaskCfgEntry& task) const;

  State m_state;
};

inline ImmortalCelebrationDataMgr& Celebration() { return ImmortalCelebrationDataMgr::Instance(); }

// A gift whose price is no number is not free.
bool IsFreeGift(const net::CSXianJieActGiftCfgEntry& gift);

}  // namespace TzGame
