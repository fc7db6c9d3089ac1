/*
 * Holds the role's contact lists as the server last told them and lets the UI know when they
 * change. OnInit binds the handlers and OnLoginData sends the first requests, whose answers then
 * arrive at those handlers. Each list handler writes m_state first and raises events afterwards,
 * because the pages and the red notes read their figures back from here. The friend window's lists
 * share TellOfChange for that; the recommended and online lists raise an event of their own.
 */
#include "GameLogic/social/friends/FriendMgr.h"

#include <algorithm>
#include <tuple>

#include "GameLogic/events/IFriendUI.h"
#include "GameLogic/events/IFuncOpenLogic.h"
#include "GameLogic/events/ITeamLogic.h"
#include "GameLogic/events/ITeamUI.h"
#include "GameLogic/net/Ask.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/social/friends/FriendCfgMgr.h"
#include "GameLogic/social/friends/FriendNetMsgMgr.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/ResDef/FuncType.h"
#include "GameProto/net/FriendMessages.h"
#include "GameProto/texts/SocialTexts.h"

namespace TzGame {
namespace {

using Contacts = FriendMgr::Contacts;

template <class Players>
Contacts ContactsOf(const Players& players) {
  Contacts contacts;
  for (const auto& player : players) contacts.emplace_back(player);
  return contacts;
}

bool Has(const Contacts& contacts, uint64_t roleId) {
  return std::ranges::count(contacts, roleId, &ContactsData::roleId) > 0;
}

void Remove(Contacts& contacts, uint64_t roleId) {
  std::erase_if(contacts, [roleId](const ContactsData& contact) { return contact.roleId == roleId; });
}

// An answer brings the whole list, or those of its players that have changed.
template <class Answer, class Players>
void Merge(Contacts& contacts, const Answer& answer, const Players& players) {
  // With IsAll at 1 the answer replaces the list, even by an empty one. Otherwise it only adds and
  // updates, and players it leaves out stay: A and B merged with a newer B and C give A, the newer
  // B, C.
  if (answer.IsAll == 1) contacts.clear();
  for (ContactsData& contact : ContactsOf(players)) {
    // Taking the old entry off first keeps one entry per roleId. If an answer names a player
    // twice, the last mention stands.
    Remove(contacts, contact.roleId);
    contacts.push_back(std::move(contact));
  }
}

// Caps the used part at the limit, since unsigned subtraction would wrap: a limit of 30 with 12
// used leaves 18, and with 35 used it leaves 0 instead of a huge number.
uint32_t LeftOf(uint32_t limit, uint32_t used) { return limit - std::min(limit, used); }

}  // namespace

bool FriendMgr::OnInit() {
  OnPush<net::CSFriendDataRes>(Bind<&FriendMgr::UpdateFriendData>(this));
  OnPush<net::CSFriendTiLiListRes>(Bind<&FriendMgr::UpdateFriendTiLiList>(this));
  OnPush<net::CSFriendApplyListRes>(Bind<&FriendMgr::UpdateFriendApplyList>(this));
  OnPush<net::CSQueryBlackListDataRes>(Bind<&FriendMgr::UpdateFriendBlackList>(this));
  OnPush<net::CSFriendRecommendRes>(Bind<&FriendMgr::UpdateFriendReCommend>(this));
  OnPush<net::CSFriendDelRes>(Bind<&FriendMgr::OnFriendDeleted>(this));
  OnPush<net::CSRefreshOnlineListRes>(Bind<&FriendMgr::UpdateOnlinePlayerList>(this));
  OnPush<net::CSSetNotAcceptInviteRes>([](const auto& answer) {
    if (answer.Result.Ret == 0) ITeamUI::UpdateNotAcceptInvite(answer.IsNotAccept != 0);
  });
  // The lists that follow tell what these announce.
  OnPush<net::CSFriendApplyNotify>({});
  OnPush<net::CSFriendTiLiNotify>({});
  OnPush<net::CSNotifyAgreeFriend>({});
  OnPush<net::CSNotifyRefuseFriend>({});
  return true;
}

// The online players are not asked for here, as their request needs a chapter; FriendOnlineListReq
// brings them later.
void FriendMgr::OnLoginData() {
  Tell(net::CSFriendDataReq{});
  FriendNetMsgMgr::Instance().FriendReCommendReq();
  Tell(net::CSFriendTiLiListReq{});
  Tell(net::CSFriendApplyListReq{});
  Tell(net::CSQueryBlackListDataReq{});
}

// Returns the live list, which later answers change or empty, so read it at once and don't keep
// the reference. MyFriend and any value without a case of its own give the friends.
const Contacts& FriendMgr::GetFriendData(FriendUITabType list) const {
  switch (list) {
    case FriendUITabType::GetTili: return m_state.stamina;
    case FriendUITabType::ApplyList: return m_state.applicants;
    case FriendUITabType::BlankFriend: return m_state.blacklist;
    case FriendUITabType::OnlinePlayer: return m_state.online;
    default: return m_state.friends;
  }
}

bool FriendMgr::IsFriend(uint64_t roleId) const { return Has(m_state.friends, roleId); }

bool FriendMgr::IsInBlackList(uint64_t roleId) const { return Has(m_state.blacklist, roleId); }

uint32_t FriendMgr::SendsLeftToday() const {
  return LeftOf(FriendCfgMgr::GetFriendConfig().DailyTiLiCntLimit, m_state.todaySendCount);
}

uint32_t FriendMgr::CollectsLeftToday() const {
  return LeftOf(FriendCfgMgr::GetFriendConfig().DailyTiLiMaxCnt, m_state.todayGetLitiVal);
}

// Counts friends, not gifts, by the limit for one player alone. The day's total plays no part, so
// this can be above 0 while SendsLeftToday is 0.
int FriendMgr::CanSendTiLiCnt() const {
  const uint32_t limit = FriendCfgMgr::GetFriendConfig().SendOnePlayerTiLiLimit;
  return static_cast<int>(
      std::ranges::count_if(m_state.friends, [limit](const ContactsData& contact) { return contact.sendCnt < limit; }));
}

// A waiting gift alone doesn't light the note: the configured value must be above 0 and today's
// limit must leave room.
bool FriendMgr::CheckGetTiLiRedNote() const {
  return FriendCfgMgr::GetFriendConfig().SendTiLiVal > 0 && CollectsLeftToday() > 0 && !m_state.stamina.empty();
}

void FriendMgr::UpdateFriendData(const net::CSFriendDataRes& answer) {
  Merge(m_state.friends, answer, answer.FriendData);
  // Merge appends changed players at the end, so the order is restored after each answer. The
  // tuples compare field by field, largest first: an online player with fightVal 100 precedes an
  // offline one with 900, and level decides only between equal fightVal.
  std::ranges::stable_sort(m_state.friends, std::greater(), [](const ContactsData& contact) {
    return std::tuple(contact.isOnline, contact.fightVal, contact.level);
  });
  m_state.todaySendCount = answer.SendTotalCnt;
  m_state.todayGetLitiVal = answer.GetTiLiVal;
  TellOfChange();
}

void FriendMgr::OnFriendDeleted(const net::CSFriendDelRes& answer) {
  if (!Accepted(answer.Result)) return;
  const auto found = std::ranges::find(m_state.friends, answer.DelFriendID, &ContactsData::roleId);
  if (found == m_state.friends.end()) return;
  // Copied before the erase, which leaves found invalid, because the tip still needs the name.
  const std::string name = found->roleName;
  m_state.friends.erase(found);
  TellOfChange();
  if (answer.IsPassive == 1) Tip(TextDefine::ID_LABEL_FRIEND_DELETE_SUCC, name);
}

void FriendMgr::UpdateFriendTiLiList(const net::CSFriendTiLiListRes& answer) {
  Merge(m_state.stamina, answer, answer.FriendList);
  std::ranges::stable_sort(m_state.stamina, {}, &ContactsData::sendCnt);
  TellOfChange();
}

void FriendMgr::DelFriendTiList(uint64_t roleId) {
  if (roleId == 0) return;
  Remove(m_state.stamina, roleId);
  TellOfChange();
}

void FriendMgr::UpdateFriendApplyList(const net::CSFriendApplyListRes& answer) {
  Merge(m_state.applicants, answer, answer.ApplyList);
  TellOfChange();
}

void FriendMgr::DelFriendApplyList(uint64_t roleId) {
  if (roleId == 0) return;
  Remove(m_state.applicants, roleId);
  TellOfChange();
}

void FriendMgr::UpdateFriendBlackList(const net::CSQueryBlackListDataRes& answer) {
  m_state.blacklist = ContactsOf(answer.BlackList);
  TellOfChange();
}

void FriendMgr::UpdateFriendReCommend(const net::CSFriendRecommendRes& answer) {
  if (!Accepted(answer.Result)) return;
  m_state.recommended = ContactsOf(answer.RecommendFriendList);
  // Keeps the role from being recommended to himself. Without a current role there is no id to
  // compare with, and the list stays as it came.
  if (CurrentRole()) Remove(m_state.recommended, CurrentRole()->roleid());
  IFriendUI::UpdateRecommonFriend();
}

void FriendMgr::UpdateOnlinePlayerList(const net::CSRefreshOnlineListRes& answer) {
  if (answer.Result.Ret != 0) return;
  m_state.online = ContactsOf(answer.OnlineList);
  ITeamLogic::OnOnlinePlayerChange();
}

// Call it after m_state is complete: the pages refill on the first event, and the red notes are
// worked out from the lists at that moment.
void FriendMgr::TellOfChange() {
  IFriendUI::UpdateFriendData();
  TellRedNotes();
  IFuncOpenLogic::UpdateEnterRedNote(ResDef::FuncType::FUNC_TYPE_FIREND);
}

void FriendMgr::TellRedNotes() const {
  IFriendUI::UpdateApplyRedNote(CheckApplyRedNote());
  IFriendUI::UpdateGetTiLiRedNote(CheckGetTiLiRedNote());
  IFriendUI::UpdateHomeRedNote(CheckAllRedNote());
}

}  // namespace TzGame
