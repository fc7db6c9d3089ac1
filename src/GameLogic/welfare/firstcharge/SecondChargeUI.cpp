/*
 * Shows the second charge's gift, with its title, texts and rewards taken from the server's
 * configuration. UpdatePage reads the configuration and the progress anew from WelfareDataMgr each
 * time, and is tied to both the gift's and the recharges' events.
 */
#include "GameLogic/welfare/firstcharge/SecondChargeUI.h"

#include "GameBase/BaseConfigInfo.h"
#include "GameLogic/app/Tr.h"
#include "GameLogic/events/IShopLogicEvent.h"
#include "GameLogic/events/IShopUI.h"
#include "GameLogic/events/IWelfareUI.h"
#include "GameLogic/mainui/home/ChannelRules.h"
#include "GameLogic/welfare/centre/WelfareDataMgr.h"
#include "GameProto/net/CSSecondChargeGiftAwardReq.h"
#include "GameProto/texts/WelfareTexts.h"
#include "QorProtoBase/Format.h"

namespace TzGame {
namespace {

const SecondChargeData& SecondGift() { return WelfareDataMgr::Instance().SecondCharge; }

// The server counts cents there.
std::string ChargedText(uint32_t amount) {
  // In that area 499 is shown as 4.99, elsewhere as 499. The division is for display only; the
  // data compares the raw amounts.
  const bool isInCents = BaseConfigInfo::LocalAreaType == LocalAreaType::US;
  return isInCents ? GeneralText(static_cast<float>(amount) / 100) : ToText(amount);
}

}  // namespace

void SecondChargeUI::OnCreate() {
  live([this] { UpdatePage(); }, IWelfareUI::RefreshSecondCharge, IShopLogicEvent::OnChargeDataChange);
}

void SecondChargeUI::UpdatePage() {
  const net::CSNotifySecondChargeActCfg& config = SecondGift().Config();
  m_textChargeTip.text(config.Title);
  m_textAwardTip.text(config.MinTitle);
  m_textAwardValue.text(config.ShowText);
  FillPicture();
  // Both amounts go through ChargedText, so that what is charged and what is required stand in the
  // same unit.
  m_textChargeValue.text(Tr(TextDefine::ID_LABEL_WELFARE_SECOND_CHARGE_VALUE_TIP,
                            ChargedText(SecondGift().SecondChargeCurRmb()), ChargedText(config.RequiredRmb)));
  // The state is worked out from two separate facts, since the check for enough recharge stays
  // true after the gift is taken.
  Fill({.awards = config.BootyList,
        .state = ClaimStateOf(SecondGift().CheckSecondChargeCanTake(), SecondGift().HaveDrawSecondCharge()),
        .go = [] { IShopUI::ShowQuickBuyUI(); },
        .take = [] { AskForAwards(net::CSSecondChargeGiftAwardReq{}); }});
}

// Where this gift takes the place of the first, its picture and its button say so.
void SecondChargeUI::FillPicture() {
  const bool isFirst = SkipsFirstCharge();
  // In the place of the first gift a fixed picture is used, and the configured background is left
  // aside.
  m_imgBG.sprite(isFirst ? "fr_bk_ditu" : SecondGift().Config().Background);
  m_textToCharge.text(Tr(isFirst ? TextDefine::ID_LABEL_SECOND_CHARGE_BTN : TextDefine::ID_LABEL_SECOND_CHARGE_BTN2));
}

}  // namespace TzGame
