// The costumes of a role, one record for each row of the table, and his bonds (YuanFen) between them.
#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <vector>

#include "GameLogic/app/ShowTip.h"
#include "GameLogic/pet/fashion/FashionInfo.h"
#include "QorProtoBase/OrderedMap.h"

namespace net {
struct CSFashionData;
struct CSFashionYuanfenData;
}  // namespace net

namespace TzGame {

class PlayerFashionData {
 public:
  using FashionType = ResDef::FashionType;
  static constexpr int MaxShowFashionStarCount = 5;

  // Changes what it names and leaves the rest.
  void UpdateFashionData(const net::CSFashionData& data);
  // Replaces all bonds.
  void UpdateFashionYuanFen(const net::CSFashionYuanfenData& data);
  void UpdateCurWearWeaponFashionType(uint32_t weaponItemId);

  // The records stay where they are until the role logs out. Null for an id without one.
  const FashionInfo* GetFashionInfoByFashionId(uint32_t fashionId) const { return m_fashions.Find(fashionId); }
  std::vector<const FashionInfo*> GetFashionInfosByFashionType(FashionType type) const;
  std::vector<const FashionInfo*> GetWeaingFashionInfosByFashionType(FashionType type) const;
  // The owned weapons, clothes, wings and mounts that can be obtained, for another player's card.
  std::vector<const FashionInfo*> GetShowFashionInfoList() const;
  // What he can work on first.
  static void SortFashionList(std::vector<const FashionInfo*>& list);

  std::string GetFashionTypeNameByFashionType(FashionType type) const;
  static std::string GetFashionTapByFashionType(FashionType type);

  // The costume that he wears of this type, 0 when none; of weapons only the kind that he holds shows on him.
  uint32_t GetWearingWeaponFashion(FashionType type) const;
  uint32_t GetWearingClothFashion() const { return GetWearingWeaponFashion(FashionType::ClothFashionType); }
  FashionType GetCurWearWeaponFashionType() const { return m_curWearWeaponFashionType; }
  static FashionType GetFashionTypeByEquipId(uint32_t equipId);
  // Never for clothes.
  bool CheckIsWearingFashionByFashionType(FashionType type) const;
  static bool CheckHasSameFashion(const std::vector<const FashionInfo*>& list, const FashionInfo& fashion);

  uint8_t GetFashionYuanFenLv(uint32_t yuanFenId) const;
  size_t GetFashionYuanFenDicCnt() const { return m_yuanFenLevels.size(); }
  // The next level is reachable.
  bool CheckYuanFenElemRed(uint32_t yuanFenId) const;
  bool BYuanFenShowRed() const;
  // What the bonds add to the fight score of his costumes.
  uint32_t GetYuanFenFightVal() const;

  // The rest looks into the current role's bag.
  // The items themselves, or equipment that stands for them.
  static bool CheckCanActiveFashion(int64_t activationItemId, int64_t count);
  static bool CheckCanActiveByGood(const FashionInfo& fashion);
  // The costume can be had now, for goods or also for a fee.
  static bool CheckShowActiveBtn(const FashionInfo& fashion);
  bool CheckAllCanActive() const;
  bool CheckHaveCanUpStar() const;
  // These ask only about the types that the wardrobe shows.
  bool CheckFashionNodeCanActive() const;
  bool CheckFashionNodeHaveCanUpStar() const;
  bool CheckCanActiveByFashionType(FashionType type) const;
  bool CheckCanUpStarByFashionType(FashionType type) const;
  // Whether these goods activate a costume that is at its highest star already.
  bool IsMaxStarByItemId(uint32_t itemId, ShowTip showTip) const;

 private:
  template <class Test>
  bool HasFashion(const Test& test) const;

  OrderedMap<uint32_t, FashionInfo> m_fashions;
  FashionType m_curWearWeaponFashionType{};
  std::map<uint32_t, uint8_t> m_yuanFenLevels;
};

// The current role's costume of that id, or null; also while no role is logged in.
const FashionInfo* FindOwnFashion(uint32_t fashionId);

}  // namespace TzGame
