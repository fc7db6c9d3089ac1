/*
 * Lets the player try on entries and act on the chosen one. The state is one optional selection
 * for each kind in m_selected: SelectHeadItem events write it, and InitDefaultInfo sets it back to
 * what HeadDataMgr holds as in use. Either way Fill then redraws the preview, terms, attributes
 * and buttons for the open tab. The buttons only send requests through HeadNetMgr; the window
 * itself changes when UpdateHeadInfo arrives.
 */
#include "GameLogic/mainui/head/HeadSettingUI.h"

#include <algorithm>

#include "GameLogic/app/TimeUtil.h"
#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/common/attributes/AttrHelper.h"
#include "GameLogic/common/heads/PlayerHeadItem.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/events/IActorLogicEvent.h"
#include "GameLogic/events/IHeadSettingUI.h"
#include "GameLogic/mainui/head/HeadConfigMgr.h"
#include "GameLogic/mainui/head/HeadDataMgr.h"
#include "GameLogic/mainui/head/HeadNetMgr.h"
#include "GameLogic/mainui/head/HeadSettingPage.h"
#include "GameLogic/role/ActorHelper.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/MainUiTexts.h"

namespace TzGame {

void HeadSettingUI::OnCreate() {
  HeadNetMgr::Instance().SendHeadInfoReq();
  ShowCurrencies();
  // The role's own look is the ground of the preview, since ShowHeadEntry later replaces only
  // single parts of it.
  m_itemPreview->SetSelfValue();
  m_itemPreview->SetLvActive(false);
  m_itemPreview->SetIconBtnCanClick(false);
  m_itemChatPreview->SetIconActive(false);
  m_itemChatPreview->SetLvActive(false);
  m_itemChatPreview->SetIconBtnCanClick(false);
  // The tabs have to exist before the handlers below are set up, because RefreshRed dereferences
  // m_switchPageMgr without a check.
  CreateTabs();

  AddUIEvent(IHeadSettingUI::SelectHeadItem, [this](const PlayerHeadItemParam& entry) { SelectHeadItem(entry); });
  live([this] { InitDefaultInfo(); }, IHeadSettingUI::UpdateHeadInfo);
  live([this] { RefreshRed(); }, IHeadSettingUI::UpdateHeadInfo, IActorLogicEvent::OnMainPlayerEquipChange);
}

void HeadSettingUI::CreateTabs() {
  SwitchPageMgr& tabs = m_switchPageMgr.emplace(m_tfTabs, m_rectPanelNode, *this);
  // All three tabs use the same page class. The HeadUIType serves as the page id and comes back as
  // newChildId in HeadSettingPage::OnPageShowed and as `chosen` in the switch action.
  tabs.BindChildPage<HeadSettingPage>(HeadUIType::Head_IconPage, TextDefine::ID_LABEL_HEAD_ICON);
  tabs.BindChildPage<HeadSettingPage>(HeadUIType::head_BorderPage, TextDefine::ID_LABEL_HEAD_FRAME);
  tabs.BindChildPage<HeadSettingPage>(HeadUIType::Chat_IconPage, TextDefine::ID_LABEL_HEAD_CHAT_FRAME);
  tabs.CreatTab<SheetTab>(m_curPageType, nullptr, CaptionWidth::AsAuthored);
  tabs.AddSwitchAction([this](PageId, PageId chosen) {
    const auto type = static_cast<HeadUIType>(chosen.value);
    // Moving to another tab drops what was tried on, for all kinds; choosing the open tab again
    // keeps it.
    if (std::exchange(m_curPageType, type) != type) InitDefaultInfo();
  });
}

void HeadSettingUI::RefreshRed() {
  for (const HeadUIType type : kHeadUITypes) {
    m_switchPageMgr->SetTabRedNode(type, HeadDataMgr::Instance().HaveCanActive(type));
  }
}

void HeadSettingUI::InitDefaultInfo() {
  for (const HeadUIType type : kHeadUITypes) {
    const PlayerHeadItemParam* inUse = HeadDataMgr::Instance().GetCurUseHeadParamByType(type);
    // The selection is a copy, so it does not point into the manager's data.
    SelectedOf(type) = inUse ? std::optional(*inUse) : std::nullopt;
  }
  const bool hasAll = std::ranges::all_of(m_selected, [](const auto& entry) { return entry.has_value(); });
  // If a single kind has nothing in use, the open tab loses its selection even when its own kind
  // has one. With a head and a head frame in use but no chat frame, for instance, the head tab
  // shows neither info panel nor buttons until an entry is selected.
  if (!hasAll) SelectedOf(m_curPageType).reset();
  Fill();
}

void HeadSettingUI::SelectHeadItem(const PlayerHeadItemParam& entry) {
  // Stored under the entry's own kind and not under the open tab, so an entry of another kind
  // cannot replace what the panel describes.
  SelectedOf(entry.m_headImgSelectPageType) = entry;
  Fill();
}

void HeadSettingUI::Fill() {
  const std::optional<PlayerHeadItemParam>& entry = SelectedOf(m_curPageType);
  m_rectInfoPanel.show(entry.has_value());
  m_goButtons.show(entry.has_value());
  // Without a selection the panel and buttons are hidden, and the preview keeps what was last
  // drawn.
  if (!entry) return;
  FillPreview();
  FillTerms(*entry);
  RefreshAttr(*entry);
  InitButton(*entry);
}

void HeadSettingUI::FillPreview() {
  const bool isChat = m_curPageType == HeadUIType::Chat_IconPage;
  m_itemPreview.show(!isChat);
  m_goChatPreview.show(isChat);
  // Heads and head frames share one portrait, so each is shown together with the current selection
  // of the other. The chat frame goes to a portrait of its own.
  for (const HeadUIType type : kHeadUITypes) {
    const auto& preview = type == HeadUIType::Chat_IconPage ? m_itemChatPreview : m_itemPreview;
    if (SelectedOf(type)) ShowHeadEntry(preview.as<PlayerHeadItem>(), *SelectedOf(type));
  }
}

void HeadSettingUI::FillTerms(const PlayerHeadItemParam& entry) {
  using enum ResDef::HeadActiveType;
  m_textHeadName.text(entry.IsCustom() ? Tr(TextDefine::ID_LABEL_HEAD_CUSTOM_DIY) : entry.Name);
  m_goTerms.show(!entry.IsCustom());
  // Whole hours only, the rest is dropped: 5400 seconds give 1. A ValidTime below 1 takes the
  // other text and never uses this number.
  const int hours = entry.ValidTime / static_cast<int>(TimeUtil::kSecondsPerHour);
  m_textTimeLimit.text(entry.ValidTime < 1 ? Tr(TextDefine::ID_LABEL_HEAD_USE_FOREVER)
                                           : Tr(TextDefine::ID_LABEL_HEAD_USE_DAY, hours));

  // A locked entry that has to be earned or bought tells how to get it; one that is already
  // active, or comes by default, shows its plain description. For a sale the price takes the place
  // of the text.
  const bool isOffered = entry.IsLocked() && entry.ActiveType != HEAD_ACTIVE_TYPE_DEFAULT;
  const bool isForSale = isOffered && entry.ActiveType == HEAD_ACTIVE_TYPE_MONEY;
  m_goCost.show(isForSale);
  if (isForSale) {
    m_imgCostTYpe.sprite(UICommonCfg::GetCurrencyIconName(entry.cost.currency));
    m_textCostValue.number(entry.cost.amount);
  }
  m_textOtherDesc.show(!isForSale);
  m_textOtherDesc.text(isOffered ? entry.ActiveDesc : entry.Desc);
}

void HeadSettingUI::RefreshAttr(const PlayerHeadItemParam& entry) {
  // Only system heads bring attributes here. For photos and both sorts of frames the rows stay
  // empty, which hides the whole block below.
  const bool isSystemHead = m_curPageType == HeadUIType::Head_IconPage && !entry.IsCustom();
  std::vector<EquipProTipItemParam> rows;
  if (const ResDef::HeadConfig* head = isSystemHead ? HeadConfigMgr::Instance().GetHeadCfg(entry.m_id) : nullptr) {
    for (const ResDef::ResAttrImpactData& bonus : head->ImpactData) {
      // A DataType of 0 marks a slot without a bonus.
      if (bonus.DataType == 0) continue;
      const std::string name = AttrHelper::NameOf(bonus.DataType);
      // A nameless attribute gets no lone colon.
      rows.push_back({.m_proName = name.empty() ? name : name + ":",
                      .m_val = bonus.Value,
                      .m_isPercent = AttrHelper::IsRate(bonus.DataType),
                      .m_icon = AttrHelper::IconOf(bonus.DataType)});
    }
  }
  m_tfAttrParent.show(!rows.empty());
  m_attributes.fill(*this, m_tfAttrParent, rows, &EquipProTipItem::Init, m_itemCurProperty.object());
}

void HeadSettingUI::InitButton(const PlayerHeadItemParam& entry) {
  const bool isInUse = HeadDataMgr::Instance().IsCurUseHeadIcon(entry);
  // A photo has to be approved before it can be used, anything else must not have run out.
  const bool isGood = entry.IsCustom() ? entry.IsPhotoThatIs(PhotoReview::Approved) : !entry.OutTime();
  m_btnDelete.show(entry.IsCustom());
  // The handlers capture copies, because `entry` refers to the stored selection, which later
  // events overwrite or reset.
  m_btnDelete.click([gid = entry.m_id] { HeadNetMgr::Instance().SendDeletePhotoReq(gid); });
  m_btnUnLock.show(entry.IsLocked());
  m_btnUnLock.click([this, entry] { Unlock(entry); });
  // At most one of unlock, change and the in-use sign is visible: unlock needs a locked entry, the
  // other two an active one or a photo, and isInUse parts those. A pending photo that is not in
  // use shows only the delete button.
  m_btnChange.show(isGood && !isInUse && !entry.IsLocked());
  m_btnChange.click([entry] { HeadNetMgr::Instance().SendUseReq(entry); });
  m_goInUse.show(isInUse && !entry.IsLocked());
}

void HeadSettingUI::Unlock(const PlayerHeadItemParam& entry) {
  using enum ResDef::HeadActiveType;
  const Cost& cost = entry.cost;
  // Holds its own copy of the entry, as the player may answer the confirmation long after this
  // method has returned.
  const auto send = [entry] { HeadNetMgr::Instance().SendUnlockReq(entry); };
  // Items are spent without a further question; when they are lacking, the player reads how to get
  // them. An entry of a type other than item or money does nothing here.
  if (entry.ActiveType == HEAD_ACTIVE_TYPE_ITEM) return cost.HasItem() ? send() : Tip(entry.ActiveDesc);
  if (entry.ActiveType != HEAD_ACTIVE_TYPE_MONEY) return;

  const ShowTip offerToBuy = m_curPageType == HeadUIType::head_BorderPage ? ShowTip::Yes : ShowTip::No;
  // The balance is checked before the question, so nobody confirms a purchase that this check
  // already refuses.
  if (!ActorHelper::CheckCurrencyEnough(cost.currency, cost.amount, offerToBuy)) return;
  const std::string currency = UICommonCfg::GetCurrencyName(cost.currency);
  AskToConfirm(*this, Tr(TextDefine::ID_LABEL_COMM_TIP),
               Tr(TextDefine::ID_LABEL_HEAD_COST, cost.amount, currency, entry.Name), send);
}

}  // namespace TzGame
