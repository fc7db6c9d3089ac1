/*
 * Turns three kinds of server record into the one form that the lists share. The constructor from
 * the role's base data copies the common fields; the other two delegate to it and then add what
 * their own record tells.
 */
#include "GameLogic/social/friends/ContactsData.h"

#include "GameLogic/common/heads/PlayerHeadItem.h"
#include "GameProto/net/CSFriendTiLiData.h"
#include "GameProto/net/CSOneFriendData.h"

namespace TzGame {

ContactsData::ContactsData(const net::CSRoleBaseShowData& shown)
    : roleId(shown.RoleID),
      roleName(shown.RoleName),
      worldID(shown.WorldID),
      BodyType(static_cast<ResDef::RoleBodyType>(shown.BodyType)),
      head(PlayerHeadItem::InfoOf(shown.Head, shown.HeadSex, shown.HeadFrame, shown.HeadURL)),
      level(shown.Level),
      fightVal(shown.FightVal),
      STMA(shown.Stma),
      HaveXiaKeLing(shown.IsBuyXaiKeLing == 1),
      LastLoginOutTime(shown.LastLogoutTime) {}

ContactsData::ContactsData(const net::CSOneFriendData& player) : ContactsData(player.RoleBaseData) {
  isOnline = player.IsOnline == 1;
  sendCnt = player.SendCnt;
  IsInBattle = player.IsBattle == 1;
}

ContactsData::ContactsData(const net::CSFriendTiLiData& giver) : ContactsData(giver.RoleBaseData) {
  isOnline = giver.IsOnline == 1;
  // For a giver this field takes RecvCnt, not a count of gifts sent to him. IsInBattle is not set
  // here and stays false.
  sendCnt = giver.RecvCnt;
}

}  // namespace TzGame
