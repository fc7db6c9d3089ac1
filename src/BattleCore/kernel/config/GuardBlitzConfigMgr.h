// The guard blitz: birth places, waves, monster libraries, level-ups, and parameters by GuardBlitzParam.
#pragma once

#include "BattleCore/kernel/config/ParamTable.h"
#include "BattleCore/kernel/config/RowGroup.h"
#include "GameProto/BattleCore/GuardBlitzBornPosConfig.h"
#include "GameProto/BattleCore/GuardBlitzLevelUpConfig.h"
#include "GameProto/BattleCore/GuardBlitzMonsterAttrLibraryConfig.h"
#include "GameProto/BattleCore/GuardBlitzMonsterConfig.h"
#include "GameProto/BattleCore/GuardBlitzMonsterLibraryConfig.h"
#include "GameProto/BattleCore/GuardBlitzParamConfig.h"
#include "GameProto/ResDef/GuardBlitzBornPosType.h"
#include "GameProto/ResDef/GuardBlitzParam.h"
#include "QorProtoBase/ResDictionary.h"
#include "QorProtoBase/Singleton.h"

namespace BattleCore {

using ResDef::GuardBlitzBornPosType;
using ResDef::GuardBlitzParam;

// Most tables are grouped by one key; single rows inside a group are then found by a scan with
// FirstWith. The level-ups and the attribute libraries are looked up directly.
class GuardBlitzConfigMgr : public Singleton<GuardBlitzConfigMgr>, public ParamTable {
 public:
  // Names the id column and the value column from which the inherited GetFloatParam and
  // GetIntParam answer.
  GuardBlitzConfigMgr() : ParamTable(&GuardBlitzParamConfig::FuncID, &GuardBlitzParamConfig::FuncValue) {}

  // The table stores the place type as a plain number, hence the cast. Several places may share a
  // type, so the result is a group.
  RowGroup<GuardBlitzBornPosConfig> GetBornPosConfigList(GuardBlitzBornPosType posType) const {
    return m_bornPlaces.Find(static_cast<int32_t>(posType));
  }
  // The difficulty comes first here, but second in GetGuardBlitzMonsterCfg. Both are plain
  // integers, so the compiler does not catch a swap.
  const GuardBlitzLevelUpConfig* GetGuardBlitzLevelUpCfg(int32_t difficult, int32_t level) const {
    return m_levelUps.Find(difficult, level);
  }

  RowGroup<GuardBlitzMonsterConfig> GetGuardBlitzMonsterCfgList(int32_t difficult) const {
    return m_waves.Find(difficult);
  }
  // Scans the waves of one difficulty and returns the first with this WaveID. An unknown
  // difficulty gives an empty group and therefore null. FirstWith deduces its value type from both
  // the column and the argument, so waveId must have exactly the column's type.
  const GuardBlitzMonsterConfig* GetGuardBlitzMonsterCfg(uint32_t waveId, int32_t difficult) const {
    return FirstWith(GetGuardBlitzMonsterCfgList(difficult), &GuardBlitzMonsterConfig::WaveID, waveId);
  }

  RowGroup<GuardBlitzMonsterLibraryConfig> GetGuardBlitzMonsterLibraryCfg(uint32_t libraryId) const {
    return m_libraries.Find(libraryId);
  }
  // Picks one monster out of the library that the overload above returns. If a monster is listed
  // twice, the row that comes first in the file wins.
  const GuardBlitzMonsterLibraryConfig* GetGuardBlitzMonsterLibraryCfg(uint32_t libraryId, uint32_t monsterId) const {
    return FirstWith(GetGuardBlitzMonsterLibraryCfg(libraryId), &GuardBlitzMonsterLibraryConfig::MonsterID, monsterId);
  }
  const GuardBlitzMonsterAttrLibraryConfig* GetGuardBlitzMonsterAttrLibraryCfg(uint32_t attrLibraryId) const {
    return m_attrLibraries.Find(attrLibraryId);
  }

 private:
  ResDictionaryList<int32_t, GuardBlitzBornPosConfig> m_bornPlaces{&GuardBlitzBornPosConfig::PosType};
  // The order of the columns, difficulty and then level, must match the order of the arguments to
  // Find.
  ResDictionary2<int32_t, int32_t, GuardBlitzLevelUpConfig> m_levelUps{&GuardBlitzLevelUpConfig::Difficult,
                                                                       &GuardBlitzLevelUpConfig::Lv};
  ResDictionaryList<int32_t, GuardBlitzMonsterConfig> m_waves{&GuardBlitzMonsterConfig::Difficult};
  ResDictionaryList<uint32_t, GuardBlitzMonsterLibraryConfig> m_libraries{
      &GuardBlitzMonsterLibraryConfig::MonsterLibraryID};
  // Holds one row per id, whereas m_libraries holds a group of rows per id.
  ResDictionary<uint32_t, GuardBlitzMonsterAttrLibraryConfig> m_attrLibraries{
      &GuardBlitzMonsterAttrLibraryConfig::MonsterAttrLibraryID};
};

}  // namespace BattleCore
