/*
 * Keeps the latest server data on the XianYuan and works out from it how full the box is and which
 * red points show. Updates overwrite one part of m_state and then raise an event without data, so
 * listeners come back to the getters for the new values. The box isn't stored as a running count:
 * Box and SecondsFilling reckon it anew from the server clock at each call.
 */
#include "GameLogic/modes/xianyuan/XianYuanDataMgr.h"

#include "GameLogic/app/TimeUtil.h"
#include "GameLogic/events/IXianYuanMainUI.h"
#include "GameLogic/modes/xianyuan/XianYuanConfigMgr.h"
#include "GameProto/Params.h"
#include "GameProto/ResDef/XianYuanParam.h"
#include "GameProto/Table.h"
#include "QorProtoBase/Find.h"

namespace TzGame {

using TimeUtil::GetServerSeconds;

void XianYuanDataMgr::UpdateXianYuanData(const net::CSNotifyXianYuanData& push) {
  m_state.own = push;
  IXianYuanMainUI::UpdateXianYuanData();
}

void XianYuanDataMgr::UpdateXianYuanGiftCfg(const net::CSNotifyXianYuanGiftCfg& push) {
  m_state.giftCfg = push;
  IXianYuanMainUI::UpdateXianYuanGiftCfg();
}

void XianYuanDataMgr::UpdateXianYuanGiftData(const net::CSNotifyXianYuanGiftData& push) {
  m_state.giftData = push;
  IXianYuanMainUI::UpdateXianYuanGiftData();
}

void XianYuanDataMgr::UpdateGlobalXianYuanData(const net::CSNotifyGlobalXianYuanData& answer) {
  m_state.holders = answer;
  IXianYuanMainUI::UpdateGlobalXianYuanData();
}

const net::CSXianYuanGlobalDataEntry* XianYuanDataMgr::GetXianYuanGlobalDataEntry(uint32_t rank) const {
  return FindIn(m_state.holders.DataList, &net::CSXianYuanGlobalDataEntry::XianYuanRank, rank);
}

const net::CSXianYuanGiftCfgEntry* XianYuanDataMgr::GetXianYuanGiftCfgEntry(uint32_t giftId) const {
  return FindIn(m_state.giftCfg.CfgList, &net::CSXianYuanGiftCfgEntry::GiftID, giftId);
}

// Once the box has been emptied, only the time since then counts.
int64_t XianYuanDataMgr::SecondsFilling() const {
  const net::CSNotifyXianYuanData& own = m_state.own;
  if (own.LastAwardBoxTime != 0) return int64_t{GetServerSeconds()} - own.LastAwardBoxTime;
  // The stored time is in minutes, the clock in seconds. With a start at 1000, 10 stored minutes
  // and the clock at 1300, this gives 1300 + 600 - 1000 = 900 seconds.
  return int64_t{GetServerSeconds()} + int64_t{own.BoxCumuStorageTime} * TimeUtil::kSecondsPerMinute -
         own.BoxStartStorageTime;
}

XianYuanBox XianYuanDataMgr::Box() const {
  const net::CSNotifyXianYuanData& own = m_state.own;
  // Without a seat nothing more is added, so the box holds what was stored before, with no filling
  // time and never full.
  if (own.XianYuanID == 0) return {.xianJing = own.BoxCumuStorageCnt};

  constexpr int64_t kMinutesPerHour = 60;
  const int64_t limitHours = IntParam(ResDef::XianYuanParam::XIANYUAN_PARAM_BOX_STORAGE_MAX_TIME);
  const int64_t start = own.LastAwardBoxTime != 0 ? own.LastAwardBoxTime : own.BoxStartStorageTime;
  // Whole minutes count, so 119 seconds pay for one. The stored minutes use up part of the limit:
  // with a limit of 24 hours and 600 stored minutes, at most 1440 - 600 = 840 new ones pay.
  const int64_t minutes = std::min((GetServerSeconds() - start) / TimeUtil::kSecondsPerMinute,
                                   limitHours * kMinutesPerHour - own.BoxCumuStorageTime);

  XianYuanBox box = {.secondsFilling = SecondsFilling(), .xianJing = own.BoxCumuStorageCnt};
  box.isFull = box.secondsFilling >= limitHours * TimeUtil::kSecondsPerHour;
  const ResDef::XianYuanRankConfig* seat = Table<ResDef::XianYuanRankConfig>().Find(own.XianYuanID, own.XianYuanRank);
  // The lower bound of 0 keeps stored minutes beyond the limit from taking XianJing away. If the
  // table has no row for the seat, the stored amount stands alone.
  if (seat != nullptr) box.xianJing += std::max<int64_t>(minutes, 0) * seat->OccupyXianJingCnt;
  return box;
}

bool XianYuanDataMgr::CheckCollectReward() const {
  return m_state.own.XianYuanID != 0 && SecondsFilling() > TimeUtil::kSecondsPerDay;
}

bool XianYuanDataMgr::HaveRecv() const {
  if (GetServerSeconds() >= int64_t{m_state.giftData.GiftEndTime}) return false;
  // The free gift has been taken if an id in the taken list leads to a gift with a price of zero.
  // Ids without an entry are passed over.
  return std::ranges::any_of(m_state.giftData.BuyGiftList, [this](uint32_t giftId) {
    const net::CSXianYuanGiftCfgEntry* gift = GetXianYuanGiftCfgEntry(giftId);
    return gift != nullptr && gift->MoneyCnt == 0;
  });
}

bool XianYuanDataMgr::CheckChallangeGift() const {
  return int64_t{m_state.giftData.GiftEndTime} >= GetServerSeconds() && !HaveRecv();
}

}  // namespace TzGame
