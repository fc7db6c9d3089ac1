// The pills that the role has eaten and those that are cooking.
#pragma once

#include <vector>

#include "GameLogic/app/BaseLogicSys.h"
#include "GameProto/ResDef/ResAttrImpactData.h"
#include "GameProto/net/CSDanYaoComposeEntry.h"
#include "GameProto/net/CSDanYaoUseEntry.h"

namespace net {
struct CSNotifyDanYaoComposeData;
struct CSNotifyDanYaoUseData;
}  // namespace net

namespace TzGame {

enum class DanYaoCookingState { None, NotCookingNoTime, NotCookingHasTime, CookingNotFinish, CookingHasFinished };

class DanYaoDataMgr : public BaseLogicSys<DanYaoDataMgr> {
 public:
  void OnRoleLogout() override { m_state = {}; }
  // A full list replaces what is held; any other changes only the entries that it names.
  void UpdateComposeData(const net::CSNotifyDanYaoComposeData& data);
  void UpdateUseData(const net::CSNotifyDanYaoUseData& data);

  uint32_t GetDanYaoUseCnt(uint32_t danYaoItemId) const;
  DanYaoCookingState GetCookingState(uint32_t danYaoItemId) const;
  // What all eaten pills give with their tiers: one entry for each attribute, in the order of first appearance.
  std::vector<ResDef::ResAttrImpactData> GetAttrDict() const;

  // The function is open, the pill is in the bag, and its limit is not reached.
  bool CheckCanEatingById(uint32_t danYaoItemId) const;
  bool CheckCanEatingByType(uint32_t type) const;
  bool CheckCanEating() const;
  // A pill has finished cooking.
  bool CheckCanCooking() const;

 private:
  struct State {
    std::vector<net::CSDanYaoComposeEntry> cooking;
    std::vector<net::CSDanYaoUseEntry> eaten;
  };

  State m_state;
};

}  // namespace TzGame
