/*
 * Converts a player between the protocol's record and the PlayerCreateParam from which a battle is
 * built. The Link functions name each pair of fields once, and the link passed in, FromWire or
 * ToWire, decides which side is filled, so that reading and writing share one list of pairs. What
 * doesn't map one to one, such as slots by position or the forms that are fighting, has its own
 * Read and Write steps. Reading fills the full list of forms before it marks the fighting ones,
 * and tidies the lists last. Writing clears the record first, and drops empty entries from a copy
 * of the player.
 */
#include "BattleCore/verify/BattleHelper.h"
#include "BattleCore/verify/WireCopy.h"
#include "GameProto/net/CSBattleLevelPlayData.h"
#include "QorProtoBase/BLogger.h"
#include "QorProtoBase/Find.h"

namespace BattleCore::BattleHelper {
namespace {

// How many of each the record holds.
constexpr size_t kMaxPickedSkills = 100;
constexpr size_t kMaxEquipBuffs = 6;
constexpr size_t kMaxKnownZhaoShi = 128;
constexpr size_t kMaxPets = 2;
constexpr size_t kMaxPetSubSkills = 32;
constexpr size_t kMaxPetLibrarySkills = 10;
constexpr size_t kMaxFaBao = 2;
constexpr size_t kMaxBianShen = 20;
constexpr size_t kMaxFightingBianShen = 2;
constexpr size_t kMaxBianShenSkills = 256;
constexpr size_t kMaxBianShenBonds = 20;
constexpr size_t kMaxLongHunSkills = 10;
constexpr size_t kMaxSpiritSkills = 20;
constexpr size_t kMaxSpiritFormations = 10;
constexpr size_t kMaxFiveElemSkills = 50;
constexpr size_t kMaxSummons = 10;
constexpr size_t kMaxSummonSkills = 4;

// All that goes out when a player has picked more skills than the record holds.
void LinkIdentity(auto& base, auto& run, auto& player, auto link) {
  // In each call the record's field comes first and the battle's second, whichever way the value
  // goes. A swapped pair would turn both directions round.
  link(base.RoleID, player.roleId);
  link(base.WorldID, player.worldID);
  link(base.RoleName, player.roleName);
  link(base.PlayerLevel, player.playerLv);
  link(base.ClothID, player.clothID);
  link(base.WeaponID, player.weaponID);
  link(base.Horse.HorseID, player.horse.HorseID);
  link(base.Horse.FashionStar, player.horse.FashionStar);
  link(base.BodyType, player.bodyType);
  link(base.EquipSuitStarLv, player.equipSuitStar);
  link(base.WingData.WingID, player.wingData.WingID);
  link(base.WingData.FashionStar, player.wingData.FashionStar);
  // These run values stand here and not in LinkCounters, so that they still go out when
  // PlayerCreateParamToCs stops after the identity.
  link(run.AutoReliveNum, player.AutoReliveNum);
  link(run.Shield, player.Shield);
  link(run.NoDeathCount, player.NoDeathCount);
  link(run.Hp, player.HP);
  link(run.Mp, player.MP);
  link(run.ZhaoShiTotalUseCount, player.TotalUseZhaoShiNum);
}

// Serves both the list of all ZhaoShi and the equipped ones. The position isn't linked here, since
// only equipped entries have one, and it is worked out from the slot's index.
void LinkZhaoShi(auto& record, auto& zhaoShi, auto link) {
  link(record.ZhaoShiID, zhaoShi.m_id);
  link(record.Level, zhaoShi.m_level);
  link(record.SkillID, zhaoShi.m_skillID);
}

void LinkPet(auto& record, auto& pet, auto link) {
  link(record.PetID, pet.m_petID);
  link(record.Level, pet.m_level);
  link(record.Prefix, pet.m_prefix);
  link(record.Quality, pet.m_quality);
  link(record.PetFashionID, pet.m_fashionID);
  link(record.PetFashionStar, pet.m_fashionStar);
  link(record.IsVaried, pet.m_isVaried);
  link(record.NormalSkillID, pet.m_normalSkillID);
  link(record.AttrData, pet.m_attrData);
  // The last argument copies one element. The link itself will do where an element is copied as a
  // whole; elements with fields to pair get a lambda.
  link.Each(record.SubSkillList, pet.m_subSkillList, kMaxPetSubSkills, link);
  link.Each(record.SkillLibList, pet.m_subLibSkillList, kMaxPetLibrarySkills, link);
}

void LinkSpirit(auto& record, auto& shadow, auto link) {
  link(record.IsWear, shadow.IsWear);
  link(record.Spirit.SpiritID, shadow.CurShadowEntry.SpiritID);
  link(record.Spirit.Level, shadow.CurShadowEntry.SpiritLevel);
  link(record.Spirit.StarLevel, shadow.CurShadowEntry.StarLevel);
  link(record.Spirit.AttrData, shadow.CurShadowEntry.m_attrData);
  link.Each(record.FormatIdList, shadow.FormatIdList, kMaxSpiritFormations, link);
  link.Each(record.SkillList, shadow.SkillList, kMaxSpiritSkills, [link](auto& entry, auto& skill) {
    link(entry.SkillID, skill.SkillID);
    link(entry.Level, skill.SkillLevel);
  });
}

void LinkSummon(auto& record, auto& summon, auto link) {
  link(record.SummonID, summon.SummonID);
  link(record.SummonLevel, summon.SummonLevel);
  link(record.AwakeType, summon.AwakeType);
  link(record.AwakeLevel, summon.AwakeLevel);
  link(record.AttrData, summon.AttrData);
  link.Each(record.SkillList, summon.SummonSkillElemDatas, kMaxSummonSkills, [link](auto& entry, auto& skill) {
    link(entry.SkillType, skill.SkillType);
    link(entry.Level, skill.Level);
  });
}

// Holds only what goes both ways unchanged. Equipped ZhaoShi, fighting forms and equipment buffs
// are left to the two public functions, because they need a position, a lookup or one direction
// only.
void LinkBuild(auto& record, auto& player, auto link) {
  auto& base = record.BaseData;
  link(record.AttrData, player.m_baseAttrData);
  link(base.TianGongData.CurTianGongData.TianGongID, player.TianGongData.CurTianGongEntry.TianGongID);
  link(base.SummonData.StoveLevel, player.summonData.StoveLevel);
  LinkSpirit(base.SpiritData, player.ShadowData, link);
  link.Each(record.SkillList, player.SelectSkillList, kMaxPickedSkills, link);
  link.Each(base.WearFaBaoList, player.m_fabaoList, kMaxFaBao, link);
  // This list carries no positions. Which of these are equipped, and where, is in
  // ZhaoShiSkillList, handled separately.
  link.Each(base.ZhaoShiTotalList, player.m_allZhaoShiList, kMaxKnownZhaoShi,
            [link](auto& entry, auto& zhaoShi) { LinkZhaoShi(entry, zhaoShi, link); });
  link.Each(base.PetData, player.m_petList, kMaxPets, [link](auto& entry, auto& pet) { LinkPet(entry, pet, link); });
  link.Each(base.SummonData.FightList, player.summonData.m_elemDatas, kMaxSummons,
            [link](auto& entry, auto& summon) { LinkSummon(entry, summon, link); });
  link.Each(base.BianShenList, player.m_allBianShenList, kMaxBianShen, [link](auto& entry, auto& form) {
    link(entry.BianShenType, form.m_bianShenType);
    link(entry.StarLevel, form.m_bianShenStarLv);
    link.Each(entry.BianShenSkillList, form.m_allSkillIdList, kMaxBianShenSkills, link);
  });
  link.Each(base.BianShenBondList, player.m_bianshenBondList, kMaxBianShenBonds, [link](auto& entry, auto& bond) {
    link(entry.BondID, bond.m_bondID);
    link(entry.Level, bond.m_bondLv);
  });
  link.Each(base.LongHunSkillList, player.m_allLongHunSkillList, kMaxLongHunSkills, [link](auto& entry, auto& skill) {
    link(entry.SkillID, skill.m_skillID);
    link(entry.Level, skill.m_skillLevel);
  });
}

void LinkCounters(auto& run, auto& player, auto link) {
  link(run.LongHunSkillUseIndex, player.m_curLongHunSkillIndex);
  link(run.SummonUseIndex, player.m_curSummonUseIndex);
  link(run.SummonUseTime, player.m_curSummonUseTime);
  link(run.SummonFightTime, player.m_curSummonFightTime);
  link(run.Rage, player.m_rage);
  link(run.RageDeclineTime, player.m_rageDeclineTime);
  link.Each(run.BianShenSkillList, player.m_learnBianShenSkillIdList, kMaxBianShenSkills, link);
  link.Each(run.FiveElemActiveSkillList, player.m_activeFiveElemSkillIdList, kMaxFiveElemSkills, link);
}

// Builds the list anew in the order of first appearance, without zeros: {7, 0, 9, 7} becomes {7,
// 9}.
void KeepEachIdOnce(std::vector<uint32_t>& ids) {
  std::vector<uint32_t> kept;
  for (const uint32_t id : ids) {
    if (id != 0) AppendOnce(kept, id);
  }
  ids = std::move(kept);
}

// Runs after reading as well as before writing, so that entries with id 0 neither reach the battle
// nor leave it. A skill with an id but level 0 stays.
void DropEmptySpiritEntries(ShadowPlayerData& shadow) {
  std::erase(shadow.FormatIdList, 0);
  std::erase_if(shadow.SkillList, [](const ShadowSkillEntry& skill) { return skill.SkillID == 0; });
}

// Puts each entry into the slot that its position names, whatever the order of the entries. Slots
// that no entry names keep their defaults, and of two entries with the same position the later one
// wins.
void ReadEquippedZhaoShi(const List<net::ZhaoShiSkillEntry>& entries, PlayerCreateParam& player) {
  for (size_t i = 0; i < entries.size(); ++i) {
    const net::ZhaoShiSkillEntry& entry = entries[i];
    // Positions count from 1: position 1 is slot 0, and the last one allowed equals the number of
    // slots. The check comes before the index is used, so an entry with 0, a negative or too large
    // a position is reported and not stored.
    if (entry.Pos >= 1 && entry.Pos <= std::ssize(player.m_zhaoShiList)) {
      LinkZhaoShi(entry, player.m_zhaoShiList[entry.Pos - 1], FromWire{});
    } else {
      BLogger::EditorFatal("invalid zhaoshi data {0} {1} {2}", i, entry.Pos, entry.ZhaoShiID);
    }
  }
}

// Empty slots are left out, and the position keeps the gap: with slots 0 and 2 filled, the entries
// carry positions 1 and 3, and ReadEquippedZhaoShi puts them back where they were.
void WriteEquippedZhaoShi(const PlayerCreateParam& player, List<net::ZhaoShiSkillEntry>& entries) {
  for (size_t slot = 0; slot < player.m_zhaoShiList.size(); ++slot) {
    if (player.m_zhaoShiList[slot].m_id == 0) continue;
    net::ZhaoShiSkillEntry& entry = entries.add();
    entry.Pos = static_cast<int32_t>(slot) + 1;
    LinkZhaoShi(entry, player.m_zhaoShiList[slot], ToWire{});
  }
}

void LinkFightingBianShen(auto& record, auto& form, auto link) {
  link(record.BianShenType, form.m_bianShenType);
  link(record.LeftBianShenCount, form.m_leftBianShenCount);
  link(record.AddBianShenCount, form.m_addBianShenCount);
}

// Needs m_allBianShenList as LinkBuild filled it, for it only updates forms found there by type.
// An entry of a type that the player doesn't have is passed over.
void ReadFightingBianShen(const List<net::CSBianShenDataEntry>& entries, PlayerCreateParam& player) {
  for (const net::CSBianShenDataEntry& entry : entries) {
    BianShenEntry* form = FindIn(player.m_allBianShenList, &BianShenEntry::m_bianShenType, entry.BianShenType);
    if (!form) continue;
    // The flag is not a field of the record; being in this list is what says that a form fights.
    form->m_isFighting = true;
    LinkFightingBianShen(entry, *form, FromWire{});
  }
}

// Takes the player by value, so the caller's own stays as it was. The equipped list is not
// touched, since erasing a slot would move those behind it to other positions;
// WriteEquippedZhaoShi skips the empty ones instead.
PlayerCreateParam WithoutEmptySlots(PlayerCreateParam player) {
  std::erase_if(player.m_allZhaoShiList, [](const ZhaoShiEntry& zhaoShi) { return zhaoShi.m_id == 0; });
  std::erase_if(player.m_allBianShenList, [](const BianShenEntry& form) { return form.m_bianShenType == 0; });
  // Here level 0 counts as empty too, unlike in the lists above, where the id or type alone
  // decides.
  std::erase_if(player.m_allLongHunSkillList,
                [](const LongHunSkillEntry& skill) { return skill.m_skillID == 0 || skill.m_skillLevel == 0; });
  DropEmptySpiritEntries(player.ShadowData);
  return player;
}

}  // namespace

// The fighting forms must come after LinkBuild, and the tidying after all the reading. Whatever
// the record isn't read for, such as equipment buffs, keeps the default of PlayerCreateParam.
PlayerCreateParam GetPlayerCreateParamFromCSPlayerData(const net::CSBattleLevelPlayData& csPlayerParam) {
  PlayerCreateParam player;
  LinkIdentity(csPlayerParam.BaseData, csPlayerParam.ActorRunData, player, FromWire{});
  LinkBuild(csPlayerParam, player, FromWire{});
  LinkCounters(csPlayerParam.ActorRunData, player, FromWire{});
  ReadEquippedZhaoShi(csPlayerParam.BaseData.ZhaoShiSkillList, player);
  ReadFightingBianShen(csPlayerParam.ActorRunData.BianShenList, player);

  for (BianShenEntry& form : player.m_allBianShenList) KeepEachIdOnce(form.m_allSkillIdList);
  KeepEachIdOnce(player.m_learnBianShenSkillIdList);
  KeepEachIdOnce(player.m_activeFiveElemSkillIdList);
  DropEmptySpiritEntries(player.ShadowData);
  return player;
}

void PlayerCreateParamToCs(const PlayerCreateParam& player, net::CSBattleLevelPlayData& csPlayerParam) {
  // The equipped entries are appended, so a record used before would keep its old ones. It also
  // leaves everything but the identity at its defaults when the function returns early.
  csPlayerParam = {};
  net::CSLevelActorBaseData& base = csPlayerParam.BaseData;
  net::CSLevelActorRunData& run = csPlayerParam.ActorRunData;
  const ToWire link;
  LinkIdentity(base, run, player, link);
  // 100 skills still pass; with 101 the record keeps the identity and nothing of the build.
  if (player.SelectSkillList.size() > kMaxPickedSkills) {
    return BLogger::EditorFatal("skill list is too larger: {0}", player.SelectSkillList.size());
  }

  const PlayerCreateParam sent = WithoutEmptySlots(player);
  LinkBuild(csPlayerParam, sent, link);
  LinkCounters(run, sent, link);
  WriteEquippedZhaoShi(sent, base.ZhaoShiSkillList);
  // Written here and not in LinkBuild, which would also read the buffs back.
  link.Each(base.EquipBuffList, sent.EquipBuffList, kMaxEquipBuffs, link);
  link.Each(run.BianShenList, sent.GetFightingBianShenData(), kMaxFightingBianShen,
            [link](auto& entry, auto& form) { LinkFightingBianShen(entry, form, link); });
}

}  // namespace BattleCore::BattleHelper
