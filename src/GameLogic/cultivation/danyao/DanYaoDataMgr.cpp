/*
 * Keeps the pills that are cooking and those eaten, as the server's notices report them, and
 * derives counts, cooking states, attribute sums and hints from the two lists. The notices are the
 * way in, and logout empties both lists. The checks for a type or for all pills go through
 * CheckCanEatingById, so its conditions hold for them as well. Table rows supply what the notices
 * lack, such as cooking times and bonuses.
 */
#include "GameLogic/cultivation/danyao/DanYaoDataMgr.h"

#include <algorithm>

#include "GameLogic/app/TimeUtil.h"
#include "GameLogic/common/growth/GrowthUnit.h"
#include "GameLogic/cultivation/danyao/DanYaoConfigMgr.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/role/FuncOpenMgr.h"
#include "GameProto/ResDef/DanYaoConfig.h"
#include "GameProto/Table.h"
#include "GameProto/net/CSNotifyDanYaoComposeData.h"
#include "GameProto/net/CSNotifyDanYaoUseData.h"
#include "QorProtoBase/Find.h"

namespace TzGame {

void DanYaoDataMgr::UpdateComposeData(const net::CSNotifyDanYaoComposeData& data) {
  MergeUnits(m_state.cooking, data.DanYaoComposeList, data.Total != 0, &net::CSDanYaoComposeEntry::DanYaoItemID);
  // A full list has already replaced what was held, so removals are applied for partial notices
  // only.
  if (data.Total != 0) return;
  for (const uint32_t goneId : data.DelDanYaoComposeList) {
    std::erase_if(m_state.cooking, [goneId](const auto& entry) { return entry.DanYaoItemID == goneId; });
  }
}

void DanYaoDataMgr::UpdateUseData(const net::CSNotifyDanYaoUseData& data) {
  MergeUnits(m_state.eaten, data.DanYaoUseList, data.Total != 0, &net::CSDanYaoUseEntry::DanYaoItemID);
}

uint32_t DanYaoDataMgr::GetDanYaoUseCnt(uint32_t danYaoItemId) const {
  const auto* entry = FindIn(m_state.eaten, &net::CSDanYaoUseEntry::DanYaoItemID, danYaoItemId);
  return entry != nullptr ? entry->UseCnt : 0;
}

DanYaoCookingState DanYaoDataMgr::GetCookingState(uint32_t danYaoItemId) const {
  using enum DanYaoCookingState;
  const auto* pill = Table<ResDef::DanYaoConfig>().Find(danYaoItemId);
  // An id without a table row gets the same state as a pill that needs no cooking time.
  if (pill == nullptr) return NotCookingNoTime;
  const auto* entry = FindIn(m_state.cooking, &net::CSDanYaoComposeEntry::DanYaoItemID, danYaoItemId);
  if (entry == nullptr) return pill->ComposeTime != 0 ? NotCookingHasTime : NotCookingNoTime;
  // The batch is timed as a whole: 3 pills of 60 seconds each, started at 1000, end at 1180. At
  // 1179 they are still cooking, at 1180 they are finished.
  const uint32_t endTime = entry->StartComposeTime + pill->ComposeTime * entry->ItemCnt;
  // cmp_less compares correctly even if the two times differ in signedness. A pill without a
  // cooking time counts as finished as soon as it has an entry.
  return pill->ComposeTime != 0 && std::cmp_less(TimeUtil::GetServerSeconds(), endTime) ? CookingNotFinish
                                                                                        : CookingHasFinished;
}

std::vector<ResDef::ResAttrImpactData> DanYaoDataMgr::GetAttrDict() const {
  std::vector<ResDef::ResAttrImpactData> sums;
  for (const auto& [itemId, useCnt] : m_state.eaten) {
    const auto* pill = Table<ResDef::DanYaoConfig>().Find(itemId);
    if (pill == nullptr) continue;
    // The tier is null while too few have been eaten, and the bonus then counts without a raise.
    const auto* tier = DanYaoConfigMgr::GetSameDanYaoAttrAddCfg(itemId, useCnt);
    for (size_t place = 0; place < pill->AttrList.size(); ++place) {
      const ResDef::ResAttrImpactData& bonus = pill->AttrList[place];
      // Unused places are skipped but still counted, because the same index picks the tier's rate
      // for this bonus.
      if (bonus.DataType == 0) continue;
      auto sum = std::ranges::find(sums, bonus.DataType, &ResDef::ResAttrImpactData::DataType);
      // The sum takes its AddType from the first bonus of this DataType; later ones add only their
      // value.
      if (sum == sums.end()) sum = sums.insert(sum, {bonus.DataType, bonus.AddType, 0});
      // A bonus of 10 from 3 eaten pills gives 30, and a tier rate of 1 doubles that to 60.
      sum->Value += (1 + (tier ? tier->AddRate[place] : 0)) * (bonus.Value * static_cast<float>(useCnt));
    }
  }
  return sums;
}

bool DanYaoDataMgr::CheckCanEatingById(uint32_t danYaoItemId) const {
  // The role is tested first, since the conditions below read its bag and level without a further
  // check.
  if (!CurrentRole() || !FuncOpenMgr::Instance().CheckFuncOpen(ResDef::FuncType::FUNC_TYPE_DANYAO)) return false;
  // The limit is strict: with a limit of 5, the fifth pill may be eaten and a sixth may not. A
  // limit of 0, as for a level outside the pill's bands, refuses every pill.
  return Table<ResDef::DanYaoConfig>().Find(danYaoItemId) != nullptr &&
         CurrentRole()->GetItemCountByItemId(danYaoItemId) > 0 &&
         GetDanYaoUseCnt(danYaoItemId) < DanYaoConfigMgr::GetDanYaoItemLimitCnt(danYaoItemId, CurrentRole()->Level());
}

bool DanYaoDataMgr::CheckCanEatingByType(uint32_t type) const {
  return std::ranges::any_of(Table<ResDef::DanYaoConfig>().Where(&ResDef::DanYaoConfig::Type, type),
                             [this](const auto* pill) { return CheckCanEatingById(pill->DanYaoItemID); });
}

bool DanYaoDataMgr::CheckCanEating() const {
  return std::ranges::any_of(Table<ResDef::DanYaoConfig>().All(), [this](const ResDef::DanYaoConfig& pill) {
    // Pills of type 0 are left out of this overall check, although CheckCanEatingById would accept
    // them when asked directly.
    return pill.Type != 0 && CheckCanEatingById(pill.DanYaoItemID);
  });
}

bool DanYaoDataMgr::CheckCanCooking() const {
  // Unlike the checks for eating, this one does not ask for a current role; without cooking
  // entries no pill can be finished.
  return FuncOpenMgr::Instance().CheckFuncOpen(ResDef::FuncType::FUNC_TYPE_DANYAO) &&
         std::ranges::any_of(Table<ResDef::DanYaoConfig>().All(), [this](const ResDef::DanYaoConfig& pill) {
           return GetCookingState(pill.DanYaoItemID) == DanYaoCookingState::CookingHasFinished;
         });
}

}  // namespace TzGame
