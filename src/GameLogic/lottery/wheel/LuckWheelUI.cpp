/*
 * Builds the turntable window with a tab for each wheel that has prize cells, and keeps its
 * buttons, red dots and countdown up to date. CreateChildPage binds the pages and opens the first
 * tab. Each switch then goes through OnSwitchAction, which stores the wheel in m_curTurnTableType
 * before SetCost and ShowChances read it. The spin itself runs in the pages: they report it
 * through the WheelIsTurning event and learn from a shared parameter whether to leave it out.
 */
#include "GameLogic/lottery/wheel/LuckWheelUI.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/activity/ActivityDataMgr.h"
#include "GameLogic/common/activity/Banner.h"
#include "GameLogic/common/currency/CurrencyDisplayBlock.h"
#include "GameLogic/events/ICommUI.h"
#include "GameLogic/events/ILuckWheelUI.h"
#include "GameLogic/lottery/common/DrawButton.h"
#include "GameLogic/lottery/common/Odds.h"
#include "GameLogic/lottery/wheel/LuckWheelDataMgr.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/texts/LotteryTexts.h"

namespace TzGame {
namespace {

using enum net::TurnTableType;

// The order decides which tab opens first: if the lucky wheel has no cells but the other two do,
// DAREN opens.
constexpr net::TurnTableType kAllWheels[] = {TURN_TABLE_TYPE_LUCKY, TURN_TABLE_TYPE_DAREN, TURN_TABLE_TYPE_CHARGE};

const LuckWheelDataMgr& Data() { return LuckWheelDataMgr::Instance(); }
bool HasWheel(net::TurnTableType type) { return !Data().GetCurTableCellList(type).empty(); }

}  // namespace

void LuckWheelUI::OnCreate() {
  ShowCurrencies();
  CreateChildPage();
  m_btnTip.click([this] { ShowChances(); });
  m_toggleJumpAnim.on(false);
  m_toggleJumpAnim.changed([this](bool isOn) { Pages().SetShareParam(0, isOn); });
  // The flag is only recorded here. The draw buttons ask for it through the delegate made in
  // SetCost.
  AddUIEvent(ILuckWheelUI::WheelIsTurning, [this](bool isTurning) { m_isTurning = isTurning; });
  live([this] { SetCost(); }, ILuckWheelUI::ReFreshTableCellData);
  live([this] { RefreshRed(); }, ILuckWheelUI::ReFreshTableCellData, ILuckWheelUI::ReFreshBoxData,
       ICommUI::OnRunningActivitiesChg);
  ShowTimeLeft(*this, m_itemTime, ResDef::ActivityType::ACTIVITY_TYPE_TURNTABLE,
               {.running = TextDefine::ID_LABEL_LUCKWHELL_ENDTIME, .format = FormatTimeType::DayHourMinSecType});
}

void LuckWheelUI::CreateChildPage() {
  // Registered before ShowTabs, so that it is in place when the first tab opens.
  Pages().AddSwitchAction([this](PageId, PageId newType) { OnSwitchAction(newType); });
  if (HasWheel(TURN_TABLE_TYPE_LUCKY)) {
    Pages().BindChildPage<LuckWheelPanelBase>(TURN_TABLE_TYPE_LUCKY, TextDefine::ID_LABEL_LUCKWHELL_TAB_LUCKLY,
                                              "fn_wheel");
  }
  if (HasWheel(TURN_TABLE_TYPE_DAREN)) {
    Pages().BindChildPage<DarenWheelPanel>(TURN_TABLE_TYPE_DAREN, TextDefine::ID_LABEL_LUCKWHELL_TAB_DAREN,
                                           "icon_rose3");
  }
  if (HasWheel(TURN_TABLE_TYPE_CHARGE)) {
    Pages().BindChildPage<ChargeWheelPanel>(TURN_TABLE_TYPE_CHARGE, TextDefine::ID_LABEL_LUCKWHELL_TAB_TIANXUAN,
                                            "icon_bx2");
  }
  // With no wheel at all, no tab is opened and the notice takes the place of the wheel.
  const auto first = std::ranges::find_if(kAllWheels, HasWheel);
  const bool hasAny = first != std::end(kAllWheels);
  m_itemNothing.show(!hasAny);
  m_tfWheel.show(hasAny);
  if (hasAny) ShowTabs(*first);
}

void LuckWheelUI::OnSwitchAction(net::TurnTableType type) {
  // A wheel can lose its cells after its tab was bound. The player is told so, but the switch
  // still goes through.
  if (!HasWheel(type)) Tip(TextDefine::ID_LABEL_LUCKWHELL_END_TIP);
  m_curTurnTableType = type;
  SetCost();
}

void LuckWheelUI::SetCost() {
  const bool canTurn = Data().GetCurTurnTableParamCfg(m_curTurnTableType) != nullptr;
  m_itemPlayOne.show(canTurn);
  m_itemPlayTen.show(canTurn);
  // Reads m_isTurning when it is asked, so the buttons need no refill when a spin starts or ends.
  const Delegate<bool()> isTurning = {this, [this] { return m_isTurning; }};
  m_itemPlayOne->Fill(OfferOfWheel(m_curTurnTableType, WheelTurns::One, isTurning));
  m_itemPlayTen->Fill(OfferOfWheel(m_curTurnTableType, WheelTurns::Many, isTurning));

  // Zero hides the tip, both for the other wheels and when no diamonds are left to buy.
  const uint32_t diamondsToGo = m_curTurnTableType == TURN_TABLE_TYPE_CHARGE ? Data().NeedBuyDiamondVal() : 0;
  m_textChargeTip.show(diamondsToGo != 0);
  m_textChargeTip.text(Tr(TextDefine::ID_LABEL_LUCKWHELL_Charge_Award_TIME, diamondsToGo));
}

void LuckWheelUI::RefreshRed() {
  const bool isOpen = ActivityDataMgr::Instance().IsActivtyOpen(ResDef::ActivityType::ACTIVITY_TYPE_TURNTABLE);
  for (const net::TurnTableType type : kAllWheels) {
    // Either a box to claim or a free turn is enough for the dot, but only while the activity is
    // open.
    const bool hasGift = Data().CheckBoxCanGetByType(type) || Data().IsFreeTurnWheelbyType(type);
    Pages().SetTabRedNode(type, isOpen && hasGift);
  }
}

void LuckWheelUI::ShowChances() {
  std::vector<Odds> odds;
  for (const auto& cell : Data().GetCurTableCellList(m_curTurnTableType))
    odds.push_back({cell.BootyList, cell.ShowRate});
  ShowOdds(odds);
}

}  // namespace TzGame
