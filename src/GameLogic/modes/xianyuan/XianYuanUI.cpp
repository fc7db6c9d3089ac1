/*
 * Fills the window for one XianYuan: three pedestals, a scrolling list of the other seats, and the
 * role's own standing and remaining challenges. Init must come first, since it stores the id by
 * which the refreshes look seats up, subscribes to the data events and asks for the seat holders.
 * When those events fire, the seat table is joined with the holders known to XianYuanDataMgr, and
 * a seat without one falls back to its monster. Tapping a seat goes through Select, whose
 * m_currSelectRank then drives both the highlights and the battle request.
 */
#include "GameLogic/modes/xianyuan/XianYuanUI.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/common/activity/ActivityDataMgr.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/config/MonsterCfgMgr.h"
#include "GameLogic/events/IXianYuanMainUI.h"
#include "GameLogic/modes/xianyuan/XianYuanConfigMgr.h"
#include "GameLogic/modes/xianyuan/XianYuanDataMgr.h"
#include "GameLogic/modes/xianyuan/XianYuanMainUI.h"
#include "GameLogic/modes/xianyuan/XianYuanNetMgr.h"
#include "GameLogic/role/Cost.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/scene/ui/UIActorWidget.h"
#include "GameLogic/shop/goods/LadderPriceCfgMgr.h"
#include "GameLogic/ui/Tip.h"
#include "GameLogic/ui/UISys.h"
#include "GameProto/Params.h"
#include "GameProto/ResDef/MonsterCfg.h"
#include "GameProto/ResDef/XianYuanParam.h"
#include "GameProto/Table.h"
#include "GameProto/net/CSRoleModelInfoRes.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/ModesTexts.h"

