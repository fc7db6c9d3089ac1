/*
 * Puts the best of a role's finds on, gives up what is left over, and prepares the raising of the
 * rest. SortFinds sends its requests at once, kind by kind. ListFinds adds requests to the Tries
 * of its caller and, for talents and dragon pieces, names just what is worn, so sorting first
 * decides what gets raised. MergeBooks stands apart and trades spare skill books in threes.
 */
#include "Balance/Finds.h"

#include <algorithm>

#include "GameProto/ResDef/FaBaoRows.h"
#include "GameProto/ResDef/FiveElemRows.h"
#include "GameProto/ResDef/HorseRows.h"
#include "GameProto/ResDef/LingQiRows.h"
#include "GameProto/ResDef/LongHunRows.h"
#include "GameProto/ResDef/SpiritRows.h"
#include "GameProto/ResDef/TianFuOpenConfig.h"
#include "GameProto/net/FaBaoMessages.h"
#include "GameProto/net/HorseMessages.h"
#include "GameProto/net/LingChiMessages.h"
#include "GameProto/net/LingQiMessages.h"
#include "GameProto/net/SpiritMessages.h"
#include "standin/services/equip/LongHun.h"
#include "standin/services/treasure/Treasures.h"

namespace StandIn {
namespace {

using namespace ResDef;

// That the requests hold in which they are given up.
constexpr size_t kMostTalents = 64;
constexpr size_t kMostPieces = 64;
constexpr size_t kMostSpirits = 200;

// Quality decides and level breaks a tie, so quality 4 at level 1 comes before quality 3 at level
// 9. Equals keep the order they came in.
template <class Item>
std::vector<Item> BestFirst(std::vector<Item> items, auto qualityOf) {
  std::ranges::stable_sort(items, std::greater(),
                           [&](const Item& item) { return std::pair<int64_t, int64_t>(qualityOf(item), item.Level); });
  return items;
}

// Drops what goes beyond the limit. Of 70 unworn talents 64 are given up, and the other 6 stay for
// the next call, which HasUnworn then lets through.
template <class List, class T>
void AddUpTo(size_t most, List& list, T gid) {
  if (list.size() < most) list.push_back(gid);
}

// All are taken off and the best put on again, one in each place.
template <class Wear, class Item>
Ids WearInOrder(ServedRole& role, const std::vector<Item>& items, auto Item::* gid, auto takeOff) {
  // Frees the places first; otherwise a better piece could find its place taken. The callers pass
  // a copy of what the role holds, so the answers do not change the list while it is walked.
  for (const Item& item : items) {
    if (item.EquipPos != 0) takeOff(item);
  }
  Ids left;
  Ids places = All(&TianFuOpenConfig::TianFuPos);
  for (const Item& item : items) {
    // The request itself tells whether a piece fits a place, and a place that took one is struck
    // off. With places 1 and 2 and three pieces that fit both, the third ends in left.
    const auto place =
        std::ranges::find_if(places, [&](int64_t pos) { return role.Try(Wear{Number{item.*gid}, Number{pos}}); });
    if (place != places.end()) {
      places.erase(place);
    } else {
      left.push_back(item.*gid);
    }
  }
  return left;
}

template <class List>
bool HasUnworn(const List& talents) {
  return std::ranges::any_of(talents, [](const auto& talent) { return talent.EquipPos == 0; });
}

void SortTalents(ServedRole& role) {
  const auto& held = role.Player().Kept<net::CSNotifyQiYuanData>().QiYuanList;
  if (!HasUnworn(held)) return;
  const auto quality = [](const auto& talent) { return Table<QiYuanConfig>().Get(talent.QiYuanID)->Quality; };
  net::CSQiYuanTiLianReq rest;
  for (const int64_t gid : WearInOrder<net::CSWearQiYuanReq>(
           role, BestFirst(std::vector(held.begin(), held.end()), quality), &net::CSQiYuanEntry::QiYuanGID,
           [&](const auto& talent) { role.Try(net::CSUnWearQiYuanReq{talent.QiYuanGID}); })) {
    AddUpTo(kMostTalents, rest.QiYuanGIDList, gid);
  }
  if (!rest.QiYuanGIDList.empty()) role.Try(rest);
}

void SortSoulTalents(ServedRole& role) {
  const auto& held = role.Player().Kept<net::CSNotifyQiHunData>().QiHunList;
  if (!HasUnworn(held)) return;
  // BestFirst compares whole numbers, so the rate is multiplied: 1.25 and 1.5 count as 125 and 150
  // instead of both as 1.
  const auto quality = [](const auto& talent) {
    return Table<QiHunConfig>().Get(talent.QiHunID)->AttrQiangHuaRate * 100;
  };
  net::CSQiHunTiLianReq rest;
  for (const int64_t gid : WearInOrder<net::CSWearQiHunReq>(
           role, BestFirst(std::vector(held.begin(), held.end()), quality), &net::CSQiHunEntry::QiHunGID,
           [&](const auto& talent) { role.Try(net::CSUnWearQiHunReq{talent.QiHunGID, talent.EquipPos}); })) {
    AddUpTo(kMostTalents, rest.QiHunGIDList, gid);
  }
  if (!rest.QiHunGIDList.empty()) role.Try(rest);
}

void SortBeads(ServedRole& role) {
  using Bead = net::CSLingZhuEntry;
  const StandIn::Player player = role.Player();
  const auto bag = [&] { return player.Kept<net::CSNotifyLingZhuBagData>().LingZhuList; };
  const auto artefacts = player.Kept<net::CSNotifyLingQiData>().LingQiList;
  // Without an artefact no bead could be worn, and the last step would then give all of them up.
  if (bag().empty() || artefacts.empty()) return;
  Tries places(role);
  for (const auto& artefact : artefacts) {
    // Holes count from 0 here and from 1 in the request, so index 2 is sent as 3. A GID of 0 marks
    // an empty hole.
    for (size_t hole = 0; hole < artefact.LingZhuList.size(); ++hole) {
      const uint32_t gid = artefact.LingZhuList[hole].GID;
      if (gid != 0) places.Add<net::CSLingZhuUnWearReq>({artefact.LingQiType}, {static_cast<int64_t>(hole) + 1}, {gid});
    }
  }
  places.Run();
  const auto beads = bag();
  Tries best(role);
  for (const Bead& bead :
       BestFirst(std::vector(beads.begin(), beads.end()), [](const Bead& one) { return one.Quality; })) {
    best.Add<net::CSLingZhuWearReq>(Of(artefacts, &net::CSLingQiEntry::LingQiType), UpTo(8), {bead.GID});
  }
  best.Run();
  net::CSLingZhuGongFengReq rest;
  for (const Bead& bead : bag()) rest.LingZhuList.push_back(bead.GID);
  if (!rest.LingZhuList.empty()) role.Try(rest);
}

// A treasure's spirits eat the others.
void SortTreasureSpirits(ServedRole& role) {
  using Spirit = net::CSFaBaoSpiritEntry;
  const StandIn::Player player = role.Player();
  const auto bag = [&] { return player.Kept<net::CSNotifyFaBaoSpiritBagData>().FaBaoSpiritList; };
  const auto found = bag();
  if (found.empty()) return;
  const auto quality = [](const Spirit& one) { return Table<FaBaoSpiritConfig>().Get(one.FaBaoSpiritID)->Quality; };
  Tries best(role);
  for (const Spirit& spirit : BestFirst(std::vector(found.begin(), found.end()), quality)) {
    best.Add<net::CSFaBaoSpiritWearReq>(Of(Treasures::Of(player), &Treasures::Treasure::FaBaoType), {spirit.GID});
  }
  best.Run();
  // Walks a copy, since meals can change the treasures. Each worn spirit is offered up to 200 of
  // those left: of 250 the first eats 200 and the next 50, and an empty bag ends it all.
  for (const Treasures::Treasure& treasure : List<Treasures::Treasure>(Treasures::Of(player))) {
    for (const Spirit& eater : treasure.FaBaoSpiritList) {
      net::CSFaBaoSpiritQualityUpReq meal = {.MainGID = eater.GID};
      for (const Spirit& food : bag()) AddUpTo(kMostSpirits, meal.SpiritGIDList, food.GID);
      if (meal.SpiritGIDList.empty()) return;
      role.Try(meal);
    }
  }
}

// Tries each new piece on and lets the role's power decide. If it falls, say from 1000 to 980, the
// piece worn before goes on again; if it is equal, or the place was empty, the new one stays.
void SortDragonPieces(ServedRole& role) {
  const auto& pieces = role.Player().Kept<LongHun::Pieces>();
  const std::vector<LongHun::Piece> found = pieces.bag;
  for (const LongHun::Piece& piece : found) {
    const auto type = [](const LongHun::Piece& one) { return LongHun::ConfigOf(one).Type; };
    const LongHun::Piece* worn =
        FindIf(pieces.worn, [&](const LongHun::Piece& one) { return type(one) == type(piece); });
    // Noted before the request, since worn points into a list that the exchange changes.
    const uint32_t before = worn != nullptr ? worn->ItemGID : 0;
    const auto power = role.Role().Base().FightVal;
    if (!role.Try(net::CSWearLongHunEquipReq{piece.ItemGID})) continue;
    if (before != 0 && role.Role().Base().FightVal < power) role.Try(net::CSWearLongHunEquipReq{before});
  }
  net::CSLongHunEquipDecomposeReq rest;
  for (const LongHun::Piece& piece : pieces.bag) AddUpTo(kMostPieces, rest.EquipList, piece.ItemGID);
  if (!rest.EquipList.empty()) role.Try(rest);
}

template <class List>
Ids Worn(const List& talents, auto gid) {
  Ids ids;
  for (const auto& talent : talents) {
    if (talent.EquipPos != 0) ids.push_back(talent.*gid);
  }
  return ids;
}

// Whether the mount knows its skill at a higher level, or has no place for it.
bool IsSpare(const StandIn::Player& player, uint32_t bookId) {
  const auto books = Table<HorseSkillConfig>().Where(&HorseSkillConfig::ItemID, bookId);
  if (books.empty()) return false;
  const auto& learned = player.Synced<net::CSHorseSkillData>().SkillList;
  const auto same = std::ranges::find_if(learned, [&](const net::CSHorseSkillEntry& skill) {
    return Table<HorseSkillConfig>().Get(skill.SkillID)->ActiveGroupID == books.front()->ActiveGroupID;
  });
  // Within a group a higher SkillID is a higher level: with 203 learned, book 202 is spare, and
  // book 203 is not.
  if (same != learned.end()) return same->SkillID > books.front()->SkillID;
  // The group is new to the mount, so its level decides: the book is spare once the places that
  // the level gives are full.
  return learned.size() >= Table<HorseLevelConfig>().Get(player.Kept<net::CSNotifyHorseData>().Level)->MaxSkillNum;
}

}  // namespace

void SortFinds(ServedRole& role) {
  SortTalents(role);
  SortSoulTalents(role);
  SortBeads(role);
  SortTreasureSpirits(role);
  SortDragonPieces(role);
}

void ListFinds(ServedRole& role, Tries& tries) {
  const StandIn::Player player = role.Player();
  tries.CountAs("talents").Add<net::CSQiYuanUpLevelReq>(
      Worn(player.Kept<net::CSNotifyQiYuanData>().QiYuanList, &net::CSQiYuanEntry::QiYuanGID), {1});
  tries.Add<net::CSUpLevelQiHunReq>(Worn(player.Kept<net::CSNotifyQiHunData>().QiHunList, &net::CSQiHunEntry::QiHunGID),
                                    {1});

  tries.CountAs("artefacts");
  for (const net::CSLingQiEntry& artefact : player.Kept<net::CSNotifyLingQiData>().LingQiList) {
    tries.Add<net::CSLingZhuUpLvReq>(Of(artefact.LingZhuList, &net::CSLingZhuEntry::GID));
  }
  tries.CountAs("treasures");
  for (const Treasures::Treasure& treasure : Treasures::Of(player)) {
    tries.Add<net::CSFaBaoSpiritUpLvReq>(Of(treasure.FaBaoSpiritList, &net::CSFaBaoSpiritEntry::GID));
  }

  const std::vector<LongHun::Piece>& pieces = player.Kept<LongHun::Pieces>().worn;
  const Ids worn = Of(pieces, &LongHun::Piece::ItemGID);
  tries.CountAs("dragon soul").Add<net::CSUpLongHunEquipLevelReq>(worn).Add<net::CSLongHunEquipReforgeReq>(worn);
  tries.Add<net::CSLongHunEquipUpStarLvReq>(worn, Materials<LongHunEquipUpStarLvConfig>(LongHunTables::MaterialsOf));
  // Each further engraving would be allowed, and only change the pattern.
  for (const LongHun::Piece& piece : std::vector(pieces)) {
    // Sent at once and not left to tries. The loop walks a copy because the answer can change the
    // worn pieces.
    if (piece.MingKeSuitType == 0) role.Try(net::CSLongHunEquipMingKeReq{piece.ItemGID});
  }

  tries.CountAs("spirits").Add<net::CSSpiritUnlockSkillSlotReq>(All(&SpiritSkillSlotUnlockConfig::ItemID),
                                                                All(&SpiritSkillSlotConfig::SkillSlot));
  tries.Add<net::CSSpiritEquipSkillReq>(All(&SpiritSkillLvUpConfig::SkillID), All(&SpiritSkillSlotConfig::SkillSlot));
}

void MergeBooks(ServedRole& role) {
  std::map<uint32_t, Ids> spareByGroup;
  // All spare books are gathered before the first request, because merging changes the bag that is
  // walked here.
  for (const net::CSItemData& item : role.Role().data.BagData.ItemData) {
    const auto* book = Table<HorseSkillComposeItemConfig>().Find(item.ItemID);
    if (book == nullptr || !IsSpare(role.Player(), item.ItemID)) continue;
    Ids& spare = spareByGroup[book->GroupID];
    // Adds the stack's id once for each book in it: 4 books under id 9 become 9, 9, 9, 9, so that
    // the triples below can be cut across stacks.
    spare.insert(spare.end(), item.StackCnt, item.ItemGID);
  }
  constexpr size_t kBooks = 3;
  for (const auto& [group, spare] : spareByGroup) {
    // Seven spare books give two merges, at 0 and 3, and the seventh stays in the bag.
    for (size_t first = 0; first + kBooks <= spare.size(); first += kBooks) {
      net::CSHorseSkillComposeReq merge;
      for (size_t book = 0; book < kBooks; ++book) merge.ItemList.push_back(Number{spare[first + book]});
      role.Try(merge);
    }
  }
}

}  // namespace StandIn
