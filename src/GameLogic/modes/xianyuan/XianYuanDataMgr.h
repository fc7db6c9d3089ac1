// What the server has told about the XianYuan: the role's own seat and its box, the gifts on offer, and who sits where
// in the one that was last looked at.
#pragma once

#include "GameProto/net/CSNotifyGlobalXianYuanData.h"
#include "GameProto/net/CSNotifyXianYuanData.h"
#include "GameProto/net/CSNotifyXianYuanGiftCfg.h"
#include "GameProto/net/CSNotifyXianYuanGiftData.h"
#include "QorProtoBase/Singleton.h"

namespace TzGame {

// The box fills from a start time on; what earlier seats have left in it counts separately.
struct XianYuanBox {
  int64_t secondsFilling = 0;  // with the time that earlier seats have filled it
  bool isFull = false;
  int64_t xianJing = 0;
};

class XianYuanDataMgr : public Singleton<XianYuanDataMgr> {
 public:
  // Each replaces what it had, and raises the event of IXianYuanMainUI with its name.
  void UpdateXianYuanData(const net::CSNotifyXianYuanData& push);
  void UpdateXianYuanGiftCfg(const net::CSNotifyXianYuanGiftCfg& push);
  void UpdateXianYuanGiftData(const net::CSNotifyXianYuanGiftData& push);
  void UpdateGlobalXianYuanData(const net::CSNotifyGlobalXianYuanData& answer);
  void OnRoleLogout() { m_state = {}; }

  const net::CSNotifyXianYuanData& XianYuanData() const { return m_state.own; }
  const net::CSNotifyXianYuanGiftCfg& XianYuanGiftCfg() const { return m_state.giftCfg; }
  const net::CSNotifyXianYuanGiftData& XianYuanGiftData() const { return m_state.giftData; }

  // The one that was last asked for.
  uint32_t XianYuanID() const { return m_state.holders.XianYuanID; }
  // Null for a seat that its guard holds, or of another XianYuan than the one that was last asked for.
  const net::CSXianYuanGlobalDataEntry* GetXianYuanGlobalDataEntry(uint32_t rank) const;
  const net::CSXianYuanGiftCfgEntry* GetXianYuanGiftCfgEntry(uint32_t giftId) const;

  // The one of the last battle, which opens again after it; 0 for none.
  uint32_t ChallangeXianYuanID() const { return m_state.challenged; }
  void UpdateChallangeXianYuanID(uint32_t xianYuanId) { m_state.challenged = xianYuanId; }

  XianYuanBox Box() const;

  // The red points: a day of XianJing waits; the record has news; the free gift is there; the seats were cleared.
  bool CheckCollectReward() const;
  bool CheckChallangeRecord() const { return m_state.own.RecordRedNode == 1; }
  bool CheckChallangeGift() const;
  bool CheckResetTip() const { return m_state.own.WeekResetRedNode == 1; }
  bool HaveRecv() const;

 private:
  struct State {
    net::CSNotifyXianYuanData own;
    net::CSNotifyXianYuanGiftCfg giftCfg;
    net::CSNotifyXianYuanGiftData giftData;
    net::CSNotifyGlobalXianYuanData holders;
    uint32_t challenged = 0;
  };

  int64_t SecondsFilling() const;

  State m_state;
};

}  // namespace TzGame
