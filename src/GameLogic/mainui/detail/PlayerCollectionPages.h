// The pages of another player's card that show what he has gathered. Each hides itself while it has nothing to show.
#pragma once

#include "GameLogic/common/items/EquipItem.h"
#include "GameLogic/ui/Cells.h"
#include "GameProto/ResDef/WuXueConfigType.h"
#include "UI/mainui/PlayerDetailUI.ui.h"

namespace TzGame {

class OtherPlayerData;
class PetInfo;

class PlayerPetItemIcon : public PlayerPetItemIcon_tpl {
 public:
  // Null is an empty place.
  void Init(PetInfo* pet, bool inFight);
};

class PlayerSkillItem : public PlayerSkillItem_tpl {};

class PlayerPetInfoPage : public PlayerPetInfoPage_tpl {
 public:
  void Init(OtherPlayerData& player);

 private:
  Cells<PlayerPetItemIcon> m_itemIcons;
};

class PlayerFashionInfoPage : public PlayerFashionInfoPage_tpl {
 public:
  void Init(const OtherPlayerData& player);

 private:
  Cells<EquipItem> m_itemIcons;
};

// The learnt martial arts of one kind.
class PlayeSkillInfoPage : public PlayeSkillInfoPage_tpl {
 public:
  void Init(ResDef::WuXueConfigType type, OtherPlayerData& player);

 private:
  Cells<PlayerSkillItem> m_skillItems;
};

}  // namespace TzGame
