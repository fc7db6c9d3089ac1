/*
 * Works out what a role's worn equipment is worth and gives the equipment services their common
 * ways to find, make and store a piece. A piece is joined with its config row and its detail to
 * form a forge, which does the work on the single piece. The attributes are summed afresh from the
 * worn list: first each piece alone, then the bonuses that depend on several pieces together. Rate
 * stores the fight value of that sum, so it has to run after the worn list or a worn piece has
 * changed.
 */
#include "standin/services/equip/Gear.h"

#include "GameProto/ResDef/EquipPosDefine.h"

namespace StandIn::Gear {
namespace {

using namespace ResDef;

const List<net::CSItemData>& WornBy(const Player& player) { return player.Data().EquipData.EquipList; }

bool WearsAllSix(const Player& player) {
  return WornBy(player).size() == static_cast<size_t>(EquipPosDefine::EquipRing);
}

// Gives INT32_MAX when nothing is worn, so both callers check for a full set first. Without that
// check WakeUpSuitOf would count down from there.
int LowestOf(const Player& player, auto valueOf) {
  int lowest = INT32_MAX;
  for (const net::CSItemData& piece : WornBy(player)) lowest = std::min(lowest, static_cast<int>(valueOf(piece)));
  return lowest;
}

void AddNamedSuits(const Player& player, Attributes& sum) {
  std::map<int, int> piecesOfSuit;
  for (const net::CSItemData& piece : WornBy(player)) ++piecesOfSuit[ConfigOf(piece).SuitID];
  for (const EquipSuitConfig& suit : Table<EquipSuitConfig>()) {
    for (const SuitActiveConfig& step : suit.SuitActiveList) {
      // Steps add up: with steps at 2, 4 and 6 pieces, 4 worn pieces give the first two bonuses.
      if (piecesOfSuit[suit.SuitID] >= step.Num) sum.Add(step.ImpactData);
    }
  }
}

const EquipQualitySuitConfig* QualitySuitOf(const Player& player) {
  if (!WearsAllSix(player)) return nullptr;
  // The two minima are taken separately and may come from different pieces. The pair must have a
  // row of its own; unlike the star bonus, there is no fallback to a lower one.
  return Table<EquipQualitySuitConfig>().Find(
      LowestOf(player, [](const auto& piece) { return ConfigOf(piece).PinJie; }),
      LowestOf(player, [](const auto& piece) { return piece.Detail.EquipDetail.Quality; }));
}

}  // namespace

const EquipConfig& ConfigOf(const net::CSItemData& piece) {
  return Require(Table<EquipConfig>().Find(piece.ItemID), "这不是一件装备");
}

PieceForge ForgeOf(Player& player, net::CSItemData& piece) {
  return {player, ConfigOf(piece), piece.Detail.EquipDetail};
}

net::CSItemData& Worn(Player& player, uint32_t gid) {
  return Require(FindIn(player.Data().EquipData.EquipList, &net::CSItemData::ItemGID, gid), "请先穿上这件装备");
}

net::CSItemData NewPiece(Player& player, uint32_t itemId, int level, int quality, int prefix) {
  // The prefix and quality have to be on the piece before the forge fills its extra attributes.
  net::CSItemData piece = Bag::NewPiece(player, itemId, level, quality, prefix);
  ForgeOf(player, piece).FillExtras();
  return piece;
}

void PutIntoBag(Player& player, net::CSItemData piece) {
  piece.Detail.EquipDetail.IsNew = 1;
  Bag::Put(player, std::move(piece));
}

const EquipStarLvSuitConfig* WakeUpSuitOf(const Player& player) {
  if (!WearsAllSix(player)) return nullptr;
  // Stars between two rows count as the lower row. With rows for 3, 6 and 9 and a weakest piece at
  // 7, the search tries 7, then 6, and stops there.
  for (int star = LowestOf(player, [](const auto& piece) { return piece.Detail.EquipDetail.StarLv; }); star > 0;
       --star) {
    if (const auto* suit = Table<EquipStarLvSuitConfig>().Find(star)) return suit;
  }
  return nullptr;
}

Attributes AttributesOf(const Player& player) {
  Attributes sum;
  for (const net::CSItemData& piece : WornBy(player)) {
    const EquipConfig& config = ConfigOf(piece);
    PieceForge::AddAttributes(config, piece.Detail.EquipDetail, sum);
    if (const WeaponConfig* weapon = Table<WeaponConfig>().Find(config.WeaponType)) {
      sum.Add(ActorAttrDataType::AttackSpeed, weapon->AttackSpeed);
    }
  }
  AddNamedSuits(player, sum);
  if (const auto* suit = QualitySuitOf(player)) sum.Add(suit->ImpactData);
  if (const auto* suit = WakeUpSuitOf(player)) sum.Add(suit->ImpactData);
  return sum;
}

void Rate(Player& player) { player.Data().EquipData.FightVal = AttributesOf(player).FightValue(); }

}  // namespace StandIn::Gear
