// The secret realm (MiJing): birth places, waves, monster libraries, level-ups, and parameters by MiJingFuncID.
#pragma once

#include "BattleCore/kernel/config/ParamTable.h"
#include "BattleCore/kernel/config/RowGroup.h"
#include "GameProto/BattleCore/MiJingBornPosConfig.h"
#include "GameProto/BattleCore/MiJingLevelUpConfig.h"
#include "GameProto/BattleCore/MiJingMonsterConfig.h"
#include "GameProto/BattleCore/MiJingMonsterLibraryConfig.h"
#include "GameProto/BattleCore/MiJingParamConfig.h"
#include "GameProto/ResDef/MiJingFuncID.h"
#include "QorProtoBase/ResDictionary.h"
#include "QorProtoBase/Singleton.h"

namespace BattleCore {

using ResDef::MiJingFuncID;

// The values run from 1 to 5 and are compared with the table's PosType as numbers, so the order
// must stay as it is: 3 is a boss place, for instance.
enum class MiJingBornPosType : int32_t { PlayerPosType = 1, MonsterPosType, BossPosType, BuffPosType, ZhaoShiPosType };

// Waves are keyed by id alone, with no difficulty. A wave names its monster library by
// MonsterLibraryID, which leads to the group of monsters.
class MiJingConfigMgr : public Singleton<MiJingConfigMgr>, public ParamTable {
 public:
  // Names the id column and the value column that the inherited parameter getters read.
  MiJingConfigMgr() : ParamTable(&MiJingParamConfig::MiJingFuncID, &MiJingParamConfig::FuncVal) {}

  // Gives a group, as several places may share a type; it is empty if the type has none.
  RowGroup<MiJingBornPosConfig> GetBornPosConfigList(MiJingBornPosType posType) const {
    return m_bornPlaces.Find(static_cast<int32_t>(posType));
  }
  const MiJingLevelUpConfig* GetMiJingLevelUpCfg(int32_t level) const { return m_levelUps.Find(level); }

  const MiJingMonsterConfig* GetMiJingMonsterCfg(uint32_t waveId) const { return m_waves.TryGetValue(waveId); }
  // The span runs over the rows themselves, not over pointers to them as a RowGroup does.
  std::span<const MiJingMonsterConfig> GetMiJingMonsterCfgList() const { return m_waves.RawList(); }
  // False for wave 0 and for an unknown wave, so false does not prove that the wave exists.
  bool CheckIsBoss(uint32_t waveId) const;
  bool CheckIsElite(uint32_t waveId, uint32_t monsterId) const;

  RowGroup<MiJingMonsterLibraryConfig> GetMiJingMonsterLibraryCfg(uint32_t libraryId) const {
    return m_libraries.Find(libraryId);
  }
  // Returns the first row of the library with this monster. CheckIsElite looks at all of the
  // monster's rows instead, so the two can disagree when a monster is listed twice with different
  // types.
  const MiJingMonsterLibraryConfig* GetMiJingMonsterLibraryCfg(uint32_t libraryId, uint32_t monsterId) const {
    return FirstWith(GetMiJingMonsterLibraryCfg(libraryId), &MiJingMonsterLibraryConfig::MonsterID, monsterId);
  }
  // How many monsters the library can bring forth in all.
  uint32_t GetMaxRefreshNum(uint32_t libraryId) const;

 private:
  ResDictionaryList<int32_t, MiJingBornPosConfig> m_bornPlaces{&MiJingBornPosConfig::PosType};
  ResDictionary<uint32_t, MiJingMonsterConfig> m_waves{&MiJingMonsterConfig::WaveID};
  // Grouped, because a library consists of one row for each entry and the entries share the
  // library's id.
  ResDictionaryList<uint32_t, MiJingMonsterLibraryConfig> m_libraries{&MiJingMonsterLibraryConfig::MonsterLibraryID};
  ResDictionary<int32_t, MiJingLevelUpConfig> m_levelUps{&MiJingLevelUpConfig::Lv};
};

}  // namespace BattleCore
