// The equipment with which new roles, the veteran and the computer's roles begin, and the GM line that fills a bag.
#include "GameProto/Params.h"
#include "GameProto/ResDef/EquipPosDefine.h"
#include "GameProto/ResDef/FuncIdDef.h"
#include "GameProto/ResDef/GoodsConfig.h"
#include "GameProto/ResDef/GoodsTypeDefine.h"
#include "standin/services/equip/Gear.h"
#include "standin/services/equip/LongHun.h"

namespace StandIn {
namespace {

using namespace ResDef;

struct StartingPiece {
  uint32_t id = 0;
  int level = 1;
  int quality = 1;
  uint32_t star = 0;
  uint32_t wish = 0;
  std::vector<uint32_t> stones;  // from the first hole on
  STORED(StartingPiece, id, level, quality, star, wish, stones)
};

struct VeteranGear {
  std::vector<StartingPiece> worn;
  std::vector<StartingPiece> spare;
  RewardList goods;
  STORED(VeteranGear, worn, spare, goods)
};

const DataFile<VeteranGear> kVeteranGear("equip/veteran");

net::CSItemData MakeStartingPiece(Player& player, const StartingPiece& row) {
  net::CSItemData piece = Gear::NewPiece(player, row.id, row.level, row.quality);
  net::CSEquipDetail& detail = piece.Detail.EquipDetail;
  detail.StarLv = row.star;
  detail.WishVal = row.wish;
  uint8_t holeId = 0;
  for (const uint32_t stoneId : row.stones) detail.EquipHoleStone.push_back({++holeId, stoneId});
  return piece;
}

void WearFromTheStart(Player& player, const std::vector<StartingPiece>& rows) {
  player.Data().EquipData.EquipList.clear();
  for (const StartingPiece& row : rows) player.Data().EquipData.EquipList.push_back(MakeStartingPiece(player, row));
  Gear::Rate(player);
}

void EquipVeteran(Player& player) {
  WearFromTheStart(player, kVeteranGear->worn);
  for (const StartingPiece& row : kVeteranGear->spare) Bag::Put(player, MakeStartingPiece(player, row));
  player.Grant(kVeteranGear->goods);
}

uint32_t BestStoneFor(int holeType) {
  const auto stones = Table<StoneConfig>().Where(&StoneConfig::Type, holeType);
  return stones.empty() ? 0 : (*std::ranges::max_element(stones, {}, &StoneConfig::Level))->ItemID;
}

// What a player who plays half an hour a day has made of a piece by that level. Its quality makes up for what the
// computer's roles lack elsewhere.
StartingPiece ForgedPiece(const EquipConfig& row, int level) {
  constexpr int kFirstLevelOfQuality[] = {1, 2, 6, 7, 8, 25, 45};
  const auto quality = std::ranges::upper_bound(kFirstLevelOfQuality, level) - std::begin(kFirstLevelOfQuality);
  StartingPiece piece = {.id = row.ItemID, .level = level, .quality = static_cast<int>(quality)};
  for (const auto* star :
       Table<EquipUpStarLvConfig>().Where(&EquipUpStarLvConfig::EquipType, static_cast<uint32_t>(row.Type))) {
    if (std::cmp_less_equal(star->MinPlayerLv, level)) piece.star = std::max(piece.star, star->StarLv);
  }
  for (const auto& hole : row.OpenHoleList) {
    if (piece.star == 0 || hole.StoneType == 0 || std::cmp_greater(hole.OpenLevel, level)) continue;
    piece.stones.push_back(BestStoneFor(hole.StoneType));
  }
  return piece;
}

// The best piece in each place that he has had some time to find.
void EquipComputerRole(Player& player) {
  const int level = player.Base().Level;
  std::map<int, const EquipConfig*> best;
  for (const EquipConfig& row : Table<EquipConfig>()) {
    if (row.Type == EquipPosDefine::EquipNone || row.WearMinLv * 4 / 3 > level) continue;
    const EquipConfig*& held = best[row.Type];
    if (held == nullptr || row.PinJie > held->PinJie) held = &row;
  }
  std::vector<StartingPiece> pieces;
  for (const auto& [place, row] : best) pieces.push_back(ForgedPiece(*row, level));
  WearFromTheStart(player, pieces);
}

// Every piece of both kinds in every quality, and some of all goods that can be used.
void FillBag(Player& player, GmLine&) {
  constexpr int kOfEachGoods = 10;
  for (const EquipConfig& row : Table<EquipConfig>()) {
    if (row.Type == EquipPosDefine::EquipNone) continue;  // the look of a costume
    for (const auto* prefix : Table<EquipPrefixParamConfig>().Where(&EquipPrefixParamConfig::Prefix, 1)) {
      Gear::PutIntoBag(player, Gear::NewPiece(player, row.ItemID, /*level=*/1, prefix->Quality.number));
    }
  }
  LongHun::FillBag(player);
  for (const GoodsConfig& goods : Table<GoodsConfig>()) {
    const bool isUsable = goods.ItemType == GoodsTypeDefine::GOODS_TYPE_CONSUMABLE ||
                          goods.ItemType == GoodsTypeDefine::GOODS_TYPE_FRAGMENT;
    if ((isUsable && !goods.AutoUse) || Table<StoneConfig>().Find(goods.ItemID))
      player.GrantItem(goods.ItemID, kOfEachGoods);
  }
}

}  // namespace

void RegisterStartingGearService(Server& server) {
  OnNewRole(server, [](Player& player) {
    WearFromTheStart(player, {{.id = static_cast<uint32_t>(IntParam(FuncIdDef::InitEquipID))}});
  });
  OnVeteran(server, EquipVeteran);
  OnComputerRole(server, EquipComputerRole);
  OnGm(server, "fillbag", FillBag);
}

}  // namespace StandIn
