/*
 * Finds a mixer group by its path and keeps it for later calls. The mixer itself is loaded at the
 * first search. A failure is not kept, so the next call tries again.
 */
#include "GameLogic/scene/audio/AudioMixMgr.h"

#include "GameBase/services/DResources.h"
#include "GameLogic/app/DLogger.h"

namespace TzGame {

std::shared_ptr<const MixerGroup> AudioMixMgr::GetGroup(GameAudioMixType type) {
  // The position is the value of the enum, which begins at 1: UIButton is 7 and finds UI/Button.
  // The two orders must stay alike.
  constexpr std::string_view kPaths[] = {
      "",          "Bgm/LevelBgm", "Bgm/UIBgm", "Scene/NpcTalk", "Scene/HeroTalk", "Scene/Skill", "Scene/SceneSound",
      "UI/Button", "UI/Effect"};
  const auto index = static_cast<size_t>(type);
  std::shared_ptr<const MixerGroup>& group = m_allMixGroup.at(index);
  if (!group) group = FindGroup(kPaths[index]);
  return group;
}

std::shared_ptr<const MixerGroup> AudioMixMgr::FindGroup(std::string_view path) {
  if (!m_mix) m_mix = DResources::LoadAudioMixer("Media/AudioMix/AudioMix");
  if (!m_mix) {
    DLogger::Fatal("load audio mix failed");
    return nullptr;
  }
  const std::vector<std::shared_ptr<MixerGroup>> groups = m_mix->FindMatchingGroups(path);
  if (groups.size() == 1) return groups.front();
  DLogger::Fatal("get audio mix failed, found {0} group: {1}", groups.empty() ? "no" : "many", path);
  return nullptr;
}

}  // namespace TzGame
