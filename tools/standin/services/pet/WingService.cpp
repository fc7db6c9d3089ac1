// The wings: raising, awakening and wearing them, and what they give the role.
#include "GameProto/ResDef/FuncType.h"
#include "GameProto/ResDef/WingRows.h"
#include "GameProto/net/CSBattleLevelPlayData.h"
#include "GameProto/net/CSPublicRoleData.h"
#include "GameProto/net/CSRoleBaseShowData.h"
#include "GameProto/net/FashionMessages.h"
#include "standin/services/companion/Souls.h"
#include "standin/services/companion/Worn.h"
#include "standin/services/mainui/Functions.h"
#include "standin/services/pet/Fashions.h"

namespace StandIn {
namespace {

using namespace ResDef;
using Wings = WornRows<net::CSWingData, WingLevelConfig, WingAwakeConfig>;
using WingsOn = net::CSNotifyHorseIsEquip;  // the mount's message serves the wings

// What the veteran starts with: the wings' whole data, one costume for them and some goods.
struct VeteranWings {
  net::CSWingData wings;
  int costume = 0;
  RewardList goods;
  STORED(VeteranWings, wings, costume, goods)
};

const DataFile<VeteranWings> kVeteranWings("wing/veteran");

// Refuses the request while the function is closed. Awakening has a function of its own and passes
// it in; the other requests rely on the default.
void RequireWings(const Player& player, FuncType function = FuncType::FUNC_TYPE_WING) {
  Require(IsFunctionOpen(player, function), "羽翼尚未开启");
}

// Putting on and taking off differ only in the flag, and both are refused while the wings are
// closed.
void WearWings(Player& player, bool isWorn) {
  RequireWings(player);
  player.Synced<WingsOn>().IsEquip = isWorn;
}

// Nothing while he does not wear them.
WornLook LookOfWings(const Player& player) {
  // The flag decides before the level or a costume is looked at, so wings that are off show
  // nothing wherever this look is used.
  if (player.Synced<WingsOn>().IsEquip == 0) return {};
  const WingLevelConfig* level = Wings::LevelOf(player);
  return WornLookOf(player, FashionType::WingFashionType, level ? level->FashionID : 0);
}

// What the wings give does not depend on their being worn, only on the function being open. The
// accessories' suit level comes from the role's souls, and a level without a row in the table adds
// nothing. The role's attributes and the fight value in WingMessage both come from here, so a
// change shows in both.
void AddWingAttributes(const Player& player, Attributes& sum) {
  if (!IsFunctionOpen(player, FuncType::FUNC_TYPE_WING)) return;
  Wings::AddAttributes(player, sum);
  const auto* suit = Table<WingAccessorySuitConfig>().Find(SoulsOf(player).WingSuitLevel());
  if (suit != nullptr) sum.Add(suit->AttrList);
}

// The fight value is worked out anew for each message and written into a copy, so the kept data
// never carries it.
net::CSWingData WingMessage(const Player& player) {
  net::CSWingData message = player.Kept<net::CSWingData>();
  Attributes own;
  AddWingAttributes(player, own);
  message.FightVal = WornFightValue(player, own, ResSoulType::SOUL_RES_WING, FashionType::WingFashionType);
  return message;
}

}  // namespace

void RegisterWingService(Server& server) {
  StartValue<net::CSWingData>() = {.Level = 1};
  Sync<net::CSWingData>(server, WingMessage);
  Sync<WingsOn>(server);

  Serve<net::CSWingLevelUpReq>(server, [](Player& player, const auto&) {
    RequireWings(player);
    Wings::LevelUp(player);
  });
  Serve<net::CSWingAwakeLevelUpReq>(server, [](Player& player, const auto&) {
    // This asks for the awakening's function alone and not for that of the wings as well.
    RequireWings(player, FuncType::FUNC_TYPE_WING_AWAKE);
    Wings::Awaken(player);
  });
  Serve<net::CSWingEquipReq>(server, [](Player& player, const auto&) { WearWings(player, true); });
  Serve<net::CSWingEquipUnloadReq>(server, [](Player& player, const auto&) { WearWings(player, false); });

  OnGm(server, "setwings", Wings::SetByGm);
  OnVeteran(server, [](Player& player) {
    // The stored data replaces the kept wings whole, the start value of level 1 included. The flag
    // is set directly, without the check that WearWings makes.
    player.Kept<net::CSWingData>() = kVeteranWings->wings;
    player.Synced<WingsOn>().IsEquip = 1;
    GrantFashion(player, kVeteranWings->costume, /*star=*/6);
    player.Grant(kVeteranWings->goods);
  });
  OnComputerRole(server, [](Player& player) {
    Wings::RaiseAsLikely(player);
    // The wings are put on only if the role's level and progress have opened them; otherwise the
    // flag is cleared.
    player.Synced<WingsOn>().IsEquip = IsFunctionOpen(player, FuncType::FUNC_TYPE_WING);
  });
  OnAttributes(server, AddWingAttributes);
  OnDemand(server, [](const Player& player, Demand& demand) {
    Wings::AddDemand(player, FuncType::FUNC_TYPE_WING_AWAKE, demand);
  });
  // Battle, show data and public data all take the look from LookOfWings, so the three agree on
  // what is worn. Only the battle is given the star too.
  OnBattleData(server, [](const Player& player, net::CSBattleLevelPlayData& hero) {
    const WornLook look = LookOfWings(player);
    hero.BaseData.WingData = {look.fashionId, look.star};
  });
  OnShowData(server, [](const Player& player, net::CSRoleBaseShowData& shown) {
    shown.WingID = LookOfWings(player).fashionId;
  });
  OnPublicData(server, [](const Player& player, net::CSPublicRoleData& shown) {
    shown.WingData.WingID = LookOfWings(player).fashionId;
  });
}

}  // namespace StandIn
