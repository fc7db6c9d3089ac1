// The state of costumes.
// Not built yet: it keeps which are owned, for another player's card; the rest answers false, 0 or null.
#pragma once

#include <cstdint>
#include <map>
#include <vector>

#include "GameLogic/app/ShowTip.h"
#include "GameLogic/pet/fashion/FashionInfo.h"
#include "GameProto/ResDef/FashionType.h"

namespace net {
struct CSFashionData;
struct CSFashionYuanfenData;
}  // namespace net

namespace TzGame {

class PlayerFashionData {
 public:
  static constexpr int MaxShowFashionStarCount = 5;

  void UpdateFashionData(const net::CSFashionData& data);
  // The owned weapons, clothes, wings and mounts that can be obtained.
  std::vector<const FashionInfo*> GetShowFashionInfoList() const;
  void UpdateFashionYuanFen(const net::CSFashionYuanfenData&) {}
  void UpdateCurWearWeaponFashionType(uint32_t /*weaponItemId*/) {}
  uint32_t GetCurWearWeaponFashionType() const { return 0; }
  bool CheckIsWearingFashionByFashionType(uint32_t /*fashionType*/) const { return false; }
  uint32_t GetWearingWeaponFashion(uint32_t /*fashionType*/) const { return 0; }
  uint32_t GetWearingClothFashion() const { return 0; }
  const FashionInfo* GetFashionInfoByFashionId(uint32_t /*fashionId*/) const { return nullptr; }
  uint8_t GetFashionYuanFenLv(uint32_t /*yuanFenId*/) const { return 0; }
  uint32_t GetWearingWeaponFashion(ResDef::FashionType) const { return 0; }
  bool IsMaxStarByItemId(uint32_t /*itemId*/, ShowTip) const { return false; }
  bool CheckAllCanActive() const { return false; }
  bool CheckHaveCanUpStar() const { return false; }
  bool CheckFashionNodeCanActive() const { return false; }
  bool CheckFashionNodeHaveCanUpStar() const { return false; }
  bool BYuanFenShowRed() const { return false; }
  bool CheckCanActiveByFashionType(ResDef::FashionType) const { return false; }
  bool CheckCanUpStarByFashionType(ResDef::FashionType) const { return false; }
  std::vector<const FashionInfo*> GetFashionInfosByFashionType(ResDef::FashionType) const { return {}; }
  static void SortFashionList(std::vector<const FashionInfo*>&) {}

 private:
  std::map<uint32_t, FashionInfo> m_owned;
};

}  // namespace TzGame
