// The team: the invitations that have come and those that wait for an answer, the teammate, and their chapter.
// TeamNetMsgMgr asks the server, whose pushes change all this.
#pragma once

#include <optional>
#include <vector>

#include "GameLogic/app/DataCenterModule.h"
#include "GameLogic/app/ShowTip.h"
#include "GameLogic/social/team/TeamInviteData.h"
#include "GameProto/ResDef/FuncIdDef.h"
#include "GameProto/net/ChapterInfo.h"
#include "QorProtoBase/OrderedMap.h"

namespace net {
struct CSNotifyRefuseInviteBattle;
struct CSNotifyTeamPlayerData;
}  // namespace net

namespace TzGame {

struct ContactsData;

// An action that has to wait after each use.
class CoolDown {
 public:
  void Start(ResDef::FuncIdDef secondsParam);
  bool IsOver() const;
  int EndTime() const { return m_endTime; }

 private:
  int m_endTime = 0;
};

class TeamSys : public DataCenterModule<TeamSys> {
 public:
  void Init() override;
  void OnRoleLogout() override;

  // Invitations that have come, at most one of each player.
  std::vector<TeamInviteData> GetAllInviteList() const;
  void RemoveInviteData(uint64_t roleId);

  // Invitations that the role has sent. The times are the server's seconds; 0 is none.
  void HanldInviteFriendBattleRes(uint64_t roleId);
  int GetInviteCoolTime(uint64_t roleId) const;
  int GetMaxWaitingTime() const;
  // What the row of that contact offers for the selected chapter.
  InviteTeammateUIState CalcState(const ContactsData& contact) const;

  bool IsInTeam() const { return m_state.teammate.has_value(); }
  // For when the server knows of no team.
  void ForgetTeam();
  bool IsSelfCaptain() const { return m_state.isSelfCaptain; }
  const net::ChapterInfo& GetTargetChapterInfo() const { return m_state.targetChapter; }
  const std::optional<TeammateData>& Teammate() const { return m_state.teammate; }
  uint64_t GetTeammateRoleId() const { return m_state.teammate ? m_state.teammate->RoleId : 0; }
  bool IsTeammate(uint64_t roleId) const { return roleId != 0 && roleId == GetTeammateRoleId(); }
  bool CanGetExtraAward() const { return IsInTeam() && m_state.teammate->FightVal == 0; }
  // Nobody is marked as bringing an extra reward.
  static bool HaveExtraAwardTimes() { return false; }

  void HandleOnUrge();
  bool CheckCanUrge(ShowTip tip) const;
  // The list of online players is asked for again by its button, and by itself when its tab is opened.
  void HandleManualRefresh();
  bool CheckCanManualRefresh(ShowTip tip) const;
  int GetManualRefreshCD() const { return m_state.manualRefresh.EndTime(); }
  void HandleAutoRefresh();
  bool CheckCanAutoRefresh() const { return m_state.autoRefresh.IsOver(); }

  // The server's setting, and the device's.
  bool NotAcceptInvite = false;
  bool CloseInviteVibrate = false;

 private:
  struct State {
    OrderedMap<uint64_t, TeamInviteData> invitations;
    OrderedMap<uint64_t, int> inviteCoolTimes;
    std::optional<TeammateData> teammate;
    bool isSelfCaptain = false;
    net::ChapterInfo targetChapter;
    CoolDown urge;
    CoolDown manualRefresh;
    CoolDown autoRefresh;
  };

  void AddInviteData(const net::CSNotifyInviteBattle& invitation);
  void OnNotifyTeamPlayerData(const net::CSNotifyTeamPlayerData& team);
  void OnNotifyRefuseInviteBattle(const net::CSNotifyRefuseInviteBattle& refusal);

  State m_state;
};

}  // namespace TzGame
