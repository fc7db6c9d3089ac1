// Battles between players: birth places, items to collect, level-ups, death buffs, and parameters by PvpFuncID.
#pragma once

#include "BattleCore/kernel/config/ParamTable.h"
#include "BattleCore/kernel/config/RowGroup.h"
#include "GameProto/BattleCore/CollectItemConfig.h"
#include "GameProto/BattleCore/CollectItemWaveConfig.h"
#include "GameProto/BattleCore/PvpBornPosConfig.h"
#include "GameProto/BattleCore/PvpDieBuffConfig.h"
#include "GameProto/BattleCore/PvpLevelUpConfig.h"
#include "GameProto/BattleCore/PvpParamConfig.h"
#include "GameProto/ResDef/PvpFuncID.h"
#include "QorProtoBase/ResDictionary.h"
#include "QorProtoBase/Singleton.h"

namespace BattleCore {

using ResDef::PvpFuncID;

enum class CollectItemWaveType : uint8_t { PvpWaveType = 1, MiJingWaveType, GuardBlitzWaveType };

class PvpConfigMgr : public Singleton<PvpConfigMgr>, public ParamTable {
 public:
  PvpConfigMgr() : ParamTable(&PvpParamConfig::PvpFuncID, &PvpParamConfig::FuncVal) {}

  const PvpBornPosConfig* GetPvpBornPosCfg(uint32_t idx) const { return m_bornPlaces.TryGetValue(idx); }
  int32_t GetPvpBornPosCfgCnt() const { return static_cast<int32_t>(m_bornPlaces.RawList().size()); }
  const PvpLevelUpConfig* GetPvpLevelUpCfg(int32_t level) const { return m_levelUps.Find(level); }
  const PvpDieBuffConfig* GetPvpDieBuffCfg(int32_t dieCnt) const { return m_deathBuffs.Find(dieCnt); }

  // The secret realm and the guard blitz take their items from here too.
  const CollectItemConfig* GetPvpItemCfg(uint32_t itemID) const { return m_items.TryGetValue(itemID); }
  RowGroup<CollectItemWaveConfig> GetAllCollectItemWaveCfgs(CollectItemWaveType waveType) const {
    return m_itemWaves.Find(static_cast<uint8_t>(waveType));
  }
  // Reads the item waves now, and gives the number of their types.
  int32_t PreloadCfgs() const { return static_cast<int32_t>(m_itemWaves.GroupCount()); }

 private:
  ResDictionary<uint32_t, PvpBornPosConfig> m_bornPlaces{&PvpBornPosConfig::PosId};
  ResDictionary<int32_t, PvpLevelUpConfig> m_levelUps{&PvpLevelUpConfig::Lv};
  ResDictionary<int32_t, PvpDieBuffConfig> m_deathBuffs{&PvpDieBuffConfig::dieCnt};
  ResDictionary<uint32_t, CollectItemConfig> m_items{&CollectItemConfig::ItemID};
  ResDictionaryList<uint8_t, CollectItemWaveConfig> m_itemWaves{&CollectItemWaveConfig::WaveType};
};

}  // namespace BattleCore
