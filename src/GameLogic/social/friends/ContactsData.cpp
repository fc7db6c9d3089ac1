#include "GameLogic/social/friends/ContactsData.h"

#include "GameLogic/common/heads/PlayerHeadItem.h"
#include "GameProto/net/CSFriendTiLiData.h"
#include "GameProto/net/CSOneFriendData.h"

namespace TzGame {
namespace {

void TakeShownData(ContactsData& contact, const net::CSRoleBaseShowData& shown) {
  contact.roleId = shown.RoleID;
  contact.roleName = shown.RoleName;
  contact.worldID = shown.WorldID;
  contact.BodyType = static_cast<ResDef::RoleBodyType>(shown.BodyType);
  contact.head = PlayerHeadItem::InfoOf(shown.Head, shown.HeadSex, shown.HeadFrame, shown.HeadURL);
  contact.level = shown.Level;
  contact.fightVal = shown.FightVal;
  contact.STMA = shown.Stma;
  contact.HaveXiaKeLing = shown.IsBuyXaiKeLing == 1;
  contact.LastLoginOutTime = shown.LastLogoutTime;
}

}  // namespace

ContactsData::ContactsData(const net::CSOneFriendData& player)
    : isOnline(player.IsOnline == 1), sendCnt(player.SendCnt), IsInBattle(player.IsBattle == 1) {
  TakeShownData(*this, player.RoleBaseData);
}

ContactsData::ContactsData(const net::CSFriendTiLiData& giver) : isOnline(giver.IsOnline == 1), sendCnt(giver.RecvCnt) {
  TakeShownData(*this, giver.RoleBaseData);
}

}  // namespace TzGame
