/*
 * Lists the souls of one owner, each with its item, gains and progress, and sends the requests
 * that feed one soul or all. SoulPage gets the owner from its subclass, and Fill hands each soul's
 * config to a SoulRow, which reads the progress from SoulSys. A tap changes no progress here: it
 * asks the server, and the page fills again when one of the events named in OnCreate arrives.
 */
#include "GameLogic/common/growth/SoulPage.h"

#include "GameLogic/common/attributes/AttrHelper.h"
#include "GameLogic/common/items/EquipItem.h"
#include "GameLogic/common/names/JoinedWords.h"
#include "GameLogic/common/rewards/RewardItem.h"
#include "GameLogic/companion/soul/SoulSys.h"
#include "GameLogic/events/IActorLogicEvent.h"
#include "GameLogic/events/IHorseLogic.h"
#include "GameLogic/events/ILingGenUI.h"
#include "GameLogic/events/ISoulLogic.h"
#include "GameLogic/events/IWingUI.h"
#include "GameLogic/net/Ask.h"
#include "GameLogic/role/ActorHelper.h"
#include "GameLogic/shop/goods/ShopDataMgr.h"
#include "GameLogic/ui/Tip.h"
#include "GameLogic/ui/bars/ProgressBarUI.h"
#include "GameProto/net/CSSoulUseAllReq.h"
#include "GameProto/net/CSSoulUseAllRes.h"
#include "GameProto/net/CSSoulUseItemReq.h"
#include "GameProto/net/CSSoulUseItemRes.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/PetTexts.h"

namespace TzGame {
namespace {

bool IsOfRoots(const ResDef::SoulBaseConfig& soul) {
  return soul.SoulType == static_cast<int>(ResDef::ResSoulType::SOUL_RES_LINGGEN);
}

void GiveToSoul(const ResDef::SoulBaseConfig& soul) {
  if (ActorHelper::CheckItemEnough(soul.ItemID, 1, ActorHelper::QuickBuy::Offer)) {
    Ask(net::CSSoulUseItemReq{.SoulID = soul.SoulID, .ItemCnt = 1});
  } else if (IsOfRoots(soul) || ShopDataMgr::Instance().ShopItemSoldOut(soul.ItemID)) {
    // Reached only when the check for one item has failed: the roots' item, or one the shop has
    // sold out, gets the usual action of a tapped item instead of the plain tip.
    EquipItem::SimpleClickFunc(soul.ItemID, {.activeCloseBtn = true}, 0, 1);
  } else {
    Tip(TextDefine::ID_TIPS_HORSE_NOT_ENOUGH_ITEM);
  }
}

}  // namespace

void SoulAttr::SetData(const ResDef::ResAttrImpactData& attribute, const std::string& prefix) {
  // DataType 0 marks an empty slot; it hides the row, and so does an attribute without display
  // info.
  const auto info = attribute.DataType != 0 ? AttrHelper::GetAttrDisplayInfo(attribute) : std::nullopt;
  Show(info.has_value());
  if (!info) return;
  m_textAttrName.text(TwoWords(prefix, info->attrName));
  m_textAttrVal.text("+" + info->strVal);
}

void SoulRow::UpdateUI(const ResDef::SoulBaseConfig& soul) {
  const SoulProgress progress = SoulSys::Instance().Souls().ProgressOf(soul);
  const uint32_t itemId = soul.ItemID;
  const uint32_t held = ActorHelper::GetItemNum(itemId);
  const auto item = BootyHelper::GetBaseShowData(itemId, held, ResDef::BootyItemType::BOOTY_ITEM_TYPE_GOODS);
  m_itemReward.as<RewardItem>().InitItem(item);
  m_itemReward.click([itemId, held] { EquipItem::SimpleClickFunc(itemId, {.activeCloseBtn = true}, 0, held); });
  m_textName.text(item.ItemName);
  const bool isOfWings = soul.SoulType == static_cast<int>(ResDef::ResSoulType::SOUL_RES_WING);
  m_textLevel.text(isOfWings ? Tr(TextDefine::ID_LABEL_WING_SOUL_LV_TIP, progress.level) : "");

  std::vector<ResDef::ResAttrImpactData> gains;
  for (ResDef::ResAttrImpactData gain : soul.SoulAttrList) {
    // The config's value is for one absorbed: 10 with 3 absorbed shows 30, and with none absorbed
    // the gain stays listed at 0. `gain` is a copy, so the config keeps its own value.
    gain.Value *= static_cast<float>(progress.absorbed);
    if (gain.DataType != 0) gains.push_back(gain);
  }
  const TextId awakeMark = isOfWings ? TextDefine::ID_TIPS_WING_ADD : TextDefine::ID_LABEL_HORSE_UI_ADD;
  const std::string prefix = soul.IsAwakeSoul > 0 ? Tr(awakeMark) : "";
  m_attrItems.fill(*this, m_tfAttrs, gains, [&prefix](SoulAttr& row, const auto& gain) { row.SetData(gain, prefix); });
  m_itemProgress->SetVale(static_cast<float>(progress.used), static_cast<float>(progress.cap));
  // A pool that is too shallow for a soul shows it as full.
  if (IsOfRoots(soul) && progress.cap == 0) m_itemProgress->SetShare(1);
  m_btnUse.grey(progress.IsFull() || SoulSys::Instance().Souls().wingLevel < progress.neededWingLevel);
  // Both handlers keep a reference and not a copy, so `soul` must outlive them: pass a row of the
  // config, never a temporary.
  click([&soul] { GiveToSoul(soul); });
  m_btnUse.click([&soul] { GiveToSoul(soul); });
}

void SoulPage::OnCreate() {
  m_btnUpAll.click([owner = Owner()] { Ask(net::CSSoulUseAllReq{.SoulType = static_cast<int>(owner)}); });
  // Nothing else calls Fill, so whatever changes the souls, their items or the wing level shows
  // only once one of these events is raised.
  live([this] { Fill(); }, ISoulLogic::OnSoulDataChange, IHorseLogic::OnHorseDataChange, IWingUI::OnWingDataChange,
       ILingGenUI::UpdateLingGenData, IActorLogicEvent::OnMainPlayerEquipChange);
}

void SoulPage::Fill() {
  m_rows.fill(*this, m_scrollSouls.content(), RoleSouls::Of(Owner()),
              [](SoulRow& row, const ResDef::SoulBaseConfig* soul) { row.UpdateUI(*soul); });
  const bool canRaise = SoulSys::Instance().CheckAnySoulCanUp(Owner());
  // Only the spirit root's page lights the red point; for the other owners the button merely loses
  // its grey.
  m_btnUpAll.m_goRed.show(canRaise && Owner() == ResDef::ResSoulType::SOUL_RES_LINGGEN);
  m_btnUpAll.grey(!canRaise);
}

}  // namespace TzGame
