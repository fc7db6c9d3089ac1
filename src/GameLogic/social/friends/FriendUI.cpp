/*
 * Builds the pages of the friend window and keeps them in step with FriendMgr. FriendUI binds one
 * page to each tab and sets the tabs' red notes. The buttons only send requests; when the server's
 * answer has changed the lists, IFriendUI::UpdateFriendData makes the pages run Fill again. Fill
 * reads everything afresh from FriendMgr, so the pages hold no copy of the data, and the only
 * state of their own is whether friends are being deleted.
 */
#include "GameLogic/social/friends/FriendUI.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/events/IFriendUI.h"
#include "GameLogic/social/friends/AddFriendUI.h"
#include "GameLogic/social/friends/FriendCfgMgr.h"
#include "GameLogic/social/friends/FriendMgr.h"
#include "GameLogic/social/friends/FriendNetMsgMgr.h"
#include "GameLogic/ui/UISys.h"
#include "GameProto/texts/SocialTexts.h"

namespace TzGame {
namespace {

using enum FriendUITabType;

FriendMgr& Friends() { return FriendMgr::Instance(); }
FriendNetMsgMgr& FriendRequests() { return FriendNetMsgMgr::Instance(); }

// A grey button takes no taps: there is nothing to say but that the list is done.
void EnableIf(const ButtonHandle& button, bool isEnabled) {
  button.grey(!isEnabled);
  button.interactable(isEnabled);
}

}  // namespace

void MyFriendPage::OnCreate() {
  m_btnDelete.click([this] {
    // The same button enters and leaves the delete mode. Fill has to follow, since the mode
    // changes the rows and the button's caption but raises no event.
    m_isDeleting = !m_isDeleting;
    Fill();
  });
  m_btnAdd.click([] { UISys::Mgr().ShowWindow<AddFriendUI>(); });
  m_btnSend.click([] { FriendRequests().FriendSendAllTiliReq(); });
  live([this] { Fill(); }, IFriendUI::UpdateFriendData);
}

// Ends the delete mode when the shown page changes, so that the player doesn't come back to rows
// that still delete. Outside that mode nothing has changed, and the refill is spared.
void MyFriendPage::OnPageShowed(int oldChildId, int newChildId) {
  if (oldChildId == newChildId || !m_isDeleting) return;
  m_isDeleting = false;
  Fill();
}

void MyFriendPage::Fill() {
  const std::string friends = Tr(TextDefine::ID_LABEL_FRIEND_FRIEND_COUNT, Friends().GetFriendCnt(),
                                 FriendCfgMgr::GetFriendConfig().FriendCntLimit);
  ShowList(MyFriend, friends + " · " + Tr(TextDefine::ID_LABEL_FRIEND_TODAY_SENDCNT, Friends().SendsLeftToday()),
           m_isDeleting ? FriendItem::Mode::Delete : FriendItem::Mode::Show);
  m_textDelete.text(
      Tr(m_isDeleting ? TextDefine::ID_LABEL_FRIEND_BTN_CANNEL_DELETE : TextDefine::ID_LABEL_FRIEND_BTN_DELETE));
  // Depends on whether some friend may still have a gift from the role, not on the day's total
  // that the banner shows.
  EnableIf(m_btnSend, Friends().CanSendTiLiCnt() > 0);
}

void GetTiliPage::OnCreate() {
  m_btnGetAll.click([] { FriendRequests().FriendGetAllTiliReq(); });
  live([this] { Fill(); }, IFriendUI::UpdateFriendData);
}

void GetTiliPage::Fill() {
  ShowList(GetTili, Tr(TextDefine::ID_LABEL_FRIEND_TODAY_GET_CNT, Friends().CollectsLeftToday()));
  // Looks at the waiting gifts alone, so the button stays active when today's collecting limit is
  // used up.
  EnableIf(m_btnGetAll, !Friends().GetFriendData(GetTili).empty());
}

void ApplyListPage::OnCreate() {
  m_btnRefuseAll.click([] { FriendRequests().HandleFriendAddReq(net::ApplyProcEnum::APPLY_PROC_ALLREFUSE); });
  m_btnAcceptAll.click([] { FriendRequests().HandleFriendAddReq(net::ApplyProcEnum::APPLY_PROC_ALLPASS); });
  live([this] { Fill(); }, IFriendUI::UpdateFriendData);
}

void ApplyListPage::Fill() {
  const bool isAnyWaiting = !Friends().GetFriendData(ApplyList).empty();
  EnableIf(m_btnRefuseAll, isAnyWaiting);
  EnableIf(m_btnAcceptAll, isAnyWaiting);
  // The banner counts the friends, not the applicants, against the friend limit: it shows how many
  // more could be accepted.
  ShowList(ApplyList, Tr(TextDefine::ID_LABEL_FRIEND_FRIEND_COUNT, Friends().GetFriendCnt(),
                         FriendCfgMgr::GetFriendConfig().FriendCntLimit));
}

void BlankFriendPage::OnCreate() {
  live([this] { Fill(); }, IFriendUI::UpdateFriendData);
}

void BlankFriendPage::Fill() {
  ShowList(BlankFriend, Tr(TextDefine::ID_LABEL_FRIEND_BLACK_CNT, Friends().GetBlackFriendCnt(),
                           FriendCfgMgr::GetFriendConfig().BlackCntLimit));
}

void FriendUI::OnCreate() {
  Pages().BindChildPage<MyFriendPage>(MyFriend, TextDefine::ID_LABEL_FRIEND_MY_TAB, "fn_friends");
  Pages().BindChildPage<GetTiliPage>(GetTili, TextDefine::ID_LABEL_FRIEND_GETTILI_TAB, "it_gift");
  Pages().BindChildPage<ApplyListPage>(ApplyList, TextDefine::ID_LABEL_FRIEND_APPLYLIST_TAB, "fn_mail");
  Pages().BindChildPage<BlankFriendPage>(BlankFriend, TextDefine::ID_LABEL_FRIEND_BLACK_TAK, "fn_block");
  AddUIEvent(IFriendUI::UpdateApplyRedNote, [this](bool isRed) { Pages().SetTabRedNode(ApplyList, isRed); });
  AddUIEvent(IFriendUI::UpdateGetTiLiRedNote, [this](bool isRed) { Pages().SetTabRedNode(GetTili, isRed); });
}

// The red note events are otherwise raised only when a list changes, so a window opened later has
// to ask for the present state. The listeners from OnCreate must be in place by then.
void FriendUI::Init(FriendUITabType tab) {
  ShowTabs(tab);
  Friends().TellRedNotes();
  Pages().SetTabRedNode(GetTili, Friends().CheckGetTiLiRedNote());
  Pages().SetTabRedNode(ApplyList, Friends().CheckApplyRedNote());
}

}  // namespace TzGame
