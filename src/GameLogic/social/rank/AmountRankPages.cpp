#include "GameLogic/social/rank/AmountRankPages.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/rank/RankBoard.h"
#include "GameLogic/events/IPlayerRankUI.h"
#include "GameLogic/social/rank/PlayerRankDataMgr.h"
#include "GameLogic/social/rank/RankConfigMgr.h"
#include "GameLogic/social/rank/RankTexts.h"
#include "GameProto/texts/SocialTexts.h"

namespace TzGame {
namespace {

const PlayerRankDataMgr& Ranks() { return PlayerRankDataMgr::Instance(); }

int AmountIn(const List<int32_t>& values) { return values.empty() ? 0 : values[0]; }

int AmountPastHolder(const RankPlace& place, int own) {
  return place.playerData ? AmountIn(place.playerData->SpecParam) - own + 1 : place.minimum - own;
}

// What the role still lacks for the place above his own, or for the list.
std::string MissingAmountText(const AmountRank& rank) {
  const net::CSSelfInfo* self = Ranks().GetCurTypeSelfInfo(rank.kind);
  const auto tiers = Ranks().GetTiers(rank.kind);
  if (self == nullptr || self->Ranking == 1 || tiers.empty()) return "";
  const int own = AmountIn(self->SpecParam);
  if (self->Ranking != 0) {
    const RankPlace* above = Ranks().GetPlace(rank.kind, self->Ranking - 1);
    return above != nullptr ? Tr(rank.toNextPlace, AmountPastHolder(*above, own)) : "";
  }
  int missing = tiers.back().minimum - own;
  // The last place may be taken by somebody with more than its minimum.
  const auto places = Ranks().GetPlaces(rank.kind);
  if (!places.empty()) missing = std::max(missing, AmountPastHolder(places.back(), own));
  return missing > 0 ? Tr(rank.toLastPlace, rank.subtractsOwnAmount ? missing : own + missing) : "";
}

std::vector<RankEntry> EntriesOf(net::CSRankIDCommonList kind) {
  std::span<const RankPlace> places = Ranks().GetPlaces(kind);
  const ResDef::RankConfig* config = RankConfigMgr::Instance().GetRankCfgById(kind);
  if (config != nullptr && config->MaxShow > 0) places = places.first(std::min<size_t>(places.size(), config->MaxShow));
  std::vector<RankEntry> entries;
  for (const RankPlace& place : places) {
    if (!place.playerData) {
      entries.push_back({.place = place.rank, .value = std::to_string(place.minimum)});
      continue;
    }
    RankEntry& holder = entries.emplace_back(RankTexts::EntryOf(kind, *place.playerData, place.rank));
    holder.value.clear();  // only a vacant place names an amount
  }
  return entries;
}

RankEntry OwnEntryOf(const AmountRank& rank) {
  return RankTexts::OwnEntry(rank.kind, Ranks().GetCurTypeSelfInfo(rank.kind));
}

}  // namespace

void AmountRankPage::OnPageShowed(int /*oldChildId*/, int /*newChildId*/) {
  if (std::exchange(m_isFollowing, true)) return;
  m_itemBoard->SetColumn("", "ic_gem");
  live([this, rank = *ShareData1<AmountRank>()] { Fill(rank); }, IPlayerRankUI::OnPlayerRankChanged);
}

void AmountRankPage::Fill(const AmountRank& rank) {
  m_itemBoard->Fill(EntriesOf(rank.kind), OwnEntryOf(rank));
  m_textNeed.text(MissingAmountText(rank));
}

void AmountRankAwardPage::OnPageShowed(int /*oldChildId*/, int /*newChildId*/) {
  if (std::exchange(m_isFollowing, true)) return;
  live([this, rank = *ShareData1<AmountRank>()] { Fill(rank); }, IPlayerRankUI::OnPlayerRankChanged);
}

void AmountRankAwardPage::Fill(const AmountRank& rank) {
  const auto fillTier = [](RankBandRow& row, const RankTier& tier) {
    row.Fill(tier.Ranklow, tier.RankHigh, tier.BootyAwardList);
  };
  m_tiers.fill(*this, m_tfTiers, Ranks().GetTiers(rank.kind), fillTier);
  m_itemSelf->FillSelf(OwnEntryOf(rank));
  m_textNeed.text(MissingAmountText(rank));
}

}  // namespace TzGame
