// The requests of friends. The lists that they change come from the server by themselves: see FriendMgr.
#pragma once

#include <cstdint>
#include <string>

#include "GameProto/net/ApplyProcEnum.h"
#include "GameProto/net/ChapterInfo.h"
#include "QorProtoBase/Singleton.h"

namespace TzGame {

class FriendNetMsgMgr : public Singleton<FriendNetMsgMgr> {
 public:
  void FriendSendTiliReq(uint64_t roleId, uint32_t worldId);
  void FriendSendAllTiliReq();
  void FriendGetTiliReq(uint64_t roleId, uint32_t worldId);
  void FriendGetAllTiliReq();

  void FriendAddReq(uint64_t roleId, uint32_t worldId);
  // Accepts or refuses one applicant, or with the processes for all every one of them.
  void HandleFriendAddReq(net::ApplyProcEnum process, uint64_t roleId = 0, uint32_t worldId = 0);
  void FriendDelReq(uint64_t roleId, uint32_t worldId);
  void SetFriendBlackReq(uint64_t roleId, uint32_t worldId);
  void FriendDelBlackReq(uint64_t roleId, uint32_t worldId);

  // IFriendUI::UpdateSearchData brings the result.
  void FriendSearchReq(const std::string& name);
  void FriendReCommendReq();

  // For teams. The online players come to FriendMgr, the friends with ITeamLogic::UpdateFriendInviteData.
  void FriendOnlineListReq(const net::ChapterInfo& chapter);
  void FriendInviteDataReq(const net::ChapterInfo& chapter);
  // ITeamUI::UpdateNotAcceptInvite tells when it holds.
  void SetNotAcceptInviteReq(bool notAccept);
};

}  // namespace TzGame
