// What a role does with the people of the sects: talks, greetings, gifts, partners with their dual cultivation,
// practice under a master, and encounters.
#include "GameProto/ResDef/FuncType.h"
#include "GameProto/ResDef/MenPaiNpcFuncType.h"
#include "GameProto/ResDef/PlayerExpConfig.h"
#include "GameProto/ResDef/XiaLvType.h"
#include "GameProto/net/CSNotifyMenPaiQiYu.h"
#include "GameProto/net/MenPaiMessages.h"
#include "standin/services/mainui/Functions.h"
#include "standin/services/social/MenPai.h"

namespace StandIn {
namespace {

using namespace ResDef;
using net::CSNotifyMenPaiData;

constexpr auto kXiuWei = CurrencyType::CURRENCY_XIUWEI;

struct VeteranInSect {
  uint32_t sect = 0;
  uint32_t office = 0;
  std::vector<net::CSMenPaiNpcEntry> npcs;
  // Time: the hours since then.
  std::vector<net::CSMenPaiEventEntry> events;
  std::vector<net::CSShuangXiuRecordEntry> shuangXiuRecords;
  std::vector<uint32_t> encounters;
  RewardList goods;
  STORED(VeteranInSect, sect, office, npcs, events, shuangXiuRecords, encounters, goods)
};

const DataFile<VeteranInSect> kVeteran("social/menpai");

const MenPaiParamConfig& Params() { return Table<MenPaiParamConfig>().Only(); }

const PlayerExpConfig& LevelRow(uint32_t level) {
  return Require(Table<PlayerExpConfig>().Get(level), Refusal::ServerFault);
}

struct Reply {
  RewardList rewards;
  std::string text;
};

// One of his lines for the occasion, with what it brings.
Reply HearFrom(Player& player, uint32_t npcId, MenPaiNpcFuncType occasion, net::MenPaiEventType event) {
  auto lines = Table<MenPaiTalkConfig>().Where(&MenPaiTalkConfig::MenPaiNpcID, npcId);
  std::erase_if(lines, [&](const auto* line) { return line->FuncType != static_cast<uint8_t>(occasion); });
  const auto* drawn = player.Luck().ByWeight(lines, [](const auto* line) { return line->Weight; });
  const MenPaiTalkConfig& line = *Require(drawn, "对方今日无话可说");
  MenPai::GainFavour(player, npcId, line.HaoGanDu);
  MenPai::Log(player, event, line.TalkID);
  return {player.GrantBooty(line.BootyID), line.Text};
}

net::CSMenPaiNpcTalkRes Talk(Player& player, const net::CSMenPaiNpcTalkReq& request) {
  Require(++MenPai::NpcOf(player, request.MenPaiNpcID).TodayTalkCnt == 1, "话已说尽，改日再叙");
  Require(++player.Synced<CSNotifyMenPaiData>().MenPaiNpcData.TodayTalkCnt <= Params().DailyTalkCnt, "今日话已说尽");
  const Reply reply = HearFrom(player, request.MenPaiNpcID, MenPaiNpcFuncType::MENPAI_NPC_FUNC_TYPE_TALK,
                               net::MenPaiEventType::MENPAI_EVENT_NPC_TALK);
  return {.BootyList = reply.rewards, .Text = reply.text};
}

net::CSMenPaiNpcQingAnRes Greet(Player& player, const net::CSMenPaiNpcQingAnReq& request) {
  Require(++player.Synced<CSNotifyMenPaiData>().MenPaiNpcData.TodayQingAnCnt == 1, "今日已请过安了");
  player.Did({"greeted"});
  const Reply reply = HearFrom(player, request.MenPaiNpcID, MenPaiNpcFuncType::MENPAI_NPC_FUNC_TYPE_QINGAN,
                               net::MenPaiEventType::MENPAI_EVENT_NPC_QINGAN);
  return {.BootyList = reply.rewards, .Text = reply.text};
}

net::CSMenPaiSendNpcGiftRes GiveGift(Player& player, const net::CSMenPaiSendNpcGiftReq& request) {
  const auto& gift = Require(Table<MenPaiNpcGiftConfig>().Find(request.ItemID), "这不是能送出手的礼物");
  const uint32_t given = ++MenPai::NpcOf(player, request.MenPaiNpcID).TodaySendGiftCnt;
  Require(given <= Table<MenPaiNpcConfig>().Find(request.MenPaiNpcID)->DailySendGiftCnt, "对方今日不便再收礼");
  player.Pay(Price::Goods(gift.ItemID, 1));
  MenPai::GainFavour(player, request.MenPaiNpcID, gift.HaoGanDu);
  const RewardList thanks = player.GrantBooty(gift.BootyID);
  MenPai::Log(player, net::MenPaiEventType::MENPAI_EVENT_NPC_GIFT, request.MenPaiNpcID, gift.ItemID, thanks);
  return {.BootyList = thanks};
}

void TakePartner(Player& player, const net::CSMakeXiaLvReq& request) {
  net::CSMenPaiNpcEntry& npc = MenPai::NpcOf(player, request.MenPaiNpcID);
  const uint32_t suits = Table<MenPaiNpcConfig>().Find(request.MenPaiNpcID)->XiaLvType;
  Require(npc.IsXiaLv == 0, "你们早已是侠侣");
  Require(suits == XiaLvType::kEverybodys || std::cmp_equal(suits, player.Base().BodyType), "对方无意于此");
  Require(npc.HaoGanDuLv >= Params().XiaLvMinHaoGanLevel, "情谊还不够深");
  const auto& npcs = player.Synced<CSNotifyMenPaiData>().MenPaiNpcData.MenPaiNpcList;
  const auto partnerCount = std::ranges::count(npcs, 1, &net::CSMenPaiNpcEntry::IsXiaLv);
  Require(std::cmp_less(partnerCount, LevelRow(player.Base().Level).ShuangXiuNpcMaxCnt), "侠侣已满，不可三心二意");
  npc.IsXiaLv = npc.TodayShuangXiu = 1;
}

void PartWithPartner(Player& player, const net::CSXiaLvRmvReq& request) {
  net::CSMenPaiNpcEntry& npc = MenPai::NpcOf(player, request.MenPaiNpcID);
  Require(npc.IsXiaLv == 1, "对方不是你的侠侣");
  npc.IsXiaLv = 0;
  npc.HaoGanDu = 0;
  npc.HaoGanDuLv = Params().YuanJinHaoGanLevel - 1;  // which the row of that name describes
}

net::CSXiaLvShuangXiuRes PractiseTogether(Player& player, const net::CSXiaLvShuangXiuReq& request) {
  CSNotifyMenPaiData& data = player.Synced<CSNotifyMenPaiData>();
  net::CSMenPaiNpcEntry& npc = MenPai::NpcOf(player, request.MenPaiNpcID);
  Require(npc.IsXiaLv == 1, "对方不是你的侠侣");
  Require(npc.TodayShuangXiu == 1, "对方今日无心修炼");
  Require(DayOf(npc.LastShuangXiuTime) < DayOf(player.Now()), "今日已同修过");
  Require(++data.MenPaiNpcData.TodayShuangXiuCnt <= Params().DailyShuangXiuCnt, "今日双修的次数已用完");
  npc.LastShuangXiuTime = player.Now();

  const uint32_t talentId = Table<MenPaiNpcConfig>().Find(request.MenPaiNpcID)->ShuangXiuTianFu;
  const auto& talent = Require(Table<MenPaiNpcTianFuConfig>().Get(talentId), Refusal::ServerFault);
  const int percent =
      player.Luck().Between(static_cast<int>(talent.RandMin * 100), static_cast<int>(talent.RandMax * 100));
  const uint32_t xiuWei = LevelRow(player.Base().Level).ShuangXiuXiuWei * static_cast<uint32_t>(percent) / 100;
  RewardList rewards = player.Grant(kXiuWei, xiuWei);
  Rewards::Add(rewards, player.GrantBooty(talent.BootyID));

  MenPai::AppendNewest(data.ShuangXiuRecordData.ShuangXiuRecordList,
                       {player.Now(), request.MenPaiNpcID, xiuWei, rewards});
  return {.BootyList = rewards};
}

void StartPractice(Player& player, const net::CSMenPaiStartXiuLianReq& request) {
  const MenPaiOfficeConfig& office = MenPai::OfficeOf(player);
  net::CSMenPaiXiuLianData& practice = player.Synced<CSNotifyMenPaiData>().MenPaiXiuLianData;
  Require(practice.StartXiuLianTime == 0, "正在修炼");
  Require(++practice.TodayXiuLianCnt <= office.DailyXiuLianCnt, "今日修炼的次数已用完");
  player.Pay(request.XiuLianType == net::XiuLianType::Taught
                 ? Price::Money(office.TeachXiuLianMoneyType, office.TeachXiuLianMoneyCnt)
                 : Price::Money(office.SelfXiuLianMoneyType, office.SelfXiuLianMoneyCnt));
  practice.StartXiuLianTime = player.Now();
  practice.XiuLianType = request.XiuLianType;
  practice.StartXiuLianRoleLv = player.Base().Level;
}

RewardList FinishPractice(Player& player) {
  net::CSMenPaiXiuLianData& practice = player.Synced<CSNotifyMenPaiData>().MenPaiXiuLianData;
  Require(practice.StartXiuLianTime != 0, "并未修炼");
  Require(player.Now() >= practice.StartXiuLianTime + Params().XiuLianTime, "修炼还未圆满");
  practice.StartXiuLianTime = 0;
  const PlayerExpConfig& level = LevelRow(practice.StartXiuLianRoleLv);
  return player.Grant(kXiuWei, practice.XiuLianType == net::XiuLianType::Taught ? level.TeachXiuLianAddXiuWei
                                                                                : level.SelfXiuLianAddXiuWei);
}

// They wait until the function opens.
net::CSNotifyMenPaiQiYu EncountersToTell(const Player& player) {
  net::CSNotifyMenPaiQiYu encounters;
  if (IsFunctionOpen(player, FuncType::FUNC_TYPE_MEN_PAI_QI_YU)) encounters = player.Kept<net::CSNotifyMenPaiQiYu>();
  encounters.IsTotal = 1;
  return encounters;
}

RewardList ChooseInEncounter(Player& player, const net::CSMenPaiQiYuSelectReq& request) {
  auto& open = player.Synced<net::CSNotifyMenPaiQiYu>().QiYuList;
  const auto& entry = Require(FindIn(open, &net::CSMenPaiQiYuEntry::QiYuID, request.QiYuID), "机缘已逝");
  Require(entry.ExpiredTime == 0 || entry.ExpiredTime > player.Now(), "机缘已逝");
  const auto& encounter = Require(Table<MenPaiQiYuConfig>().Get(request.QiYuID), Refusal::ServerFault);
  Require(request.OptionID >= 1 && request.OptionID <= encounter.Options.size(), "没有这个选择");
  const MenPaiQiYuOption& option = encounter.Options[request.OptionID - 1];
  player.Pay(option);
  EraseIf(open, [&](const auto& other) { return other.QiYuID == request.QiYuID; });
  if (option.HaoGanDu != 0) MenPai::GainFavour(player, encounter.NpcID, option.HaoGanDu);
  return player.GrantBooty(option.BootyID);
}

void BeginDayWithNpcs(Player& player) {
  CSNotifyMenPaiData& data = player.Synced<CSNotifyMenPaiData>();
  data.MenPaiNpcData.TodayTalkCnt = data.MenPaiNpcData.TodayQingAnCnt = data.MenPaiNpcData.TodayShuangXiuCnt = 0;
  for (net::CSMenPaiNpcEntry& npc : data.MenPaiNpcData.MenPaiNpcList) npc.TodaySendGiftCnt = npc.TodayTalkCnt = 0;

  const auto encounters = MenPai::EncountersInSect(player);
  if (data.MenPaiBaseData.MenPaiID == 0 || encounters.empty()) return;
  MenPai::OfferEncounter(player, player.Luck().AnyOf(encounters)->QiYuID);
}

void BefriendSect(Player& player) {
  MenPai::Join(player, kVeteran->sect);
  MenPai::SetOffice(player, kVeteran->office);
  CSNotifyMenPaiData& data = player.Synced<CSNotifyMenPaiData>();
  data.MenPaiNpcData.MenPaiNpcList.assign(kVeteran->npcs);
  const auto copyOld = [&player](const auto& entries, auto& to) {
    to.assign(entries);
    for (auto& entry : to) entry.Time = player.Now() - entry.Time * kHour;
  };
  copyOld(kVeteran->events, data.MenPaiEventData.MenPaiEventList);
  copyOld(kVeteran->shuangXiuRecords, data.ShuangXiuRecordData.ShuangXiuRecordList);
  for (const uint32_t encounterId : kVeteran->encounters) MenPai::OfferEncounter(player, encounterId);
  player.Grant(kVeteran->goods);
}

}  // namespace

void RegisterMenPaiNpcService(Server& server) {
  Sync<net::CSNotifyMenPaiQiYu>(server, EncountersToTell);
  Serve<net::CSMenPaiNpcTalkReq>(server, Talk);
  Serve<net::CSMenPaiNpcQingAnReq>(server, Greet);
  Serve<net::CSMenPaiSendNpcGiftReq>(server, GiveGift);
  Serve<net::CSMakeXiaLvReq>(server, TakePartner);
  Serve<net::CSXiaLvRmvReq>(server, PartWithPartner);
  Serve<net::CSXiaLvShuangXiuReq>(server, PractiseTogether);
  Serve<net::CSMenPaiStartXiuLianReq>(server, StartPractice);
  Serve<net::CSMenPaiFinishXiuLianReq>(server, [](Player& player, const auto&) {
    return net::CSMenPaiFinishXiuLianRes{.BootyList = FinishPractice(player)};
  });
  Serve<net::CSMenPaiQiYuSelectReq>(server, [](Player& player, const auto& request) {
    return net::CSMenPaiQiYuSelectRes{.BootyList = ChooseInEncounter(player, request)};
  });
  OnNewDay(server, BeginDayWithNpcs);
  OnVeteran(server, BefriendSect);
}

}  // namespace StandIn
