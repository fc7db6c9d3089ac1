// Gaining, wearing and locking equipment, and what it gives to a role's attributes, look and battles.
#include "GameProto/ResDef/EquipPosDefine.h"
#include "GameProto/net/CSBattleLevelPlayData.h"
#include "GameProto/net/CSRoleBaseShowData.h"
#include "GameProto/net/EquipMessages.h"
#include "GameProto/net/ItemMessages.h"
#include "standin/services/equip/Gear.h"

namespace StandIn {
namespace {

using namespace ResDef;

void GivePlainPieces(Player& player, const net::CSBootyAwardItem& reward) {
  for (int given = 0; given < reward.AwardItemCnt; ++given) {
    // Each piece is made on its own, so each gets its own extra attributes. A count of zero gives
    // nothing.
    Gear::PutIntoBag(player, Gear::NewPiece(player, reward.AwardItemID, /*level=*/1, /*quality=*/1));
  }
}

// The extra attributes that the row does not name are rolled.
void GiveFixedPieces(Player& player, const net::CSBootyAwardItem& reward) {
  const EquipBootyConfig& row = Require(Table<EquipBootyConfig>().Get(reward.AwardItemID), Refusal::ServerFault);
  for (int given = 0; given < reward.AwardItemCnt; ++given) {
    // Gear::NewPiece will not do here: it fills the extra attributes at once, before those named
    // by the row are on the piece.
    net::CSItemData piece = Bag::NewPiece(player, row.EquipID, row.Level, row.EquipQuality.number, row.EquipPrefix);
    for (const ResZhaoShiAttrImpactData& extra : row.EquipExtraAttr) {
      // A DataType of zero marks an unused entry of the row. Copied, it would become an empty
      // extra attribute on the piece.
      if (extra.DataType == 0) continue;
      piece.Detail.EquipDetail.ExtraAttrData.ExtraAttrList.push_back(
          {extra.ZhaoShiID, static_cast<uint8_t>(extra.DataType), extra.AddType, extra.Value});
    }
    // Has to follow the loop above, so that only what the row leaves open is filled.
    Gear::ForgeOf(player, piece).FillExtras();
    Gear::PutIntoBag(player, std::move(piece));
  }
}

// Finds the piece by the Type of its config row, or gives null when the place is free. The pointer
// goes into the worn list and must not be used once that list has changed.
net::CSItemData* WornIn(Player& player, int place) {
  for (net::CSItemData& piece : player.Data().EquipData.EquipList) {
    if (Gear::ConfigOf(piece).Type == place) return &piece;
  }
  return nullptr;
}

// Its stones go into the bag with it. Answers whether it had any.
bool TakeOff(Player& player, net::CSItemData piece) {
  // The piece comes in by value because callers pass an element of this very list, which a
  // reference would lose here.
  EraseIf(player.Data().EquipData.EquipList,
          [&](const net::CSItemData& worn) { return worn.ItemGID == piece.ItemGID; });
  // First the piece, for which there is room when another has just left the bag: stones can wait in a mail.
  net::CSItemData bare = piece;
  // The copy for the bag goes without stones, while `piece` keeps them for the forge to hand back
  // below. Left on both, the stones would exist twice.
  bare.Detail.EquipDetail.EquipHoleStone.clear();
  Bag::Put(player, std::move(bare));
  return Gear::ForgeOf(player, piece).RemoveAllStones();
}

// The new piece takes over a higher level, as the client's comparison expects.
net::CSWearEquipRes Wear(Player& player, const net::CSWearEquipReq& request) {
  // Taking the new piece out first frees the place that the old one needs when the bag is full.
  net::CSItemData piece = Bag::Take(player, request.ItemGID);
  const EquipConfig& config = Gear::ConfigOf(piece);
  Require(player.Base().Level >= config.WearMinLv, Format("角色达到{0}级方可穿戴", config.WearMinLv));
  net::CSWearEquipRes answer{.ItemGID = piece.ItemGID};
  net::CSEquipDetail& detail = piece.Detail.EquipDetail;
  if (net::CSItemData* old = WornIn(player, config.Type)) {
    // A swap, not a copy: with the old piece at level 30 and the new one at 5, the new one is worn
    // at 30 and the old one goes into the bag at 5. It must come before TakeOff, which stores the
    // old piece and ends the life of `old`.
    if (old->Detail.EquipDetail.Level > detail.Level) std::swap(old->Detail.EquipDetail.Level, detail.Level);
    answer.StoneRmvToBag = TakeOff(player, *old);
  }
  // Must be done before the move below, since `detail` refers into `piece`.
  detail.IsNew = 0;
  player.Data().EquipData.EquipList.push_back(std::move(piece));
  Gear::Rate(player);
  return answer;
}

void Unwear(Player& player, const net::CSUnWearEquipReq& request) {
  const net::CSItemData& piece = Gear::Worn(player, request.ItemGID);
  // A weapon leaves its place only through Wear, which puts another one there in the same step.
  Require(Gear::ConfigOf(piece).Type != EquipPosDefine::EquipWeapon, "兵刃不可离手，只能更换");
  TakeOff(player, piece);
  Gear::Rate(player);
}

net::CSEquipDetail& DetailOfHeld(Player& player, uint32_t gid) {
  // The worn list is searched first and the bag only when the piece is not there, so locking and
  // reading work for both.
  net::CSItemData* worn = FindIn(player.Data().EquipData.EquipList, &net::CSItemData::ItemGID, gid);
  return (worn != nullptr ? *worn : Bag::Entry(player, gid)).Detail.EquipDetail;
}

uint32_t WakeUpStarsOf(const Player& player) {
  const EquipStarLvSuitConfig* suit = Gear::WakeUpSuitOf(player);
  // Reports the star of the bonus row that applies, not the lowest star worn: with rows at 6 and 9
  // and a lowest star of 7, the row for 6 is used. Zero means no bonus.
  return suit != nullptr ? suit->SuitStarLv : 0;
}

void ShowGear(const Player& player, net::CSRoleBaseShowData& shown) {
  shown.EquipSuitStarLv = WakeUpStarsOf(player);
  for (const net::CSItemData& piece : player.Data().EquipData.EquipList) {
    if (Gear::ConfigOf(piece).Type == EquipPosDefine::EquipWeapon) shown.WeaponID = static_cast<int32_t>(piece.ItemID);
  }
}

void TakeGearIntoBattle(const Player& player, net::CSBattleLevelPlayData& hero) {
  hero.BaseData.EquipSuitStarLv = WakeUpStarsOf(player);
  for (const net::CSItemData& piece : player.Data().EquipData.EquipList) {
    // A BuffID of zero means that the piece brings no buff.
    if (const int32_t buffId = Gear::ConfigOf(piece).BuffID) hero.BaseData.EquipBuffList.push_back(buffId);
  }
}

}  // namespace

void RegisterGearService(Server& server) {
  Serve<net::CSWearEquipReq>(server, Wear);
  Serve<net::CSUnWearEquipReq>(server, Unwear);
  Serve<net::CSEquipLockReq>(
      server, [](Player& player, const auto& request) { DetailOfHeld(player, request.ItemGID).IsLock = 1; });
  Serve<net::CSEquipUnLockReq>(
      server, [](Player& player, const auto& request) { DetailOfHeld(player, request.ItemGID).IsLock = 0; });
  Serve<net::CSEquipItemReadReq>(
      server, [](Player& player, const auto& request) { DetailOfHeld(player, request.ItemGID).IsNew = 0; });
  Serve<net::CSEquipItemAllReadReq>(server, [](Player& player, const auto&) {
    // Only the bag needs this, because Wear clears the mark of a piece as it is put on.
    for (net::CSItemData& item : player.Data().BagData.ItemData) item.Detail.EquipDetail.IsNew = 0;
  });

  OnReward(server, BootyItemType::BOOTY_ITEM_TYPE_EQUIP, GivePlainPieces);
  OnReward(server, BootyItemType::BOOTY_ITEM_TYPE_FIX_ATTR_EQUIP, GiveFixedPieces);
  OnRoomFor(server, BootyItemType::BOOTY_ITEM_TYPE_EQUIP, Bag::FreePlaces);
  OnRoomFor(server, BootyItemType::BOOTY_ITEM_TYPE_FIX_ATTR_EQUIP, Bag::FreePlaces);
  // Sums the worn pieces anew on each call and does not rely on the stored FightVal.
  OnAttributes(server, [](const Player& player, Attributes& sum) { sum.Add(Gear::AttributesOf(player)); });
  OnShowData(server, ShowGear);
  OnBattleData(server, TakeGearIntoBattle);
}

}  // namespace StandIn
