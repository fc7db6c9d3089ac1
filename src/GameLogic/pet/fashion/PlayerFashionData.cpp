/*
 * Keeps the costumes and bond levels of a role and answers what can be activated, raised or worn.
 * Server messages fill the two maps, and the queries walk them afresh each time, so no result has
 * to be invalidated after an update. Costume lists hold pointers into the map rather than copies.
 * Whether a costume can be activated depends on the current role's bag too, so those answers can
 * change without a costume message. The checks by type, by wardrobe and over all costumes share
 * the same tests and differ only in which records they ask.
 */
#include "GameLogic/pet/fashion/PlayerFashionData.h"

#include <algorithm>
#include <functional>
#include <tuple>

#include "GameLogic/config/ItemConfigMgr.h"
#include "GameLogic/role/ActorAttrImpactMgr.h"
#include "GameLogic/role/ActorHelper.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/net/CSFashionData.h"
#include "GameProto/net/CSFashionYuanfenData.h"
#include "GameProto/texts/PetTexts.h"
#include "QorProtoBase/Find.h"

namespace TzGame {
namespace {

using enum ResDef::FashionType;
using enum ResDef::FashionActiveType;

// How a bond counts.
enum YuanFenImpactType { kAddsToRole = 1, kAddsToDemanded = 2, kAddsToEach = 3 };

// Those of wings, mounts, equipment and pets have windows of their own.
bool IsInWardrobe(const FashionInfo& fashion) {
  // Rests on the order of the enum: a type numbered below WingFashionType counts as part of the
  // wardrobe, so a new value placed there joins it. Clothes are named apart and count whatever
  // their number.
  return fashion.FashionType() < WingFashionType || fashion.FashionType() == ClothFashionType;
}

// Type 2 reaches only the costumes it demands: a bond that asks for 11 and 12 adds to 11 but not
// to 13. A bond of type 1 gives false here, because GetYuanFenFightVal adds it to the total
// instead.
bool AddsTo(const ResDef::FashionYuanfenConfig& bond, uint32_t fashionId) {
  if (bond.ImpactType == kAddsToEach) return true;
  return bond.ImpactType == kAddsToDemanded &&
         std::ranges::any_of(bond.UpNeedDemand, [=](const auto& demand) { return demand.FashionID == fashionId; });
}

// The tuple is compared from left to right and false sorts first, hence the negations. Worn
// costumes lead, then those that are not of UnrealActiveType. Among the ordinary ones, one that
// can be activated precedes one that can gain a star, and that one precedes one that is merely
// active. For UnrealActiveType, being active and being ready to activate swap places. The id
// settles ties, which keeps the order stable between refreshes.
auto DisplayOrderOf(const FashionInfo* fashion) {
  const bool isUnreal = fashion->FashionActiveType() == UnrealActiveType;
  const bool isActive = fashion->IsActive();
  const bool canActivate = PlayerFashionData::CheckShowActiveBtn(*fashion);
  return std::tuple(!fashion->IsWearing(), isUnreal, !(isUnreal ? isActive : canActivate), !fashion->IsCanUpStar(),
                    !(isUnreal ? canActivate : isActive), fashion->FashionID());
}

}  // namespace

void PlayerFashionData::UpdateFashionData(const net::CSFashionData& data) {
  for (const net::CSFashionEntry& entry : data.FashionList) {
    m_fashions[static_cast<uint32_t>(entry.FashionID)].UpdateInfo(entry);
  }
  // Gives each row of the table a record, so that costumes the message does not name can still be
  // listed. It runs after the entries and needs Add to leave an existing record as it is, or the
  // state just applied would be lost.
  for (const ResDef::FashionConfig& row : Table<ResDef::FashionConfig>()) {
    m_fashions.Add(row.FashionID, FashionInfo(row.FashionID));
  }
}

void PlayerFashionData::UpdateFashionYuanFen(const net::CSFashionYuanfenData& data) {
  m_yuanFenLevels.clear();
  for (const net::CSFashionYuanfenEntry& bond : data.YuanfenList) {
    m_yuanFenLevels[static_cast<uint32_t>(bond.YuanfenID)] = bond.Level;
  }
}

void PlayerFashionData::UpdateCurWearWeaponFashionType(uint32_t weaponItemId) {
  m_curWearWeaponFashionType = GetFashionTypeByEquipId(weaponItemId);
}

std::vector<const FashionInfo*> PlayerFashionData::GetFashionInfosByFashionType(FashionType type) const {
  std::vector<const FashionInfo*> ofType;
  // The pointers refer to records inside m_fashions, so a caller sees later updates through them
  // and must not keep them beyond the role's data.
  for (const auto& [id, fashion] : m_fashions) {
    if (fashion.FashionType() == type) ofType.push_back(&fashion);
  }
  return ofType;
}

std::vector<const FashionInfo*> PlayerFashionData::GetWeaingFashionInfosByFashionType(FashionType type) const {
  std::vector<const FashionInfo*> worn = GetFashionInfosByFashionType(type);
  std::erase_if(worn, [](const FashionInfo* fashion) { return !fashion->IsWearing(); });
  return worn;
}

std::vector<const FashionInfo*> PlayerFashionData::GetShowFashionInfoList() const {
  std::vector<const FashionInfo*> shown;
  // The order of this list is the order of the result, whatever the ids are. A type that is not
  // named here, such as pet costumes, never reaches the card.
  for (const auto type : {WeaponFashionSwordType, WeaponFashionBowType, WeaponFashionFanType,
                          WeaponFashionFlyCutterType, ClothFashionType, WingFashionType, HorseFashionType}) {
    for (const FashionInfo* fashion : GetFashionInfosByFashionType(type)) {
      const ResDef::FashionActiveType source = fashion->FashionActiveType();
      if (fashion->IsActive() && source != ActiveNone && source != UnrealActiveType) shown.push_back(fashion);
    }
  }
  return shown;
}

void PlayerFashionData::SortFashionList(std::vector<const FashionInfo*>& list) {
  // Without a role the list keeps the order it came in, as the sort key depends on what the role's
  // bag holds.
  if (CurrentRole()) std::ranges::sort(list, {}, DisplayOrderOf);
}

std::string PlayerFashionData::GetFashionTypeNameByFashionType(FashionType type) const {
  // The name is repeated in the rows of the type, so the first record will do; a type without
  // records gives an empty text.
  const auto ofType = GetFashionInfosByFashionType(type);
  return ofType.empty() ? std::string() : ofType.front()->FashionConfig().FashionTypeName;
}

std::string PlayerFashionData::GetFashionTapByFashionType(FashionType type) {
  switch (type) {
    case WeaponFashionSwordType: return "fs_icon_arrow_jian";
    case WeaponFashionBowType: return "fs_icon_arrow_nu";
    case WeaponFashionFanType: return "fs_icon_arrow_huan";
    case WeaponFashionFlyCutterType: return "fs_icon_arrow_qin";
    default: return "fs_icon_arrow_fushi";
  }
}

uint32_t PlayerFashionData::GetWearingWeaponFashion(FashionType type) const {
  if (type == FashionTypeNone) return 0;
  // Stops at the first worn record, so it relies on no more than one costume of a type being worn
  // at a time.
  for (const auto& [id, fashion] : m_fashions) {
    if (fashion.IsWearing() && fashion.FashionType() == type) return id;
  }
  return 0;
}

bool PlayerFashionData::CheckIsWearingFashionByFashionType(FashionType type) const {
  return type != ClothFashionType && GetWearingWeaponFashion(type) != 0;
}

bool PlayerFashionData::CheckHasSameFashion(const std::vector<const FashionInfo*>& list, const FashionInfo& fashion) {
  // Compares ids and not addresses, so a copy of a record is found as well.
  return std::ranges::count(list, fashion.FashionID(), &FashionInfo::FashionID) > 0;
}

// The kinds of weapons have the numbers of their costumes.
ResDef::FashionType PlayerFashionData::GetFashionTypeByEquipId(uint32_t equipId) {
  const ResDef::EquipConfig* equip = ItemConfigMgr::Instance().GetEquipCfg(equipId);
  // Equipment without a row is treated as weapon type 0. The cast comes before the check, so a
  // number that is no weapon costume ends as FashionTypeNone.
  const auto type = static_cast<ResDef::FashionType>(equip != nullptr ? equip->WeaponType : 0);
  return ItemConfigMgr::CheckFashionTypeIsWeapon(type) ? type : FashionTypeNone;
}

uint8_t PlayerFashionData::GetFashionYuanFenLv(uint32_t yuanFenId) const {
  // An id without an entry reads as level 0 and is not inserted, so asking about a bond does not
  // change GetFashionYuanFenDicCnt.
  return ValueOr(m_yuanFenLevels, yuanFenId, 0);
}

bool PlayerFashionData::CheckYuanFenElemRed(uint32_t yuanFenId) const {
  // A bond not held yet has level 0 and is tested against row 1. If that row asks for costume 11
  // at 3 stars, an active 11 with 2 stars fails and one with 3 passes. Slots with id 0 ask for
  // nothing, so a row of only such slots is reachable at once.
  const auto* next = Table<ResDef::FashionYuanfenConfig>().Find(yuanFenId, GetFashionYuanFenLv(yuanFenId) + 1);
  return next != nullptr && std::ranges::all_of(next->UpNeedDemand, [this](const auto& demand) {
           const FashionInfo* fashion = GetFashionInfoByFashionId(demand.FashionID);
           return demand.FashionID == 0 ||
                  (fashion != nullptr && fashion->IsActive() && fashion->FashionStar() >= demand.FashionLevel);
         });
}

bool PlayerFashionData::BYuanFenShowRed() const {
  const auto ids = ItemConfigMgr::Instance().GetYuanFenIDList();
  return ids && std::ranges::any_of(*ids, [this](uint32_t id) { return CheckYuanFenElemRed(id); });
}

// Builds two totals over the active costumes, one plain and one with the bonds applied, and
// returns the difference of their fight scores. Scores are compared instead of summing the bonds'
// values, since a percentage is worth something only relative to the costume it raises.
uint32_t PlayerFashionData::GetYuanFenFightVal() const {
  std::vector<const ResDef::FashionYuanfenConfig*> bonds;
  for (const auto& [id, level] : m_yuanFenLevels) {
    if (const auto* bond = Table<ResDef::FashionYuanfenConfig>().Find(id, level)) bonds.push_back(bond);
  }

  ActorAttrImpactMgr withoutBonds;
  ActorAttrImpactMgr withBonds;
  for (const auto& [id, fashion] : m_fashions) {
    if (!fashion.IsActive()) continue;
    ActorAttrImpactMgr own;
    own.AddAttrImpact(fashion.FashionUpQualityConfig().ImpactData);
    // Must come before the bonds are added to own, or the plain total would contain them too and
    // the difference would shrink.
    withoutBonds.Merge(own);
    for (const auto* bond : bonds) {
      if (AddsTo(*bond, id)) own.AddAttrImpact(bond->ImpactData);
    }
    own.CalculateAttr();  // a bond's percentage raises this costume alone
    withBonds.Merge(own);
  }
  // Added once to the finished total; inside the loop above, such a bond would count again for
  // every active costume.
  for (const auto* bond : bonds) {
    if (bond->ImpactType == kAddsToRole) withBonds.AddAttrImpact(bond->ImpactData);
  }
  const uint32_t before = withoutBonds.GetFightScore();
  // The scores are unsigned, so a plain subtraction would wrap around if the bonds lowered the
  // score. With 130 against 100 this gives 30, with 90 against 100 it gives 0.
  return std::max(withBonds.GetFightScore(), before) - before;
}

bool PlayerFashionData::CheckCanActiveFashion(int64_t activationItemId, int64_t count) {
  if (!CurrentRole() || activationItemId <= 0) return false;
  const auto holdsEnough = [count](uint32_t itemId) { return ActorHelper::GetItemNum(itemId) >= count; };
  if (holdsEnough(static_cast<uint32_t>(activationItemId))) return true;
  // The same number is now looked up as a costume id in the equipment table. Amounts are not added
  // together: with a count of 2, one piece each of two kinds does not suffice.
  return std::ranges::any_of(Table<ResDef::EquipConfig>().Where(&ResDef::EquipConfig::FashionID, activationItemId),
                             [&](const auto* piece) { return holdsEnough(piece->ItemID); });
}

bool PlayerFashionData::CheckCanActiveByGood(const FashionInfo& fashion) {
  return fashion.FashionActiveType() == GoodActiveType && CheckShowActiveBtn(fashion);
}

bool PlayerFashionData::CheckShowActiveBtn(const FashionInfo& fashion) {
  // What is owned already cannot be activated again, however many of its items are in the bag.
  if (fashion.IsActive()) return false;
  const ResDef::FashionActiveData& source = fashion.FashionConfig().ActiveData;
  switch (fashion.FashionActiveType()) {
    case GoodActiveType: return CheckCanActiveFashion(source.ConditionParam1, source.ConditionParam2);
    // One item is enough for this source, so the second parameter is not read as a count here.
    case UnrealActiveType: return CheckCanActiveFashion(source.ConditionParam1, 1);
    default: return false;
  }
}

// Defined here and not in the header, so only this file can instantiate it.
template <class Test>
bool PlayerFashionData::HasFashion(const Test& test) const {
  return std::ranges::any_of(m_fashions, [&](const auto& entry) { return test(entry.second); });
}

bool PlayerFashionData::CheckAllCanActive() const { return HasFashion(CheckCanActiveByGood); }

// HasFashion calls its test like a function, which a bare member pointer does not allow; mem_fn
// makes it callable. The range algorithms elsewhere take the member pointer directly.
bool PlayerFashionData::CheckHaveCanUpStar() const { return HasFashion(std::mem_fn(&FashionInfo::IsCanUpStar)); }

bool PlayerFashionData::CheckFashionNodeCanActive() const {
  return HasFashion([](const FashionInfo& fashion) { return IsInWardrobe(fashion) && CheckCanActiveByGood(fashion); });
}

bool PlayerFashionData::CheckFashionNodeHaveCanUpStar() const {
  return HasFashion([](const FashionInfo& fashion) { return IsInWardrobe(fashion) && fashion.IsCanUpStar(); });
}

bool PlayerFashionData::CheckCanActiveByFashionType(FashionType type) const {
  return std::ranges::any_of(GetFashionInfosByFashionType(type),
                             [](const FashionInfo* fashion) { return CheckCanActiveByGood(*fashion); });
}

bool PlayerFashionData::CheckCanUpStarByFashionType(FashionType type) const {
  return std::ranges::any_of(GetFashionInfosByFashionType(type), &FashionInfo::IsCanUpStar);
}

bool PlayerFashionData::IsMaxStarByItemId(uint32_t itemId, ShowTip showTip) const {
  const ResDef::GoodsConfig* goods = ItemConfigMgr::Instance().GetGoodsConfig(static_cast<int32_t>(itemId));
  // Goods without a row, or whose costume has no record, end as null and give false below. The tip
  // appears only when the answer is true.
  const FashionInfo* fashion = goods != nullptr ? GetFashionInfoByFashionId(goods->ActiveFashionID) : nullptr;
  if (fashion == nullptr || !fashion->IsActive() || !fashion->IsMaxStar()) return false;
  if (showTip == ShowTip::Yes) Tip(TextDefine::ID_TIPS_FASHION_STAR_MAX);
  return true;
}

const FashionInfo* FindOwnFashion(uint32_t fashionId) {
  return CurrentRole() ? CurrentRole()->FashionData().GetFashionInfoByFashionId(fashionId) : nullptr;
}

}  // namespace TzGame
