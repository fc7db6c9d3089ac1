/*
 * Sends the requests for rank lists and turns the pushed reward tables of four ranks into tiers.
 * Init registers the four listeners, which pass their tiers to PlayerRankDataMgr::SetTiers. Both
 * forms of PlayerRankReq send the same message and differ only in who gets the answer.
 */
#include "GameLogic/social/rank/PlayerRankNetMgr.h"

#include "GameLogic/net/Ask.h"
#include "GameLogic/social/rank/PlayerRankDataMgr.h"
#include "GameProto/net/CSGetPlayerRankReq.h"
#include "GameProto/net/RankActivityMessages.h"

namespace TzGame {
namespace {

using namespace net;

// The messages differ in type and in the field that holds the minimum, so that field comes as a
// pointer to member. Entry is deduced from it; Message has to be named. The handler outlives this
// call and therefore captures by value.
template <class Message, class Entry>
void HearTiers(CSRankIDCommonList kind, int32_t Entry::* minimum) {
  OnPush<Message>([=](const Message& message) {
    std::vector<RankTier> tiers;
    for (const Entry& entry : message.RankActBootyCfg) {
      tiers.push_back({entry.Ranklow, entry.RankHigh, entry.*minimum, entry.BootyAwardList});
    }
    PlayerRankDataMgr::Instance().SetTiers(kind, std::move(tiers));
  });
}

}  // namespace

void PlayerRankNetMgr::Init() {
  using enum CSRankIDCommonList;
  constexpr auto kMinConsume = &CSConsumeRankActBootyEntry::MinConsume;
  constexpr auto kMinCharge = &CSChargeRankActBootyEntry::MinCharge;
  HearTiers<CSNotifyConsumeRankActCfg>(RANKID_PLAYER_CONSUME_ACT, kMinConsume);
  HearTiers<CSNotifyAllSvrConsumeRankActCfg>(RANKID_PLAYER_CROSS_SVR_CONSUME_ACT, kMinConsume);
  HearTiers<CSNotifyChargeRankActCfg>(RANKID_PLAYER_CHARGE_ACT, kMinCharge);
  HearTiers<CSNotifyAllSvrChargeRankActCfg>(RANKID_PLAYER_CROSS_SVR_CHARGE_ACT, kMinCharge);
}

void PlayerRankNetMgr::PlayerRankReq(CSRankIDCommonList kind, int topCount) {
  PlayerRankReq(kind, topCount,
                [](const CSGetPlayerRankRes& answer) { PlayerRankDataMgr::Instance().UpdataRankInfo(answer); });
}

void PlayerRankNetMgr::PlayerRankReq(CSRankIDCommonList kind, int topCount,
                                     const Delegate<void(const CSGetPlayerRankRes&)>& callback) {
  Ask(CSGetPlayerRankReq{.RankTypeID = static_cast<int32_t>(kind), .TopCnt = topCount}, callback);
}

}  // namespace TzGame
