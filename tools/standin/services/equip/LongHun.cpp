/*
 * Keeps a role's dragon-soul pieces in a worn list and a bag, and works out what they and the
 * soul's level give. Pieces move by value: one is copied out of the bag and removed there, and the
 * caller decides where it goes next. The attributes are summed from each piece, the engravings
 * and, with all places filled, the bonuses of a full set. Changes to the worn list are not pushed
 * by themselves, so callers finish with TellWorn, while PutIntoBag pushes its piece itself.
 */
#include "standin/services/equip/LongHun.h"

namespace StandIn::LongHun {
namespace {

using namespace ResDef;

constexpr size_t kSlotCount = 5;
constexpr int64_t kBagCapacity = 256;

void AddEngravings(const std::vector<Piece>& worn, Attributes& sum) {
  for (const LongHunEquipMingKeSuitCfg& suit : Table<LongHunEquipMingKeSuitCfg>()) {
    // A piece counts only when both its engraved type and the suit id of its config row match.
    const auto count = std::ranges::count_if(worn, [&suit](const Piece& piece) {
      return std::cmp_equal(piece.MingKeSuitType, suit.MingKeSuitType) &&
             std::cmp_equal(ConfigOf(piece).MingKeSuitID, suit.MingKeSuitID);
    });
    for (const LongHunMingKeSuitActCondEntry& step : suit.MingKeSuitActiveCondList) {
      // A step for zero pieces would be met even with nothing worn, so it is passed over. The
      // others add up: 4 pieces meet the steps for 2 and for 4.
      if (step.EquipCnt != 0 && count >= step.EquipCnt) sum.Add(step.Attr);
    }
  }
}

void AddBonusesOfFullSet(const std::vector<Piece>& worn, Attributes& sum) {
  // Finds the piece with the lowest value, then reads that value from it. The list must not be
  // empty, as std::ranges::min has no answer for an empty range; the check against kSlotCount in
  // AttributesOfWorn sees to that.
  const auto lowest = [&worn](auto valueOf) { return std::invoke(valueOf, std::ranges::min(worn, {}, valueOf)); };
  const int pinJie = lowest([](const Piece& piece) { return ConfigOf(piece).PinJie; });
  if (const auto* suit = Table<LongHunEquipQualitySuitConfig>().Find(
          pinJie, lowest([](const Piece& piece) { return piece.Quality; }))) {
    sum.Add(suit->ImpactData);
  }
  // Falls back to the next lower star that has a row and adds that row only. The test against zero
  // also stops the unsigned counter before it can wrap.
  for (uint32_t star = lowest([](const Piece& piece) { return piece.StarLv; }); star > 0; --star) {
    if (const auto* suit = Table<LongHunEquipStarLvSuitConfig>().Find(star)) return sum.Add(suit->ImpactData);
  }
}

}  // namespace

const LongHunEquipConfig& ConfigOf(const Piece& piece) {
  return Require(Table<LongHunEquipConfig>().Get(piece.ItemID), Refusal::ServerFault);
}

PieceForge ForgeOf(Player& player, Piece& piece) { return {player, ConfigOf(piece), piece}; }

uint32_t LevelOf(const Player& player) { return player.Kept<Soul>().level; }

Piece& Worn(Player& player, uint32_t gid) {
  return Require(FindIn(player.Kept<Pieces>().worn, &Piece::ItemGID, gid), "请先穿上这件龙魂装备");
}

Piece TakeFromBag(Player& player, uint32_t gid) {
  std::vector<Piece>& bag = player.Kept<Pieces>().bag;
  // Copied before the erase, which would leave a reference into the bag pointing at another piece
  // or at none.
  const Piece piece = Require(FindIn(bag, &Piece::ItemGID, gid), "龙魂背包中没有这件装备");
  std::erase_if(bag, [gid](const Piece& held) { return held.ItemGID == gid; });
  return piece;
}

int64_t FreePlaces(const Player& player) { return kBagCapacity - std::ssize(player.Kept<Pieces>().bag); }

void PutIntoBag(Player& player, const Piece& piece) {
  Require(FreePlaces(player) > 0, "龙魂背包已满，请先分解一些装备");
  player.Kept<Pieces>().bag.push_back(piece);
  player.Push(net::CSNotifyLongHunBagData{.LongHunItemList = {piece}});
}

Attributes AttributesOfWorn(const Player& player) {
  const std::vector<Piece>& worn = player.Kept<Pieces>().worn;
  Attributes sum;
  for (const Piece& piece : worn) PieceForge::AddAttributes(ConfigOf(piece), piece, sum);
  AddEngravings(worn, sum);
  // This counts pieces and not their types. Wear replaces a piece of the same Type, which keeps
  // the places distinct.
  if (worn.size() == kSlotCount) AddBonusesOfFullSet(worn, sum);
  return sum;
}

Attributes AttributesOfLevel(const Player& player) {
  Attributes sum;
  if (const auto* level = Table<LongHunLvUpConfig>().Find(LevelOf(player))) sum.Add(level->ImpactData);
  return sum;
}

void TellWorn(Player& player) {
  // Reading through a const reference picks the const forms of Kept and Count; only Push needs the
  // role itself.
  const Player& role = player;
  net::CSNotifyLongHunEquipData message{
      .FightVal = AttributesOfWorn(role).FightValue(),
      .Total = 1,
      .LongShi = static_cast<uint32_t>(role.Balance(CurrencyType::CURRENCY_LONGSHI)),
      .DailyLongShiNum = static_cast<uint32_t>(role.Count(Period::Day, kDailyLongShi))};
  for (const Piece& piece : role.Kept<Pieces>().worn) message.LongHunEquipList.push_back(piece);
  player.Push(message);
}

void TellAllPieces(Player& player) {
  TellWorn(player);
  // Total marks a complete list here, while the messages for single pieces leave it unset.
  net::CSNotifyLongHunBagData message{.Total = 1};
  for (const Piece& piece : std::as_const(player).Kept<Pieces>().bag) message.LongHunItemList.push_back(piece);
  player.Push(message);
}

}  // namespace StandIn::LongHun
