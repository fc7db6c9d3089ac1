// The pages of another player's card that tell who he is and how strong: base data, gear and realm.
#pragma once

#include "GameLogic/equip/gear/EquipPageEquipItem.h"
#include "GameLogic/ui/Cells.h"
#include "UI/mainui/PlayerDetailUI.ui.h"

namespace TzGame {

class OtherPlayerData;
class UIActorWidget;

class PlayerDetailAttrItem : public PlayerDetailAttrItem_tpl {};

class PlayerBaseInfoPage : public PlayerBaseInfoPage_tpl {
 public:
  void Init(const OtherPlayerData& player);
};

class PlayerEquipInfoPage : public PlayerEquipInfoPage_tpl {
 public:
  void Init(const OtherPlayerData& player);

 private:
  void ShowEquippedEquip(const OtherPlayerData& player);
  void ShowAttr(const OtherPlayerData& player);

  Ref<UIActorWidget> m_mainActorModel;
  Cells<EquipPageEquipItem> m_slots;
  Cells<PlayerDetailAttrItem> m_attrlist;
};

// It hides itself for a player who has no realm yet.
class PlayeJingJieInfoPage : public PlayeJingJieInfoPage_tpl {
 public:
  void Init(const OtherPlayerData& player);

 private:
  Cells<PlayerDetailAttrItem> m_attrlist;
};

}  // namespace TzGame
