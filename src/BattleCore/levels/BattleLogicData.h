// What the modes keep about their players; the check snapshot and the host's level visual read it.
#pragma once

#include <array>
#include <cstdint>
#include <deque>
#include <optional>
#include <vector>

#include "BattleCore/kernel/start/PlayerCreateParam.h"
#include "QorProtoBase/Find.h"

namespace BattleCore {

struct PlayerCollectItemRecore {
  uint32_t ItemId = 0;
  uint32_t TimesLimit = 0;  // 0: none
  uint32_t CollectTimes = 0;
};

// What a player has picked up in this battle.
struct PlayerPickups {
  ZhaoShiEntry* EmptyZhaoShiSlot() { return FindIn(CurEquipZhaoShi, &ZhaoShiEntry::m_id, 0); }
  PlayerCollectItemRecore* GetCollectItemRecore(uint32_t itemId) {
    return FindIn(CollectItemRecore, &PlayerCollectItemRecore::ItemId, itemId);
  }

  std::array<ZhaoShiEntry, 2> CurEquipZhaoShi;
  std::vector<PlayerCollectItemRecore> CollectItemRecore;
};

struct PlayerLvUpSkillRecore {
  int32_t SkillID = 0;
  int32_t LearnLevel = 0;
};

struct PvpPlayerBattleRecore {
  int32_t KillCnt = 0;
  int32_t DiedCnt = 0;
  int32_t KeepKillCnt = 0;  // the running streaks
  int32_t KeepDieCnt = 0;
  FP LastKillTime;
  int32_t AssistKillCnt = 0;
};

struct BattlePvpPlayerInfo : PlayerPickups {
  const PlayerLvUpSkillRecore* GetLvUpRecore(int32_t level) const {
    return FindIn(LvUpSkillRecoreList, &PlayerLvUpSkillRecore::LearnLevel, level);
  }

  uint64_t RoleId = 0;
  int32_t Level = 1;
  int32_t Exp = 0;
  PvpPlayerBattleRecore BattleRecore;
  std::vector<PlayerLvUpSkillRecore> LvUpSkillRecoreList;
  int32_t KeepDieBuffId = 0;
};

struct BattlePvpLevelData {
  BattlePvpPlayerInfo* GetPlayerBattleInfo(uint64_t roleId) {
    return FindIn(PlayerBattleInfos, &BattlePvpPlayerInfo::RoleId, roleId);
  }

  std::deque<BattlePvpPlayerInfo> PlayerBattleInfos;  // visual events point to them, so they must not move
};

struct BattleMiJingPlayerInfo : PlayerPickups {
  int32_t Level = 1;
  int32_t Exp = 0;
  int32_t TotalExp = 0;  // the score
  int32_t MaxWave = 0;
};

struct BattleGuardBlitzPlayerInfo {
  int32_t Level = 1;
  int32_t Exp = 0;
  int32_t TotalExp = 0;  // the score
};

// Each mode's logic fills its own part when it starts.
struct BattleLogicData {
  void Reset() { *this = {}; }

  BattlePvpPlayerInfo* FindPvpInfo(uint64_t roleId) {
    return m_battlePvpLevelData ? m_battlePvpLevelData->GetPlayerBattleInfo(roleId) : nullptr;
  }

  // Null in a mode in which nothing is picked up.
  PlayerPickups* FindPickups(uint64_t roleId) {
    if (m_battleMiJingLevelData) return &*m_battleMiJingLevelData;
    return FindPvpInfo(roleId);
  }

  std::optional<BattlePvpLevelData> m_battlePvpLevelData;
  std::optional<BattleMiJingPlayerInfo> m_battleMiJingLevelData;
  std::optional<BattleGuardBlitzPlayerInfo> m_battlGuardBlitzLevelData;
};

}  // namespace BattleCore
