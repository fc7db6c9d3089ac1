/*
 * Fills the list of one settings tab and draws its cells. InitList takes the entries from
 * HeadDataMgr, orders them through ListedHeadEntries, hands one to each cell and then announces
 * the entry in use with IHeadSettingUI::SelectHeadItem. A clicked cell sends the same event and
 * the cells also listen to it, so the selection mark moves by event alone and the page keeps no
 * selected entry. ShowHeadEntry also serves the previews of the settings window.
 */
#include "GameLogic/mainui/head/HeadSettingPage.h"

#include <algorithm>

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/heads/PlayerHeadItem.h"
#include "GameLogic/events/IActorLogicEvent.h"
#include "GameLogic/events/IHeadSettingUI.h"
#include "GameLogic/mainui/head/HeadConfigMgr.h"
#include "GameLogic/mainui/head/HeadDataMgr.h"
#include "GameLogic/mainui/head/PhotoUpload.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/MainUiTexts.h"

namespace TzGame {
namespace {

// The plain frame around other players' messages is nobody's to choose.
bool IsOthersChatFrame(const PlayerHeadItemParam& entry) {
  const ResDef::ChatFrameConfig* row = HeadConfigMgr::Instance().GetChatFrameCfg(static_cast<int>(entry.m_id));
  // An id without a table row counts as choosable, so its entry stays in the list.
  return row && row->ActiveType == 0 && row->SelfDefaultFrame == 0;
}

HeadDataMgr::Entries ListedHeadEntries(HeadUIType type) {
  const HeadDataMgr& heads = HeadDataMgr::Instance();
  HeadDataMgr::Entries entries = type == HeadUIType::Head_IconPage     ? heads.GetPlayerIconList()
                                 : type == HeadUIType::head_BorderPage ? heads.ListHeadFrame()
                                                                       : heads.ListChatFrame();
  // Only the chat frames are filtered and put in order of id; the other two kinds keep the
  // manager's order.
  if (type == HeadUIType::Chat_IconPage) {
    std::erase_if(entries, IsOthersChatFrame);
    std::ranges::sort(entries, {}, &PlayerHeadItemParam::m_id);
  }
  // The tuples compare from left to right and in descending order: an entry in use (1,1,0) comes
  // before one that is merely active (0,1,0), and that before a locked one (0,0,0). The sort has
  // to be stable, or the order of ids made above would be lost among equals.
  std::ranges::stable_sort(entries, std::greater(), [&heads](const PlayerHeadItemParam& entry) {
    return std::tuple(heads.IsCurUseHeadIcon(entry), entry.IsActive, entry.IsPhotoThatIs(PhotoReview::Approved));
  });
  return entries;
}

const char* InUseBadgeOf(HeadUIType type) {
  if (type == HeadUIType::Head_IconPage) return "zb_bk_tips_green";
  return type == HeadUIType::head_BorderPage ? "zb_bk_tips_red" : "tx_bk_blue";
}

}  // namespace

void ShowHeadEntry(PlayerHeadItem& portrait, const PlayerHeadItemParam& entry) {
  const HeadConfigMgr& tables = HeadConfigMgr::Instance();
  // Photos go first because they too carry the type Head_IconPage, while their m_id is a GID and
  // no key of the head table.
  if (entry.IsCustom()) return portrait.SetValue(entry.m_photoEntry->URL, 0);
  switch (entry.m_headImgSelectPageType) {
    case HeadUIType::Head_IconPage:
      // Without a table row the portrait keeps what it showed before, so a reused portrait has to
      // be cleared by the caller.
      if (const ResDef::HeadConfig* head = tables.GetHeadCfg(entry.m_id)) portrait.SetHeadImg(*head);
      break;
    case HeadUIType::head_BorderPage: portrait.SetFrame(static_cast<int>(entry.m_id)); break;
    case HeadUIType::Chat_IconPage:
      if (const auto* frame = tables.GetChatFrameCfg(static_cast<int>(entry.m_id))) portrait.SetChatFrame(*frame);
      portrait.SetName(entry.Name);
      break;
  }
}

void HeadSettingItem::OnCreate() {
  m_itemHead->SetIconBtnCanClick(false);
  // A copy, since a listener may fill this cell anew.
  click([this] { IHeadSettingUI::SelectHeadItem(PlayerHeadItemParam(m_entry)); });
  // Each cell hears each selection, so the former one drops its mark without anyone remembering
  // which it was.
  AddUIEvent(IHeadSettingUI::SelectHeadItem,
             [this](const PlayerHeadItemParam& selected) { m_goSelect.show(selected.m_id == m_entry.m_id); });
  AddUIEvent(IActorLogicEvent::OnMainPlayerEquipChange, [this] { RefreshRed(); });
}

void HeadSettingItem::SetValue(const PlayerHeadItemParam& entry, ScrollView* scrollView) {
  m_entry = entry;
  const HeadUIType type = entry.m_headImgSelectPageType;
  PlayerHeadItem& portrait = m_itemHead.as<PlayerHeadItem>();
  // The order matters: first what the cell's former entry left is removed, then the role's own
  // look is laid down, and only then does the entry replace its part of it.
  portrait.Clear();
  // The own head brings the own frame, and stands in while a photo loads.
  if (type == HeadUIType::Head_IconPage && CurrentRole()) portrait.SetValue(*CurrentRole(), HeadLevel::Hide);
  ShowHeadEntry(portrait, entry);
  portrait.SetIconActive(type == HeadUIType::Head_IconPage);
  portrait.SetScrollRect(scrollView);

  m_textCaption.text(entry.IsCustom() ? Tr(TextDefine::ID_LABEL_HEAD_CUSTOM_DIY) : entry.Name);
  // The mark stays off until the next SelectHeadItem, which InitList sends after the cells are
  // filled.
  m_goSelect.show(false);
  ShowState();
  RefreshRed();
}

void HeadSettingItem::ShowState() {
  // A photo that is pending or rejected. IsLocked is false for photos, so these get the mask but
  // no lock.
  const bool isHeldBack = m_entry.IsCustom() && !m_entry.IsPhotoThatIs(PhotoReview::Approved);
  m_imgMask.show(isHeldBack || m_entry.IsLocked());
  m_goLock.show(m_entry.IsLocked());
  m_imgTip.show(isHeldBack || HeadDataMgr::Instance().IsCurUseHeadIcon(m_entry));
  // Being held back outranks being in use: a rejected photo gets the red badge with the failure
  // text, a pending one the red badge with the checking text.
  m_imgTip.sprite(isHeldBack ? "zb_bk_tips_red" : InUseBadgeOf(m_entry.m_headImgSelectPageType));
  m_textTip.text(Tr(!isHeldBack                                    ? TextDefine::ID_LABEL_HEAD_UESING
                    : m_entry.IsPhotoThatIs(PhotoReview::Rejected) ? TextDefine::ID_LABEL_HEAD_CHECK_FAIL
                                                                   : TextDefine::ID_LABEL_HEAD_CHECKING));
}

void HeadSettingItem::RefreshRed() { m_goRed.show(m_entry.IsCanActive()); }

void HeadSettingPage::OnCreate() {
  m_btnUpload.click(PhotoUpload::SelectAlbum);
  live([this] { InitList(); }, IHeadSettingUI::UpdateHeadInfo);
}

void HeadSettingPage::OnPageShowed(int, int newChildId) {
  const auto type = static_cast<HeadUIType>(newChildId);
  // Showing the same tab again keeps the list and its scroll position. As the member starts as
  // Head_IconPage, a first showing of that tab ends here too.
  if (std::exchange(m_curPageType, type) == type) return;
  InitList();
  m_scrollList.toStart();
}

void HeadSettingPage::InitList() {
  m_items.fill(*this, m_tfContent, ListedHeadEntries(m_curPageType),
               [this](HeadSettingItem& cell, const PlayerHeadItemParam& entry) { cell.SetValue(entry, m_scrollList); });
  m_btnUpload.show(false);  // uploading is switched off in this version of the game
  // This has to follow the filling, which switches the marks off. With nothing in use no event
  // goes out and no cell is marked.
  if (const PlayerHeadItemParam* inUse = HeadDataMgr::Instance().GetCurUseHeadParamByType(m_curPageType)) {
    IHeadSettingUI::SelectHeadItem(*inUse);
  }
}

}  // namespace TzGame
