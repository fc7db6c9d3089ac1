/*
 * Presents a bought box: InitUI stores the box and its purchase count, then either plays the
 * opening or shows item and buttons at once. The buy-again button sends the next purchase from
 * those stored values, and its price is redrawn when the role's equipment changes.
 */
#include "GameLogic/shop/boxes/ShopOpenBoxUI.h"

#include "Engine/Ui/TapGuard.h"
#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/common/rewards/BootyHelper.h"
#include "GameLogic/common/rewards/RewardItem.h"
#include "GameLogic/events/IActorLogicEvent.h"
#include "GameLogic/scene/audio/SysEffectSoundID.h"
#include "GameLogic/shop/boxes/BoxPurchase.h"

namespace TzGame {
namespace {

constexpr float kSecondsUntilItem = 2;
constexpr float kSecondsUntilButtons = 3;

}  // namespace

void ShopOpenBoxUI::InitUI(const net::CSBootyAwardList& awards, const ResDef::BuyBoxConfig& box, int alreadyBuyNum) {
  // The first award is read below, so an empty list closes the window.
  if (awards.AwardItem.empty()) return Close();
  // Copied, since the buttons need it after this call has returned.
  m_box = box;
  m_alreadyBuyNum = alreadyBuyNum;
  m_btnClose.click([this] { Close(); });
  m_btnBuyAgain.click([this] { BoxPurchase{m_box, m_alreadyBuyNum}.Send(); });
  m_toggleSkipAnim.on(SkipsOpening(box));
  m_toggleSkipAnim.changed([this](bool isOn) { SkipsOpening(m_box) = isOn; });
  RefreshItemInfo(awards.AwardItem[0]);
  live([this] { RefreshBtn(); }, IActorLogicEvent::OnMainPlayerEquipChange);

  PlaySound(*this, SysEffectSoundID::SysSoundOpenShopBoxLoop);
  // Without the animation the same two steps run directly, in the same order.
  if (!SkipsOpening(box)) return PlayOpening();
  ShowItem();
  ShowButtons();
}

void ShopOpenBoxUI::PlayOpening() {
  using enum CommonEffectID;
  const bool isFirstGrade = IsFirstGrade(m_box);
  PlayEffect(*this, m_tfOpening, EffectOpenBoxUIBaoXiangGuangXiao, /*sortOrder=*/0);
  PlayEffect(*this, m_tfOpening, isFirstGrade ? EffectOpenBoxUIYiJiBaoXiang : EffectOpenBoxUIErJiBaoXiang,
             /*sortOrder=*/0);
  PlaySound(*this, isFirstGrade ? SysEffectSoundID::SysSoundOpenShopBox : SysEffectSoundID::SysSoundOpenShopBox2);
  // Both delays count from the same moment, so the buttons follow the item by one second.
  Scope().After(kSecondsUntilItem, [this] { ShowItem(); });
  Scope().After(kSecondsUntilButtons, [this] { ShowButtons(); });
}

void ShopOpenBoxUI::ShowItem() {
  m_tfOpening.show(false);
  m_goItemInfo.show(true);
  PlayEffect(*this, m_tfHuodewupin, CommonEffectID::EffectOpenBoxUIHuoDeWuPin, /*sortOrder=*/0);
}

void ShopOpenBoxUI::ShowButtons() {
  m_btnClose.show(true);
  m_goBuyAgain.show(true);
  TapGuard::LetBeSeen();
}

// The window presents a single item; InitUI passes the first award.
void ShopOpenBoxUI::RefreshItemInfo(const net::CSBootyAwardItem& award) {
  const BootyBaseShowData item = BootyHelper::GetBaseShowData(award);
  m_itemReward->InitItem(item);
  m_textName.text(UICommonCfg::GetColorDesc(item.ItemName, item.Quality));
  m_textQuality.text(UICommonCfg::GetColorDesc(UICommonCfg::GetEquipQualityName(item.Quality), item.Quality));
  m_textDesc.text(item.Des);
}

void ShopOpenBoxUI::RefreshBtn() {
  const BoxPurchase next{m_box, m_alreadyBuyNum};
  next.Show(m_imgCost, m_textCost);
  // The first step's price appears beside the current one only when the two can differ. After 2
  // paid boxes the button shows step 3 and the original shows step 1; with a key or a count of 0
  // the original is hidden.
  m_rectOriginal.show(!next.UsesKey() && m_alreadyBuyNum != 0);
  BoxPurchase{m_box}.Show(m_imgOriginal, m_textOriginal);
}

}  // namespace TzGame
