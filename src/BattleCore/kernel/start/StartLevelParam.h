// All that a level needs to start, besides the tables and the seed; a replay must be given the same.
#pragma once

#include <cstdint>
#include <optional>
#include <vector>

#include "BattleCore/kernel/start/LevelLogicType.h"
#include "BattleCore/kernel/start/PlayerCreateParam.h"

namespace BattleCore {

struct WorldBossParam {
  int32_t m_currHP = 0;
  int32_t m_maxHP = 0;
  int32_t m_damage = 0;
  int32_t m_curHPCount = 0;
  int32_t m_maxHPCount = 0;
  FP m_damageReduce;
  ActorAttrData m_attrData;
};

struct CustomBossParam {
  uint32_t BossID = 0;
  uint8_t IsWeak = 0;
  FP WeakRatio;
  std::vector<uint32_t> BuffList;
};

struct HellMonsterExtAddParam {
  FP HpAddRatio;  // 0: none
  uint8_t CurHellLevelType = 0;
};

struct WuXingBossParam {
  std::vector<uint32_t> BuffList;                                         // for every player
  std::vector<ActorAttrData> m_attrData = std::vector<ActorAttrData>(1);  // the first is the boss's
};

struct GuardBlitzStartParam {
  int32_t Difficult = 0;
};

struct XianYuanInheritAttrData {
  uint32_t AttrID = 0;
  FP AttrVal;
};

struct XianYuanStartParam {
  uint32_t XianYuanID = 0;
  uint32_t XianYuanRank = 0;
  uint32_t MonsterID = 0;
  std::vector<XianYuanInheritAttrData> m_attrData;
};

// The battle reads only casterResID; the rest is the host's editor's.
struct SkillEditorRunParam {
  uint32_t casterResID = 0;  // a monster's id, or 0 for a player
  int32_t weaponId = 0;
  int32_t bodyType = 0;
  uint32_t clothesID = 0;
  int32_t skillDispId = 0;
  int32_t m_nextSkillId = 0;
  bool needTarget = false;
};

struct StartLevelParam {
  LevelLogicType LevelType = LevelLogicType::BaseType;
  uint32_t m_levelID = 0;
  uint32_t m_mapID = 0;
  bool m_needRecordInputSet = false;
  int32_t m_progress = 0;       // 0: a fresh entry, at which the players appear
  bool m_isAutoFinish = false;  // the stage may end with monsters left
  std::vector<PlayerCreateParam> m_playerCreateParam;

  std::optional<WorldBossParam> m_worldBossParam;
  std::optional<CustomBossParam> m_customBossParam;
  std::optional<HellMonsterExtAddParam> m_hellMonsterExtAddParam;
  std::optional<WuXingBossParam> m_wuxingBossParam;
  std::optional<GuardBlitzStartParam> m_guardBlitzParam;
  std::optional<XianYuanStartParam> m_xianYuanStartParam;
  std::optional<SkillEditorRunParam> SkillEditorParam;
};

}  // namespace BattleCore
