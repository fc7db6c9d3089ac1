// The player's answers to level events: a pick, the evil spirit's bargain, a reward, and the merchant's goods.
#include "GameProto/Params.h"
#include "GameProto/ResDef/FuncIdDef.h"
#include "GameProto/ResDef/MysteriousLadyBossConfig.h"
#include "GameProto/net/CSBossBuyItemReq.h"
#include "GameProto/net/CSSelectLevelEventReq.h"
#include "GameProto/net/CSSelectLevelEventRes.h"
#include "standin/services/level/LevelEvents.h"

namespace StandIn {
namespace {

net::CSSelectLevelEventRes AnswerEvent(Player& player, const net::CSSelectLevelEventReq& request) {
  using enum net::LevelEventType;
  EventAnswer& last = player.Kept<ChapterRun>().lastAnswer;
  // Must come before Take, which would refuse an event that is already closed. An id of 0 means
  // that nothing has been answered yet.
  if (last.eventGid != 0 && std::cmp_equal(last.eventGid, request.EventGID)) return last.answer;
  const net::CSLevelEventData event = LevelEvents::Take(player, request.EventGID);
  net::CSSelectLevelEventRes answer = {.EventType = event.EventType};
  int32_t index = request.SkillIdx;
  // Here the server draws the entry and tells the client which; the index in the request is
  // ignored.
  if (event.EventType == LevelEventGetReward) {
    index = answer.TaoistRandIdx = static_cast<int32_t>(player.Luck().Below(std::ssize(event.SkillList)));
  }
  Require(event.EventType != LevelEventShop && index >= 0 && index < std::ssize(event.SkillList), "没有这个选项");

  std::vector skillIds = {event.SkillList[index]};
  // The price comes first, since the client's tip names the last.
  if (event.EventType == LevelEventEvil) skillIds.insert(skillIds.begin(), IntParam(ResDef::FuncIdDef::EvilFixSkillID));
  answer.BootyList = LevelEvents::Learn(player, skillIds);
  // Remembered only once Learn has gone through, so that a refused pick is not repeated as an
  // answer.
  last = {event.EventGID, answer};
  return answer;
}

// The goods are paid from the role's own purse, and go straight into his bag.
void BuyFromMerchant(Player& player, const net::CSBossBuyItemReq& request) {
  ChapterRun& run = player.Kept<ChapterRun>();
  const auto isThisMerchant = [&](const net::CSLevelEventData& event) {
    // A shop's list holds the merchant's row id, not skills.
    return event.EventType == net::LevelEventType::LevelEventShop && event.SkillList[0] == request.BossEventID;
  };
  Require(!run.isStopped && std::ranges::any_of(run.events, isThisMerchant), "商人已经离开");

  const auto& merchant = Require(Table<ResDef::MysteriousLadyBossConfig>().Get(request.BossEventID), "商人已经离开");
  std::vector<ResDef::ItemAttributeData> shown(merchant.AttrItemData.begin(), merchant.AttrItemData.end());
  // Empty slots are dropped before the index is used, so it counts only real goods: of the slots
  // 5, 0, 9, index 1 means 9.
  std::erase_if(shown, [](const ResDef::ItemAttributeData& goods) { return goods.GoodID == 0; });
  Require(request.BuyIdx >= 0 && request.BuyIdx < std::ssize(shown), "没有这件商品");
  // The insertion fails for an index that is already in the set, and so each of the goods is sold
  // once. LeaveBehind empties the set for the next merchant.
  Require(run.boughtGoods.insert(request.BuyIdx).second, "这件商品已经售出");
  player.Pay(shown[request.BuyIdx]);
  player.GrantItem(shown[request.BuyIdx].GoodID, shown[request.BuyIdx].GoodNum);
  // With the last of the goods sold the event closes, and no longer counts as left behind.
  if (run.boughtGoods.size() == shown.size()) std::erase_if(run.events, isThisMerchant);
}

}  // namespace

void RegisterLevelEventService(Server& server) {
  Serve<net::CSSelectLevelEventReq>(server, AnswerEvent);
  Serve<net::CSBossBuyItemReq>(server, BuyFromMerchant);
}

}  // namespace StandIn
