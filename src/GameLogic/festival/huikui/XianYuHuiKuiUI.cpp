/*
 * Shows the diamond return straight from XianYuHuiKuiDataMgr and keeps no copy of it. OnCreate
 * sets up the help, countdown and buttons, and has Fill follow OnXianYuHuiKuiChange. Taking a
 * reward just sends a request, and the new counts show when a push has changed the stored state.
 */
#include "GameLogic/festival/huikui/XianYuHuiKuiUI.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/activity/Banner.h"
#include "GameLogic/common/activity/Claiming.h"
#include "GameLogic/common/activity/RewardStrip.h"
#include "GameLogic/common/currency/CurrencyDisplayBlock.h"
#include "GameLogic/events/IMenPaiUI.h"
#include "GameLogic/events/IWelfareUI.h"
#include "GameLogic/festival/huikui/XianYuHuiKuiDataMgr.h"
#include "GameProto/net/CSAwardReturnDiamondActReq.h"
#include "GameProto/net/ExchangeShopType.h"
#include "GameProto/texts/FestivalTexts.h"
#include "QorProtoBase/Format.h"

namespace TzGame {
namespace {

using namespace TextDefine;

const XianYuHuiKuiDataMgr& Returns() { return XianYuHuiKuiDataMgr::Instance(); }

// Turns 0.15 into 15 for the texts that take a number. PercentText is given the fraction itself.
float Percent(float ratio) { return ratio * 100; }

}  // namespace

void XianYuHuiKuiUI::OnCreate() {
  ShowHelp(Tr(ID_LABEL_XIANYUHUIKUI_HELP_CONTENT, Returns().MaxReturnDiamond()));
  ShowCurrencies({TopDisplayItemType::TOP_DIS_ITEM_TYPE_DIAMOND});
  m_itemBanner->CountDown(ResDef::ActivityType::ACTIVITY_TYPE_RETURN_DIAMOND_ACT);
  m_btnChange.click([] { IMenPaiUI::ShowMenPaiExchangeUI(net::ExchangeShopType::EXCHANGE_SHOP_FEEDBACK); });
  m_btnTake.click([] { AskForAwards(net::CSAwardReturnDiamondActReq{}); });
  live([this] { Fill(); }, IWelfareUI::OnXianYuHuiKuiChange);
}

void XianYuHuiKuiUI::Fill() {
  m_textCurValue.number(Returns().Data().ConsumeDiamond);
  m_textRewardValue.number(Returns().Data().ReturnDiamond);
  m_textTakeTip.text(Tr(ID_LABEL_XIANYUHUIKUI_TAKED_AWARD_CNT_TIP, Returns().Data().AwardFeedbackTicketTimes));
  m_textTopTip.text(Tr(ID_LABEL_XIANYUHUIKUI_TOP_CHARGE_TIP, Returns().AwardFeedbackTicketNeedDiamond(),
                       Returns().Data().ChargeDiamond));

  const auto& awards = Returns().FeedbackBootyAwardList().AwardItem;
  m_itemAward.show(!awards.empty());
  // The list is empty until the config arrives. Leaving here keeps awards[0] valid, and the red
  // mark, title and ratios stay as they were.
  if (awards.empty()) return;
  m_itemAward.as<RewardCell>().Fill(awards[0]);
  // With 250 diamonds recharged at 100 a reward, the mark shows until two have been taken.
  m_goRed.show(Returns().CheckCanTake());
  m_textReturnTitle.text(Tr(Returns().ReturnDiamondMax() ? ID_LABEL_XIANYUHUIKUI_RETURN_TITLE_MAX
                                                         : ID_LABEL_XIANYUHUIKUI_RETURN_TITLE_NORMAL));
  FillRatio();
}

void XianYuHuiKuiUI::FillRatio() {
  // Also true when there are no marks at all, as both marks are then 0.
  const bool isTop = Returns().ReturnRatioMax();
  const float now = Percent(Returns().GetCurRatio());
  const float next = Percent(Returns().GetNextRatio());
  m_textRatio.text(PercentText(Returns().GetCurRatio()));
  m_textNextRatio.text(PercentText(Returns().GetNextRatio()));
  m_goNext.show(!isTop);
  // The distance to the next mark is asked for only below the top. At the top the next mark is the
  // current one, so with 600 recharged and a last mark of 500 the unsigned difference would wrap
  // round.
  m_textChargeTip.text(isTop ? Tr(ID_LABEL_XIANYUHUIKUI_RETURN_RATIO_TEXT, now)
                             : Tr(ID_LABEL_XIANYUHUIKUI_CHARGE_TIP, now, Returns().GetToNextNeedChargeNum(), next));
}

}  // namespace TzGame
