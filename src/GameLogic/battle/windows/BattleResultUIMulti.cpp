/*
 * Adds the team's damage table to the ordinary result window. OnInit runs after the base window
 * has filled itself. It copies the players, puts one's own row first and finds the highest damage,
 * against which every row draws its bar.
 */
#include "GameLogic/battle/windows/BattleResultUIMulti.h"

#include <algorithm>

#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/common/heads/PlayerHeadItem.h"
#include "GameLogic/role/ActorHelper.h"
#include "GameLogic/social/friends/FriendMgr.h"
#include "GameLogic/social/friends/FriendNetMsgMgr.h"
#include "GameProto/net/CSFinChapterRes.h"

namespace TzGame {

void BattleResultPlayerItem::Init(const net::CSFinChapterStatDataEntry& player, int maxDamage) {
  const bool isSelf = ActorHelper::IsSelfRoleId(player.RoleID);
  m_goSelf.show(isSelf);
  // Neither oneself nor somebody who is already a friend can be added.
  m_btnAddFriend.show(!isSelf && !FriendMgr::Instance().IsFriend(player.RoleID));
  // The ids are captured by value, because the player entry belongs to a list that is gone by the
  // time of the click.
  m_btnAddFriend.click([roleId = player.RoleID, worldId = static_cast<uint32_t>(player.WorldID)] {
    FriendNetMsgMgr::Instance().FriendAddReq(roleId, worldId);
  });

  m_itemHead->SetValue(PlayerHeadItem::InfoOf(player.Head, player.HeadSex, player.HeadFrame, player.HeadURL),
                       static_cast<ResDef::RoleBodyType>(player.BodyType));
  m_textName.text(player.RoleName);
  m_textName.color(Color::FromRgb(isSelf ? 0xffffff : 0xffd71b));
  if (m_textName) m_textName->SetOutline(Color::FromRgb(isSelf ? 0x26717b : 0x3a1414));
  m_textDamage.number(player.TotalDamage);
  // The bar is relative to the best player, not to the team's sum: 300 against a best of 400 fills
  // 0.75. If nobody did damage, the bars are empty and nothing is divided by zero.
  m_imgDamage.fill(maxDamage > 0 ? static_cast<float>(player.TotalDamage) / static_cast<float>(maxDamage) : 0);
}

void BattleResultUIMulti::OnInit(const net::CSFinChapterRes& result) {
  using Entry = net::CSFinChapterStatDataEntry;
  std::vector<Entry> players(result.PlayerStatDataList.begin(), result.PlayerStatDataList.end());
  // The partition is stable, so the others keep the order in which they came: B, self, C becomes
  // self, B, C.
  std::ranges::stable_partition(players, ActorHelper::IsSelfRoleId, &Entry::RoleID);
  int maxDamage = 0;
  for (const Entry& player : players) maxDamage = std::max(maxDamage, player.TotalDamage);

  m_items.fill(*this, m_rectPlayerParent, players,
               [maxDamage](BattleResultPlayerItem& row, const Entry& player) { row.Init(player, maxDamage); });
  if (m_scrollPlayers) FitToContent(m_scrollPlayers, m_scrollPlayers.rect()->Height());
}

}  // namespace TzGame
