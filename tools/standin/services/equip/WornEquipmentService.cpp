// Pieces of equipment as rewards, the gear that roles begin with, and the plain attributes of what is worn.
#include "GameProto/ResDef/EquipBootyConfig.h"
#include "GameProto/ResDef/EquipConfig.h"
#include "GameProto/ResDef/EquipPosDefine.h"
#include "GameProto/ResDef/WeaponConfig.h"
#include "GameProto/net/CSRoleBaseShowData.h"
#include "standin/Service.h"
#include "standin/play/Bag.h"

namespace StandIn {
namespace {

using namespace ResDef;

// Turns equipment rewards into bag pieces, dresses roles at their start, and derives attributes
// and the visible weapon from what is worn. Both reward handlers build their pieces through
// Bag::NewPiece and hand them to this function, which marks them as new before they enter the bag.
// Starting gear skips the bag and goes straight into the role's EquipList. The attribute and
// show-data handlers read that same list and look up each piece's row in the equipment table.
void PutNewPiece(Player& player, net::CSItemData piece) {
  piece.Detail.EquipDetail.IsNew = 1;
  Bag::Put(player, std::move(piece));
}

void GivePlainPieces(Player& player, const net::CSBootyAwardItem& reward) {
  const EquipConfig& row = Require(Table<EquipConfig>().Get(reward.AwardItemID), Refusal::ServerFault);
  for (int given = 0; given < reward.AwardItemCnt; ++given) PutNewPiece(player, Bag::NewPiece(player, row.ItemID));
}

void GiveFixedPieces(Player& player, const net::CSBootyAwardItem& reward) {
  // Here the reward's id names a row of EquipBootyConfig, which in turn names the piece and fixes
  // its level, quality and prefix.
  const EquipBootyConfig& row = Require(Table<EquipBootyConfig>().Get(reward.AwardItemID), Refusal::ServerFault);
  for (int given = 0; given < reward.AwardItemCnt; ++given) {
    net::CSItemData piece = Bag::NewPiece(player, row.EquipID, row.Level, row.EquipQuality, row.EquipPrefix);
    for (const ResZhaoShiAttrImpactData& extra : row.EquipExtraAttr) {
      // A DataType of 0 marks an unused place in the row, not an attribute.
      if (extra.DataType == 0) continue;
      piece.Detail.EquipDetail.ExtraAttrData.ExtraAttrList.push_back(
          {extra.ZhaoShiID, static_cast<uint8_t>(extra.DataType), extra.AddType, extra.Value});
    }
    PutNewPiece(player, std::move(piece));
  }
}

// The best piece that the role may wear in each place, raised to about its own level.
void WearGearOfOwnLevel(Player& player) {
  const int level = player.Base().Level;
  std::map<int, const EquipConfig*> best;
  for (const EquipConfig& row : Table<EquipConfig>()) {
    if (row.WearMinLv > level) continue;
    const EquipConfig*& held = best[row.Type];
    // At equal PinJie the row that comes first in the table stays.
    if (held == nullptr || row.PinJie > held->PinJie) held = &row;
  }
  List<net::CSItemData>& worn = player.Data().EquipData.EquipList;
  // Whatever the role wore before is replaced, not added to.
  worn.clear();
  for (const auto& [place, row] : best) {
    // The level is drawn between two bounds that grow with the role: 4 and 6 for a role of level
    // 30, 1 and 1 for one of level 5.
    worn.push_back(Bag::NewPiece(player, row->ItemID, player.Luck().Between(1 + level / 10, 1 + level / 6)));
  }
}

void AddWornAttributes(const Player& player, Attributes& attributes) {
  for (const net::CSItemData& piece : player.Data().EquipData.EquipList) {
    const EquipConfig* row = Table<EquipConfig>().Get(piece.ItemID);
    // A worn piece whose row is gone from the table adds nothing, not even its extra attributes.
    if (row == nullptr) continue;
    const net::CSEquipDetail& detail = piece.Detail.EquipDetail;
    for (const ResAttrLvImpactData& bonus : row->ImpactData) {
      // Level 1 gives the bare value, and each further level adds LvAddValue once: 100 with 10 a
      // level makes 140 at level 5.
      const float value = bonus.Value + bonus.LvAddValue * (static_cast<float>(detail.Level) - 1);
      attributes.Add(ResAttrImpactData{bonus.DataType, bonus.AddType, value});
    }
    for (const net::CSExtraAttrEntry& extra : detail.ExtraAttrData.ExtraAttrList) {
      attributes.Add(ResZhaoShiAttrImpactData{extra.ZhaoShiID, extra.AttrID, extra.AddType, extra.AttrValue});
    }
    // Pieces whose WeaponType has no weapon row bring no attack speed.
    if (const WeaponConfig* weapon = Table<WeaponConfig>().Find(row->WeaponType)) {
      attributes.Add(ActorAttrDataType::AttackSpeed, weapon->AttackSpeed);
    }
  }
}

void ShowWeapon(const Player& player, net::CSRoleBaseShowData& shown) {
  for (const net::CSItemData& piece : player.Data().EquipData.EquipList) {
    const EquipConfig* row = Table<EquipConfig>().Get(piece.ItemID);
    // Without a worn weapon WeaponID stays as it was passed in.
    if (row != nullptr && row->Type == EquipPosDefine::EquipWeapon) shown.WeaponID = static_cast<int32_t>(piece.ItemID);
  }
}

}  // namespace

void RegisterWornEquipmentService(Server& server) {
  OnReward(server, BootyItemType::BOOTY_ITEM_TYPE_EQUIP, GivePlainPieces);
  OnReward(server, BootyItemType::BOOTY_ITEM_TYPE_FIX_ATTR_EQUIP, GiveFixedPieces);
  OnNewRole(server, [](Player& player) {
    player.Data().EquipData.EquipList = {Bag::NewPiece(player, IntParam(FuncIdDef::InitEquipID))};
  });
  OnVeteran(server, WearGearOfOwnLevel);
  OnComputerRole(server, [](Player& player) {
    // Must run first, as it rebuilds the list whose qualities are set below.
    WearGearOfOwnLevel(player);
    // The stronger the role, the finer its gear.
    for (net::CSItemData& piece : player.Data().EquipData.EquipList) {
      // Quality rises by one every 15 levels and stops at 4: level 14 gives 1, level 15 gives 2,
      // level 45 and above give 4.
      piece.Detail.EquipDetail.Quality = std::min(1 + player.Base().Level / 15, 4);
    }
  });
  OnAttributes(server, AddWornAttributes);
  OnShowData(server, ShowWeapon);
}

}  // namespace StandIn
