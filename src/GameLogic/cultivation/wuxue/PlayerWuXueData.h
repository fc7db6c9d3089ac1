// The martial arts of a role, the player's own or another's: those that are learnt and those that can be. The questions
// of what can be done are answered by the bag, gold and level of the current role.
#pragma once

#include <deque>
#include <set>
#include <string>
#include <vector>

#include "GameLogic/cultivation/wuxue/WuXueInfo.h"

namespace net {
struct CSNotifyWuXueData;
}

namespace TzGame {

class ActorAttrImpactMgr;

enum class Unlearnt { Skip, Include };

class PlayerWuXueData {
 public:
  // The arts stay where they are for as long as their data lives.
  using List = std::vector<const WuXueInfo*>;

  // Adds and updates; no art is ever removed.
  void UpdateWuXueData(const net::CSNotifyWuXueData& data);
  void UpdatePos(uint32_t wuXueId, net::WuXueInstallPos pos);

  // In the order of their arrival.
  const std::deque<WuXueInfo>& Arts() const { return m_arts; }
  const WuXueInfo* GetWuXueInfoByWuXueID(uint32_t wuXueId) const;
  // Also for an art that it does not hold, such as a sect's.
  WuXueInfo InfoOrUnlearnt(uint32_t wuXueId) const;
  const WuXueInfo* GetCurEquipZhaoShiWuXueInfo(net::WuXueInstallPos pos) const;
  bool CheckIsActive(uint32_t wuXueId) const;
  // The unlearnt ones are those that are collected, and those of which the role holds a fragment.
  List GetWuXueInfosByWuXueType(ResDef::WuXueConfigType type, Unlearnt unlearnt) const;
  // Only what is learnt gives attributes.
  ActorAttrImpactMgr GetAllGongFaAttrs() const;
  static std::string GetWuXueTapName(ResDef::WuXueConfigType type);

  // What the player can act on comes first.
  void SortWuXueList(List& list, ResDef::WuXueConfigType type) const;
  // Installed arts come first, then collected ones.
  static void SortZhaoShiUseList(List& list);

  static bool CheckCanActive(const WuXueInfo& info);
  bool CheckDianCangCanActive(const WuXueInfo& info) const;
  static bool CheckCanLevelUp(const WuXueInfo& info);

  // An affordable level calls with a red point only until the player has looked at its type, or with WuXueNone at the
  // page; a newly learnt art lets it call again.
  void SetCheckLevelUpRed(ResDef::WuXueConfigType type, bool state);
  bool GetCheckLevelUpRed(ResDef::WuXueConfigType type) const { return !m_seenTypes.contains(type); }
  bool CheckCanOperateByWuXueType(ResDef::WuXueConfigType type) const;
  bool CheckAllCanOperate() const;

 private:
  bool CanLearn(const WuXueInfo& info) const;

  std::deque<WuXueInfo> m_arts;
  std::set<ResDef::WuXueConfigType> m_seenTypes;
};

}  // namespace TzGame
