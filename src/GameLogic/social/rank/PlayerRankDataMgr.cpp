/*
 * Keeps the latest answer for each kind of rank list and works out who holds which rewarded place
 * in the spending and recharge ranks. UpdataRankInfo stores an answer, rebuilds those places and
 * raises the event on which windows read the lists back through the getters. Tiers arrive apart
 * from the lists and wait in m_tiers for the next rebuild. The getters give views into the stored
 * maps, not copies.
 */
#include "GameLogic/social/rank/PlayerRankDataMgr.h"

#include "GameLogic/common/activity/NewActivityRedSaveData.h"
#include "GameLogic/events/ILevelUI.h"
#include "GameLogic/events/IPlayerRankUI.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/social/rank/PlayerRankNetMgr.h"
#include "GameLogic/social/rank/RankConfigMgr.h"
#include "QorProtoBase/Find.h"

namespace TzGame {
namespace {

using enum net::CSRankIDCommonList;

// Without a config, or with a MaxShow of 0, nothing is cut. With a MaxShow of 50, 80 entries give
// 50 and 30 give 30.
size_t ShownCount(net::CSRankIDCommonList kind, size_t count) {
  const ResDef::RankConfig* config = RankConfigMgr::Instance().GetRankCfgById(kind);
  return config != nullptr && config->MaxShow > 0 ? std::min<size_t>(count, config->MaxShow) : count;
}

}  // namespace

void PlayerRankDataMgr::UpdataRankInfo(const net::CSGetPlayerRankRes& answer) {
  Rank& rank = m_ranks[static_cast<Kind>(answer.RankTypeID)];
  rank.self = answer.SelfData;
  rank.entries = answer.RankList;
  for (const Kind kind : {RANKID_PLAYER_CONSUME_ACT, RANKID_PLAYER_CROSS_SVR_CONSUME_ACT, RANKID_PLAYER_CHARGE_ACT,
                          RANKID_PLAYER_CROSS_SVR_CHARGE_ACT}) {
    FillPlaces(kind);
  }
  IPlayerRankUI::OnPlayerRankChanged();
}

// Only the spending ranks heed MaxRecord and MaxShow, and the first only when a tier ends exactly there.
void PlayerRankDataMgr::FillPlaces(Kind kind) {
  const bool isSpending = kind == RANKID_PLAYER_CONSUME_ACT || kind == RANKID_PLAYER_CROSS_SVR_CONSUME_ACT;
  const ResDef::RankConfig* config = RankConfigMgr::Instance().GetRankCfgById(kind);
  Rank& rank = m_ranks[kind];
  rank.places.clear();
  for (const RankTier& tier : GetTiers(kind)) {
    if (isSpending && std::ssize(rank.places) == (config != nullptr ? config->MaxRecord : 0)) break;
    // A place is a 16-bit number.
    for (int place = std::max(tier.Ranklow, 0); place <= std::min(tier.RankHigh, UINT16_MAX); ++place) {
      rank.places.push_back({place, tier.minimum});
    }
  }

  // Cleared first, so that a role that gets no place below ends with 0 and not with the server's
  // number.
  if (rank.self) rank.self->Ranking = 0;
  const net::CSPlayerRankData* next = rank.entries.begin();
  for (RankPlace& place : rank.places) {
    if (next == rank.entries.end()) break;
    // The place stays empty and the same entry is tried on the next one, which relies on the best
    // coming first. With place 1 from 1000 and places 2 and 3 from 500, the amounts 800, 600 and
    // 100 leave place 1 empty, take 2 and 3, and give the last player none.
    if (next->SpecParam[0] < place.minimum) continue;
    const bool isSelf = CurrentRole() && next->BaseData.RoleID == CurrentRole()->roleid();
    if (isSelf && rank.self) rank.self->Ranking = static_cast<uint16_t>(place.rank);
    place.playerData = *next++;
  }
  // Cut only after the matching, so a role on place 15 keeps that Ranking even when 10 places are
  // shown.
  if (isSpending) rank.places.resize(ShownCount(kind, rank.places.size()));
}

// FillPlaces makes map entries for kinds that have had no answer, so finding the kind is not
// enough and self is tested too.
const net::CSSelfInfo* PlayerRankDataMgr::GetCurTypeSelfInfo(Kind kind) const {
  return m_ranks.contains(kind) && m_ranks.at(kind).self ? &*m_ranks.at(kind).self : nullptr;
}

std::span<const net::CSPlayerRankData> PlayerRankDataMgr::GetCurTypeRankList(Kind kind) const {
  if (!m_ranks.contains(kind)) return {};
  const List<net::CSPlayerRankData>& entries = m_ranks.at(kind).entries;
  return {entries.data(), ShownCount(kind, entries.size())};
}

// The result points into the answer and lasts no longer than it does; it is null for an empty
// list. Stored entries and places are left alone, and no change is announced.
const net::CSPlayerRankData* PlayerRankDataMgr::TakeLeader(const net::CSGetPlayerRankRes& answer) {
  m_ranks[static_cast<Kind>(answer.RankTypeID)].self = answer.SelfData;
  return answer.RankList.empty() ? nullptr : answer.RankList.data();
}

void PlayerRankDataMgr::RequestXiangYangData() {
  PlayerRankNetMgr::Instance().PlayerRankReq(RANKID_PLAYER_XY, 1, [this](const net::CSGetPlayerRankRes& answer) {
    ILevelUI::ShowXiangYangMainUI(TakeLeader(answer));
  });
}

void PlayerRankDataMgr::RequestMiJingData() {
  PlayerRankNetMgr::Instance().PlayerRankReq(RANKID_PLAYER_MIJING, 1, [this](const net::CSGetPlayerRankRes& answer) {
    ILevelUI::OnMijingTopRankDataChange(TakeLeader(answer));
  });
}

void PlayerRankDataMgr::SetTiers(Kind kind, std::vector<RankTier> tiers) {
  m_tiers[kind] = std::move(tiers);
  IPlayerRankUI::OnPlayerRankChanged();
}

std::span<const RankTier> PlayerRankDataMgr::GetTiers(Kind kind) const {
  return m_tiers.contains(kind) ? m_tiers.at(kind) : std::span<const RankTier>();
}

std::span<const RankPlace> PlayerRankDataMgr::GetPlaces(Kind kind) const {
  return m_ranks.contains(kind) ? m_ranks.at(kind).places : std::span<const RankPlace>();
}

const RankPlace* PlayerRankDataMgr::GetPlace(Kind kind, int rank) const {
  const std::span<const RankPlace> places = GetPlaces(kind);
  return FindIn(places, &RankPlace::rank, rank);
}

bool PlayerRankDataMgr::CheckChargeActRedNote(ResDef::ActivityType type) const {
  return ClientSaveData::Instance().GetSaveData<NewActivityRedSaveData>().IsUnseen(type);
}

}  // namespace TzGame
