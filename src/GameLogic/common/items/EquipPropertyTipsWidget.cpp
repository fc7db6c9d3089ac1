/*
 * Fills one panel of the tips and handles its buttons. Init copies the item, draws its head, stars
 * and text, and chooses the buttons by the item's kind. Clicks send requests or open other
 * windows, and the copy is not changed by them. When the role's equipment changes,
 * RefreshLockState looks the piece up again by its ItemGID and renews the copy, so later clicks
 * act on the current lock state.
 */
#include "GameLogic/common/items/EquipPropertyTipsWidget.h"

#include "GameLogic/common/items/EquipItem.h"
#include "GameLogic/common/items/UseGoods.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/common/stars/FashionStarNode.h"
#include "GameLogic/config/ItemConfigData.h"
#include "GameLogic/equip/gear/EquipNetMgr.h"
#include "GameLogic/events/IActorLogicEvent.h"
#include "GameLogic/events/IEquipUI.h"
#include "GameLogic/events/IWuXingLingUI.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/role/PlayerEquipData.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/texts/CommonTexts.h"

namespace TzGame {

void EquipPropertyTipsWidget::OnCreate() {
  m_btnWear.click([this] { OnClickWearBtn(); });
  m_btnLock.click([this] { OnClickLockBtn(); });
  m_btnResolve.click([this] { OnClickResolveBtn(); });
  m_btnUse.click([this] { UseGoods(m_goodsInfo); });
  m_btnWuXingLingCompose.click([this] { IWuXingLingUI::ShowWuXingLingComposeUI(m_goodsInfo.ItemID()); });
  m_btnForge.click([this] {
    IEquipUI::ShowForgeUI(m_goodsInfo.ItemGID());
    IEquipUI::CloseEquipProTipUI();
  });
  m_btnCompound.click([] {
    IEquipUI::ShowStoneCompoundUI();
    IEquipUI::CloseEquipProTipUI();
  });
  AddUIEvent(IActorLogicEvent::OnMainPlayerEquipChange, [this] {
    // The old state is kept because the refresh overwrites it. A piece that was held and is gone
    // closes the tips, while a reward's piece that was not held leaves them open.
    const bool wasHeld = m_isHeld;
    RefreshLockState();
    if (wasHeld && !m_isHeld) IEquipUI::CloseEquipProTipUI();
  });
}

void EquipPropertyTipsWidget::Init(const GoodsInfo& item, ItemTipsMode mode, const GoodsInfo* comparedWith) {
  // Item and mode are stored first, since RefreshLockState and ShowButtons work from these
  // members.
  m_goodsInfo = item;
  m_mode = mode;
  m_itemEquipTemp->Init(item);
  // Shows the lock as the given item has it. For a piece the role holds, RefreshLockState below
  // overwrites it with the current state.
  m_itemEquipTemp->SetLockState(item.EquipLockState());

  const bool hasStars = GoodsInfo::IsEquip(&item) && PlayerEquipData::EquipMaxUpStarNum(&item) > 0;
  m_goStar.show(hasStars);
  if (hasStars) UICommonCfg::SetEquipStar(item, m_itemStars.as<FashionStarNode>());
  RefreshLockState();
  ShowButtons();
  // The number of suit pieces is handed over for another player only; otherwise an empty optional
  // goes in its place.
  Draw(DescribeItem(item, comparedWith, mode.isOtherPlayer ? std::optional(mode.othersSuitPieces) : std::nullopt));
}

void EquipPropertyTipsWidget::SetIconNumActive(bool shown) { m_itemEquipTemp->SetTextNumState(shown); }

void EquipPropertyTipsWidget::ShowButtons() {
  using enum ResDef::GoodsTypeDefine;
  const GoodsInfo& item = m_goodsInfo;
  const bool isPiece = GoodsInfo::IsEquip(&item);
  const bool isWorn = isPiece && GoodsInfo::IsWearing(&item);
  const bool isStone = GoodsInfo::IsStone(item) || GoodsInfo::IsLongHunStone(item);
  const int type = item.GoodsCfg() ? item.GoodsCfg()->ItemType : 0;
  // Stones and WuXingLing goods are left out even if their type is consumable or fragment, so they
  // get no plain use button.
  const bool isUsable = (GOODS_TYPE_CONSUMABLE == type || GOODS_TYPE_FRAGMENT == type) && !isStone &&
                        !GoodsInfo::IsWuXingLingGoods(&item);

  // Wear and resolve are for unworn pieces and forge for worn ones, so a piece offers either the
  // first two or the last.
  const std::pair<ObjectHandle, bool> buttons[] = {{m_btnWear, isPiece && !isWorn},
                                                   {m_btnResolve, isPiece && !isWorn},
                                                   {m_btnForge, isWorn},
                                                   {m_btnCompound, isStone},
                                                   {m_btnUse, isUsable},
                                                   {m_btnWuXingLingCompose, GoodsInfo::IsWuXingLingStoneChip(&item)}};
  bool hasAny = false;
  for (const auto& [button, shown] : buttons) {
    button.show(shown);
    hasAny = hasAny || shown;
  }
  // The row disappears if the mode wants no buttons, and also if none applies, so no empty strip
  // remains.
  m_goBtn.show(m_mode.showBtn && hasAny);
  m_btnWear.text(Tr(isWorn ? TextDefine::ID_LABEL_UNLOAD : TextDefine::ID_LABEL_EQUIP));
}

// A reward's piece, which the role does not hold, has nothing to lock.
void EquipPropertyTipsWidget::RefreshLockState() {
  // Another player's piece and one with ItemGID 0 are not looked up, so they get no lock button.
  const bool mayBeOwn = GoodsInfo::IsEquip(&m_goodsInfo) && !m_mode.isOtherPlayer && m_goodsInfo.ItemGID() != 0;
  const GoodsInfoPtr held =
      mayBeOwn && CurrentRole() ? CurrentRole()->EquipData().GetItemDataByGID(m_goodsInfo.ItemGID()) : nullptr;
  m_isHeld = held != nullptr;
  m_btnLock.show(m_isHeld);
  if (held == nullptr) return;
  // Takes over the role's current data; the click handlers read the lock state from this copy.
  m_goodsInfo = *held;
  m_imgLock.sprite(UICommonCfg::GetLockImgName(held->EquipLockState()));
  m_itemEquipTemp->SetLockState(held->EquipLockState());
}

void EquipPropertyTipsWidget::OnClickWearBtn() const {
  if (GoodsInfo::IsWearing(&m_goodsInfo)) {
    // A worn weapon can be replaced but not taken off, so the request is not sent and a tip
    // explains it.
    const bool isWeapon = m_goodsInfo.EquipPos() == ResDef::EquipPosDefine::EquipWeapon;
    if (isWeapon) return Tip(TextDefine::ID_LABEL_EQUIP_CAN_NOT_UNWEAR_WEAPON);
    return EquipNetMgr::Instance().UnWearEquipReq(m_goodsInfo.ItemGID());
  }
  const uint32_t needed = m_goodsInfo.ConfigData()->WearMinLv();
  // Without a role the level counts as 1. At level 25 a piece that needs 30 gives the tip and
  // sends nothing.
  if ((CurrentRole() ? CurrentRole()->Level() : 1) < needed)
    return Tip(TextDefine::ID_LABEL_EQUIP_MIN_PLAYER_LV, needed);
  EquipNetMgr::Instance().WearEquipReq(m_goodsInfo.ItemGID());
}

// Sends the opposite of the current state and leaves the padlock as it is; RefreshLockState
// redraws it on the next equipment change.
void EquipPropertyTipsWidget::OnClickLockBtn() const {
  EquipNetMgr& requests = EquipNetMgr::Instance();
  const uint32_t itemGid = m_goodsInfo.ItemGID();
  m_goodsInfo.EquipLockState() ? requests.EquipUnLockReq(itemGid) : requests.EquipLockReq(itemGid);
}

void EquipPropertyTipsWidget::OnClickResolveBtn() const {
  // A locked piece stops here, before the decompose window opens, and the tips stay open so it can
  // be unlocked.
  if (m_goodsInfo.EquipLockState()) return Tip(TextDefine::ID_LABEL_EQUIP_CAN_NOT_DEC_LOCK_ITEM);
  IEquipUI::ShowEquipDecomposeTipUI(m_goodsInfo.ItemGID());
  IEquipUI::CloseEquipProTipUI();
}

}  // namespace TzGame
