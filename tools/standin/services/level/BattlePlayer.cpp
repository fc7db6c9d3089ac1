/*
 * Builds the record with which a role enters a battle, and takes back what the battle left of him.
 * A fresh record starts from his base data, worn pieces and attributes at full HP; for a chapter,
 * the picked skills, their bonuses and the state kept in his ChapterRun are laid over it.
 * Attributes pass through the battle's own fixed-point form on the way, so that its rules do the
 * sums. After a checked battle the result replaces the kept state, from which the next stage's
 * record is built.
 */
#include "standin/services/level/BattlePlayer.h"

#include "BattleCore/combat/attributes/ActorAttrData.h"
#include "BattleCore/kernel/config/BuffConfigMgr.h"
#include "BattleCore/verify/BattleAttrUtil.h"
#include "GameProto/Params.h"
#include "GameProto/ResDef/ChapterType.h"
#include "GameProto/ResDef/EquipConfig.h"
#include "GameProto/ResDef/EquipPosDefine.h"
#include "GameProto/ResDef/FuncIdDef.h"
#include "GameProto/ResDef/RandomSkillLibraryConfig.h"

namespace StandIn {

using namespace ResDef;

// The chance of a critical hit goes as it is: the battle compares it with a throw between 0 and 1.
net::CSActorBattleAttrData BattleAttributesOf(const net::CSActorAttrData& role) {
  using BattleCore::FP;
  // Goes from the role's floats to the battle's numbers and from there to the message. The fields
  // set one by one come after the general conversion, so their values stand whatever it has
  // written.
  BattleCore::ActorAttrData attributes;
  BattleCore::BattleAttrUtil::RoleAttrToBattleAttr(role, attributes);
  attributes.RuleAddFaBaoTriggerRatio = FP::FromFloat(role.RuleAddFaBaoTriggerRatio);
  attributes.MpAdd = FP::FromFloat(role.MpAdd);
  attributes.SkillDamageAdd = FP::FromFloat(role.SkillDamageAdd);
  // The two sides name this differently: SkillCDSub of the role is ZhaoShiCD in the battle.
  attributes.ZhaoShiCD = FP::FromFloat(role.SkillCDSub);
  attributes.HPPercentAddDamageReduceRatio = FP::FromFloat(role.HPPercentAddDamageReduceRatio);
  for (const net::CSZhaoShiAttrData& bonus : role.ZhaoShiAttrList) {
    attributes.AddZhaoShiAttr(bonus.ZhaoShiID, bonus.AttrID, FP::FromFloat(bonus.Value));
  }
  net::CSActorBattleAttrData record;
  BattleCore::BattleAttrUtil::BattleAttrToCSAttr(attributes, record);
  return record;
}

namespace {

// Gives the first worn piece whose table row names this place. Pieces without a row are passed
// over, and 0 means that nothing is worn there.
uint32_t WornItemIn(const Player& player, EquipPosDefine place) {
  for (const net::CSItemData& piece : player.Data().EquipData.EquipList) {
    const EquipConfig* row = Table<EquipConfig>().Get(piece.ItemID);
    if (row != nullptr && row->Type == place) return piece.ItemID;
  }
  return 0;
}

// Outside the secret realm the battle leaves a picked buff's numbers to the server.
void AddPickedBuffs(net::CSBattleLevelPlayData& hero) {
  // All bonuses are gathered first and then applied together. A skill that stands twice in the
  // list adds its bonuses twice.
  BattleCore::ActorAttrImpactMgr bonuses;
  for (const uint32_t skillId : hero.SkillList) {
    const RandomSkillLibraryConfig* entry = Table<RandomSkillLibraryConfig>().Get(skillId);
    // Skills without a row, without a buff, or meant for the pet change nothing in the hero's own
    // attributes.
    if (entry == nullptr || entry->BuffID == 0 || entry->IsPetUse) continue;
    if (const auto* buff = BattleCore::BuffConfigMgr::Instance().GetBuffConfig(entry->BuffID)) {
      for (const BattleCore::ResAttrImpactData& bonus : buff->FindAttr(1)->AttrData) bonuses.AddAttrImpact(bonus);
    }
  }
  BattleCore::ActorAttrData attributes;
  BattleCore::BattleAttrUtil::CSAttrToBattleAttr(hero.AttrData, attributes);
  // Works on what hero.AttrData holds already, so that must be filled in before, and a second call
  // on the same hero would add the bonuses again.
  bonuses.RefreshFinalAttr(attributes);
  // Emptied before it is written anew, so that no old value stays behind in a field or list that
  // the conversion leaves alone.
  hero.AttrData = {};
  BattleCore::BattleAttrUtil::BattleAttrToCSAttr(attributes, hero.AttrData);
}

int32_t GoldIn(const RewardList& booty) {
  const auto* gold =
      FindIn(booty.AwardItem, &net::CSBootyAwardItem::AwardItemType, BootyItemType::BOOTY_ITEM_TYPE_GOLD);
  return gold != nullptr ? gold->AwardItemCnt : 0;
}

}  // namespace

net::CSBattleLevelPlayData BattlePlayerOf(const Player& player) {
  const net::CSRoleBaseData& base = player.Base();
  // Without a weapon the role gets the default one from the parameters; without a cloth the field
  // stays 0.
  const uint32_t weaponId = WornItemIn(player, EquipPosDefine::EquipWeapon);
  net::CSBattleLevelPlayData hero = {
      .BaseData = {.RoleID = base.RoleID,
                   .RoleName = base.RoleName,
                   .BodyType = static_cast<uint8_t>(base.BodyType),
                   .WeaponID = weaponId != 0 ? weaponId : static_cast<uint32_t>(IntParam(FuncIdDef::DefaultWeaponID)),
                   .ClothID = WornItemIn(player, EquipPosDefine::EquipCloth),
                   .PlayerLevel = base.Level,
                   .WorldID = base.WorldID,
                   .Head = base.Head,
                   .HeadSex = base.HeadSex,
                   .HeadURL = base.HeadURL,
                   .HeadFrame = base.HeadFrame},
      .ActorRunData = {.Hp = player.Data().AttrData.MaxHP},
      .AttrData = BattleAttributesOf(player.Data().AttrData)};
  // Runs last, when the record is otherwise complete, so that each feature finds the base data and
  // attributes in place.
  OnBattleData.Run(player.GetServer(), player, hero);
  return hero;
}

net::CSActorBattleData ChapterPlayerOf(const Player& player) {
  const ChapterRun& run = player.Kept<ChapterRun>();
  net::CSBattleLevelPlayData hero = BattlePlayerOf(player);
  // Must come before AddPickedBuffs, which reads the picked skills from this list.
  hero.SkillList.assign(run.hero.skills);
  if (run.Row().ChapterType != ChapterType::CHAPTER_TYPE_MIJING) AddPickedBuffs(hero);
  // Replaces the full HP of the fresh record with the state kept in the run.
  hero.ActorRunData = run.hero.state;
  // Comes after the buffs, since they may change MaxHP. Kept HP of 900 becomes 800 if MaxHP is
  // 800, and 0 becomes 1. The inner max keeps the upper bound from falling below the lower, which
  // clamp doesn't allow.
  hero.ActorRunData.Hp = std::clamp(hero.ActorRunData.Hp, 1, std::max(hero.AttrData.MaxHP, 1));
  return {.PlayerData = std::move(hero),
          .ActorLevel = run.hero.level,
          .ActorExp = run.hero.exp,
          .ReliveCnt = run.hero.reliveCount,
          .Gold = GoldIn(run.booty)};
}

void CarryOver(const net::CSBattlePlayerRunData& result, net::CSLevelActorRunData& state) {
  // The whole state is assigned anew, so a field not named here goes back to its default. That
  // also empties BianShenList before the loop below fills it.
  state = {.Hp = result.HP,
           .Mp = result.MP,
           .AutoReliveNum = result.AutoReliveNum,
           .Shield = result.Shield,
           .NoDeathCount = result.NoDeathCount,
           .BianShenSkillList = result.BianShenSkillList,
           .ZhaoShiTotalUseCount = result.ZhaoShiTotalUseCount,
           .FiveElemActiveSkillList = result.FiveElemActiveSkillList,
           .LongHunSkillUseIndex = result.LongHunSkillUseIndex,
           .SummonUseIndex = result.SummonUseIndex,
           .SummonUseTime = result.SummonUseTime,
           .SummonFightTime = result.SummonFightTime,
           .Rage = result.Rage,
           .RageDeclineTime = result.RageDeclineTime};
  for (const net::CSBianShenCheckDataEntry& form : result.BianShenCheckDataList) {
    state.BianShenList.push_back({form.BianShenType, form.LeftBianShenCount, form.AddBianShenCount});
  }
}

}  // namespace StandIn
