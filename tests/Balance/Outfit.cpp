/*
 * Chooses what a role wears and sets to work: gear, stones, pets, arts and the rest. Choices rest
 * on different measures: fighting power for gear and pets, rank for a complete suit, and the item
 * id for stones, where a higher id counts as better. Pieces and pets that lose out are taken apart
 * or fed to another, so the order of steps decides what is lost. Lists are copied where requests
 * would change them during a loop.
 */
#include "Balance/Outfit.h"

#include <algorithm>

#include "Balance/Tries.h"
#include "GameProto/ResDef/BianShenRows.h"
#include "GameProto/ResDef/EquipRows.h"
#include "GameProto/ResDef/FaBaoRows.h"
#include "GameProto/ResDef/ItemRows.h"
#include "GameProto/ResDef/LingQiRows.h"
#include "GameProto/ResDef/SpiritRows.h"
#include "GameProto/ResDef/TianGongRows.h"
#include "GameProto/Table.h"
#include "GameProto/net/BianShenMessages.h"
#include "GameProto/net/EquipMessages.h"
#include "GameProto/net/FaBaoMessages.h"
#include "GameProto/net/FashionMessages.h"
#include "GameProto/net/HorseMessages.h"
#include "GameProto/net/ItemMessages.h"
#include "GameProto/net/LingQiMessages.h"
#include "GameProto/net/MartialArtsMessages.h"
#include "GameProto/net/PetMessages.h"
#include "GameProto/net/SpiritMessages.h"
#include "GameProto/net/SummonMessages.h"
#include "GameProto/net/TianGongMessages.h"
#include "standin/services/pet/Pets.h"

