/*
 * Sends the requests of the battle team: Ask where an answer is acted on or may be, Tell where
 * none is awaited. Success in kicking or leaving changes no membership here; that comes with the
 * server's push to TeamSys. Only a refusal can make the client drop the team by itself.
 */
#include "GameLogic/social/team/TeamNetMsgMgr.h"

#include "GameLogic/level/select/SelectChapterDataMgr.h"
#include "GameLogic/net/Ask.h"
#include "GameLogic/social/team/TeamSys.h"
#include "GameProto/net/TeamMessages.h"

namespace TzGame {
namespace {

// A refused way out means that the server knows no such team, and so won't tell of its end.
void ForgetTeam(const net::ProtoResult&) { TeamSys::Instance().ForgetTeam(); }

}  // namespace

// The wait for an answer starts only once the server has taken the invitation, so a failed request
// doesn't block another try.
void TeamNetMsgMgr::InviteFriendBattleReq(uint64_t roleId, int chapterId, ResDef::LevelDifficultType difficult,
                                          int worldId) {
  Ask(net::CSInviteFriendBattleReq{roleId, {chapterId, static_cast<int>(difficult)}, worldId},
      [roleId] { TeamSys::Instance().HanldInviteFriendBattleRes(roleId); });
}

void TeamNetMsgMgr::AccpetInviteBattleReq(const TeamInviteData& invitation) {
  Ask(net::CSAccpetInviteBattleReq{invitation.RoleId,
                                   {invitation.ChapterId, static_cast<int>(invitation.Difficult)},
                                   invitation.RedoubleCnt,
                                   invitation.worldID,
                                   invitation.teamSvrInstID});
}

void TeamNetMsgMgr::RefuseInviteBattleReq(uint64_t roleId, int worldId, int teamSvrInstId) {
  Tell(net::CSRefuseInviteBattleReq{roleId, worldId, teamSvrInstId});
}

void TeamNetMsgMgr::KickBattleTeamPlayerReq(uint64_t roleId, const Delegate<void()>& onDone) {
  // To a member it is no way out: he can leave.
  const auto onRefused = [](const net::ProtoResult& result) {
    // Asked when the refusal arrives and not when the request is sent, as the captain may have
    // changed in between.
    if (TeamSys::Instance().IsSelfCaptain()) ForgetTeam(result);
  };
  Ask(net::CSKickBattleTeamPlayerReq{roleId}, onDone, {.onRefused = onRefused});
}

void TeamNetMsgMgr::LeaveBattleTeamReq(const Delegate<void()>& onDone) {
  Ask(net::CSLeaveBattleTeamReq{}, onDone, {.onRefused = ForgetTeam});
}

// The local choice follows only after the server agrees, so a refused change leaves the old
// chapter selected. The arguments are captured by value because the answer comes after this call
// has returned.
void TeamNetMsgMgr::TeamChangeSelectChapterReq(int chapterId, ResDef::LevelDifficultType difficult) {
  Ask(net::CSTeamChangeSelectChapterReq{{chapterId, static_cast<int>(difficult)}},
      [=] { SelectChapterDataMgr::Instance().ChangeSelectChpater(chapterId, difficult); });
}

void TeamNetMsgMgr::UrgeBattleStartReq() { Tell(net::CSUrgeBattleStartReq{}); }

}  // namespace TzGame
