/*
 * Stores what the server pushes about the sect in m_state and announces it through IMenPaiLogic
 * and IMenPaiUI. One data push can carry several sections, each marked by a Have flag, and
 * unmarked sections keep their old state. The sections handled here are stored before their events
 * go out, so a listener that calls the getters finds the new values. Red points that change by the
 * clock are checked in OnUpdate, which shares its last results with the push handler. The getters
 * combine m_state with the config tables and the server's time.
 */
#include "GameLogic/social/menpai/MenPaiDataMgr.h"

#include <algorithm>

#include "GameLogic/app/TimeUtil.h"
#include "GameLogic/common/growth/GrowthUnit.h"
#include "GameLogic/events/ICommUI.h"
#include "GameLogic/events/IMenPaiLogic.h"
#include "GameLogic/events/IMenPaiUI.h"
#include "GameLogic/net/Ask.h"
#include "GameLogic/role/ActorHelper.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/shop/vip/PrivilegeDataMgr.h"
#include "GameLogic/social/menpai/GongfaSaveData.h"
#include "GameLogic/social/menpai/MenPaiCfgMgr.h"
#include "GameLogic/social/menpai/MenPaiRedType.h"
#include "GameLogic/social/menpai/MenPaiSys.h"
#include "GameProto/net/CSMenPaiQiYuSelectRes.h"
#include "GameProto/net/CSNotifyMenPaiGongXian.h"
#include "GameProto/net/CSNotifyMenPaiQiYu.h"
#include "GameProto/net/MenPaiEventType.h"
#include "QorProtoBase/Find.h"

