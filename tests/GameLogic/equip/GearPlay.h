// A role of level 20 on the role page, who wears only the first sword and has an empty bag.
#pragma once

#include <gmock/gmock.h>

#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/role/PlayerEquipData.h"
#include "GameProto/net/CSActorAttrData.h"
#include "Support/startup/PlayedGame.h"
#include "standin/services/equip/Gear.h"

namespace TzGame {

// Changes go through Act to the server's player, while the accessors read the client's
// CurrentRole, so a test compares what was set with what has arrived.
class GearPlay : public PlayedGame {
 protected:
  using Currency = ResDef::CurrencyType;
  static constexpr Currency kQiHun = Currency::CURRENCY_EQUIP_QIHUN;
  enum Item : uint32_t { kSword = 1, kRobe, kCrossbow = 702, kIron = 2004, kFireStone = 3001, kTideSword = 14001 };

  void SetUp() override {
    PlayedGame::SetUp();
    Play("gm setlevel 20; gm openfunc; restart; m_btnEquip");
    // Keeps the part that is neither his base nor his sword, so that Attack() starts at 60 and
    // Health() at 1000 whatever else the role has gained. It must follow the login above, which
    // brings the attributes of level 20.
    m_otherAttack = CurrentRole()->AttrData().Damage - 60;  // his own 50, and his sword
    m_otherHealth = CurrentRole()->AttrData().MaxHP - 1000;
  }

  // Quality comes before level here, while NewPiece takes the level first: GivePiece(kRobe, 2, 3)
  // gives a robe of quality 2 and level 3.
  void GivePiece(uint32_t itemId, int quality = 1, int level = 1) {
    Act([=](StandIn::Player& player) {
      StandIn::Gear::PutIntoBag(player, StandIn::Gear::NewPiece(player, itemId, level, quality));
    });
  }
  void ChangeSword(const std::function<void(net::CSEquipDetail&)>& change) {
    Act([&](StandIn::Player& player) { change(player.Data().EquipData.EquipList[0].Detail.EquipDetail); });
  }
  void SetBalance(Currency currency, int amount) {
    Act([=](StandIn::Player& player) { player.SetBalance(currency, amount); });
  }
  void OpenForge() { Tap("EquipPageEquipItem", "m_btnForge"); }

  static const PlayerEquipData& Gear() { return CurrentRole()->EquipData(); }
  // A weapon must be worn, as the result of the lookup is dereferenced.
  static const GoodsInfo& Weapon() { return *Gear().GetEquippedEquipDataByPos(ResDef::EquipPosDefine::EquipWeapon); }
  // Without what other features give a role of his level.
  int Attack() const { return CurrentRole()->AttrData().Damage - m_otherAttack; }
  int Health() const { return CurrentRole()->AttrData().MaxHP - m_otherHealth; }
  static int Balance(Currency currency) { return static_cast<int>(CurrentRole()->GetMoney(currency)); }

 private:
  int m_otherAttack = 0;
  int m_otherHealth = 0;
};

}  // namespace TzGame
