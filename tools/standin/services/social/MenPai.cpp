#include "standin/services/social/MenPai.h"

#include "GameProto/net/CSNotifyMenPaiQiYu.h"

namespace StandIn::MenPai {

using namespace ResDef;
using net::CSNotifyMenPaiData;

const net::CSMenPaiBaseData& Membership(const Player& player) {
  const net::CSMenPaiBaseData& membership = player.Synced<CSNotifyMenPaiData>().MenPaiBaseData;
  Require(membership.MenPaiID != 0, "尚未拜入门派");
  return membership;
}

const MenPaiOfficeConfig& OfficeOf(const Player& player) {
  const net::CSMenPaiBaseData& membership = Membership(player);
  return Require(Table<MenPaiOfficeConfig>().Get(membership.MenPaiID, membership.OfficeLevel), Refusal::ServerFault);
}

const net::CSMenPaiOfficeRecordEntry* RecordOf(const Player& player, uint32_t menPaiId) {
  return FindIn(player.Synced<CSNotifyMenPaiData>().MenPaiOfficeRecordData.OffRecordList,
                &net::CSMenPaiOfficeRecordEntry::MenPaiID, menPaiId);
}

void Join(Player& player, uint32_t menPaiId) {
  const net::CSMenPaiOfficeRecordEntry* record = RecordOf(player, menPaiId);
  player.Synced<CSNotifyMenPaiData>().MenPaiBaseData.MenPaiID = menPaiId;
  SetOffice(player, record != nullptr ? record->OfficeLevel : 1);
  Log(player, net::MenPaiEventType::MENPAI_EVENT_JOIN_MENPAI);
}

void SetOffice(Player& player, uint32_t officeLevel) {
  CSNotifyMenPaiData& data = player.Synced<CSNotifyMenPaiData>();
  data.MenPaiBaseData.OfficeLevel = officeLevel;
  FindOrAdd(data.MenPaiOfficeRecordData.OffRecordList, &net::CSMenPaiOfficeRecordEntry::MenPaiID,
            data.MenPaiBaseData.MenPaiID)
      .OfficeLevel = officeLevel;
}

void Log(Player& player, net::MenPaiEventType type, uint32_t param1, uint32_t param2, const RewardList& rewards) {
  AppendNewest(player.Synced<CSNotifyMenPaiData>().MenPaiEventData.MenPaiEventList,
               {static_cast<uint32_t>(type), player.Now(), param1, param2, rewards});
}

net::CSMenPaiNpcEntry& NpcOf(Player& player, uint32_t npcId) {
  Require(Table<MenPaiNpcConfig>().Find(npcId), "江湖中没有这个人");
  return FindOrAdd(player.Synced<CSNotifyMenPaiData>().MenPaiNpcData.MenPaiNpcList, &net::CSMenPaiNpcEntry::MenPaiNpcID,
                   npcId);
}

void GainFavour(Player& player, uint32_t npcId, uint32_t points) {
  net::CSMenPaiNpcEntry& npc = NpcOf(player, npcId);
  npc.HaoGanDu += points;
  const auto need = [&] {
    const auto* level = Table<MenPaiNpcHaoGanConfig>().Find(npc.HaoGanDuLv + 1);
    return level != nullptr ? level->NeedHaoGanDu : 0;
  };
  while (need() != 0 && npc.HaoGanDu >= need()) {
    npc.HaoGanDu -= need();
    ++npc.HaoGanDuLv;
  }
  if (need() == 0) npc.HaoGanDu = 0;
}

std::vector<const MenPaiQiYuConfig*> EncountersInSect(const Player& player) {
  const uint32_t menPaiId = player.Synced<CSNotifyMenPaiData>().MenPaiBaseData.MenPaiID;
  std::vector<const MenPaiQiYuConfig*> encounters;
  for (const MenPaiQiYuConfig& encounter : Table<MenPaiQiYuConfig>()) {
    const auto* npc = Table<MenPaiNpcConfig>().Find(encounter.NpcID);
    if (npc == nullptr || npc->MenPaiID == menPaiId) encounters.push_back(&encounter);
  }
  return encounters;
}

void OfferEncounter(Player& player, uint32_t encounterId) {
  if (Table<MenPaiQiYuConfig>().Find(encounterId) == nullptr) return;
  FindOrAdd(player.Synced<net::CSNotifyMenPaiQiYu>().QiYuList, &net::CSMenPaiQiYuEntry::QiYuID, encounterId);
}

}  // namespace StandIn::MenPai