namespace TzGame {

using enum MenPaiRedType;

namespace {

// The log, its texts and the records keep so many each.
constexpr size_t kKeptEntries = 10;

// Adds the entries of a push, or replaces all by them, and keeps the newest.
template <class Entry, class Entries>
void KeepNewest(std::vector<Entry>& kept, const Entries& added, bool isTotal) {
  if (isTotal) kept.clear();
  kept.insert(kept.end(), added.begin(), added.end());
  // Sorting oldest first puts the surplus at the front: 8 kept and 5 added make 13, of which the
  // first 3 are dropped. The sort is stable, so entries with equal times stay in order of arrival.
  std::ranges::stable_sort(kept, {}, &Entry::Time);
  if (kept.size() > kKeptEntries) kept.erase(kept.begin(), kept.end() - kKeptEntries);
}

// From then on the first sect's row no longer calls this role.
void NoteMembership() {
  if (!CurrentRole()) return;
  auto& note = ClientSaveData::Instance().GetSaveData<GongfaSaveData>();
  const auto roleId = static_cast<int64_t>(CurrentRole()->roleid());
  // The save is written only when the id changes, so repeated base data for the same role costs no
  // further write.
  if (std::exchange(note.m_haveShowRedNoteRoleID, roleId) != roleId) note.Save();
}

}  // namespace

void MenPaiDataMgr::Init() {
  OnPush<net::CSNotifyMenPaiData>([this](const auto& data) { OnNotifyMenPaiData(data); });
  OnPush<net::CSNotifyMenPaiGongXian>([this](const auto& data) {
    m_state.gongXian = data.GongXian;
    IMenPaiLogic::OnMenPaiGongXianChange();
  });
  OnPush<net::CSNotifyMenPaiQiYu>([this](const auto& data) { OnNotifyMenPaiQiyu(data); });
  // A refusal may come with rewards too.
  OnPush<net::CSMenPaiQiYuSelectRes>(
      [](const auto& answer) { ICommUI::ShowGetRewardUI(answer.BootyList, /*bShowExp=*/false); });
}

// A task and a practice end by the clock, without a push.
void MenPaiDataMgr::OnUpdate() {
  const int now = TimeUtil::GetServerSeconds();
  // Frames within one server second stop here, so the checks below run at most once for each new
  // second.
  if (std::exchange(m_state.lastCheckTime, now) == now) return;
  const bool isTaskRed = MenPaiSys::Instance().CheckTaskRedPoint();
  // The event goes out when the result flips in either direction, not for as long as it is red.
  if (std::exchange(m_state.wasTaskRed, isTaskRed) != isTaskRed) IMenPaiLogic::OnMenPaiRedChange(TYPE_TASK);
  const bool isXiuLianRed = MenPaiSys::Instance().CheckXiuLianRedPoint();
  if (std::exchange(m_state.wasXiuLianRed, isXiuLianRed) != isXiuLianRed) {
    IMenPaiLogic::OnMenPaiRedChange(TYPE_XIU_LIAN);
  }
}

void MenPaiDataMgr::OnNotifyMenPaiData(const net::CSNotifyMenPaiData& data) {
  // Base data comes first, so that listeners to the later sections already see the new sect and
  // office.
  if (data.HaveBaseData == 1) TakeBaseData(data.MenPaiBaseData);
  if (data.HaveDonateData == 1) {
    m_state.donations = data.MenPaiDonateData;
    IMenPaiLogic::OnMenPaiDonateDataChange();
    IMenPaiLogic::OnMenPaiRedChange(TYPE_DONATE);
  }
  if (data.HaveXiuLianData == 1) {
    m_state.xiuLian = data.MenPaiXiuLianData;
    IMenPaiLogic::OnMenPaiXiuLianDataChange();
    // Refreshed after the new data is stored; otherwise the next OnUpdate could take the same
    // change for a new one and announce it again.
    m_state.wasXiuLianRed = MenPaiSys::Instance().CheckXiuLianRedPoint();
    IMenPaiLogic::OnMenPaiRedChange(TYPE_XIU_LIAN);
  }
  if (data.HaveFengLuData == 1) {
    m_state.fengLu = data.MenPaiFengluData;
    IMenPaiLogic::OnMenPaiFengluDataChange();
    IMenPaiLogic::OnMenPaiRedChange(TYPE_FENG_LU);
  }
  if (data.HaveTaskData == 1) {
    m_state.task = data.MenPaiTaskData;
    IMenPaiLogic::OnMenPaiTaskDataChange();
    m_state.wasTaskRed = MenPaiSys::Instance().CheckTaskRedPoint();
    IMenPaiLogic::OnMenPaiRedChange(TYPE_TASK);
  }
  if (data.HaveNpcData == 1) TakeNpcData(data.MenPaiNpcData);
  if (data.HaveEventData == 1) {
    // IsTotal decides whether these entries replace the log or are added to it.
    KeepNewest(m_state.events, data.MenPaiEventData.MenPaiEventList, data.MenPaiEventData.IsTotal == 1);
    IMenPaiLogic::OnMenPaiEventDataChange();
  }
  if (data.HaveMenPaiOfficeRecordData == 1) {
    // The push is a full record: a sect that it leaves out falls back to 0 in GetMenPaiOffice.
    m_state.officeOfSect.clear();
    for (const auto& record : data.MenPaiOfficeRecordData.OffRecordList) {
      m_state.officeOfSect[record.MenPaiID] = record.OfficeLevel;
    }
    IMenPaiLogic::OnMenPaiOfficeRecordDataChange();
  }
  if (data.HaveShuangXiuRecordData == 1) {
    const net::CSShuangXiuRecordData& records = data.ShuangXiuRecordData;
    // This section has no event of its own; OnMenPaiDataChange below is what listeners get.
    KeepNewest(m_state.shuangXiuRecords, records.ShuangXiuRecordList, records.IsTotal == 1);
  }
  // Done for every data push, after the base data, so a sect just joined is counted at once.
  // Outside a sect this adds 0, the id for none.
  m_state.visitedSects.insert(GetCurMenPaiId());
  IMenPaiLogic::OnMenPaiDataChange();
}

void MenPaiDataMgr::TakeBaseData(const net::CSMenPaiBaseData& base) {
  m_state.base = base;
  IMenPaiLogic::OnMenPaiBaseDataChange();
  IMenPaiLogic::OnMenPaiRedChange(TYPE_GONG_FA);
  // Leaving a sect, with id 0, does not undo the note.
  if (base.MenPaiID != 0) NoteMembership();
}

void MenPaiDataMgr::OnNotifyMenPaiQiyu(const net::CSNotifyMenPaiQiYu& data) {
  MergeUnits(m_state.encounters, data.QiYuList, data.IsTotal != 0, &net::CSMenPaiQiYuEntry::QiYuID);
  IMenPaiUI::OnMenPaiEncouterChanged();
}

std::string MenPaiDataMgr::GetCurMenPaiName() const {
  const auto* sect = Table<ResDef::MenPaiBaseConfig>().Find(GetCurMenPaiId());
  return sect ? sect->Name : "";
}

const ResDef::MenPaiOfficeConfig* MenPaiDataMgr::GetCurOfficeCfg() const {
  return Table<ResDef::MenPaiOfficeConfig>().Find(GetCurMenPaiId(), GetCurMenPaiOfficeLv());
}

uint32_t MenPaiDataMgr::GetMenPaiOffice(uint32_t menPaiId) const { return ValueOr(m_state.officeOfSect, menPaiId, 0); }

bool MenPaiDataMgr::CheckMenPaiUnlock(uint32_t menPaiId) const {
  const auto* sect = Table<ResDef::MenPaiBaseConfig>().Find(menPaiId);
  const int chapterId = ActorHelper::GetCurUnlockChapterID(ResDef::LevelDifficultType::DifficultNormal,
                                                           ResDef::ChapterType::CHAPTER_TYPE_NORMAL);
  // The comparison is strict: a sect with UnlockChapter 3 opens when the current chapter is 4, not
  // at 3. cmp_less compares by value even if one side is signed and the other is not.
  return sect != nullptr && std::cmp_less(sect->UnlockChapter, chapterId);
}

int MenPaiDataMgr::GetDonateLeftCnt(uint32_t donateType) const {
  int limit = MenPaiCfgMgr::GetDonateLimitCnt(donateType);
  // Must return before the privilege is added, or -1 and a privilege of 2 would turn into a limit
  // of 1.
  if (limit == -1) return -1;
  limit += static_cast<int>(
      PrivilegeDataMgr::Instance().GetPrivilegeUIntVal(ResDef::PrivilegeType::PRIVILEGE_MENPAI_DONATE).value_or(0));
  // Until the donation data arrives, the full allowance is reported.
  if (!m_state.donations) return limit;
  const auto& records = m_state.donations->MenPaiDonateList;
  const auto* record = FindIn(records, &net::CSMenPaiDonateEntry::DonateType, donateType);
  // A kind without a record has not been used today. With a limit of 3, a privilege of 2 and 4
  // donations, 1 is left; a count above the allowance gives 0, not a negative number.
  return record == nullptr ? limit : std::max(limit - static_cast<int>(record->TodayDonateCnt), 0);
}

bool MenPaiDataMgr::IsTaskComplete() const {
  const auto* task = GetDoingTaskId() != 0 ? Table<ResDef::MenPaiTaskConfig>().Get(GetDoingTaskId()) : nullptr;
  // Complete only once the end has passed: a task begun at 1000 that takes 60 seconds is complete
  // from 1061 on.
  return task != nullptr && std::cmp_greater(TimeUtil::GetServerSeconds(), GetTaskStartTime() + task->TaskTime);
}

bool MenPaiDataMgr::IsXiuLianComplete() const {
  if (!IsInXiuLian()) return false;
  // IsInXiuLian has established that the optional holds a value, so it can be dereferenced here.
  const uint32_t endTime = m_state.xiuLian->StartXiuLianTime + MenPaiCfgMgr::MenPaiParamCfg().XiuLianTime;
  return std::cmp_greater(TimeUtil::GetServerSeconds(), endTime);
}

uint32_t MenPaiDataMgr::GetXiuLianLeftCnt() const {
  const ResDef::MenPaiOfficeConfig* office = GetCurOfficeCfg();
  if (!m_state.xiuLian || office == nullptr) return 0;
  // The min keeps the unsigned subtraction from wrapping: 5 used of 3 gives 3 - 3 = 0, for
  // instance after a change to an office with a smaller allowance.
  return office->DailyXiuLianCnt - std::min(m_state.xiuLian->TodayXiuLianCnt, office->DailyXiuLianCnt);
}

std::vector<std::string> MenPaiDataMgr::GetEventString(bool ofPartners) const {
  std::vector<std::string> texts;
  for (const net::CSMenPaiEventEntry& event : m_state.events) {
    const auto type = static_cast<net::MenPaiEventType>(event.MenPaiEventType);
    // Talks with NPCs and gifts to them are the two kinds that count as the partners' events.
    const bool isOfPartners =
        type == net::MenPaiEventType::MENPAI_EVENT_NPC_TALK || type == net::MenPaiEventType::MENPAI_EVENT_NPC_GIFT;
    if (ofPartners && !isOfPartners) continue;
    for (std::string& text : MenPaiSys::Instance().GetEventString(event, ofPartners)) texts.push_back(std::move(text));
  }
  if (texts.size() > kKeptEntries) texts.resize(kKeptEntries);
  return texts;
}

const net::CSMenPaiQiYuEntry* MenPaiDataMgr::CheckQiyuEntry(uint32_t encounterId) const {
  // The result points into m_state.encounters, so it should not be kept beyond the next encounter
  // push or a logout.
  return FindIn(m_state.encounters, &net::CSMenPaiQiYuEntry::QiYuID, encounterId);
}

std::vector<net::CSMenPaiQiYuEntry> MenPaiDataMgr::GetUnFinishEncouterList() const {
  std::vector<net::CSMenPaiQiYuEntry> open = m_state.encounters;
  std::erase_if(open, [](const net::CSMenPaiQiYuEntry& entry) {
    // An ExpiredTime of 0 never expires; one of 1000 is already gone at second 1000. Only the copy
    // is filtered, so CheckQiyuEntry still finds expired encounters.
    return entry.ExpiredTime != 0 && std::cmp_less_equal(entry.ExpiredTime, TimeUtil::GetServerSeconds());
  });
  return open;
}

}  // namespace TzGame
