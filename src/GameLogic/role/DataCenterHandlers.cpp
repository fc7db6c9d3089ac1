// The server's notifications that the data centre takes itself, and where each of them goes.
#include "GameLogic/app/TimeUtil.h"
#include "GameLogic/common/activity/ActivityDataMgr.h"
#include "GameLogic/cultivation/wuxue/PlayerWuXueData.h"
#include "GameLogic/events/ICommUI.h"
#include "GameLogic/events/IFashionUI.h"
#include "GameLogic/events/IWuXueUI.h"
#include "GameLogic/lottery/snatch/SnatchTreasureDataMgr.h"
#include "GameLogic/modes/worldboss/WorldBossDataMgr.h"
#include "GameLogic/net/Ask.h"
#include "GameLogic/pet/fashion/PlayerFashionData.h"
#include "GameLogic/pet/pets/PetNetMgr.h"
#include "GameLogic/pet/pets/PlayerPetData.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/shop/goods/ShopDataMgr.h"
#include "GameProto/ResDef/CurrencyType.h"
#include "GameProto/net/BroadcastType.h"
#include "GameProto/net/CSActLogoutRes.h"
#include "GameProto/net/CSBroadcastNotifyRes.h"
#include "GameProto/net/CSChargeDataRes.h"
#include "GameProto/net/CSFashionYuanfenData.h"
#include "GameProto/net/CSNotifyActivityOpenConfig.h"
#include "GameProto/net/CSNotifyDuoBaoActPlayerData.h"
#include "GameProto/net/CSNotifyEquipQiHun.h"
#include "GameProto/net/CSNotifyFaBaoSpiritBagData.h"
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
#include "GameProto/net/CSRoleLoginRes.h"

