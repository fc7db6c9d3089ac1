// A role's place in a sect. What it holds is the message that the client has, kept whole:
//
//   player.Synced<net::CSNotifyMenPaiData>().MenPaiTaskData
#pragma once

#include "GameProto/ResDef/MenPaiRows.h"
#include "GameProto/net/CSNotifyMenPaiData.h"
#include "GameProto/net/MenPaiEventType.h"
#include "standin/Service.h"

namespace StandIn::MenPai {

// Each refuses a role without a sect.
const net::CSMenPaiBaseData& Membership(const Player& player);
const ResDef::MenPaiOfficeConfig& OfficeOf(const Player& player);

// The office that he holds or held in that sect; null if he has never been in it.
const net::CSMenPaiOfficeRecordEntry* RecordOf(const Player& player, uint32_t menPaiId);

// The office is the one that he had there before, or the lowest.
void Join(Player& player, uint32_t menPaiId);
void SetOffice(Player& player, uint32_t officeLevel);

void Log(Player& player, net::MenPaiEventType type, uint32_t param1 = 0, uint32_t param2 = 0,
         const RewardList& rewards = {});

// For the lists of which the client keeps the newest ten.
template <class Entry>
void AppendNewest(List<Entry>& entries, const Entry& added) {
  constexpr size_t kKept = 10;
  if (entries.size() >= kKept) {
    std::move(entries.begin() + 1, entries.end(), entries.begin());
    entries.resize(entries.size() - 1);
  }
  entries.push_back(added);
}

// Made at first use.
net::CSMenPaiNpcEntry& NpcOf(Player& player, uint32_t npcId);
// Points beyond a level count for the next.
void GainFavour(Player& player, uint32_t npcId, uint32_t points);

// Those that can happen in his sect: with its people, or with nobody.
std::vector<const ResDef::MenPaiQiYuConfig*> EncountersInSect(const Player& player);
// One that he is in already stays as it is.
void OfferEncounter(Player& player, uint32_t encounterId);

}  // namespace StandIn::MenPai
