/*
 * Draws the main window of the XianYuan: the isles that lead to the grounds, the role's seat and
 * battle counts, the box, and the entry to the gifts. What it shows comes from XianYuanDataMgr,
 * and taps either raise an event that opens another window or send a request through
 * XianYuanNetMgr. Refresh redraws the role's part when the server pushes new data, while
 * RefreshBox also runs on a timer, as the box fills between pushes.
 */
#include "GameLogic/modes/xianyuan/XianYuanMainUI.h"

#include "GameLogic/app/TimeUtil.h"
#include "GameLogic/app/Tr.h"
#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/common/activity/Banner.h"
#include "GameLogic/common/heads/PlayerHeadItem.h"
#include "GameLogic/events/IMenPaiUI.h"
#include "GameLogic/events/IXianYuanMainUI.h"
#include "GameLogic/modes/xianyuan/XianYuanConfigMgr.h"
#include "GameLogic/modes/xianyuan/XianYuanDataMgr.h"
#include "GameLogic/modes/xianyuan/XianYuanNetMgr.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameProto/Params.h"
#include "GameProto/ResDef/XianYuanBaseConfig.h"
#include "GameProto/ResDef/XianYuanParam.h"
#include "GameProto/Table.h"
#include "GameProto/net/ExchangeShopType.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/ModesTexts.h"