namespace StandIn {
namespace {

uint32_t WornIn(ServedRole& role, int place) {
  for (const net::CSItemData& worn : role.Role().data.EquipData.EquipList) {
    // Each worn piece must have a row in the gear table, as the result is used unchecked.
    if (Table<ResDef::EquipConfig>().Find(worn.ItemID)->Type == place) return worn.ItemGID;
  }
  return 0;
}

// Puts it on unless that weakens the role. Answers the piece that is left over, or 0.
uint32_t TryOn(ServedRole& role, uint32_t pieceGid, uint32_t wornGid) {
  const int64_t before = role.Role().Base().FightVal;
  if (!role.Try(net::CSWearEquipReq{pieceGid})) return pieceGid;
  // The server works out the power, so the piece has to be worn to be judged. If 1000 falls to
  // 980, the old piece goes back on and the new one is left over. A tie keeps the new one, and so
  // does an empty place, where 0 tells that nothing is left.
  if (wornGid == 0 || role.Role().Base().FightVal >= before) return wornGid;
  role.Try(net::CSWearEquipReq{wornGid});
  return pieceGid;
}

bool IsOfFinestSuit(const net::CSItemData& piece) {
  constexpr int kFinestRank = 3;
  const ResDef::EquipConfig* config = Table<ResDef::EquipConfig>().Find(piece.ItemID);
  return config != nullptr && config->PinJie == kFinestRank;
}

// The best of its pieces for each place, worn or not.
std::map<int, net::CSItemData> FinestSuit(ServedRole& role) {
  std::map<int, net::CSItemData> suit;
  const auto consider = [&suit](const net::CSItemData& piece) {
    if (!IsOfFinestSuit(piece)) return;
    const auto grade = [](const net::CSItemData& one) {
      // Quality decides, and the prefix only between equals: (5, 1) beats (4, 9).
      return std::pair(one.Detail.EquipDetail.Quality, one.Detail.EquipDetail.Prefix);
    };
    const int place = Table<ResDef::EquipConfig>().Find(piece.ItemID)->Type;
    net::CSItemData& best = suit.try_emplace(place, piece).first->second;
    if (grade(piece) > grade(best)) best = piece;
  };
  // Worn pieces come first, and only a strictly better one replaces them, so on a tie the role
  // keeps what it wears.
  std::ranges::for_each(role.Role().data.EquipData.EquipList, consider);
  std::ranges::for_each(role.Role().data.BagData.ItemData, consider);
  return suit;
}

// The worst stone in use of each type; 0 for an empty hole.
std::map<int, uint32_t> WorstStones(ServedRole& role) {
  std::map<int, uint32_t> worst;
  for (const net::CSItemData& piece : role.Role().data.EquipData.EquipList) {
    const auto& detail = piece.Detail.EquipDetail;
    const auto& holes = Table<ResDef::EquipConfig>().Get(piece.ItemID)->OpenHoleList;
    for (size_t hole = 0; hole < holes.size(); ++hole) {
      // Skips holes that take no stone and those the piece's level has not opened yet. A type
      // without any open hole thus gets no entry, which differs from an entry of 0.
      if (holes[hole].StoneType == 0 || std::cmp_less(detail.Level, holes[hole].OpenLevel)) continue;
      // Holes are numbered from 1, the list from 0.
      const auto* stone = FindIn(detail.EquipHoleStone, &net::CSEquipHoleStone::HoleID, hole + 1);
      const uint32_t stoneId = stone != nullptr ? stone->StoneID : 0;
      uint32_t& least = worst.try_emplace(holes[hole].StoneType, stoneId).first->second;
      // Across all pieces: if holes of one type hold stones 103 and 101 and a third is empty, the
      // answer is 0.
      least = std::min(least, stoneId);
    }
  }
  return worst;
}

// Whether the bag holds a stone that is better than one in use, or one for an empty hole.
bool HasStonesToSet(ServedRole& role) {
  const std::map<int, uint32_t> worst = WorstStones(role);
  return std::ranges::any_of(role.Role().data.BagData.ItemData, [&](const net::CSItemData& item) {
    const ResDef::StoneConfig* stone = Table<ResDef::StoneConfig>().Find(item.ItemID);
    // An empty hole counts as 0, so any stone of its type is better.
    return stone != nullptr && worst.contains(stone->Type) && item.ItemID > worst.at(stone->Type);
  });
}

}  // namespace

void WearBestGear(ServedRole& role) {
  constexpr size_t kPlaces = 6;
  constexpr int kLevelOfSuit = 10;
  constexpr size_t kMostPieces = 64;  // that the request holds
  std::map<int, net::CSItemData> suit = FinestSuit(role);
  // Once all six places are covered and the level is reached, rank goes before power. Until then
  // each piece is judged by power, and the suit is only gathered.
  const bool isWhole = suit.size() == kPlaces && role.Role().Base().Level >= kLevelOfSuit;
  const auto worn = role.Role().data.EquipData.EquipList;
  for (const net::CSItemData& piece : worn) {
    const int place = Table<ResDef::EquipConfig>().Find(piece.ItemID)->Type;
    // The lookup finds an entry for each place, because the suit is whole.
    if (isWhole && !IsOfFinestSuit(piece)) role.Try(net::CSWearEquipReq{suit[place].ItemGID});
  }

  // Copied only after the swaps above, so the pieces just taken off are in it and can be given up
  // as well.
  const auto items = role.Role().data.BagData.ItemData;
  net::CSEquipDecomposeReq rest;
  for (const net::CSItemData& piece : items) {
    const ResDef::EquipConfig* config = Table<ResDef::EquipConfig>().Find(piece.ItemID);
    if (config == nullptr) continue;
    const bool isOutgrown = isWhole && !IsOfFinestSuit(piece);
    const uint32_t left = isOutgrown ? piece.ItemGID : TryOn(role, piece.ItemGID, WornIn(role, config->Type));
    // While the suit is incomplete, its best piece for a place stays in the bag even if it lost on
    // power. Otherwise it would be taken apart and the suit never completed.
    const bool isCollected = !isWhole && suit.contains(config->Type) && suit[config->Type].ItemGID == left;
    // What goes beyond the limit stays in the bag for a later call.
    if (left != 0 && !isCollected && rest.EquipList.size() < kMostPieces) rest.EquipList.push_back(left);
  }
  if (!rest.EquipList.empty()) role.Try(rest);
}

bool IsSpareStone(ServedRole& role, uint32_t itemId) {
  const ResDef::StoneConfig* stone = Table<ResDef::StoneConfig>().Find(itemId);
  if (stone == nullptr) return false;
  const uint32_t worst = ValueOr(WorstStones(role), stone->Type, 0);
  // Spare means that even the worst stone in use of this type cannot be merged any further. If a
  // hole is empty or none is open for the type, the answer is no.
  return worst != 0 && Table<ResDef::ItemComposeConfig>().Find(worst) == nullptr;
}

void SetBestStones(ServedRole& role) {
  // Merges what lies in the bag first, since the result may be good enough to replace a stone in
  // use.
  Tries(role).Add<net::CSItemComposeReq>(All(&ResDef::ItemComposeConfig::SrcItemID), {1}).Run();
  if (!HasStonesToSet(role)) return;
  Tries out(role);
  const Ids worn = Of(role.Role().data.EquipData.EquipList, &net::CSItemData::ItemGID);
  // Takes out all stones, so that they can be merged with those in the bag. This is why the check
  // above comes first: without a better stone the work would be for nothing.
  out.Add<net::CSEquipRemoveStoneReq>(worn, UpTo(8));
  out.Add<net::CSItemComposeReq>(All(&ResDef::ItemComposeConfig::SrcItemID), {1});
  out.Run();

  std::vector<net::CSItemData> stones;
  for (const net::CSItemData& item : role.Role().data.BagData.ItemData) {
    if (Table<ResDef::StoneConfig>().Find(item.ItemID) != nullptr) stones.push_back(item);
  }
  // The best stones get the first choice of holes. Each has a run of its own, so one kind is used
  // up as far as it goes before the next is tried.
  std::ranges::sort(stones, std::greater(), &net::CSItemData::ItemID);
  for (const net::CSItemData& stone : stones) {
    Tries(role).Add<net::CSEquipInlayReq>(worn, {stone.ItemGID}, UpTo(8)).Run();
  }
}

void ChoosePets(ServedRole& role) {
  auto pets = role.Ask<net::CSPetDataRes>(net::CSPetDataReq{}).PetList;
  if (pets.empty()) return;
  std::ranges::sort(pets, std::greater(), &net::CSPetEntry::Fight);
  // The pets are sorted by power, so the strongest two fight, in slots 1 and 2. With a single pet
  // the second slot is left alone.
  for (size_t slot = 0; slot < 2 && slot < pets.size(); ++slot) {
    role.Try(net::CSPetFightReq{pets[slot].PetGID, static_cast<uint8_t>(slot + 1)});
  }
  // The strongest pet is fed until it is of top grade, then the second. If the one chosen here is
  // of top grade too, nobody needs food and the others are taken apart.
  const size_t eater = Pets::IsTopGrade(pets[0]) && pets.size() > 1 ? 1 : 0;
  if (Pets::IsTopGrade(pets[eater])) {
    net::CSPetDecomposeReq rest;
    for (size_t other = 2; other < pets.size(); ++other) rest.PetList.push_back(pets[other].PetGID);
    if (!rest.PetList.empty()) role.Try(rest);
    return;
  }
  net::CSPetQualityUpReq meal = {.MainPetGID = pets[eater].PetGID};
  // Starts at 2, so that neither fighting pet is ever eaten.
  for (size_t other = 2; other < pets.size(); ++other) meal.PetGIDList.push_back(pets[other].PetGID);
  for (const net::CSItemData& item : role.Role().data.BagData.ItemData) {
    const auto* goods = Table<ResDef::GoodsConfig>().Find(item.ItemID);
    if (goods && goods->Func.FuncValue == ResDef::GoodsFuncType::GOODS_FUNCTYPE_PET_QUALITY)
      meal.UseItemInfo.push_back({item.StackCnt, item.ItemID});
  }
  if (!meal.PetGIDList.empty() || !meal.UseItemInfo.empty()) role.Try(meal);
}

void WearAll(ServedRole& role) {
  using namespace ResDef;
  // Sends one request for each id in the table, owned or not. The request type cannot be deduced
  // from the ids, hence the explicit operator() in the calls.
  const auto wear = [&]<class Request>(const Ids& ids) {
    for (const int64_t id : ids) role.Try(Request{Number{id}});
  };
  role.Try(net::CSHorseRideOnReq{});
  role.Try(net::CSWingEquipReq{});
  wear.template operator()<net::CSWearFaBaoReq>(All(&FaBaoBaseConfig::FaBaoType));
  wear.template operator()<net::CSWearBianShenReq>(All(&BianShenBaseConfig::BianShenType));
  wear.template operator()<net::CSWearSpiritReq>(All(&SpiritBaseConfig::SpiritID));
  wear.template operator()<net::CSWearTianGongReq>(All(&TianGongTypeConfig::TianGongID));
  wear.template operator()<net::CSWearLingQiReq>(All(&LingQiTypeConfig::LingQiType));
  // The latest beast first, since places are few at the start.
  const auto beasts = role.Player().Kept<net::CSNotifySummonData>().SummonList;
  // Counts back from the end: of three beasts, place 0 gets the one at index 2 and place 2 the one
  // at index 0.
  for (int place = 0; place < std::ssize(beasts); ++place) {
    role.Try(net::CSWearSummonReq{static_cast<int32_t>(beasts[beasts.size() - 1 - place].SummonID), place});
  }
  // Offers each spirit to each format, and leaves it to the answers which pairs hold.
  for (const int64_t format : All(&SpiritFormatConfig::FormatID)) {
    for (const int64_t spirit : All(&SpiritBaseConfig::SpiritID)) {
      role.Try(net::CSSpiritAddFormatReq{static_cast<int32_t>(format), static_cast<int32_t>(spirit)});
    }
  }
}

void InstallArts(ServedRole& role) {
  // A copy, so the list of worn arts stays as it was while arts are installed. The place is
  // therefore counted by hand.
  const auto arts = role.Player().Kept<net::CSNotifyWuXueData>();
  const auto& worn = arts.WuXuePosData.WuXuePosList;
  auto place = static_cast<uint8_t>(worn.size() + 1);
  for (const net::CSWuXueEntry& art : arts.WuXueList) {
    if (FindIn(worn, &net::CSWuXuePosEntry::WuXueID, art.WuXueID) != nullptr) continue;
    // The place moves on only after a success, so a refused art leaves it to the next one. With
    // one art worn the count starts at 2, and one more can be installed.
    if (place <= 2 && role.Try(net::CSInstallWuXueReq{art.WuXueID, place})) ++place;
  }
}

}  // namespace StandIn
