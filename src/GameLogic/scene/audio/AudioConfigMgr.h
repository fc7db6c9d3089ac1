// The sound tables: which clips a sound id plays, and how a hit on each material sounds.
#pragma once

#include <map>
#include <vector>

#include "GameProto/ResDef/SoundPlayMode.h"
#include "GameProto/ResDef/SoundRows.h"
#include "QorProtoBase/Singleton.h"

namespace TzGame {

struct SoundItemConfig {
  bool IsLoop() const { return m_mode != ResDef::SoundPlayMode::SOUND_PLAY_ONCE; }

  int m_audioResId = 0;
  ResDef::SoundPlayMode m_mode = {};  // that of its first row
  std::vector<const ResDef::SoundBaseConfig*> m_listList = {};
};

class AudioConfigMgr : public Singleton<AudioConfigMgr> {
 public:
  AudioConfigMgr();

  // A miss is silent.
  const SoundItemConfig* GetSoundItemCfg(int soundID) const;
  // 0 for a pair without a row.
  int GetHitSoundId(int skillMatId, int targetMatId) const;

 private:
  std::map<int, SoundItemConfig> m_soundBaseConfig;
};

}  // namespace TzGame
