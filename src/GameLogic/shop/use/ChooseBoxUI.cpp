/*
 * Shows the rewards a box offers, lets the player tick one, and asks the server to open a number
 * of boxes for it. Init finds the stack and the rewards, and Fill draws a row for each. A tap on a
 * row stores its reward in m_chosen and draws the rows again, so the old tick goes without being
 * cleared by hand. OK combines m_chosen with the count, sends the request and closes.
 */
#include "GameLogic/shop/use/ChooseBoxUI.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/common/items/EquipItem.h"
#include "GameLogic/common/rewards/BootyHelper.h"
#include "GameLogic/pet/fashion/PlayerFashionData.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/role/PlayerEquipData.h"
#include "GameLogic/shop/goods/ShopNetMsgMgr.h"
#include "GameLogic/shop/use/CountChooser.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/ResDef/GoodsConfig.h"
#include "GameProto/Table.h"
#include "GameProto/texts/ShopTexts.h"

namespace TzGame {
namespace {

bool UnlocksOwnedFashion(int32_t itemId) {
  const auto* goods = Table<ResDef::GoodsConfig>().Find(itemId);
  // An ActiveFashionID of 0 marks goods that unlock no fashion, so there is nothing to look up.
  if (goods == nullptr || goods->ActiveFashionID == 0) return false;
  const FashionInfo* fashion = CurrentRole()->FashionData().GetFashionInfoByFashionId(goods->ActiveFashionID);
  return fashion != nullptr && fashion->IsActive();
}

}  // namespace

void ChooseBoxItem::Init(const ResDef::BootyConfig& booty, bool isChosen) {
  const BootyBaseShowData reward = BootyHelper::GetBaseShowData(booty);
  m_itemEquip->RefreshData(reward, reward.Num);
  // The handler keeps the address of the table row, not a copy, so `booty` has to outlive this
  // cell.
  m_itemEquip.click([row = &booty] { EquipItem::ClickItemFunc(row, nullptr, {.activeCloseBtn = true}); });
  m_textName.text(reward.ItemName);
  m_textNum.text(Format("X{0}", reward.Num));
  m_textTip.show(UnlocksOwnedFashion(reward.ItemId));
  m_imgBg.sprite(isChosen ? "card_on" : "card");
  m_imgGou.sprite(isChosen ? "check_on" : "check_off");
}

void ChooseBoxUI::Init(uint32_t itemGid, int bootyId) {
  constexpr float kTallestChoice = 640;
  const GoodsInfoPtr boxes = CurrentRole() ? CurrentRole()->EquipData().GetBagItemByGID(itemGid) : nullptr;
  if (boxes == nullptr) return Close();
  m_bootyConfigs = Table<ResDef::BootyConfig>().Where(&ResDef::BootyConfig::BootyID, bootyId);
  // With 30 boxes in the stack, a typed 99 and an unreadable text both become 30.
  m_itemCount->Init({.most = boxes->ItemNum(), .canBeTyped = true, .garbledMeansMost = true});
  m_btnOK.click([this, itemGid, itemId = boxes->ItemID()] { OnClickOKBtn(itemGid, itemId); });
  m_btnClose.click([this] { Close(); });
  Fill();
  FitToContent(m_scrollViewChoose, kTallestChoice);
}

void ChooseBoxUI::Fill() {
  m_boxItems.fill(*this, m_rectContent, m_bootyConfigs, [this](ChooseBoxItem& row, const ResDef::BootyConfig* booty) {
    // Addresses are compared, so two rewards with equal contents still have ticks of their own.
    row.Init(*booty, booty == m_chosen);
    row.click([this, booty] {
      m_chosen = booty;
      Fill();
    });
  });
}

void ChooseBoxUI::OnClickOKBtn(uint32_t itemGid, uint32_t itemId) {
  // Without a tick nothing is sent, and the window stays open for another try.
  if (m_chosen == nullptr) return Tip(TextDefine::ID_LABEL_CHOOSE_BOX_CHOOSE_USE_BOX);
  const int32_t choice[] = {static_cast<int32_t>(m_chosen->ItemID)};
  ShopNetMsgMgr::Instance().ItemUseReq(itemGid, m_itemCount->Count(), itemId, choice);
  Close();
}

}  // namespace TzGame
