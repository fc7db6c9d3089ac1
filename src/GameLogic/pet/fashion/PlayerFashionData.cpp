#include "GameLogic/pet/fashion/PlayerFashionData.h"

#include "GameProto/ResDef/FashionActiveType.h"
#include "GameProto/ResDef/FashionConfig.h"
#include "GameProto/Table.h"
#include "GameProto/net/CSFashionData.h"

namespace TzGame {

void PlayerFashionData::UpdateFashionData(const net::CSFashionData& data) {
  for (const net::CSFashionEntry& entry : data.FashionList) {
    const auto id = static_cast<uint32_t>(entry.FashionID);
    m_owned.try_emplace(id, id);
  }
}

std::vector<const FashionInfo*> PlayerFashionData::GetShowFashionInfoList() const {
  using enum ResDef::FashionType;
  using enum ResDef::FashionActiveType;
  std::vector<const FashionInfo*> shown;
  for (const auto type : {WeaponFashionSwordType, WeaponFashionBowType, WeaponFashionFanType,
                          WeaponFashionFlyCutterType, ClothFashionType, WingFashionType, HorseFashionType}) {
    for (const auto& [id, fashion] : m_owned) {
      const ResDef::FashionConfig* row = Table<ResDef::FashionConfig>().Get(id);
      if (row == nullptr || static_cast<ResDef::FashionType>(row->FashionType) != type) continue;
      const auto source = static_cast<ResDef::FashionActiveType>(row->ActiveData.ActiveType);
      if (source != ActiveNone && source != UnrealActiveType) shown.push_back(&fashion);
    }
  }
  return shown;
}

}  // namespace TzGame
