/*
 * Turns the wishes of the friend and team windows into network requests and handles the few
 * answers that need more than a new list. It keeps no state: results go to FriendMgr, to a tip or
 * out as an event. A request for one player and its counterpart for all share one message, told
 * apart by IsOneClick or by the process.
 */
#include "GameLogic/social/friends/FriendNetMsgMgr.h"

#include "GameLogic/events/IFriendUI.h"
#include "GameLogic/events/ITeamLogic.h"
#include "GameLogic/net/Ask.h"
#include "GameLogic/social/friends/FriendMgr.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/net/FriendMessages.h"
#include "GameProto/texts/SocialTexts.h"

namespace TzGame {
namespace {

void SendStamina(const net::CSFriendSendTiLiReq& request) {
  Ask(request, [] { Tip(TextDefine::ID_TIPS_FRIEND_SENDSTMA_SUCC); });
}

// Serves single and one-click collecting alike. The gift is taken off by the role that the answer
// names, not the one requested, and DelFriendTiList ignores role 0.
void CollectStamina(const net::CSFriendGetTiLiReq& request) {
  Ask(request, [](const net::CSFriendGetTiLiRes& answer) {
    FriendMgr::Instance().DelFriendTiList(answer.GetedRoleID);
    Tip(TextDefine::ID_TIPS_FRIEND_GETSTMA_SUCC);
  });
}

}  // namespace

void FriendNetMsgMgr::FriendSendTiliReq(uint64_t roleId, uint32_t worldId) {
  SendStamina({.RoleID = roleId, .WorldID = worldId});
}

void FriendNetMsgMgr::FriendSendAllTiliReq() { SendStamina({.IsOneClick = 1}); }

void FriendNetMsgMgr::FriendGetTiliReq(uint64_t roleId, uint32_t worldId) {
  CollectStamina({.RoleID = roleId, .WorldID = worldId});
}

void FriendNetMsgMgr::FriendGetAllTiliReq() { CollectStamina({.IsOneClick = 1}); }

void FriendNetMsgMgr::FriendAddReq(uint64_t roleId, uint32_t worldId) {
  Ask(net::CSFriendApplyReq{roleId, worldId}, [] { Tip(TextDefine::ID_LABEL_FRIEND_ADD_FRIEND_REQUEST_SUCC); });
}

// The applicant leaves the list only once the answer is there, by the role it names. With role 0
// nothing is taken off here, and the change shows with the next list of applicants.
void FriendNetMsgMgr::HandleFriendAddReq(net::ApplyProcEnum process, uint64_t roleId, uint32_t worldId) {
  Ask(net::CSFriendApplyProcReq{static_cast<uint8_t>(process), roleId, worldId},
      [](const net::CSFriendApplyProcRes& answer) { FriendMgr::Instance().DelFriendApplyList(answer.RoleID); });
}

// Has no handler here: the friend leaves the list in FriendMgr::OnFriendDeleted, which also serves
// deletions by the other side.
void FriendNetMsgMgr::FriendDelReq(uint64_t roleId, uint32_t worldId) { Tell(net::CSFriendDelReq{roleId, worldId}); }

void FriendNetMsgMgr::SetFriendBlackReq(uint64_t roleId, uint32_t worldId) {
  Ask(net::CSAddBlackListReq{roleId, worldId});
}

void FriendNetMsgMgr::FriendDelBlackReq(uint64_t roleId, uint32_t worldId) {
  Ask(net::CSDelBlackListReq{roleId, worldId});
}

void FriendNetMsgMgr::FriendSearchReq(const std::string& name) {
  // The event is raised for an empty SearchList too, so the listener can show that nobody was
  // found.
  Ask(net::CSFriendSearchReq{.Name = name}, [](const net::CSFriendSearchRes& answer) {
    FriendSearchResultData result;
    for (const net::CSOneFriendData& player : answer.SearchList) result.DataList.emplace_back(player);
    IFriendUI::UpdateSearchData(result);
  });
}

void FriendNetMsgMgr::FriendReCommendReq() { Tell(net::CSFriendRecommendReq{}); }

void FriendNetMsgMgr::FriendOnlineListReq(const net::ChapterInfo& chapter) {
  Ask(net::CSRefreshOnlineListReq{chapter});
}

void FriendNetMsgMgr::FriendInviteDataReq(const net::ChapterInfo& chapter) {
  Ask(net::CSFriendInviteDataReq{chapter}, [](const auto& answer) { ITeamLogic::UpdateFriendInviteData(answer); });
}

void FriendNetMsgMgr::SetNotAcceptInviteReq(bool notAccept) {
  // The request's flag has the opposite sense of the parameter: notAccept true sends 0, false
  // sends 1.
  Ask(net::CSSetNotAcceptInviteReq{.IsSetAccept = notAccept ? uint8_t{0} : uint8_t{1}});
}

}  // namespace TzGame
