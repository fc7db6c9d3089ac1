// The summary of a battle's outcome that the server compares with its own replay of the battle.
#pragma once

#include <array>
#include <cstdint>
#include <vector>

namespace BattleCore {

class BattleContext;
struct BootyConfig;

struct BattlePlayRuntimePvpExtraData {
  int32_t KillCnt = 0;
  int32_t DiedCnt = 0;
  int32_t Level = 0;
  int32_t LastKillTime = 0;  // milliseconds of battle time
  int32_t AssistCnt = 0;

  bool operator==(const BattlePlayRuntimePvpExtraData&) const = default;
};

struct BattleBianShenExtraData {
  int32_t BianShenType = 0;
  int32_t LeftBianShenCount = 0;
  int32_t AddBianShenCount = 0;

  bool operator==(const BattleBianShenExtraData&) const = default;
};

struct BattleGuardBlitzExtraData {
  int32_t GuardBlitzTotalScore = 0;

  bool operator==(const BattleGuardBlitzExtraData&) const = default;
};

struct BattlePlayRuntimeData {
  int32_t GetBootyCnt() const { return static_cast<int32_t>(m_bootAwardCfgs.size()); }
  // The row with the item's id, count, type and parameters; null for an index out of range.
  const BootyConfig* GetBootyInfo(int32_t idx) const {
    return idx >= 0 && idx < GetBootyCnt() ? m_bootAwardCfgs[idx] : nullptr;
  }

  bool operator==(const BattlePlayRuntimeData&) const = default;

  uint64_t m_roleID = 0;
  uint32_t m_actorID = 0;
  int32_t m_HP = 0;
  int32_t m_MP = 0;
  int32_t m_autoReliveNum = 0;
  int32_t m_totalReliveNum = 0;
  int32_t Shield = 0;
  int32_t NoDeathCount = 0;
  int32_t m_maxDamageCount = 0;  // whole blocks of the parameter RecordMaxDamage
  int32_t m_damage = 0;          // and the rest
  int32_t m_gold = 0;
  int32_t TotalUseZhaoShiNum = 0;
  std::vector<const BootyConfig*> m_bootAwardCfgs;

  bool HavePvpExtraData = false;
  BattlePlayRuntimePvpExtraData m_pvpExtraData;

  bool HaveMiJingleExtraData = false;
  int32_t m_mijingWave = 0;
  int32_t m_mijingScore = 0;

  bool HaveBianShenExtraData = false;
  int32_t BianShenExtraDataCount = 0;
  std::array<BattleBianShenExtraData, 2> m_bianShenExtraDatas;
  std::vector<uint32_t> LearnBianShenSkillIdList;

  bool HaveGuardBlitzExtraData = false;
  BattleGuardBlitzExtraData m_guardBlitzExtraData;

  int32_t CurLongHunSkillIndex = 0;
  int32_t CurSummonIndex = 0;
  int32_t SummonUseTime = 0;
  int32_t SummonFightTime = 0;
  int32_t Rage = 0;
  int32_t RageDeclineTime = 0;
  std::vector<uint32_t> ActiveFiveElemSkillIdList;
};

struct BattleRuntimeCheckSnap {
  static constexpr int32_t kMaxPlayers = 6;

  void Refresh(const BattleContext& context);

  bool operator==(const BattleRuntimeCheckSnap&) const = default;

  int32_t m_monsterCount = 0;  // living monsters of the defending side
  int32_t m_playerCount = 0;   // filled records of m_playerData
  std::array<BattlePlayRuntimeData, kMaxPlayers> m_playerData;
};

}  // namespace BattleCore
