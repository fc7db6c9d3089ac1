// What the server tells of another player's role.
// Not built yet: nothing fills it, and it has only what a model in a window needs.
#pragma once

#include "GameLogic/pet/fashion/PlayerFashionData.h"
#include "GameLogic/role/PlayerEquipData.h"
#include "GameProto/ResDef/RoleBodyType.h"

namespace TzGame {

class OtherPlayerData {
 public:
  const PlayerEquipData& EquipData() const { return m_equipData; }
  const PlayerFashionData& FashionData() const { return m_fashionData; }

  ResDef::RoleBodyType BodyType{};
  uint32_t WingFashionID = 0;
  uint32_t FaBaoIDLeft = 0;
  uint32_t FaBaoIDRight = 0;

 private:
  PlayerEquipData m_equipData;
  PlayerFashionData m_fashionData;
};

}  // namespace TzGame
