// The currencies that travel in a message of their own. The others lie in the role's base data, or in a message of
// their feature, which fills them in from Player::Balance.
#include "GameProto/net/CSNotifyEquipQiHun.h"
#include "GameProto/net/CSNotifyFeedbackTicketData.h"
#include "GameProto/net/CSNotifyLongHunLongShi.h"
#include "GameProto/net/CSNotifyPlayerSuiJiaoYin.h"
#include "GameProto/net/CSNotifyQiHunZhenQi.h"
#include "GameProto/net/CSNotifyQiYuanZhenQi.h"
#include "standin/Service.h"

namespace StandIn {
namespace {

template <class Message>
void SyncBalance(Server& server, Currency currency) {
  Sync<Message>(server, [=](const Player& player) { return Message{static_cast<uint32_t>(player.Balance(currency))}; });
}

}  // namespace

void RegisterBalanceService(Server& server) {
  using enum ResDef::CurrencyType;
  SyncBalance<net::CSNotifyEquipQiHun>(server, CURRENCY_EQUIP_QIHUN);
  SyncBalance<net::CSNotifyPlayerSuiJiaoYin>(server, CURRENCY_SUIJIAOYIN);
  SyncBalance<net::CSNotifyQiYuanZhenQi>(server, CURRENCY_QIYUANZHENQI);
  SyncBalance<net::CSNotifyQiHunZhenQi>(server, CURRENCY_QIHUNZHENQI);
  SyncBalance<net::CSNotifyLongHunLongShi>(server, CURRENCY_LONGSHI);
  SyncBalance<net::CSNotifyFeedbackTicketData>(server, CURRENCY_FEEDBACK_TICKET);
}

}  // namespace StandIn