namespace TzGame {
namespace {

using namespace TextDefine;
using enum ResDef::XianYuanParam;

constexpr std::string_view kTimeSeparator = " : ";

}  // namespace

void XianYuanMainUIItem::Init(uint32_t xianYuanId) {
  m_textName.text(XianYuanConfigMgr::Instance().NameOf(xianYuanId));
  click([xianYuanId] { IXianYuanMainUI::ShowXianYuanUI(xianYuanId); });
}

void XianYuanLimitBuyGiftUI::OnCreate() {
  click([] { IXianYuanMainUI::XianYuanBuyGiftUI(); });
}

// Shows or hides the entry by the end time. It has to run again when a push brings a new end time,
// since a hidden entry starts no countdown.
void XianYuanLimitBuyGiftUI::Refresh() {
  const int64_t endTime = XianYuanDataMgr::Instance().XianYuanGiftData().GiftEndTime;
  const bool isOnOffer = endTime > TimeUtil::GetServerSeconds();
  Show(isOnOffer);
  m_goLimitGiftRed.show(XianYuanDataMgr::Instance().CheckChallangeGift());
  if (!isOnOffer) return;
  const auto format = [](int secondsLeft) {
    return Tr(ID_LABEL_XIANYUAN_BUY_GIFT_TIME,
              TimeUtil::GetFormatTime(secondsLeft, FormatTimeType::DayToHourMinSecType, kTimeSeparator));
  };
  // The entry hides itself when the countdown ends, so it doesn't need a push from the server to
  // disappear.
  ShowCountdown(*this, m_textLimtGiftTime, endTime, {.format = format, .onEnd = {this, [this] { Show(false); }}});
}

void XianYuanMainUI::OnCreate() {
  ShowHelp(ID_LABEL_XIANYUAN_RULE_TIP_TEXT);
  ShowTimeLeft(*this, m_itemTime, ResDef::ActivityType::ACTIVITY_TYPE_XIANYUAN,
               {.running = ID_LABEL_SEVEN_DAY_LEFT_TIME_TEXT, .over = ID_LABEL_XIANYUAN_RESET_TIP});
  m_btnRecord.click([] { IXianYuanMainUI::ShowXianYuanRecordUI(); });
  m_btnChange.click([] { IMenPaiUI::ShowMenPaiExchangeUI(net::ExchangeShopType::EXCHANGE_SHOP_XIANYUAN_ACT); });
  m_btnHangUpReward.click([] { XianYuanNetMgr::Instance().XianYuanAwardBoxReq(); });
  live([this] { m_itemLimitGft->Refresh(); }, IXianYuanMainUI::UpdateXianYuanGiftCfg,
       IXianYuanMainUI::UpdateXianYuanGiftData);

  // The table names as many grounds as there are isles.
  const auto grounds = Table<ResDef::XianYuanBaseConfig>().All();
  // Grounds go to the isles in table order, the first row to m_itemTianDao. With four rows, next
  // stops at 4 and the fifth isle is hidden, so the list is never read past its end.
  size_t next = 0;
  for (const auto* isle : {&m_itemTianDao, &m_itemLingXu, &m_itemDongLing, &m_itemXiaoYao, &m_itemDanXia}) {
    const bool isUsed = next < grounds.size();
    isle->show(isUsed);
    if (isUsed) (*isle)->Init(grounds[next++].XianYuanID);
  }

  live([this] { Refresh(); }, IXianYuanMainUI::UpdateXianYuanData);
  // Box() depends on the server clock, so its amount and time would stand still on screen without
  // this timer.
  Scope().Every(1, [this] { RefreshBox(); });
  // Opening the window counts as having seen the weekly reset, so the server is told to clear that
  // mark. The flag kept in XianYuanDataMgr stays as it is until the role's data is pushed again or
  // he logs out.
  if (XianYuanDataMgr::Instance().CheckResetTip()) {
    XianYuanNetMgr::Instance().XianYuanClearRedNodeReq(net::XianYuanRedNodeType::XIANYUAN_RED_NODE_TYPE_WEEK_RESET);
  }
}

void XianYuanMainUI::Refresh() {
  const net::CSNotifyXianYuanData& own = XianYuanDataMgr::Instance().XianYuanData();
  // Without a role the head and the name keep what they showed, and the rest is still filled from
  // the server's data.
  if (CurrentRole()) {
    m_itemHead->SetIconBtnCanClick(false);
    m_itemHead->SetSelfValue();
    m_itemHead->SetLvActive(false);
    m_textPlayerName.text(CurrentRole()->roleName());
  }
  const std::string name = XianYuanConfigMgr::Instance().NameOf(own.XianYuanID);
  // NameOf gives an empty name when the table has no row for the id, and the text for none then
  // takes its place.
  m_textOcupyName.text(Tr(ID_LABEL_XIANYUAN_NAME, name.empty() ? Tr(ID_LABEL_COMM_NONE) : name));
  m_textRankCount.text(Tr(ID_LABEL_XIANYUAN_RANK, own.XianYuanRank));
  // Rank 0 means that he holds no seat, so the line with the rank is hidden.
  m_textRankCount.show(own.XianYuanRank != 0);
  m_textChallangeCount.text(Tr(ID_LABEL_XIANYUAN_CHALLANGE_COUNT, own.LeftBattleNum));
  // The config holds the daily limit, the server's data the number already used. With a limit of 5
  // and 7 used this is -2, which is shown as 0.
  const int rewardedLeft = IntParam(XIANYUAN_PARAM_DAILY_MAX_BATTLE_BOOTY_NUM) - own.GetDailyBattleBootyNum;
  m_textRestCount.text(Tr(ID_LABEL_XIANYUAN_LEFT_CHALLENGE_REWARD_COUNT, std::max(rewardedLeft, 0)));
  m_goChallangRecordRed.show(XianYuanDataMgr::Instance().CheckChallangeRecord());
  RefreshBox();
}

void XianYuanMainUI::RefreshBox() {
  const XianYuanDataMgr& data = XianYuanDataMgr::Instance();
  const XianYuanBox box = data.Box();
  m_textCount.text(Tr(ID_LABEL_XIANYUAN_COLLECT_COUNT_TIP, box.xianJing));
  m_goHangUpRewardRed.show(data.CheckCollectReward());
  // Without a seat the box has no filling time to show, though the amount left from earlier seats
  // stays visible above.
  m_textLeftTime.show(data.XianYuanData().XianYuanID != 0);
  if (box.isFull) {
    // The filling time runs on after the box is full, so the limit is shown in its place: a limit
    // of 12 hours gives 12 * 3600 = 43200 seconds.
    const int limit = IntParam(XIANYUAN_PARAM_BOX_STORAGE_MAX_TIME) * static_cast<int>(TimeUtil::kSecondsPerHour);
    m_textLeftTime.text("<color=#b84641>" +
                        TimeUtil::GetFormatTime(limit, FormatTimeType::DayToHourMinSecType, kTimeSeparator) +
                        "</color>");
  } else {
    m_textLeftTime.text(TimeUtil::GetFormatTime(static_cast<double>(box.secondsFilling), FormatTimeType::HourMinSecType,
                                                kTimeSeparator));
  }
}

}  // namespace TzGame
