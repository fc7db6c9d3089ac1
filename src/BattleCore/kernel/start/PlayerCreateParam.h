// One player as he enters a battle: looks, attributes, companions, and the running state that earlier stages left.
#pragma once

#include <array>
#include <cstdint>
#include <string>
#include <vector>

#include "BattleCore/combat/attributes/ActorAttrData.h"

namespace BattleCore {

struct PlayerHorseData {
  void Reset() { *this = {}; }

  uint32_t HorseID = 0;
  uint8_t FashionStar = 0;
};

struct PlayerWingData {
  uint32_t WingID = 0;
  uint8_t FashionStar = 0;
};

struct ShadowEntry {
  uint32_t SpiritID = 0;
  uint32_t SpiritLevel = 0;
  uint32_t StarLevel = 0;
  ActorAttrData m_attrData;
};

struct ShadowSkillEntry {
  uint32_t SkillID = 0;
  uint32_t SkillLevel = 0;
};

struct ShadowPlayerData {
  bool IsWear = false;  // the shadow takes part
  ShadowEntry CurShadowEntry;
  std::vector<ShadowSkillEntry> SkillList;
  std::vector<int32_t> FormatIdList;
};

struct PlayerSummonSkillElemData {
  uint32_t SkillType = 0;
  uint32_t Level = 0;
};

struct PlayerSummonElemData {
  uint32_t SummonID = 0;
  uint32_t SummonLevel = 0;
  uint32_t AwakeType = 0;
  uint32_t AwakeLevel = 0;
  ActorAttrData AttrData;
  std::vector<PlayerSummonSkillElemData> SummonSkillElemDatas;
};

struct PlayerSummonData {
  uint32_t StoveLevel = 0;
  std::vector<PlayerSummonElemData> m_elemDatas;  // in the order of summoning
};

struct TianGongEntry {
  uint32_t TianGongID = 0;
};

struct PlayerTianGongData {
  TianGongEntry CurTianGongEntry;
};

struct ZhaoShiEntry {
  int32_t m_id = 0;  // 0: an empty slot
  int32_t m_level = 0;
  uint32_t m_skillID = 0;
};

struct BianShenEntry {
  // Unless it is there already.
  void AddSkillId(uint32_t skillId);

  int32_t m_bianShenType = 0;  // 0: an empty slot
  int32_t m_leftBianShenCount = 0;
  uint32_t m_bianShenStarLv = 0;
  bool m_isFighting = false;  // taken into this battle
  int32_t m_addBianShenCount = 0;
  int32_t m_maxTotalUseZhaoShiNum = 0;
  std::vector<uint32_t> m_allSkillIdList;
};

struct BianShenBondEntry {
  int32_t m_bondID = 0;
  int32_t m_bondLv = 0;
};

struct LongHunSkillEntry {
  int32_t m_skillID = 0;  // 0: an empty slot
  uint32_t m_skillLevel = 0;
};

struct PetCreateParam {
  int32_t m_petID = 0;
  int32_t m_quality = 0;
  int32_t m_prefix = 0;
  int32_t m_level = 0;
  bool m_isVaried = false;
  uint32_t m_fashionID = 0;
  uint8_t m_fashionStar = 0;
  ActorAttrData m_attrData;
  int32_t m_normalSkillID = 0;
  std::vector<int32_t> m_subSkillList;
  std::vector<int32_t> m_subLibSkillList;
};

struct PlayerCreateParam {
  void AddZhaoShiData(int32_t zhaoshiID, int32_t level, uint32_t skillID);
  // Each of these two adds an id only once.
  void AddBianShenLearnSkillId(uint32_t skillId);
  void AddFiveElemLearnSkillId(uint32_t skillId);

  // The first entry that matches, or null.
  const ZhaoShiEntry* GetZhaoShiData(int32_t zhaoshiID) const;
  const BianShenEntry* GetBianShenEntry(int32_t bianShenType) const;
  const ShadowSkillEntry* GetShadowSkillEntry(uint32_t skillId) const;
  std::vector<BianShenEntry> GetFightingBianShenData() const;

  uint64_t roleId = 0;
  int32_t worldID = 0;
  std::string roleName;
  int32_t playerLv = 0;
  int32_t bodyType = 0;
  uint32_t clothID = 0;
  uint32_t weaponID = 0;
  uint32_t equipSuitStar = 0;
  PlayerHorseData horse;
  PlayerWingData wingData;
  ShadowPlayerData ShadowData;
  PlayerSummonData summonData;
  PlayerTianGongData TianGongData;
  ActorAttrData m_baseAttrData;

  int32_t AutoReliveNum = 0;
  int32_t Shield = 0;
  int32_t NoDeathCount = 0;
  int32_t HP = 0;  // 0: the role enters dead
  int32_t MP = 0;

  std::vector<uint32_t> SelectSkillList;  // random-library skills, in the order of choice
  std::vector<int32_t> EquipBuffList;
  std::array<ZhaoShiEntry, 2> m_zhaoShiList;  // the equipped ones
  std::vector<PetCreateParam> m_petList;
  std::vector<ZhaoShiEntry> m_allZhaoShiList;
  std::vector<uint32_t> m_fabaoList;
  std::vector<BianShenEntry> m_allBianShenList;
  std::vector<LongHunSkillEntry> m_allLongHunSkillList;  // in the order of use
  std::vector<BianShenBondEntry> m_bianshenBondList;

  int32_t m_curLongHunSkillIndex = 0;
  int32_t m_curSummonUseIndex = 0;
  int32_t m_curSummonUseTime = 0;    // seconds
  int32_t m_curSummonFightTime = 0;  // seconds
  int32_t m_rage = 0;
  int32_t m_rageDeclineTime = 0;  // seconds
  std::vector<uint32_t> m_learnBianShenSkillIdList;
  int32_t TotalUseZhaoShiNum = 0;
  std::vector<uint32_t> m_activeFiveElemSkillIdList;
};

}  // namespace BattleCore