namespace TzGame {
namespace {

using namespace TextDefine;
using enum ResDef::XianYuanParam;

constexpr float kPlayerScale = 0.55F;

// Null means that no player entry is known for the seat; both item classes then show the monster
// from the table instead.
const net::CSXianYuanGlobalDataEntry* HolderOf(const ResDef::XianYuanRankConfig& seat) {
  return XianYuanDataMgr::Instance().GetXianYuanGlobalDataEntry(seat.XianYuanRank);
}

std::string YieldText(uint32_t xianJingPerMinute) { return Tr(ID_LABEL_XIANYUAN_COLLECT_COUNT, xianJingPerMinute); }

}  // namespace

void XianYuanItem::UpdateUI(const ResDef::XianYuanRankConfig& seat, bool isSelected, const Delegate<void()>& tap) {
  const net::CSXianYuanGlobalDataEntry* player = HolderOf(seat);
  m_textRankNum.number(seat.XianYuanRank);
  m_textCurrencyCount.text(YieldText(seat.OccupyXianJingCnt));
  m_textFightValue.number(player ? player->FightVal : seat.MonsterFightVal);
  m_textPlayerName.text(player ? player->Name : std::string(seat.MonsterName));
  // Guard and head are set both ways on each call, because a row filled again may still show what
  // its previous seat left: a seat that passes from guard to player must hide the one and show the
  // other.
  m_goGuard.show(player == nullptr);
  m_itemHead.show(player != nullptr);
  m_imgPlayerSex.show(player != nullptr);
  if (player) {
    const auto bodyType = static_cast<ResDef::RoleBodyType>(player->HeadSex);
    m_itemHead->SetValue(PlayerHeadItem::InfoOf(player->HeadID, player->HeadSex, player->Head, {}), bodyType);
    m_itemHead->SetIconBtnCanClick(false);
    m_imgPlayerSex.sprite(UICommonCfg::GetSexIcon(bodyType));
  } else {
    m_imgGuard.sprite(seat.MonsterIconName);
  }
  m_goSelect.show(isSelected);
  click(tap);
}

void XianYuanTopThreeItem::OnCreate() {
  AddUIEvent(IXianYuanMainUI::UpdatXianYuanRoleModel, Bind<&XianYuanTopThreeItem::RefreshUserModel>(this));
}

void XianYuanTopThreeItem::UpdateUI(const ResDef::XianYuanRankConfig& seat, const Delegate<void()>& tap) {
  const net::CSXianYuanGlobalDataEntry* player = HolderOf(seat);
  m_textCurrencyCount.text(YieldText(seat.OccupyXianJingCnt));
  m_textFightVal.number(player ? player->FightVal : seat.MonsterFightVal);
  m_textName.text(player ? player->Name : std::string(seat.MonsterName));
  click(tap);

  // Stored before the request, so that RefreshUserModel can tell this pedestal's answer from the
  // others. Zero for a guard also makes it drop a late answer for a player who held the seat
  // before.
  m_holder = player ? player->RoleID : 0;
  if (player) return XianYuanNetMgr::Instance().RoleModelInfoReq(m_holder);
  const ResDef::MonsterCfg* guard = MonsterCfgMgr::Instance().GetMonsterCfg(seat.MonsterID);
  if (guard) m_itemModel->ShowModel(guard->ModelID, {.scale = seat.MonsterModelScale, .showsOff = false});
}

// Other pedestals ask too.
void XianYuanTopThreeItem::RefreshUserModel(const net::CSRoleModelInfoRes& look) {
  if (m_holder == 0 || look.RoleID != m_holder) return;
  UIActorWidget& actor = m_itemModel->Actor();
  actor.UpdatePlayerModel({.m_bodyType = static_cast<ResDef::RoleBodyType>(look.BodyType),
                           .m_clothId = static_cast<uint32_t>(look.ClothID),
                           .m_weaponID = static_cast<uint32_t>(look.WeaponID),
                           .m_wingID = look.WingID});
  actor.ChangeScale(kPlayerScale * UIActorWidget::kDefaultScale);
}

void XianYuanUI::OnCreate() {
  m_btnGoToBattle.click([this] { OnClickFight(); });
  m_btnGetMoreChallenge.click([this] { OnClickBuyChallengeCnt(); });
}

void XianYuanUI::Init(uint32_t xianYuanId) {
  m_xianYuanID = xianYuanId;
  XianYuanDataMgr::Instance().UpdateChallangeXianYuanID(0);
  const XianYuanConfigMgr::Seats seats = XianYuanConfigMgr::Instance().GetXianYuanRankNotTopThreeConfigList(xianYuanId);
  // Leaves before anything is subscribed, so RefreshUserInfo may call back() on this list without
  // testing it.
  if (seats.empty()) return;
  SetTitle(XianYuanConfigMgr::Instance().NameOf(xianYuanId));
  live(
      [this] {
        RefreshUserInfo();
        RefreshChallengeCount();
      },
      IXianYuanMainUI::UpdateXianYuanData);
  AddUIEvent(IXianYuanMainUI::UpdateGlobalXianYuanData, {this, [this] {
                                                           RefreshSeats();
                                                           RefreshTopThree();
                                                         }});
  // Asks from rank 1 to the rank of the last listed seat, so one request covers the pedestals too,
  // though they aren't in this list. With a list of ranks 4 to 20 it asks for 1 to 20.
  XianYuanNetMgr::Instance().NotifyGlobalXianYuanDataReq(xianYuanId, 1, seats.back()->XianYuanRank);
}

// After a battle it stands alone.
void XianYuanUI::OnBack() {
  if (UISys::Mgr().GetWindow<XianYuanMainUI>() == nullptr) IXianYuanMainUI::ShowXianYuanMainUI();
  Close();
}

// His seat may lie in another XianYuan.
void XianYuanUI::RefreshUserInfo() {
  if (!CurrentRole()) return;
  const XianYuanConfigMgr& tables = XianYuanConfigMgr::Instance();
  const net::CSNotifyXianYuanData& own = XianYuanDataMgr::Instance().XianYuanData();
  const uint32_t lastRank = tables.GetXianYuanRankNotTopThreeConfigList(m_xianYuanID).back()->XianYuanRank;
  // Rank 0 means no seat, and a rank beyond the last listed one counts as unranked too. If the
  // list ends at 20, rank 20 shows the ranked panel and rank 21 the other; the seat then stays
  // null and the yield reads 0.
  const bool isRanked = own.XianYuanRank != 0 && own.XianYuanRank <= lastRank;
  const ResDef::XianYuanRankConfig* seat =
      isRanked ? Table<ResDef::XianYuanRankConfig>().Find(own.XianYuanID, own.XianYuanRank) : nullptr;

  m_textPlayerName.text(CurrentRole()->roleName());
  m_textFightValue.number(CurrentRole()->FightVal());
  m_imgPlayerSex.sprite(UICommonCfg::GetSexIcon(CurrentRole()->BodyType()));
  m_tfPlayerIcon->SetIconBtnCanClick(false);
  m_tfPlayerIcon->SetSelfValue();
  m_tfPlayerIcon->SetLvActive(false);
  m_goNotRank.show(!isRanked);
  m_goRank.show(isRanked);
  m_textRankNum.number(own.XianYuanRank);
  m_textCurrencyCount.text(YieldText(seat ? seat->OccupyXianJingCnt : 0));
}

void XianYuanUI::RefreshChallengeCount() {
  const net::CSNotifyXianYuanData& own = XianYuanDataMgr::Instance().XianYuanData();
  const int free = IntParam(XIANYUAN_PARAM_DAILY_BATTLE_NUM);
  // A negative purchase count is taken as 0. With 5 free challenges and 2 bought the second number
  // is 7; with -1 bought it is 5.
  m_textRestCountTips.text(
      Tr(ID_LABEL_XIANYUAN_CHALLENGE_BUY_COUNT, own.LeftBattleNum, std::max(own.BuyBattleNum, 0) + free));
}

void XianYuanUI::RefreshSeats() {
  const auto fillRow = [this](XianYuanItem& row, const ResDef::XianYuanRankConfig* seat) {
    const uint32_t rank = seat->XianYuanRank;
    // The tap keeps the rank by value, since the row itself can be filled with another seat later.
    row.UpdateUI(*seat, rank == m_currSelectRank, {this, [this, rank] { Select(rank); }});
  };
  m_rows.fill(*this, m_scrollRanks, XianYuanConfigMgr::Instance().GetXianYuanRankNotTopThreeConfigList(m_xianYuanID),
              fillRow);
}

void XianYuanUI::RefreshTopThree() {
  const XianYuanConfigMgr::Seats seats = XianYuanConfigMgr::Instance().GetXianYuanRankTopThreeConfigList(m_xianYuanID);
  size_t next = 0;
  for (const auto* pedestal : {&m_itemFirst, &m_itemSecond, &m_itemThird}) {
    pedestal->show(next < seats.size());
    // The index stops at the end of the list, so with two seats the first two pedestals take
    // places 0 and 1, and the third is hidden and left unfilled.
    if (next == seats.size()) continue;
    const ResDef::XianYuanRankConfig& seat = *seats[next++];
    (*pedestal)->UpdateUI(seat, {this, [this, rank = seat.XianYuanRank] { Select(rank); }});
    (*pedestal)->SetSelected(seat.XianYuanRank == m_currSelectRank);
  }
}

// The list begins again from its top.
void XianYuanUI::Select(uint32_t rank) {
  // Must be set before the rows refresh, as fillRow compares each seat's rank with it to draw the
  // highlight.
  m_currSelectRank = rank;
  m_rows.refresh();
  m_rows.toStart();
  uint32_t place = 0;
  // Here the pedestal's place stands for its rank: rank 2 lights the second one, and a rank from
  // the list, such as 7, turns all three off.
  for (const auto* pedestal : {&m_itemFirst, &m_itemSecond, &m_itemThird}) (*pedestal)->SetSelected(++place == rank);
}

void XianYuanUI::OnClickFight() {
  if (m_currSelectRank == 0) return Tip(ID_LABEL_XIANYUAN_CHOOSE_CHALLANGE);
  XianYuanNetMgr::Instance().XianYuanBattleReq(m_xianYuanID, m_currSelectRank);
}

void XianYuanUI::OnClickBuyChallengeCnt() {
  using ResDef::CurrencyType;
  const int bought = std::max(XianYuanDataMgr::Instance().XianYuanData().BuyBattleNum, 0);
  if (bought >= IntParam(XIANYUAN_PARAM_DAILY_MAX_BUY_BATTLE_NUM)) return Tip(ID_LABEL_WORLD_BOSS_BUY_LIMIT);
  const int ladder = IntParam(XIANYUAN_PARAM_BATTLE_NUM_PRICEID);
  // Steps are looked up by the number of the purchase about to be made: after 2 purchases, step 3
  // gives the price. The dialog's text and the later spending use the same value.
  const ResDef::LadderPriceConfig* step = LadderPriceCfgMgr::Instance().GetLadderPriceCfg(ladder, bought + 1);
  const uint32_t price = step ? step->CurrencyNum : 0;
  AskToConfirm(*this, Tr(ID_LABEL_COMM_TIP),
               Tr(ID_LABEL_XIANYUAN_BUY_FIGHT_TIP, price, UICommonCfg::GetCurrencyName(CurrencyType::CURRENCY_DIAMOND)),
               [price] {
                 // Checked at the moment of confirming, because the activity may have ended while
                 // the dialog was open.
                 if (!ActivityDataMgr::Instance().IsActivtyOpen(ResDef::ActivityType::ACTIVITY_TYPE_XIANYUAN)) {
                   return Tip(ID_LABEL_WELFARE_ACTIVE_TIME_END);
                 }
                 Cost::Money(CurrencyType::CURRENCY_DIAMOND, price).Spend([] {
                   XianYuanNetMgr::Instance().BuyXianYuanBattleCountReq();
                 });
               });
}

}  // namespace TzGame
