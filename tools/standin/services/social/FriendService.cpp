// Friends: applications, gifts of stamina, the blacklist, and players to get to know. The lists go out by themselves.
#include "GameProto/ResDef/FriendConfig.h"
#include "GameProto/net/ApplyProcEnum.h"
#include "GameProto/net/CSNotifyDelChatData.h"
#include "GameProto/net/FriendMessages.h"
#include "standin/Service.h"
#include "standin/play/ComputerRoles.h"
#include "standin/services/role/RoleViews.h"
#include "standin/services/social/ChatLog.h"
#include "standin/services/social/Friends.h"
#include "standin/services/social/Teams.h"

namespace StandIn {
namespace {

using namespace net;

// Keeps each player's FriendBook and answers the client's requests about it. Applying, answering,
// giving and collecting change the book, while SyncLists builds the lists that the client sees
// from it, so the handlers seldom answer with a list themselves. Two real players each have a
// book, and ForBoth keeps the pair in step. The computer's roles get no entries: what they will do
// is noted in the player's own book with a due time, and LetComputerRolesAnswer carries it out on
// a later tick.
struct WaitingPlayers {
  std::vector<std::string> friends;
  std::vector<std::string> gifts;
  std::vector<std::string> applicants;
  std::vector<std::string> blacklist;
  STORED(WaitingPlayers, friends, gifts, applicants, blacklist)
};
struct WaitingFriends {
  WaitingPlayers newRole;
  WaitingPlayers veteran;
  STORED(WaitingFriends, newRole, veteran)
};

const DataFile<WaitingFriends> kWaitingFriends("social/friends");

// What the messages hold.
constexpr size_t kMostShownGivers = 30;
// The applications that may wait for one player; Apply refuses further ones.
constexpr size_t kMostApplicants = 50;
constexpr size_t kMostFound = 20;

const ResDef::FriendConfig& Limits() { return Table<ResDef::FriendConfig>().Only(); }

bool Has(const std::vector<uint64_t>& roles, uint64_t roleId) { return std::ranges::count(roles, roleId) > 0; }

// The name of a daily counter, one for each receiver. SendGift raises it, and SendGifts and
// ContactOf read it, so all must go through here.
std::string GiftsTo(uint64_t roleId) { return "gifts to " + std::to_string(roleId); }

void AddWaiting(Player& player, const WaitingPlayers& waiting) {
  FriendBook& book = player.Kept<FriendBook>();
  for (const std::string& name : waiting.friends) book.friends.push_back(ComputerRoleIdOf(name));
  // One gift from each name, ready to be collected.
  for (const std::string& name : waiting.gifts) book.gifts[ComputerRoleIdOf(name)] = 1;
  for (const std::string& name : waiting.applicants) book.applicants.push_back(ComputerRoleIdOf(name));
  for (const std::string& name : waiting.blacklist) book.blacklist.push_back(ComputerRoleIdOf(name));
}

// Calls for both of two real roles, and for the real one of a pair with the computer's.
void ForBoth(Player& player, uint64_t otherId, auto change) {
  // The change gets a book and the id of the other side, so one lambda serves both directions.
  change(player.Kept<FriendBook>(), otherId);
  Player other = player.Other(otherId);
  if (!other.GetRole().isComputer) change(other.Kept<FriendBook>(), player.Id());
}

// Clears what is pending in both books, so if both have applied, one answer settles it. The limit
// on friends is not checked here; callers do that first.
void Befriend(Player& player, uint64_t otherId) {
  ForBoth(player, otherId, [](FriendBook& book, uint64_t peerId) {
    std::erase(book.applicants, peerId);
    book.applied.erase(peerId);
    // Keeps a friend from standing in the list twice.
    if (!Has(book.friends, peerId)) book.friends.push_back(peerId);
  });
  player.Did({"befriended"});
  Player other = player.Other(otherId);
  if (!other.GetRole().isComputer) other.Did({"befriended"});
}

// What one has given the other already stays.
void Part(Player& player, uint64_t otherId) {
  ForBoth(player, otherId, [](FriendBook& book, uint64_t peerId) {
    std::erase(book.friends, peerId);
    std::erase(book.applicants, peerId);
    book.applied.erase(peerId);
    // A return gift that a computer's role still owes lapses with the friendship.
    book.owedGifts.erase(peerId);
  });
}

bool HasRoomForFriend(const Player& player) {
  return player.Kept<FriendBook>().friends.size() < Limits().FriendCntLimit;
}

void RequireRoom(const Player& player) { Require(HasRoomForFriend(player), "好友已达上限"); }

void Apply(Player& player, const CSFriendApplyReq& request) {
  Player other = player.Other(request.ApplyRoleID);
  FriendBook& book = player.Kept<FriendBook>();
  Require(other.Id() != player.Id(), "不必与自己结交");
  Require(!Has(book.friends, other.Id()), "你们已是好友");
  Require(!HasBlacklisted(player, other.Id()), "此人在你的黑名单中");
  RequireRoom(player);
  // A computer's role has no list of applicants to wait in, so the application stands in the
  // player's own book with the time of the answer: 5 seconds from now if the role is in the game,
  // else 4 hours.
  if (other.GetRole().isComputer) {
    Require(!book.applied.contains(other.Id()), "拜帖已经送到，且等对方回音");
    book.applied[other.Id()] = player.Now() + (other.GetRole().isInGame ? 5 : 4 * kHour);
    return;
  }
  FriendBook& others = other.Kept<FriendBook>();
  Require(!HasBlacklisted(other, player.Id()), "对方不愿与你结交");
  Require(!Has(others.applicants, player.Id()), "拜帖已经送到，且等对方回音");
  // The limit is on the receiver's list, so it says nothing about how many applications the player
  // has sent.
  Require(others.applicants.size() < kMostApplicants, "对方案上拜帖如山，改日再来吧");
  others.applicants.push_back(player.Id());
  other.PushAfter(CSFriendApplyNotify{1});
}

void AnswerOne(Player& player, uint64_t roleId, bool accepts) {
  // The application goes in either case, whether it is accepted or refused.
  std::erase(player.Kept<FriendBook>().applicants, roleId);
  Player other = player.Other(roleId);
  if (!accepts) return other.PushAfter(CSNotifyRefuseFriend{player.Base().RoleName});
  RequireRoom(player);
  // Both sides need a free place, since Befriend adds to both books.
  Require(HasRoomForFriend(other), "对方的好友已达上限");
  Befriend(player, roleId);
  other.PushAfter(CSNotifyAgreeFriend{player.Base().RoleName});
}

void AnswerApplications(Player& player, const CSFriendApplyProcReq& request) {
  using enum ApplyProcEnum;
  const auto process = static_cast<ApplyProcEnum>(request.Proc);
  const bool accepts = process == APPLY_PROC_PASS || process == APPLY_PROC_ALLPASS;
  // A copy, because AnswerOne erases from the list while the loop below runs.
  const std::vector<uint64_t> applicants = player.Kept<FriendBook>().applicants;
  if (process == APPLY_PROC_PASS || process == APPLY_PROC_REFUSE) {
    Require(Has(applicants, request.RoleID), "这份拜帖已经撤回");
    return AnswerOne(player, request.RoleID, accepts);
  }
  Require(!applicants.empty(), "没有待回的拜帖");
  // Tells a player with a full list why; the loop alone would pass over everybody without a word.
  if (accepts) RequireRoom(player);
  // Who finds no room goes on waiting.
  for (const uint64_t roleId : applicants) {
    // Asked again for each one, as every friend gained takes a place. With one place left and
    // three applicants who have room, the first is accepted and two go on waiting.
    if (!accepts || (HasRoomForFriend(player) && HasRoomForFriend(player.Other(roleId)))) {
      AnswerOne(player, roleId, accepts);
    }
  }
}

// Counts the gift for the day and for this friend, then delivers it. The limits must have been
// checked by the caller.
void SendGift(Player& player, uint64_t friendId) {
  ++player.Count(Period::Day, "gifts sent");
  ++player.Count(Period::Day, GiftsTo(friendId));
  player.Did({"sentGift"});
  Player other = player.Other(friendId);
  if (other.GetRole().isComputer) {
    // A computer's role gives one back after 8 seconds, or after 2 hours if it is not in the game.
    // The time is set and not added to, so one gift at most is owed by each friend.
    player.Kept<FriendBook>().owedGifts[friendId] = player.Now() + (other.GetRole().isInGame ? 8 : 2 * kHour);
  } else {
    // Gifts of several days add up until they are collected.
    ++other.Kept<FriendBook>().gifts[player.Id()];
    other.PushAfter(CSFriendTiLiNotify{1});
  }
}

void SendGifts(Player& player, const CSFriendSendTiLiReq& request) {
  const std::vector<uint64_t> friends = player.Kept<FriendBook>().friends;
  // Both limits are read from the day's counters, so inside the loop below they take in the gifts
  // just sent.
  const auto mayHave = [&](uint64_t id) {
    return player.Count(Period::Day, GiftsTo(id)) < Limits().SendOnePlayerTiLiLimit;
  };
  const auto hasLeft = [&] { return player.Count(Period::Day, "gifts sent") < Limits().DailyTiLiCntLimit; };
  Require(hasLeft(), "今日赠礼的次数已用完");
  if (!request.IsOneClick) {
    Require(Has(friends, request.RoleID), "你们还不是好友");
    Require(mayHave(request.RoleID), "今日已赠过这位好友");
    return SendGift(player, request.RoleID);
  }
  // Refuses also when there are no friends at all, since any_of is false for an empty list.
  Require(std::ranges::any_of(friends, mayHave), "今日已赠遍好友");
  for (const uint64_t id : friends) {
    // If the day's total runs out on the way, those earlier in the friend list have got theirs and
    // the rest get none.
    if (hasLeft() && mayHave(id)) SendGift(player, id);
  }
}

CSFriendGetTiLiRes CollectGifts(Player& player, const CSFriendGetTiLiReq& request) {
  std::map<uint64_t, uint16_t>& waiting = player.Kept<FriendBook>().gifts;
  // A reference, so adding to it below raises the day's counter itself.
  int64_t& collected = player.Count(Period::Day, "gifts collected");
  Require(collected < Limits().DailyTiLiMaxCnt, "今日收礼的次数已用完");
  Require(request.IsOneClick ? !waiting.empty() : waiting.contains(request.RoleID), "没有可收的体力");
  int64_t taken = 0;
  for (auto& [giver, count] : waiting) {
    if (!request.IsOneClick && giver != request.RoleID) continue;
    // Takes no more than the day still allows: with a limit of 10 and 8 collected, a giver with 3
    // gifts gives 2 and keeps 1 waiting.
    const auto fitting = static_cast<uint16_t>(std::min<int64_t>(count, Limits().DailyTiLiMaxCnt - collected));
    count -= fitting;
    collected += fitting;
    taken += fitting;
  }
  // Done after the loop, as erasing the current entry would break the walk over the map.
  std::erase_if(waiting, [](const auto& gift) { return gift.second == 0; });
  player.Grant(ResDef::CurrencyType::CURRENCY_STMA, taken * Limits().SendTiLiVal);
  // The id is answered only when nothing of that giver is left; it is 0 while some of his gifts
  // still wait.
  return {.GetedRoleID = waiting.contains(request.RoleID) ? 0 : request.RoleID};
}

CSFriendDelRes DeleteFriend(Player& player, const CSFriendDelReq& request) {
  Require(Has(player.Kept<FriendBook>().friends, request.DelRoleID), "你们已不是好友");
  // The other side learns that he was removed: IsPassive is 1 and the id is that of the player who
  // ended it.
  player.Other(request.DelRoleID).Push(CSFriendDelRes{.IsPassive = 1, .DelFriendID = player.Id()});
  Part(player, request.DelRoleID);
  return {.DelFriendID = request.DelRoleID};
}

void AddToBlacklist(Player& player, const CSAddBlackListReq& request) {
  FriendBook& book = player.Kept<FriendBook>();
  Require(request.RoleID != player.Id(), "不必与自己过不去");
  Require(!Has(book.blacklist, request.RoleID), "此人已在黑名单中");
  Require(book.blacklist.size() < Limits().BlackCntLimit, "黑名单已满");
  // Ends a friendship in both books and drops open applications, so the lists cannot name somebody
  // as friend and as blacklisted. It does nothing to the lists of a stranger.
  Part(player, request.RoleID);
  // Part leaves gifts that have already arrived, so they are removed here.
  book.gifts.erase(request.RoleID);
  book.blacklist.push_back(request.RoleID);
  // The log is cleared on the server, and the push below names the same role to the client.
  ForgetChatWith(player, request.RoleID);
  player.PushAfter(CSNotifyDelChatData{request.RoleID});
}

// What the computer's roles have taken their time for. They befriend him once he has room.
void LetComputerRolesAnswer(Player& player) {
  const auto isDue = [&](const auto& answer) { return answer.second <= player.Now(); };
  const FriendBook& book = std::as_const(player).Kept<FriendBook>();
  // Runs at every tick, so it leaves early unless something is due.
  if (std::ranges::none_of(book.applied, isDue) && std::ranges::none_of(book.owedGifts, isDue)) return;
  // Goes over a copy, because Befriend erases from book.applied.
  for (const auto& [roleId, time] : std::map(book.applied)) {
    // With a full list the entry stays and is tried again at the next tick, so the answer comes as
    // soon as there is room.
    if (time <= player.Now() && HasRoomForFriend(player)) Befriend(player, roleId);
  }
  FriendBook& changed = player.Kept<FriendBook>();
  for (const auto& [roleId, time] : changed.owedGifts) {
    // Only `gifts` changes in this loop; the paid entries leave owedGifts together afterwards.
    if (time <= player.Now()) ++changed.gifts[roleId];
  }
  std::erase_if(changed.owedGifts, isDue);
}

// Runs before login, because the lists look up every id in the book through player.Other.
void ForgetGoneRoles(Player& player) {
  const auto isGone = [&server = player.GetServer()](uint64_t roleId) { return server.IsGone(roleId); };
  FriendBook& book = player.Kept<FriendBook>();
  std::erase_if(book.friends, isGone);
  std::erase_if(book.applicants, isGone);
  std::erase_if(book.blacklist, isGone);
  std::erase_if(book.gifts, [&](const auto& gift) { return isGone(gift.first); });
}

// Looks only at the player's own book: somebody who has blacklisted him still counts as a
// stranger.
bool IsStranger(const Player& player, const Player& other) {
  const FriendBook& book = player.Kept<FriendBook>();
  return other.Id() != player.Id() && !Has(book.friends, other.Id()) && !HasBlacklisted(player, other.Id());
}

template <class List>
void AddContacts(List& list, const Player& player, const std::vector<uint64_t>& roles) {
  for (const uint64_t id : roles) list.push_back(ContactOf(player, player.Other(id)));
}

CSFriendRecommendRes Recommend(Player& player, const CSFriendRecommendReq&) {
  std::vector<Role*> strangers = AllRoles(player.GetServer());
  std::erase_if(strangers, [&](Role* role) { return !IsStranger(player, Player(player.GetServer(), *role)); });
  Dice dice(player.Now());  // asked for at every login, so it leaves the player's own luck alone
  CSFriendRecommendRes answer;
  // Each one drawn is taken out, so nobody is recommended twice, and the loop also ends when no
  // strangers are left.
  while (!strangers.empty() && answer.RecommendFriendList.size() < Limits().RecommendPlayerCnt) {
    const auto drawn = strangers.begin() + dice.Below(std::ssize(strangers));
    answer.RecommendFriendList.push_back(ContactOf(player, Player(player.GetServer(), **drawn)));
    strangers.erase(drawn);
  }
  return answer;
}

CSFriendSearchRes Search(Player& player, const CSFriendSearchReq& request) {
  // A phone's keyboard begins with a capital, and ends the word with a blank.
  const std::string name = ToLower(Trim(request.Name));
  CSFriendSearchRes answer;
  for (Role* role : AllRoles(player.GetServer())) {
    // Any part of a name will do, in capitals or not. A blank request finds nobody and ends in the
    // refusal below instead of listing everyone.
    const bool isMeant = !name.empty() && Contains(ToLower(role->Base().RoleName), name);
    // Friends and blacklisted roles are found as well; only the player himself is left out.
    if (!isMeant || role == &player.GetRole() || answer.SearchList.size() == kMostFound) continue;
    answer.SearchList.push_back(ContactOf(player, Player(player.GetServer(), *role)));
  }
  Require(!answer.SearchList.empty(), "江湖中没有这号人物");
  return answer;
}

CSRefreshOnlineListRes ListOnline(Player& player, const CSRefreshOnlineListReq&) {
  CSRefreshOnlineListRes answer;
  for (Role* role : AllRoles(player.GetServer())) {
    const Player other(player.GetServer(), *role);
    // The first kMostFound in the order of AllRoles, not a random choice as in Recommend.
    if (!IsOnline(other) || !IsStranger(player, other) || answer.OnlineList.size() == kMostFound) continue;
    answer.OnlineList.push_back(ContactOf(player, other));
  }
  return answer;
}

void SyncLists(Server& server) {
  // The lists go out after the answer to the request that changed them.
  const auto order = Pushed::AfterAnswer;
  const auto friends = [](const Player& player) {
    CSFriendDataRes list = {.IsAll = 1,
                            .SendTotalCnt = static_cast<uint16_t>(player.Count(Period::Day, "gifts sent")),
                            .GetTiLiVal = static_cast<uint16_t>(player.Count(Period::Day, "gifts collected"))};
    AddContacts(list.FriendData, player, player.Kept<FriendBook>().friends);
    return list;
  };
  const auto gifts = [](const Player& player) {
    CSFriendTiLiListRes list = {.IsAll = 1};
    for (const auto& [giver, count] : player.Kept<FriendBook>().gifts) {
      // The map is ordered by id, so the givers with the lowest ids are shown. The others move up
      // when these are collected, and a one-click request takes from givers that are not shown
      // too.
      if (list.FriendList.size() == kMostShownGivers) break;
      const CSOneFriendData contact = ContactOf(player, player.Other(giver));
      list.FriendList.push_back({contact.RoleBaseData, contact.IsOnline, count});
    }
    return list;
  };
  const auto applicants = [](const Player& player) {
    CSFriendApplyListRes list = {.IsAll = 1};
    AddContacts(list.ApplyList, player, player.Kept<FriendBook>().applicants);
    return list;
  };
  const auto blacklist = [](const Player& player) {
    CSQueryBlackListDataRes list;
    AddContacts(list.BlackList, player, player.Kept<FriendBook>().blacklist);
    return list;
  };
  Sync<CSFriendDataRes>(server, friends, order);
  Sync<CSFriendTiLiListRes>(server, gifts, order);
  Sync<CSFriendApplyListRes>(server, applicants, order);
  Sync<CSQueryBlackListDataRes>(server, blacklist, order);
  // The client can also ask for a list; it gets what the matching Sync above builds.
  ServeSynced<CSFriendDataReq>(server);
  ServeSynced<CSFriendTiLiListReq>(server);
  ServeSynced<CSFriendApplyListReq>(server);
  ServeSynced<CSQueryBlackListDataReq>(server);
}

}  // namespace

// One direction only. For a pair, callers ask once for each side.
bool HasBlacklisted(const Player& player, uint64_t roleId) { return Has(player.Kept<FriendBook>().blacklist, roleId); }

CSOneFriendData ContactOf(const Player& player, const Player& other) {
  return {.RoleBaseData = ShowDataOf(other),
          .IsOnline = IsOnline(other),
          .IsBattle = IsBusy(other),
          .SendCnt = static_cast<uint16_t>(player.Count(Period::Day, GiftsTo(other.Id())))};
}

void RegisterFriendService(Server& server) {
  OnNewRole(server, [](Player& player) {
    // The computer's roles pass through here too when they are made, and must not get waiting
    // friends.
    if (!player.GetRole().isComputer) AddWaiting(player, kWaitingFriends->newRole);
  });
  OnVeteran(server, [](Player& player) { AddWaiting(player, kWaitingFriends->veteran); });
  BeforeLogin(server, ForgetGoneRoles);
  OnTick(server, LetComputerRolesAnswer);
  SyncLists(server);

  Serve<CSFriendRecommendReq>(server, Recommend);
  Serve<CSFriendSearchReq>(server, Search);
  Serve<CSFriendApplyReq>(server, Apply);
  Serve<CSFriendApplyProcReq>(server, AnswerApplications);
  Serve<CSFriendDelReq>(server, DeleteFriend);
  Serve<CSFriendSendTiLiReq>(server, SendGifts);
  Serve<CSFriendGetTiLiReq>(server, CollectGifts);
  Serve<CSAddBlackListReq>(server, AddToBlacklist);
  Serve<CSDelBlackListReq>(server, [](Player& player, const auto& request) {
    // The number of erased entries doubles as the test whether he was on the list.
    Require(std::erase(player.Kept<FriendBook>().blacklist, request.RoleID) > 0, "此人不在黑名单中");
  });

  Serve<CSRefreshOnlineListReq>(server, ListOnline);
  Serve<CSFriendInviteDataReq>(server, [](Player& player, const auto&) {
    CSFriendInviteDataRes answer;
    AddContacts(answer.InviteData, player, player.Kept<FriendBook>().friends);
    return answer;
  });
  Sync<CSSetNotAcceptInviteRes>(server);
  Serve<CSSetNotAcceptInviteReq>(server, [](Player& player, const auto& request) {
    // The two flags have opposite senses: a request with IsSetAccept 0 sets IsNotAccept.
    player.Synced<CSSetNotAcceptInviteRes>().IsNotAccept = request.IsSetAccept == 0;
    return player.Synced<CSSetNotAcceptInviteRes>();
  });
}

}  // namespace StandIn
