/*
 * Turns the server's messages into the records that TeamSys keeps. The constructors copy plain
 * fields and cast the numbers of enums without a range check, so a number unknown to the client is
 * carried along as it is.
 */
#include "GameLogic/social/team/TeamInviteData.h"

#include "GameLogic/common/heads/PlayerHeadItem.h"
#include "GameProto/net/CSNotifyInviteBattle.h"

namespace TzGame {

// `timeout` stays at its default here: TeamSys::AddInviteData() starts the timer and sets it
// before the record is stored.
TeamInviteData::TeamInviteData(const net::CSNotifyInviteBattle& invitation)
    : RoleId(invitation.InviteRoleBaseData.RoleID),
      ChapterId(invitation.Chapter.ChapterID),
      Difficult(static_cast<ResDef::LevelDifficultType>(invitation.Chapter.Difficult)),
      RedoubleCnt(invitation.RedoubleCnt),
      worldID(invitation.InviteRoleBaseData.WorldID),
      teamSvrInstID(invitation.TeamSvrInstID),
      BaseShowData(invitation.InviteRoleBaseData) {}

TeammateData::TeammateData(const net::CSRoleBaseShowData& player)
    : RoleId(player.RoleID),
      WorldID(player.WorldID),
      RoleName(player.RoleName),
      BodyType(static_cast<ResDef::RoleBodyType>(player.BodyType)),
      HeadInfo(PlayerHeadItem::InfoOf(player.Head, player.HeadSex, player.HeadFrame, player.HeadURL)),
      FightVal(player.FightVal) {}

}  // namespace TzGame
