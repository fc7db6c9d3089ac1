// A role's talents: what he wears and has in the bag, how far he has collected, and what he could do with it.
// Pointers into it last until the next push; remember an item by its GID.
#pragma once

#include <span>

#include "GameLogic/role/ActorAttrImpactMgr.h"
#include "GameLogic/treasure/tianfu/TianFuInfo.h"
#include "GameProto/net/CSNotifyQiYuanCollectData.h"
#include "QorProtoBase/Singleton.h"

namespace net {
struct CSNotifyQiHunData;
struct CSNotifyQiYuanData;
}  // namespace net

namespace TzGame {

struct UpLvNeedData {
  uint32_t m_tianFuGID = 0;
  uint32_t m_upLvTimes = 0;
};

// What levelling up all at once does with the role's zhenqi.
struct TianFuUpLvPlan {
  std::vector<UpLvNeedData> qiYuans;
  std::optional<UpLvNeedData> qiHun;
  uint32_t qiYuanPrice = 0;
  uint32_t qiHunPrice = 0;
};

class TianFuDataMgr : public Singleton<TianFuDataMgr> {
 public:
  // A total list of QiYuan begins the state anew, also after a reconnection. Only the player's own choice outlasts it.
  void UpdateQiYuanBagData(const net::CSNotifyQiYuanData& push);
  void UpdateQiHunBagData(const net::CSNotifyQiHunData& push);
  void UpdateCollectData(const net::CSNotifyQiYuanCollectData& push) { m_state.collect = push; }
  void ClearData() { m_state = {}; }

  // The QiHuns first, each kind in the order in which they came.
  const std::vector<TianFuInfo>& GetAllBagInfos() const { return m_state.bag; }
  const std::vector<TianFuInfo>& GetAllEquipInfos() const { return m_state.worn; }
  // What has come into the bag since the window was last closed, the latest first. They stay when they are refined.
  const std::vector<TianFuInfo>& GetRecordBagInfos() const { return m_state.records; }
  void ClearRecordTianFuInfo() { m_state.records.clear(); }
  const net::CSNotifyQiYuanCollectData& GetCollectData() const { return m_state.collect; }
  // Worn or in the bag; null when it is gone.
  const TianFuInfo* GetTianFuInfo(uint32_t gid) const;
  bool IsBagFull() const;

  // What is collected up to this quality is refined at once; none keeps all. Forgotten when the window closes.
  ResDef::ColorQuality AutoRefineQuality() const { return m_state.autoRefineQuality; }
  void SetAutoRefineQuality(ResDef::ColorQuality quality) { m_state.autoRefineQuality = quality; }

  static bool CheckOpen(uint32_t pos);
  const TianFuInfo* GetEquipInfoByPos(uint32_t pos) const;
  // The open positions for QiYuan that are free.
  std::vector<uint32_t> GetRemainPosList() const;
  // As many of its type are worn as may be.
  bool IsMaxEquipNum(const TianFuInfo& info) const;

  // The talent's attributes, as the worn QiHun strengthen them.
  std::vector<ResDef::ResAttrImpactData> AttributesOf(const TianFuInfo& info, uint32_t level) const;
  float GetFight(const TianFuInfo& info) const;
  int GetEquipFight() const;
  ActorAttrImpactMgr AttrImpactMgr() const;

  TianFuUpLvPlan PlanUpLevels() const;

  static bool CheckCanUpLv(const TianFuInfo& info);
  bool CheckCanOperate() const { return CheckQiYuanPageRed() || CheckQiHunPageRed(); }
  // One more collecting can be paid.
  bool CheckQiYuanPageRed() const;
  // Something worn can be levelled up.
  bool CheckQiHunPageRed() const;

 private:
  struct State {
    std::vector<TianFuInfo> bag;
    std::vector<TianFuInfo> worn;
    std::vector<TianFuInfo> records;
    net::CSNotifyQiYuanCollectData collect;
    ResDef::ColorQuality autoRefineQuality{};
  };

  void Merge(const std::vector<TianFuInfo>& items, std::span<const uint32_t> removedGids, bool isTotal);
  float GetQiHunAddRate(uint32_t qiYuanType) const;
  std::vector<UpLvNeedData> PlanQiYuans(uint32_t& price) const;

  State m_state;
};

}  // namespace TzGame
