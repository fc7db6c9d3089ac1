/*
 * Offers friends or online players as teammates for the selected chapter, with a button or a
 * reason on each row as TeamSys::CalcState decides. SwitchTab is the hub, and most events simply
 * run it again for the current tab. For friends it sends a request and the event with the answer
 * fills the list; online players are taken from FriendMgr at once. Both ways end in ShowPlayers.
 * Timers of one second keep the countdowns on rows and refresh button going.
 */
#include "GameLogic/social/team/InviteTeammateUI.h"

#include <algorithm>

#include "GameLogic/app/TimeUtil.h"
#include "GameLogic/app/Tr.h"
#include "GameLogic/common/EmptyState.h"
#include "GameLogic/common/heads/PlayerHeadItem.h"
#include "GameLogic/events/IFriendUI.h"
#include "GameLogic/events/ITeamLogic.h"
#include "GameLogic/level/select/SelectChapterDataMgr.h"
#include "GameLogic/social/friends/FriendMgr.h"
#include "GameLogic/social/friends/FriendNetMsgMgr.h"
#include "GameLogic/social/team/TeamNetMsgMgr.h"
#include "GameLogic/social/team/TeamSys.h"
#include "GameLogic/social/team/TeamTexts.h"
#include "GameProto/Params.h"
#include "GameProto/ResDef/FuncIdDef.h"
#include "GameProto/net/CSFriendInviteDataRes.h"
#include "GameProto/texts/SocialTexts.h"

