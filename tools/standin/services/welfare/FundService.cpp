// The two funds and the month card: paid for once, they reward each login day, each level, and one day after the other.
#include "GameProto/net/FundMessages.h"
#include "GameProto/net/FundStateType.h"
#include "standin/Service.h"
#include "standin/rules/Calendar.h"
#include "standin/rules/DayTrack.h"
#include "standin/services/shop/Charge.h"

namespace StandIn {
namespace {

using net::FundStateType;
using enum ResDef::ActivityType;

// Sells three plans through one set of records: a plan lists its goods id and its rewards by mark,
// and FundOfRole keeps what a role bought and received in that activity's round. The order hook
// checks that the fund is on sale, the payment hook sets isBought, and claims need that flag. The
// super value fund compares marks with counted login days and the grow fund with the role's level,
// both through StateOfMark and ClaimMark. The month card has no marks to choose: it hands out the
// next one, once a day, and is cleared after the last.
struct FundMark {
  int mark = 0;
  RewardList rewards;
  STORED(FundMark, mark, rewards)
};

// The meaning of a mark depends on the plan: a login day, a role level, or the number of a card
// reward. The card's marks have to run 1, 2, 3 without a gap, because ReceiveMonthCard asks for
// the day count plus one.
struct FundPlan {
  int64_t goodsId = 0;
  std::vector<FundMark> rewards;
  STORED(FundPlan, goodsId, rewards)
};

struct FundsFile {
  FundPlan superValue;
  FundPlan grow;
  FundPlan monthCard;
  STORED(FundsFile, superValue, grow, monthCard)
};

const DataFile<FundsFile> kFunds("fund/funds");

// One type for three activities, each with its own record in its own round. The grow fund leaves
// days alone, since it goes by the level, and the card leaves claimedMarks alone, since its day
// count says what was received.
struct FundOfRole {
  bool isBought = false;
  DayTrack days;  // that the role has logged in; of the card, that it has received
  std::set<int> claimedMarks;
  STORED(FundOfRole, isBought, days, claimedMarks)
};

// Counts only the diamonds among the rewards; items and other currencies add nothing, and rewards
// without diamonds give 0.
int64_t DiamondsIn(const RewardList& rewards) {
  const auto money = Rewards::AsPrice(rewards).money;
  const auto diamonds = money.find(ResDef::CurrencyType::CURRENCY_DIAMOND);
  return diamonds != money.end() ? diamonds->second : 0;
}

// Works out the advertised terms from the goods and the plan, so they follow the data. With a
// price of 30, 300 diamonds at once and 2700 in the rewards, all is 3000, worth is 30 * 10 = 300,
// and the ratio is 100 * 3000 / 300 = 1000 percent.
net::CSFundParamConfig TermsOf(const FundPlan& plan) {
  constexpr float kDiamondsOfYuan = 10;
  const PaidGoods& goods = *FindPaidGoods(plan.goodsId);
  const int64_t atOnce = DiamondsIn(goods.BootyList);
  int64_t all = atOnce;
  for (const FundMark& mark : plan.rewards) all += DiamondsIn(mark.rewards);
  const float worth = static_cast<float>(goods.Price) * kDiamondsOfYuan;
  return {.ReturnRatio = 100 * static_cast<float>(all) / worth,
          .AllDiamonCnt = static_cast<int32_t>(all),
          .ReceiveDiamonCnt = static_cast<int32_t>(atOnce),
          .GoodsID = static_cast<int32_t>(goods.GoodsID)};
}

// The order of the checks matters: without the purchase nothing else is looked at, and a claimed
// mark is done whatever was reached. With marks 1 to 4 claimed and 5 reached, 4 is DONE, 5 is CAN
// and 6 is WAIT.
FundStateType StateOfMark(const FundOfRole& fund, int mark, int reached) {
  if (!fund.isBought) return FundStateType::FUND_STATE_CANNOT;
  if (fund.claimedMarks.contains(mark)) return FundStateType::FUND_STATE_DONE;
  return mark <= reached ? FundStateType::FUND_STATE_CAN : FundStateType::FUND_STATE_WAIT;
}

// The claim behind both funds; the caller passes what the role has reached, a day count or a
// level. It refuses in the cases in which StateOfMark gives something other than CAN, so the two
// have to be changed together.
RewardList ClaimMark(Player& player, ResDef::ActivityType type, const FundPlan& plan, int mark, int reached) {
  RequireOpen(player, type);
  const FundMark& reward = Require(FindIn(plan.rewards, &FundMark::mark, mark), "没有这份奖励");
  FundOfRole& fund = ThisRound<FundOfRole>(player, type);
  Require(fund.isBought, "尚未购买基金");
  Require(mark <= reached, "尚未达成领取条件");
  // Tests and records in one step: insert reports false for a mark that is already there. It comes
  // last of the checks, so a claim refused for another reason is not recorded.
  Require(fund.claimedMarks.insert(mark).second, "奖励已经领取过了");
  return player.Grant(reward.rewards);
}

net::CSNotifySuperValueFundCfg SuperValueFundTerms(const Player&) {
  net::CSNotifySuperValueFundCfg config = {.SuperFundParam = TermsOf(kFunds->superValue)};
  for (const FundMark& day : kFunds->superValue.rewards) config.SuperValueFundCfg.push_back({day.mark, day.rewards});
  return config;
}

net::CSNotifySuperValueFundData SuperValueFundData(const Player& player) {
  const FundOfRole& fund = ThisRound<FundOfRole>(player, ACTIVITY_TYPE_SUPER_VALUE_FUND);
  // Login days count from the start of the round, bought or not, so someone who buys on his fifth
  // login day can claim days 1 to 5 at once.
  const int today = fund.days.dayCount;
  net::CSNotifySuperValueFundData data = {.IsTotal = 1, .IsBuySuperValueFund = fund.isBought, .CurrDayCnt = today};
  for (const FundMark& day : kFunds->superValue.rewards) {
    data.SuperValueFundData.push_back({day.mark, static_cast<uint8_t>(StateOfMark(fund, day.mark, today))});
  }
  return data;
}

int LevelOf(const Player& player) { return static_cast<int>(player.Base().Level); }

net::CSNotifyGrowFundCfg GrowFundTerms(const Player&) {
  net::CSNotifyGrowFundCfg config = {.GrowFundParam = TermsOf(kFunds->grow)};
  for (const FundMark& level : kFunds->grow.rewards) config.GrowFundCfg.push_back({level.mark, level.rewards});
  return config;
}

net::CSNotifyGrowFundData GrowFundData(const Player& player) {
  const FundOfRole& fund = ThisRound<FundOfRole>(player, ACTIVITY_TYPE_GROW_FUND);
  net::CSNotifyGrowFundData data = {.IsTotal = 1, .IsBuyGrowFund = fund.isBought, .CurrRoleLevel = LevelOf(player)};
  for (const FundMark& level : kFunds->grow.rewards) {
    const FundStateType state = StateOfMark(fund, level.mark, LevelOf(player));
    data.GrowFundData.push_back({level.mark, static_cast<uint8_t>(state)});
  }
  return data;
}

// The card's page reads its terms by these numbers.
net::CSNotifyMonthCardFundCfg MonthCardTerms(const Player&) {
  const net::CSFundParamConfig terms = TermsOf(kFunds->monthCard);
  net::CSNotifyMonthCardFundCfg config;
  config.ParamCfgList = {{net::MonthCardParam::kGoodsId, terms.GoodsID},
                         {net::MonthCardParam::kReturnRatio, static_cast<int32_t>(terms.ReturnRatio)},
                         {net::MonthCardParam::kAllDiamonds, terms.AllDiamonCnt},
                         {net::MonthCardParam::kDiamondsAtOnce, terms.ReceiveDiamonCnt}};
  for (const FundMark& day : kFunds->monthCard.rewards) {
    config.FundCfgList.push_back({static_cast<uint32_t>(day.mark), day.rewards});
  }
  return config;
}

net::CSNotifyMonthCardFundData MonthCardData(const Player& player) {
  const FundOfRole& card = ThisRound<FundOfRole>(player, ACTIVITY_TYPE_MONTH_CARD_FUND);
  return {
      .IsBuyFund = card.isBought, .ReceiveDay = card.days.dayCount, .IsReceiveToday = card.days.IsTodayMarked(player)};
}

// Gives the reward after the last one received, whatever the calendar says. After three rewards
// dayCount is 3 and mark 4 comes next; a day without a visit delays the rest but loses nothing.
net::CSMonthCardFundReceiveRes ReceiveMonthCard(Player& player, const net::CSMonthCardFundReceiveReq&) {
  RequireOpen(player, ACTIVITY_TYPE_MONTH_CARD_FUND);
  FundOfRole& card = ThisRound<FundOfRole>(player, ACTIVITY_TYPE_MONTH_CARD_FUND);
  Require(card.isBought, "尚未购买月卡");
  // Looked up before Mark counts today, since afterwards dayCount + 1 would name the reward after
  // this one. When the last one was received there is no such mark, and the request ends here.
  const FundMark& day =
      Require(FindIn(kFunds->monthCard.rewards, &FundMark::mark, card.days.dayCount + 1), "月卡的奖励已经领完");
  Require(card.days.Mark(player), "今日已经领取，明日再来");
  return {.BootyAwardList = player.Grant(day.rewards)};
}

// The day after its last reward, the card is for sale again.
void EndSpentMonthCard(Player& player) {
  if (!RoundOf(player, ACTIVITY_TYPE_MONTH_CARD_FUND).isOpen) return;
  FundOfRole& card = ThisRound<FundOfRole>(player, ACTIVITY_TYPE_MONTH_CARD_FUND);
  // Clearing the record also clears isBought, which lets the order check in SellFunds pass again.
  // With 30 rewards this happens on the first new day that finds dayCount at 30; until then the
  // card still shows as bought.
  if (std::cmp_greater_equal(card.days.dayCount, kFunds->monthCard.rewards.size())) card = {};
}

// The activity of the fund that these goods are; nothing for others.
std::optional<ResDef::ActivityType> FundSoldAs(const PaidGoods& goods) {
  const auto is = [&](const FundPlan& plan) { return std::cmp_equal(plan.goodsId, goods.GoodsID); };
  if (is(kFunds->superValue)) return ACTIVITY_TYPE_SUPER_VALUE_FUND;
  if (is(kFunds->grow)) return ACTIVITY_TYPE_GROW_FUND;
  if (is(kFunds->monthCard)) return ACTIVITY_TYPE_MONTH_CARD_FUND;
  return std::nullopt;
}

void SellFunds(Server& server) {
  OnOrder(server, [](const Player& player, const PaidGoods& goods) {
    const auto fund = FundSoldAs(goods);
    if (!fund) return;
    RequireOpen(player, *fund);
    // isBought holds for the round, so a fund sells once in each; only the card is cleared
    // earlier, by EndSpentMonthCard.
    Require(!ThisRound<FundOfRole>(player, *fund).isBought, "已经购买过了");
  });
  OnPaid(server, [](Player& player, Payment& payment) {
    if (const auto fund = FundSoldAs(payment.goods)) ThisRound<FundOfRole>(player, *fund).isBought = true;
  });
}

}  // namespace

void RegisterFundService(Server& server) {
  Sync<net::CSNotifySuperValueFundCfg>(server, SuperValueFundTerms);
  Sync<net::CSNotifySuperValueFundData>(server, SuperValueFundData);
  Sync<net::CSNotifyGrowFundCfg>(server, GrowFundTerms);
  Sync<net::CSNotifyGrowFundData>(server, GrowFundData);
  Sync<net::CSNotifyMonthCardFundCfg>(server, MonthCardTerms);
  Sync<net::CSNotifyMonthCardFundData>(server, MonthCardData);

  Serve<net::CSReceiveSuperValueFundAwardReq>(server, [](Player& player, const auto& request) {
    const int today = ThisRound<FundOfRole>(player, ACTIVITY_TYPE_SUPER_VALUE_FUND).days.dayCount;
    return net::CSReceiveSuperValueFundAwardRes{
        .BootyAwardList =
            ClaimMark(player, ACTIVITY_TYPE_SUPER_VALUE_FUND, kFunds->superValue, request.LoginDay, today)};
  });
  Serve<net::CSReceiveGrowFundAwardReq>(server, [](Player& player, const auto& request) {
    // The level is read at the time of the claim, so nothing has to be recorded when a role rises.
    return net::CSReceiveGrowFundAwardRes{
        .BootyAwardList = ClaimMark(player, ACTIVITY_TYPE_GROW_FUND, kFunds->grow, request.RoleLevel, LevelOf(player))};
  });
  Serve<net::CSMonthCardFundReceiveReq>(server, ReceiveMonthCard);
  SellFunds(server);

  OnNewDay(server, EndSpentMonthCard);
  OnTick(server, [](Player& player) {
    if (!RoundOf(player, ACTIVITY_TYPE_SUPER_VALUE_FUND).isOpen) return;
    // Called on ticks and not only at login, so a role that stays on past midnight gets the new
    // day too. Mark counts a day once, however many ticks it has.
    ThisRound<FundOfRole>(player, ACTIVITY_TYPE_SUPER_VALUE_FUND).days.Mark(player);
  });
  OnVeteran(server, [](Player& player) {
    const auto give = [&player](ResDef::ActivityType type, int days, std::set<int> claimedMarks) {
      auto& fund = ThisRound<FundOfRole>(player, type);
      fund.isBought = true;
      fund.days.dayCount = days;
      fund.claimedMarks = std::move(claimedMarks);
    };
    // Five login days with four claimed leaves day 5 ready to take. The card has given three
    // rewards, so its next is the fourth.
    give(ACTIVITY_TYPE_SUPER_VALUE_FUND, 5, {1, 2, 3, 4});
    give(ACTIVITY_TYPE_MONTH_CARD_FUND, 3, {});
  });
}

}  // namespace StandIn
