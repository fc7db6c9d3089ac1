/*
 * Runs the lottery's main window, which serves two variants told apart by m_funcType: tickets
 * gained by recharging or by spending. Init stores the variant and fills the window, and later
 * Refresh runs again whenever the lottery's data or the running activities change. Refresh draws
 * the treasures, the next awards, the balances and the buttons from Snatch(), the current role and
 * ActivityDataMgr, so the window keeps no copy of that data. Clicks lead to requests or to other
 * windows.
 */
#include "GameLogic/lottery/snatch/SnatchTreasureUI.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/activity/ActivityDataMgr.h"
#include "GameLogic/common/activity/Banner.h"
#include "GameLogic/common/activity/RewardStrip.h"
#include "GameLogic/events/ICommUI.h"
#include "GameLogic/events/IMenPaiUI.h"
#include "GameLogic/events/IShopUI.h"
#include "GameLogic/events/ISnatchTreasureUI.h"
#include "GameLogic/lottery/snatch/SnatchTreasureDataMgr.h"
#include "GameLogic/lottery/snatch/SnatchTreasureNetMgr.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameProto/ResDef/FuncOpenConfig.h"
#include "GameProto/Table.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/LotteryTexts.h"

namespace TzGame {
namespace {

constexpr auto kSnatch = ResDef::ActivityType::ACTIVITY_TYPE_SNATCH_TREASURE;

// Without a current role the balance reads as 0, so the window can refresh even then.
uint64_t BalanceOf(ResDef::CurrencyType currency) { return CurrentRole() ? CurrentRole()->GetMoney(currency) : 0; }

}  // namespace

void SnatchTreasureUI::OnCreate() {
  // The variant is read at the click and not here, because Init sets m_funcType.
  m_btnAdd.click([this] { IsByCharge() ? IShopUI::ShowQuickBuyUI() : IShopUI::ShowShopUI(); });
  m_btnMyTreasure.click([] {
    // Both lists are requested, since the records window has a page for each.
    SnatchTreasureNetMgr::DuoBaoActPlayerRecordReq();
    SnatchTreasureNetMgr::DuoBaoActRecordReq();
  });
  m_btnScoreShop.click([] { IMenPaiUI::ShowMenPaiExchangeUI(net::ExchangeShopType::EXCHANGE_SHOP_SNATCH_TREASURE); });
  m_btnGet.click([] { SnatchTreasureNetMgr::DuoBaoActFetchTicketReq(); });
  live([this] { Refresh(); }, ISnatchTreasureUI::OnSnatchTreasureDataChange, ICommUI::OnRunningActivitiesChg);
}

void SnatchTreasureUI::Init(ResDef::FuncType funcType) {
  // This must come first: the help text below and the pictures in RefreshInfo depend on it through
  // IsByCharge.
  m_funcType = funcType;
  if (const auto* function = Table<ResDef::FuncOpenConfig>().Get(funcType)) SetTitle(function->FuncName);
  // Each of the two texts is named after the other's kind.
  ShowHelp(IsByCharge() ? TextDefine::ID_LABEL_SNATCH_TREASURE_CONSUM_RULE
                        : TextDefine::ID_LABEL_SNATCH_TREASURE_CHARGE_RULE);
  m_itemBanner->CountDown(kSnatch, {.running = TextDefine::ID_LABEL_SNATCH_TREASURE_ACTIVITY_REMAIN_TIME,
                                    .grace = TextDefine::ID_LABEL_FIREWORKS_ACTIVITY_END_DELAY_CLOSE});
  Refresh();
}

void SnatchTreasureUI::Refresh() {
  // Each entry is handed to the Init of one cell, so a refresh also renews the copies that the
  // cells hold.
  m_snatchTreasureItems.fill(*this, m_tfTreasure, Snatch().GetCurCellDataEntries(), &SnatchTreasureItem::Init);
  m_itemNextAwards->Fill(Snatch().GetNextCellAwardList());
  RefreshInfo();
  RefreshBtnState();
}

void SnatchTreasureUI::RefreshInfo() {
  // The same icon marks the balance and the button that fetches tickets, so both change with the
  // variant.
  const std::string ticketIcon = IsByCharge() ? "icon_dbq" : "icon_xfq";
  m_imgQuanIcon.sprite(ticketIcon);
  m_btnGet.m_imgCost.sprite(ticketIcon);
  m_itemBanner.m_imgEmblem.sprite(IsByCharge() ? "db_slogan_cz" : "db_slogan");
  m_itemBanner.m_textTip.text(IsByCharge()
                                  ? Tr(TextDefine::ID_LABEL_SNATCH_TREASURE_CHARGE_TIPS, Snatch().ChargeToTicket())
                                  : Tr(TextDefine::ID_LABEL_SNATCH_TREASURE_CONSUM_TIPS, Snatch().ConsumToTicket()));
  m_textQuanNum.text(ToText(BalanceOf(ResDef::CurrencyType::CURRENCY_DUOBAO_TICKET)));
  m_textSocreNum.text(ToText(BalanceOf(ResDef::CurrencyType::CURRENCY_DUOBAO_POINT)));
  // The button shows the tickets still to be fetched, not those the role already owns, which stand
  // in m_textQuanNum.
  m_btnGet.m_textCost.text(ToText(Snatch().GetSnatchTreasureToFetchTicket()));
  m_btnGet.m_goRed.show(Snatch().CheckCanOperate());
}

// After its end only the records and the shop are still of use.
void SnatchTreasureUI::RefreshBtnState() {
  // True in the time between the activity's end and its disappearance. Both buttons that bring
  // tickets go then.
  const bool isOver = ActivityDataMgr::Instance().IsActivityDelayDisappear(kSnatch);
  m_btnAdd.show(!isOver);
  m_btnGet.show(!isOver);
  for (const ObjectHandle& part : {ObjectHandle(m_itemBanner), ObjectHandle(m_tfTreasure), ObjectHandle(m_goWallet),
                                   ObjectHandle(m_itemNextAwards)}) {
    // Called with false as well, so that the parts regain their colour if the activity runs again.
    part.grey(isOver);
  }
}

}  // namespace TzGame