namespace TzGame {
namespace {

using enum InviteTeammateUIState;

TeamSys& Team() { return TeamSys::Instance(); }

net::ChapterInfo SelectedChapterInfo() {
  const SelectChapterDataMgr& selection = SelectChapterDataMgr::Instance();
  return {selection.CurSelectChapterId(), static_cast<int>(selection.CurSelectDiffcult())};
}

// An empty result means that there is nothing to explain, and UpdateState then hides the label.
std::string ReasonAgainst(InviteTeammateUIState state) {
  switch (state) {
    case eLevelLimit:
      return Tr(TextDefine::ID_LABEL_TEAM_LV_LIMIT, IntParam(ResDef::FuncIdDef::FriendBattleLevelMaxDiff));
    case eSTMALimit: return Tr(TextDefine::ID_LABEL_TEAM_STMA_LIMIT);
    case eInBattle: return Tr(TextDefine::ID_TEAM_ALREADY_IN_BATTLE);
    default: return {};
  }
}

// Those who can be invited or have been, then those who fight, those who lack something, and those who are away.
int FriendOrder(const ContactsData& contact) {
  const InviteTeammateUIState state = Team().CalcState(contact);
  // The enum's own numbers serve as the order, so reordering InviteTeammateUIState reorders the
  // list. Both kinds of lack share one rank, and a waiting friend ranks as one who can be invited,
  // so that a row does not jump once its button is pressed.
  if (state == eLevelLimit) return static_cast<int>(eSTMALimit);
  return static_cast<int>(state == eWaiting ? eInvite : state);
}

}  // namespace

void InviteTeammateUIItem::OnCreate() {
  m_btnOperation.click([this] {
    // Worked out anew, since the row may be up to a second old. It also makes the greyed button of
    // a waiting player do nothing.
    if (Team().CalcState(m_contact) != eInvite) return;
    const SelectChapterDataMgr& selection = SelectChapterDataMgr::Instance();
    TeamNetMsgMgr::Instance().InviteFriendBattleReq(m_contact.roleId, selection.CurSelectChapterId(),
                                                    selection.CurSelectDiffcult(), static_cast<int>(m_contact.worldID));
  });
  Scope().Every(1, [this] { UpdateState(); });
}

void InviteTeammateUIItem::Fill(const ContactsData& contact) {
  // Stored before UpdateState, which reads it, as do the click and the timer later on.
  m_contact = contact;
  FillPlayer(contact);
  UpdateState();
}

void InviteTeammateUIItem::UpdateState() {
  const InviteTeammateUIState state = Team().CalcState(m_contact);
  m_btnOperation.show(state == eInvite || state == eWaiting);
  m_btnOperation.grey(state == eWaiting);
  // The cool time is a moment on the server's clock and not a length: 1030 at server second 1000
  // shows 30 seconds.
  m_textOperation.text(state == eWaiting ? TeamTexts::SecondsLeft(Team().GetInviteCoolTime(m_contact.roleId) -
                                                                  TimeUtil::GetServerSeconds())
                                         : Tr(TextDefine::ID_LABEL_TEAM_INVITE));
  const std::string reason = ReasonAgainst(state);
  m_textLimit.show(!reason.empty());
  m_textLimit.text(reason);
}

void InviteTeammateUI::OnCreate() {
  m_btnClose.click([this] { Close(); });
  m_itemFriendTab.click([this] { SwitchTab(Tab::Friend); });
  m_itemOnlineTab.click([this] { OpenOnlineTab(); });
  m_btnRefreshList.click([this] {
    if (!Team().CheckCanManualRefresh(ShowTip::Yes)) return;
    RefreshOnlineList();
    Team().HandleManualRefresh();
    // Shows the new wait at once, without a delay until the next tick.
    ShowRefreshTime();
  });
  m_itemPicture.m_textExtraAwardTips.text(TeamTexts::ExtraAwardTips());

  const auto again = [this] { SwitchTab(m_tab); };
  AddUIEvent(ITeamLogic::OnInviteInfoChange, again);
  AddUIEvent(ITeamLogic::OnInviteTimeChange, again);
  AddUIEvent(ITeamLogic::OnOnlinePlayerChange, again);
  AddUIEvent(ITeamLogic::UpdateFriendInviteData, [this](const net::CSFriendInviteDataRes& answer) {
    if (m_tab != Tab::Friend) return;  // it has come late
    std::vector<ContactsData> friends(answer.InviteData.begin(), answer.InviteData.end());
    // Descending in both parts: the higher FriendOrder first, and among equals the greater roleId.
    // The id settles ties, so rows keep their order when the same friends arrive again.
    std::ranges::sort(friends, std::greater(),
                      [](const ContactsData& contact) { return std::pair(FriendOrder(contact), contact.roleId); });
    ShowPlayers(friends);
  });
  Scope().Every(1, [this] { ShowRefreshTime(); });
  // Comes last, so that the handler for the friends' answer is in place before the request goes
  // out.
  SwitchTab(Tab::Friend);
}

// The friends come with the server's answer.
void InviteTeammateUI::SwitchTab(Tab tab) {
  // Stores the new tab before the calls below read it, and compares it with the old one.
  const bool isOther = std::exchange(m_tab, tab) != tab;
  m_itemFriendTab->SetState(tab == Tab::Friend);
  m_itemOnlineTab->SetState(tab == Tab::OnlinePlayer);
  m_btnRefreshList.show(tab == Tab::OnlinePlayer);
  ShowRefreshTime();
  if (tab == Tab::Friend) {
    // Online players must not stand under the friends' tab while the answer is on its way. When
    // the same tab is only refreshed, the old rows stay, so the list does not blink.
    if (isOther) {
      m_players.fill(*this, m_scrollPlayers, std::vector<ContactsData>(), &InviteTeammateUIItem::Fill);
      m_itemEmpty.show(false);
    }
    return FriendNetMsgMgr::Instance().FriendInviteDataReq(SelectedChapterInfo());
  }
  std::vector<ContactsData> players = FriendMgr::Instance().GetFriendData(FriendUITabType::OnlinePlayer);
  // The negated fight value puts the strongest first while ids still ascend: 500 with id 7, 900
  // with id 9 and 500 with id 3 come out as ids 9, 3, 7. Widening comes before the minus, so the
  // negation cannot overflow.
  std::ranges::sort(players, {},
                    [](const ContactsData& contact) { return std::pair(-int64_t{contact.fightVal}, contact.roleId); });
  ShowPlayers(players);
}

void InviteTeammateUI::ShowPlayers(const std::vector<ContactsData>& players) {
  m_players.fill(*this, m_scrollPlayers, players, &InviteTeammateUIItem::Fill);
  const bool areFriends = m_tab == Tab::Friend;
  // Only the friends' tab offers a way out of an empty list, to the window of friends.
  m_itemEmpty->ShowIf(
      players.empty(),
      areFriends ? Delegate<void()>([] { IFriendUI::ShowFriendUI(FriendUITabType::MyFriend); }) : nullptr);
  m_itemEmpty.m_textTitle.text(
      Tr(areFriends ? TextDefine::ID_LABEL_TEAM_NO_FRIEND : TextDefine::ID_LABEL_TEAM_NO_ONLINE_PLAYER));
}

void InviteTeammateUI::OpenOnlineTab() {
  // Shows the players already known first; a refresh follows only if both checks allow it. The
  // player has not asked for one, so a refusal gives no tip.
  SwitchTab(Tab::OnlinePlayer);
  if (!Team().CheckCanAutoRefresh() || !Team().CheckCanManualRefresh(ShowTip::No)) return;
  RefreshOnlineList();
  Team().HandleAutoRefresh();
}

// The answer comes as ITeamLogic::OnOnlinePlayerChange.
void InviteTeammateUI::RefreshOnlineList() { FriendNetMsgMgr::Instance().FriendOnlineListReq(SelectedChapterInfo()); }

void InviteTeammateUI::ShowRefreshTime() {
  const int secondsLeft = Team().GetManualRefreshCD() - TimeUtil::GetServerSeconds();
  // With the wait ending at second 1005, second 1000 shows 5 left, and from 1005 on the plain
  // refresh text is back.
  m_textRefreshList.text(secondsLeft < 1 ? Tr(TextDefine::ID_LABEL_TEAM_REFRESH) : TeamTexts::SecondsLeft(secondsLeft));
}

}  // namespace TzGame