namespace TzGame {
namespace {

using enum ResDef::CurrencyType;

// Only while a role is logged in.
template <class Message, class Handle>
void OnRoleMessage(Handle handle) {
  // The role is looked up when the message arrives, not at registration, so one registration
  // serves every later login. A message that comes without a role is dropped.
  OnPush<Message>([handle](const Message& message) {
    if (CurrentRole()) handle(*CurrentRole(), message);
  });
}

// Both types are deduced from the member pointer, so a call names just the field and its currency.
// The field's value goes to UpdateCurrency as it came.
template <class Message, class Number>
void OnBalance(Number Message::* balance, ResDef::CurrencyType currency) {
  OnRoleMessage<Message>(
      [=](PlayerData& role, const Message& message) { role.UpdateCurrency(currency, message.*balance); });
}

void HandleBroadcast(const net::CSBroadcastNotifyRes& broadcast) {
  // An empty text ends the handling here, so a world boss broadcast without one does not reach the
  // boss data either.
  if (broadcast.Msg.empty()) return;
  // A boss broadcast goes both ways: first to the boss data, then to the tip like any other.
  if (broadcast.Type == net::BroadcastType::kWorldBoss) WorldBossDataMgr::Instance().HandBossEvent(broadcast);
  ICommUI::ShowGameWorldTip(broadcast);
}

// Despite its name, the zone field holds seconds east of Greenwich.
void HandleServerTime(const net::CSNotifySvrTime& time) { TimeUtil::SetServerTime(time.SvrTime, time.tz_minuteswest); }

// These use OnPush directly and so run without a role too; none of them touches PlayerData here.
void RegWorldHandlers() {
  OnPush<net::CSBroadcastNotifyRes>(HandleBroadcast);
  OnPush<net::CSNotifySvrTime>(HandleServerTime);
  OnPush<net::CSChargeDataRes>([](const auto& charges) { ShopDataMgr::Instance().UpdateChargeData(charges); });
  OnPush<net::CSNotifyActivityOpenConfig>(
      [](const auto& open) { ActivityDataMgr::Instance().OnActivityOpenConfig(open); });
}

void RegRoleHandlers() {
  OnRoleMessage<net::CSNotifyRoleDataDirty>([](PlayerData&, const auto& message) {
    // The role argument goes unused because ProcessRoleData fetches the role itself. The source
    // marks the data as a notification, which the update of the base data receives.
    DataCenterSys::Instance().ProcessRoleData(message.RoleData, RoleDataSource::Notification);
  });
  OnRoleMessage<net::CSNotifyKvAttrData>(
      [](PlayerData& role, const auto& message) { role.UpdateShowAttrData(message.KvAttrData); });
  OnRoleMessage<net::CSNotifyWuXueData>([](PlayerData& role, const auto& message) {
    // The data is updated before the event is sent, so that windows which redraw on it read the
    // new values. The fashion handler below keeps the same order.
    role.WuXueData().UpdateWuXueData(message);
    IWuXueUI::UpdateWuXueData();
  });
  OnRoleMessage<net::CSFashionYuanfenData>([](PlayerData& role, const auto& message) {
    role.FashionData().UpdateFashionYuanFen(message);
    IFashionUI::UpdateFashionYuanFenData();
  });
  OnRoleMessage<net::CSPetEntryDataNotify>([](PlayerData& role, const auto& message) {
    // Updates from the entries sent, without clearing the pet maps as the full answer below does.
    role.PetData().UpdatePetData(message.PetEntry, PlayerPetData::Notify::Yes);
  });
  OnRoleMessage<net::CSPetDataRes>([](PlayerData& role, const auto& message) {
    // Clearing must come first: it keeps old pets from outlasting the new answer, and done
    // afterwards it could throw away what the answer had just brought.
    role.PetData().ClearPetMaps();
    PetNetMgr::Instance().PetDataRes(message);
  });
}

// Each OnBalance line ties one message field to one currency. A further currency that arrives
// alone in its message needs only another such line.
void RegBalanceHandlers() {
  OnBalance(&net::CSNotifyEquipQiHun::EquipQiHun, CURRENCY_EQUIP_QIHUN);
  OnBalance(&net::CSNotifyPlayerSuiJiaoYin::SuiJiaoYin, CURRENCY_SUIJIAOYIN);
  OnBalance(&net::CSNotifyQiYuanZhenQi::QiYuanZhenQi, CURRENCY_QIYUANZHENQI);
  OnBalance(&net::CSNotifyQiHunZhenQi::QiHunZhenQi, CURRENCY_QIHUNZHENQI);
  OnBalance(&net::CSNotifyLongHunLongShi::LongShi, CURRENCY_LONGSHI);
  OnBalance(&net::CSNotifyFeedbackTicketData::FeedbackTicket, CURRENCY_FEEDBACK_TICKET);
  OnBalance(&net::CSNotifyJiangHuActData::TreasureScore, CURRENCY_TREASURE_SCORE);
  OnBalance(&net::CSNotifyLingZhuBagData::LingZhuCrystal, CURRENCY_LINGZHU_CRYSTAL);
  OnBalance(&net::CSNotifyFaBaoSpiritBagData::SpiritCrystal, CURRENCY_SPIRIT_CRYSTAL);
  // Written out because this message carries two balances and the activity's own data, while
  // OnBalance takes a single field. The balances go first, so the activity's manager can already
  // count on them.
  OnRoleMessage<net::CSNotifyDuoBaoActPlayerData>([](PlayerData& role, const auto& message) {
    role.UpdateCurrency(CURRENCY_DUOBAO_TICKET, message.DuoBaoTicket);
    role.UpdateCurrency(CURRENCY_DUOBAO_POINT, message.DuoBaoPoint);
    SnatchTreasureDataMgr::Instance().UpdateActPlayerData(message);
  });
}

}  // namespace

void DataCenterSys::RegCmdHandles() {
  // Login and logout answers are bound to this object without the role test, since a login answer
  // normally arrives while there is no role and OnRoleMessage would drop it. The object has to
  // outlive these registrations.
  OnPush<net::CSRoleLoginRes>(Bind<&DataCenterSys::HandleRoleLoginRes>(this));
  OnPush<net::CSActLogoutRes>(Bind<&DataCenterSys::HandleActLoginOutRes>(this));
  RegWorldHandlers();
  RegRoleHandlers();
  RegBalanceHandlers();
}

}  // namespace TzGame
