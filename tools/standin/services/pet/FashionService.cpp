// Costumes: having, wearing and raising them, their bonds, and what they give the role and his looks.
#include "GameProto/ResDef/EquipPosDefine.h"
#include "GameProto/ResDef/EquipRows.h"
#include "GameProto/ResDef/FashionActiveType.h"
#include "GameProto/ResDef/FashionRows.h"
#include "GameProto/ResDef/FashionType.h"
#include "GameProto/ResDef/FuncType.h"
#include "GameProto/net/CSBattleLevelPlayData.h"
#include "GameProto/net/CSRoleBaseShowData.h"
#include "GameProto/net/FashionMessages.h"
#include "standin/rules/Growth.h"
#include "standin/services/mainui/Functions.h"
#include "standin/services/pet/Fashions.h"

namespace StandIn {
namespace {

using namespace ResDef;
using net::CSFashionEntry;
using CostumeBonds = net::CSFashionYuanfenData;

// What DressVeteran gives a veteran: the costumes with their stars and worn marks, the bonds with
// their levels, and goods to be granted on top. STORED names the fields that are read from the
// data file, so a new field has to be added there too.
struct VeteranCostumes {
  std::vector<CSFashionEntry> owned;
  std::vector<net::CSFashionYuanfenEntry> bonds;
  RewardList goods;
  STORED(VeteranCostumes, owned, bonds, goods)
};

const DataFile<VeteranCostumes> kVeteranCostumes("fashion/veteran");

// How a bond counts.
enum CostumeBondImpactType { kBondsWithRole = 1, kBondsWithDemanded = 2, kBondsWithEach = 3 };

// The const overload lets TakeOffEndedCostumes look through the list without asking for data it
// may change.
List<CSFashionEntry>& CostumesOf(Player& player) { return player.Data().FashionData.FashionList; }
const List<CSFashionEntry>& CostumesOf(const Player& player) { return player.Data().FashionData.FashionList; }

// An id without a row ends the request here, so callers may use the reference without a check.
const FashionConfig& CostumeRow(int64_t id) { return Require(Table<FashionConfig>().Find(id), "没有这件时装"); }

CSFashionEntry& OwnedCostume(Player& player, int64_t id) {
  return Growth::Owned(CostumesOf(player), &CSFashionEntry::FashionID, id);
}

// An EndTime of 0 means that the costume has no end. The end itself already counts as over: with
// EndTime 1000 the costume is worn at 999 and has ended at 1000.
bool HasCostumeEnded(const Player& player, const CSFashionEntry& costume) {
  return costume.EndTime != 0 && costume.EndTime <= player.Now();
}

// The item itself, or else equipment that stands for it.
Price ActivationGoods(const Player& player, int64_t itemId, int64_t count) {
  // The item itself goes first, so equipment is used up only when there is too little of the item.
  if (player.CountOf(itemId) >= count) return Price::Goods(itemId, count);
  for (const EquipConfig* piece : Table<EquipConfig>().Where(&EquipConfig::FashionID, itemId)) {
    if (player.CountOf(piece->ItemID) >= count) return Price::Goods(piece->ItemID, count);
  }
  // With neither at hand the price names the item itself, so a shortage is one of that item and
  // not of some piece of equipment.
  return Price::Goods(itemId, count);
}

// The meaning of the three parameters hangs on ActiveType. For money they are the kind and the
// amount; for goods, the item and its count; for the unreal type, one piece of an item in the
// first, and money in the second and third. Costumes of the remaining types come only as gifts
// through GrantFashion, so asking to activate them is refused.
Price CostumePriceOf(const Player& player, const FashionActiveData& source) {
  switch (static_cast<FashionActiveType>(source.ActiveType)) {
    case FashionActiveType::MoneyActiveType: return Price::Money(source.ConditionParam1, source.ConditionParam2);
    case FashionActiveType::GoodActiveType:
      return ActivationGoods(player, source.ConditionParam1, source.ConditionParam2);
    case FashionActiveType::UnrealActiveType:
      return ActivationGoods(player, source.ConditionParam1, 1) +
             Price::Money(source.ConditionParam2, source.ConditionParam3);
    default: Refuse("此时装无法自行激活");
  }
}

// A bond may add to each costume that the role has.
void ActivateCostume(Player& player, const net::CSActiveFashionReq& request) {
  const FashionConfig& row = CostumeRow(request.FashionID);
  // The star is set on the entry that Growth::Activate hands back. It has to be at least 1,
  // because star rows are looked up by the costume's present star, both for its attributes and for
  // the price of the next one.
  Growth::Activate(player, CostumesOf(player), &CSFashionEntry::FashionID, row.FashionID,
                   CostumePriceOf(player, row.ActiveData))
      .StarLevel = 1;
  player.Resend<CostumeBonds>();
  // The pet service listens for this deed and sends the pets anew, since pet costumes count in
  // their fight values.
  player.Did({"costumeRaised"});
}

// Horse, wing and pet are told apart by equality before the range test, so they keep their own
// functions wherever their numbers lie. Of the rest, numbers from WeaponFrameFashionType upwards
// belong to equipment slots and lower ones to the wardrobe.
FuncType CostumeFunctionOf(const FashionConfig& row) {
  if (row.FashionType == FashionType::HorseFashionType) return FuncType::FUNC_TYPE_HORSE_FASHION;
  if (row.FashionType == FashionType::WingFashionType) return FuncType::FUNC_TYPE_WING_FASION;
  if (row.FashionType == FashionType::PetFashionType) return FuncType::FUNC_TYPE_PET_FASHION;
  const bool isOfSlot = row.FashionType >= static_cast<int>(FashionType::WeaponFrameFashionType);
  return isOfSlot ? FuncType::FUNC_TYPE_EQUIP_FARAME_FASHION : FuncType::FUNC_TYPE_YIGUI;
}

// What activates the costumes that he lacks, and raises the others to their last star.
void AddCostumeDemand(const Player& player, Demand& demand) {
  for (const FashionConfig& row : Table<FashionConfig>()) {
    const CSFashionEntry* owned = FindIn(CostumesOf(player), &CSFashionEntry::FashionID, row.FashionID);
    const bool isOpen = IsFunctionOpen(player, CostumeFunctionOf(row));
    if (row.ActiveData.ActiveType == FashionActiveType::GoodActiveType) {
      // An item that isn't needed is still named, with a count of 0. The same holds for the star
      // items below.
      demand.Add(row.ActiveData.ConditionParam1, isOpen && !owned ? row.ActiveData.ConditionParam2 : 0);
    }
    for (const auto* star : Table<FashionUpQualityConfig>().Where(&FashionUpQualityConfig::FashionID, row.FashionID)) {
      // The row of a star holds the price of leaving it, so the present star still counts. For a
      // costume at star 3 the rows from 3 upwards are ahead, and those of 1 and 2 are behind him.
      const bool isAhead = isOpen && owned && star->FashionStar >= owned->StarLevel;
      demand.Add(star->ConsumeItemID, isAhead ? star->ConsumeItemNum : 0);
      demand.Add(star->OtherConsumeItemID, isAhead ? star->OtherConsumeItemNum : 0);
    }
  }
}

// A costume takes the place of its kind: of the same weapon, slot or pet.
void PutOnCostume(Player& player, CSFashionEntry& costume) {
  const FashionConfig& row = CostumeRow(costume.FashionID);
  for (CSFashionEntry& other : CostumesOf(player)) {
    const FashionConfig* otherRow = Table<FashionConfig>().Find(other.FashionID);
    // An owned costume without a row can't be compared, so it is left as it is instead of failing
    // the whole request.
    if (otherRow == nullptr || otherRow->FashionType != row.FashionType) continue;
    if (otherRow->FashionSubType == row.FashionSubType) other.IsWear = 0;
  }
  // This has to follow the loop, which meets this very costume in the list as well and clears its
  // mark.
  costume.IsWear = 1;
}

void WearCostume(Player& player, const net::CSWearFashionReq& request) {
  CSFashionEntry& costume = OwnedCostume(player, request.FashionID);
  // Only the client's request is checked for the end. PutOnFashion doesn't look at it, and its
  // caller here has just renewed the time through GrantFashion.
  Require(!HasCostumeEnded(player, costume), "时装已到期");
  PutOnCostume(player, costume);
}

void RaiseCostumeStar(Player& player, const net::CSUpFashionQualityReq& request) {
  CSFashionEntry& costume = OwnedCostume(player, request.FashionID);
  const auto source = static_cast<FashionActiveType>(CostumeRow(costume.FashionID).ActiveData.ActiveType);
  Require(source != FashionActiveType::UnrealActiveType && source != FashionActiveType::PvpAwardType, "此时装不可升星");
  // The row of the present star names the price of the next. The last star has a row too, for its
  // attributes, so the row after it is looked up as well to know whether there is anywhere to go.
  const auto* star = Table<FashionUpQualityConfig>().Find(costume.FashionID, costume.StarLevel);
  const bool hasNext = Table<FashionUpQualityConfig>().Find(costume.FashionID, costume.StarLevel + 1) != nullptr;
  Require(star != nullptr && star->ConsumeItemID != 0 && hasNext, "已达最高星级");
  const Price price = Price::Goods(star->ConsumeItemID, star->ConsumeItemNum);
  const Price other = Price::Goods(star->OtherConsumeItemID, star->OtherConsumeItemNum);
  // The other goods are taken only if the row names some, the first can't be paid and the other
  // can. Say the price is 10 of one or 5 of the other: with 4 and 6 in the bag he pays 5 of the
  // other, with 10 and 6 he pays the first. If he can pay neither, the first is charged, so the
  // refusal speaks of the main goods.
  player.Pay(star->OtherConsumeItemID != 0 && !player.CanPay(price) && player.CanPay(other) ? other : price);
  ++costume.StarLevel;
  player.Did({"costumeRaised"});
}

void RaiseCostumeBond(Player& player, const net::CSUpFashionYuanfenLevelReq& request) {
  auto& bonds = player.Synced<CostumeBonds>().YuanfenList;
  const net::CSFashionYuanfenEntry* held = FindIn(bonds, &net::CSFashionYuanfenEntry::YuanfenID, request.YuanfenID);
  // A bond not yet held counts as level 0, so its first raise looks for the row of level 1.
  const int next = (held != nullptr ? held->Level : 0) + 1;
  const auto& row = Require(Table<FashionYuanfenConfig>().Find(request.YuanfenID, next), "已达最高等级");
  for (const FashionYuanfenDemandInfo& demand : row.UpNeedDemand) {
    // A FashionID of 0 is an unused place in the row's list of demands.
    if (demand.FashionID == 0) continue;
    const auto* costume = FindIn(CostumesOf(player), &CSFashionEntry::FashionID, demand.FashionID);
    Require(costume != nullptr && costume->StarLevel >= demand.FashionLevel, "所需时装尚未集齐");
  }
  // The entry is added only after the checks have passed, so a refused request leaves no bond of
  // level 0 behind. The costumes are a condition and not a price: nothing is taken.
  FindOrAdd(bonds, &net::CSFashionYuanfenEntry::YuanfenID, request.YuanfenID).Level = static_cast<uint8_t>(next);
}

void TakeOffEndedCostumes(Player& player) {
  const auto isOver = [&](const CSFashionEntry& costume) {
    return costume.IsWear != 0 && HasCostumeEnded(player, costume);
  };
  // This runs on ticks, and mostly there is nothing to do. The search goes over the const list,
  // and the list that may be changed is fetched only when a worn costume has ended. Such a costume
  // stays in the list and merely loses its mark.
  if (std::ranges::none_of(CostumesOf(std::as_const(player)), isOver)) return;
  for (CSFashionEntry& costume : CostumesOf(player)) {
    if (isOver(costume)) costume.IsWear = 0;
  }
}

std::vector<const FashionYuanfenConfig*> CostumeBondRowsOf(const Player& player) {
  std::vector<const FashionYuanfenConfig*> rows;
  for (const net::CSFashionYuanfenEntry& bond : player.Synced<CostumeBonds>().YuanfenList) {
    // A bond whose level has no row is passed over, so callers get no null pointers.
    if (const auto* row = Table<FashionYuanfenConfig>().Get(bond.YuanfenID, bond.Level)) rows.push_back(row);
  }
  return rows;
}

// Bonds that count with the role give false here. AddCostumeAttributes adds those once by
// themselves, and adding them per costume would multiply them.
bool AddsToCostume(const FashionYuanfenConfig& bond, int64_t costumeId) {
  return bond.ImpactType == kBondsWithEach ||
         (bond.ImpactType == kBondsWithDemanded &&
          FindIn(bond.UpNeedDemand, &FashionYuanfenDemandInfo::FashionID, costumeId) != nullptr);
}

// A bond's percentage raises what this costume gives, not the whole role.
void AddWithBond(const FashionUpQualityConfig& costume, const FashionYuanfenConfig& bond, Attributes& sum) {
  for (const ResAttrImpactData& bonus : bond.ImpactData) {
    const auto type = static_cast<ActorAttrDataType>(bonus.DataType);
    if (bonus.AddType == ActorAttrAddType::ABSOLUTE_VAL) {
      // A fixed bonus is added in full for each costume that the bond reaches: 50 from a bond that
      // counts with each costume makes 150 for three of them.
      sum.Add(type, bonus.Value);
      continue;
    }
    for (const ResAttrImpactData& own : costume.ImpactData) {
      // Only the costume's fixed values of the same attribute are raised, never its own
      // percentages. A costume that gives 200 and a bonus of 0.1 add 20, beside the 200 that
      // AddCostumeAttributes adds itself.
      const bool isRaised = own.DataType == bonus.DataType && own.AddType == ActorAttrAddType::ABSOLUTE_VAL;
      if (isRaised) sum.Add(type, own.Value * bonus.Value);
    }
  }
}

void AddCostumeAttributes(const Player& player, Attributes& sum) {
  const auto bonds = CostumeBondRowsOf(player);
  for (const FashionYuanfenConfig* bond : bonds) {
    if (bond->ImpactType == kBondsWithRole) sum.Add(bond->ImpactData);
  }
  for (const CSFashionEntry& costume : CostumesOf(player)) {
    const auto* star = Table<FashionUpQualityConfig>().Find(costume.FashionID, costume.StarLevel);
    // An ended costume gives nothing, and the bonds that add to costumes skip it too. Wearing
    // plays no part here: owning is enough.
    if (star == nullptr || HasCostumeEnded(player, costume)) continue;
    // A pet's costume strengthens the pets, and the role only through its bonds.
    if (CostumeRow(costume.FashionID).FashionType != FashionType::PetFashionType) sum.Add(star->ImpactData);
    for (const FashionYuanfenConfig* bond : bonds) {
      if (AddsToCostume(*bond, costume.FashionID)) AddWithBond(*star, *bond, sum);
    }
  }
}

// The type may be a FashionType or a plain weapon type number, hence the auto parameter. 0 stands
// for no costume, which PutOnCostumes takes as leaving the look alone.
int32_t WornCostume(const Player& player, auto type) {
  const CSFashionEntry* costume = WornFashion(player, static_cast<int>(type));
  return costume != nullptr ? costume->FashionID : 0;
}

// A weapon's costume shows while the role holds a weapon of its kind, whose number is that of the costume's type.
template <class Id>
void PutOnCostumes(const Player& player, Id& clothId, Id& weaponId) {
  const int32_t cloth = WornCostume(player, FashionType::ClothFashionType);
  if (cloth != 0) clothId = static_cast<Id>(cloth);
  // The weapon id must still be that of the equipment here, because its row tells the weapon type.
  // Once replaced by a costume's id it no longer serves for this, so this is done once per record.
  const EquipConfig* weapon = Table<EquipConfig>().Find(weaponId);
  const int32_t costume = weapon != nullptr && weapon->WeaponType != 0 ? WornCostume(player, weapon->WeaponType) : 0;
  if (costume != 0) weaponId = static_cast<Id>(costume);
}

// Some of what his level puts within reach, other for each role, and the last of each kind on him.
void DressComputerRole(Player& player) {
  for (const FashionConfig& row : Table<FashionConfig>()) {
    const bool isBought = row.ActiveData.ActiveType == FashionActiveType::MoneyActiveType ||
                          row.ActiveData.ActiveType == FashionActiveType::GoodActiveType;
    // Quality times ten is the least level: a role of level 35 gets up to quality 3. The sum of
    // both ids picks about one costume in three, the same ones each time for the same role. Role
    // 7, for instance, gets costume 2, since 9 divides by 3, but not costume 3.
    if (!isBought || row.Quality.number * 10 > player.Base().Level || (row.FashionID + player.Id()) % 3 != 0) continue;
    GrantFashion(player, row.FashionID);
    PutOnFashion(player, row.FashionID);
  }
}

void DressVeteran(Player& player) {
  for (const CSFashionEntry& costume : kVeteranCostumes->owned) {
    // Granting comes first because it makes the entry and counts the duration from now. The stored
    // star and worn mark then overwrite what it set. The marks are copied without PutOnCostume, so
    // the data itself must have at most one worn costume of a kind.
    GrantFashion(player, costume.FashionID);
    CSFashionEntry& own = OwnedCostume(player, costume.FashionID);
    own.StarLevel = costume.StarLevel;
    own.IsWear = costume.IsWear;
  }
  player.Synced<CostumeBonds>().YuanfenList.assign(kVeteranCostumes->bonds);
  player.Grant(kVeteranCostumes->goods);
}

}  // namespace

// The search is by type alone and stops at the first match. Pet costumes may be worn one per kind
// of pet, so for a certain pet Pets::WornCostumeOf is the one to ask. The pointer leads into the
// role's list and shouldn't be kept across a change to it.
const CSFashionEntry* WornFashion(const Player& player, int type) {
  for (const CSFashionEntry& costume : CostumesOf(player)) {
    const FashionConfig* row = costume.IsWear != 0 ? Table<FashionConfig>().Find(costume.FashionID) : nullptr;
    if (row != nullptr && row->FashionType == type) return &costume;
  }
  return nullptr;
}

// The row is looked up before the entry is added, so an unknown id leaves the list as it was. A
// star already reached isn't lowered: star 1 given to a costume at star 4 leaves 4. The time is
// set anew and not added up: a duration of 86400 with 3600 left gives 86400 from now.
void GrantFashion(Player& player, int64_t fashionId, uint8_t star) {
  const FashionConfig& row = CostumeRow(fashionId);
  CSFashionEntry& costume = FindOrAdd(CostumesOf(player), &CSFashionEntry::FashionID, fashionId);
  costume.StarLevel = std::max(costume.StarLevel, star);
  costume.EndTime = row.Duration != 0 ? player.Now() + row.Duration : 0;
}

void PutOnFashion(Player& player, int64_t fashionId) { PutOnCostume(player, OwnedCostume(player, fashionId)); }

void RegisterFashionService(Server& server) {
  Sync<CostumeBonds>(server);
  Serve<net::CSActiveFashionReq>(server, ActivateCostume);
  Serve<net::CSWearFashionReq>(server, WearCostume);
  Serve<net::CSUnWearFashionReq>(
      server, [](Player& player, const auto& request) { OwnedCostume(player, request.FashionID).IsWear = 0; });
  Serve<net::CSUpFashionQualityReq>(server, RaiseCostumeStar);
  Serve<net::CSUpFashionYuanfenLevelReq>(server, RaiseCostumeBond);

  // The client lists no costumes before it has been told of them, even of none.
  BeforeLogin(server, [](Player& player) { player.Data().HaveFashionData = 1; });
  OnTick(server, TakeOffEndedCostumes);
  OnAttributes(server, AddCostumeAttributes);
  OnDemand(server, AddCostumeDemand);
  // Battle data and shown data go through the same function, so a role looks alike in both. It is
  // a template to fit the id types of either record.
  OnBattleData(server, [](const Player& player, net::CSBattleLevelPlayData& hero) {
    PutOnCostumes(player, hero.BaseData.ClothID, hero.BaseData.WeaponID);
  });
  OnShowData(server, [](const Player& player, net::CSRoleBaseShowData& shown) {
    PutOnCostumes(player, shown.ClothID, shown.WeaponID);
  });
  OnComputerRole(server, DressComputerRole);
  OnVeteran(server, DressVeteran);
  OnGm(server, "addfashion", [](Player& player, GmLine& line) { GrantFashion(player, line.Number(0)); });
}

}  // namespace StandIn
