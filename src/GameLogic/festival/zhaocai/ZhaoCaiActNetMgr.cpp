/*
 * Carries the event between server and client. Each push is stored in the data manager, and for
 * the tier and the records an event then tells the windows to read again. The answer to a deposit
 * does not touch that state; it is only shown as a reward.
 */
#include "GameLogic/festival/zhaocai/ZhaoCaiActNetMgr.h"

#include "GameLogic/config/ItemConfigMgr.h"
#include "GameLogic/events/ICommUI.h"
#include "GameLogic/events/IWelfareUI.h"
#include "GameLogic/festival/zhaocai/ZhaoCaiActDataMgr.h"
#include "GameLogic/net/Ask.h"
#include "GameProto/ResDef/CurrencyTypeConfig.h"
#include "GameProto/net/CSBootyAwardList.h"
#include "GameProto/net/CSZhaoCaiActInputReq.h"

namespace TzGame {
namespace {

void ShowReturn(const net::CSZhaoCaiActInputRes& answer) {
  const ResDef::CurrencyTypeConfig* currency = ItemConfigMgr::Instance().GetCurrencyTypeCfg(answer.MoneyType);
  // A currency without a config row has no booty type to show, so no reward window opens.
  if (currency == nullptr) return;
  net::CSBootyAwardList awards;
  awards.AwardItem.push_back({.AwardItemType = static_cast<int32_t>(currency->BootyType),
                              .AwardItemCnt = static_cast<int32_t>(answer.MoneyCnt)});
  ICommUI::ShowGetRewardUI(awards, /*bShowExp=*/false);
}

}  // namespace

void ZhaoCaiActNetMgr::Init() {
  OnPush<net::CSNotifyZhaoCaiActData>([](const auto& data) {
    // Stored before the event goes out, because the window reads it back from the manager.
    ZhaoCaiActDataMgr::Instance().HandleZhaoCaiData(data);
    IWelfareUI::RefreshZhaoCaiMaoData();
  });
  OnPush<net::CSNotifyZhaoCaiActRecords>([](const auto& records) {
    ZhaoCaiActDataMgr::Instance().HandleZhaoCaiActRecord(records);
    IWelfareUI::RefreshZhaoCaiRecord();
  });
  // No event follows: the odds window reads the config when it is created.
  OnPush<net::CSNotifyZhaoCaiActCfg>(
      [](const auto& config) { ZhaoCaiActDataMgr::Instance().HandZhaoCaiActCfg(config); });
}

void ZhaoCaiActNetMgr::ReqZhaoCaiActInput() { Ask(net::CSZhaoCaiActInputReq{}, &ShowReturn); }

}  // namespace TzGame
