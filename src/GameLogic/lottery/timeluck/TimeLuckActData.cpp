/*
 * Keeps what the server says about the time-luck draw and answers the windows' questions about it.
 * Three Update overloads take in the configuration, the player's progress and the public records,
 * each writing its own members. The getters join them by key: a box leads to its type, the type to
 * a pool, and a booty id to the prizes in it. Unknown keys yield empty or zero values, not errors.
 */
#include "GameLogic/lottery/timeluck/TimeLuckActData.h"

#include <algorithm>

#include "GameLogic/app/TimeUtil.h"
#include "GameProto/net/TimeLuckMessages.h"
#include "QorProtoBase/Numbers.h"

namespace TzGame {

using net::TimeLuckActAwardType;

void TimeLuckActData::Update(const net::CSNotifyTimeLuckActCfg& config) {
  // Cleared first, so that entries absent from the new configuration disappear. The player's
  // choices and progress aren't touched.
  m_boxes = {};
  m_pools = {};
  m_progressAwards = {};
  m_single = {};
  m_multi = {};
  m_freeInterval = config.FreeTimeInerval;
  for (const auto& box : config.BaseCfgList) {
    m_boxes.Set(box.GridID, {static_cast<TimeLuckActAwardType>(box.AwardType), box.ShowRate});
  }
  for (const auto& entry : config.AwardPoolCfgList) {
    // Several entries with the same AwardType go into one pool, where a later prize replaces an
    // earlier one with the same BootyID.
    PrizePool& pool = m_pools[static_cast<TimeLuckActAwardType>(entry.AwardType)];
    for (const auto& prize : entry.BootyAwardCfgList) pool.Set(prize.BootyID, prize.BootyAwardList);
  }
  for (const auto& award : config.ProgressAwardCfgList) m_progressAwards.Set(award.LotteryCnt, award.BootyAwardList);
  // A draw count of 1 goes to m_single and any other to m_multi, where the last one stays.
  for (const auto& draw : config.LotteryTypeCfgList) (draw.LotteryCnt == 1 ? m_single : m_multi) = draw;
}

void TimeLuckActData::Update(const net::CSNotifyTimeLuckActData& data) {
  m_drawCount = data.AllLotteryCnt;
  m_luckValue = data.LuckValue;
  m_lastFreeTime = data.LastFreeTime;
  // A total message replaces choices and taken rewards. Any other is merged, so boxes it doesn't
  // name keep their choice.
  if (data.IsTotal == 1) {
    m_choices = {};
    m_takenProgressAwards = {};
  }
  for (const auto& choice : data.BaseDataList) m_choices.Set(choice.GridID, choice.BootyID);
  for (const auto& award : data.ProgressAwardDataList) {
    m_takenProgressAwards.Set(award.LotteryCnt, award.HaveReceive != 0);
  }
}

void TimeLuckActData::Update(const net::CSNotifyGlobalTimeLuckActData& records) {
  // The list is replaced, not appended to.
  m_records.assign(records.GlobalDataList.begin(), records.GlobalDataList.end());
}

std::vector<uint32_t> TimeLuckActData::GetBoxIDListByType(TimeLuckActAwardType type) const {
  std::vector<uint32_t> ids;
  for (const auto& [id, box] : m_boxes) {
    if (box.type == type) ids.push_back(id);
  }
  return ids;
}

const TimeLuckActData::PrizePool& TimeLuckActData::GetBootyAwardListDic(TimeLuckActAwardType type) const {
  // Static, because the method returns a reference that must outlive the call.
  static const PrizePool kNoPool;
  const PrizePool* pool = m_pools.Find(type);
  return pool != nullptr ? *pool : kNoPool;
}

const net::CSBootyAwardList& TimeLuckActData::GetBoxSelectAwardList(uint32_t boxId, uint32_t bootyId) const {
  static const net::CSBootyAwardList kNothing;
  const Box* box = m_boxes.Find(boxId);
  // The box's type picks the pool, so the same booty id can lead to different prizes in boxes of
  // different types.
  const net::CSBootyAwardList* awards = box != nullptr ? GetBootyAwardListDic(box->type).Find(bootyId) : nullptr;
  return awards != nullptr ? *awards : kNothing;
}

std::string TimeLuckActData::GetRateByBoxID(uint32_t boxId) const {
  const Box* box = m_boxes.Find(boxId);
  return box != nullptr ? box->rate : "";
}

uint32_t TimeLuckActData::GetSelectBootyIDByBox(uint32_t boxId) const {
  const uint32_t* bootyId = m_choices.Find(boxId);
  // 0 stands for a box without a choice.
  return bootyId != nullptr ? *bootyId : 0;
}

bool TimeLuckActData::GetProgressAwardIsTaked(uint32_t drawCount) const {
  const bool* isTaken = m_takenProgressAwards.Find(drawCount);
  // A reward that the server hasn't mentioned counts as not taken.
  return isTaken != nullptr && *isTaken;
}

int TimeLuckActData::GetLastFreeLotteryTime() const {
  // With the last free draw at 1000 and an interval of 600, 100 seconds remain at 1500, and 0 from
  // 1600 on. The difference is taken in 64 bits and limited to int afterwards.
  return Saturate<int>(std::max<int64_t>(NextFreeTime() - TimeUtil::GetServerSeconds(), 0));
}

}  // namespace TzGame
