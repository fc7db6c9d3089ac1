#include "GameLogic/scene/audio/AudioConfigMgr.h"

#include "GameLogic/app/DLogger.h"
#include "QorProtoBase/ResBinUtil.h"

namespace TzGame {

AudioConfigMgr::AudioConfigMgr() {
  const auto sounds = ResBinUtil::ReadResBin<ResDef::SoundBaseConfig>();
  const auto hits = ResBinUtil::ReadResBin<ResDef::SoundSkillHitMatConfig>();
  if (!sounds || !hits) {
    DLogger::Error("LoadSoundConfig failed");
    return;
  }
  for (const ResDef::SoundBaseConfig& row : *sounds) {
    const SoundItemConfig first{row.SoundID, static_cast<ResDef::SoundPlayMode>(row.PlayerMode)};
    m_soundBaseConfig.try_emplace(row.SoundID, first).first->second.m_listList.push_back(row);
  }
  for (const ResDef::SoundSkillHitMatConfig& row : *hits) {
    m_allHitMatList.try_emplace({row.SkillMatId, row.TargetMatId}, row.SoundID);
  }
}

const SoundItemConfig* AudioConfigMgr::GetSoundItemCfg(int soundID) const {
  const auto found = m_soundBaseConfig.find(soundID);
  return found == m_soundBaseConfig.end() ? nullptr : &found->second;
}

int AudioConfigMgr::GetHitSoundId(int skillMatId, int targetMatId) const {
  const auto found = m_allHitMatList.find({skillMatId, targetMatId});
  return found == m_allHitMatList.end() ? 0 : found->second;
}

}  // namespace TzGame
