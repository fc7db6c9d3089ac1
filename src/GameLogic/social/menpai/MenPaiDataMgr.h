// The state of the sect, as the server last told it: membership and office, what runs and what is used up today, the
// NPCs with their favour, the log, and the encounters. MenPaiNetMsgMgr sends the requests that change it.
#pragma once

#include <cstdint>
#include <map>
#include <optional>
#include <set>
#include <string>
#include <vector>

#include "GameLogic/app/DataCenterModule.h"
#include "GameLogic/social/menpai/XiaLvMainTabType.h"
#include "GameProto/ResDef/RoleBodyType.h"
#include "GameProto/net/CSMenPaiQiYuEntry.h"
#include "GameProto/net/MenPaiStateMessages.h"

namespace ResDef {
struct MenPaiOfficeConfig;
}

namespace TzGame {

class MenPaiDataMgr : public DataCenterModule<MenPaiDataMgr> {
 public:
  static constexpr uint32_t DailyQingAnCntLimit = 1;
  static constexpr uint32_t DailySvrTalkNpcCntLimit = 1;

  void Init() override;
  void OnRoleLogout() override { m_state = {}; }
  void OnUpdate() override;

  // Membership. Without a sect the office level is 1 and the rest 0, empty or null.
  bool isInMenPai() const { return GetCurMenPaiId() != 0; }
  uint32_t GetCurMenPaiId() const { return m_state.base ? m_state.base->MenPaiID : 0; }
  std::string GetCurMenPaiName() const;
  uint32_t GetCurMenPaiOfficeLv() const { return m_state.base ? m_state.base->OfficeLevel : 1; }
  const ResDef::MenPaiOfficeConfig* GetCurOfficeCfg() const;
  // The role's sect contribution, which is also a currency.
  uint32_t GetCurMenPaiGongXian() const { return m_state.gongXian; }
  // The office that he holds or held in that sect; 0 without one.
  uint32_t GetMenPaiOffice(uint32_t menPaiId) const;
  // Whether he has been in that sect since he logged in.
  bool CheckShowAddTip(uint32_t menPaiId) const { return m_state.visitedSects.contains(menPaiId); }
  bool CheckMenPaiUnlock(uint32_t menPaiId) const;

  // -1 without a limit.
  int GetDonateLeftCnt(uint32_t donateType) const;
  bool CanGetFenglu() const { return m_state.fengLu && m_state.fengLu->TodayFenglu == 0; }

  // The running task; 0 without one.
  uint32_t GetDoingTaskId() const { return m_state.task ? m_state.task->TaskID : 0; }
  uint32_t GetTaskStartTime() const { return GetDoingTaskId() != 0 ? m_state.task->StartTaskTime : 0; }
  bool IsTaskComplete() const;

  // The practice; null until the server has told it.
  const net::CSMenPaiXiuLianData* GetXiuLianData() const { return m_state.xiuLian ? &*m_state.xiuLian : nullptr; }
  bool IsInXiuLian() const { return m_state.xiuLian && m_state.xiuLian->StartXiuLianTime != 0; }
  bool IsXiuLianComplete() const;
  // Practices left today; 0 until the server has told.
  uint32_t GetXiuLianLeftCnt() const;
  bool CheckXiuLianCnt() const { return GetXiuLianLeftCnt() != 0; }

  // The NPCs (MenPaiNpcData.cpp). Null for one that the server has not told.
  const net::CSMenPaiNpcEntry* GetNcpData(uint32_t npcId) const;
  bool IsCanQingAn() const { return m_state.todayQingAnCnt < DailyQingAnCntLimit; }
  // Whether a talk still counts on the server; the lines go on a little longer.
  bool IsCanReqTalk(uint32_t npcId) const;
  bool IsCanTalk(uint32_t npcId) const;
  void CountNpcTalk(uint32_t npcId) { ++m_state.npcTalkTimes[npcId]; }

  // Partners.
  std::vector<net::CSMenPaiNpcEntry> GetXiaLvList() const;
  // All who may become one, the closest first; those whom the role has not met have an empty entry.
  std::vector<net::CSMenPaiNpcEntry> GetNpcDataBySex(ResDef::RoleBodyType type, XiaLvNpcTabType tab) const;
  uint32_t GetShuangXiuCnt() const { return m_state.todayShuangXiuCnt; }
  const std::vector<net::CSShuangXiuRecordEntry>& GetShuangXiuEventList() const { return m_state.shuangXiuRecords; }
  // Whether a day has begun since that time; also for 0.
  static bool IsRest(uint32_t lastTime);
  bool CheckShuangXiuRedPoint() const;

  // The log, the oldest first.
  const std::vector<net::CSMenPaiEventEntry>& GetEventData() const { return m_state.events; }
  // The same in words: of everything, or of the partners alone with their names coloured.
  std::vector<std::string> GetEventString(bool ofPartners) const;

  // The encounters; null for one that the server has not told.
  const std::vector<net::CSMenPaiQiYuEntry>& QiYuEntries() const { return m_state.encounters; }
  const net::CSMenPaiQiYuEntry* CheckQiyuEntry(uint32_t encounterId) const;
  // Those that have not expired.
  std::vector<net::CSMenPaiQiYuEntry> GetUnFinishEncouterList() const;
  bool CheckMenPaiEncouterEntrence() const { return !GetUnFinishEncouterList().empty(); }

 private:
  struct State {
    uint32_t gongXian = 0;
    std::optional<net::CSMenPaiBaseData> base;
    std::optional<net::CSMenPaiDonateData> donations;
    std::optional<net::CSMenPaiXiuLianData> xiuLian;
    std::optional<net::CSMenPaiFengluData> fengLu;
    std::optional<net::CSMenPaiTaskData> task;
    std::vector<net::CSMenPaiNpcEntry> npcs;
    uint32_t todayTalkCnt = 0;
    uint32_t todayQingAnCnt = 0;
    uint32_t todayShuangXiuCnt = 0;
    std::vector<net::CSMenPaiEventEntry> events;                // the oldest first
    std::vector<net::CSShuangXiuRecordEntry> shuangXiuRecords;  // likewise
    std::map<uint32_t, uint32_t> officeOfSect;
    std::vector<net::CSMenPaiQiYuEntry> encounters;

    // Since the login.
    std::set<uint32_t> visitedSects;
    std::map<uint32_t, uint32_t> npcTalkTimes;
    bool wasTaskRed = false;
    bool wasXiuLianRed = false;
    int lastCheckTime = 0;
  };

  void OnNotifyMenPaiData(const net::CSNotifyMenPaiData& data);
  void TakeBaseData(const net::CSMenPaiBaseData& base);
  void TakeNpcData(const net::CSMenPaiNpcData& data);
  void OnNotifyMenPaiQiyu(const net::CSNotifyMenPaiQiYu& data);
  uint32_t TalkTimesOf(uint32_t npcId) const;

  State m_state;
};

}  // namespace TzGame
