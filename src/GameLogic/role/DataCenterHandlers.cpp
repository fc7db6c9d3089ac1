// The server's notifications that the data centre takes itself, and where each of them goes.
#include "GameBase/CSMsgResult.h"
#include "GameLogic/app/QorUtil.h"
#include "GameLogic/app/TimeUtil.h"
#include "GameLogic/common/activity/ActivityDataMgr.h"
#include "GameLogic/cultivation/wuxue/PlayerWuXueData.h"
#include "GameLogic/events/ICommUI.h"
#include "GameLogic/events/IFashionUI.h"
#include "GameLogic/events/IWuXueUI.h"
#include "GameLogic/lottery/snatch/SnatchTreasureDataMgr.h"
#include "GameLogic/modes/worldboss/WorldBossDataMgr.h"
#include "GameLogic/net/GameClient.h"
#include "GameLogic/pet/fashion/PlayerFashionData.h"
#include "GameLogic/pet/pets/PetNetMgr.h"
#include "GameLogic/pet/pets/PlayerPetData.h"
#include "GameLogic/role/DataCenterSys.h"
#include "GameLogic/role/PlayerData.h"
#include "GameLogic/shop/goods/ShopDataMgr.h"
#include "GameProto/ResDef/CurrencyType.h"
#include "GameProto/net/CSActLogoutRes.h"
#include "GameProto/net/CSBroadcastNotifyRes.h"
#include "GameProto/net/CSChargeDataRes.h"
#include "GameProto/net/CSFashionYuanfenData.h"
#include "GameProto/net/CSNotifyActivityOpenConfig.h"
#include "GameProto/net/CSNotifyDuoBaoActPlayerData.h"
#include "GameProto/net/CSNotifyEquipQiHun.h"
#include "GameProto/net/CSNotifyFeedbackTicketData.h"
#include "GameProto/net/CSNotifyJiangHuActData.h"
#include "GameProto/net/CSNotifyKvAttrData.h"
#include "GameProto/net/CSNotifyLingZhuBagData.h"
#include "GameProto/net/CSNotifyLongHunLongShi.h"
#include "GameProto/net/CSNotifyPlayerSuiJiaoYin.h"
#include "GameProto/net/CSNotifyQiHunZhenQi.h"
#include "GameProto/net/CSNotifyQiYuanZhenQi.h"
#include "GameProto/net/CSNotifyRoleDataDirty.h"
#include "GameProto/net/CSNotifySvrTime.h"
#include "GameProto/net/CSNotifyWuXueData.h"
#include "GameProto/net/CSPetDataRes.h"
#include "GameProto/net/CSPetEntryDataNotify.h"
#include "GameProto/net/CSPkg.h"
#include "GameProto/net/CSRoleLoginRes.h"

