/*
 * Gathers the rows of SoundBaseConfig by sound id once, at construction; the hit table is searched
 * at each call.
 */
#include "GameLogic/scene/audio/AudioConfigMgr.h"

#include "GameProto/Table.h"
#include "QorProtoBase/Find.h"

namespace TzGame {

AudioConfigMgr::AudioConfigMgr() {
  for (const ResDef::SoundBaseConfig& row : Table<ResDef::SoundBaseConfig>()) {
    const SoundItemConfig first{row.SoundID, static_cast<ResDef::SoundPlayMode>(row.PlayerMode)};
    // A later row of the same id finds the item already there and only joins its list, so three
    // rows make one item with three clips in table order.
    m_soundBaseConfig.try_emplace(row.SoundID, first).first->second.m_listList.push_back(&row);
  }
}

const SoundItemConfig* AudioConfigMgr::GetSoundItemCfg(int soundID) const { return FindIn(m_soundBaseConfig, soundID); }

int AudioConfigMgr::GetHitSoundId(int skillMatId, int targetMatId) const {
  const auto* row = Table<ResDef::SoundSkillHitMatConfig>().Find(skillMatId, targetMatId);
  return row ? row->SoundID : 0;
}

}  // namespace TzGame
