// The eight groups of the mixer, through one of which every sound goes.
#pragma once

#include <array>

#include "Engine/Sound/Mixer.h"
#include "GameBase/EngineNames.h"

namespace TzGame {

enum class GameAudioMixType { LevelBgm = 1, UIBgm, NpcTalk, HeroTalk, Skill, SceneSound, UIButton, UIEffect, TypeMax };

class AudioMixMgr {
 public:
  // It is a fatal error that the mixer is missing, or has no such group or several.
  std::shared_ptr<const MixerGroup> GetGroup(GameAudioMixType type);
  std::shared_ptr<const MixerGroup> FindGroup(std::string_view path);

 private:
  std::shared_ptr<const Mixer> m_mix;
  std::array<std::shared_ptr<const MixerGroup>, static_cast<size_t>(GameAudioMixType::TypeMax)> m_allMixGroup;
};

}  // namespace TzGame
