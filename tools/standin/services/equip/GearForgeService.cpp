// Ordinary equipment at the forge. Only worn pieces are improved.
#include "GameProto/net/EquipMessages.h"
#include "standin/rules/Growth.h"
#include "standin/services/equip/Gear.h"
#include "standin/services/mainui/Functions.h"

namespace StandIn {
namespace {

// `improve` gets the forge with the request's piece on it, that piece's detail, and the request.
template <class Request>
void ServeAtForge(Server& server, auto improve) {
  // The forge and the detail both belong to the piece in the worn list, so a change made through
  // them stays with the role. Rating comes last because it reads that list.
  Serve<Request>(server, [improve](Player& player, const Request& request) {
    net::CSItemData& piece = Gear::Worn(player, request.ItemGID);
    improve(Gear::ForgeOf(player, piece), piece.Detail.EquipDetail, request);
    Gear::Rate(player);
  });
}

void RaiseGearLevel(Player& player, const net::CSUpEquipLevelReq& request) {
  // Served without ServeAtForge because the forge needs the role's level here, which an `improve`
  // does not get.
  Gear::ForgeOf(player, Gear::Worn(player, request.ItemGID)).LevelUp(request.IsTen ? 10 : 1, player.Base().Level);
  Gear::Rate(player);
}

net::CSEquipUpStarLvRes RaiseGearStar(Player& player, const net::CSEquipUpStarLvReq& request) {
  Require(IsFunctionOpen(player, ResDef::FuncType::FUNC_TYPE_EQUIP_REFINEMENT), "淬炼尚未开启");
  net::CSItemData& piece = Gear::Worn(player, request.ItemGID);
  // Filled in before the raise, which changes the star that OldStarLv has to report.
  const net::CSEquipUpStarLvRes answer{.ItemGID = piece.ItemGID, .OldStarLv = piece.Detail.EquipDetail.StarLv};
  Gear::PieceForge forge = Gear::ForgeOf(player, piece);
  // The required level is that of the star being aimed at, not of the one the piece has, and it is
  // checked before the forge is asked to raise anything.
  const uint32_t neededLevel = forge.NextStar().MinPlayerLv;
  Require(player.Base().Level >= neededLevel, Format("角色达到{0}级方可继续淬炼", neededLevel));
  forge.RaiseStar(request.UseItemID, request.IsAuto != 0);
  Gear::Rate(player);
  return answer;
}

// For the stars of all six places, with as many misses as fill the wish.
void AddStarDemand(const Player& player, Demand& demand) {
  std::map<int64_t, uint32_t> starOfType;
  for (const net::CSItemData& piece : player.Data().EquipData.EquipList) {
    starOfType[Gear::ConfigOf(piece).Type] = piece.Detail.EquipDetail.StarLv;
  }
  for (const ResDef::EquipUpStarLvConfig& star : Table<ResDef::EquipUpStarLvConfig>()) {
    // A place without a piece counts as star 0, so all its rows above 0 are still ahead. With a
    // piece at star 3, rows from 4 up count.
    const bool isAhead = star.StarLv > ValueOr(starOfType, star.EquipType, 0);
    for (const ResDef::EquipUpStarCostItemCfg& material : star.EquipUpStarCostList) {
      // The last, successful try comes on top of the misses. If 4 misses fill the wish and a try
      // takes 3 of the material, the demand is 5 * 3 = 15. Each material of the list is counted in
      // full, as if it alone were used for all tries. Rows already passed add zero.
      const int64_t tries = 1 + Growth::CountToFill(star.FullWishVal, material.WishVal);
      demand.Add(material.ItemID, isAhead ? tries * material.ItemCnt : 0);
    }
  }
}

}  // namespace

void RegisterGearForgeService(Server& server) {
  using namespace net;
  Serve<CSUpEquipLevelReq>(server, RaiseGearLevel);
  Serve<CSEquipUpStarLvReq>(server, RaiseGearStar);
  // What the reforging cost is kept on the piece, because DecomposePieces works out its return
  // from this sum.
  ServeAtForge<CSEquipReforgeReq>(
      server, [](auto forge, auto& piece, const auto&) { piece.ReforgeUseQiHun += forge.Reforge(); });
  ServeAtForge<CSEquipXilianReq>(server, [](auto forge, auto&, const auto&) { forge.Refine(); });
  ServeAtForge<CSDealXilianResultReq>(
      server, [](auto forge, auto&, const auto& request) { forge.DecideRefining(request.Agree != 0); });
  // The level of the piece itself is passed for the holes, not the level of the role.
  ServeAtForge<CSEquipInlayReq>(server, [](auto forge, auto& piece, const auto& request) {
    forge.Inlay(request.HoleID, request.StoneGID, /*holeLevel=*/piece.Level);
  });
  ServeAtForge<CSEquipRemoveStoneReq>(
      server, [](auto forge, auto&, const auto& request) { forge.RemoveStone(request.EquipHoleID); });
  OnDemand(server, AddStarDemand);
}

}  // namespace StandIn
