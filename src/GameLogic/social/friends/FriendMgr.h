// The role's friends, the stamina they have sent, who applies, whom he ignores, and players to get to know.
// FriendNetMsgMgr asks the server, which then sends the lists that have changed.
#pragma once

#include <vector>

#include "GameLogic/app/BaseLogicSys.h"
#include "GameLogic/social/friends/ContactsData.h"
#include "GameLogic/social/friends/FriendUITabType.h"

namespace net {
struct CSFriendApplyListRes;
struct CSFriendDataRes;
struct CSFriendDelRes;
struct CSFriendRecommendRes;
struct CSFriendSearchRes;
struct CSFriendTiLiListRes;
struct CSQueryBlackListDataRes;
struct CSRefreshOnlineListRes;
}  // namespace net

namespace TzGame {

class FriendMgr : public BaseLogicSys<FriendMgr> {
 public:
  using Contacts = std::vector<ContactsData>;

  bool OnInit() override;
  void OnLoginData() override;
  void OnRoleLogout() override { m_state = {}; }

  const Contacts& GetFriendData(FriendUITabType list) const;
  // The recommended players.
  const Contacts& GetFindData() const { return m_state.recommended; }
  int GetFriendCnt() const { return static_cast<int>(m_state.friends.size()); }
  int GetBlackFriendCnt() const { return static_cast<int>(m_state.blacklist.size()); }
  bool IsFriend(uint64_t roleId) const;
  bool IsInBlackList(uint64_t roleId) const;

  // Gifts of stamina that today's limits still allow, and the friends who may have one.
  uint32_t SendsLeftToday() const;
  uint32_t CollectsLeftToday() const;
  int CanSendTiLiCnt() const;

  // Raises the event of each of these tests.
  void TellRedNotes() const;
  bool CheckApplyRedNote() const { return !m_state.applicants.empty(); }
  bool CheckGetTiLiRedNote() const;
  bool CheckAllRedNote() const { return CheckApplyRedNote() || CheckGetTiLiRedNote(); }

  // The answers to single requests take their players off the lists at once. Role 0, for all of them, takes off none.
  void DelFriendTiList(uint64_t roleId);
  void DelFriendApplyList(uint64_t roleId);

 private:
  struct State {
    Contacts friends;  // those online first, then the strongest
    Contacts stamina;  // the fewest gifts first
    Contacts applicants;
    Contacts blacklist;
    Contacts recommended;
    Contacts online;
    uint32_t todaySendCount = 0;
    uint32_t todayGetLitiVal = 0;
  };

  void UpdateFriendData(const net::CSFriendDataRes& answer);
  void UpdateFriendTiLiList(const net::CSFriendTiLiListRes& answer);
  void UpdateFriendApplyList(const net::CSFriendApplyListRes& answer);
  void UpdateFriendBlackList(const net::CSQueryBlackListDataRes& answer);
  void UpdateFriendReCommend(const net::CSFriendRecommendRes& answer);
  void UpdateOnlinePlayerList(const net::CSRefreshOnlineListRes& answer);
  void OnFriendDeleted(const net::CSFriendDelRes& answer);
  void TellOfChange();

  State m_state;
};

}  // namespace TzGame
