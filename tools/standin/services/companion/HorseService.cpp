// The mount: raising, awakening and riding it, and what it gives the role.
#include "GameProto/ResDef/FuncType.h"
#include "GameProto/ResDef/HorseAwakeConfig.h"
#include "GameProto/ResDef/HorseLevelConfig.h"
#include "GameProto/ResDef/HorseSkillConfig.h"
#include "GameProto/net/CSBattleLevelPlayData.h"
#include "GameProto/net/CSRoleBaseShowData.h"
#include "GameProto/net/HorseMessages.h"
#include "standin/services/companion/Worn.h"
#include "standin/services/mainui/Functions.h"
#include "standin/services/pet/Fashions.h"
#include "standin/services/social/Ranks.h"

namespace StandIn {
namespace {

using namespace ResDef;
using Mount = WornRows<net::CSNotifyHorseData, HorseLevelConfig, HorseAwakeConfig>;

struct VeteranMount {
  net::CSNotifyHorseData mount;
  std::vector<uint32_t> skills;
  int costume = 0;
  RewardList goods;
  STORED(VeteranMount, mount, skills, costume, goods)
};

const DataFile<VeteranMount> kVeteranMount("horse/veteran");

void RequireMount(const Player& player, FuncType function = FuncType::FUNC_TYPE_HORSE) {
  Require(IsFunctionOpen(player, function), "坐骑尚未开启");
}

void Ride(Player& player, bool isRiding) {
  RequireMount(player);
  player.Synced<net::CSNotifyHorseIsRiding>().IsRiding = isRiding;
}

WornLook LookOfMount(const Player& player) {
  const HorseLevelConfig* level = Mount::LevelOf(player);
  return WornLookOf(player, FashionType::HorseFashionType, level ? level->HorseFashionID : 0);
}

void AddMountAttributes(const Player& player, Attributes& sum) {
  if (!IsFunctionOpen(player, FuncType::FUNC_TYPE_HORSE)) return;
  Mount::AddAttributes(player, sum);
  for (const net::CSHorseSkillEntry& learned : player.Synced<net::CSHorseSkillData>().SkillList) {
    if (const auto* skill = Table<HorseSkillConfig>().Get(learned.SkillID)) sum.Add(skill->AttrList);
  }
}

// The speed is the rider's alone.
void AddSpeed(const Player& player, Attributes& sum) {
  if (player.Synced<net::CSNotifyHorseIsRiding>().IsRiding == 0) return;
  const HorseLevelConfig* level = Mount::LevelOf(player);
  float speed = level ? level->AddSpeed : 0;
  if (const auto* star = WornStarOf(player, FashionType::HorseFashionType)) speed += star->AddSpeed;
  sum.Add(ActorAttrDataType::MoveSpeed, speed, ActorAttrAddType::SUM_PERCENT_VAL);
}

net::CSNotifyHorseData MountMessage(const Player& player) {
  net::CSNotifyHorseData message = player.Kept<net::CSNotifyHorseData>();
  Attributes own;
  AddMountAttributes(player, own);
  message.FightVal = WornFightValue(player, own, ResSoulType::SOUL_RES_HORSE, FashionType::HorseFashionType);
  return message;
}

void MountVeteran(Player& player) {
  player.Kept<net::CSNotifyHorseData>() = kVeteranMount->mount;
  player.Synced<net::CSNotifyHorseIsRiding>().IsRiding = 1;
  auto& learned = player.Synced<net::CSHorseSkillData>().SkillList;
  learned.clear();
  for (const uint32_t skillId : kVeteranMount->skills) learned.push_back({skillId, player.NewGid()});
  GrantFashion(player, kVeteranMount->costume, /*star=*/3);
  player.Grant(kVeteranMount->goods);
}

}  // namespace

void RegisterHorseService(Server& server) {
  StartValue<net::CSNotifyHorseData>() = {.Level = 1};
  Sync<net::CSNotifyHorseData>(server, MountMessage);
  Sync<net::CSNotifyHorseIsRiding>(server);

  Serve<net::CSHorseLevelUpReq>(server, [](Player& player, const auto&) {
    RequireMount(player);
    Mount::LevelUp(player);
  });
  Serve<net::CSHorseAwakeLevelUpReq>(server, [](Player& player, const auto&) {
    RequireMount(player, FuncType::FUNC_TYPE_HORSE_AWAKE);
    Mount::Awaken(player);
  });
  Serve<net::CSHorseRideOnReq>(server, [](Player& player, const auto&) { Ride(player, true); });
  Serve<net::CSHorseRideOffReq>(server, [](Player& player, const auto&) { Ride(player, false); });

  // The computer's mounts lack skills, souls and looks, by which most of a real one's value comes.
  OnRankScore(server, net::CSRankIDCommonList::RANKID_PLAYER_HORSE, [](const Player& player) {
    return player.GetRole().isComputer ? RankScore() : RankScore{MountMessage(player).FightVal};
  });
  OnGm(server, "setmount", Mount::SetByGm);
  OnVeteran(server, MountVeteran);
  OnComputerRole(server, [](Player& player) {
    Mount::RaiseAsLikely(player);
    player.Synced<net::CSNotifyHorseIsRiding>().IsRiding = IsFunctionOpen(player, FuncType::FUNC_TYPE_HORSE);
  });
  OnAttributes(server, AddMountAttributes);
  OnAttributes(server, AddSpeed);
  OnDemand(server, [](const Player& player, Demand& demand) {
    Mount::AddDemand(player, FuncType::FUNC_TYPE_HORSE_AWAKE, demand);
  });
  OnBattleData(server, [](const Player& player, net::CSBattleLevelPlayData& hero) {
    if (player.Synced<net::CSNotifyHorseIsRiding>().IsRiding == 0) return;
    const WornLook look = LookOfMount(player);
    hero.BaseData.Horse = {look.fashionId, look.star};
  });
  OnShowData(server, [](const Player& player, net::CSRoleBaseShowData& shown) {
    if (player.Synced<net::CSNotifyHorseIsRiding>().IsRiding != 0) shown.HorseID = LookOfMount(player).fashionId;
  });
}

}  // namespace StandIn