namespace TzGame {
namespace {

using enum ResDef::CurrencyType;

constexpr uint8_t kWorldBossBroadcast = 4;

// Calls `handle(package)` for each good package of the message's command.
template <class Message, class Handle>
void OnPackage(Handle handle) {
  GameClient::Instance().RegCmdHandle(Message::kCmd, [handle](CSMsgResult result, const net::CSPkg* package) {
    if (!QorUtil::CheckHaveError<Message>(result, package)) handle(*package);
  });
}

template <class Message>
void OnMessage(void (*handle)(const Message&)) {
  OnPackage<Message>([handle](const net::CSPkg& package) { handle(package.Body.Get<Message>()); });
}

// Only while a role is logged in.
template <class Message, class Handle>
void OnRoleMessage(Handle handle) {
  OnPackage<Message>([handle](const net::CSPkg& package) {
    if (PlayerData* role = DataCenterSys::Instance().CurPlayerData()) handle(*role, package.Body.Get<Message>());
  });
}

template <class Message, class Number>
void OnBalance(Number Message::*balance, ResDef::CurrencyType currency) {
  OnRoleMessage<Message>(
      [=](PlayerData& role, const Message& message) { role.UpdateCurrency(currency, message.*balance); });
}

void HandleBroadcast(const net::CSBroadcastNotifyRes& broadcast) {
  if (broadcast.Msg.empty()) return;
  if (broadcast.Type == kWorldBossBroadcast) WorldBossDataMgr::Instance().HandBossEvent(broadcast);
  ICommUI::ShowGameWorldTip(broadcast);
}

// Despite its name, the zone field holds seconds east of Greenwich.
void HandleServerTime(const net::CSNotifySvrTime& time) { TimeUtil::SetServerTime(time.SvrTime, time.tz_minuteswest); }

void RegWorldHandlers() {
  OnMessage(HandleBroadcast);
  OnMessage(HandleServerTime);
  OnMessage<net::CSChargeDataRes>([](const auto& records) { ShopDataMgr::Instance().UpdateChargeData(records); });
  OnPackage<net::CSNotifyActivityOpenConfig>([](const net::CSPkg& package) {
    ActivityDataMgr::Instance().OnActivityOpenConfig(CSMsgResult::NoError, &package);
  });
}

void RegRoleHandlers() {
  OnRoleMessage<net::CSNotifyRoleDataDirty>([](PlayerData&, const auto& message) {
    DataCenterSys::Instance().ProcessRoleData(message.RoleData, RoleDataSource::Notification);
  });
  OnRoleMessage<net::CSNotifyKvAttrData>(
      [](PlayerData& role, const auto& message) { role.UpdateShowAttrData(message.KvAttrData); });
  OnRoleMessage<net::CSNotifyWuXueData>([](PlayerData& role, const auto& message) {
    role.WuXueData().UpdateWuXueData(message);
    IWuXueUI::UpdateWuXueData();
  });
  OnRoleMessage<net::CSFashionYuanfenData>([](PlayerData& role, const auto& message) {
    role.FashionData().UpdateFashionYuanFen(message);
    IFashionUI::UpdateFashionYuanFenData();
  });
  OnRoleMessage<net::CSPetEntryDataNotify>([](PlayerData& role, const auto& message) {
    role.PetData().UpdatePetData(message.PetEntry, PlayerPetData::Notify::Yes);
  });
  OnPackage<net::CSPetDataRes>([](const net::CSPkg& package) {
    const PlayerData* role = DataCenterSys::Instance().CurPlayerData();
    if (role == nullptr) return;
    role->PetData().ClearPetMaps();
    PetNetMgr::Instance().PetDataRes(CSMsgResult::NoError, &package);
  });
}

void RegBalanceHandlers() {
  OnBalance(&net::CSNotifyEquipQiHun::EquipQiHun, CURRENCY_EQUIP_QIHUN);
  OnBalance(&net::CSNotifyPlayerSuiJiaoYin::SuiJiaoYin, CURRENCY_SUIJIAOYIN);
  OnBalance(&net::CSNotifyQiYuanZhenQi::QiYuanZhenQi, CURRENCY_QIYUANZHENQI);
  OnBalance(&net::CSNotifyQiHunZhenQi::QiHunZhenQi, CURRENCY_QIHUNZHENQI);
  OnBalance(&net::CSNotifyLongHunLongShi::LongShi, CURRENCY_LONGSHI);
  OnBalance(&net::CSNotifyFeedbackTicketData::FeedbackTicket, CURRENCY_FEEDBACK_TICKET);
  OnBalance(&net::CSNotifyJiangHuActData::TreasureScore, CURRENCY_TREASURE_SCORE);
  OnBalance(&net::CSNotifyLingZhuBagData::LingZhuCrystal, CURRENCY_LINGZHU_CRYSTAL);
  OnRoleMessage<net::CSNotifyDuoBaoActPlayerData>([](PlayerData& role, const auto& message) {
    role.UpdateCurrency(CURRENCY_DUOBAO_TICKET, message.DuoBaoTicket);
    role.UpdateCurrency(CURRENCY_DUOBAO_POINT, message.DuoBaoPoint);
    SnatchTreasureDataMgr::Instance().UpdateActPlayerData(message);
  });
}

}  // namespace

void DataCenterSys::RegCmdHandles() {
  GameClient::Instance().RegCmdHandle(net::CSRoleLoginRes::kCmd, Bind<&DataCenterSys::HandleRoleLoginRes>(this));
  GameClient::Instance().RegCmdHandle(net::CSActLogoutRes::kCmd, Bind<&DataCenterSys::HandleActLoginOutRes>(this));
  RegWorldHandlers();
  RegRoleHandlers();
  RegBalanceHandlers();
}

}  // namespace TzGame
