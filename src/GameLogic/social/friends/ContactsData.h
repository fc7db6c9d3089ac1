// One player in the lists of friends, applicants, strangers and teammates to be.
#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "GameLogic/role/PlayerHeadInfo.h"
#include "GameProto/ResDef/RoleBodyType.h"

namespace net {
struct CSFriendTiLiData;
struct CSOneFriendData;
struct CSRoleBaseShowData;
}  // namespace net

namespace TzGame {

struct ContactsData {
  ContactsData() = default;
  explicit ContactsData(const net::CSOneFriendData& player);
  explicit ContactsData(const net::CSFriendTiLiData& giver);
  // Here his state stays unknown.
  explicit ContactsData(const net::CSRoleBaseShowData& player);

  uint64_t roleId = 0;
  std::string roleName;
  uint32_t worldID = 0;
  ResDef::RoleBodyType BodyType{};
  PlayerHeadInfo head;
  uint32_t level = 0;
  uint32_t fightVal = 0;
  bool isOnline = false;
  // The gifts of stamina that he has had today; of one who gave some, those that wait.
  uint16_t sendCnt = 0;
  int32_t STMA = 0;
  bool IsInBattle = false;
  bool HaveXiaKeLing = false;
  uint32_t LastLoginOutTime = 0;
};

struct FriendSearchResultData {
  std::vector<ContactsData> DataList;
};

}  // namespace TzGame
